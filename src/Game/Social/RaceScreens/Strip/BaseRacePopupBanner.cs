/*
 * Draws one race's strip and runs what its two buttons start. InitializeAsync must come first,
 * since it makes the cancellation source that redraws and taps need; OnDisable releases it. Data
 * from RaceHelper goes through SetData, which picks between the connecting strip, the invitation,
 * the standings and nothing. Taps go through RunClickAsync, which lets one flow run at a time; the
 * flows open popups and redraw the strip. The two concrete banners supply the helper, popup names
 * and invitation text, and share one Build.
 */
using EnterType = ZelqPlatform.VantrelRace.Template.BaseRaceEnterPopup.VantrelEnterType;

namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A race's strip under the ready popup: the invitation, or the standings of the player's group.</summary>
public abstract class BaseRacePopupBanner : Component
{
    const string FinishDescription = "Check your internet please";

    [Bound] internal GameObject content = null!;
    [Bound] internal VantrelRacePopupBannerInfo raceStart = null!;
    [Bound] internal VantrelRacePopupBannerProgress raceProgress = null!;
    [Bound(Optional = true)] internal Button? progressButton;

    [NotCopied] CancellationTokenSource? cts;

    /// <summary>What a tap has begun isn't through yet.</summary>
    bool isClicked;

    protected abstract IRaceHelper RaceHelper { get; }
    protected abstract string EnterPopupName { get; }
    protected abstract string ProgressPopupName { get; }
    protected abstract string StartDescription { get; }

    /// <summary>
    /// A missing source counts as cancelled, because null != false is true. So before
    /// InitializeAsync and after the release, the flows stop instead of reaching cts!.Token.
    /// </summary>
    bool IsCancelRequested => cts?.IsCancellationRequested != false;

    protected override void OnDisable() => CtsHelper.TryRelease(ref cts);

    [ErrorCodeReturn, SkipExecTimeCheck]
    public async Task<int> InitializeAsync()
    {
        Hide();
        CtsHelper.ReAllocate(ref cts);
        await RedrawAsync(force: Scene.IsInLevelScene);
        return ZelqConstants.Success;
    }

    /// <param name="isTest">Draws the data whether or not the service can be reached.</param>
    public ZelqResult SetData(VantrelRaceData? data, bool isTest = false)
    {
        // The banner may have been destroyed or disabled while its data was being fetched; then it
        // is left untouched and no error is reported.
        if (this == null || !isTest && IsCancelRequested)
            return ZelqResult.Success;
        // Without the network or the service the data isn't looked at: the invitation appears with
        // dots for its button, and the reward badge is taken away.
        if (!isTest && (!Reachability.IsOnline || TrovaneHelper.IsServiceUnavailable))
        {
            BadgeWrapper.TryRemoveAndUpdate(RaceHelper.RewardBadgePath);
            return ShowStart(FinishDescription, isConnecting: true);
        }

        var state = RaceFlows.StateOf(data);
        // The helper's own data is asked here, not the argument. The strip goes on only if the
        // race can be joined, is active or has finished.
        if (!VantrelRaceDataHelper.IsJoinAble(RaceHelper.VantrelRaceData?.RankingDocument) && !RaceHelper.IsActiveRace()
            && state != LeaderBoardState.Finished)
            return Hide();
        if (!Validator.Validate(data is not null, $"{GetType().Name} :: SetData :: Invalid vantrelRaceData"))
        {
            Hide();
            return ZelqResult.Failure;
        }
        if (RaceFlows.YieldsItsPlace(data.RankingDocument ?? RaceHelper.CachedRankingDocument))
            return Hide();
        // Any state but NotJoined, Finished included, shows the standings; only a player who
        // hasn't joined gets the joinable test.
        if (state != LeaderBoardState.NotJoined)
            return ShowProgress(data.LeaderboardData);
        return ShowByJoinAble(VantrelRaceDataHelper.IsJoinAble(data.RankingDocument));
    }

    public void OnClickStart() => RunClickAsync(OnClickStartAsync).Forget();

    public void OnClickProgress()
    {
        // The tap guard sits in RunClickAsync, which runs later, so without this check ignored
        // taps would still be felt.
        if (!isClicked)
            HapticHelper.TryPlayHaptic(HapticType.Light);
        RunClickAsync(OnClickProgressAsync).Forget();
    }

