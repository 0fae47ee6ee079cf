/*
 * Shows one round of the event as a page and changes it into a result page once the round is over.
 * Build lays out the parts once, and OnWillEnter fills them for the pending stage. It then either
 * offers "Play" or calls SetFinalReward. If the time runs out while the page is open, OnRoundEnd
 * makes the same change in place. The one button goes through OnClickAction to whatever
 * SetActionButton stored last.
 */
namespace Orbolo;

/// <summary>The page of a round: its stage, its board and, after the end, the result. Closing it then claims the result.</summary>
public partial class BlastMineMainPopup : RivalBoardPopup
{
    public enum ReturnValue { PressedPlay = 0 }

    [Bound] internal Label titleText = null!, descText = null!;
    [Bound] internal TimerHolder timerHolder = null!;
    [Bound] internal BlastMineTableView tableView = null!;
    [Bound] internal CustomButton btnPlay = null!;
    [Bound] internal Image mainBgImg = null!, box = null!, leaderboardBgImg = null!, bottomBgImgL = null!, bottomBgImgR = null!;

    /// <summary>As it was when the page opened.</summary>
    bool isFinished;

    /// <summary>
    /// What the button does now. Build wires the button once to OnClickAction, so switching from
    /// "Play" to the result only swaps this delegate and leaves no old handler behind.
    /// </summary>
    Action? buttonAction;

    protected override string PageName => nameof(BlastMineMainPopup);

    /// <summary>
    /// Asked of the manager each time, unlike isFinished, so it also turns true when the round ends
    /// with the page open.
    /// </summary>
    protected override bool HasEnded => Manager.IsRoundFinished;

    protected override IRivalRound Round => Manager;

    protected override LocalDummyEventTableView Board => tableView;

    static BlastMineManager Manager => BlastMineManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var stage = Manager.PendingClaimStage;
        // Must be set before SetFinalReward, which reads it to decide whether the player's rank
        // may be shown.
        isConnected = Manager.IsOnline;
        isFinished = Manager.IsRoundFinished;
        SetStageVisuals(stage);
        if (isFinished)
            LocalTimerManager.RemoveTimer(TimerKeys.BlastMine);
        BlastMineLook.ShowRoundTimer(timerHolder, stage);
        DrawBoard(isFinished);

        // A finished round gets its text and button from SetFinalReward, so the return keeps the
        // "Play" setup below from overwriting them.
        if (isFinished)
        {
            SetFinalReward();
            return ZelqResult.Success;
        }
        descText.Write(BlastMineTexts.MainDefaultDesc);
        SetActionButton("Play", OnClickPlay);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        return tableView.Clear();
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        BlastMineLook.RedrawLobbyBanner();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Closes with PressedPlay, so that whoever opened the page can tell this from an ordinary
    /// close.
    /// </summary>
    public void OnClickPlay() => Scene.CloseByNamePopup(nameof(BlastMineMainPopup), ReturnValue.PressedPlay);

    [NonTryCatchable]
    protected override async Task PlayTutorialAsync()
    {
        if (!isConnected || Manager.HasSeenMainTutorial)
            return;

        await DelayBetweenTutorialSteps();
        // Marked before the first message, so a tutorial that is broken off halfway does not start
        // again at the next visit.
        Manager.MarkMainTutorialSeen();
        // The blocker is up for the board message alone and comes down before the reward box is
        // explained.
        tutorial1Blocker.SetActive(true);
        await TeachAsync(new(BlastMineTexts.TutorialRankingMessage, tutoMsgPos1), [tableView.gameObject, tutorial1Blocker]);
        tutorial1Blocker.SetActive(false);
        await DelayBetweenTutorialSteps();
        await TeachAsync(new(BlastMineTexts.TutorialRewardBoxMessage, tutoMsgPos2), [box.gameObject]);
    }

