/*
 * Fills one row of the ranking and passes clicks on it to the popup. SetData receives a zero-based
 * place, notes the player's own rank in BandChestManager, then draws the member's look, title,
 * rank, points and prize. Rows can be filled again with another member, so each step also clears
 * or hides what the last one left. Build makes the row's template, and BandChestHoverBubble opens
 * a teammate's profile.
 */
namespace ZelqPlatform.BandChest;

/// <summary>A member in the chest's ranking, with his lanterns and the reward of his rank.</summary>
public class BandChestUserListItem : Component, IPointerClick
{
    const int HighestRank = 1000;

    [Bound] internal Image bg = null!, infoBg = null!, privateRewardIcon = null!;
    [Bound] internal TeamBattleTitleView teamBattleTitleView = null!;
    [Bound] internal NameLayout nameLayout = null!;
    [Bound] internal RankHolder rankHolder = null!;
    [Bound] internal Label memberName = null!, starCount = null!, privateRewardCountLabel = null!;
    [Bound] internal ProfileCard profileCard = null!;

    [NotCopied] TeamChestMember? member;

    protected override void OnDisable() => memberName.Undecorate();

    /// <summary>Drawing the player's own row notes his rank.</summary>
    public ZelqResult SetData(int index, TeamChestMember? member)
    {
        if (!Validator.Validate(member is not null, "BandChestUserListItem :: SetData :: bandChestMember is null."))
            return ZelqResult.Failure;
        this.member = member;
        var manager = BandChestManager.Instance;
        // A place of -1 would draw rank 0. With a single member the place can only be the first,
        // so it becomes 0 and the rank 1.
        if (index == -1 && manager.Progress.Members is { Count: 1 })
            index = 0;
        var isMe = member.UserId == TeamDBController.Instance.MyData.UId;
        var didContribute = member.ContributedPointCount > 0;
        // A member without points has a row but no rank: at index 2 the noted rank is 3 with
        // points and NoRank without. The popup relies on this when it checks for claimable rewards
        // after drawing the list.
        if (isMe)
            manager.CachedRank = didContribute ? index + 1 : BandChestManager.NoRank;

        ApplyMemberVisual(member, isMe);
        teamBattleTitleView.Apply(TeamDBController.Instance.MyData.TeamId, member.UserId);
        nameLayout.UpdateLayout();
        rankHolder.SetRank(index + 1, HighestRank, TeamChestSeasonStatus.PrivateRewardRankLimit);
        starCount.SetNumber(member.ContributedPointCount);
        ApplyPrivateReward(index, didContribute);
        return ZelqResult.Success;
    }

    public void OnPointerClick(PointerEvent e)
    {
        // A member who is no longer found in the team makes the click do nothing. The listener is
        // looked up among the parents, where BandChestPopup implements it, so the row holds no
        // reference to the popup.
        if (TeamDBController.Instance.FindMember(member?.UserId) is { } teammate)
            transform.GetComponentInParentRecursive<ITeamMemberClickListener>()?.OnClickTeamMember(
                teammate, profileCard.transform.Position);
    }

    /// <summary>
    /// Fire and bomb share one picture. An id not listed here gives null, and ApplyPrivateReward
    /// then disables the image but still writes the count.
    /// </summary>
    static string? IconOf(string itemId) => itemId switch
    {
        "coin" => "img_coin_15",
        "fire" => "icon_bomb",
        "lightning" or "beam" or "bomb" or "rainbow" => $"icon_{itemId}",
        _ => null,
    };

    void ApplyPrivateReward(int index, bool didContribute)
    {
        // The place in PrivateRewardsInfo is taken as the rank, so index 0 reads the first entry.
        // No points, no list or an index outside it give null, which hides the icon and count
        // through their shared parent. Just the first item of a reward is shown.
        var reward = didContribute ? BandChestManager.Instance.Progress.PrivateRewardsInfo?.ElementAtOrDefault(index) : null;
        var prize = reward?.ToRewards().FirstOrDefault();
        privateRewardIcon.transform.Parent.SetShown(prize is not null);
        if (prize is null)
            return;
        privateRewardIcon.Sprite = IconOf(prize.ItemId) is { } icon ? SpriteCacheHelper.Get(icon) : null;
        privateRewardIcon.Enabled = privateRewardIcon.Sprite is not null;
        privateRewardCountLabel.SetNumber(prize.Count);
    }

    void ApplyMemberVisual(TeamChestMember member, bool isMe)
    {
        var teammate = TeamDBController.Instance.FindMember(member.UserId);
        bg.Sprite = SpriteCacheHelper.Get(isMe ? "list_bg_me2" : "list_bg");
        infoBg.Sprite = SpriteCacheHelper.Get(isMe ? "list_info_bg_me" : "list_info_bg");
        profileCard.ShowListed(isMe, teammate?.Common);
        profileCard.AlignName(memberName);
        // Clears the previous member's decoration before the new colour and text are set; a member
        // not found in the team then stays undecorated.
        memberName.Undecorate();
        memberName.Color = isMe ? ItemNameColor.MyNameColor : Pal.Ink;
        memberName.Text = member.DisplayName ?? "";
        if (teammate is { } known)
            memberName.Decorate(known.GetNameDeco());
    }

    [Template(nameof(BandChestUserListItem))]
    static GameObject Build()
    {
        var card = ListKit.RowCard(isMine: false);
        var row = card.Add<BandChestUserListItem>();
        row.bg = card;
        row.rankHolder = card.RankSign();
        row.profileCard = card.RowPicture();
        (row.memberName, var teamName) = card.RowNames(isMine: false);
        teamName.Off();
        (row.teamBattleTitleView, row.nameLayout) = TeamBattleTitleView.BuildUnder(row.memberName);
        var reward = card.Rect("Reward", 64, 64).At(-208, ListKit.FaceY, ChildAlign.MiddleRight);
        row.privateRewardIcon = reward.Icon("icon_lightning", 64);
        row.privateRewardCountLabel = reward.Label("", new(24, Pal.White), 56).InkOutlined().At(22, -20);
        row.starCount = card.TokenCount(BandChestLook.Lantern, -76, ListKit.FaceY, ChildAlign.MiddleRight);
        // The count label's parent is its background, whose sprite ApplyMemberVisual swaps for the
        // player's own row.
        row.infoBg = row.starCount.transform.Parent!.Get<Image>()!;
        return card.gameObject;
    }
}

/// <summary>Leads from a row to that teammate's profile.</summary>
public class BandChestHoverBubble : RowBubble
{
    /// <summary>
    /// Data of another type opens nothing. Team name and badge come from the player's own team, as
    /// the rows show teammates.
    /// </summary>
    protected override void OnChosen(object? data)
    {
        var team = TeamDBController.Instance.TeamData;
        if (data is TeamMember member)
            ShowProfile(member.Common, member.UserName, member.TeamId, team.Name, team.BadgeIndex, member.Level);
    }
}
