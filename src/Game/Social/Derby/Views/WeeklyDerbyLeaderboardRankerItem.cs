/*
 * Fills the podium from the sorted entries of a group, and turns an entry into the item that the
 * leaderboard rows take. The holder goes through its steps in order of place and hands each one
 * its entry, its reward row and the profile handler. A step clears itself, lets the base card draw
 * the player, then adds team, badge and prize. The entry it keeps decides later whose prize is
 * played and whether a tap opens a profile.
 */
using ZelqPlatform.Marquel;
using ZelqPlatform.VantrelWeekly;

namespace Orbolo.VantrelWeekly;

/// <summary>A step of the podium, with its prize.</summary>
public class WeeklyDerbyLeaderboardRankerItem : WeeklyDerbyItem
{
    const string NoTeamBadge = "img_teamBadge_empty";
    const float AvatarTop = 105;

    [Bound] internal Label userTeamName = null!;
    [Bound] internal Image teamBadge = null!;
    [Bound] internal WeeklyDerbyRewardView rewardView = null!;

    [NotCopied] public Action<string, VantrelWeeklyLeaderboardData, Transform>? OnProfileClicked;
    /// <summary>
    /// Replaced at the start of SetData; IsMe and the profile tap read it, so they speak of the
    /// player drawn last.
    /// </summary>
    [NotCopied] WeeklyDerbyEntry entry;

    public bool IsMe => entry.IsMe;

    /// <param name="player">Without data the step stands empty.</param>
    public void SetData(int placeRank, WeeklyDerbyEntry player, IReadOnlyDictionary<string, int>? reward)
    {
        entry = player;
        // Cleared first, because the base SetData returns at once without data and would leave the
        // player who stood here before.
        profileCard.SetShown(false);
        userName.Text = scoreText.Text = "-";
        SetBackgrounds(placeRank, isMe: false);
        glowRoot.Live()?.SetActive(false);
        SetData(placeRank, player.Data, player.IsMe, useFullText: true);

        var team = player.Data?.teamInfo;
        // A player without a team gets a blank team name and the empty badge; the badge is hidden
        // altogether when nobody stands on the step.
        var hasTeam = !string.IsNullOrWhiteSpace(team?.teamName);
        userTeamName.Text = hasTeam ? team!.teamName! : "";
        teamBadge.Sprite = SpriteCacheWrapper.Get(hasTeam ? TeamDBController.GetTeamBadgeSpriteKey(team!.teamBadge) : NoTeamBadge).Data;
        teamBadge.SetShown(player.Data is not null);
        // Runs without data too, so an empty step still shows what its place would win.
        rewardView.SetReward(placeRank, WeeklyDerbyManager.RewardsOf(placeRank, reward));
    }

    public Task PlayClaimFloatAsync() => rewardView.PlayClaimFloatAsync();

    internal static WeeklyDerbyLeaderboardRankerItem AddTo(PodiumStep step)
    {
        var item = step.Root.Add<WeeklyDerbyLeaderboardRankerItem>();
        item.userName = step.Name;
        item.userTeamName = step.Team;
        item.scoreText = step.Score;
        // Sets bgImg, which the team badge below is attached to, so it has to come first.
        item.AddBackgrounds(step.Name.transform.Parent!.Get<Image>()!);
        item.glowRoot = step.Avatar.Rays(250, KeyColour.Honey.Light).Off().gameObject;
        item.profileCard = step.Avatar.PlayerPicture(104);
        item.teamBadge = item.bgImg.Icon(NoTeamBadge, 30).At(-18, 22, ChildAlign.LowerRight);
        step.Score.transform.Parent!.Get<RectTransform>()!.Sized(184, 48);
        step.Score.Sized(140, 44);
        step.Team.Sized(128, step.Team.Rect.Size.Y).FromTop(4, 58);
        item.rewardView = WeeklyDerbyRewardView.Build(step.Prize, step.Prize.SizeDelta.X);
        // Over everything but the prize, which takes taps of its own.
        var foot = step.Root.AnchoredPosition.Y;
        // Reaches from the foot of the step up to AvatarTop: with foot at 40 the area is 145 high
        // and centred at 32.5, which spans -40 to 105. Taking the prize's sibling index puts it
        // just beneath the prize.
        step.Facts.Rect("Profile", 212, foot + AvatarTop).At(0, (AvatarTop - foot) / 2).AsTapArea().OnClick(item.OnClickProfile)
            .transform.SiblingIndex = step.Prize.SiblingIndex;
        return item;
    }

