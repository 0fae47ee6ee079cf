/*
 * Runs the popup from entry to claim. RefreshPopup resets the boxes and ApplyState shows one of
 * three states: ready, waiting or done for today. A tap rolls the reward, pays and saves it, and
 * only then starts the animation, so the claim button merely flies icons home. After the claim the
 * popup either refreshes itself or, with no chances left, shows the comeback text and closes. The
 * field chosenIndex is -1 until a box is tapped and guards the whole run against a second tap.
 */
namespace Orbolo.LuckyBox;

/// <summary>Nine boxes, of which the player opens one. It pays at the tap; the others then show what he has missed.</summary>
public partial class LuckyBoxPopup : BasePopupHandler, ITimerEndListener
{
    public sealed record Param(How how, bool isFirstOpen);

    public enum PopupState { Active = 0, Cooldown = 1, Done = 2 }

    const string ComebackKey = "Come back tomorrow to claim bigger rewards!", ChooseKey = "Choose a gift box you want to open!";
    const float CurtainFadeDuration = .3f, ComebackPopDuration = .35f, ComebackPopOvershoot = 2;
    const int CHOSEN_REWARD_DELAY_MS = 300, OTHERS_POP_DELAY_MS = 700, OTHERS_REWARD_DELAY_MS = 300;

    [Bound] internal GameObject closeButton = null!, btnInfo = null!;
    [Bound] internal TimerHolder timerHolder = null!;
    [Bound] internal GameObject[] streakStageHighlights = null!;
    [Bound] internal Label[] streakDayLabels = null!;
    [Bound] internal LuckyBoxItem[] boxes = null!;
    [Bound] internal Label descText = null!, remainingText = null!, comebackText = null!;
    [Bound] internal Image curtainBg = null!;
    [Bound] internal RectTransform shelves = null!, curtainRoot = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;

    RewardInfo[] chosenReward = [];
    /// <summary>
    /// chosenIndex is a place in boxes, while chosenTableIndex is a row of the stage's reward
    /// table; the two have nothing to do with each other.
    /// </summary>
    int chosenIndex = -1, chosenTableIndex = -1, currentStage = 1, coinBeforeReward;
    /// <summary>
    /// True only from the end of the opening animation to the first tap on the claim button.
    /// </summary>
    bool isClaimable;
    PopupState state;

    public override Transform? AnimationRoot => null;
    public override bool HandleClickOutside => false;
    /// <summary>
    /// Escape works only until a box is tapped, so it can't cut the opening short.
    /// </summary>
    public override bool HandleEscapeKey => chosenIndex < 0;

    public string TimerKey => TimerKeys.LuckyBoxCooldown;

    public bool IsEventInvoked { get; set; }

