/*
 * Pairs a user id with common data that may be null.
 */
namespace Orbolo;

public sealed record VantrelRaceItemData(string UserId, CommonDBData? Common);
