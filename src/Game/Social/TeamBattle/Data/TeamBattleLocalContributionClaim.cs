namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Remembers the last battle whose contribution reward was granted here, for a server that keeps no record of it.</summary>
public static class TeamBattleLocalContributionClaim
{
    const string Key = "TEAM_BATTLE_LOCAL_CONTRIBUTION_CLAIMED";

    public static string Compose(string? eventId) => $"{TrovaneHelper.UserId}|{eventId}";

    public static void Mark(string? eventId)
    {
        if (!IsWhole(eventId))
            return;
        Preferences.SetText(Key, Compose(eventId));
        Preferences.Save();
    }

    public static bool IsClaimed(string? eventId) => IsWhole(eventId) && Preferences.GetText(Key) == Compose(eventId);

    static bool IsWhole(string? eventId) => !string.IsNullOrEmpty(eventId) && !string.IsNullOrEmpty(TrovaneHelper.UserId);
}
