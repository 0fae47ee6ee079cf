/*
 * Picks a race's ranking document out of those offered, derives the player's tier from cleared
 * levels and builds the row data. The base class holds these rules, while each subclass supplies
 * its key and highest cleared level from its own helper.
 */
namespace Orbolo;

/// <summary>The rules of a race, or of the rush, for the client of the rankings.</summary>
public abstract class BaseRaceUser : IVantrelUser
{
    public abstract string Key { get; }

    public virtual int SubmitScoreDelta => 1;

    /// <summary>A race holds no point back.</summary>
    public int AllowedLocalServerScoreDiffWithBackup => int.MaxValue;

    public string Name => ProfileManager.Instance.GetOrCreateName();

    /// <summary>
    /// Neither race below overrides this, so they share one type and only the key in the ranking's
    /// id tells them apart.
    /// </summary>
    protected virtual string RankingType => VantrelRaceDataHelper.RaceRankingType;

    /// <summary>From 1, and one more for each of the ranking's levels that the player has cleared.</summary>
    [FailureValue(1)]
    public int GetTier(RankingDocument? targetRanking)
    {
        if (DebugWrapper.CheckAssert(targetRanking is not null, () => $"{GetType().Name} :: GetTier : Invalid Input"))
            return 1;
        var level = GetHighestClearedLevel();
        // Counting stops at the first threshold above the level, so they must ascend. With 10, 20,
        // 30 and level 20, two are reached and the tier is 3.
        return targetRanking!.tierClassificationInfo!.TakeWhile(begin => level >= begin).Count() + 1;
    }

    public virtual RankingDocument? SelectRanking(RankingDocument[] rankings) => rankings.FirstOrDefault(IsTarget);

    /// <summary>
    /// CheckAssert returns true when its condition fails, hence the negation: null gives false.
    /// </summary>
    public bool IsTarget(RankingDocument? ranking) =>
        !DebugWrapper.CheckAssert(ranking is not null, () => $"{GetType().Name}.IsTarget :: rankingDocument is null")
        && ranking.rankingType == RankingType
        && ranking.rankingId == $"{Key}{ranking.seasonNumber}";

    public virtual VantrelItemData? CreateVantrelItemData(string name, LeaderboardValue? leaderboardValue, int rank) =>
        VantrelRaceItemData.Create(name, leaderboardValue, rank);

    protected abstract int GetHighestClearedLevel();
}

public sealed class VantrelRaceUser : BaseRaceUser
{
    public override string Key => VantrelRaceHelper.RaceKeyString;

    protected override int GetHighestClearedLevel() => VantrelRaceHelper.GetHighestClearedLevel();
}

public sealed class StarRaceUser : BaseRaceUser
{
    public override string Key => StarRaceHelper.RaceKeyString;

    public override int SubmitScoreDelta => StarRaceHelper.SubmitScoreDelta;

    protected override int GetHighestClearedLevel() => StarRaceHelper.GetHighestClearedLevel();
}
