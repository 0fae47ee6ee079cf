/*
 * Checks the board of simulated rivals: its scores over time, its saves, its limits on overtaking
 * and its final result. TestEvent plays the event around the board and holds the table, the
 * player's score and id, and the saved text. A board is joined once and then ticked with the
 * current time. Calling round.Board() again builds another board on the same save, which is how
 * the tests imitate a restart.
 */
namespace Orbolo.Tests.Rivals;

public class RivalBoardTests : GameTest
{
    static readonly DateTime Start = TestEvent.Start;

    /// <summary>
    /// xUnit creates the class anew for each test case, so changes to the table or the save don't
    /// reach another test.
    /// </summary>
    readonly TestEvent round = new();

    /// <summary>
    /// Turns the rows into tuples, which compare by value, so that the tables of two different
    /// boards can be held against each other.
    /// </summary>
    static (int, int, string?, int)[] Standing(LocalDummyInstance board, DateTime now) =>
        [.. board.GetLeaderboard(now).Select(row => (row.DummyId, row.Score, row.Nickname, row.AvatarIdx))];

    /// <summary>
    /// Reaches the given time in a single tick and leaves its save in round, where the next board
    /// finds it.
    /// </summary>
    LocalDummyInstance PlayedUntil(DateTime now)
    {
        var board = round.Board();
        board.Join(Start);
        board.Tick(now);
        return board;
    }

    /// <summary>
    /// The numbers are recorded results. If one changes, boards that players have already saved
    /// would go on with other draws, so a new number here is no harmless update.
    /// </summary>
    [Fact]
    public void The_draws_that_saved_boards_rely_on_never_change()
    {
        Assert.Equal(-890795007, SeedHash.Combine(0, 0, 0, 0));
        Assert.Equal(-397377941, SeedHash.Combine(1, 2, 3, 4));
        Assert.Equal(0.8149564754287509, SeedHash.Unit(1, 2, 3, 1));
        Assert.Equal(0.32426271602709905, (default(DummyScoreContext) with { Seed = 1, DummyId = 2 }).Rand(3, 101));
        var random = new SeededRandom(0);
        Assert.Equal([72, 81, 76, 55, 20], Enumerable.Range(0, 5).Select(_ => random.Next(100)));
        Assert.Equal("LD1AQAAAAAAAAAAAAAAAAAAAAAAAAAAA2FiYwA=", LocalDummySaveCodec.Encode(new() { seed = 1, seasonKey = "abc" }));
        Assert.Equal(4200, LocalDummyNicknamePool.Count);
    }

    [Fact]
    public void A_table_and_its_week_stay_as_recorded()
    {
        var end = round.EventEndUtc;
        var board = PlayedUntil(end);
        var rows = board.GetLeaderboard(end).Where(row => !row.IsUser);
        // Each entry holds id, kind, avatar, minutes until the rival appears, and score, in the
        // order of rank.
        var table = string.Join(' ', rows.Select(row =>
            $"{row.DummyId}:{(int)row.Type}:{row.AvatarIdx}:{board.GetDummyRevealOffsetMinutes(row.DummyId, end)}:{row.Score}"));
        Assert.Equal(
            "8:0:109:0:1331 6:0:117:0:1298 4:6:104:0:110 5:6:117:0:108 7:6:118:8:97 3:6:110:0:95 "
            + "2:6:103:0:87 10:6:105:8:81 1:6:105:0:80 9:6:107:8:79 11:6:107:8:77 0:6:101:0:73", table);
    }

    [Fact]
    public void A_week_comes_out_the_same_in_one_go_and_with_a_restart_every_few_hours()
    {
        var end = round.EventEndUtc;
        var inOneGo = Standing(PlayedUntil(end), end);

        // Without this the second run would resume the finished week of the first.
        round.Saved = null;
        round.Board().Join(Start);
        // 437 minutes are 7 hours and 17 minutes, which don't divide a day evenly, so the restarts
        // fall at changing times of day.
        for (var now = Start; now < end.AddDays(1); now = now.AddMinutes(437))
            round.Board().Tick(now);
        Assert.Equal(inOneGo, Standing(round.Board(), end));
        // Twelve rivals and the player, with no name given twice.
        Assert.Equal(13, inOneGo.DistinctBy(row => row.Item3).Count());
    }

    [Fact]
    public void Rivals_neither_score_when_the_clock_goes_back_nor_after_the_freeze()
    {
        var board = PlayedUntil(Start.AddDays(3));
        var before = Standing(board, Start.AddDays(3));
        // The clock goes back two days and returns. The hours that were already played must not be
        // scored again.
        board.Tick(Start.AddDays(1));
        board.Tick(Start.AddDays(3));
        Assert.Equal(before, Standing(board, Start.AddDays(3)));

        board.Tick(round.EventEndUtc.AddMinutes(-30));
        var frozen = Standing(board, round.EventEndUtc);
        board.Tick(Start.AddYears(40));
        // Shows that the rivals did score after the third day, as otherwise the comparison below
        // would prove nothing.
        Assert.NotEqual(before, frozen);
        Assert.Equal(frozen, Standing(board, round.EventEndUtc));
    }

    [Fact]
    public void Rivals_appear_in_groups_after_the_join_with_a_required_kind_first()
    {
        // Ranges with equal ends take the chance out of the group sizes.
        round.Config.exposure!.buckets = [new() { firstRevealCount = (1, 1), stepRevealCount = (4, 4) }];
        round.Config.exposure.revealCadenceMinutes = (10, 10);
        var board = round.Board();
        Assert.Equal(DummyType.ACE, Assert.Single(board.GetLeaderboard(Start), row => !row.IsUser).Type);
        // The counts include the player. One rival is there at once and four more follow every ten
        // minutes: 2, 6, 10. At 30 minutes only three of the twelve are left, which makes 13.
        Assert.Equal([2, 6, 10, 13], new[] { 9, 10, 20, 30 }.Select(minutes => board.GetLeaderboard(Start.AddMinutes(minutes)).Count));
    }

