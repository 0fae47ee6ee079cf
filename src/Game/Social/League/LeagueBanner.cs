/*
 * Keeps the league's button in the lobby in step with the league's state and opens its popup.
 * RefreshAsync has the helper update its state and then draws, hides or leaves the banner. A click
 * runs apart from that: it checks entry, fetches fresh data, shows the popup and passes its answer
 * to the callback. The badge for a finished season is added in Draw, and Hide removes it with the
 * league's other two.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

public class LeagueBadgeInitializer() : RedDotInitializer(VantrelLeagueHelper.RootBadgePath);

/// <summary>The league in the lobby: the player's rank and the time left, or that the season is over.</summary>
public class LeagueBanner : Component
{
    /// <summary>
    /// None stands until the first Draw; Hide does not bring it back.
    /// </summary>
    public enum State { None = -1, InProgress = 0, Finished = 1 }

    [Bound] internal CustomButton btn = null!;
    [Bound] internal Label rankText = null!, labelText = null!;
    [Bound] internal VantrelTimer timerHolder = null!;
    [Bound] internal GameObject labelRoot = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;

    [NotCopied] CancellationTokenSource? cts;
    TweenGroupContext? twGroupContext;

    /// <summary>What was drawn last.</summary>
    public State ButtonState { get; private set; } = State.None;

    protected override void OnCreate() => twGroupContext = Get<TweenGroupContext>();

    protected override void OnDestroy() => CtsHelper.TryRelease(ref cts);

    public async Task<ZelqResult> RefreshAsync()
    {
        // Off until Draw decides, so that no old Finished label stays up during the wait.
        labelRoot.SetActive(false);
        CtsHelper.ReAllocate(ref cts);
        await VantrelLeagueHelper.UpdateStateAsync(forceUpdate: false, cts!.Token);
        // The banner can be destroyed during the wait; a destroyed object compares equal to null.
        if (this == null)
            return ZelqResult.Success;

        var state = VantrelLeagueHelper.CurState;
        // The "or" joins only the two states, so own data is required for both. A season in
        // progress without it falls to the next branch and hides the banner. Updating without it
        // matches neither branch and leaves the banner shown or hidden as it was.
        if (state is VantrelLeagueHelper.State.InProgress or VantrelLeagueHelper.State.End && VantrelLeagueHelper.GetMyData() is { } myData)
            Draw(myData, state == VantrelLeagueHelper.State.End);
        else if (state != VantrelLeagueHelper.State.Updating)
            Hide();
        return ZelqResult.Success;
    }

    /// <param name="endCallback">Hears how the league's popup was closed.</param>
    public ZelqResult OnClickBanner(Action<LeaguePopup.ReturnValue>? endCallback)
    {
        // Success here says only that the click was taken; the outcome arrives through
        // endCallback.
        OnClickBannerAsync(endCallback).Forget();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public Task<ZelqResult> ShowCollectEffect(int collectedCount, int multiplier) =>
        collectEffectHandler.ShowEffect(collectedCount, twGroupContext, multiplier);

    [SkipExecTimeCheck]
    static async Task<ZelqResult> OnClickBannerAsync(Action<LeaguePopup.ReturnValue>? endCallback)
    {
        // When entry is refused here, or the data is missing below, endCallback is not called.
        if (!await Contests.MayOpenAsync(static () => VantrelLeagueHelper.GetMyData() is not null))
            return ZelqResult.Success;

        VantrelLeagueData? data;
        // The busy scope covers the fetch alone and has ended before a notice or the popup
        // appears.
        using (Contests.Busy())
            data = await VantrelLeagueHelper.GetCurrentDataAsync(forceUpdate: true);
        if (data?.myData is null)
        {
            DebugWrapper.LogWarning("LeagueBanner.OnClickBannerAsync::invalid data");
            ServerUnavailableNotice.ShowEntryBlocked(Contests.NeedsInternetText);
            return ZelqResult.Failure;
        }

        var answer = await Scene.ShowAsync(nameof(LeaguePopup), data);
        // An answer of another type, or none, counts as Normal.
        endCallback?.Invoke(answer as LeaguePopup.ReturnValue? ?? LeaguePopup.ReturnValue.Normal);
        return ZelqResult.Success;
    }

    void Draw(VantrelMyData myData, bool isFinished)
    {
        ButtonState = isFinished ? State.Finished : State.InProgress;
        rankText.Text = $"#{myData.rank}";
        gameObject.SetActive(true);
        labelRoot.SetActive(isFinished);
        if (!isFinished)
        {
            timerHolder.SetFinishTime(myData);
            return;
        }
        labelText.Write("Finished!");
        BadgeWrapper.TryAddAndUpdate(VantrelLeagueHelper.EventFinishBadgePath);
    }

    void Hide()
    {
        BadgeWrapper.TryRemoveAndUpdate(VantrelLeagueHelper.RootBadgePath);
        BadgeWrapper.TryRemoveAndUpdate(VantrelLeagueHelper.OpenBadgePath);
        BadgeWrapper.TryRemoveAndUpdate(VantrelLeagueHelper.EventFinishBadgePath);
        gameObject.SetActive(false);
    }

    [Template(nameof(LeagueBanner))]
    static GameObject Build() =>
        BannerKit.Build<LeagueBanner>(new(BannerShape.Shield, KeyColour.Grape, LeagueLook.Look.Hero), (banner, view) =>
        {
            // Starts switched off, so nothing is seen until Draw has data. OnCreate later looks up
            // the context added here.
            banner.Off().Add<TweenGroupContext>();
            banner.btn = view.Button;
            banner.timerHolder = view.BannerTimer();
            (banner.labelRoot, banner.labelText) = view.BannerFinished();
            banner.rankText = view.BannerRank();
            banner.collectEffectHandler = view.Body.CollectEffect(LeagueLook.Medal);
            view.RedDot<LeagueBadgeInitializer>();
        });
}
