/*
 * Shows the comeback gift and gives its rewards while the popup is opening, not when Claim is
 * tapped. OnWillEnter fills the texts, takes reward cells from a pool, draws the rewards into them
 * and then grants them, unless the caller says that this was done before. Claim merely closes the
 * popup, and OnDidLeave hands the cells back to the pool.
 */
namespace Orbolo;

/// <summary>The gift for a player who returns after some days. It is his as the popup opens.</summary>
public class WelcomeBackPopup : BasePopupHandler
{
    public class Param
    {
        public List<RewardInfo>? Rewards;

        /// <summary>The days away.</summary>
        public int BonusMoves;

        /// <summary>An earlier showing has given the rewards.</summary>
        public bool IsGranted;

        public Action? OnGranted;
    }

    const string Message =
        "It's been {0} days and we've missed you! Claim your <color=#ffea00>special comeback gift</color> to catch up on all the fun!";

    [Bound] internal RewardDrawerHolder rewardDrawerHolder = null!;
    [Bound] internal Transform rewardHolder1 = null!, rewardHolder2 = null!;
    [Bound] internal Label bonusMoveCount = null!, description = null!;

    public static int MinWelcomeBackDays => Welcomeback.WelcomeBackConfig.Current.MinAbsentDays;
    /// <summary>
    /// One bonus move is given for each day away, so the limit on moves serves as the limit on
    /// days.
    /// </summary>
    public static int MaxWelcomeBackDays => Welcomeback.WelcomeBackConfig.Current.MaxBonusMoves;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param given)
            return ZelqResult.Failure;
        // Only the moves are capped, not the days in the text: 12 days with a limit of 7 show "+7"
        // and "12 days".
        bonusMoveCount.Text = $"+{Math.Min(given.BonusMoves, MaxWelcomeBackDays)}";
        description.Write(Message, given.BonusMoves);
        // Comes before DrawDrawers, so that the cells already stand in the rows under the holder's
        // drawerRoot.
        ArrangeRewards(given.Rewards?.Count ?? 0);
        if (given.Rewards is not { Count: > 0 })
            return ZelqResult.Success;
        rewardDrawerHolder.DrawDrawers(given.Rewards, glow: true, useNewDrawer: true);
        // The rewards are still drawn on a repeated showing, but not given again.
        if (given.IsGranted)
            return ZelqResult.Success;
        using (Preferences.Together())
        {
            RewardManager.GiveRewards(TillowStatus.EARN, nameof(Common.TILLOW_WHERE.welcomeback), "attend", [.. given.Rewards]);
            // The caller's callback runs inside the batch and before the save, so what it records
            // is stored along with the gift. Without rewards it isn't called.
            given.OnGranted?.Invoke();
            Preferences.Save();
        }
        return ZelqResult.Success;
    }

    /// <summary>The moves stand first; up to three things share one row.</summary>
    ZelqResult ArrangeRewards(int count)
    {
        // The first row also holds the moves orb, so it takes at most two rewards. A count of 2
        // gives 2 and a hidden second row, 3 gives 1 + 2, 4 gives 1 + 3, and 5 gives 2 + 3.
        var inFirstRow = count is 3 or 4 ? 1 : 2;
        rewardHolder2.Shown(count > inFirstRow);
        for (var i = 0; i < count; i++)
            PoolWrapper.GetItem(RewardDrawer.PoolName, i < inFirstRow ? rewardHolder1 : rewardHolder2).Data.transform.Scaled(1.5f);
        return ZelqResult.Success;
    }

    public void OnClickClaim() => Scene.CloseByNamePopup(nameof(WelcomeBackPopup));

    public override ZelqResult OnDidLeave()
    {
        // Inactive cells are included, as they were taken from the pool too and would otherwise be
        // lost to it.
        foreach (var cell in AllInChildren<RewardDrawer>(includeInactive: true))
            PoolWrapper.Abandon(cell.gameObject);
        return base.OnDidLeave();
    }

    [Template(nameof(WelcomeBackPopup))]
    static GameObject Build() => PopupFrame.Build<WelcomeBackPopup>("Welcome Back!", new(600, 860), (popup, body) =>
    {
        var window = body.SkyWindow(552, 450).At(0, 165);
        var rows = window.Column(14).At(0, -20).Sized(552, 380);
        popup.rewardDrawerHolder = rows.Add<RewardDrawerHolder>();
        popup.rewardDrawerHolder.drawerRoot = rows.transform;
        popup.rewardHolder1 = rows.Row(62, 552, 166).transform;
        popup.rewardHolder2 = rows.Row(62, 552, 166).transform;
        popup.bonusMoveCount = popup.rewardHolder1.MovesOrb(100, "");
        popup.bonusMoveCount.transform.Parent!.Scaled(1.5f);
        popup.description = body.Box("well_lagoon", 552, 160).At(0, -156).Label("", new(29, Pal.White), 500, lines: 3);
        body.MainButton("Claim").At(0, -326).OnClick(popup.OnClickClaim);
    }, Tone.Yellow, hasClose: false);
}
