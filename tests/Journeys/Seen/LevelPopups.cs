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
}