    [Template(nameof(BlastMineMainPopup))]
    static GameObject Build() => EventFrame.Page<BlastMineMainPopup>(BlastMineLook.Event, (popup, page) =>
    {
        popup.mainBgImg = page.Scene;
        page.Info().OnClick(BlastMineTutorialPopup.Show);
        popup.timerHolder = page.Timer(x: 90);
        // Lets the page turn into the result by itself when the countdown runs out.
        popup.timerHolder.onTimerEnd.Add(popup.OnRoundEnd);
        popup.titleText = page.Head.Card(156, 50).FromTop(-92, 147).Label("", new(27, Pal.Ink), 136).At(0, 2);
        page.Stage.Picture(BlastMineIllust.OpenName).FromTop(-20, 330);
        page.Stage.Rect("Sparks").FromTop(50, 210).Twinkles(120, 90);
        popup.box = page.Body.Icon(BlastMineLook.Chest(1), 146).FromTop(236, 428).Named("Box");
        // SetBoxAnimationByRank plays "wait" for rank 1: the box swells to 1.14 within .2 seconds,
        // is back at .4 and rests until .9, then repeats.
        popup.box.Add<Animator>()
            .State("idle", Clip.Loop(1).Scale((0, 1), (1, 1)))
            .State("wait", Clip.Loop(.9f).Scale((0, 1), (.2f, 1.14f), (.4f, 1), (.9f, 1)));

        var sheet = page.Sheet(516);
        popup.leaderboardBgImg = sheet.Parent!.GetInChildren<Image>(includeInactive: true)!;
        var rocks = page.Root.Rect("Rocks").Fill();
        // Taking the body's index pushes the body one further back in the list, so the rocks are
        // drawn behind it.
        rocks.SiblingIndex = page.Body.SiblingIndex;
        popup.bottomBgImgL = rocks.Picture(BlastMineLook.Picture("rocks", 1)).At(300, 80, ChildAlign.LowerLeft);
        popup.bottomBgImgR = rocks.Picture(BlastMineLook.Picture("rocks", 1)).At(-300, 80, ChildAlign.LowerRight);
        // A negative width scale mirrors the picture, so one sprite serves both corners.
        popup.bottomBgImgR.transform.LocalScale = new(-1, 1, 1);
        popup.descText = sheet.Label("", TextLook.Body with { Size = 25 }, 640, lines: 2).FromTop(0, 52);
        var board = sheet.Rect("Board").Fill(left: 10, right: 10, top: 90, bottom: EventPage.BarHeight);
        popup.tableView = BlastMineTableView.Build(board);
        popup.BuildBoardCovers(board);

        popup.tutoMsgPos1 = page.Body.Rect("Upper message", 0, 0).FromTop(0, 435);
        popup.tutoMsgPos2 = page.Body.Rect("Lower message", 0, 0).FromTop(0, 630);
        popup.btnPlay = page.PlayButton().OnClick(popup.OnClickAction);
    });

    /// <summary>
    /// Leaves isFinished as it was. The board and the result are redrawn directly, and the button
    /// changes from "Play" to "Claim" or "Continue".
    /// </summary>
    void OnRoundEnd()
    {
        DrawBoard(isFinished: true);
        SetFinalReward();
    }

    void OnClickAction() => buttonAction?.Invoke();

    void SetActionButton(string label, Action action)
    {
        buttonAction = action;
        btnPlay.UpdateText(label);
    }

    /// <summary>
    /// Replaces the stage 1 pictures that Build put in, so it has to run at each opening. The box
    /// is covered here too, whatever the rank turns out to be.
    /// </summary>
    void SetStageVisuals(int stage)
    {
        BlastMineLook.WriteStage(titleText, stage);
        BlastMineIllust.Apply(mainBgImg, BlastMineIllust.Load(BlastMineIllust.StageName(stage)));
        leaderboardBgImg.Sprite = Sprites.Get(BlastMineLook.Picture("sheet", stage));
        bottomBgImgL.Sprite = bottomBgImgR.Sprite = Sprites.Get(BlastMineLook.Picture("rocks", stage));
        box.Sprite = Sprites.Get(BlastMineLook.Chest(stage));
    }
}
