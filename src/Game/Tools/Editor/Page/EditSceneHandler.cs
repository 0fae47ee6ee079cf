/*
 * Runs the level editor's page from entering to leaving. OnWillEnter sets up key bindings,
 * sprites, pools and events, finds a level to edit and calls Refresh; OnWillLeave takes the
 * bindings, sprites and events down again. The conditions hold the level, and Refresh carries it
 * to the board, the labels, the quick slots and the conditions panel. The brush is shared:
 * editCtrl holds its records, while currentBubble and currentBubbleCover show them.
 */
using LevelEditor;

namespace Orbolo;

/// <summary>The page of the level editor. It joins the board, the conditions, the palette and the quick slots.</summary>
public partial class EditSceneHandler : Component, IPageHandler
{
    /// <summary>The mouse paints, or it selects and pastes.</summary>
    public enum Phase { IDLE = 0, EDIT = 1 }

    const string AtlasName = "EditorAtlas";

    [Bound] internal GameObject panelRoot = null!;
    [Bound] internal EditCtrl editCtrl = null!;
    [Bound] internal EditLevelConditions conditions = null!;
    [Bound] internal EditConditionsView conditionsView = null!;
    [Bound] internal EditPalette editPalette = null!;

    /// <summary>They show the brush.</summary>
    [Bound] internal BubbleHandler currentBubble = null!, currentBubbleCover = null!;

    [Bound] internal Label dataSet = null!, levelIndex = null!;
    [Bound] internal Canvas canvas = null!;

    /// <summary>What the pools of empty cells and of markers copy.</summary>
    [Bound] internal GameObject defaultBoard = null!, guide = null!;

    [Bound] internal EditQuickSlotPage quickSlot = null!;
    [Bound] internal GameObject btnPlay = null!, btnClear = null!, phaseSwitch = null!;
    [Bound] internal FlatButton btnPaint = null!, btnSelect = null!;
    [Bound] internal Label countOfBubbles = null!, countOfColorTypeBubbles = null!;
    [Bound] internal GameObject duck = null!, horse = null!;

    readonly EditLevelValidator validator = new();
    readonly EditLevelGenerator generator = new();
    /// <summary>
    /// Set only between entering and leaving, while the atlas is registered with the sprite cache.
    /// </summary>
    SpriteAtlas? spriteAtlas;

    public Phase EditPhase { get; private set; }

    /// <summary>
    /// Kept in the preferences, so it outlives the session; 1 if nothing was stored. Refresh writes
    /// it.
    /// </summary>
    public static int LastEditEpisodeNumber
    {
        get => Preferences.GetInt("LAST_EDIT_EPISODE_NUMBER_KEY", 1);
        set => Preferences.SetInt("LAST_EDIT_EPISODE_NUMBER_KEY", value);
    }

    public static int LastEditLevelNumber
    {
        get => Preferences.GetInt("LAST_EDIT_LEVEL_NUMBER_KEY", 1);
        set => Preferences.SetInt("LAST_EDIT_LEVEL_NUMBER_KEY", value);
    }

    /// <summary>Null while another page is shown.</summary>
    internal static EditSceneHandler? Current => Scene.CurrentScene() as EditSceneHandler;

    [ErrorCodeReturn]
    public int Show() => SetShown(true);

    [ErrorCodeReturn]
    public int Hide() => SetShown(false);

    /// <summary>
    /// Only switches the object on or off. Events, key bindings and the level are left to
    /// OnWillEnter and OnWillLeave.
    /// </summary>
    [NonTryCatchable]
    int SetShown(bool isShown)
    {
        gameObject.SetActive(isShown);
        return ZelqConstants.Success;
    }

    public string? GetName() => gameObject.Name;

    /// <summary>
    /// The order matters: the pools, the events and the data set come before the level, and Refresh
    /// comes last because it needs a current level.
    /// </summary>
    public void OnWillEnter(object? param)
    {
        Coordinate.IsEditMode = true;
        HotKeyHelper.AddKeyBindings(editCtrl);
        // The check keeps a second entry without a leave from registering the atlas twice.
        if (spriteAtlas is null)
        {
            spriteAtlas = Assets.Load<SpriteAtlas>(AtlasName)!;
            SpriteCacheHelper.AddSpriteAtlasDynamically(spriteAtlas);
        }
        // Registered before editCtrl enters the scene and loads a level.
        PoolWrapper.RegisterObject(EditCtrl.DefaultBoardPool, defaultBoard);
        PoolWrapper.RegisterObject(EditCtrl.GuidePool, guide);
        Subscribe();
        // Comes before the label is written and a level is loaded, as both depend on the data set.
        if (!DataSetManager.GetCurrentSetInfo().isLevelSet)
            DataSetHelper.SetPrefixByCheat(DataSetHelper.MasterSet);
        editCtrl.OnEnterScene();
        ShowDataSet();
        canvas.Camera = CameraController.MainCamera;
        // A level already held wins, then the one kept from the last visit. Only if both are
        // missing is the last edited level read from its file.
        if (conditions.CurrentLevel is null && !conditions.TryResume())
            conditions.LoadFile(LastEditEpisodeNumber, LastEditLevelNumber);
        Refresh(keepSelection: false);
    }

    public void OnDidEnter(object? param) { }

