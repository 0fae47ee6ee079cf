namespace ZelqPlatform.VantrelRush.Template;

/// <summary>A row of the rush's list: rank, picture, name and tokens.</summary>
public class SeasonalRushItem : VantrelRushItem
{
    public const string TemplateName = "SeasonalRushUserItem";

    [Bound] internal Image bg = null!, infoBg = null!;
    [Bound] internal Label rank = null!, userName = null!, userTeamName = null!, score = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal Sprite bgOther = null!, bgMe = null!, infoBgOther = null!, infoBgMe = null!;

    internal Tint otherNameColor = Pal.Ink, myNameColor = ItemNameColor.MyNameColor;

    public override Vector2 MyPosition => PlaceOf(profileCard);
    public override Vector2 MyPositionUp => PlaceOf(bg);

    protected override void OnDisable() => userName.Undecorate();

    public override ZelqResult SetData(VantrelItemData data, RewardInfo? rewardInfo)
    {
        if (DebugWrapper.CheckAssert(data is SeasonalRushItemData, static () => "SeasonalRushItem.SetData::invalid param"))
            return ZelqResult.Failure;

        base.SetData(data, rewardInfo);
        var castedData = (SeasonalRushItemData)data;
        var isMe = IsMyItem;
        userName.Undecorate();
        bg.Sprite = isMe ? bgMe : bgOther;
        infoBg.Sprite = isMe ? infoBgMe : infoBgOther;
        profileCard.ShowListed(isMe, castedData.Common);
        userName.Color = isMe ? myNameColor : otherNameColor;
        profileCard.AlignName(userName, userTeamName);
        SetTextMaterial(rank, isMe);
        SetTextMaterial(score, isMe);
        userName.Text = castedData.Name ?? "";
        userName.Decorate(castedData.GetNameDeco());
        score.SetNumber(castedData.Score);
        rank.SetNumber(castedData.Rank);
        return ZelqResult.Success;
    }

    [Template(TemplateName)]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<SeasonalRushItem>();
        row.bg = card;
        row.bgOther = Sprites.Get("list_bg");
        row.bgMe = Sprites.Get("list_bg_me2");
        row.infoBgOther = Sprites.Get("list_info_bg");
        row.infoBgMe = Sprites.Get("list_info_bg_me");
        row.rank = card.Label("", new(34, Pal.White), 72).At(46, ListKit.FaceY, ChildAlign.MiddleLeft);
        row.profileCard = card.RowPicture();
        (row.userName, row.userTeamName) = card.RowNames(isMine: false, width: 290);
        row.userTeamName.Off();
        row.score = card.TokenCount(SeasonalRushLook.Token, -84, ListKit.FaceY, ChildAlign.MiddleRight, 136)
            .InNumberLetters()
            .WithSeasonToken();
        row.infoBg = row.score.transform.Parent!.Get<Image>()!;
        return card.gameObject;
    }
}

public sealed class SeasonalRushItemCreator : VantrelRushItemCreator
{
    public override VantrelRushItem? Create(RectTransform parentRT, VantrelItemData? data, RewardInfo? rewardInfo) =>
        CreateInternal<SeasonalRushItem>(parentRT, SeasonalRushItem.TemplateName, data, null);
}

/// <summary>The list below the rush's podium. One of its rows may be a divider.</summary>
public class SeasonalRushTableView : VantrelRushTableView
{
    readonly SeasonalRushItemCreator itemCreator = new();

    GameObject? divideLine;
    int divideLineIdx = -1;

    protected override VantrelRushItemCreator ItemCreator => itemCreator;

    /// <summary>Who stands on the podium needs no pinned row.</summary>
    protected override VantrelItemData? MyItemData =>
        VantrelRushHelper.GetMyData() is { rank: > Contests.ChestRanks } mine ? mine.myItemData : null;

    protected override int MyRowIndex
    {
        get
        {
            var index = itemDatas.FindIndex(static entry => entry.UserId == TrovaneHelper.UserId);
            return divideLineIdx >= 0 && index >= divideLineIdx ? index + 1 : index;
        }
    }

    /// <param name="index">Its place among the rows; negative for none.</param>
    public ZelqResult SetDivideLine(GameObject line, int index)
    {
        divideLine = line;
        divideLineIdx = index;
        // The list switches it on when its place comes into view.
        line.SetActive(false);
        return ZelqResult.Success;
    }

    protected override int TableViewOnGetTotalCellItemCount() => itemDatas.Count + (divideLineIdx >= 0 ? 1 : 0);

    protected override Vector2 TableViewOnGetCellItemSize(int index) =>
        index == divideLineIdx ? divideLine!.rect.Size : base.TableViewOnGetCellItemSize(index);

    protected override GameObject? TableViewOnGetCellItem(int index)
    {
        if (index != divideLineIdx)
            return base.TableViewOnGetCellItem(divideLineIdx >= 0 && index > divideLineIdx ? index - 1 : index);
        divideLine!.SetActive(true);
        return divideLine;
    }

    protected override void TableViewOnReleaseCellItem(GameObject row)
    {
        if (row == divideLine)
            row.SetActive(false);
        else
            base.TableViewOnReleaseCellItem(row);
    }
}
