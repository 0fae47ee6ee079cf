namespace Orbolo.Journeys;

static class SeenGemDig
{
    /// <summary>He has had the lesson on the board, so the dig doesn't open by itself.</summary>
    [SeenBefore]
    internal static void Lesson(MadePlayer player)
    {
        if (player.Level > GemDigCaseConfig.UnlockLevelNumber)
            Preferences.SetText(GemDigUserData.PlayerPrefsKey, """{"tutorialCompleted":true,"eventInfoRoundVersion":1}""");
    }
}
