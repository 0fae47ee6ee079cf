/*
 * Runs the popups that show battle rewards and fly them to the player; nothing here adds to the
 * wallet. A shared base borrows pooled cells, draws them and runs the claim, while one subclass
 * serves ranks and the other milestones. OnWillEnter checks the parameter and ends in Draw, or in
 * Refuse when there are no rewards. A click or escape then starts ClaimAnimationAsync, which calls
 * the subclass's PrepareFlight, awaits the flight and closes the popup by its type name.
 * OnWillLeave returns the cells to the pool, so the list of drawers lives for one showing.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Shows rewards that are granted already. Claim sends them flying, and closes it.</summary>
public abstract class TeamBattleRewardPopupBase : BasePopupHandler
{
    protected const float DisplayScale = 1.3f;

    [Bound] internal Transform rewardContentRoot = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;

    /// <summary>
    /// Filled by Draw in the order of the rewards and emptied by OnWillLeave. The cells belong to
    /// the pool, so they are handed back and not destroyed.
    /// </summary>
    [NotCopied] protected readonly List<RewardDrawer> drawers = [];
    bool isClaiming, hasCoinReward;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnDidEnter(object? param)
    {
        // Removed before it is added, so that a second entry doesn't leave two handlers on the
        // button.
        btnClaim.Clicked.Remove(OnClickClaim);
        btnClaim.Clicked.Add(OnClickClaim);
        return base.OnDidEnter(param);
    }

    public override ZelqResult OnWillLeave()
    {
        // Cells destroyed meanwhile are passed over. The tweens end before the cell goes back, or
        // they would go on moving it for its next borrower.
        foreach (var drawer in drawers.Where(static drawer => drawer != null))
        {
            Tweens.Complete(drawer.transform);
            PoolWrapper.Abandon(drawer.gameObject);
        }
        drawers.Clear();
        // Undoes the switch-off made by ClaimAnimationAsync, so that the next showing lines its
        // cells up again.
        SetContentLayoutEnabled(true);
        return base.OnWillLeave();
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClaim();
    }

    public void OnClickClaim() => ClaimAnimationAsync().Forget();

    /// <summary>Puts the cells where they fly from. What it answers is held during the flight.</summary>
    protected abstract IDisposable? PrepareFlight();

    /// <summary>
    /// The close goes by the runtime type's name, so a subclass has to be known to the scene under
    /// its class name. The answer is meant to be returned straight from OnWillEnter.
    /// </summary>
    protected ZelqResult Refuse()
    {
        DebugWrapper.CheckAssert(false, () => GetType().Name + ".OnWillEnter::invalid param");
        Scene.CloseByNamePopup(GetType().Name);
        return ZelqResult.Failure;
    }

    /// <summary>The coin bar begins with what the player had before.</summary>
    protected void Draw(IReadOnlyList<GameReward> rewards, bool showsCells)
    {
        // The wallet holds the reward already, so it is taken off for the start: with 500 coins
        // now and 100 of them won, the bar begins at 400.
        var coins = rewards.Where(static reward => reward.ItemId == Common.ITEM_COIN).Sum(static reward => reward.Count);
        // Only this reset lets a popup that is shown again be claimed, as ClaimAnimationAsync
        // leaves the flag set.
        isClaiming = false;
        hasCoinReward = coins > 0;
        coinStatusBarHandler.Off().SetCoinText(Wallet.GetItemCount(Common.ITEM_COIN) - coins);
        foreach (var reward in rewards)
        {
            // A reward for which the pool gives no cell is skipped, so there can be fewer drawers
            // than rewards, or none.
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, rewardContentRoot).Data.Live() is not { } drawer)
                continue;
            drawer.DrawNewReward(reward, glow: true);
            drawer.Scaled(DisplayScale).SetShown(showsCells);
            drawers.Add(drawer);
        }
    }

    /// <summary>
    /// The first click wins, and later ones return at once. With no cells the early return still
    /// passes through the finally block, so the popup closes in any case.
    /// </summary>
    [SkipExecTimeCheck]
    async Task ClaimAnimationAsync()
    {
        if (isClaiming)
            return;
        isClaiming = true;
        try
        {
            if (drawers.Count == 0)
                return;
            coinStatusBarHandler.SetShown(hasCoinReward);
            // The row has to let go before PrepareFlight moves anything, or it would pull the
            // cells back into line.
            SetContentLayoutEnabled(false);
            // Null is allowed. Whatever is held is released when the try block ends, before the
            // popup is closed.
            using var held = PrepareFlight();
            await rewardAnimator.FlyHomeAsync(drawers, btnClaim, coinStatusBarHandler);
        }
        finally
        {
            Scene.CloseByNamePopup(GetType().Name);
        }
    }

    void SetContentLayoutEnabled(bool value) => rewardContentRoot.Get<RowLayout>().Live()?.Enabled = value;

    protected void BuildParts(RectTransform root)
    {
        root.RewardLight(0);
        rewardContentRoot = root.Row(90, 640, 200).transform;
        btnClaim = root.ClaimButton();
        coinStatusBarHandler = root.CoinCounter();
        rewardAnimator = root.RewardFlight();
    }
}

/// <summary>The reward of a rank under the theme's ribbon. It comes from its place in the standings.</summary>
public class TeamBattleRewardPopup : TeamBattleRewardPopupBase
{
    const string TitleResourceBaseName = "reward_title";
    const float EntranceSeconds = .5f;

    /// <summary>
    /// Null or empty Rewards are refused. All of them must share one origin, since the first one
    /// decides how the popup looks.
    /// </summary>
    public sealed record Param(
        IReadOnlyList<RewardInfo>? Rewards, Vector3 RewardPosition, bool SkipEntranceAnimation, TeamBattleTheme Theme);

    [Bound] internal Transform titleRoot = null!;
    [Bound] internal TeamBattleRewardHolder teamBattleRewardHolder = null!;

    GameObject? titleInstance;
    bool isTeamReward;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // One pattern turns away a wrong type, a null list and an empty one, so the index 0 below
        // exists.
        if (param is not Param { Rewards: { Count: > 0 } rewards } wish)
            return Refuse();
        isTeamReward = rewards[0].from == RewardFrom.Team;
        titleInstance = TeamBattleHelper.InstantiateThemedChild(TitleResourceBaseName, titleRoot, titleInstance, wish.Theme);
        titleInstance.Live()?.Get<TeamBattleRewardTitle>().Live()?.RewardDescText.SetWords(isTeamReward
            ? "Team Ranking Reward"
            : "Contribution Reward");
        // Null makes the holder hide itself, which is how the contribution reward appears as cells
        // alone.
        teamBattleRewardHolder.SetRewardInfo(isTeamReward ? rewards : null);
        if (isTeamReward)
            teamBattleRewardHolder.PlayGainEffect();
        // A team reward's cells are made now but stay hidden behind the holder's single icon until
        // PrepareFlight shows them.
        Draw(RewardInfo.Resolve(rewards), showsCells: !isTeamReward);
        PlayAnimation(wish.RewardPosition, wish.SkipEntranceAnimation);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        // The glow is a pooled cell as well, and this hands it back.
        teamBattleRewardHolder.StopGainEffect();
        Destroy(titleInstance);
        return base.OnWillLeave();
    }

    /// <summary>
    /// Team cells are put on the holder's spot and shown, so that they seem to burst out of it.
    /// Contribution cells fly from where the row placed them, and nothing needs to be held.
    /// </summary>
    protected override IDisposable? PrepareFlight()
    {
        foreach (var drawer in isTeamReward ? drawers : [])
        {
            drawer.transform.SetParent(rewardAnimator.RewardObjRoot, keepWorld: false);
            drawer.transform.Position = teamBattleRewardHolder.transform.Position;
            drawer.SetShown(true);
        }
        return null;
    }

    void PlayAnimation(Vector3 rewardPosition, bool skip)
    {
        var mover = isTeamReward ? teamBattleRewardHolder.transform : rewardContentRoot;
        // Without a usable position the mover starts from where it stands.
        if (!rewardPosition.IsNowhere())
            mover.Position = rewardPosition;
        // After a wait of 0.1 seconds the move and the scalings run together for 0.5, so the
        // entrance lasts 0.6 seconds. Cells grow from the 1.3 set by Draw to 1.8.
        var entrance = Tween.Sequence().LinkTo(this).Wait(.1f)
            .Append(Tween.MoveAnchored(mover, Vector2.Zero, EntranceSeconds).Ease(Ease.OutCubic))
            .Join(Tween.Scale(teamBattleRewardHolder.transform, 2, EntranceSeconds));
        drawers.ForEach(drawer => entrance.Join(Tween.Scale(drawer.transform, 1.8f, EntranceSeconds)));
        // Completing jumps to the end state, so a skipped entrance leaves the same layout as a
        // played one.
        if (skip)
            entrance.Complete();
    }

    [Template(nameof(TeamBattleRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<TeamBattleRewardPopup>((popup, root) =>
    {
        popup.BuildParts(root);
        popup.titleRoot = root.Rect("Title", 0, 0).At(0, 400);
        popup.teamBattleRewardHolder = TeamBattleRewardHolder.Build(root, 120);
        // The title and the holder were added after the flight's root, which must come last to be
        // drawn over them.
        popup.rewardAnimator.transform.SetAsLastSibling();
    });
}

/// <summary>The rewards of milestones.</summary>
public class TeamBattleMilestoneRewardPopup : TeamBattleRewardPopupBase
{
    public sealed record Param(IReadOnlyList<GameReward>? Rewards);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param { Rewards: { Count: > 0 } rewards })
            return Refuse();
        Draw(rewards, showsCells: true);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Sets the cells to the scale they were drawn at and answers a lock, which ClaimAnimationAsync
    /// holds until the flight is over.
    /// </summary>
    protected override IDisposable? PrepareFlight()
    {
        drawers.ForEach(static drawer => drawer.Scaled(DisplayScale));
        return new ScreenMultiLock();
    }

    [Template(nameof(TeamBattleMilestoneRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<TeamBattleMilestoneRewardPopup>(static (popup, root) => popup.BuildParts(root));
}
