/*
 * Shows the lobby's general notices: app update, news, welcome back, daily reward, community,
 * account and lost connection. Each method first tests whether its notice is due and, where it
 * must not repeat, stores that it was seen. The two notices with gifts finish in SettleGift, which
 * needs the granted state as it was before the popup opened.
 */
namespace Orbolo;

// The older popup methods of the notices. The registry takes its keys from their names, and runs steps in their place.
public partial class LevelSceneHandler
{
    /// <summary>
    /// Renaming this stored key would make players who had their first daily popup count as new to
    /// it.
    /// </summary>
    const string FirstDailyPopupKey = "SHOW_FIRST_DAILYPOPUP";
    /// <summary>
    /// Compared with the highest cleared level: 19 is turned down, 20 passes.
    /// </summary>
    const int DataSyncLevel = 20;

    [SkipExecTimeCheck]
    public async Task<bool> ShowUpdatePopup(bool isFirst)
    {
        LogOpener();
        if (!IsUpdateNoticeDue())
            return false;
        // Stored before the next test, so a version that doesn't deserve a popup is recorded as
        // seen too.
        SawUpdatePopupVersion = UpdateNoticeTargetVersion;
        if (DeservesUpdateNotice)
            await Scene.ShowAsync(nameof(UpdatePopup));
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowNoticePopup(bool isFirst)
    {
        if (!IsNoticeDue())
            return false;
        SawNoticePopupVersion = NoticeTargetVersion;
        var rewards = NoticeRewards();
        // Read before the popup opens, so that the popup and SettleGift work from the same value
        // even if the flag changes meanwhile.
        var wasGranted = NoticeGranted.IsGranted;
        await Scene.QueueAsync(nameof(NoticePopup), new NoticePopup.Param { Rewards = rewards, IsGranted = wasGranted });
        SettleGift(NoticeGranted, wasGranted, rewards);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowWelcomebackPopup(bool isFirst)
    {
        LogOpener();
        if (!IsWelcomeBackDue())
            return false;
        WelcomeBackHelper.ShowPopup = 0;
        var welcome = PrepareWelcomeBack();
        // Counted before the popup opens, because coins added while it is open would spoil the
        // starting amount for the flight.
        var coinsBefore = Wallet.GetItemCount(Common.ITEM_COIN);
        await Scene.QueueAsync(nameof(WelcomeBackPopup), welcome);
        // A destroyed Unity object compares equal to null. If the lobby went away during the
        // popup, the gift must not fly.
        if (this == null)
            return false;
        SettleGift(WelcomeBackGranted, welcome.IsGranted, welcome.Rewards, coinsBefore);
        // BonusMoves above MaxWelcomeBackDays is cut to that limit. The upload and the bonus moves
        // step come after this.
        WelcomeBackHelper.NotConnectedDay = Math.Min(welcome.BonusMoves, WelcomeBackPopup.MaxWelcomeBackDays);
        SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
        await ShowBonusMovesAsync();
        return false;
    }

    /// <summary>A gift flies only the time that it is paid.</summary>
    static void SettleGift(GrantedFlag flag, bool wasGranted, List<RewardInfo>? rewards, int coinsBefore = -1)
    {
        // With the flag unset, the rewards fly and the flag is left alone. With it set, nothing
        // flies, and the flag is cleared and saved. The notice gives no coin count, so FlyRewards
        // gets -1 from it.
        if (!wasGranted)
        {
            FlyRewards(rewards, coinsBefore);
            return;
        }
        flag.Clear();
        Preferences.Save();
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowDailyPopup(bool isFirst)
    {
        LogOpener();
        if (isFirst)
        {
            // The first showing needs exactly DailyRewardLevel; a player one level further is
            // turned down.
            if (Preferences.GetInt(FirstDailyPopupKey) == 1 || PlayerInfo.HighestClearedLevelNumber != DailyRewardLevel)
                return false;
            // Saved before the due test below, so this one chance is spent even if no reward is
            // due today.
            Preferences.SetInt(FirstDailyPopupKey, 1);
            Preferences.Save();
        }
        return await QueueLegacyIf(IsDailyRewardDueToday(), "DailyPopup");
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowDailyPopupForce(bool isFirst)
    {
        LogOpener();
        // Passing false skips the stored key, so this route neither reads nor spends the first
        // showing.
        return PlayerInfo.HighestClearedLevelNumber == DailyRewardLevel && await ShowDailyPopup(isFirst: false);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCommunityPopup(bool isFirst)
    {
        if (SNSOpenHelper.IsCanShow())
            await Scene.ShowAsync(SNSOpenHelper.PopupName);
        return false;
    }

    /// <summary>Asks once whether the player wants to keep his progress in an account.</summary>
    [SkipExecTimeCheck]
    public async Task<bool> ShowDataSyncPopup(bool isFirst)
    {
        LogOpener();
        var user = Root.Data.userdata;
        if (LoginManager.IsLoggedIn() || PlayerInfo.HighestClearedLevelNumber < DataSyncLevel
            || user.record.showDataSyncPopupAfterRate || !MultiPlatformUtility.IsDataSyncSupported())
            return false;
        // A true answer switches isShowPopup off. Other answers leave it as it was, and none can
        // switch it on.
        await Scene.QueueAsync("SaveYourProgressPopup", null, answer => isShowPopup &= answer is not true);
        // Set after closing and whatever the answer, so declining also counts as having been
        // asked.
        user.record.showDataSyncPopupAfterRate = true;
        user.SaveContext();
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowNetworkDisconnectPopup(bool isFirst)
    {
        LogOpener();
        return await QueueLegacyIf(!Reachability.IsOnline, "AlertPopup", AlertPopupHandler.ALERT_TYPE.INTERNET);
    }
}
