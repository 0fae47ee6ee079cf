/*
 * Fills one leaderboard row from its entry and opens the tooltip with a rank's rewards when its
 * chest is tapped. LocalDummyEventTableView copies the template from Build through a pool and
 * calls Bind, which must precede OnSetData because the prize is resolved from the bound content.
 * OnSetData then draws picture, name, rank, prize and points. As rows are reused for other
 * entries, each draw sets both the player's look and the rivals' look in full. The tooltip belongs
 * to the table, and OnClickChest borrows it.
 */
using NameDecoType = Orbolo.ProfileManager.NameDecoType;

namespace LocalDummyCommon;

/// <summary>One row of a race: rank, picture, name, prize and points.</summary>
public class LocalDummyEventUserItem : LocalDummyLeaderboardItem
{
    /// <summary>How far above its anchor the tooltip reaches, and its frame beyond that.</summary>
    const float BubbleTopLocalY = 93.5f, BubbleFrame = 42;

    [Bound] internal Image bg = null!, pointBg = null!, chestBtnImg = null!;
    [Bound] internal CustomButton chestBtn = null!;
    [Bound] internal ProfileCard profile = null!;
    [Bound] internal Label userName = null!, userPoint = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal RankHolder rankHolder = null!;
    [Bound] internal Sprite otherBg = null!, otherPointBg = null!, myBg = null!, myPointBg = null!;
    [Bound(Optional = true)] internal Sprite? chest_rank1, chest_rank2, chest_rank3;
    [Bound(Optional = true)] internal Transform? bubbleUpperTr, bubbleLowerTr;
    internal Tint otherNameColor = Pal.Ink, myNameColor = ItemNameColor.MyNameColor;

    PremiumTextHelper? premiumTextHelper;
    ILocalDummyEventContent? content;
    /// <summary>
    /// Belongs to the table and is shared by its rows, which both read and fill it. Null for a row
    /// bound without one, which then resolves its prize at each draw.
    /// </summary>
    [NotCopied] Dictionary<int, RewardInfo?>? knownPrizes;

    /// <summary>Decorates the name of a board's row, or else gives it the plain colour.</summary>
    public static void ApplyNameDeco(PremiumTextHelper? styler, Label label, LeaderboardEntry entry, Tint plain)
    {
        // The player's own decoration comes from the profile, not the entry; rivals carry theirs
        // in the entry.
        var deco = entry.IsUser ? ProfileManager.Instance.MyVisibleNameDeco : ResolveDummyNameDeco(entry.NameDeco, entry.GoldenName > 0);
        // The plain colour is used without a styler, after a failed decoration, or for NONE.
        // Decorate stands before the NONE test, so the styler is told of NONE as well.
        if (styler == null || !Decorate(styler, label, deco) || deco == NameDecoType.NONE)
            label.Color = plain;
    }

    /// <summary>Leaves the label's colour alone.</summary>
    public static void ApplyDummyNameDeco(Label label, int nameDeco, bool isGoldenName) =>
        Decorate(label.gameObject.GetOrAdd<PremiumTextHelper>(), label, ResolveDummyNameDeco(nameDeco, isGoldenName));

    /// <summary>
    /// A known decoration number wins over the golden flag. The flag counts when the number isn't
    /// known, and without it the name stays plain.
    /// </summary>
    public static NameDecoType ResolveDummyNameDeco(int nameDeco, bool isGoldenName) =>
        ProfileManager.IsKnownNameDeco((NameDecoType)nameDeco)
            ? (NameDecoType)nameDeco
            : isGoldenName ? NameDecoType.GOLDEN : NameDecoType.NONE;

    /// <summary>A row to copy from, switched off.</summary>
    /// <param name="chest">Names the picture of a rank's chest.</param>
    public static LocalDummyEventUserItem Build(Component parent, string token, Func<int, string> chest) =>
        Build<LocalDummyEventUserItem>(parent, token, chest);

