namespace ZelqPlatform.VantrelRush.Template;

/// <summary>One step of the rush's podium: a player, his tokens and what his place wins.</summary>
public class SeasonalRushPodiumRankInfo : Component
{
    public const float AppearSeconds = .2f;

    const float defaultRewardScale = .9f, frameRewardScale = .7f;

    [Bound] internal GameObject outlineMe = null!, rewardGroup = null!;
    [Bound] internal Label userNameText = null!, scoreText = null!;
    [Bound] internal ItemCountHandler coinItem = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;

    /// <summary>What an empty step doesn't show, besides its picture.</summary>
    [Bound] internal GameObject rewardInfo = null!;

    /// <summary>Stands on a step that nobody has taken yet.</summary>
    [Bound] internal GameObject vacancy = null!;

    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal Transform profileGroup = null!;

    [NotCopied] List<RewardInfo> rewardList = [];
    int rewardRank;

    public Transform? SingleRewardCell
    {
        get
        {
            if (rewardList is not [var only] || !rewardGroup.ActiveSelf)
                return null;
            var cell = only.ItemId == "coin" ? CoinCell : rewardDrawer.transform;
            return cell.gameObject.ActiveInHierarchy ? cell : null;
        }
    }

    Transform CoinCell => coinItem.transform.Parent!;

    protected override void OnDisable() => userNameText.Undecorate();

    public void ToggleObject(bool isShow)
    {
        rewardInfo.SetActive(isShow);
        vacancy.SetActive(!isShow);
        profileGroup.SetShown(isShow);
    }

    public void SetProfile(bool isMe, SeasonalRushItemData entry) =>
        profileCard.ShowPlayer(isMe, CommonDBPrefs.IsReady ? entry.Common : null);

    /// <param name="rank">From 0.</param>
    public ZelqResult SetData(
        string? userName, int score, int rank, ProfileManager.NameDecoType nameDeco, bool isMe, List<RewardInfo>? rewardDatas)
    {
        rewardList = EventRewardChestPreview.ResolveRewards(rewardDatas);
        rewardRank = rank + 1;
        userNameText.Text = userName ?? "";
        scoreText.SetNumber(score);
        userNameText.Decorate(nameDeco);
        outlineMe.SetActive(isMe);
        return SetRewardUI();
    }

    /// <param name="init">True for their full size, false for none.</param>
    public void SetDestAnim(bool init) => profileGroup.LocalScale = userNameText.transform.LocalScale = init ? Vector3.One : Vector3.Zero;

    public void ShowRankAnim()
    {
        _ = Tween.Scale(profileGroup, 1, AppearSeconds);
        _ = Tween.Scale(userNameText, 0, 1, AppearSeconds);
    }

    ZelqResult SetRewardUI()
    {
        EventRewardChestPreview.Clear(rewardDrawer.ItemImage);
        rewardGroup.SetActive(rewardList.Count > 0);
        CoinCell.SetShown(false);
        var isChest = rewardDrawer.DrawEventChest(rewardList, EventRewardChestKind.SeasonalTournament, rewardRank);
        rewardDrawer.Scaled(defaultRewardScale).SetShown(isChest);
        if (isChest)
            return ZelqResult.Success;

        foreach (var reward in rewardList)
        {
            if (reward.ItemId == "coin")
            {
                CoinCell.SetShown(true);
                coinItem.SetCountText(reward.Count);
                continue;
            }
            rewardDrawer.Scaled(reward.IsProfileFrame ? frameRewardScale : defaultRewardScale).SetShown(true);
            rewardDrawer.DrawNewReward(reward);
        }
        return ZelqResult.Success;
    }

    /// <param name="place">From 1.</param>
    internal static SeasonalRushPodiumRankInfo Build(PodiumStep step, int place)
    {
        var slot = step.Root.Add<SeasonalRushPodiumRankInfo>();
        slot.userNameText = step.Name;
        slot.scoreText = step.Score.WithSeasonToken();
        slot.profileGroup = step.Avatar.Rect("Player");
        slot.profileCard = slot.profileGroup.PlayerPicture(104);

        var vacancy = step.Avatar.Rect("Vacancy").Off();
        vacancy.Icon("disc", 96).Tinted(Pal.LagoonDeep with { A = .5f }).Icon("mark_person", 62).Tinted(Pal.White with { A = .9f });
        vacancy.Halo(200, KeyColour.Honey.Light with { A = .5f }).At(0, -164);
        vacancy.Icon($"list_medal_{place:00}", 116).At(0, -168);
        slot.vacancy = vacancy.gameObject;

        var mine = step.Name.transform.Parent!.Box("card_mine", 0, 0).Fill().Off();
        mine.transform.SetAsFirstSibling();
        slot.outlineMe = mine.gameObject;

        slot.rewardInfo = step.Facts.Off().gameObject;
        var group = step.Prize.Rect("Prize").Scaled(step.Prize.SizeDelta.X / 82);
        slot.rewardGroup = group.gameObject;
        slot.rewardDrawer = group.RewardCell();
        var count = group.Icon("img_coin_15", 76).Off().Label("", new(26, Pal.White), 100).At(0, -30).InkOutlined();
        slot.coinItem = count.With<ItemCountHandler>(coins => coins.countText = count);
        return slot;
    }
}
