namespace Orbolo.Journeys;

static class SeenBlastMine
{
    /// <summary>Blast Mine doesn't invite him by itself, however many days go by.</summary>
    [SeenBefore]
    internal static void Start(MadePlayer player)
    {
        foreach (var key in (string[])["BlastMine.startPopupShownDate", "BlastMine.startPopupLastCallShownDate"])
            Preferences.SetText(key, "21000101");
    }
}
