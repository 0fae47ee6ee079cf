/*
 * Plays the races by request while moving the clock by hand, and checks the calendar, the rounds,
 * the scores and the rewards. The usual path is to pick a ranking with Rankings, take its id with
 * IdOf, register, submit scores, move Now, then receive the reward and confirm it. The weekly
 * derby has routes of its own and adds scores up, where the other races keep the highest total.
 */
namespace Orbolo.Tests;

public class RankingTests : CoreTest
{
    /// <summary>
    /// The times are UTC. The first two rows lie a minute apart around 08:00, when the star race
    /// opens, and the last lies ten years ahead.
    /// </summary>
    [Theory]
    [InlineData("2026-03-06 07:59", "league rush")]
    [InlineData("2026-03-06 08:00", "league rush star-race")]
    [InlineData("2026-03-08 12:00", "league star-race")]
    [InlineData("2026-03-12 06:00", "league")]
    [InlineData("2026-03-16 07:59", "league race rush")]
    [InlineData("2036-03-05 12:00", "league rush")]
    public void The_calendar_follows_from_the_date(string moment, string running)
    {
        // The text names no zone; SpecifyKind marks it as UTC without shifting the hour.
        Now = DateTime.SpecifyKind(DateTime.Parse(moment, System.Globalization.CultureInfo.InvariantCulture), DateTimeKind.Utc);

        // Only the kind of race is compared, so the number at the end and the fixed parts of the
        // id are cut off: "orbolo-rush-seasonal12" would become "rush".
        var names = Rankings(NewPlayer()).Select(ranking =>
            IdOf(ranking).TrimEnd([.. "0123456789"]).Replace("orbolo-", "").Replace("-seasonal", ""));

        Assert.Equal(running, string.Join(' ', names.Order()));
    }

    [Fact]
    public void The_rush_has_two_rounds_of_one_theme_a_week()
    {
        var player = NewPlayer();
        // A Monday, so that the first two rounds fall into one week.
        Now = new DateTime(2026, 3, 30, 0, 0, 0, DateTimeKind.Utc);
        List<JsonNode> rounds = [];
        for (var i = 0; i < 3; i++)
        {
            rounds.Add(Rankings(player, "rush")[0]["metaData"]!);
            // Jumps to the moment the server itself names as the next round, so the test assumes
            // no length for a round.
            Now = (DateTime)rounds[^1]["nextRoundTime"]!;
        }

        // The count going back to 1 marks the new week, and only there may the theme change.
        Assert.Equal(["1", "2", "1"], rounds.Select(round => (string?)round["raceNum"]));
        Assert.Equal((string?)rounds[0]["raceTheme"], (string?)rounds[1]["raceTheme"]);
        Assert.NotEqual((string?)rounds[1]["raceTheme"], (string?)rounds[2]["raceTheme"]);
    }

