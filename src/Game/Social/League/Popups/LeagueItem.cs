/*
 * Draws the rows of the league's table and tells the table how to make them. LeagueTableView
 * offers a LeagueItemCreator and the player's own entry; the creator asks for a row by the
 * template named after LeagueItem, and SetData fills it. One template serves everyone: the own row
 * gets its look from the sprites, colours and text material that SetData picks. Prizes arrive with
 * SetData or through SetRewardInfos.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>A row of the league's table: rank, picture, name and team, the rank's prize and the medals.</summary>
public class LeagueItem : VantrelRushItem
{
    static readonly Tint NameColorOther = Tint.Bytes(52, 30, 16), TeamColorOther = Tint.Bytes(92, 56, 37);
    static readonly Tint NameColorMe = Tint.Bytes(17, 63, 0), TeamColorMe = Tint.Bytes(41, 115, 0);

    [Bound] internal Image bg = null!, scoreBg = null!;
    [Bound(Optional = true)] internal Image? line;

    /// <summary>Never shown: it marks the place of the player's emblem.</summary>
    [Bound] internal Image teamBadge = null!;

    [Bound] internal RankHolder rankHolder = null!;
    [Bound] internal Label userName = null!, userTeamName = null!, score = null!;
    [Bound] internal LeagueRewardHolder rewardHolder = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal Transform bubbleUpPos = null!;

    public override Vector2 MyPosition => PlaceOf(profileCard);
    public override Vector2 MyPositionUp => PlaceOf(bubbleUpPos);

    protected override void OnDisable() => userName.Undecorate();

    protected override void OnDestroy() => teamBadge.Live()?.Sprite = null;

    public override ZelqResult SetData(VantrelItemData data, RewardInfo? rewardInfo)
    {
        // CheckAssert answers true when the condition does not hold, so this branch is the
        // failure, and null ends here too.
        if (DebugWrapper.CheckAssert(data is LeagueItemData, static () => "LeagueItem.SetData::invalid param"))
            return ZelqResult.Failure;

        // Comes first, because IsMyItem and HasTeam are inherited and should be read once the base
        // has the new data.
        base.SetData(data, rewardInfo);
        var castedData = (LeagueItemData)data;
        var isMe = IsMyItem;
        // Both looks are set outright, so a row that turns from the player's own into another's
        // keeps nothing green.
        bg.Sprite = Sprites.Get(isMe ? "list_green" : "list_beige");
        scoreBg.Sprite = Sprites.Get(isMe ? "list_inner_green" : "list_inner_beige");
        line.Live()?.Sprite = scoreBg.Sprite;

        profileCard.ShowListed(isMe, castedData.Common);
        userTeamName.SetShown(HasTeam);
        userTeamName.Tinted(isMe ? TeamColorMe : TeamColorOther).Text = castedData.TeamName ?? "";
        profileCard.ReplaceTeamIcon(teamBadge);
        profileCard.AlignName(userName, userTeamName);
        rankHolder.SetRank(castedData.Rank, RankHolder.NoLimit, Contests.ChestRanks);

        // The old decoration goes before the new name is written, and the new one is laid on after
        // it; otherwise one player's decoration could stay on another's name.
        userName.Undecorate();
        userName.Tinted(isMe ? NameColorMe : NameColorOther).Text = castedData.Name ?? "";
        userName.Decorate(castedData.GetNameDeco());
        score.SetNumber(castedData.Score);
        SetTextMaterial(score, isMe);
        return rewardHolder.SetData(rewardInfo);
    }

    /// <summary>
    /// Before any data is set the rank counts as 0.
    /// </summary>
    public override void SetRewardInfos(IReadOnlyList<RewardInfo> rewards) => rewardHolder.SetRewards(rewards, Data?.Rank ?? 0);

    [Template(nameof(LeagueItem))]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<LeagueItem>();
        row.bg = card;
        row.rankHolder = card.RankSign();
        row.profileCard = card.RowPicture();
        row.bubbleUpPos = card.Rect("Upper anchor", 0, 0).At(ListKit.PictureX, 38, ChildAlign.MiddleLeft);
        row.teamBadge = card.RowBadge(ListKit.NameX + 8).Sized(36, 36).Off();
        (row.userName, row.userTeamName) = card.RowNames(isMine: false, width: 226);
        row.rewardHolder = LeagueRewardHolder.Build(card, 72).At(-212, ListKit.FaceY, ChildAlign.MiddleRight);
        row.score = card.TokenCount(LeagueLook.Medal, -78, ListKit.FaceY, ChildAlign.MiddleRight).InNumberLetters();
        // Found through the score label, which must therefore stay a direct child of its
        // background image.
        row.scoreBg = row.score.transform.Parent!.Get<Image>()!;
        return card.gameObject;
    }
}

public sealed class LeagueItemCreator : VantrelRushItemCreator
{
    /// <summary>
    /// The name passed here must equal the template's, hence nameof in both places.
    /// </summary>
    public override VantrelRushItem? Create(RectTransform parentRT, VantrelItemData? data, RewardInfo? rewardInfo) =>
        CreateInternal<LeagueItem>(parentRT, nameof(LeagueItem), data, rewardInfo);
}

/// <summary>The league's table, which pins the player's row at any rank.</summary>
public class LeagueTableView : VantrelRushTableView
{
    readonly LeagueItemCreator itemCreator = new();

    protected override VantrelRushItemCreator ItemCreator => itemCreator;
    /// <summary>
    /// Asked of the helper at each reading, so it follows new data; null while the player has no
    /// entry.
    /// </summary>
    protected override VantrelItemData? MyItemData => VantrelLeagueHelper.GetMyData()?.myItemData;
}
