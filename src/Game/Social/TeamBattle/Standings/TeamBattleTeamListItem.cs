/*
 * Shows one team of the standings and reports presses on it. SetData stores the team for later
 * presses and repaints the row, which may have shown another team before. A press on the player's
 * own team raises OnClickedMine, which the holder uses to scroll to that row, while other teams
 * raise OnClicked with their data.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A team: rank, badge, name, what its rank wins, and its points.</summary>
public class TeamBattleTeamListItem : TeamBattleLeaderboardElementBase, IPointerClick
{
    public const string MyTeamSpriteName = "list_bg_me2", OtherTeamSpriteName = "list_bg";

    [Bound] internal Image bg = null!, infoBg = null!, currencyIcon = null!, teamIcon = null!;
    [Bound] internal LeaderboardItemBaseHandler commonHandler = null!;
    [Bound] internal Label teamNameText = null!, starCountText = null!;
    [Bound] internal TeamBattleRewardHolder rewardHolder = null!;
    [Bound] internal CustomButton rewardButton = null!;

    [NotCopied] TeamInfo? teamData;

    public override Transform? GetBubbleAnchor(bool inverseY) => inverseY ? commonHandler.viewTeamLowerPos : commonHandler.viewTeamUpperPos;

    public override void SetData(int index, object data)
    {
        var team = teamData = (TeamInfo)data;
        var isMine = TeamBattleHelper.IsMyTeamId(team.teamId);
        // The shown rank is the place in the list, so index 0 reads as 1; team.rank isn't used
        // here.
        commonHandler.SetData(isMine, index + 1);
        TeamBattleKit.PaintRow(bg, infoBg, currencyIcon, isMine);
        teamNameText.Color = TeamBattleKit.NameColour(isMine);
        teamNameText.Text = team.name ?? "";
        rewardHolder.SetRewardInfo(team.rankRewards);
        // Must follow SetRewardInfo, as it reads the active state which that call leaves behind.
        // ActiveSelf ignores parents: the holder is built on this button, so a test that counted
        // them would keep a hidden button hidden.
        rewardButton.SetShown(rewardHolder.gameObject.ActiveSelf);
        starCountText.SetNumber(team.point);
        teamIcon.Sprite = TeamBattleHelper.GetTeamBadgeSprite(team.badgeIndex);
    }

    public void OnPointerClick(PointerEvent e)
    {
        // No team has been set yet, so there is nothing to report.
        if (teamData is null)
            return;
        if (TeamBattleHelper.IsMyTeamId(teamData.teamId))
            OnClickedMine?.Invoke();
        else
            OnClicked?.Invoke(teamData);
    }

    void OnClickRewardButton() => rewardHolder.ShowRewardPreview();

    [Template(nameof(TeamBattleTeamListItem))]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<TeamBattleTeamListItem>();
        row.bg = card;
        row.commonHandler = LeaderboardItemBaseHandler.AddTo(card, isMine: false);
        row.teamIcon = card.RowBadge();
        (row.teamNameText, var secondLine) = card.RowNames(isMine: false);
        secondLine.Off();
        row.rewardButton = card.RowRewardArea().OnClick(row.OnClickRewardButton);
        row.rewardHolder = TeamBattleRewardHolder.Build(row.rewardButton, 78);
        (row.infoBg, row.currencyIcon, row.starCountText) = card.RowPoints();
        return card.gameObject;
    }
}
