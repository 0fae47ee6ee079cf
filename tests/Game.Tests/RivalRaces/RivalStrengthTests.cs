/*
 * Simulates whole rounds against the rival board, without any screen, to check that the balance of
 * the race tables puts a player where his number of wins belongs. Each seed gives one final rank,
 * and nine in ten must fall within the expected range.
 */
using Orbolo.Tests.Rivals;

namespace Orbolo.Tests.RivalRaces;

public class RivalStrengthTests : GameTest
{
    /// <summary>
    /// Must stay above 180, because the failure message reads ranks[180].
    /// </summary>
    const int Seeds = 200;

    [Theory]
    [InlineData("ShowdownLive", 1, 5, 26, 50)]
    [InlineData("ShowdownLive", 1, 20, 1, 10)]
    [InlineData("ShowdownLive", 1, 35, 1, 3)]
    [InlineData("MoonlitHarvest", 3, 5, 26, 50)]
    [InlineData("MoonlitHarvest", 3, 20, 1, 10)]
    [InlineData("MoonlitHarvest", 3, 35, 1, 3)]
    public void In_the_lowest_tier_nine_of_ten_players_end_where_their_wins_belong(string race, int days, int winsADay, int best, int worst)
    {
        var config = LocalDummyConfig.Load(race + "Config")!;
        int[] ranks =
            [.. Enumerable.Range(0, Seeds).Select(seed => FinalRank(config, race == "ShowdownLive", days, winsADay, seed)).Order()];
        var fitting = ranks.Count(rank => rank >= best && rank <= worst);
        Assert.True(
            fitting >= Seeds * .9,
            $"{fitting} of {Seeds} fit; the ranks run {ranks[0]}, {ranks[20]}, {ranks[100]}, {ranks[180]}, {ranks[^1]}");
    }

    /// <summary>
    /// He plays through fourteen hours of each day, and loses one try in five. Of ten levels one is hard and one super hard.
    /// </summary>
    static int FinalRank(LocalDummyConfig config, bool hasStreaks, int days, int winsADay, int seed)
    {
        var round =
            new TestEvent { Config = config, CurrentTier = 0, UserId = $"player{seed}", EventEndUtc = TestEvent.Start.AddDays(days) };
        var board = round.Board(new RivalRaceRuleSet(new RivalRaceOvertakePolicy()));
        var luck = new SeededRandom(seed);
        var streak = 0;
        board.Join(TestEvent.Start);
        for (var win = 0; win < days * winsADay; win++)
        {
            // With 5 wins a day, win 7 falls on day 1 at 14 * 2 / 5 = 5.6 hours.
            board.Tick(TestEvent.Start.AddDays(win / winsADay).AddHours(14.0 * (win % winsADay) / winsADay));
            // A lost try only resets the streak; the number of wins stays the same.
            streak = luck.Next(5) == 0 ? 0 : streak;
            var tokens = ((seed + win) % 10) switch { 4 => 3, 9 => 5, _ => 1 };
            round.PlayerScore += tokens * (hasStreaks ? ShowdownLiveScoreCalculator.StreakMultiplier(streak++) : 1);
        }
        // Lets the rivals play on to the end after the last win.
        board.Tick(round.EventEndUtc);
        return board.GetPlayerRank(round.EventEndUtc);
    }
}