    [Theory]
    [InlineData("2026-03-18", "SaintPatrick")]
    [InlineData("2027-07-14", "Summer")]
    [InlineData("2029-10-31", "Halloween")]
    [InlineData("2031-12-24", "Christmas")]
    public void The_rush_wears_the_season_of_the_year(string day, string theme)
    {
        Now = DateTime.SpecifyKind(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture), DateTimeKind.Utc);
        Assert.Equal(theme, (string?)Rankings(NewPlayer(), "rush")[0]["metaData"]!["raceTheme"]);
    }

    [Fact]
    public void A_reward_is_shown_until_it_is_confirmed_also_after_a_year()
    {
        var player = NewPlayer();
        var rankingId = IdOf(Rankings(player, "league")[0]);
        // The leaderboard key is the name, "|" and the user id. A "|" within the name would make
        // the key ambiguous, so it is expected back as "¦".
        player.Do("/races/Register", new { rankingId, name = "Mi|ra" });
        player.Do("/races/Submit", new { rankingId, score = 5000 });
        // A lower total does not replace a higher one: after 5000, sending 3 still shows 5000.
        var corrected = player.Do("/races/Submit", new { rankingId, score = 3 })["rankings"]!.AsObject().First();
        Assert.Equal(($"Mi¦ra|{player.UserId}", 5000), (corrected.Key, (int)corrected.Value!["score"]!));
        AssertRefused(player.Post("/races/Submit", new { rankingId, score = -1 }));
        AssertRefused(player.Post("/races/Confirm", new { rankingId }), "Ranking is still ongoing");

        Now = Now.AddYears(1);

        // The old league stays listed beside the running one because its reward has not been
        // confirmed.
        Assert.Equal([false, true], Rankings(player, "league").Select(ranking => (bool)ranking["isAlive"]!));
        AssertRefused(player.Post("/races/Submit", new { rankingId, score = 5001 }));
        // Receiving twice gives the same reward, since it only shows it; Confirm is what uses it
        // up.
        for (var i = 0; i < 2; i++)
            Assert.Equal(1, (int?)player.Do("/races/ReceiveReward", new { rankingId })["reward"]!["frame_champions"]);
        player.Do("/races/Confirm", new { rankingId });
        AssertRefused(player.Post("/races/ReceiveReward", new { rankingId }), "rewards have been claimed by the user");
        Assert.Empty(player.Do("/races/GetRankingDocuments", new { })["rankings"]!.AsArray());
    }

    /// <summary>A game of an older version doesn't name the group, and is believed.</summary>
    [Fact]
    public void A_total_counts_in_its_own_group_only()
    {
        Now = new DateTime(2026, 3, 13, 9, 0, 0, DateTimeKind.Utc);
        var player = NewPlayer();
        var rankingId = IdOf(Rankings(player, "race")[0]);
        var first = Join();
        Assert.Equal(15, Submit(15, first));
        // Confirming ends the stay in the first group, so the next Join gives another one.
        player.Do("/races/Confirm", new { rankingId });

        var second = Join();
        // A late total for the group already left is not counted and the new group still shows 0,
        // whereas 2 sent for the right group counts.
        Assert.Equal(0, Submit(15, first));
        Assert.Equal(2, Submit(2, second));
        Assert.Equal(3, Submit(3, null));

        string Join() => (string)player.Do("/races/Register", new { rankingId, name = "Mira" })["group"]!["_id"]!;

        // Finds the player's own row by the id at the end of its key and returns the score the
        // server now holds, not the one sent.
        int Submit(int score, string? groupId) =>
            player.Do("/races/Submit", new { rankingId, score, groupId })["rankings"]!.AsObject()
                .Where(racer => racer.Key.EndsWith(player.UserId)).Select(racer => (int)racer.Value!["score"]!).Single();
    }

    [Fact]
    public void A_derby_reward_waits_through_an_absence_and_is_paid_once()
    {
        var player = NewPlayer();
        var rankingId = IdOf(player.Do("/races/weekly/GetRankingAndUserGroup", new { isLastSeason = false })["ranking"]!);
        player.Do("/races/weekly/register", new { rankingId, name = "Mira" });
        player.Do("/races/weekly/updateGroupLeaderBoard", new { rankingId, score = 400 });
        player.Do("/races/weekly/updateGroupLeaderBoard", new { rankingId, score = 100 });
        // Used three times: refused while the derby runs, accepted once after it, then refused
        // again.
        var receipt = new { rankingIds = (string[])[rankingId] };
        AssertRefused(player.Post("/races/weekly/ReceiveRewards", receipt));

        Now = Now.AddDays(30);

        AssertRefused(player.Post("/races/weekly/updateGroupLeaderBoard", new { rankingId, score = 1 }));
        var mine = player.Do("/races/weekly/GetRankingAndUserGroup", new { isLastSeason = true })["group"]!["leaderboard"]![player.UserId]!;
        // The two scores are added, 400 + 100 = 500.
        Assert.Equal((1, 500), ((int)mine["rank"]!, (int)mine["score"]!));
        Assert.Equal(200, (int?)player.Do("/races/weekly/GetRewards", new { })["rewards"]![0]!["reward"]!["coin"]);
        player.Do("/races/weekly/ReceiveRewards", receipt);
        AssertRefused(player.Post("/races/weekly/ReceiveRewards", receipt));
    }

    /// <summary>
    /// Bots and chance play a part, so the test asks for a majority: between 7 and 12 wins in 12
    /// tries.
    /// </summary>
    [Theory]
    [InlineData("race", 6, 1)]
    [InlineData("rush", 2, 15)]
    [InlineData("league", 9, 1)]
    public void Ten_clears_a_day_usually_reach_the_top_three(string type, int firstDay, int pointsPerClear)
    {
        const int tries = 12;
        var wins = 0;
        for (var i = 0; i < tries; i++)
        {
            // Steps of 14 days keep to the same week of a two-week cycle. The extra 7 days bring
            // "race" to 13 March, since the week of 6 March has the star race instead.
            Now = new DateTime(2026, 3, firstDay, 9, 0, 0, DateTimeKind.Utc).AddDays(i * 14 + (type == "race" ? 7 : 0));
            var player = NewPlayer();
            var rankingId = IdOf(Rankings(player, type)[0]);
            player.Do("/races/Register", new { rankingId, name = "Mira" });
            // Five clears every twelve hours make ten a day, sent as a running total: for the rush
            // 75, 150, 225. The loop ends when the race no longer takes a score or when a reward
            // can already be had.
            for (var clears = 5;
                (string?)player.Post("/races/Submit", new { rankingId, score = clears * pointsPerClear })["result"] == "success";
                clears += 5)
            {
                Now = Now.AddHours(12);
                if ((string?)player.Post("/races/ReceiveReward", new { rankingId })["result"] == "success")
                    break;
            }
            // Without a reward the comparison is with null and counts as no win.
            if (player.Do("/races/ReceiveReward", new { rankingId })["reward"]?.AsObject().Count > 1)
                wins++;
        }
        Assert.InRange(wins, tries / 2 + 1, tries);
    }

    /// <summary>
    /// Without a type, rankings of every kind are returned, in the server's order.
    /// </summary>
    static List<JsonNode> Rankings(TestPlayer player, string? type = null) =>
    [
        .. player.Do("/races/GetRankings", "")["rankings"]!.AsArray().OfType<JsonNode>()
            .Where(ranking => type is null || (string?)ranking["rankingType"] == type),
    ];

    static string IdOf(JsonNode ranking) => (string)ranking["rankingId"]!;
}
