/*
 * Pairs a user's id with common data that may be null; as a record it compares by value.
 */
namespace Orbolo;

public sealed record SeasonalRushItemData(string UserId, CommonDBData? Common);
