/*
 * Draws the rows of the battle's standings and adapts its members to the shared leaderboard rows.
 * The team row and the plain member row take untyped data through SetData and report taps through
 * the events of their base; the third row builds on LeaderboardPlayerItem and is filled through
 * SetTeamBattleData. Each row has a template method that builds it and sets its bound fields,
 * while filling it repaints what depends on whether it is the player's own. TeamBattleItemAdapter
 * turns a MemberInfo into the leaderboards' item and caches the team facts that those items share.
 */
using ZelqPlatform.Marquel;
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

public interface ITeamBattleBubbleAnchor
{
    /// <param name="inverseY">For a bubble below the row.</param>
    Transform? GetBubbleAnchor(bool inverseY);
}

/// <summary>A row of the standings that reports its taps through events.</summary>
public abstract class TeamBattleLeaderboardElementBase : Component, ITeamBattleBubbleAnchor
{
    [NotCopied] public Action<object>? OnClicked;
    [NotCopied] public Action? OnClickedMine;
    [NotCopied] public Action<Vector3>? OnClickReward;

    /// <summary>
    /// The delegates hold on to their subscribers, so they are dropped with the row.
    /// </summary>
    protected override void OnDestroy() => ClearEvents();

    public virtual Transform? GetBubbleAnchor(bool inverseY) => null;

    /// <summary>
    /// The index counts from 0. The rows here cast data to their own type, TeamInfo or MemberInfo,
    /// so another type throws.
    /// </summary>
    public abstract void SetData(int index, object data);

    public void ClearEvents() => (OnClicked, OnClickedMine, OnClickReward) = (null, null, null);
}

/// <summary>A team: rank, badge, name, what its rank wins, and its points.</summary>
public class TeamBattleTeamListItem : TeamBattleLeaderboardElementBase, IPointerClick
{
    public const string MyTeamSpriteName = "list_bg_me2", OtherTeamSpriteName = "list_bg";

    [Bound] internal Image bg = null!, infoBg = null!, currencyIcon = null!, teamIcon = null!;
    [Bound] internal LeaderboardItemBaseHandler commonHandler = null!;
    [Bound] internal Label teamNameText = null!, starCountText = null!;
    [Bound] internal TeamBattleRewardHolder rewardHolder = null!;
    [Bound] internal CustomButton rewardButton = null!;

    /// <summary>
    /// Kept for the tap; null until the first SetData, and taps are ignored till then.
    /// </summary>
    [NotCopied] TeamInfo? teamData;

    public override Transform? GetBubbleAnchor(bool inverseY) => inverseY ? commonHandler.viewTeamLowerPos : commonHandler.viewTeamUpperPos;

    public override void SetData(int index, object data)
    {
        var team = teamData = (TeamInfo)data;
        var isMine = TeamBattleHelper.IsMyTeamId(team.teamId);
        // The place comes from the list's order, not from a field of the team: index 0 is passed
        // as 1.
        commonHandler.SetData(isMine, index + 1);
        TeamBattleKit.PaintRow(bg, infoBg, currencyIcon, isMine);
        teamNameText.Color = TeamBattleKit.NameColour(isMine);
        teamNameText.Text = team.name ?? "";
        rewardHolder.SetRewardInfo(team.rankRewards);
        // Read after SetRewardInfo, so that the button follows the holder's new state. ActiveSelf
        // is the holder's own flag, so the button, its parent, does not keep it false by having
        // been hidden earlier.
        rewardButton.SetShown(rewardHolder.gameObject.ActiveSelf);
        starCountText.SetNumber(team.point);
        teamIcon.Sprite = TeamBattleHelper.GetTeamBadgeSprite(team.badgeIndex);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (teamData is null)
            return;
        // A tap raises one event or the other: the player's own team is reported without data,
        // another team with its TeamInfo.
        if (TeamBattleHelper.IsMyTeamId(teamData.teamId))
            OnClickedMine?.Invoke();
        else
            OnClicked?.Invoke(teamData);
    }

    /// <summary>
    /// Opens the preview by itself; OnClickReward is not raised here.
    /// </summary>
    void OnClickRewardButton() => rewardHolder.ShowRewardPreview();

