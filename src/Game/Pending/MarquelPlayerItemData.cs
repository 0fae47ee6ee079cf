/*
 * Pairs a user's id with common data, which may be null.
 */
namespace Orbolo;

public sealed record MarquelPlayerItemData(string UserId, CommonDBData? Common);