    static LuckyBoxManager Manager => LuckyBoxManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Opened without a Param, the popup closes before it counts as seen or listens to the
        // timer.
        if (param is not Param)
        {
            CloseSelf();
            return ZelqResult.Failure;
        }
        SetHaveEverSeen(nameof(LuckyBoxPopup), true);
        RefreshPopup();
        LocalTimerManager.AddListenerIfNotAdded(this);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        LocalTimerManager.RemoveListenerIfExists(this);
        TryShowNotiPrompt();
        return ZelqResult.Success;
    }

    public void OnTimerEnd(Timer? timer) => EndWaitIfOver();

    /// <summary>A wait also ends with the day, of which no timer tells.</summary>
    protected override void OnUpdate()
    {
        // Looks once in 60 frames, which is enough to notice the turn of the day.
        if (Time.Frame % 60 == 0)
            EndWaitIfOver();
    }

    static PopupState ResolveState() =>
        Manager.IsDoneToday ? PopupState.Done : Manager.IsInCooldown ? PopupState.Cooldown : PopupState.Active;

    static void CloseSelf() => Scene.CloseByNamePopup(nameof(LuckyBoxPopup));

    static void TryShowNotiPrompt()
    {
        // Asks only if a wait is running, push is ready but switched off, and the question wasn't
        // put within the last three days.
        if (!Manager.IsInCooldown || !PushHelper.IsInitialized || PushHelper.GetEnabled()
            || PlayerPrefsHelper.GetDidWithinTime(LuckyBoxManager.NotiPromptKey, TimeSpan.FromDays(3)))
            return;
        // Stamped before the answer is known, so a refusal also keeps the question away for three
        // days.
        PlayerPrefsHelper.SetDidNow(LuckyBoxManager.NotiPromptKey, true);
        Scene.ShowPopup(nameof(LuckyBoxNotiPromptPopup));
    }

    static Queue<LuckyBoxRewardEntry> BuildDecoyRewardPool(int stage, int selectedIndex)
    {
        // Leaves out the row that was won, so nine rows give eight for the eight other boxes. An
        // index of -1 leaves out none.
        var pool = LuckyBoxReward.GetTable(stage).Where((_, index) => index != selectedIndex).ToArray();
        for (var left = pool.Length; left > 1; left--)
        {
            // Draws one of the rows not yet placed and swaps it to the end of that stretch, which
            // then shrinks by one. This gives a fair shuffle without repeats.
            var drawn = Rng.Range(0, left);
            (pool[drawn], pool[left - 1]) = (pool[left - 1], pool[drawn]);
        }
        return new(pool);
    }

    void EndWaitIfOver()
    {
        // The state stays Active while a box is opened and claimed, so this check never resets the
        // boxes in the middle of that.
        if (state != PopupState.Active && Manager.IsAvailable)
            RefreshPopup();
    }

    ZelqResult RefreshPopup()
    {
        // Must come before ResetBoxes, which takes the skin from it.
        currentStage = Manager.CurrentStage;
        chosenIndex = -1;
        isClaimable = false;
        UpdateStreakBanner(currentStage);
        ResetBoxes();
        SoundWrapper.Play("box_in", playHaptic: true);
        closeButton.SetActive(true);
        btnInfo.SetActive(true);
        foreach (var part in (Component[])[comebackText, btnClaim, coinBar])
            part.gameObject.SetActive(false);
        return ApplyState(ResolveState());
    }

    void UpdateStreakBanner(int stage)
    {
        LuckyBoxLook.WriteDays(streakDayLabels);
        foreach (var (index, highlight) in streakStageHighlights.Index())
            highlight.SetActive(index == stage - 1);
    }

    void ResetBoxes()
    {
        foreach (var box in boxes)
        {
            // The box opened last still hangs on the curtain and would vanish with it.
            box.transform.SetParent(shelves);
            box.PlayAppear();
            box.SetSkin(currentStage);
        }
    }

    ZelqResult ApplyState(PopupState next)
    {
        state = next;
        foreach (var box in boxes)
        {
            box.SetInteractable(state == PopupState.Active);
            box.SetGrayscale(state != PopupState.Active);
        }
        // When done for today, the count is hidden and the comeback sentence shows; during a wait,
        // the timer takes the sentence's place.
        remainingText.gameObject.SetActive(state != PopupState.Done);
        remainingText.Write("Remaining chances today: {0}", Manager.RemainingChancesToday);
        descText.gameObject.SetActive(state != PopupState.Cooldown);
        descText.Write(state == PopupState.Done ? ComebackKey : ChooseKey);
        timerHolder.gameObject.SetActive(state == PopupState.Cooldown);
        return state == PopupState.Cooldown ? timerHolder.SetTimer(TimerKey, Manager.NextAvailableTime) : ZelqResult.Success;
    }

    void OnClickBox(int boxIndex)
    {
        if (chosenIndex >= 0)
            return;
        chosenIndex = boxIndex;
        // Read again because the day may have turned since the last refresh, and with it the
        // stage.
        currentStage = Manager.CurrentStage;
        // Also sets chosenTableIndex, which the next call stores and the decoys later leave out.
        chosenReward = RollChosenReward();
        GrantChosenReward();
        PlayChooseSequence(boxes[boxIndex]).Forget();
    }

    [NonTryCatchable]
    RewardInfo[] RollChosenReward() => Manager.RollReward(currentStage, out chosenTableIndex) ?? [RewardInfo.Coin(10)];

    void GrantChosenReward()
    {
        // Has to be read before the payment: the coin bar starts from this balance when the icons
        // fly home.
        coinBeforeReward = Wallet.GetItemCount("coin");
        // The reward, its row and the used chance are written in one scope and saved before it
        // ends, so they belong together. MarkOpenedToday tells its listeners while the scope is
        // still open.
        using (Preferences.Together())
        {
            RewardManager.GiveRewardsEarn("lucky_box", "lucky_box", chosenReward);
            Manager.MarkRewarded(currentStage, chosenTableIndex);
            Manager.MarkOpenedToday();
            Preferences.Save();
        }
        SorvanicWrapper.UploadClientData("lucky_box");
        BadgeWrapper.TryRemoveAndUpdate(LuckyBoxManager.BadgePath);
    }

    /// <summary>
    /// The chosen reward shows after .3 s, the other boxes open at 1 s, and their rewards and the
    /// claim button follow at 1.3 s.
    /// </summary>
    [SkipExecTimeCheck]
    async Task PlayChooseSequence(LuckyBoxItem chosen)
    {
        // Held until the method ends, also when a wait is broken off.
        using var held = new ScreenMultiLock();
        SoundWrapper.Play("balloonpop_congrat", playHaptic: true);
        foreach (var part in (GameObject[])[descText.gameObject, remainingText.gameObject, closeButton, btnInfo])
            part.SetActive(false);
        curtainRoot.gameObject.SetActive(true);
        _ = Tween.Alpha(curtainBg, 0, .7f, CurtainFadeDuration);
        // Moved onto the curtain, above its shade, so that this box stays bright while the others
        // darken.
        chosen.transform.SetParent(curtainRoot);
        chosen.PlayPopOut();
        await Wait.Seconds(CHOSEN_REWARD_DELAY_MS / 1000f, Alive);
        chosen.ShowChosenRewards(chosenReward, useGlow: true, emphasize: true);

        await Wait.Seconds(OTHERS_POP_DELAY_MS / 1000f, Alive);
        SoundWrapper.Play("banner_in", playHaptic: true);
        var others = Array.FindAll(boxes, box => box != chosen);
        Array.ForEach(others, box => box.PlayAutoOpen());
        await Wait.Seconds(OTHERS_REWARD_DELAY_MS / 1000f, Alive);
        // Zip stops at the shorter side, so with too few rows some boxes would just stay empty.
        foreach (var (box, decoy) in others.Zip(BuildDecoyRewardPool(currentStage, chosenTableIndex)))
            box.ShowChosenRewards(decoy.Rewards);
        btnClaim.gameObject.SetActive(true);
        isClaimable = true;
    }

    void OnClickClaim() => OnClickClaimAsync().Forget();

    [SkipExecTimeCheck]
    async Task OnClickClaimAsync()
    {
        if (!isClaimable)
            return;
        // Cleared before the first await, so a second tap can't start a second flight.
        isClaimable = false;
        if (chosenReward.Length == 0)
        {
            CloseSelf();
            return;
        }
        coinBar.gameObject.SetActive(chosenReward.Any(reward => reward.ItemId == "coin"));
        // The wallet already holds the reward, so the bar is set back to the old balance for the
        // flight.
        coinBar.SetCoinText(coinBeforeReward);
        if (boxes[chosenIndex].GetActiveDrawers() is { Count: > 0 } drawers)
            await rewardAnimator.FlyHomeAsync(drawers, btnClaim, coinBar);
        // The popup may have been destroyed during the flight.
        if (this == null)
            return;
        if (Manager.IsDoneToday)
        {
            await ShowComebackThenCloseAsync();
            return;
        }
        // The boxes are reset while the curtain still covers them, and the chosen one leaves it
        // before it is switched off.
        RefreshPopup();
        await Tween.Alpha(curtainBg, 0, CurtainFadeDuration).Await(Alive);
        curtainRoot.gameObject.SetActive(false);
    }

    [SkipExecTimeCheck]
    async Task ShowComebackThenCloseAsync()
    {
        btnClaim.gameObject.SetActive(false);
        comebackText.gameObject.SetActive(true);
        _ = Tween.Scale(comebackText, 0, 1, ComebackPopDuration).Ease(Ease.OutBack, ComebackPopOvershoot);
        await Wait.Seconds(3, Alive);
        CloseSelf();
    }

    void OnClickDimmedBoxes()
    {
        SoundWrapper.Play("common_button", playHaptic: true);
        // A running pulse isn't started again. When done for today there is only the sound.
        if (Manager.IsInCooldown && !Tweens.Any(timerHolder.transform))
            Tween.Scale(timerHolder.transform, 1, 1.15f, .2f).Ease(Ease.Linear).Loops(4, LoopMode.Yoyo);
    }

    void OnClickInfo() => Scene.ShowPopup(nameof(LuckyBoxTutorialPopup));
}