    /// <summary>
    /// The type parameter lets a subclass row take over this layout and add its own parts.
    /// </summary>
    public static T Build<T>(Component parent, string token, Func<int, string> chest) where T : LocalDummyEventUserItem, new()
    {
        var row = ListKit.RowCard(isMine: false).Off();
        row.transform.SetParent(parent.transform, keepWorld: false);
        var item = row.Add<T>();
        item.bg = row;
        item.otherBg = Sprites.Get("list_bg")!;
        item.myBg = Sprites.Get("list_bg_me2")!;
        item.otherPointBg = Sprites.Get("list_info_bg")!;
        item.myPointBg = Sprites.Get("list_info_bg_me")!;

        item.rankHolder = row.RankSign();

        // The card remembers where the name ends, so both stand on something that keeps its measures whatever the list does to the row.
        var player = row.Rect("Player", 0, 0).At(0, 0, ChildAlign.MiddleLeft);
        item.profile = player.PlayerPicture(76).At(ListKit.PictureX, ListKit.FaceY, ChildAlign.MiddleLeft);
        item.userName = player.Label("", new(29, Pal.Ink), 220).Pivot(0, .5f).At(ListKit.NameX, ListKit.FaceY, ChildAlign.MiddleLeft);
        item.userName.Aligned(TextAlign.Left).ReadsTags = false;
        item.userPoint = row.TokenCount(token, -82, ListKit.FaceY, ChildAlign.MiddleRight, width: 132);
        // TokenCount returns the label, so its background is found as the label's parent; a change
        // of nesting there would break this.
        item.pointBg = item.userPoint.transform.Parent!.Get<Image>()!;

        var prize = row.Rect("Prize", 84, 84).At(-216, ListKit.FaceY, ChildAlign.MiddleRight);
        // Shares its place with the chest below; DrawRankReward switches on at most one of the
        // two.
        item.rewardDrawer = prize.RewardCell().Scaled(.74f);
        item.chestBtnImg = prize.Icon(chest(1), 84).Named("Chest");
        item.chestBtn = item.chestBtnImg.AsButton();
        item.chest_rank1 = Sprites.Get(chest(1));
        item.chest_rank2 = Sprites.Get(chest(2));
        item.chest_rank3 = Sprites.Get(chest(3));
        // The bubble becomes a child of one of these two points, so moving them moves the tooltip.
        item.bubbleUpperTr = prize.Rect("Upper anchor", 0, 0).At(0, 38);
        item.bubbleLowerTr = prize.Rect("Lower anchor", 0, 0).At(0, -38);
        return item;
    }

    /// <param name="prizes">Where the rows of one list keep the prize of each rank.</param>
    public void Bind(ILocalDummyEventContent? value, Dictionary<int, RewardInfo?>? prizes = null) =>
        (content, knownPrizes) = (value, prizes);

    /// <summary>
    /// The content has the first say in turning raw rewards into shown ones. When it is absent or
    /// answers null, the raw list is used, without null entries, empty ids and counts of 0 or less.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    public virtual List<RewardInfo> ToRewardInfos()
    {
        if (!HasRankReward)
            return [];
        return content?.ResolveRankRewards(RankRewards, Entry.Rank)
            ?? [.. RankRewards!.Where(raw => raw is { rewardId.Length: > 0, count: > 0 })
                .Select(raw => new RewardInfo(raw.rewardId, raw.count))];
    }

    /// <summary>
    /// The first reward stands for the rank, as the row has room for one; the others don't appear
    /// in the cell.
    /// </summary>
    public RewardInfo? ToRewardInfo() => LocalDummyRankReward.HasRankReward(RankRewards) ? ToRewardInfos().FirstOrDefault() : null;

    protected override void OnCreate() => premiumTextHelper = userName.gameObject.GetOrAdd<PremiumTextHelper>();

    /// <summary>
    /// Not in OnSetData, which runs for each entry the row is given and would add the handler again
    /// and again.
    /// </summary>
    protected override void OnStart() => chestBtn.Clicked.Add(OnClickChest);

    /// <summary>
    /// A row that is switched off may return with another player's name, so the decoration is taken
    /// off here.
    /// </summary>
    protected override void OnDisable() => premiumTextHelper.Live()?.ClearNameDeco();

