using ZelqPlatform.VantrelWeekly;
using ZelqPlatform.Marquel;

namespace Orbolo.VantrelWeekly;

/// <summary>A player of the group, as a card.</summary>
public class WeeklyDerbyItem : CustomUIBehaviour
{
    public const float Width = 124, Height = 136;

    [Bound] internal Label userName = null!, scoreText = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound(Optional = true)] internal RankHolder? rankHolder;

    /// <summary>Takes the colour of the player's own card.</summary>
    [Bound] internal Image bgImg = null!;

    protected override void OnDisable() => userName.Get<PremiumTextHelper>().Live()?.ClearNameDeco();

    public void SetData(int placeRank, VantrelWeeklyLeaderboardData? data, bool isMe)
    {
        if (data is null)
            return;
        var common = CommonDBData.Create(new(data.commonInt), null, new(data.commonString));
        userName.Text = data.name ?? "";
        scoreText.SetNumber(data.score);
        bgImg.Sprite = Sprites.Get(isMe ? "card_mine" : "card");
        rankHolder.Live()?.SetRank(placeRank, RankHolder.NoLimit, Contests.ChestRanks);
        profileCard.ShowPlayer(isMe, common);
        userName.Decorator().ApplyNameDeco(userName, ProfileExtension.GetNameDecoInternal(isMe ? TrovaneHelper.UserId : "", common));
    }

    internal static WeeklyDerbyItem AddTo(Image card)
    {
        var item = card.Add<WeeklyDerbyItem>();
        item.bgImg = card;
        item.profileCard = card.PlayerPicture(60).At(16, 30);
        item.rankHolder = card.RankSign().At(-38, 36).Scaled(.62f);
        item.userName = card.PlainName(19, Width - 16).At(0, -14);
        card.Icon(WeeklyDerbyLook.Token, 28).At(-24, -42);
        item.scoreText = card.Label("", new(24, Pal.Ink), 56).At(20, -42);
        return item;
    }

    [Template(nameof(WeeklyDerbyItem))]
    static GameObject Build()
    {
        var cell = GameObject.Rect(nameof(WeeklyDerbyItem)).rect.Sized(Width, Height).Add<Image>();
        cell.Mode = ImageMode.Sliced;
        return AddTo(cell).gameObject;
    }
}

/// <summary>A step of the podium, with its prize.</summary>
public class WeeklyDerbyLeaderboardRankerItem : WeeklyDerbyItem
{
    [Bound] internal Label userTeamName = null!;
    [Bound] internal WeeklyDerbyRewardView rewardView = null!;

    [NotCopied] public Action<string, VantrelWeeklyLeaderboardData, Transform>? OnProfileClicked;
    [NotCopied] WeeklyDerbyEntry entry;

    public bool IsMe => entry.IsMe;

    /// <param name="player">Without data the step stands empty.</param>
    public void SetData(int placeRank, WeeklyDerbyEntry player, IReadOnlyDictionary<string, int>? reward)
    {
        entry = player;
        profileCard.SetShown(false);
        (userName.Text, scoreText.Text, bgImg.Sprite) = ("-", "-", Sprites.Get("card"));
        userTeamName.Text = player.Data?.teamInfo.teamName ?? "";
        SetData(placeRank, player.Data, player.IsMe);
        rewardView.SetReward(placeRank, WeeklyDerbyManager.RewardsOf(placeRank, reward));
    }

    internal static WeeklyDerbyLeaderboardRankerItem AddTo(PodiumStep step)
    {
        var item = step.Root.Add<WeeklyDerbyLeaderboardRankerItem>();
        (item.userName, item.userTeamName, item.scoreText) = (step.Name, step.Team, step.Score);
        item.bgImg = step.Name.transform.Parent!.Get<Image>()!;
        item.profileCard = step.Avatar.PlayerPicture(104);
        item.rewardView = WeeklyDerbyRewardView.Build(step.Prize, step.Prize.SizeDelta.X);
        step.Root.Rect("Profile", 200, 190).At(0, 10).Add<Image>().Tinted(Tint.Clear).AsButton().OnClick(item.OnClickProfile);
        return item;
    }

    void OnClickProfile()
    {
        if (entry is { IsMe: false, Data: { } data })
            OnProfileClicked?.Invoke(entry.UserId, data, bgImg.transform);
    }
}

/// <summary>The podium.</summary>
public class WeeklyDerbyLeaderboardRankerItemHolder : Component
{
    [Bound] internal WeeklyDerbyLeaderboardRankerItem[] items = [];

    [NotCopied] public Action<string, VantrelWeeklyLeaderboardData, Transform>? OnItemProfileClicked;

    /// <summary>The prize on the player's own step, if he has one.</summary>
    public WeeklyDerbyRewardView? MyReward => items.FirstOrDefault(static item => item.IsMe).Live()?.rewardView;

    public void SetData(IReadOnlyList<WeeklyDerbyEntry> top3, Dictionary<string, Dictionary<string, int>>? rewardInfo)
    {
        foreach (var (i, item) in items.Index())
        {
            item.OnProfileClicked = OnItemProfileClicked;
            item.SetData(i + 1, top3.ElementAtOrDefault(i), VantrelCommon.RowOf(rewardInfo, i + 1));
        }
    }
}

public static class WeeklyDerbyItemAdapter
{
    /// <summary>An entry as the rows of the leaderboard take it.</summary>
    public static MarquelPlayerItemData? ToMarquel(string userId, VantrelWeeklyLeaderboardData? data)
    {
        if (data is null)
            return null;
        var metaData = new Dictionary<string, object?>();
        if (!string.IsNullOrWhiteSpace(data.teamInfo.teamName))
            metaData["teamInfo"] = new Dictionary<string, object?>
            {
                ["teamId"] = data.teamInfo.teamId ?? "",
                ["teamName"] = data.teamInfo.teamName,
                ["metaData"] = new Dictionary<string, object?> { ["badgeIndex"] = data.teamInfo.teamBadge },
            };

        var item = new MarquelPlayerItemData();
        item.SetData(new PlayerItemData
        {
            userId = userId,
            name = data.name,
            score1 = data.score,
            country = "",
            metaData = metaData,
            commonInt = data.commonInt,
            commonFloat = data.commonFloat,
            commonString = data.commonString,
        }, Math.Max(data.rank, 1));
        return item;
    }
}
