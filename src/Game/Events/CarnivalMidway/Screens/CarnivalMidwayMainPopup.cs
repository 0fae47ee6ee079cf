/*
 * Sets up the page from its Param and decides which scene plays on entry. OnWillEnter builds the
 * stools, draws the progress and then branches on clearType: a hop, a hop into the tent, a resumed
 * game, a loss, or nothing more. Once the tent is entered, the game of darts is active, the top
 * bar and info button go away, and closing is handed to the game. Taps on stools, tent and
 * progress bar show one hint at a time through MakeRoomForHint.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>The page of Dart Fair: the stools of the present stage before its tent, and inside the tent the game of darts.</summary>
public partial class CarnivalMidwayMainPopup : BasePopupHandler
{
    public class Param
    {
        public CarnivalMidwayClearType clearType;

        /// <summary>After a loss, the streak that was lost.</summary>
        public int streakCount;

        /// <summary>
        /// The stage counts from 1, and streakGoal should equal the number of stools that Paths
        /// lists for it.
        /// </summary>
        public int streakGoal, stage;
        public bool isFirstTime;
    }

    const string InSideAnim = "inside", OutSideAnim = "outside", ZoomInAnim = "zoomin";

    [Bound] internal GameObject topBar = null!, btnInfo = null!, tapToSkipRoot = null!, failTextBox = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Label stageText = null!, streakText = null!;
    [Bound] internal Step stepTemplate = null!;
    [Bound] internal RectTransform pathRoot = null!, startPosition = null!, miniGameRoot = null!;
    [Bound] internal CarnivalMidwayTent tent = null!;
    [Bound] internal CustomButton tentButton = null!;
    [Bound] internal GameObject[] stageIndicators = null!;
    [Bound] internal Image stageIndicatorLine = null!;
    [Bound] internal CarnivalStepBubble stepBubble = null!;
    [Bound] internal CarnivalSpeechBubble progressStageBubble = null!, progressLevelBubble = null!, tentBubble = null!;
    [Bound] internal CarnivalUser player = null!;
    [Bound] internal CarnivalMidwayMinigamePopup minigamePopup = null!;
    [Bound] internal Animator animator = null!;

    Param _param = null!;
    Step[] _steps = [];
    /// <summary>
    /// True while TransitionToMinigameAsync runs; closing and help are refused meanwhile.
    /// </summary>
    bool _isTransitioning;

    public override bool NeedSubCamera => true;

    bool IsMinigameActive => minigamePopup.gameObject.ActiveSelf;

    /// <summary>
    /// SetupSteps must come before RefreshUI, because placing the player and colouring the stools
    /// both read _steps. A param of another type fails before anything is drawn.
    /// </summary>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (DebugWrapper.CheckAssert(param is Param, static () => "CarnivalMidwayMainPopup: Param is null"))
            return ZelqResult.Failure;
        _param = (Param)param;
        timer.SetTimer(TimerKeys.CarnivalMidway);
        player.SetMyData();
        SetupSteps(_param.stage);
        RefreshUI();
        failTextBox.SetActive(_param.clearType == CarnivalMidwayClearType.Fail);
        if (_param.isFirstTime)
            ShowIntroTutorialAsync().Forget();

        // The hop for this case was already started by RefreshUI and runs alongside.
        if (_param.clearType == CarnivalMidwayClearType.StageAchieved)
            TransitionToMinigameAsync().Forget();
        else if (_param.clearType == CarnivalMidwayClearType.ResumeMinigame)
            EnterTent(InSideAnim);
        else if (_param.clearType == CarnivalMidwayClearType.Fail)
            PlayFailAnimationAsync().Forget();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Also serves the tap-to-continue layer. Inside the tent the game decides what closing means;
    /// outside, the page closes at once.
    /// </summary>
    public override void OnClickClose()
    {
        if (_isTransitioning)
            return;
        if (IsMinigameActive)
            minigamePopup.OnClickClose();
        else
            Scene.CloseImmediate();
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClose();
    }

    public override void OnClickOutside() => OnClickEscape();

    void SetupSteps(int stage)
    {
        tent.SetStage(stage);
        // Stages count from 1 and the table from 0. The table, not streakGoal, decides how many
        // stools are built.
        var places = Paths[stage - 1];
        DebugWrapper.CheckAssert(places.Length == _param.streakGoal,
            () => $"CarnivalMidwayMainPopup: stage{stage} anchors({places.Length}) != streakGoal({_param.streakGoal})");
        _steps = [.. places.Select((place, i) =>
        {
            var step = stepTemplate.gameObject.Copy(pathRoot).Get<Step>()!.FromTop(place.X, place.Y);
            // Later siblings are drawn on top, so putting each new stool first leaves the nearer,
            // lower ones in front of those further up.
            step.transform.SetAsFirstSibling();
            step.SetNumber(stage, i + 1);
            step.Clicked += () => OnClickStep(step);
            return step;
        })];
    }

    /// <summary>A win that is new is shown as the player's hop to its stool.</summary>
    void RefreshUI()
    {
        RtlTextHelper.SetText(stageText, CarnivalMidwayLook.StageText(_param.stage));
        streakText.Text = $"{_param.streakCount}/{_param.streakGoal}";
        foreach (var (i, indicator) in stageIndicators.Index())
            indicator.SetActive(i < _param.stage);
        // The line fills by its right anchor: with three indicators, stage 1 gives 0, stage 2
        // gives .5 and stage 3 gives 1. The 1f keeps the division from rounding down to whole
        // numbers.
        stageIndicatorLine.Rect.AnchorMax = new((_param.stage - 1f) / (stageIndicators.Length - 1), 1);

        var jumps = _param.clearType is CarnivalMidwayClearType.FirstOfStage or CarnivalMidwayClearType.StageAchieved;
        // A new win is first drawn as it was before: with a streakCount of 3 the player starts on
        // stool 2 and hops to 3. With 1 the hop begins at the start position.
        var streak = jumps ? _param.streakCount - 1 : _param.streakCount;
        RefreshSteps(streak);
        player.transform.Position = StandAt(streak);
        if (jumps)
            JumpPlayerTokenAsync(_param.streakCount).Forget();
    }

    /// <summary>The stools behind the player are gone.</summary>
    void RefreshSteps(int streak)
    {
        // For a streak of 3, indexes 0 and 1 are cleared, 2 is active and the rest are idle. For
        // 0, all are idle.
        foreach (var (i, step) in _steps.Index())
            step.SetState(i < streak - 1 ? StepState.Cleared : i == streak - 1 ? StepState.Active : StepState.Idle);
    }

    /// <summary>
    /// Turns a streak, counted from 1, into its stool. Below 1 there is none, and a streak beyond
    /// the path gives the last stool.
    /// </summary>
    Step? StepAt(int streak) => streak < 1 ? null : _steps[Math.Min(streak, _steps.Length) - 1];

    /// <summary>
    /// Falls back to the start position when the streak has no stool.
    /// </summary>
    Vector3 StandAt(int streak) => StepAt(streak).Live()?.PlayerStandPosition ?? startPosition.Position;

    /// <summary>
    /// The trigger chooses between the zoom after a stage win and the instant switch for a resumed
    /// game. From the activation on, IsMinigameActive is true, so hints are refused and closing
    /// goes to the game.
    /// </summary>
    void EnterTent(string trigger)
    {
        minigamePopup.gameObject.SetActive(true);
        minigamePopup.Show();
        HideMainInfo();
        animator.SetTrigger(trigger);
    }

    void HideMainInfo()
    {
        // The bar is switched off after its fade, while the info button goes at once.
        Tween.Alpha(topBar, 0, .15f).OnComplete(() => topBar.SetActive(false));
        btnInfo.SetActive(false);
    }

    /// <summary>Hides the hints for a new one, if the page takes taps.</summary>
    bool MakeRoomForHint()
    {
        if (tapToSkipRoot.ActiveSelf || IsMinigameActive)
            return false;
        HideAllBubbles();
        return true;
    }

    void HideAllBubbles()
    {
        foreach (var bubble in (CarnivalSpeechBubble[])[stepBubble, progressStageBubble, progressLevelBubble, tentBubble])
            bubble.Hide();
    }

    void OnClickStep(Step step)
    {
        // The player's own stool gives no hint, and since it is checked first, tapping it leaves
        // an open hint alone. With a streak of 0 StepAt is null, so every stool answers.
        if (step != StepAt(_param.streakCount) && MakeRoomForHint())
            stepBubble.Show(step.PlayerStandPosition);
    }

    void OnClickProgressStage()
    {
        if (MakeRoomForHint())
            progressStageBubble.Show();
    }

    void OnClickProgressLevel()
    {
        if (MakeRoomForHint())
            progressLevelBubble.Show(LocalizedStringFormatter.Format("Beat {0} levels in a row to get your prize!", _param.streakGoal));
    }

    void OnClickTent()
    {
        if (MakeRoomForHint())
            tentBubble.Show();
    }

    void OnClickInfo()
    {
        if (!_isTransitioning)
            Scene.ShowPopup(nameof(CarnivalMidwayIntroTutorialPopup));
    }
}
