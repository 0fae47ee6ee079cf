/*
 * Shows a short flight of rewards over the current screen; the caller does the granting, and
 * nothing here changes the wallet. OnWillEnter checks the request, picks the targets, places the
 * coin bar and sets its starting number. OnDidEnter then starts GainAnimationAsync, which turns
 * the request into a RewardAnimator.Param, waits for the flight, runs the caller's callback and
 * closes the popup. The optional curtain is kept under InstanceId, by which the later steps find
 * it to fade or hide it.
 */
namespace Orbolo;

/// <summary>Flies rewards that are granted already to their places, and closes itself.</summary>
public class RewardAnimationPopup : BasePopupHandler
{
    /// <summary>
    /// The curtain's order is relative to this popup's canvas; being negative, it darkens what lies
    /// below and not the flying cells.
    /// </summary>
    const int StayMilliseconds = 500, CurtainOrder = -5;
    const float CurtainFadeSeconds = .2f;
    static readonly Vector2 ownCoinBarPlace = new(-125, -85);

    /// <param name="endTr">Where items go; the lobby's play button without one.</param>
    /// <param name="coinBarTr">Where the popup's coin bar stands; over the lobby's without one.</param>
    /// <param name="coinStartOverride">The coins before the grant; negative for what the wallet holds.</param>
    /// <param name="useOwnCoinBar">The coin bar stands in the upper right corner.</param>
    /// <param name="existingDrawers">Cells on the screen that fly, in place of new ones.</param>
    /// <param name="curtainAlpha">Darkens the screen until the flight begins.</param>
    public class Param(
        IReadOnlyList<RewardInfo> rewards, Transform? endTr = null, Transform? startTr = null, Transform? coinBarTr = null,
        Transform? profileTr = null, Action? endCallback = null, bool useGlow = false, bool hideText = false, int coinStartOverride = -1,
        bool useOwnCoinBar = false, IReadOnlyList<RewardDrawer>? existingDrawers = null,
        IReadOnlyList<CollectionPendingPack>? collectionPacks = null, int packDelayAfterCoins = -1, float spreadSpacing = 0,
        float spreadRise = 0, Func<string, Transform?>? itemEndOf = null, Action<string>? onItemArrived = null, float curtainAlpha = 0,
        Transform? itemOriginTr = null, bool muteEnterSound = false)
    {
        /// <summary>
        /// Needs at least one entry, even when existingDrawers supplies the cells that fly.
        /// </summary>
        public IReadOnlyList<RewardInfo> rewards = rewards;
        public IReadOnlyList<RewardDrawer>? existingDrawers = existingDrawers;
        public Transform? endTr = endTr, startTr = startTr, coinBarTr = coinBarTr, profileTr = profileTr;
        public Action? endCallback = endCallback;
        public bool useGlow = useGlow, hideText = hideText, useOwnCoinBar = useOwnCoinBar;
        /// <summary>
        /// Zero is a real starting count and is shown as such; only a negative number means the
        /// wallet.
        /// </summary>
        public int coinStartOverride = coinStartOverride;
        public IReadOnlyList<CollectionPendingPack>? collectionPacks = collectionPacks;
        public int packDelayAfterCoins = packDelayAfterCoins;
        public float spreadSpacing = spreadSpacing, spreadRise = spreadRise;
        public Func<string, Transform?>? itemEndOf = itemEndOf;
        public Action<string>? onItemArrived = onItemArrived;
        public float curtainAlpha = curtainAlpha;
        public Transform? itemOriginTr = itemOriginTr;
        public bool muteEnterSound = muteEnterSound;
    }

    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;

    /// <summary>
    /// Stays null until a valid request arrives; OnDidEnter starts no flight without it.
    /// </summary>
    Param? request;
    IReadOnlyList<RewardInfo> rewards = [];
    Transform? endTr, endProfileTr;

    public override bool UseBlocker => false;
    public override string? PopupSoundEnter => request?.muteEnterSound == true ? "" : base.PopupSoundEnter;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Null, a parameter of another type and an empty reward list are all refused here, before
        // anything is set up.
        if (param is not Param { rewards.Count: > 0 } given)
            return Refuse(ZelqResult.Failure, "RewardPopup.OnWillEnter::invalid param");
        // Stored before the base call, because PopupSoundEnter reads the request.
        request = given;
        rewards = CollectionRewardGate.Resolve(request.rewards);
        base.OnWillEnter(param);
        if (request.curtainAlpha > 0)
            UIBlocker.Setup(InstanceId, null, Canvas!.SortingLayer, Canvas.Order + CurtainOrder, request.curtainAlpha, false, show: true);