    /// <summary>
    /// Undoes what OnWillEnter did. A step added there that registers or subscribes needs its
    /// counterpart here.
    /// </summary>
    public void OnWillLeave()
    {
        Coordinate.IsEditMode = false;
        HotKeyHelper.RemoveKeyBindings(editCtrl);
        if (spriteAtlas is not null)
        {
            SpriteCacheHelper.RemoveSpriteAtlasDynamically(spriteAtlas);
            // Null makes the next OnWillEnter load and register the atlas again.
            spriteAtlas = null;
        }
        Unsubscribe();
        // The counterpart of TryResume in OnWillEnter: it keeps the level for the next visit,
        // before the board is cleared.
        conditions.KeepForNextVisit();
        editCtrl.ClearScene();
    }

    public void OnDidLeave() => CommonOptimizer.Clear();

    /// <summary>
    /// Leaves only through the callback, once the designer has agreed.
    /// </summary>
    public void OnEscape() =>
        EditAlerts.Ask("경고", "정말로 나가겠습니까?", static () => Scene.ChangeTo(Scene.LevelSceneName, new[] { false, false }));

    /// <summary>
    /// Must list the same events as Unsubscribe. One missing there would run its handler twice
    /// after the second visit.
    /// </summary>
    void Subscribe()
    {
        conditions.OnDeleteLevel += OnDeleteLevel;
        conditions.OnChangeLevel += OnChangeLevel;
        conditions.OnCopyLevel += OnCopyLevel;
        conditions.OnMakeLevelInfo += OnMakeLevelInfo;
        conditions.OnGenerator += OnGenerator;
        conditions.OnRandomGenerator += OnRandomGenerator;
        conditions.OnGetRandomGeneratorLevel += OnGetRandomGeneratorLevel;
    }

    /// <summary>
    /// Naming the same method on the same object is enough for the removal to find its
    /// subscription.
    /// </summary>
    void Unsubscribe()
    {
        conditions.OnDeleteLevel -= OnDeleteLevel;
        conditions.OnChangeLevel -= OnChangeLevel;
        conditions.OnCopyLevel -= OnCopyLevel;
        conditions.OnMakeLevelInfo -= OnMakeLevelInfo;
        conditions.OnGenerator -= OnGenerator;
        conditions.OnRandomGenerator -= OnRandomGenerator;
        conditions.OnGetRandomGeneratorLevel -= OnGetRandomGeneratorLevel;
    }

    /// <summary>Shows the level that the conditions hold.</summary>
    /// <param name="keepSelection">Keeps the brush.</param>
    public ZelqResult Refresh(bool keepSelection)
    {
        // Each refresh sets the right button back to erasing pieces only, even when the brush is
        // kept.
        editCtrl.Mouse1Option = EditCtrl.Mouse1OptionType.PIECE;
        editPalette.deletePiece.IsChecked = true;
        editPalette.deleteOthers.IsChecked = false;
        levelIndex.Text = $"{conditions.globalLevelNumber}";
        // The old board goes first, so that the new level is laid on an empty grid.
        editCtrl.ClearGrid(keepSelection);
        // CurrentLevel must be set by now; OnWillEnter sees to it before its call.
        editCtrl.LevelLoad(conditions.CurrentLevel!);
        // Remembered at every refresh, so the next session can open this level again.
        LastEditLevelNumber = conditions.levelNumber;
        LastEditEpisodeNumber = conditions.episodeNumber;
        // Reads the slots from their file again.
        quickSlot.Init();
        if (keepSelection)
        {
            // Done after the load, so the views show the brush again over the new board.
            ShowAgain(editCtrl.currentBubble, currentBubble);
            ShowAgain(editCtrl.currentBubbleCover, currentBubbleCover);
        }
        else
            editPalette.OnClickNormalBubble((int)BubbleColor.Red);
        conditionsView.Redraw();
        return RefreshBubbleCount();

        // The view decides whether the brush is active, and the brush's record decides what is
        // shown.
        static void ShowAgain(EditCtrl.BubbleWrapper brush, BubbleHandler view)
        {
            brush.IsActive = view.gameObject.ActiveSelf;
            if (brush.IsActive)
                view.ShowResting(brush.Rizuzi);
        }
    }

    /// <summary>
    /// Runs after a level is shown and after each pick in the palette, since the shares depend on
    /// the chosen brush.
    /// </summary>
    public ZelqResult RefreshBubbleCount()
    {
        var counts = editCtrl.GetLevelInfo();
        countOfColorTypeBubbles.Text = $"Total: {counts.countOfAll}";
        ShowShare(currentBubble, counts.countOfCurBubbles);
        ShowShare(currentBubbleCover, counts.countOfCurCovers);
        return ZelqResult.Success;

        // Both calls write to one label, so with a piece and a cover chosen the cover's share
        // stays. A hidden brush leaves the text alone.
        void ShowShare(BubbleHandler brush, int count)
        {
            // The cast avoids whole-number division: 5 of 40 gives 12.50%, not 0.
            if (brush.ShownRecord() is { } bubble)
                countOfBubbles.Text = $"{bubble.Kind}: {count} / {(float)count / counts.countOfAll * 100:F2}%";
        }
    }

    void ShowDataSet() => dataSet.Text = "DataSet : " + PlayerInfo.Prefix;
}
