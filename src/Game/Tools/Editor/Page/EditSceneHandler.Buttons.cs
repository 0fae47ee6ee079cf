/*
 * Turns the page's keys and buttons into steps between levels, saves, screenshots, colour changes
 * and the start of play. OnUpdate polls the keys, and those that act on release go through
 * IsReleased, which keeps its notes in pressedAlone from one call to the next. The handlers share
 * conditions, which has the current level, and editCtrl, which has the board; OnClickPlay and Save
 * first call BuildCurrentLevel to bring the level up to date. Questions go through EditAlerts, so
 * the work that depends on an answer sits in a callback.
 */
namespace Orbolo;

// The page's own buttons and keys.
partial class EditSceneHandler
{
    const string ScreenShotFolder = "EditScreenShot";

    /// <summary>
    /// Keys that act on their release, if they were pressed alone: C is also copy, and a bracket with Alt the game's speed.
    /// </summary>
    readonly HashSet<KeyCode> pressedAlone = [];

    protected override void OnUpdate()
    {
        // While the scene changes no key is handled, and a press in that time isn't noted for its
        // release either.
        if (Scene.IsChanging)
            return;
        quickSlot.CheckQuickSlotAction(editCtrl, currentBubble, currentBubbleCover);
        if (IsReleased(KeyCode.LeftBracket))
            OnClickLeft();
        if (IsReleased(KeyCode.RightBracket))
            OnClickRight();
        if (IsReleased(KeyCode.V))
            OnClickPlay();
        if (IsReleased(KeyCode.C))
            Save();
        if (EditKeys.Down(KeyCode.L))
            ToggleCoversVisibility(show: false);
        // Asks Keyboard and not EditKeys, so the covers come back even if a text field took the
        // keys while L was held.
        if (Keyboard.Up(KeyCode.L))
            ToggleCoversVisibility(show: true);
        // With the command key held IsReleased says false for S, which leaves the release to the
        // second branch.
        if (IsReleased(KeyCode.S))
            ScreenShot();
        else if (Keyboard.Up(KeyCode.S) && EditKeys.IsCommandHeld)
            ScreenShotAllLevels().Forget();
        if (EditKeys.Down(KeyCode.D))
            duck.SetActive(!duck.ActiveSelf);
        if (EditKeys.Down(KeyCode.H))
            horse.SetActive(!horse.ActiveSelf);
    }

    /// <summary>
    /// Has to run in each frame for its key, as it must see the press, any modifier in between, and
    /// the release. C, then Control, then C up gives false: Control took C out of the set, and only
    /// a new press puts it back. On a release, Remove both answers whether the key was still alone
    /// and clears the note.
    /// </summary>
    bool IsReleased(KeyCode key)
    {
        if (EditKeys.Down(key))
            pressedAlone.Add(key);
        if (EditKeys.IsCommandHeld || EditKeys.Held(KeyCode.Alt))
            pressedAlone.Remove(key);
        return Keyboard.Up(key) && pressedAlone.Remove(key);
    }

    [HotKey("편집모드 입장", KeyCode.T)]
    public ZelqResult OnPhaseChange()
    {
        // A toggle: IDLE becomes EDIT, and anything else becomes IDLE. The panel is shown in IDLE
        // only.
        EditPhase = EditPhase == Phase.IDLE ? Phase.EDIT : Phase.IDLE;
        // Swapping keeps the two buttons' colours in step with the phase only as long as the phase
        // changes through this method.
        panelRoot.SetActive(EditPhase == Phase.IDLE);
        (btnPaint.Colours, btnSelect.Colours) = (btnSelect.Colours, btnPaint.Colours);
        return editCtrl.OnPhaseChanged(EditPhase);
    }

    internal void EnterPhase(Phase phase)
    {
        // The check is needed because OnPhaseChange toggles: called in the wanted phase, it would
        // leave it.
        if (phase != EditPhase)
            OnPhaseChange();
    }

    [HotKey("Piece 삭제여부 (On/Off)", KeyCode.D8)]
    public void OnDeleteGridChange() => editPalette.deletePiece.IsChecked ^= true;

    [HotKey("Cover,Creator 삭제여부 (On/Off)", KeyCode.D9)]
    public void OnDeleteGridCoverChange() => editPalette.deleteOthers.IsChecked ^= true;

    public void ToggleCoversVisibility(bool show) => editCtrl.GetCovers().ForEach(cover => cover.gameObject.SetActive(show));

    public void OnClickLeft()
    {
        // From level 1 it goes to level 20 of the episode before, whether or not that has more
        // files. At level 1 of episode 1 nothing happens.
        if (conditions.levelNumber > 1)
            conditions.OnEpisodeOrLevelNumberChanged(conditions.episodeNumber, conditions.levelNumber - 1);
        else if (conditions.episodeNumber > 1)
            conditions.OnEpisodeOrLevelNumberChanged(conditions.episodeNumber - 1, LevelFiles.LevelsInEpisode);
    }

    /// <summary>A new level of a full episode has a file beyond the usual number.</summary>
    public void OnClickRight()
    {
        // With 23 as the last number, 20 leads to 21, and only 23 leads to the next episode. With
        // 5 as the last, the steps still go up to 20, so numbers without a file can be reached.
        if (conditions.levelNumber < Math.Max(LevelFiles.LevelsInEpisode, conditions.GetLastNumber()))
            conditions.OnEpisodeOrLevelNumberChanged(conditions.episodeNumber, conditions.levelNumber + 1);
        else
            conditions.OnEpisodeOrLevelNumberChanged(conditions.episodeNumber + 1, 1);
    }