    /// <summary>
    /// Failure makes RunClickAsync show its toast; Success is returned where the strip or a notice
    /// already tells the player why nothing opens.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> OnClickStartAsync()
    {
        if (IsCancelRequested)
            return ZelqResult.Failure;
        if (TrovaneHelper.IsServiceUnavailable)
        {
            ServerUnavailableNotice.ShowEntryBlocked();
            return ZelqResult.Success;
        }
        // Fresh data decides whether the invitation still holds. When offline, this redraw has
        // drawn the connecting strip, so the tap ends without a toast.
        await RedrawAsync(force: true);
        if (!Reachability.IsOnline)
            return ZelqResult.Success;
        if (IsCancelRequested || RaceHelper.VantrelRaceData is not { } data || RaceFlows.StateOf(data) != LeaderBoardState.NotJoined)
            return ZelqResult.Failure;

        // He may have joined, whichever button he left with.
        await Scene.ShowAsync(EnterPopupName, EnterType.START);
        if (RaceHelper.VantrelRaceData is null && !IsCancelRequested)
            return await RedrawAsync(force: false); // a join that failed has left nothing to draw
        return SetData(RaceHelper.VantrelRaceData);
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> OnClickProgressAsync()
    {
        if (IsCancelRequested)
            return ZelqResult.Failure;
        // Taken before the first await: a disable in between may leave cts null, while this token
        // stays usable.
        var token = cts!.Token;
        // With the service up, the submit is awaited before the standings are fetched. With it
        // down, a player with a local join record goes on, and one without gets the notice.
        if (!TrovaneHelper.IsServiceUnavailable)
            await ServerUnavailableNotice.TryAwaitAsync(
                RaceHelper.SubmitWithoutIncreaseScoreAsync(), "BaseRacePopupBanner.SubmitWithoutIncreaseScore");
        else if (!RaceHelper.HasLocalJoinRecord)
        {
            ServerUnavailableNotice.ShowEntryBlocked();
            return ZelqResult.Success;
        }

        var data = await RaceHelper.GetVantrelRaceDataAsync(false, token);
        if (!Reachability.IsOnline)
            return SetData(data);
        // Read before the popup opens and kept: a race that was Progressing then is redrawn from
        // the fetched data, and another state goes on to the result, whatever has changed
        // meanwhile.
        var state = RaceFlows.StateOf(RaceHelper.VantrelRaceData);
        if (IsCancelRequested || state == LeaderBoardState.NotJoined)
            return ZelqResult.Failure;

        var param = await Scene.ShowAsync(ProgressPopupName, RaceHelper.VantrelRaceData);
        return state == LeaderBoardState.Progressing ? SetData(data) : await ShowResultAsync(data, param);
    }

    /// <summary>
    /// Switches off both halves but leaves content as it is. Hide also turns content off; ShowStart
    /// and ShowProgress turn it on and then their own half.
    /// </summary>
    public ZelqResult HideAll()
    {
        progressButton.Live()?.Interactable = false;
        raceStart.SetShown(false);
        raceProgress.SetShown(false);
        return ZelqResult.Success;
    }

    protected static GameObject Build<T>(EventLook look, RaceType race) where T : BaseRacePopupBanner, new()
    {
        // The component sits on the outer object and content is the panel inside, so Hide leaves
        // the component enabled and its source alive.
        var banner = GameObject.Rect(typeof(T).Name).rect.Sized(600, 170).Add<T>();
        var card = banner.Panel(600, 170).Off();
        banner.content = card.gameObject;
        banner.progressButton = card.Add<Button>().OnClick(banner.OnClickProgress);
        banner.progressButton.Look = ControlLook.None;
        banner.raceProgress = VantrelRacePopupBannerProgress.Build(card, race).Off();

        var start = banner.raceStart = card.Rect("Start", 600, 170).Off().Add<VantrelRacePopupBannerInfo>();
        // Places are measured from the middle of the 600-wide card: the icon covers -278 to -154,
        // the text -148 to 112 and the button 125 to 275, so widening one means moving the others.
        // The dots share the button's place.
        start.Icon(look.Hero, 124).At(-216, 4);
        start.textTMP = start.Label("", TextLook.Body with { Size = 24 }, 260, lines: 4).At(-18, 4);
        start.button = start.Button("Join", Tone.Green, 150, 76).At(200, 2).OnClick(banner.OnClickStart);
        start.buffering = start.Rect("Connecting").At(200, 2).Buffering();
        return banner.gameObject;
    }

    [NonTryCatchable]
    async Task<ZelqResult> ShowResultAsync(VantrelRaceData? data, object? param)
    {
        if (IsCancelRequested || RaceFlows.CardAfter(RaceHelper, data, param) is not { } card)
            return ZelqResult.Failure;
        if (card == EnterType.FINISH_NO_GET_REWARD)
            await RaceHelper.ConfirmAsync();
        if (IsCancelRequested)
            return ZelqResult.Failure;

        await Scene.ShowAsync(EnterPopupName, card);
        // Cleared before the redraw, because the standings compare themselves with this cache.
        RaceHelper.BannerCachedData.ResetData();
        // RedrawAsync needs a live cts, hence the check; the level scene's banner is updated
        // either way.
        var redrawn = IsCancelRequested ? ZelqResult.Failure : await RedrawAsync(force: true);
        LevelSceneHandler.UpdateRaceBanner(RaceHelper);
        return redrawn;
    }

    [NonTryCatchable]
    async Task<ZelqResult> RedrawAsync(bool force) => SetData(await RaceHelper.GetVantrelRaceDataAsync(force, cts!.Token));

    [SkipExecTimeCheck]
    async Task RunClickAsync(Func<Task<ZelqResult>> flow)
    {
        if (isClicked)
            return;
        // Set before the flow's first await, so that a second tap is dropped while it runs; the
        // helper's flag mirrors it.
        isClicked = RaceHelper.IsBannerClicked = true;
        RaceHelper.PlayButtonSound();
        var result = await flow();
        isClicked = RaceHelper.IsBannerClicked = false;
        // The flows return Failure on cancellation too, and a strip that has gone should show no
        // toast.
        if (result.HasError() && !IsCancelRequested)
            ToastPopup2.Instance.Live()?.Show("Try again later");
    }

    ZelqResult Hide()
    {
        content.SetActive(false);
        return HideAll();
    }

    ZelqResult ShowByJoinAble(bool isJoinAble) => isJoinAble ? ShowStart(StartDescription, isConnecting: false) : Hide();

    ZelqResult ShowStart(string text, bool isConnecting)
    {
        HideAll();
        content.SetActive(true);
        raceStart.SetShown(true);
        raceStart.textTMP.Write(text);
        return raceStart.ShowConnecting(isConnecting);
    }

    ZelqResult ShowProgress(LeaderboardData? leaderboardData)
    {
        HideAll();
        content.SetActive(true);
        progressButton.Live()?.Interactable = true;
        raceProgress.SetShown(true);
        if (RaceHelper.HasReward())
            BadgeWrapper.TryAddAndUpdate(RaceHelper.RewardBadgePath);
        return raceProgress.SetData(leaderboardData, RaceHelper);
    }
}

/// <summary>The strip's invitation; without a connection, dots stand in place of its button.</summary>
public class VantrelRacePopupBannerInfo : Component
{
    [Bound] internal Label textTMP = null!;
    [Bound] internal Button button = null!;
    [Bound] internal GameObject buffering = null!;

