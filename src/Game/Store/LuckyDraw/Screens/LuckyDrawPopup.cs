/*
 * Runs the Lucky Draw board popup, from its static openers to the rewards handed over when it
 * closes. OnWillEnter picks the season and draws the board, OnDidEnter starts the entrance through
 * Run, and OnWillLeave and OnDestroy cancel the shared token. State is the gate: Run leaves Idle
 * while a flow plays and AfterFlow brings it back, and the buttons, escape, the idle checks and
 * manager redraws look at it. RedrawAll rebuilds the view from the manager's data, so it also
 * clears what a flow left on the tiles.
 */
using static Orbolo.LuckyDrawFxSettings;

namespace Orbolo;

/// <summary>The board of Lucky Draw. It takes input only while it is idle; every flow ends in <see cref="AfterFlow"/>.</summary>
public partial class LuckyDrawPopup : BasePopupHandler
{
    public enum PopupState { Opening, Idle, Checking, Purchasing, Drawing, RewardScreen, Bingo, Claiming, Closing }

    public sealed record Param(How How, string Where);

    [Bound] internal LuckyDrawSlot[] slots = null!;
    [Bound] internal RectTransform boardRoot = null!;
    [Bound] internal Label titleSeasonText = null!, playText = null!, priceText = null!, footerText = null!, bingoText = null!;
    [Bound] internal CustomButton infoButton = null!, closeButton = null!, playButton = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal LuckyDrawProgressBadge badge = null!;
    [Bound] internal LuckyDrawBonusProgress bonusProgress = null!;
    [Bound] internal CanvasGroup bingoScreen = null!;
    [Bound] internal GameObject bingoCurtain = null!;

    internal LuckyDrawFxSettings Fx = new();

    /// <summary>
    /// Cancelled when the popup leaves or is destroyed. A flow tests the token at its end to learn
    /// whether it may still touch the popup.
    /// </summary>
    readonly CancellationTokenSource lifetime = new();

    LuckyDrawSeason season = null!;
    Param opening = new(How.ICON_TOUCH, "unknown");
    ChanceInfoLogger? chanceLogger;

    /// <summary>The season is over; only its bonuses can be claimed.</summary>
    bool claimOnly;

    /// <summary>
    /// While badgeRevealPending is set, RedrawAll keeps the badge hidden; AfterFlow clears it.
    /// </summary>
    bool playTvOn, hasInput, badgeRevealPending;
    /// <summary>
    /// Both are in unscaled seconds. The second starts at 0, so the first idle frame already makes
    /// the check.
    /// </summary>
    double idleSince, nextPeriodCheckTime;
    GameObject? fingerInstance;

    public PopupState State { get; private set; }

    public override bool HandleClickOutside => false;

    static LuckyDrawManager Manager => LuckyDrawManager.Instance;

    LuckyDrawUserData Board => Manager.BoardFor(season);

    CancellationToken Token => lifetime.Token;

    bool IsIdle => State == PopupState.Idle;

    bool CanPlay => !claimOnly && !LuckyDrawManager.IsBoardComplete(Board);

    /// <summary>
    /// True until the season's free tile is owned. The guide text, the info button, the badge and
    /// the finger hint depend on it.
    /// </summary>
    bool IsFirstPlayState => !Board.Owns(season.FreeTile.Slot);

    /// <summary>The season that it shows is no longer the one to show.</summary>
    bool IsOutdated => Manager.CurrentSeason?.Key != (claimOnly ? null : season.Key);

    /// <summary>
    /// Delegates run in the order they are added, so leftover rewards are shown before onClosed is
    /// called.
    /// </summary>
    public static bool TryOpen(How how, string where, Action<object?>? onClosed) =>
        ResolvePopupName() is { } name && !Scene.ShowPopup(name, new Param(how, where), ShowUnclaimedRewards + onClosed).HasError();

    [SkipExecTimeCheck]
    public static async Task<bool> TryQueueAsync(How how, string where) =>
        await TryQueueWithOutcomeAsync(how, where, onShown: null) is not null;