    void OnClickProfile()
    {
        // Taps on the player's own step and on an empty one do nothing. The rim's transform goes
        // along as the anchor for the bubble.
        if (entry is { IsMe: false, Data: { } data })
            OnProfileClicked?.Invoke(entry.UserId, data, bgImg.transform);
    }
}

/// <summary>The podium.</summary>
public class WeeklyDerbyLeaderboardRankerItemHolder : Component
{
    /// <summary>
    /// In order of place: the index plus one is the rank that SetData gives out.
    /// </summary>
    [Bound] internal WeeklyDerbyLeaderboardRankerItem[] items = [];

    [NotCopied] public Action<string, VantrelWeeklyLeaderboardData, Transform>? OnItemProfileClicked;

    /// <summary>The prize on the player's own step, if he has one.</summary>
    public WeeklyDerbyRewardView? MyReward => items.FirstOrDefault(static item => item.IsMe).Live()?.rewardView;

    /// <summary>
    /// Already complete when the player has no step, so a caller may await it in either case.
    /// </summary>
    public Task PlayMeClaimFloatAsync() =>
        items.FirstOrDefault(static item => item.IsMe).Live()?.PlayClaimFloatAsync() ?? Task.CompletedTask;

    public void SetData(IReadOnlyList<WeeklyDerbyEntry> top3, Dictionary<string, Dictionary<string, int>>? rewardInfo)
    {
        // The steps set the count, not the list: further entries are passed over, and with two
        // entries the third step gets the default entry and stands empty. The handler is copied
        // here, so a new OnItemProfileClicked reaches the steps at the next SetData.
        foreach (var (i, item) in items.Index())
        {
            item.OnProfileClicked = OnItemProfileClicked;
            item.SetData(i + 1, top3.ElementAtOrDefault(i), VantrelCommon.RowOf(rewardInfo, i + 1));
        }
    }
}

/// <summary>A medal with the number of a place on it.</summary>
public class WeeklyDerbyMedalItem : Component
{
    /// <summary>The plain one, then those of the first three.</summary>
    [Bound] internal Sprite[] medalSprites = [];

    [Bound] internal Label rankText = null!;
    [Bound] internal Image medalImage = null!;

    public void SetMedal(int placeRank)
    {
        medalImage.SetShown(true);
        // Without pictures the image stays as it is. The index is held to the last picture there
        // is: with two pictures, place 3 gives Min(3, 1) = 1.
        if (medalSprites.Length > 0)
            medalImage.Sprite =
                medalSprites[Math.Min(placeRank is >= 1 and <= Contests.ChestRanks ? placeRank : 0, medalSprites.Length - 1)];
        rankText.SetNumber(placeRank);
    }
}

public static class WeeklyDerbyItemAdapter
{
    /// <summary>An entry as the rows of the leaderboard take it.</summary>
    public static MarquelPlayerItemData? ToMarquel(string userId, VantrelWeeklyLeaderboardData? data)
    {
        if (data is null)
            return null;
        // The team goes in only when it has a name, so a reader must expect the key to be missing.
        var metaData = new Dictionary<string, object?>();
        if (!string.IsNullOrWhiteSpace(data.teamInfo.teamName))
            metaData["teamInfo"] = new Dictionary<string, object?>
            {
                ["teamId"] = data.teamInfo.teamId ?? "",
                ["teamName"] = data.teamInfo.teamName,
                ["metaData"] = new Dictionary<string, object?> { ["badgeIndex"] = data.teamInfo.teamBadge },
            };

        var item = new MarquelPlayerItemData();
        // Places count from one, so a rank of 0 is passed on as 1.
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
