namespace ZelqPlatform.BandChest;

/// <summary>A member in the chest's ranking, with his lanterns and the reward of his rank.</summary>
public class BandChestUserListItem : Component, IPointerClick
{
    const int HighestRank = 1000;

    [Bound] internal Image bg = null!, infoBg = null!;
    [Bound] internal TeamBattleTitleView teamBattleTitleView = null!;
    [Bound] internal NameLayout nameLayout = null!;
    [Bound] internal RankHolder rankHolder = null!;
    [Bound] internal Label memberName = null!, starCount = null!;
    [Bound] internal Orbolo.RewardDrawer privateReward = null!;
    [Bound] internal ProfileCard profileCard = null!;

    [NotCopied] TeamChestMember? member;

    protected override void OnDisable() => memberName.Get<PremiumTextHelper>().Live()?.ClearNameDeco();

    /// <summary>Drawing the player's own row notes his rank.</summary>
    public ZelqResult SetData(int index, TeamChestMember member)
    {
        this.member = member;
        var manager = BandChestManager.Instance;
        var isMe = member.UserId == TeamDBController.Instance.MyData.UId;
        var didContribute = member.ContributedPointCount > 0;
        if (isMe)
            manager.CachedRank = didContribute ? index + 1 : BandChestManager.NoRank;

        ApplyMemberVisual(member, isMe);
        teamBattleTitleView.Apply(TeamDBController.Instance.MyData.TeamId, member.UserId);
        nameLayout.UpdateLayout();
        rankHolder.SetRank(index + 1, HighestRank, TeamChestSeasonStatus.PrivateRewardRankLimit);
        starCount.SetNumber(member.ContributedPointCount);
        var prize = didContribute ? manager.Progress.PrivateRewardsInfo?.ElementAtOrDefault(index)?.ToRewards().FirstOrDefault() : null;
        privateReward.SetShown(prize is not null);
        return prize is null ? ZelqResult.Success : privateReward.DrawNewReward(prize);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (TeamDBController.Instance.FindMember(member?.UserId) is { } teammate)
            transform.GetComponentInParentRecursive<ITeamMemberClickListener>()?.OnClickTeamMember(teammate, profileCard.transform.Position);
    }

    void ApplyMemberVisual(TeamChestMember member, bool isMe)
    {
        var teammate = TeamDBController.Instance.FindMember(member.UserId);
        bg.Sprite = SpriteCacheHelper.Get(isMe ? "list_bg_me2" : "list_bg");
        infoBg.Sprite = SpriteCacheHelper.Get(isMe ? "list_info_bg_me" : "list_info_bg");
        profileCard.ShowListed(isMe, teammate?.Common);
        profileCard.AlignName(memberName);
        memberName.Decorator().ClearNameDeco();
        memberName.Color = isMe ? ItemNameColor.MyNameColor : Pal.Ink;
        memberName.Text = member.DisplayName ?? "";
        if (teammate is { } known)
            memberName.Decorator().ApplyNameDeco(memberName, known.GetNameDeco());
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
        row.privateReward = card.RewardCell().At(-208, ListKit.FaceY + 2, ChildAlign.MiddleRight).Scaled(.72f);
        row.starCount = card.TokenCount(BandChestLook.Lantern, -76, ListKit.FaceY, ChildAlign.MiddleRight);
        row.infoBg = row.starCount.transform.Parent!.Get<Image>()!;
        return card.gameObject;
    }
}

/// <summary>Leads from a row to that teammate's profile.</summary>
public class BandChestHoverBubble : RowBubble
{
    protected override void OnChosen(object? data)
    {
        var team = TeamDBController.Instance.TeamData;
        if (data is TeamMember member)
            ShowProfile(member.Common, member.UserName, member.TeamId, team.Name, team.BadgeIndex, member.Level);
    }
}