    protected override ZelqResult OnSetData()
    {
        var isMe = Entry.IsUser;
        bg.Sprite = isMe ? myBg : otherBg;
        pointBg.Sprite = isMe ? myPointBg : otherPointBg;
        if (isMe)
        {
            // The player's own row shows the local profile, so a picture or name changed since the
            // board was loaded appears at once.
            profile.SetMyData();
            profile.SetEmblem(CollectionManager.Profile.equippedEmblem, ProfileCard.EmblemAnchor.FrameRight);
        }
        else
        {
            profile.SetData(Entry.AvatarIdx, Entry.FrameIdx);
        }
        profile.AlignName(userName);

        RtlTextHelper.SetText(userName, isMe ? ProfileManager.Instance.CachedName : Entry.Nickname);
        ApplyNameDeco(premiumTextHelper, userName, Entry, isMe ? myNameColor : otherNameColor);
        // Goes through the same method that handles a change of the displayed rank, so both draw
        // the sign alike.
        OnDisplayRankChanged(Entry.Rank);
        DrawRankReward();
        userPoint.SetNumber(Entry.Score);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Changes the rank sign alone; prize and chest stay those of Entry.Rank. Ranks 1 to 3 get a
    /// medal.
    /// </summary>
    protected override ZelqResult OnDisplayRankChanged(int rank) => rankHolder.SetRank(rank, RankHolder.NoLimit, medalMaxRank: 3);

    /// <summary>Null where the row shows its one prize instead.</summary>
    protected virtual Sprite? GetChestSprite(int rank) => rank switch { 1 => chest_rank1, 2 => chest_rank2, 3 => chest_rank3, _ => null };

    static bool Decorate(PremiumTextHelper styler, Label label, NameDecoType deco)
    {
        var result = styler.ApplyNameDeco(label, deco);
        // Runs after a failed decoration too, before the result is passed on.
        styler.Refresh();
        return !result.HasError();
    }

    RewardInfo? Prize()
    {
        if (knownPrizes is null)
            return ToRewardInfo();
        // Null is stored as well, so a rank found to have no prize isn't resolved again by the
        // next row. The table empties the dictionary when it is bound anew.
        return knownPrizes.TryGetValue(Entry.Rank, out var known) ? known : knownPrizes[Entry.Rank] = ToRewardInfo();
    }

    void DrawRankReward()
    {
        var chest = GetChestSprite(Entry.Rank);
        // The prize is looked up only where no chest is shown. A rank from 1 to 3 whose chest
        // picture is missing therefore falls back to its prize, and a rank with neither leaves the
        // place empty.
        var reward = chest is null && HasRankReward ? Prize() : null;
        chestBtn.gameObject.SetActive(chest is not null);
        rewardDrawer.gameObject.SetActive(reward is not null);
        if (chest is not null)
            chestBtnImg.Sprite = chest;
        if (reward is not null)
            rewardDrawer.DrawNewReward(reward);
    }

    void OnClickChest()
    {
        // Rewards and table are checked before the bubble is asked for, so a tap that has nothing
        // to show doesn't disturb one that is open.
        if (bubbleUpperTr == null || ToRewardInfos() is not { Count: > 0 } rewards
            || GetInParents<LocalDummyEventTableView>().Live() is not { } view)
            return;
        var below = OpensBelow(view.Viewport);
        if (view.GetRewardBubble().Live() is not { } bubble)
            return;

        // The lower anchor can't be null here, because OpensBelow answers true only if it exists.
        bubble.transform.SetParent(below ? bubbleLowerTr : bubbleUpperTr, keepWorld: false);
        // The bubble may come from another row or the pool, so its scale and position are reset
        // under the new parent.
        bubble.Scaled(1).transform.LocalPosition = Vector3.Zero;
        var vertical = below ? VerticalPosition.Below : VerticalPosition.Above;
        var horizontal = bubble.GetAutoHorizontalPosition();
        bubble.SetTransform(vertical, horizontal);
        bubble.Show(rewards);
        // Measured after Show, when the rewards are in the bubble. An offset of 0 means it fits
        // already; otherwise it is placed again, shifted by that much.
        if (bubble.GetContentOffsetToFit(view.Viewport) is not 0 and var offset)
            bubble.SetTransform(vertical, horizontal, offset);
    }

    /// <summary>
    /// The bubble would reach 93.5 + 42 = 135.5 units above the upper anchor. If that point, in
    /// world space, lies higher than the viewport's top edge, it opens below. Without a viewport or
    /// a lower anchor it opens above.
    /// </summary>
    bool OpensBelow(RectTransform? viewport) => viewport != null && bubbleLowerTr != null
        && bubbleUpperTr!.ToWorld(new(0, BubbleTopLocalY + BubbleFrame, 0)).Y > viewport.ToWorld(new(0, viewport.Rect.Max.Y, 0)).Y;
}
