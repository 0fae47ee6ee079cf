
/*
 * Finds the tutorial for a bubble or a level by searching one table of BubbleTutorialInfo entries,
 * read from a data file named after a level set. Instance tries the sets in the order
 * LevelDataManager gives, keeps the first table that can be read and serves it until Reset.
 * LoadMasterSetSettings gets the main set's table without replacing the kept one. The lookups scan
 * the list from the front, so the first of several matching entries wins.
 */
namespace Orbolo;

/// <summary>Which level introduces which bubble, and in which steps. A table for each set of levels.</summary>
public class TutorialLevelSettings
{
    public enum TutorialTriggerEventType
    {
        None = 0,
        SparkDotArrivedAtSlot = 1,
    }

    public enum StepTargetType
    {
        BubbleType = 0,
        MissionUI = 1,
        ShooterSlots = 2,
    }

    public enum StepMessageAnchorType
    {
        RemainCount = 0,
        MissionUI = 1,
        ShooterSlot = 2,
    }

    public class PlayTutorialStepInfo
    {
        public string messageKey = "";
        public bool isOutSideClose = true;
        public bool showTapToContinue = true;
        public float tutorialIndicatorLocalY = 200;
        public StepTargetType targetType;
        public StepMessageAnchorType messageAnchorType;
        public bool isShowArrow;
        public Vector2 arrowOffset;
    }

    public class BubbleTutorialInfo
    {
        public BubbleType bubbleType;

        /// <summary>The number of the level.</summary>
        public int levelIndex;
        public string bubbleNameKey = "";
        public string bubbleDescriptionKey = "";

        /// <summary>The icon is a live bubble, not a picture.</summary>
        public bool isUsingPrefab;
        public bool isUsePlayTutorial;
        public string bubbleIcon = "";
        public List<PlayTutorialStepInfo> tutorialSteps = [];
        public PlayTutorialStepInfo? eventTriggerTutorialStep;
        public TutorialTriggerEventType triggerEventType;
    }

    static TutorialLevelSettings? instance;

    public List<BubbleTutorialInfo> bubbleTutorialInfos = [];

    public string LoadedPrefix { get; private set; } = "";

    /// <summary>Nothing when the player's set has none and the main set neither.</summary>
    public static TutorialLevelSettings? Instance => instance ??= LoadFirst(LevelDataManager.GetLevelPrefixesInOrder());

    /// <summary>
    /// A set whose table can't be read is passed over, so the result may come from a later prefix.
    /// When none can be read, Instance has nothing to keep, and its next use tries every prefix and
    /// logs again.
    /// </summary>
    static TutorialLevelSettings? LoadFirst(IEnumerable<string> prefixes)
    {
        foreach (var prefix in prefixes)
        {
            if (!Json.Fields.TryRead<TutorialLevelSettings>(DataFile.Load("Tutorial/tutorial_" + prefix), out var settings))
                continue;
            // Records which set answered; LoadMasterSetSettings relies on it to recognise the main
            // set.
            settings!.LoadedPrefix = prefix;
            return settings;
        }
        DebugWrapper.LogError("TutorialLevelSettings.LoadScriptableObject::Load Scriptable Object failed");
        return null;
    }

    /// <summary>
    /// Reuses the kept table only if it came from the main set. Otherwise each call reads the file
    /// again and leaves the kept table alone.
    /// </summary>
    public static TutorialLevelSettings? LoadMasterSetSettings() =>
        instance?.LoadedPrefix == DataSetHelper.MasterSet ? instance : LoadFirst([DataSetHelper.MasterSet]);

    /// <summary>For developers who change the set.</summary>
    public static ZelqResult Reset()
    {
        instance = null;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public bool TryGetInfo(BubbleType kind, out BubbleTutorialInfo? info) =>
        (info = bubbleTutorialInfos.Find(found => found.bubbleType == kind)) is not null;

    public bool TryGetBubbleType(int levelIndex, out BubbleType kind)
    {
        var info = bubbleTutorialInfos.Find(found => found.levelIndex == levelIndex);
        kind = info?.bubbleType ?? BubbleType.None;
        return info is not null;
    }

    /// <summary>
    /// A missing entry gives level 0, so the returned flag, not the number, tells whether one was
    /// found.
    /// </summary>
    public bool TryGetLevelIndex(BubbleType kind, out int levelIndex)
    {
        var isFound = TryGetInfo(kind, out var info);
        levelIndex = info?.levelIndex ?? 0;
        return isFound;
    }
}
