/*
 * Shows a ranking reward that moves in from a given position, in one of two forms. A team reward
 * is shown by the holder while its cells stay hidden until the claim; any other reward shows its
 * cells at once. OnWillEnter chooses the form and must call Draw before PlayAnimation, which
 * tweens the cells that Draw made. PrepareFlight reads the same form when the player claims.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The reward of a rank under the theme's ribbon. It comes from its place in the standings.</summary>
public class TeamBattleRewardPopup : TeamBattleRewardPopupBase
{
    const string TitleResourceBaseName = "reward_title";
    const float EntranceSeconds = .5f;

    public sealed record Param(
        IReadOnlyList<RewardInfo>? Rewards, Vector3 RewardPosition, bool SkipEntranceAnimation, TeamBattleTheme Theme);

    [Bound] internal Transform titleRoot = null!;
    [Bound] internal TeamBattleRewardHolder teamBattleRewardHolder = null!;

    GameObject? titleInstance;
    bool isTeamReward;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param { Rewards: { Count: > 0 } rewards } wish)
            return Refuse(ZelqResult.Failure);
        // Only the first reward decides, so a mixed list takes the form of its first entry.
        isTeamReward = rewards[0].from == RewardFrom.Team;
        titleInstance = TeamBattleHelper.InstantiateThemedChild(TitleResourceBaseName, titleRoot, titleInstance, wish.Theme);
        titleInstance.Live()?.Get<TeamBattleRewardTitle>().Live()?.RewardDescText.Write(isTeamReward
            ? "Team Ranking Reward"
            : "Contribution Reward");
        teamBattleRewardHolder.SetRewardInfo(isTeamReward ? rewards : null);
        if (isTeamReward)
            teamBattleRewardHolder.PlayGainEffect();
        Draw(RewardInfo.Resolve(rewards), showsCells: !isTeamReward);
        PlayAnimation(wish.RewardPosition, wish.SkipEntranceAnimation);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        teamBattleRewardHolder.StopGainEffect();
        Destroy(titleInstance);
        return base.OnWillLeave();
    }

    protected override IDisposable? PrepareFlight()
    {
        // Cells of a contribution reward already stand in sight in the content row, so the loop
        // gets an empty list for them.
        foreach (var drawer in isTeamReward ? drawers : [])
        {
            // The new parent comes first: with keepWorld off the move changes the world position,
            // which the next line then sets to the holder's.
            drawer.transform.SetParent(rewardAnimator.RewardObjRoot, keepWorld: false);
            drawer.transform.Position = teamBattleRewardHolder.transform.Position;
            drawer.SetShown(true);
        }
        // Nothing needs to be held here, and the using in the base class accepts null.
        return null;
    }

    void PlayAnimation(Vector3 rewardPosition, bool skip)
    {
        var mover = isTeamReward ? teamBattleRewardHolder.transform : rewardContentRoot;
        // Without a given position the mover starts from where it stands.
        if (!rewardPosition.IsNowhere())
            mover.Position = rewardPosition;
        var entrance = Tween.Sequence().LinkTo(this).Wait(.1f)
            .Append(Tween.MoveAnchored(mover, Vector2.Zero, EntranceSeconds).Ease(Ease.OutCubic))
            .Join(Tween.Scale(teamBattleRewardHolder.transform, 2, EntranceSeconds));
        // Joined to the movement, so the cells grow from 1.3 to 1.8 while it runs.
        drawers.ForEach(drawer => entrance.Join(Tween.Scale(drawer.transform, 1.8f, EntranceSeconds)));
        // Skipping still builds the sequence and jumps to its end, so both ways leave the same
        // positions and scales.
        if (skip)
            entrance.Complete();
    }

    [Template(nameof(TeamBattleRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<TeamBattleRewardPopup>((popup, root) =>
    {
        popup.BuildParts(root);
        popup.titleRoot = root.Rect("Title", 0, 0).At(0, 400);
        popup.teamBattleRewardHolder = TeamBattleRewardHolder.Build(root, 120);
        // As the last sibling, the flight is drawn over the title and the holder.
        popup.rewardAnimator.transform.SetAsLastSibling();
    });
}
