/*
 * Runs the seven-day gift popup: it reads the saved flags, takes the first open day as today's,
 * draws the leaves and grants that day's rewards on the way out. The leaf's button, the claim
 * button, a click outside and escape all lead to OnClickClaim, which lets one claim through and
 * closes the popup. ClaimToday then starts the reward flight, saves the flags and the opening
 * time, and gives the rewards. OnWillEnter has to run first, since it sets the flags, the day and
 * the time that the claim uses.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The gift of one of the first seven days.</summary>
public sealed record DailyReward(int dayIndex, IReadOnlyList<RewardInfo> rewardItems)
{
    /// <summary>The highest cleared level from which there are gifts.</summary>
    public const int UnlockLevel = 5;
}

/// <summary>Seven gifts, one for each day on which the player comes. However he closes it, he gets today's.</summary>
public partial class DailyPopupHandler : BasePopupHandler
{
    public const string TemplateName = "DailyPopup";
    internal const string FlagsKey = "REWARD", TimeKey = "REWARD_TIME";
    const string NoneClaimed = "0,0,0,0,0,0,0", Open = "0", Claimed = "1";

    public static readonly IReadOnlyList<DailyReward> DailyRewards =
    [
        new(0, [RewardInfo.Coin(20)]),
        new(1, [RewardInfo.Fire()]),
        new(2, [RewardInfo.Rainbow()]),
        new(3, [RewardInfo.Coin(30)]),
        new(4, [RewardInfo.InfMagicBomb(10)]),
        new(5, [RewardInfo.Beam()]),
        new(6, [RewardInfo.Coin(50), RewardInfo.InfTripleSwap(10), RewardInfo.InfWaterBalloon(10)]),
    ];

    [Bound] internal DailyItem[] daily = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;

    /// <summary>A flag for each day.</summary>
    string[] dailyRewardInfo = [];
    /// <summary>
    /// Index of the first open day; -1 when each day is claimed, and then closing grants nothing.
    /// </summary>
    int today = -1;
    string openedTime = "";

    /// <summary>
    /// A day past the last gift gives null; a negative one fails the check and is then read as day
    /// 0.
    /// </summary>
    public static IReadOnlyList<RewardInfo>? GetRewards(int day)
    {
        DebugWrapper.CheckAssert(day >= 0, static () => "DailyPopupHandler day >= 0");
        return DailyRewards.FirstOrDefault(gift => gift.dayIndex == Math.Max(day, 0))?.rewardItems;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!Validator.ValidateSerializeFields(this))
        {
            Scene.CloseByNamePopup(TemplateName);
            return ZelqResult.Failure;
        }
        coinStatusBarHandler.Refresh();
        // Taken on entry and saved with the claim: a popup opened at 23:59 and closed at 00:01
        // stores 23:59.
        openedTime = DateTimeWrapper.Now.ToString(Common.DateTimeSerializeFormat, CultureInfo.InvariantCulture);

        var saved = Preferences.GetText(FlagsKey, NoneClaimed).Split(',');
        // Yields one flag per leaf whatever was saved: missing or empty entries count as open and
        // surplus ones are dropped, so "1,,1" becomes 1,0,1,0,0,0,0.
        dailyRewardInfo = [.. daily.Select((_, day) => saved.ElementAtOrDefault(day) is { Length: > 0 } flag ? flag : Open)];
        today = Array.IndexOf(dailyRewardInfo, Open);
        for (var day = 0; day < daily.Length; day++)
        {
            // With flags 1,1,0,0,0,0,0 today is 2: days 0 and 1 get -1, day 2 gets 0 and day 4
            // gets 2. A claimed day gets -1 wherever it stands.
            daily[day].SetUI(GetRewards(day)!, dailyRewardInfo[day] == Open ? day - today : -1, day);
            daily[day].transform.LocalScale = Vector3.One;
        }
        // With today at -1 there is no such element, so no leaf gets a click handler.
        daily.ElementAtOrDefault(today).Live()?.BtnClaim.Clicked.Add(OnClickClaim);
        btnClaim.gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    public override void OnClickOutside() => OnClickClose();

    public override void OnClickEscape() => OnClickClose();

    public override void OnClickClose()
    {
        if (CanEscape())
            OnClickClaim();
    }

    public void OnClickClaim()
    {
        // The button's active state doubles as the once-only latch: the first call switches it
        // off, and a second click or escape during closing stops here.
        if (!btnClaim.gameObject.ActiveSelf)
            return;
        btnClaim.gameObject.SetActive(false);
        if (today >= 0)
            ClaimToday();
        Scene.CloseByNamePopup(TemplateName);
    }

    /// <summary>The marks come before the grant, whose save then holds both.</summary>
    void ClaimToday()
    {
        var rewards = GetRewards(today)!;
        daily[today].GetReward();
        // Shown before the grant below, so the wallet still gives the old coin count for the bar
        // to start from.
        Scene.ShowPopup(
            nameof(RewardAnimationPopup),
            new RewardAnimationPopup.Param(rewards, coinStartOverride: Wallet.GetItemCount(Common.ITEM_COIN)));
        dailyRewardInfo[today] = Claimed;
        using (Preferences.Together())
        {
            Preferences.SetText(FlagsKey, string.Join(',', dailyRewardInfo));
            Preferences.SetText(TimeKey, openedTime);
            RewardManager.GiveRewardsEarn("daily", "attend", [.. rewards]);
            Preferences.Save();
        }
        SorvanicWrapper.UploadClientData("dailyreward");
    }
}
