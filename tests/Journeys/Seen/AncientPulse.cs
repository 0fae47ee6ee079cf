using Orbolo.AncientPulse;

namespace Orbolo.Journeys;

static class SeenAncientPulse
{
    /// <summary>He has had the tutorial, and has seen the start of the first season that he meets.</summary>
    [SeenBefore]
    internal static void Start(MadePlayer player)
    {
        if (player.Level > AncientPulseConfig.UnlockLevelNumber)
            Preferences.SetText(AncientPulseUserData.PlayerPrefsKey, """{"td":true,"sp":true}""");
    }
}
