/*
 * Holds the conditions of the level under edit as working values beside its record.
 * RefreshInspector fills them from a record, and BuildLevel writes them back into that same
 * record, once the board has put its bubbles there. IsLevelModified compares records, so a changed
 * colour list or group size is not seen before BuildLevel has run. Saving and recolouring are
 * handed to the page, while deleting, copying and generating go out as events.
 */
namespace Orbolo;

/// <summary>The level that is being edited, and all of it that is no bubble. <see cref="EditConditionsView"/> shows it.</summary>
public partial class EditLevelConditions : Component
{
    /// <summary>
    /// These two switches are kept in the player preferences, not in the level, so one setting
    /// serves whichever level is open.
    /// </summary>
    const string ReadyBoostersKey = "QAZLBLIAJX", SuperBoosterKey = "SSBFESSBFE";
    const int EmptyLevelMoves = 40;

    /// <summary>
    /// MoveTo sets these three together and derives the global number from the other two; changing
    /// one alone puts them out of step.
    /// </summary>
    internal int globalLevelNumber = 1, episodeNumber = 1, levelNumber = 1;
    internal int sparkLineGroupSize, sparksPerGroup;
    internal int colorSplashLineGroupSize, colorSplashesPerGroup;
    internal int butterflyLineGroupSize, butterfliesPerGroup;
    public GENERATOR_PACKAGE_NAME selectGeneratorPackageName;
    public BubbleColor prevColor, afterColor = BubbleColor.Green;

    public event Action? OnDeleteLevel;
    /// <summary>
    /// OnCopyLevel passes the target number first, then the source.
    /// </summary>
    public event Action<int, int>? OnChangeLevel, OnCopyLevel;
    public event Action? OnMakeLevelInfo, OnGenerator, OnRandomGenerator, OnGetRandomGeneratorLevel;

    public List<BubbleColor> color = [];

    /// <summary>The record's own star scores, not a copy.</summary>
    public int[] starCount = [];

    /// <summary>The colours of the first shots.</summary>
    public List<BubbleColor> fixedBubble = [];

    /// <summary>
    /// Found from the butterfly count when a record is taken, and turned back into that count by
    /// BuildLevel.
    /// </summary>
    public EditClearType clearType;
    public List<RandomAssistsInfoEditor> randomAssistsInfo = [];
    public LevelType levelType, levelTypeSub;
    public bool setReadyBoosters, setSuperBooster;

    int butterflyCount;

    /// <summary>As it was read from its file; null for a level that came from none.</summary>
    Data.Level? orgLv;

    public Data.Level? CurrentLevel { get; set; }

    public int GlobalLevelNumber => globalLevelNumber;
    public int EpisodeNumber => episodeNumber;
    public int LevelNumber => levelNumber;
    public int SparkLineGroupSize => sparkLineGroupSize;
    public int SparksPerGroup => sparksPerGroup;
    public int ColorSplashLineGroupSize => colorSplashLineGroupSize;
    public int ColorSplashesPerGroup => colorSplashesPerGroup;
    public int ButterflyLineGroupSize => butterflyLineGroupSize;
    public int ButterfliesPerGroup => butterfliesPerGroup;
    public EditSceneHandler EditScene => GetInParents<EditSceneHandler>(includeInactive: true)!;

    /// <summary>
    /// The three zero scores matter: BuildLevel fills in the first one only when the array has an
    /// entry for it.
    /// </summary>
    public static Data.Level CreateEmptyLevel() => new()
    {
        author = "",
        bubbles = [],
        covers = [],
        boardCondition = new() { moveCount = EmptyLevelMoves, color = [0, 1, 2, 3], starScore = [0, 0, 0], startColor = [0, 1] },
        randomAssistsInfo = GetDefaultRandomAssistsInfo(),
    };

    public static List<Data.RandomAssistsInfo> GetDefaultRandomAssistsInfo() => LevelText.GetUsualAssists();

    /// <summary>
    /// One bit for each kind, in the order of LevelType's parameters: 5 is 1 + 4, so the first and
    /// the third are true. Higher bits are ignored, so they do not come back when the level is
    /// built.
    /// </summary>
    public static LevelType GetDetailLevelType(int levelType) =>
        new((levelType & 1) != 0, (levelType & 2) != 0, (levelType & 4) != 0, (levelType & 8) != 0, (levelType & 16) != 0);

    /// <summary>
    /// The inverse of GetDetailLevelType. The bits must match there, or a level changes its kind
    /// between building and loading.
    /// </summary>
    public static int GetCompressedLevelType(LevelType levelType) =>
        (levelType.발굴형 ? 1 : 0) | (levelType.저격형 ? 2 : 0) | (levelType.퍼즐형 ? 4 : 0) | (levelType.폭발형 ? 8 : 0) | (levelType.노동형 ? 16 : 0);