    /// <returns>Null when there is nothing to show.</returns>
    [SkipExecTimeCheck]
    public static async Task<PopupResult?> TryQueueWithOutcomeAsync(How how, string where, Action? onShown)
    {
        if (ResolvePopupName() is not { } name)
            return null;

        // CloseParam carries what ClosePopup passed on, so the leftover rewards are shown before
        // the caller gets its result.
        var result = await Scene.QueueWithOutcomeAsync(name, new Param(how, where), onShown);
        ShowUnclaimedRewards(result.CloseParam);
        return result;
    }

    public override bool CanEscape() => base.CanEscape() && IsIdle;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        opening = param as Param ?? opening;
        if (Manager.PrepareSeasonForPopup() is not { } shown)
        {
            // Anything but Opening keeps OnDidEnter from starting the entrance for a popup that
            // has no season.
            State = PopupState.Closing;
            return this.CloseUnseen();
        }
        season = shown;
        // Settled once, at entry: no current season means that the one shown has ended. IsOutdated
        // later compares against this choice.
        claimOnly = Manager.CurrentSeason is null;
        timer.ShowLuckyDraw(claimOnly);
        chanceLogger = new(opening.Where, opening.How);
        Manager.Changed += OnManagerChanged;
        bonusProgress.RewardBubbleTailOverlap = Fx.rewardBubbleTailOverlap;
        bonusProgress.ClaimClicked += OnClickClaim;
        SoundWrapper.SetMaxChannelForClip(LuckyDrawConfig.Sound.BoardLight, int.MaxValue);
        SetState(PopupState.Opening);
        RedrawAll();
        playTvOn = Fx.tvOnTiming == LuckyDrawTvOnTiming.EveryEntry || !Board.TvOnShown;
        // Scale 0 hides the board until the TV effect opens it. AfterFlow sets 1 again, so a
        // failed effect can't leave it invisible.
        boardRoot.Scaled(playTvOn ? 0 : 1);
        // Logs the step the player faces: with 3 tiles owned it is 4. The minimum keeps a full
        // board from going past the last step.
        LuckyDrawLogger.Exposure(season.Key, Math.Min(LuckyDrawBoard.CountOwned(Board.OwnedMask) + 1, LuckyDrawSeason.StepCount));
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        // The layers count from the popup's own canvas, so they are sorted again to follow any
        // change of its order since OnWillEnter.
        SortCanvasOrder();
        if (State == PopupState.Opening)
            Run(PopupState.Opening, EnterAsync).Forget();
        return base.OnDidEnter(param);
    }

    public override ZelqResult OnWillLeave()
    {
        // Closing comes before the token is cancelled. A flow that ends after that skips AfterFlow
        // and can't make the popup idle again.
        SetState(PopupState.Closing);
        RestoreTileOrder();
        chanceLogger?.EndProcessWith("");
        StopFollowing();
        return base.OnWillLeave();
    }

    protected override void OnDestroy()
    {
        // Covers a popup destroyed without leaving. After OnWillLeave it changes nothing: a second
        // cancel and a second unsubscribe have no effect.
        StopFollowing();
        base.OnDestroy();
    }

    public override void OnClickEscape()
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (CanEscape())
            OnClickClose();
    }

    public override void OnClickClose()
    {
        if (!IsIdle)
            return;

        // Only an ended season or a finished board gets the TV-off effect; otherwise the popup
        // closes at once and can be opened again.
        if (claimOnly || LuckyDrawManager.IsFinished(season, Board))
            CloseWithTvOffAsync().Forget();
        else
            ClosePopup();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // Latched, so a press on an earlier frame, even during a flow, still holds back the finger
        // hint.
        hasInput |= GamepadInput.PointerDown || Keyboard.AnyDown;
        if (hasInput)
            LuckyDrawFxSlot.Despawn(ref fingerInstance);
        if (!IsIdle || Time.Unscaled < nextPeriodCheckTime)
            return;

        // The checks below run at most once a second, so the hint can come up to about a second
        // later than idleHintSeconds.
        nextPeriodCheckTime = Time.Unscaled + 1;
        if (IsOutdated)
            ClosePopup();
        else if (!hasInput && fingerInstance == null && Time.Unscaled - idleSince >= Fx.idleHintSeconds && CanPlay && IsFirstPlayState)
            fingerInstance = Fx.finger.Spawn(playButton.transform);
    }

    static string? ResolvePopupName()
    {
        var name = Manager.PopupName;
        if (name is null || Templates.Get(name) is not null)
            return name;

        // A name without a template can't be shown. The manager is told, and null makes the
        // openers report that there is nothing to show.
        Manager.MarkPopupMissing(name);
        return null;
    }

    static void ShowUnclaimedRewards(object? closeParam)
    {
        // An ordinary close passes null, which fails this test, so nothing opens.
        if (closeParam is RewardChestNewPopup.Param rewards)
            Scene.ShowPopup(nameof(RewardChestNewPopup), rewards);
    }

    void StopFollowing()
    {
        lifetime.Cancel();
        Manager.Changed -= OnManagerChanged;
    }

    /// <summary>However a flow ends, the popup is usable afterwards, unless it has left.</summary>
    [SkipExecTimeCheck]
    async Task Run(PopupState first, Func<Task> flow)
    {
        SetState(first);
        try
        {
            // If the flow throws, AfterFlow still runs, and the exception then goes on to whoever
            // awaits the task.
            await flow();
        }
        finally
        {
            if (!Token.IsCancellationRequested)
                AfterFlow();
        }
    }

    void AfterFlow()
    {
        // Must be cleared before RedrawAll, which reads it to decide whether the badge shows.
        badgeRevealPending = false;
        idleSince = Time.Unscaled;
        boardRoot.Scaled(1);
        bingoScreen.Off();
        EndLineTiles([]);
        SetState(PopupState.Idle);
        RedrawAll();
        // OnUpdate skips its check during a flow, so a season that changed meanwhile is noticed
        // here.
        if (IsOutdated)
            ClosePopup();
    }

    void SetState(PopupState state)
    {
        State = state;
        // Enabled follows the state alone. Whether a draw is possible at all is kept apart, in the
        // play button's Interactable.
        closeButton.Enabled =
            infoButton.Enabled = playButton.Enabled = badge.Get<CustomButton>()!.Enabled = bonusProgress.IsInteractable = IsIdle;
        if (!IsIdle)
            LuckyDrawFxSlot.Despawn(ref fingerInstance);
    }

    async Task EnterAsync()
    {
        // Started before the TV effect and awaited after it, so the two overlap: a 2 second delay
        // beside a 1 second effect holds input for 2 seconds, not 3.
        var delay = DelayAsync(Fx.entranceInputDelaySeconds, Token);
        if (playTvOn)
            await TvOnAsync();
        await delay;
        if (claimOnly)
            await bonusProgress.SetOpenAsync(true, Token);
    }

    async Task TvOnAsync()
    {
        await DelayAsync(Fx.tvOnStartSeconds, Token);
        await PlayTvAsync(Fx.tvOn, LuckyDrawConfig.Sound.TvOn);
        // Marked only after the effect has ended, so an exception before this leaves it unmarked
        // for the next entry.
        Manager.MarkTvOnShown();
    }

    /// <summary>An ended season pays all that is left, and the opener shows it.</summary>
    async Task CloseWithTvOffAsync()
    {
        // Claims before the animation starts. A running season, or an empty claim, leaves null,
        // and then no reward popup follows.
        var unclaimed = claimOnly && Manager.ClaimAllBonuses() is { Count: > 0 } rewards
            ? RewardPopupParam(rewards, LuckyDrawTexts.UnclaimedBody)
            : null;
        SetState(PopupState.Closing);
        try
        {
            await bonusProgress.SetOpenAsync(false, Token);
            await PlayTvAsync(Fx.tvOff, LuckyDrawConfig.Sound.TvOff);
        }
        finally
        {
            // The popup closes with its rewards even if an animation throws. A cancelled token
            // means that it is leaving already.
            if (!Token.IsCancellationRequested)
                ClosePopup(unclaimed);
        }
    }

    void ClosePopup(RewardChestNewPopup.Param? unclaimedRewards = null)
    {
        SetState(PopupState.Closing);
        Scene.CloseByNamePopup(GetName()!, unclaimedRewards);
    }

    void OnManagerChanged()
    {
        // A change during a flow is not drawn at once, which would disturb the animation;
        // AfterFlow redraws everything when it ends.
        if (IsIdle)
            RedrawAll();
    }

    void RedrawAll()
    {
        // Comes first because Board and all that is drawn below are read through season.
        season = Manager.VariantOf(season)!;
        titleSeasonText.Write(season.TitleKey);
        foreach (var (slot, tile) in slots.Index())
        {
            tile.SetRewards(Manager.TileRewards(season, slot));
            tile.SetState(SlotStateOf(slot));
        }
        var bingos = LuckyDrawBoard.CountBingos(Board.OwnedMask);
        infoButton.gameObject.SetActive(!IsFirstPlayState);
        badge.gameObject.SetActive(!IsFirstPlayState && !badgeRevealPending);
        badge.Set(bingos, season.Bonuses);
        badge.SetRedDot(LuckyDrawManager.HasClaimableBonus(season, Board));
        InitBonuses(bingos);
        footerText.Write(IsFirstPlayState ? LuckyDrawTexts.FreeGuide : LuckyDrawTexts.BottomGuide);
        RedrawPlayButton();
        SortCanvasOrder();
    }

    /// <summary>
    /// Bingo is tested before Owned: with slots 0, 1, 2 and 4 owned, the top row gets Bingo and
    /// slot 4 stays Owned.
    /// </summary>
    LuckyDrawSlotState SlotStateOf(int slot) =>
        !Board.Owns(slot) ? LuckyDrawSlotState.Default
        : LuckyDrawBoard.Has(LuckyDrawBoard.BingoSlotsMask(Board.OwnedMask), slot) ? LuckyDrawSlotState.Bingo
        : LuckyDrawSlotState.Owned;

    void InitBonuses(int bingos) =>
        bonusProgress.Init(season.Bonuses, bingos, Board.BonusMask, index => Manager.BonusRewardsOf(season, index));

    void RedrawPlayButton()
    {
        playButton.Interactable = CanPlay;
        // Makes room for the price below; without a price the text sits in the middle.
        playText.At(0, CanPlay ? 20 : 0);
        priceText.gameObject.SetActive(CanPlay);
        var price = Manager.IsFreeDrawAvailable ? LocalizationHelper.GetString(LuckyDrawTexts.Free) : Manager.NextOffer?.Price;
        // The free label and the offer's price pass the same test. Text that isn't taken for a
        // store price, or a missing offer, gives way to the season's own price for the next step.
        RtlTextHelper.SetText(priceText, CachePrice.IsStorePrice(price) ? price : $"¤{season.PriceOf(Manager.NextStep)}");
    }

    /// <param name="bodyKey">Null for the sentence that names the season.</param>
    RewardChestNewPopup.Param RewardPopupParam(
        IReadOnlyList<RewardInfo> rewards, string? bodyKey, IReadOnlyList<RewardChestNewPopup.FlySource>? flyFrom = null,
        Action? onFlyStart = null)
    {
        // BodyOf gives finished text, so the wrapper is told not to look it up as a key.
        var body = new StringWrapper(LuckyDrawTexts.BodyOf(bodyKey, season.TitleKey)!, isLocalized: true);
        return new(rewards, RewardChestNewPopup.TitleSpec.TextOnly(new(LuckyDrawTexts.RewardTitle), body),
            flyFrom is null ? RewardChestNewPopup.Body.None : RewardChestNewPopup.Body.FlyIn, flyFrom: flyFrom, onFlyStart: onFlyStart);
    }
}
