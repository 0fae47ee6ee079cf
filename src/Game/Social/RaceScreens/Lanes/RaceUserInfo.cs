/*
 * Holds the labels and pictures that describe a lane's racer, and switches them between waiting
 * and known. SetDefault hides the details and shows the buffering mark; SetUserName ends the wait,
 * but brings back only the name and, in a star race, the balloon. Rank, profile card and score
 * have to be shown separately. The template helpers AddScore and AddRank create parts and store
 * them in the fields that these methods use.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>What a lane says about its racer.</summary>
public abstract class RaceUserInfo : Component
{
    [Bound] internal Label myNameTMP = null!, progressLevelInfo = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal Image rank = null!;
    [Bound] internal GameObject buffering = null!, progressLevelObject = null!;
    [Bound] internal VantrelRaceShowReward vantrelRaceShowReward = null!;

    /// <summary>The score that the label shows.</summary>
    public int CurrentProgressLevel { get; private set; }

    /// <summary>
    /// The decoration goes when the lane is disabled, so SetNameDeco has to be called again for the
    /// next showing.
    /// </summary>
    protected override void OnDisable() => myNameTMP.Undecorate();

    public virtual ZelqResult SetUserName(string? userName)
    {
        buffering.SetActive(false);
        myNameTMP.SetShown(true);
        // A null name becomes an empty text, which still replaces the buffering mark.
        myNameTMP.Text = userName ?? "";
        return ZelqResult.Success;
    }

    public ZelqResult SetNameDeco(ProfileManager.NameDecoType nameDeco) => myNameTMP.Decorate(nameDeco);

    public virtual ZelqResult SetDefault()
    {
        myNameTMP.SetShown(false);
        rank.SetShown(false);
        profileCard.SetShown(false);
        progressLevelObject.SetActive(false);
        buffering.SetActive(true);
        return ZelqResult.Success;
    }

    public ZelqResult SetScore(int score)
    {
        // Kept as a number because StarRaceLine starts its count from it when the balloon moves.
        CurrentProgressLevel = score;
        progressLevelInfo.SetNumber(score);
        return ZelqResult.Success;
    }

    public ZelqResult SetRewardTooltipInfo(RankingDocument? ranking, int rankValue)
    {
        // Runs before the check for null, so even without a ranking an open bubble is closed and
        // the old rewards are replaced.
        vantrelRaceShowReward.InitializeTooltip(VantrelCommon.GetRewardInfos(ranking?.rewardInfo, rankValue), usePopupCanvas: true);
        return DebugWrapper.CheckAssert(ranking is not null, () => $"{GetType().Name}.SetRewardTooltipInfo :: rankingDocument is null")
            ? ZelqResult.Failure
            : ZelqResult.Success;
    }

    /// <summary>For templates: the score on a disc.</summary>
    internal Image AddScore(Component parent, bool isMine)
    {
        var disc = parent.Box(isMine ? "badge_honey" : "badge_sky", 52, 38).Named("Score");
        // The disc is the parent of the label, so switching this object hides the number with it.
        progressLevelObject = disc.gameObject;
        progressLevelInfo = disc.Words("0", 24, isMine ? KeyColour.Honey : KeyColour.Sky, 46);
        return disc;
    }

    /// <summary>For templates: the mark of the rank, which can be tapped.</summary>
    internal Image AddRank(Component parent, string picture, float size)
    {
        rank = parent.Icon(picture, size).Named("Rank");
        // The rank picture itself becomes the tap target for the reward bubble.
        vantrelRaceShowReward = VantrelRaceShowReward.AddTo(rank);
        return rank;
    }
}

public class VantrelRaceUserInfo : RaceUserInfo
{
    /// <summary>Its right edge carries the kart.</summary>
    [Bound] internal RectTransform gaugeRect = null!;

    [Bound] internal GameObject progressLine = null!;

    public override ZelqResult SetDefault()
    {
        // The progress line is the gauge object, which also carries the kart, its profile card and
        // the score, so they all vanish with it.
        progressLine.SetActive(false);
        return base.SetDefault();
    }
}

public class StarRaceUserInfo : RaceUserInfo
{
    /// <summary>The balloon.</summary>
    [Bound] internal GameObject racer = null!;

    public override ZelqResult SetUserName(string? userName)
    {
        // The balloon carries picture, score and rank, so it must be active before any of them can
        // be seen.
        racer.SetActive(true);
        return base.SetUserName(userName);
    }

    public override ZelqResult SetDefault()
    {
        racer.SetActive(false);
        return base.SetDefault();
    }
}
