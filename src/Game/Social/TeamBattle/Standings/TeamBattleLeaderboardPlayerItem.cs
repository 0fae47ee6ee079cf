/*
 * Fills one member row by adding title, reward and own-row colours to what the base leaderboard
 * item draws. The holder takes rows from the pool under PoolName, fills them with
 * SetTeamBattleData and reads Source back when a row is pressed. BuildMember makes the template of
 * that name and wires the parts that the fill method writes to.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A member of the player's team, with the title and the reward of his rank.</summary>
public class TeamBattleLeaderboardPlayerItem : LeaderboardPlayerItem, ITeamBattleBubbleAnchor
{
    public const string PoolName = "TeamBattleMemberListItem";

    [Bound] internal Image bg = null!, infoBg = null!, currencyIcon = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal CustomButton rewardButton = null!;
    [Bound] internal TeamBattleTitleView titleView = null!;
    [Bound] internal NameLayout nameLayout = null!;

    [NotCopied] public Action<Vector3>? OnClickReward;

    [NotCopied] public MemberInfo? Source { get; private set; }

    public Transform? GetBubbleAnchor(bool inverseY) => inverseY ? commonHandler.viewTeamLowerPos : commonHandler.viewTeamUpperPos;

    public Vector3 GetRewardPosition() => rewardDrawer.transform.Position;

    public void SetTeamBattleData(MemberInfo? member)
    {
        // Set before the null check, so a row given null reports no member on a press, though it
        // keeps its old drawing.
        Source = member;
        if (member is null)
            return;
        SetData(TeamBattleItemAdapter.ToMarquel(member));
        var reward = member.rankRewards?.FirstOrDefault();
        // A reused row may still show the button of another member, so it is switched both ways.
        // Just the first reward of the rank is drawn.
        rewardButton.SetShown(reward is not null);
        if (reward is not null)
            rewardDrawer.DrawNewReward(new GameReward(reward.rewardId, reward.rewardCount));
        // Below 1 point the rank brings no title, so even rank 1 with 0 points shows none.
        titleView.Apply(member.point < 1 ? TeamBattleTitle.None : TeamBattleTitleExtension.FromRank(member.rank));
        nameLayout.UpdateLayout();

        var isMine = member.userId == TeamDBController.Instance.MyData.UId;
        TeamBattleKit.PaintRow(bg, infoBg, currencyIcon, isMine);
        SetNameColor(TeamBattleKit.NameColour(isMine));
    }

    void OnClickRewardButton() => OnClickReward?.Invoke(rewardButton.transform.Position);

    [Template(PoolName)]
    static GameObject BuildMember()
    {
        var row = BuildRow<TeamBattleLeaderboardPlayerItem>(isMine: false);
        row.userTeamName!.Off();
        row.userTeamName = null;
        (row.titleView, row.nameLayout) = TeamBattleTitleView.BuildUnder(row.userName!);
        row.bg = row.commonHandler.bg;
        row.rewardButton = row.RowRewardArea().OnClick(row.OnClickRewardButton);
        row.rewardDrawer = row.rewardButton.RewardCell().At(0, 2).Scaled(.72f);
        (row.infoBg, row.currencyIcon, row.levelCount) = row.RowPoints();
        return row.gameObject;
    }
}
