/*
 * Shows one friend as a row of the leaderboard. Build creates the row and connects its parts, and
 * SetData fills them, possibly again later with another friend. SetData also keeps the friend in
 * castedData, from which OnPointerClick decides whether a tap is reported.
 */
using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

/// <summary>A friend's row, with the badge of his team in place of a picture.</summary>
public class LeaderboardFriendItem : LeaderboardItem, IPointerClick
{
    [Bound(Optional = true)] internal Image? bg, teamBadge;

    /// <summary>The place for a picture, which the row leaves alone.</summary>
    [Bound(Optional = true)] internal Image? userProfile;

    [Bound(Optional = true)] internal Label? rank, userName, userTeamName, levelCount;

    [NotCopied] MarquelFriendItemData? castedData;

    public override ZelqResult SetData(MarquelItemData? data)
    {
        // Null data returns before castedData changes, so the row goes on showing the former
        // friend and answering for him.
        if (!Validator.Validate(data is not null, "Marquel :: LeaderboardFriendItem :: data is null", out var result))
            return result;
        base.SetData(data);
        // The direct cast throws if the item is of another kind than MarquelFriendItemData.
        var friend = castedData = (MarquelFriendItemData)data;
        bg.Live()?.Sprite = Sprites.Get(friend.IsMe ? "team_member_you_list_bg_scale" : "team_member_list_bg_scale");
        // Visibility is set in both directions, because a row filled before may still show the
        // last friend's badge. The sprite is fetched only for a friend with a team, as the badge
        // is hidden otherwise.
        teamBadge.Live()?.gameObject.SetActive(friend.HasTeam);
        if (friend.HasTeam)
            teamBadge.Live()?.Sprite = ExternalFunctionsDelegate.GetTeamBadgeSprite(friend.TeamBadgeIndex);
        userTeamName.Live()?.gameObject.SetActive(!string.IsNullOrWhiteSpace(friend.TeamName));
        userTeamName.Live()?.Text = friend.TeamName ?? "";
        SetUserName(friend.Name);
        // The label is optional, but SetRank passes it on as present, so it has to be checked
        // here.
        if (rank != null)
            SetRank(friend.Rank, LeaderboardItemBaseHandler.MaxRank, showMedal: true);
        levelCount.Live()?.SetNumber(friend.Score1);
        return ZelqResult.Success;
    }

    public ZelqResult SetUserName(string name)
    {
        userName.Live()?.Text = name;
        return ZelqResult.Success;
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        // The pattern also fails on null, so a tap before the first SetData does nothing, like a
        // tap on the player's own row or on a friend without a team.
        if (castedData is { IsMe: false, HasTeam: true })
            ReportClick(isMine: false);
    }

    ZelqResult SetRank(int rankValue, int max, bool showMedal) => RankHolder.WriteRank(rank!, rankValue, max, showMedal);

    [Template(nameof(LeaderboardFriendItem))]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<LeaderboardFriendItem>();
        row.bg = card;
        row.commonHandler = LeaderboardItemBaseHandler.AddTo(card, isMine: false);
        // This is the handler's own label, not a second one, so the handler has to be added first.
        row.rank = row.commonHandler.rankHolder.rankText;
        row.teamBadge = card.RowBadge();
        (row.userName, row.userTeamName) = card.RowNames(isMine: false, width: 330);
        row.levelCount = card.RowFigure("Level", isMine: false).Value;
        return row.gameObject;
    }
}
