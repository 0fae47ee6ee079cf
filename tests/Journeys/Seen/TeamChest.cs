namespace Orbolo.Journeys;

static class SeenTeamChest
{
    /// <summary>No week of the team chest announces itself.</summary>
    [SeenBefore]
    internal static void Starts(MadePlayer player) => PlayerPrefsHelper.SetDateTime("PREV_STARTDATE_TEAMCHEST", new DateTime(2100, 1, 1));
}