        var lobby = RewardLobby.Page;
        // Falls back from the caller's target to the lobby's play button and at last to the popup
        // itself, so items have a target outside the lobby too.
        endTr = request.endTr.Live() ?? lobby.Live()?.PlayButtonTransform.Live() ?? transform;
        // May stay null; a profile frame then ends where it stands.
        endProfileTr = request.profileTr.Live() ?? lobby.Live()?.ProfileTransform;
        PlaceCoinBar(request, lobby);
        if (request.coinStartOverride < 0)
            coinStatusBarHandler.Refresh();
        else
            coinStatusBarHandler.SetCoinText(request.coinStartOverride);
        // Judged by the resolved rewards, so a flight without coins shows no bar.
        coinStatusBarHandler.gameObject.SetActive(rewards.Any(static reward => reward.ItemId == Common.ITEM_COIN));
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        // The flight is not awaited: the popup counts as entered while the cells are still in the
        // air.
        if (request is not null)
            GainAnimationAsync().Forget();
        return ZelqResult.Success;
    }

    /// <summary>No bounce: it would move the coin bar off the one below it.</summary>
    public override Task<ZelqResult> AnimationIn() => Task.FromResult(ZelqResult.Success);

    public override ZelqResult OnWillLeave()
    {
        // The tween speed is shared, so a changed one must not outlast the popup.
        Tweens.TimeScale = 1;
        // Also clears a curtain that was never faded, for instance when the flight failed before
        // it began.
        UIBlocker.Hide(InstanceId, deactivateImmediately: false);
        return base.OnWillLeave();
    }

    public ZelqResult SetCoinBar() => ZelqResult.Success;

    [SkipExecTimeCheck]
    async Task<ZelqResult> GainAnimationAsync()
    {
        // The callback runs only after a flight that ended without an exception, and before the
        // popup closes. The close sits in the finally block, so a failed flight or callback can't
        // leave the popup standing.
        try
        {
            await rewardAnimator.PlayAnimationAsync(Flight(request!));
            request!.endCallback?.Invoke();
            return ZelqResult.Success;
        }
        finally
        {
            CloseItself();
        }
    }

    /// <summary>
    /// Existing cells are on the screen already and set off without a stay, while new ones are
    /// shown for 500 ms first. The start, the spread, the item hooks and the curtain fade are
    /// passed only for new cells.
    /// </summary>
    [NonTryCatchable]
    RewardAnimator.Param Flight(Param wish)
    {
        var coinEnd = coinStatusBarHandler.GetIconTransform();
        var flight = wish.existingDrawers is { } cells
            ? new RewardAnimator.Param(cells, endTr, coinEnd, endProfileTr, coinStatusBarHandler, stayInterval: 0)
            : new RewardAnimator.Param(
                rewards, wish.startTr, endTr, coinEnd, endProfileTr, coinStatusBarHandler, stayInterval: StayMilliseconds,
                spreadSpacing: wish.spreadSpacing, spreadRise: wish.spreadRise, itemEndOf: wish.itemEndOf,
                onItemArrived: wish.onItemArrived,
                onMoveStart: wish.curtainAlpha > 0 ? FadeOutCurtain : null, itemOriginTr: wish.itemOriginTr);
        // These four are set after construction, since they apply to both kinds of flight.
        flight.UseGlow = wish.useGlow;
        flight.HideText = wish.hideText;
        flight.CollectionPacks = wish.collectionPacks;
        flight.PackDelayAfterCoins = wish.packDelayAfterCoins;
        return flight;
    }

    void PlaceCoinBar(Param wish, LevelSceneHandler? lobby)
    {
        // Brings the layout up to date first, since positions are read and set below.
        Canvas.UpdateAll();
        var bar = coinStatusBarHandler.transform;
        // The order of choice is the own corner, then the caller's place, then the lobby's bar. If
        // none applies, the bar stays where Build put it.
        if (wish.useOwnCoinBar)
        {
            PositionOwnCoinBar();
            return;
        }
        coinStatusBarHandler.CoverPlus();
        if (wish.coinBarTr != null)
            bar.Position = wish.coinBarTr.Position;
        else if (lobby.Live()?.CoinBar.Live() is { } below)
        {
            // Each canvas stands before a camera of its own.
            var pixel = CanvasPoint.ToScreen((RectTransform)below.transform, Vector2.Zero);
            // Only x and y come from the lobby's bar; the popup's bar keeps its own depth.
            bar.Position = new(CanvasPoint.ToWorld((RectTransform)bar, pixel), bar.Position.Z);
        }
    }

    void PositionOwnCoinBar() => coinStatusBarHandler.At(ownCoinBarPlace.X, ownCoinBarPlace.Y, ChildAlign.UpperRight);

    void FadeOutCurtain()
    {
        if (UIBlocker.GetUIBlocker(InstanceId).Live() is not { } curtain)
            return;
        // A fade that is still running would work against this one on the same image.
        Tweens.Kill(curtain.UIImage);
        Tween.Alpha(curtain.UIImage, 0, CurtainFadeSeconds);
    }

    /// <summary>
    /// Registered under the class name, which is also the name ClaimToday passes to
    /// Scene.ShowPopup.
    /// </summary>
    [Template(nameof(RewardAnimationPopup))]
    static GameObject Build() => PopupFrame.BuildBare<RewardAnimationPopup>((popup, root) =>
    {
        // Only a first place; PlaceCoinBar usually moves the bar on entry.
        popup.coinStatusBarHandler = root.CoinCounter().At(140, -50, ChildAlign.UpperLeft);
        popup.rewardAnimator = root.RewardFlight();
    });
}
