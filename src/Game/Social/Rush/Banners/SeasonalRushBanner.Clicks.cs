using ReturnValue = ZelqPlatform.VantrelRush.Template.SeasonalRushProgressPopup.ReturnValue;
using State = ZelqPlatform.VantrelRush.Template.VantrelRushHelper.State;

namespace ZelqPlatform.VantrelRush.Template;

// A tap leads to the popup of the moment.
partial class SeasonalRushBanner
{
    bool isClicked;

    /// <param name="callback">Hears how the ranking was closed, if it was opened.</param>
    public void OnClickBanner(Action<ReturnValue>? callback)
    {
        BadgeWrapper.TryRemoveAndUpdate(VantrelRushHelper.OpenBadgePath);
        if (SeasonalRushSeasonStatus.IsWaitingNextRound)
            ShowWaitTextBubble();
        else if (!isClicked)
            HandleClickAsync(callback).Forget();
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> HandleClickAsync(Action<ReturnValue>? callback)
    {
        isClicked = true;
        try
        {
            await ShowPopupByStateAsync(callback);
            return this == null ? ZelqResult.Success : await RefreshAsync();
        }
        finally
        {
            isClicked = false;
        }
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> ShowPopupByStateAsync(Action<ReturnValue>? callback)
    {
        if (!await Contests.MayOpenAsync(static () => VantrelRushHelper.GetMyData() is not null))
            return ZelqResult.Success;

        VantrelRushData? data;
        using (Contests.Busy())
            data = await VantrelRushHelper.GetCurrentVantrelRushData(forceUpdate: true);

        if (VantrelRushHelper.curState is State.Stable or State.EndEvent)
            await ShowProgressPopup(data, callback);
        else if (VantrelRushHelper.curState is State.CanJoin or State.LowLevel)
            await ShowJoinPopup(callback);
        else
            ServerUnavailableNotice.ShowEntryBlocked(Contests.NeedsInternetText);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> ShowJoinPopup(Action<ReturnValue>? callback)
    {
        if (await VantrelRushHelper.GetTargetRankingAsync() is not { } ranking)
            return Refuse("RushBanner.OnClickBannerAsync::invalid data");
        if (await Scene.QueueAsync(
            nameof(SeasonalRushPopup), SeasonalRushPopup.Param.ToJoin(ranking)) is not SeasonalRushPopup.ReturnValue.Join)
            return ZelqResult.Success;

        var data = await VantrelRushHelper.GetCurrentVantrelRushData();
        VantrelRushHelper.StartEventAfterJoin(data?.rankingDocument ?? ranking);
        return await ShowProgressPopup(data, callback);
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> ShowProgressPopup(VantrelRushData? data, Action<ReturnValue>? callback)
    {
        if (data?.myData is null)
            return Refuse("RushBanner.OnClickBannerAsync::invalid myData");
        var answer = await Scene.ShowAsync(nameof(SeasonalRushProgressPopup), new SeasonalRushProgressPopup.Param(data));
        callback?.Invoke(answer as ReturnValue? ?? ReturnValue.Normal);
        return ZelqResult.Success;
    }

    /// <summary>The server has nothing to show, or can't be reached; that is no fault of the game.</summary>
    static ZelqResult Refuse(string reason)
    {
        DebugWrapper.LogWarning(reason);
        ServerUnavailableNotice.ShowEntryBlocked(Contests.NeedsInternetText);
        return ZelqResult.Failure;
    }

    ZelqResult ShowWaitTextBubble()
    {
        if (this == null || !gameObject.ActiveInHierarchy)
            return ZelqResult.Success;
        return DebugWrapper.CheckAssert(textBubble != null, static () => "text bubble is null. skip wait bubble")
            ? ZelqResult.Failure
            : textBubble.ShowWithTimer(waitBubbleHideDelay);
    }
}
