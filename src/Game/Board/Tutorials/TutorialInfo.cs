/*
 * Chooses the tutorial for a level from the tables and the marks in LegacyUserTutorialManager. A
 * step of the first levels is found by number; a bubble's popup comes from the settings for that
 * level or, failing that, from the first kind that a legacy player hasn't been shown. The Get
 * methods for bubbles and updates mark what they return as shown where that is needed, while
 * PeekBubbleTutorial and HasUpdateTutorial leave those marks alone.
 */
namespace Orbolo;

/// <summary>Which tutorial belongs to a level: a step of the first levels, a bubble that is new, or a rule that changed.</summary>
public static partial class TutorialInfo
{
    public static bool IsShownMinusTutorial
    {
        get => LegacyUserTutorialManager.IsShownMinusTutorial;
        set => LegacyUserTutorialManager.IsShownMinusTutorial = value;
    }

    public static bool IsLegacyMinusUser => LegacyUserTutorialManager.IsLegacyMinusUser;

    [NonTryCatchable]
    public static bool IsShownBubbleTutorial(BubbleType kind) => LegacyUserTutorialManager.IsShownBubbleTutorial(kind);

    [NonTryCatchable]
    public static void SetShownBubbleTutorial(BubbleType kind, bool value) => LegacyUserTutorialManager.SetShownBubbleTutorial(kind, value);

    [NonTryCatchable]
    public static bool IsLegacyBubbleUser(BubbleType kind) => LegacyUserTutorialManager.IsLegacyBubbleUser(kind);

    /// <summary>
    /// Null when the level has no popup at this step.
    /// </summary>
    public static Tutorial? GetTutorial(int num, int step) => Tutorials.Find(tutorial => tutorial.num == num && tutorial.step == step);

    public static Tutorial? GetBubbleTutorial(Data.Level level) => GetBubbleTutorial(level, out _);

    /// <summary>One that was found because the player knows the level already counts as shown from now on.</summary>
    public static Tutorial? GetBubbleTutorial(Data.Level level, out BubbleType detectedBubbleType)
    {
        // Only a legacy find is marked here. One that comes from the level's settings isn't, so
        // the caller has to do that if it matters.
        var tutorial = FindBubbleTutorial(level, out detectedBubbleType, out var isLegacy);
        if (isLegacy)
            SetShownBubbleTutorial(detectedBubbleType, true);
        return tutorial;
    }

    /// <summary>
    /// Doesn't mark the popup as shown, but the search may still store a legacy mark that wasn't
    /// decided yet.
    /// </summary>
    public static Tutorial? PeekBubbleTutorial(Data.Level level) => FindBubbleTutorial(level, out _, out _);

    [NonTryCatchable]
    static Tutorial? FindBubbleTutorial(Data.Level level, out BubbleType kind, out bool isLegacy)
    {
        kind = BubbleType.None;
        isLegacy = false;
        // The settings win over the legacy search, even if the kind has no entry in the table and
        // the result is null. The instance must be loaded by now.
        if (TutorialLevelSettings.Instance!.TryGetBubbleType(level.levelNumber, out kind))
            return BubbleTutorials.GetValueOrDefault(kind);

        // One popup at a time: the order of the keys decides, and the next kind waits until this
        // one is marked as shown.
        foreach (var (candidate, _, _) in LegacyUserTutorialManager.Keys)
        {
            if (!IsLegacyBubbleUser(candidate) || IsShownBubbleTutorial(candidate) || !HasBubbleTypeInLevel(level, candidate))
                continue;
            kind = candidate;
            isLegacy = true;
            return BubbleTutorials.GetValueOrDefault(candidate);
        }
        return null;
    }

    static bool HasBubbleTypeInLevel(Data.Level level, BubbleType kind)
    {
        // Butterflies, and splashes that come in groups, are looked for on the running grid, not
        // in the level's lists. Without a puzzle there are no butterflies, while splashes fall
        // back to the lists.
        var puzzle = PuzzleCtrl.Instance;
        if (kind == BubbleType.ColorSplash && level.colorSplashesPerGroup > 0 && level.colorSplashLineGroupSize > 0 && puzzle != null)
            return puzzle.grid.GetCovers(BubbleType.ColorSplash).Count > 0;
        if (kind == BubbleType.Butterfly)
            return puzzle != null && puzzle.grid.GetBubbles(BubbleType.Butterfly).Count > 0;
        return (PuzzleCtrl.IsCoverType(kind) ? level.covers : level.bubbles)?.Exists(entry => entry.t == (int)kind) == true;
    }

    public static bool HasUpdateTutorial(Data.Level level) =>
        IsLegacyMinusUser && !IsShownMinusTutorial && level.bubbles.Exists(bubble => bubble.Kind == BubbleType.Minus);

    /// <summary>Counts as shown from now on.</summary>
    public static UpdateTutorial? GetUpdateTutorial(Data.Level level)
    {
        if (!HasUpdateTutorial(level))
            return null;
        // Marked before it is returned, so a second call gives null.
        IsShownMinusTutorial = true;
        return MinusUpdateTutorial;
    }

    /// <summary>The league doesn't play them.</summary>
    [FailureValue(Neutral.Empty)]
    public static HashSet<int> GetAllTutorialLevels()
    {
        // Several steps share a level, so the 13 entries give 7 numbers.
        var levels = Tutorials.Select(tutorial => tutorial.num).ToHashSet();
        var settings = TutorialLevelSettings.LoadMasterSetSettings();
        if (!DebugWrapper.CheckAssert(settings is not null,
            () => "TutorialInfo.GetAllTutorialLevels::TutorialLevelSettings.Instance.LoadMasterSetSettings returns null"))
            levels.UnionWith(settings.bubbleTutorialInfos.Select(info => info.levelIndex));
        return levels;
    }
}
