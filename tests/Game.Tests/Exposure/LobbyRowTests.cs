/*
 * Checks the rules by which lobby rows are named, ordered and found due, without playing the
 * lobby. One test reads the game's source files for popup names and looks up their templates; the
 * others call the ordering, daily reward and unlock code directly with small inputs.
 */
using System.Text.RegularExpressions;
using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class LobbyRowTests : GameTest
{
    [Fact]
    public void Every_popup_that_the_plan_opens_by_name_has_a_template()
    {
        var lobby = Path.Combine(ContentSources.Folder, "../src/Game/Lobby");
        var sources = new[] { "Exposure", "Openers" }.SelectMany(folder => Directory.EnumerateFiles(Path.Combine(lobby, folder), "*.cs"));
        // Keys of rows are the names of methods, and begin with a verb.
        var names = sources.SelectMany(file => Regex.Matches(File.ReadAllText(file), @"(?:nameof\(|"")(?!Show|Queue)([A-Z]\w+Popup)\b"))
            .Select(match => match.Groups[1].Value).Except(["EnterPopup", "ProgressPopup"]).ToList();
        // A pattern that matched nothing would let the next check pass on an empty list, so one
        // known name must be found.
        Assert.Contains("NoticePopup", names);
        Assert.DoesNotContain(names, name => Templates.Get(name) is null);
    }

    [Fact]
    public void A_row_that_its_lanes_order_does_not_name_stays_behind_the_one_it_followed()
    {
        static PopupRegistration Row(string key, PopupKind kind = PopupKind.Reward) =>
            LevelSceneHandler.Row(key, kind, () => false, _ => Task.FromResult(default(PopupResult)));
        List<PopupRegistration> rows = [Row("x"), Row("b"), Row("other", PopupKind.Start), Row("y"), Row("a")];
        // Reward rows hold places 0, 1, 3 and 4, and "other" keeps place 2. The named rows become
        // a, b; x had no row before it and stays in front, while y followed b and moves with it.
        LevelSceneHandler.OrderLane(rows, PopupKind.Reward, ["a", "b"]);
        Assert.Equal("x a other b y", string.Join(' ', rows.Select(row => row.Key)));
    }

    /// <summary>
    /// An hour of -1 is 23:00 yesterday, so the reward is due again at midnight and not 24 hours
    /// after the claim. In the last case the claim is two days old, but all seven slots are taken.
    /// </summary>
    [Theory]
    [InlineData(4, "0,0,0,0,0,0,0", null, false)]
    [InlineData(5, "0,0,0,0,0,0,0", null, true)]
    [InlineData(5, "1,0,0,0,0,0,0", -1, true)]
    [InlineData(5, "1,0,0,0,0,0,0", 1, false)]
    [InlineData(5, "1,1,1,1,1,1,1", -50, false)]
    public void The_daily_reward_is_due_once_a_day_for_seven_claims(int level, string slots, int? claimedAtHour, bool isDue)
    {
        var today = new DateTime(2031, 3, 3);
        var claimed = claimedAtHour is { } hour ? today.AddHours(hour).ToString(Common.DateTimeSerializeFormat) : "NONE";
        Assert.Equal(isDue, LevelSceneHandler.IsDailyRewardDue(level, slots, claimed, today));
    }

    [Fact]
    public void Unlocks_behind_a_new_ledger_count_as_seen_and_later_ones_are_queued_once()
    {
        UnlockRule[] rules = [new("past", 10), new("unseen", 10, () => false), new("just now", 20), new("later", 30)];
        // With level 20 cleared, "past" at 10 counts as seen. "unseen" is also at 10, but its
        // check returns false, so it is queued. "just now" sits exactly at 20 and is queued too,
        // while "later" at 30 isn't reached.
        var ledger = ExposureLedger.CreateInitial(20310303, 0, highestClearedLevel: 20);
        AutoJoinService.DetectUnlocks(ledger, 20, rules);
        Assert.Equal(["unseen", "just now"], ledger.Unlock);
        Assert.False(AutoJoinService.DetectUnlocks(ledger, 20, rules));

        // A cloud save has taken the player far ahead.
        ledger.ReseedUnlocks(80);
        AutoJoinService.DetectUnlocks(ledger, 80, rules);
        Assert.DoesNotContain("later", ledger.Unlock);
    }

    /// <summary>
    /// A missing list and an empty one differ: without "unlockDone" the feature at level 20 counts
    /// as seen, with an empty list it is queued.
    /// </summary>
    [Theory]
    [InlineData("""{ "v": 1, "lvl": 20 }""", false)]
    [InlineData("""{ "v": 1, "lvl": 20, "unlockDone": [] }""", true)]
    public void A_ledger_from_before_the_list_of_unlocks_has_seen_those_of_its_own_level(string stored, bool isQueued)
    {
        Assert.True(ExposureLedger.TryParse(stored, out var ledger));
        AutoJoinService.DetectUnlocks(ledger, 20, [new("feature", 20)]);
        Assert.Equal(isQueued, ledger.IsUnlockQueued("feature"));
    }
}
