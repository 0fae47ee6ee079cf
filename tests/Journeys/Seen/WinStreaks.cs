namespace Orbolo.Journeys;

static class SeenWinStreaks
{
    /// <summary>Neither Cloud Climb nor Dart Fair invites him by itself, however many days go by.</summary>
    [SeenBefore]
    internal static void Starts(MadePlayer player)
    {
        foreach (var key in (string[])["PREV_STARTDATE_TOTHEMOON", "PREV_STARTDATE_CARNIVAL_MIDWAY"])
            PlayerPrefsHelper.SetDateTime(key, new DateTime(2100, 1, 1));
    }
}
