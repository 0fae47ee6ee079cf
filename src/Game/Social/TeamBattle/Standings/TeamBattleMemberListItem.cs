/*
 * Shows one member in a plain row and reports presses on it through the inherited OnClicked.
 * SetData stores the member and writes the labels, background and reward; OnPointerClick and the
 * name decoration later work from that stored member. The decoration follows the row's active
 * state: it is put on at enable, taken off at disable, and renewed when data arrives.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A plainer row for a member: rank, name, reward and points.</summary>
public class TeamBattleMemberListItem : TeamBattleLeaderboardElementBase, IPointerClick
{
    public const string TemplateName = "TeamBattleMemberListItem_Plain";
    const string MyMemberSpriteName = "team_battle_member_you_list_bg_scale", OtherMemberSpriteName = "team_battle_member_list_bg_scale";

    [Bound] internal Image bg = null!;
    [Bound] internal Label rankText = null!, memberNameText = null!, pointText = null!;
    [Bound] internal TeamBattleRewardHolder rewardHolder = null!;

    [NotCopied] MemberInfo? memberData;

    protected override void OnEnable() => ApplyNameDeco();

    protected override void OnDisable() => memberNameText.Undecorate();

    /// <param name="max">-1 for none.</param>
    public static string GetRankText(int rank, int max) => rank switch
    {
        < 0 => "-",
        >= 1 and <= 3 => $"<sprite={rank + 6}>",
        _ => max != RankHolder.NoLimit && max < rank ? $"{max}+" : $"{rank}",
    };

    public override void SetData(int index, object data)
    {
        var member = memberData = (MemberInfo)data;
        // The rank comes from the member, not from index. Ranks 1 to 3 become sprites 7 to 9. With
        // NoLimit rank 150 stays 150, where a max of 100 would give 100+.
        rankText.Text = GetRankText(member.rank, RankHolder.NoLimit);
        bg.Sprite = SpriteCacheHelper.Get(TeamBattleHelper.IsMyUserId(member.userId) ? MyMemberSpriteName : OtherMemberSpriteName);
        memberNameText.Text = member.name ?? "";
        // The row may have been enabled before it had this data, so the decoration is applied here
        // again, after the name is written.
        ApplyNameDeco();
        rewardHolder.SetRewardInfo(member.rankRewards);
        pointText.SetNumber(member.point);
    }

    public void OnPointerClick(PointerEvent e)
    {
        // A press on the player's own row does nothing.
        if (memberData is not null && !TeamBattleHelper.IsMyUserId(memberData.userId))
            OnClicked?.Invoke(memberData);
    }

    void ApplyNameDeco()
    {
        if (TeamBattleItemAdapter.ToMarquel(memberData) is { } player)
            memberNameText.Decorate(player.GetNameDeco());
    }

    [Template(TemplateName)]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<TeamBattleMemberListItem>();
        row.bg = card;
        row.rankText = card.Label("", new(32, Pal.InkSoft), 72).At(46, ListKit.FaceY, ChildAlign.MiddleLeft);
        (row.memberNameText, var secondLine) = card.RowNames(isMine: false, width: 300, x: 100);
        secondLine.Off();
        row.rewardHolder = TeamBattleRewardHolder.Build(card, 72).At(-206, ListKit.FaceY, ChildAlign.MiddleRight);
        row.pointText = card.RowFigure("Score", isMine: false).Value;
        return card.gameObject;
    }
}