    /// <summary>
    /// The score of 3 is low enough for all twelve rivals to pass. With none allowed the player
    /// stays first, and without a limit he comes thirteenth.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(int.MaxValue, 13)]
    public void The_event_decides_how_many_may_pass_the_player(int allowed, int rank)
    {
        round.PlayerScore = 3;
        round.MayOvertake = allowed;
        Assert.Equal(rank, PlayedUntil(round.EventEndUtc).GetPlayerRank(round.EventEndUtc));
    }

    /// <summary>
    /// To reach 100, rival 0 needs 10 of his 11 points, rival 1 needs 50 of 500 and rival 2 needs 5
    /// of 10. Rivals 1 and 2 get there earliest and take the two places, so rival 0 is blocked.
    /// </summary>
    [Fact]
    public void Those_pass_who_would_reach_the_player_first()
    {
        List<OvertakeCandidate> candidates =
        [
            new() { dummyId = 0, preScore = 90, delta = 11 }, new() { dummyId = 1, preScore = 50, delta = 500 },
            new() { dummyId = 2, preScore = 95, delta = 10 },
        ];
        OvertakeResolver.Apply(candidates, 2, playerScore: 100);
        Assert.Equal(0, Assert.Single(candidates, candidate => candidate.blocked).dummyId);
    }

    [Theory]
    [InlineData(DummyType.CHASER, 12, 95, false, 1.5f)]
    [InlineData(DummyType.CHASER, 12, 95, true, 1.2f)]
    [InlineData(DummyType.CHASER, 12, 10, false, .5f)]
    [InlineData(DummyType.CHASER, 3, 95, false, 1)]
    [InlineData(DummyType.ACE, 12, 95, false, 1)]
    public void The_pace_bends_by_the_players_distance_from_the_tenth(DummyType type, int rank, int score, bool away, float factor)
    {
        // A gapMaxInclusive of -1 takes every gap that the step before didn't. Rank 3 lies outside
        // the band and ACE is not among its kinds, so both keep the factor 1.
        var band = new RankBand
        {
            rankMinInclusive = 11, rankMaxInclusive = 20, targetTypes = [DummyType.CHASER], reference = RubberRef.BehindRank10,
            steps = [new() { gapMaxInclusive = 5, online = 1.5f, offline = 1.2f }, new() { gapMaxInclusive = -1, online = .5f }],
        };
        Assert.Equal(factor, RubberBandResolver.Resolve(new() { bands = [band] }, type, rank, score, 100, 98, away));
    }

    [Fact]
    public void The_result_is_given_once_after_the_end()
    {
        // The same object fills four roles. The second call below stands for a restart, after
        // which the confirmed result must not be offered again.
        void Register() => LocalDummyRegistry.Register(TestEvent.Key, round.Config, round, round, round, round);
        Register();
        LocalDummyRegistry.Join(TestEvent.Key, Start);
        round.PlayerScore = 1_000_000;
        Assert.False(LocalDummyRegistry.NeedsConfirm(TestEvent.Key, round.EventEndUtc.AddSeconds(-1)));
        Assert.True(LocalDummyRegistry.NeedsConfirm(TestEvent.Key, round.EventEndUtc));

        var result = LocalDummyRegistry.Confirm(TestEvent.Key, round.EventEndUtc);
        Assert.Equal(1, result.FinalRank);
        Assert.Equal([new("coin", 500)], result.Rewards);
        Register();
        Assert.False(LocalDummyRegistry.NeedsConfirm(TestEvent.Key, round.EventEndUtc));
    }

    [Fact]
    public void Who_joined_before_his_first_login_keeps_his_rivals()
    {
        var now = Start.AddDays(2);
        round.UserId = null;
        var before = Standing(PlayedUntil(now), now);
        // A save made without an id still fits once the player has one, unlike a save made under
        // another id.
        round.UserId = "player";
        Assert.Equal(before, Standing(round.Board(), now));
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("noise")]
    [InlineData("other player")]
    [InlineData("other count")]
    public void A_save_that_does_not_fit_gives_one_warning_and_a_new_board(string fault)
    {
        var now = Start.AddDays(2);
        PlayedUntil(now);
        switch (fault)
        {
            case "cut short":
                round.Saved = round.Saved![..63];
                break;
            case "noise":
                round.Saved = "{x9!";
                break;
            case "other player":
                round.UserId = "another";
                break;
            default:
                // Both counts rise together, so the table still agrees with itself and only the
                // save no longer fits it.
                round.Config.dummyCount++;
                round.Config.types![1].count++;
                break;
        }

        var warnings = 0;
        // Subscribed after the first board has played, so only warnings from loading the spoilt
        // save are counted.
        EngineLog.Received += (level, _, _) => warnings += level == LogKind.Warning ? 1 : 0;
        Assert.All(round.Board().GetLeaderboard(now), row => Assert.Equal(0, row.Score));
        Assert.Equal(1, warnings);
    }

    /// <summary>
    /// Assert.Throws accepts only FormatException itself, so whatever goes wrong while reading the
    /// table has to surface as that type.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{ "types": [null] }""")]
    [InlineData("""{ "types": [{ "scoreRange": [4] }] }""")]
    [InlineData("""{ "types": [{ "type": "HERO" }] }""")]
    [InlineData("""{ "tier": { "multiplier": [] } }""")]
    public void A_table_that_no_board_could_run_on_is_refused(string json) =>
        Assert.Throws<FormatException>(() => LocalDummyConfig.Parse(json));
}
