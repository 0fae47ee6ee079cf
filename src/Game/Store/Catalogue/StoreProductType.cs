/*
 * Fixes each kind's number, so reordering the names changes no value.
 */
namespace ZelqPlatform.Store;

public enum StoreProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 }