    public void OnClickClear()
    {
        editCtrl.ClearGrid(keepSelection: false);
        editPalette.OnClickNormalBubble((int)BubbleColor.Red);
    }

    public void OnClickDataSet()
    {
        DataSetManager.ChangeToNextDataSet(onlyLevelSet: true);
        DataSetHelper.SetPrefix(DataSetManager.GetPostfix());
        TutorialLevelSettings.Reset();
        ShowDataSet();
        // Comes after the change of set and prefix, and asks for the same episode and level
        // numbers again.
        conditions.LoadFile(conditions.episodeNumber, conditions.levelNumber);
        Refresh(keepSelection: false);
    }

    public void OnClickPlay()
    {
        // The level must be built from the board first, since both the comparison below and the
        // play page go by it.
        BuildCurrentLevel();
        if (!conditions.IsLevelModified())
        {
            MoveToPlayScene();
            return;
        }
        // Either answer leads to the play page, and so does a save that the validator refuses,
        // because its result isn't looked at.
        EditAlerts.Show("레벨 수정 또는 추가됨", "레벨을 저장하시겠습니까?", "yes", "no", wantsSave =>
        {
            if (wantsSave)
                Save();
            MoveToPlayScene();
        });
    }

    /// <summary>A level that the play page couldn't even start, such as one without moves, stays here.</summary>
    public ZelqResult MoveToPlayScene()
    {
        // Checked before the scene changes, so that the designer stays on the page with the
        // reason.
        if (LevelCheck.FindFault(conditions.CurrentLevel!) is { } fault)
            return EditAlerts.Tell("error", $"The level can't be played: {fault}.");
        return Scene.ChangeTo(Scene.PlaySceneName, new Dictionary<string, object>
        {
            ["isEdit"] = true,
            ["addMoveCount"] = 0,
            ["freeBooster"] = false,
            ["readyBoosters"] = new ReadyBooster[] { new() },
            ["level"] = conditions.CurrentLevel!,
        });
    }

    /// <summary>Plays a level with the moves of the solver's current run.</summary>
    public void OnSolver(int n)
    {
        // Must come first, as the next line takes its parameters from the current level.
        conditions.OnGlobalLevelNumberChanged(n);
        Scene.ChangeTo(Scene.PlaySceneName, SolverPlay.Param(conditions.CurrentLevel!, isEdit: true));
    }

    public ZelqResult ScreenShot()
    {
        Directory.CreateDirectory(ScreenShotFolder);
        // Hidden for the picture. After a success they return when the alert is closed, after a
        // failure at once, so each way out has to show them again.
        ShowControls(false);
        if (Snapshot.Save(ScreenShotFolder + $"/level_{conditions.globalLevelNumber}.png"))
            return EditAlerts.Tell("스크린샷!!!", "EditScreenShot 폴더에 저장 했어용!", () => ShowControls(true));
        ShowControls(true);
        return ZelqResult.Failure;

        void ShowControls(bool isShown)
        {
            btnPlay.SetActive(isShown);
            btnClear.SetActive(isShown);
            phaseSwitch.SetActive(isShown);
            // The panel belongs to the IDLE phase, so a screenshot in EDIT doesn't bring it up.
            panelRoot.SetActive(isShown && EditPhase == Phase.IDLE);
        }
    }

    public Task ScreenShotAllLevels() => Task.CompletedTask;

    public void OnChangeColor(BubbleColor prev, BubbleColor after) =>
        EditAlerts.Ask("Check", "Save 된 Data로 작업하고 있나요?", () => ReplaceColor(prev, after));

    ZelqResult ReplaceColor(BubbleColor prev, BubbleColor after)
    {
        var board = conditions.CurrentLevel!.boardCondition;
        // The old colour must be in the settings and the new one must not: replacing 3 by 5 in 1,
        // 3, 5 would give 5 twice, which the validator refuses on saving.
        if (!board.color.Contains((int)prev))
            return EditAlerts.Tell("Level Color Check", "Prev Color는 현재 레벨에 없는 Color 입니다.");
        if (board.color.Contains((int)after))
            return EditAlerts.Tell("Level Color Check", "After Color가 이미 레벨에 쓰이고 있습니다.");

        // Replaces in place, in the level's own arrays. The conditions and the board get the new
        // colour as well before Save, because Save builds the level again from those two.
        board.color.AsSpan().Replace((int)prev, (int)after);
        board.startColor.AsSpan().Replace((int)prev, (int)after);
        conditions.color = EditLevelConditions.AsColors(board.color);
        conditions.fixedBubble = EditLevelConditions.AsColors(board.startColor);
        editCtrl.ChangeColor(prev, after);
        Save();
        return Refresh(keepSelection: true);
    }

    void OnGenerator() => generator.OnGenerator();

    void OnRandomGenerator() => generator.OnRandomGenerator(ShowGenerated);

    void OnGetRandomGeneratorLevel() =>
        generator.OnGetRandomGeneratorLevel(conditions.selectGeneratorPackageName.ToString().ToLowerInvariant(), levels =>
    {
        // An empty list is caught here, since there would be no index to pick.
        if (levels.Count == 0)
            EditAlerts.Tell("Generator 레벨이 없습니다.", "Generator 버튼부터 누르세요.");
        else
            ShowGenerated(levels[Rng.Range(0, levels.Count)]);
    });

    /// <summary>A copy, so that the generator's own stays unpainted.</summary>
    void ShowGenerated(Data.Level? level)
    {
        if (level is null)
            return;
        // Parse throws for a level that lacks its bubbles or its board condition, so such a one
        // never reaches the conditions.
        conditions.OnGenerateLevel(LevelFiles.Parse(Json.Levels.Write(level)));
        Refresh(keepSelection: false);
    }
}
