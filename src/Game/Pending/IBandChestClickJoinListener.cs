/*
 * Lets an object be told of a click, without any details.
 */
namespace Orbolo;

public interface IBandChestClickJoinListener { void OnClick(); }