    [Template(nameof(TeamBattleTeamListItem))]
    static GameObject Build()
    {
        // Built in the look of another team's row; SetData repaints it once the team is known.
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

/// <summary>A member of the player's team, with the title and the reward of his rank.</summary>
public class TeamBattleLeaderboardPlayerItem : LeaderboardPlayerItem, ITeamBattleBubbleAnchor
{
    /// <summary>
    /// This key equals the class name of the plainer row below, which therefore registers under its
    /// own TemplateName; the two keys have to stay different.
    /// </summary>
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
        Source = member;
        // Source is cleared but the drawn content stays as it was, so hiding the row is left to
        // the caller.
        if (member is null)
            return;
        SetData(TeamBattleItemAdapter.ToMarquel(member));
        // The row has space for one reward: the first is drawn, and the button hides when the list
        // is null or empty.
        var reward = member.rankRewards?.FirstOrDefault();
        rewardButton.SetShown(reward is not null);
        if (reward is not null)
            rewardDrawer.DrawNewReward(new GameReward(reward.rewardId, reward.rewardCount));
        // Points decide before rank: a member ranked 1 with 0 points gets no title.
        titleView.Apply(member.point < 1 ? TeamBattleTitle.None : TeamBattleTitleExtension.FromRank(member.rank));
        // Runs after the name and the title have changed, since it lays out the two together.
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
        // The label has to be switched off before the field is cleared, while it can still be
        // reached.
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

/// <summary>A plainer row for a member: rank, name, reward and points.</summary>
public class TeamBattleMemberListItem : TeamBattleLeaderboardElementBase, IPointerClick
{
    public const string TemplateName = "TeamBattleMemberListItem_Plain";
    const string MyMemberSpriteName = "team_battle_member_you_list_bg_scale", OtherMemberSpriteName = "team_battle_member_list_bg_scale";

    [Bound] internal Image bg = null!;
    [Bound] internal Label rankText = null!, memberNameText = null!, pointText = null!;
    [Bound] internal TeamBattleRewardHolder rewardHolder = null!;

    [NotCopied] MemberInfo? memberData;

    /// <summary>
    /// OnDisable strips the decoration, so it is put back here; before the first SetData there is
    /// no member and nothing happens.
    /// </summary>
    protected override void OnEnable() => ApplyNameDeco();

    protected override void OnDisable() => memberNameText.Get<PremiumTextHelper>().Live()?.ClearNameDeco();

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
        // Without a limit, rank 2 gives the sprite numbered 8, rank 4 gives "4" and rank -1 gives
        // a dash. Under a limit of 100, rank 140 would read "100+" while rank 100 stays "100".
        rankText.Text = GetRankText(member.rank, RankHolder.NoLimit);
        bg.Sprite = SpriteCacheHelper.Get(TeamBattleHelper.IsMyUserId(member.userId) ? MyMemberSpriteName : OtherMemberSpriteName);
        memberNameText.Text = member.name ?? "";
        ApplyNameDeco();
        rewardHolder.SetRewardInfo(member.rankRewards);
        pointText.SetNumber(member.point);
    }

    public void OnPointerClick(PointerEvent e)
    {
        // A tap on the player's own row is dropped, unlike in the team row, which raises
        // OnClickedMine.
        if (memberData is not null && !TeamBattleHelper.IsMyUserId(memberData.userId))
            OnClicked?.Invoke(memberData);
    }

    void ApplyNameDeco()
    {
        if (TeamBattleItemAdapter.ToMarquel(memberData) is { } player)
            memberNameText.Decorator().ApplyNameDeco(memberNameText, player.GetNameDeco());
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

/// <summary>Lets a member pass for an entry of the leaderboards, whose row and profile he then shares.</summary>
public static class TeamBattleItemAdapter
{
    /// <summary>
    /// The team that cachedMetaData was built for; it counts only while cachedMetaData is not null.
    /// </summary>
    static (string? Id, string? Name, int BadgeIndex) cachedTeam;
    static Dictionary<string, object?>? cachedMetaData;

    /// <summary>The player himself is shown as he is now.</summary>
    public static MarquelPlayerItemData? ToMarquel(MemberInfo? member)
    {
        if (member is null)
            return null;
        var player = new PlayerItemData
        {
            userId = member.userId,
            name = member.name,
            country = "",
            score1 = member.point,
            metaData = GetMyTeamMetaData(),
            commonInt = new(member.commonInt ?? []),
            commonFloat = member.commonFloat ?? [],
            commonString = member.commonString ?? [],
        };
        // The writes go to commonInt, which was copied above so that the member's own dictionary
        // stays unchanged. The float and string values are handed over as the same objects when
        // present.
        if (TeamBattleHelper.IsMyUserId(member.userId))
            ApplyOwnProfile(player, player.commonInt);
        var item = new MarquelPlayerItemData();
        // The rank is lifted to at least 1, so a member with -1 or 0 is passed as 1.
        item.SetData(player, Math.Max(1, member.rank));
        return item;
    }

    public static Dictionary<string, object?>? GetMyTeamMetaData()
    {
        var team = TeamDBController.Instance.TeamData;
        if (string.IsNullOrWhiteSpace(team.UId))
            return cachedMetaData = null;
        // While id, name and badge are unchanged, callers get the same dictionary, so they must
        // not write into it.
        if (cachedMetaData is not null && cachedTeam == (team.UId, team.Name, team.BadgeIndex))
            return cachedMetaData;
        cachedTeam = (team.UId, team.Name, team.BadgeIndex);
        Dictionary<string, object?> badge = new() { ["badgeIndex"] = team.BadgeIndex };
        Dictionary<string, object?> facts = new() { ["teamId"] = team.UId, ["teamName"] = team.Name, ["metaData"] = badge };
        return cachedMetaData = new() { ["teamInfo"] = facts };
    }

    static void ApplyOwnProfile(PlayerItemData player, Dictionary<string, int> values)
    {
        var profile = ProfileManager.Instance;
        // With no cached name, the name that came with the member stays.
        if (!string.IsNullOrEmpty(profile.CachedName))
            player.name = profile.CachedName;
        values[ProfileManager.AvatarKey] = profile.MyAvaterIdx;
        values[ProfileManager.FrameKey] = profile.MyFrameIdx;
        (values[ProfileManager.NameDecoKey], values[ProfileManager.GoldenNameKey]) =
            ProfileManager.ToNameDecoKeyValues(profile.MyVisibleNameDeco);
    }
}
