namespace Orbolo.Server;

/// <summary>The table "Rankings".</summary>
/// <param name="RushThemes">By the month of a week's Monday, from January.</param>
/// <param name="RushVersion">The oldest game that may take part in the rush.</param>
sealed record RankingTable(Dictionary<string, RankingTable.Rules> Contests, string[] RushThemes, string RushVersion)
{
    /// <param name="Rewards">By rank, such as "coin:100|fire:1".</param>
    public sealed record Rules(int Size, int PointsPerClear, double Tempo, string[] Rewards, int? Goal = null);
}

/// <summary>A contest that comes again and again, with its calendar and its rewards. Each season is a ranking of its own.</summary>
/// <param name="Type">What the game tells its rankings by.</param>
sealed record Series(Contest Contest, string Type, Schedule Schedule, Dictionary<string, int>[] Rewards)
{
    /// <summary>The rewards as a ranking shows them: by rank, from "1".</summary>
    public Dictionary<string, Dictionary<string, int>> RewardInfo =>
        Rewards.Index().ToDictionary(rank => $"{rank.Index + 1}", rank => rank.Item);

    public static Series From(RankingTable table, string key, string type, Schedule schedule)
    {
        var rules = table.Contests[key];
        var contest = new Contest(key, rules.Size) { Scoring = new(rules.PointsPerClear, rules.Tempo), Goal = rules.Goal };
        return new(contest, type, schedule, [.. rules.Rewards.Select(ReadReward)]);
    }

    public string RankingId(Season season) => Contest.Name + season.Number;

    /// <summary>The number of the season with this id; null for an id of another series.</summary>
    public int? SeasonIn(string rankingId) =>
        rankingId.StartsWith(Contest.Name, StringComparison.Ordinal)
        && int.TryParse(rankingId.AsSpan(Contest.Name.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;

    /// <summary>Null for none. A race pays only those who came to its finish, and nothing pays who never scored.</summary>
    public Dictionary<string, int>? RewardFor(Outcome outcome) =>
        outcome.Score >= (Contest.Goal ?? 1) ? Rewards.ElementAtOrDefault(outcome.Rank - 1) : null;

    static Dictionary<string, int> ReadReward(string text) =>
        text.Split('|')
            .Select(item => item.Split(':'))
            .ToDictionary(item => item[0], item => int.Parse(item[1], CultureInfo.InvariantCulture));
}

/// <summary>Two rounds a week, with a break of half a day after each: Monday to Thursday, and Thursday noon to Sunday noon.</summary>
sealed class RushSchedule : Schedule
{
    static readonly TimeSpan halfWeek = TimeSpan.FromDays(3.5), round = TimeSpan.FromDays(3);

    /// <summary>The week that a round belongs to, from 1.</summary>
    public static int WeekOf(Season season) => (season.Number + 1) / 2;

    /// <summary>1 or 2.</summary>
    public static int RoundOf(Season season) => 2 - season.Number % 2;

    /// <summary>The first day of a round's week.</summary>
    public static DateTime MondayOf(Season season) => season.Start - (RoundOf(season) - 1) * halfWeek;

    public override Season Numbered(int number)
    {
        var start = Epoch.AddTicks(halfWeek.Ticks * (number - 1));
        return new(number, start, start + round);
    }

    public override Season Latest(DateTime now) => Numbered((int)Math.Floor((decimal)(now - Epoch).Ticks / halfWeek.Ticks) + 1);
}
