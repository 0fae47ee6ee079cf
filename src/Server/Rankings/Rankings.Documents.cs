/*
 * Builds the objects in which a game receives its rankings. Describe tells of a series and one of
 * its seasons, Show of a group with its members in the order of their standing. Both views of a
 * group ask Groups.OutcomeOf whether it is over for the player in question.
 */
namespace Orbolo.Server;

// Rankings and groups as the game reads them.
public sealed partial class Rankings
{
    /// <param name="Leaderboard">The order of its members is the ranking.</param>
    /// <param name="RemainingTime">Seconds to the end of the season.</param>
    sealed record GroupView(
        string _id, string RankingId, int SeasonNumber, int GroupSize, OrderedDictionary<string, object> Leaderboard, int Tier,
        Dictionary<string, Dictionary<string, int>> RewardInfo, DateTime CreatedAt, DateTime UpdatedAt, bool IsOver, int RemainingTime);

    /// <summary>
    /// Alive means that this player has no outcome yet, the exact opposite of IsOver in Show.
    /// </summary>
    object Describe(Series series, Group group, string userId) =>
        Describe(series, group.Season, isAlive: Groups.OutcomeOf(group, userId) is null);

    /// <summary>There is one tier: who meets whom follows from the levels of the players.</summary>
    object Describe(Series series, Season season, bool isAlive) => new
    {
        rankingId = series.RankingId(season),
        seasonNumber = season.Number,
        rankingType = series.Type,
        rewardInfo = series.RewardInfo,
        groupSizeInfo = new JsonObject { ["1"] = series.Contest.Size },
        tierClassificationInfo = Array.Empty<int>(),
        startTime = season.Start,
        endTime = season.End,
        lastTimeToJoin = season.End,
        lastTimeToCreateTable = season.End,
        metaData = MetaDataOf(series, season),
        isAlive,
        isJoinable = season.Contains(Now),
    };

    /// <summary>
    /// Outside a rush this is the contest's goal, or an empty object if it has none.
    /// </summary>
    object MetaDataOf(Series series, Season season)
    {
        if (series.Schedule is not RushSchedule)
            return series.Contest.Goal is { } goal ? new { goal } : new { };
        // The theme goes by the month of the date from MondayOf, less one for the index: March is
        // 2. So RushThemes needs twelve entries. The next round is the season with the following
        // number.
        return new
        {
            seasonNum = $"{RushSchedule.WeekOf(season)}",
            raceNum = $"{RushSchedule.RoundOf(season)}",
            raceTheme = Table.RushThemes[RushSchedule.MondayOf(season).Month - 1],
            nextRoundTime = series.Schedule.Numbered(season.Number + 1).Start,
            ver = Table.RushVersion,
        };
    }

    GroupView Show(Series series, Group group, string userId)
    {
        // There must be at least one standing, since Max fails on none.
        var standings = Groups.Standings(group);
        // The user id in each key keeps members of the same name apart; a duplicate key would
        // throw. The remaining time is rounded up, so 0.2 seconds still count as 1, and after the
        // end it stays 0.
        return new(
            group.PublicId, series.RankingId(group.Season), group.Season.Number, series.Contest.Size,
            new(standings.Select(standing => KeyValuePair.Create(KeyOf(standing), Show(standing)))), Tier: 1, series.RewardInfo,
            group.Began, UpdatedAt: standings.Max(standing => standing.ScoredAt), IsOver: Groups.OutcomeOf(group, userId) is not null,
            RemainingTime: (int)Math.Max(0, Math.Ceiling((group.Season.End - Now).TotalSeconds)));
    }

    /// <summary>The game cuts the name off at the first bar, so one inside the name becomes a broken bar.</summary>
    static string KeyOf(Standing standing) => $"{standing.Name.Replace('|', '¦')}|{standing.UserId}";

    /// <summary>
    /// The seat goes out as the lane number, added to the metadata of the player's card; the other
    /// values come from the card's document.
    /// </summary>
    object Show(Standing standing)
    {
        var card = Server.Players.Card(standing.UserId);
        return new
        {
            userId = standing.UserId,
            score = standing.Score,
            metaData = card.MetaData(new JsonObject { ["laneNumber"] = standing.Seat }),
            commonInt = card.Document.Ints,
            commonFloat = card.Document.Floats,
            commonString = card.Document.Strings,
        };
    }
}