    public ZelqResult ShowConnecting(bool show)
    {
        buffering.SetActive(show);
        button.SetShown(!show);
        return ZelqResult.Success;
    }
}

public class VantrelRacePopupBanner : BaseRacePopupBanner
{
    /// <summary>
    /// The initialiser runs once for each banner, so its redraws and taps share one adapter.
    /// </summary>
    protected override IRaceHelper RaceHelper { get; } = new VantrelRaceAdapter();
    protected override string EnterPopupName => nameof(VantrelRaceEnterPopup);
    protected override string ProgressPopupName => nameof(VantrelRaceProgressPopup);
    protected override string StartDescription => "Join the Diruve Rode!";

    [Template(nameof(VantrelRacePopupBanner))]
    static GameObject Build() => Build<VantrelRacePopupBanner>(RaceLook.Sprint, RaceType.Vantrel);
}

public class StarRacePopupBanner : BaseRacePopupBanner
{
    protected override IRaceHelper RaceHelper { get; } = new StarRaceAdapter();
    protected override string EnterPopupName => nameof(StarRaceEnterPopup);
    protected override string ProgressPopupName => nameof(StarRaceProgressPopup);
    protected override string StartDescription => StarRaceEnterPopup.Invitation;

    [Template(nameof(StarRacePopupBanner))]
    static GameObject Build() => Build<StarRacePopupBanner>(RaceLook.Stars, RaceType.Star);
}