    /// <summary>Makes a record the current one and takes its conditions.</summary>
    public ZelqResult RefreshInspector(Data.Level level)
    {
        // The record itself, not a copy, and BuildLevel later writes into it. Whoever needs the
        // old state must hold a separate one, as LoadFile does by parsing the text twice.
        CurrentLevel = level;
        color = AsColors(level.boardCondition.color);
        starCount = level.boardCondition.starScore ?? [];
        fixedBubble = AsColors(level.boardCondition.startColor);
        sparkLineGroupSize = level.sparkLineGroupSize;
        sparksPerGroup = level.sparksPerGroup;
        colorSplashLineGroupSize = level.colorSplashLineGroupSize;
        colorSplashesPerGroup = level.colorSplashesPerGroup;
        butterflyLineGroupSize = level.butterflyLineGroupSize;
        butterfliesPerGroup = level.butterfliesPerGroup;
        butterflyCount = level.butterflyCount;
        // The goal is read from the count alone, so a butterfly goal that was built with a count
        // of 0 comes back as AllBurst. TryResume therefore sets clearType again after this call.
        clearType = butterflyCount > 0 ? EditClearType.CollectButterfly : EditClearType.AllBurst;
        randomAssistsInfo = level.randomAssistsInfo?.ConvertAll(
            static assist => new RandomAssistsInfoEditor(assist.type, assist.probability)) ?? [];
        levelType = GetDetailLevelType(level.levelType);
        levelTypeSub = GetDetailLevelType(level.levelTypeSub);
        // Read again for each record, so a switch that BuildLevel has not stored yet falls back to
        // its last stored value.
        setReadyBoosters = PlayerPrefsHelper.GetBool(ReadyBoostersKey);
        setSuperBooster = PlayerPrefsHelper.GetBool(SuperBoosterKey);
        return ZelqResult.Success;
    }

    internal static List<BubbleColor> AsColors(int[]? codes) => [.. (codes ?? []).Select(static code => (BubbleColor)code)];

    /// <summary>Writes the conditions into the record, after the board has written its bubbles.</summary>
    public ZelqResult BuildLevel()
    {
        var level = CurrentLevel!;
        // The first score is worked out here and replaces one set by hand; an empty array stays
        // empty, as it has no entry to write.
        if (starCount.Length > 0)
            starCount[0] = EditSceneHandler.GetStar1Score(level);
        level.boardCondition.color = [.. color.Select(static one => (int)one)];
        level.boardCondition.starScore = starCount;
        level.boardCondition.startColor = [.. fixedBubble.Select(static one => (int)one)];
        level.sparkLineGroupSize = sparkLineGroupSize;
        level.sparksPerGroup = sparksPerGroup;
        level.colorSplashLineGroupSize = colorSplashLineGroupSize;
        level.colorSplashesPerGroup = colorSplashesPerGroup;
        level.butterflyLineGroupSize = butterflyLineGroupSize;
        level.butterfliesPerGroup = butterfliesPerGroup;
        level.levelNumber = globalLevelNumber;
        // Butterflies on the board plus those strewn at the start: 3 and 4 give 7. The second
        // count takes the bubbles from the record but the group sizes from the working values, so
        // the board must have written the record first.
        if (clearType == EditClearType.CollectButterfly)
            butterflyCount = GetButterflyCount() + GetDynamicButterflyCount();
        // RefreshInspector reads 0 as AllBurst; an old count left here would turn the goal back
        // into butterflies.
        level.butterflyCount = clearType == EditClearType.CollectButterfly ? butterflyCount : 0;
        level.randomAssistsInfo = randomAssistsInfo.ConvertAll(
            static assist => new Data.RandomAssistsInfo(assist.type, assist.probability));
        level.levelType = GetCompressedLevelType(levelType);
        level.levelTypeSub = GetCompressedLevelType(levelTypeSub);
        PlayerPrefsHelper.SetBool(ReadyBoostersKey, setReadyBoosters);
        PlayerPrefsHelper.SetBool(SuperBoosterKey, setSuperBooster);
        return ZelqResult.Success;
    }

    [FailureValue(0)]
    public int GetButterflyCount() => EditScene.editCtrl.GetBubbles().Count(static view => view.bubbleInfo.Kind == BubbleType.Butterfly);

    /// <summary>Those that the start of the level strews, counted as the game does.</summary>
    [FailureValue(0)]
    public int GetDynamicButterflyCount() => CurrentLevel is not { bubbles: [_, ..] } level ? 0 : PuzzleCtrl.CountGeneratedButterflies(new()
    {
        bubbles = level.bubbles,
        covers = level.covers ?? [],
        butterflyLineGroupSize = butterflyLineGroupSize,
        butterfliesPerGroup = butterfliesPerGroup,
    });

    /// <summary>
    /// A level with no original counts as modified, even while it is empty.
    /// </summary>
    public bool IsLevelModified() => orgLv is null || !new LevelEqualityComparer().Equals(orgLv, CurrentLevel);

    public ZelqResult OnGenerateLevel(Data.Level generatedLevel)
    {
        // Without this the new level would be compared with the file that was loaded before it.
        orgLv = null;
        return RefreshInspector(generatedLevel);
    }

    public ZelqResult SaveLevel() => Done(() => EditScene.Save());

    public ZelqResult ChangeColor(BubbleColor prev, BubbleColor after) => Done(() => EditScene.OnChangeColor(prev, after));

    public ZelqResult DeleteLevel() => Done(OnDeleteLevel);

    public ZelqResult ChangeLevel(int level1, int level2) => Done(() => OnChangeLevel?.Invoke(level1, level2));

    public ZelqResult CopyLevel(int toLevelNumber, int fromLevelNumber) => Done(() => OnCopyLevel?.Invoke(toLevelNumber, fromLevelNumber));

    public ZelqResult MakeLevelInfo() => Done(OnMakeLevelInfo);

    public ZelqResult Generator() => Done(OnGenerator);

    public ZelqResult RandomGenerator() => Done(OnRandomGenerator);

    public ZelqResult GetRandomGeneratorLevel() => Done(OnGetRandomGeneratorLevel);

    /// <summary>
    /// Success comes back whatever the work returns, and also when an event has no listener.
    /// </summary>
    static ZelqResult Done(Action? work)
    {
        work?.Invoke();
        return ZelqResult.Success;
    }
}
