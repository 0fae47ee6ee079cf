namespace Orbolo.Journeys;

static class SeenLevelPopups
{
    /// <summary>The lessons of the levels behind him.</summary>
    [SeenBefore]
    internal static void Lessons(MadePlayer player)
    {
        for (ReadyBooster.BoosterType type = 0; type < ReadyBooster.BoosterType.Count; type++)
            if (player.Level > ReadyBooster.UnlockLevels[(int)type])
                ReadyBooster.SetFinishedTutorial(type);
        DoubleTagHandler.DidShowBubbleFirstTime = true;
    }

    /// <summary>
    /// Closing the daily gift pays it: a player whose popups are closed for him has
    /// had all seven, and keeps the wallet he was made with.
    /// </summary>
    [SeenBefore]
    internal static void DailyGifts(MadePlayer player)
    {
        if (!player.KeepsPopups)
            Preferences.SetText("REWARD", "1,1,1,1,1,1,1");
    }
}
