using Orbolo.Merge;

namespace Orbolo.Journeys;

static class SeenMerge
{
    /// <summary>He has had the lesson on the board, so the merge game doesn't open by itself.</summary>
    [SeenBefore]
    internal static void Lesson(MadePlayer player)
    {
        if (player.Level > MergeConfig.UnlockLevelNumber)
            new MergeUserData { tutorialCompleted = true }.Save(dataSync: false);
    }
}
