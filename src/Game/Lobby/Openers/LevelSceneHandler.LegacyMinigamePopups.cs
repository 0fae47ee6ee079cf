/*
 * Checks whether a minigame has something to show in the lobby, then queues its popup and waits
 * for it. Where a game keeps a "shown" mark, the method sets it around that wait. A true answer
 * comes from a popup that closed with its play answer; methods that only remind or pay out return
 * false. Merge methods end in SettleMergeAsync, which pays the round, so they must get past the
 * board first unless the round was abandoned.
 */
namespace Orbolo;

// The older popup methods of the minigames. The registry takes its keys from their names, and runs steps in their place.
public partial class LevelSceneHandler
{
    [NonTryCatchable]
    public async Task<bool> ShowBlastMineResultPopup(bool isFirst)
    {
        LogOpener();
        return BlastMine.ResolveOpenAction() == BlastMineOpenAction.MainPopup && BlastMine.IsRoundFinished
            && await Scene.QueueAsync(nameof(BlastMineMainPopup)) is BlastMineMainPopup.ReturnValue.PressedPlay;
    }

    [NonTryCatchable]
    public async Task<bool> ShowBlastMineStartPopup(bool isFirst)
    {
        LogOpener();
        // The settlement comes before the force check, so it runs on each call, even when nothing
        // is shown afterwards.
        if (SettleBlastMineInvitation() is not { } popup || !BlastMine.ShouldForceShowStartPopup())
            return false;
        // Marked before the wait, so a popup that is cut off already counts as shown.
        BlastMine.MarkStartPopupShown();
        return await Scene.QueueAsync(popup.Name, popup.Param) is BlastMineMainPopup.ReturnValue.PressedPlay;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowGemDigStartPopup(bool isFirst)
    {
        LogOpener();
        var dig = GemDigManager.Instance;
        if (!dig.IsEventAvailable)
            return false;
        // Until the tutorial is completed neither limit applies. Afterwards the player needs at
        // least DigReminderPickaxes pickaxes and no opening yet this week.
        if (dig.UserData.tutorialCompleted
            && (dig.UserData.pickaxes < DigReminderPickaxes || PlayerPrefsHelper.GetDidThisWeek(DigOpenedThisWeekKey)))
            return false;
        // The tutorial case sets the week's mark too, so it also uses up that week's reminder.
        PlayerPrefsHelper.SetDidNow(DigOpenedThisWeekKey, true);
        return await Scene.QueueAsync(nameof(GemDigPopup), true) is true;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowGemDigUnusedPickaxesPopup(bool isFirst)
    {
        LogOpener();
        if (GemDigManager.Instance is { IsAvailableLevel: true, HasExpiredPickaxes: true })
            await OpenDigLeftoverAsync(true);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowLuckyDrawClaimOnlyPopup(bool isFirst)
    {
        var luckyDraw = LuckyDrawManager.Instance;
        // The first entry of the day stays quiet: a count of 1 returns here, a count of 2 goes on.
        if (ForcePopupManager.LevelSceneEnterCountToday < 2 || !luckyDraw.NeedClaimOnlyForcedView)
            return false;
        luckyDraw.MarkClaimOnlyForcedViewShown();
        await LuckyDrawPopup.TryQueueAsync(How.EVENT_EXPOSURE, ProductExposureWhere);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowMergeStartPopup(bool isFirst)
    {
        // The start popup is queued only if the whole pattern matches, and a missing manager fails
        // it. Any answer but true ends here, with no board and no settlement.
        if (MergeManager.Instance is not { IsAvailableLevel: true, IsTimerRunning: true, UserData.startPopupShown: false }
            || await Scene.QueueAsync(nameof(MergeStartPopup)) is not true)
            return false;
        var answer = await Scene.QueueAsync(nameof(MergePopup), MergeByPopup);
        // The board's answer is kept first, because the settlement may show a reward popup of its
        // own.
        await SettleMergeAsync(false, null);
        return answer is true;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowMergeLastChancePopup(bool isFirst)
    {
        LogOpener();
        // The close callback starts the settlement without awaiting it, so this method can return
        // before the rewards are paid. ShowMergeLastChanceAsync awaits it instead.
        return await QueueLegacyIf(
            MergeManager.Instance.NeedsLastChance, nameof(MergePopup), MergeByPopup, onClosed: OnMergePopupClosedInLobby);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowMergeAbandonedUnclaimedPopup(bool isFirst)
    {
        // No board is shown here. With MergeAbandonedFromEntry at 3, the second entry of the day
        // does nothing and the third settles.
        if (MergeManager.Instance.IsLastChanceAbandoned && ForcePopupManager.LevelSceneEnterCountToday >= MergeAbandonedFromEntry)
            await SettleMergeAsync(false, null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowTidyMartStartPopup(bool isFirst)
    {
        if (TidyMartManager.Instance is not { IsEventAvailable: true, UserData.isIntroShown: false })
            return false;
        // The answer isn't read: the board follows however the start popup was closed.
        await Scene.QueueAsync(nameof(TidyMartStartPopup));
        await OpenMartBoardAsync();
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowTidyMartUnusedTokensPopup(bool isFirst)
    {
        LogOpener();
        if (TidyMartManager.Instance is { IsAvailableLevel: true, HasExpiredTokens: true })
            await OpenMartLeftoverAsync();
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowWipeUpStartPopup(bool isFirst)
    {
        if (WipeUp is { IsEventAvailable: true, UserData.introPopupShown: false })
            await ShowWipeUpStartAsync(null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowWipeUpAchievedStepPopup(bool isFirst)
    {
        // Only a step of 1 or more is bound to the variable: 3 goes on as step 3, while 0 returns.
        if (WipeUp.GetPendingForcedViewStep() is not (>= 1 and var step))
            return false;
        await Wait.Until(static () => !BannerTextBubble.AnyVisible, Alive);
        // Cleared before the board opens, so the step lives on only in the local variable, which
        // the mark after closing needs.
        WipeUp.ClearPendingForcedViewStep();
        await QueueWipeUpAsync(nameof(WipeUpMainPopup), WipeUpMainPopup.Forced, null);
        WipeUp.MarkForcedViewShown(step);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowWipeUpClosedClaimPopup(bool isFirst)
    {
        // Without a closed view to force, the unclaimed rewards get their turn instead.
        if (!WipeUp.NeedClosedForceView)
        {
            await ShowWipeUpUnclaimedAsync(null);
            return false;
        }
        WipeUp.MarkClosedForceViewShown();
        await QueueWipeUpAsync(nameof(WipeUpMainPopup), WipeUpMainPopup.Forced, null);
        return false;
    }
}
