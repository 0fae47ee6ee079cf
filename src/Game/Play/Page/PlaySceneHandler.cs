namespace Orbolo;

/// <summary>
/// The page around one level. It starts the level, hosts its rules, tells every feature what happens, and leads through the
/// end. It lives as long as the player stays, over retries and further levels. Each concern has a file of its own.
/// </summary>
public partial class PlaySceneHandler : BaseStyleHandler, IPageHandler, IPuzzleListener, IPathProvider
{
    // What the page's template sets

    /// <summary>For the board, and for the bars over it.</summary>
    [Bound] internal Canvas playCanvas = null!, overlayCanvas = null!;
    [Bound] internal Camera subCamera = null!;
    [Bound] internal Transform leftWall = null!, rightWall = null!;
    [Bound] public PuzzleCtrl puzzleCtrl = null!;
    [Bound] public Label remainCount = null!;

    /// <summary>Passes by when few moves are left.</summary>
    [Bound] public Label moveLeftText = null!;

    /// <summary>The board is as large as this.</summary>
    [Bound(Optional = true)] internal Transform? form;
    [Bound] internal Animator bombAnimator = null!;
    [Bound] public Animator clearAnimator = null!;
    [Bound] internal GameObject firework = null!;
    [Bound] public GameObject boxTutorialPosition = null!;
    [Bound] public AnimateRemain aniRemainCount = null!;
    [Bound] public PlaySceneOverlayHandler overlayHandler = null!;

    // The level, and how it was entered

    internal Data.Level? currentlevel;
    GameMode gameMode;
    bool isEdit;

    /// <summary>No entrance of the recycler, and no popups before the first shot.</summary>
    bool _isInstant;
    ReadyBooster[] readyBoosters = [];
    int solverAddMoveCount;

    /// <summary>The level began with a booster as a present.</summary>
    internal bool isFreeBoosterLevel;

    /// <summary>For levels that are played from the editor.</summary>
    internal bool isEditReadyBooster = false, isEditSuperBooster = false;

    public Data.Level Currentlevel => currentlevel!;

    /// <summary>The level that the lobby shows for this one.</summary>
    public int SceneParamLevelNumber => gameMode == GameMode.League ? LevelDataManager.Instance.MaxLevel : currentlevel!.levelNumber;

    public int SceneParamNextLevelNumber => Math.Min(SceneParamLevelNumber + 1, LevelDataManager.Instance.MaxLevel);

    /// <summary>How logs call the level.</summary>
    string LevelPath => Director.GetLevelPath(gameMode, currentlevel!.levelNumber, currentlevel.author ?? "");

    /// <summary>The level counts for events: it wasn't cleared before, or belongs to the league.</summary>
    internal bool IsNewOrLeague => Common.IsUnclearedOrLeague(currentlevel!.levelNumber, gameMode);

    [FailureValue(ZelqConstants.Fail)]
    public int Show()
    {
        gameObject.SetActive(true);
        return ZelqConstants.Success;
    }

    [FailureValue(ZelqConstants.Fail)]
    public int Hide()
    {
        gameObject.SetActive(false);
        return ZelqConstants.Success;
    }

    public string? GetName() => gameObject.Name;

    [NonTryCatchable]
    public string GetPath() => gameMode switch
    {
        GameMode.Normal => "PlayScene",
        GameMode.League => "LeaguePlayScene",
        _ => throw new ArgumentOutOfRangeException(nameof(gameMode), $"Invalid game mode: {gameMode}"),
    };
}
