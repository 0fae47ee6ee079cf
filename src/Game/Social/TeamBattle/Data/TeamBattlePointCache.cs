/*
 * Keeps unsent battle points in Preferences, under an owner text made of the player's and the
 * event's ids. Reads and deductions check that owner first, so points of another player or battle
 * count as 0, and the next Add overwrites them. DiscardIfStale clears them sooner.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Points that a maintenance kept from being sent. They belong to one player and one battle.</summary>
public static class TeamBattlePointCache
{
    const string PointKey = "TEAM_BATTLE_PENDING_POINT", OwnerKey = "TEAM_BATTLE_PENDING_OWNER";
    const int Cap = 10000;

    static string? CurrentUserId => TeamBattleHelper.MyUserId;

    public static bool IsOwned(string? eventId) => IsWhole(eventId) && Preferences.GetText(OwnerKey) == Compose(eventId);

    [FailureValue(0)]
    public static int Get(string? eventId) => IsOwned(eventId) ? Preferences.GetInt(PointKey) : 0;

    public static void Add(string? eventId, int point)
    {
        // The sum is made in long, so it can't overflow before the cap: 9990 and 50 give 10000.
        if (point > 0 && IsWhole(eventId))
            Store(eventId, (int)Math.Min((long)Get(eventId) + point, Cap));
    }

    public static void Consume(string? eventId, int amount)
    {
        if (IsOwned(eventId))
            Store(eventId, Math.Max(Get(eventId) - amount, 0));
    }

    public static void DiscardIfStale(string? currentEventId)
    {
        // While either id is missing nothing is discarded, because ownership can't be told yet.
        if (Preferences.GetInt(PointKey) < 1 || !IsWhole(currentEventId) || IsOwned(currentEventId))
            return;
        Preferences.Delete(PointKey);
        Preferences.Delete(OwnerKey);
        Preferences.Save();
    }

    static string Compose(string? eventId) => $"{CurrentUserId}|{eventId}";

    static bool IsWhole(string? eventId) => !string.IsNullOrEmpty(eventId) && !string.IsNullOrEmpty(CurrentUserId);

    static void Store(string? eventId, int points)
    {
        Preferences.SetText(OwnerKey, Compose(eventId));
        Preferences.SetInt(PointKey, points);
        Preferences.Save();
    }
}
