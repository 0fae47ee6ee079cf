/*
 * Pairs a user id with that user's common data, which may be null.
 */
namespace Orbolo;

public sealed record LeagueItemData(string UserId, CommonDBData? Common);
