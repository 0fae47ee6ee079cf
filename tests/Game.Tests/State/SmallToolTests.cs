/*
 * Checks small helpers that share no state with one another: bit access, dates split into two
 * integers, JSON records, common names, red dots and the step log of new players. Where input is
 * refused, the test checks both the returned value and the logged failure.
 */
namespace Orbolo.Tests.State;

public class SmallToolTests : GameTest
{
    [Fact]
    public void Bits_outside_a_number_are_refused()
    {
        byte small = 1;
        Assert.True(BitUtility.HasBit(small, 0));
        // A byte has bits 0 to 7. Positions on both sides of that range yield false and a logged
        // failure instead of an exception.
        Assert.False(BitUtility.HasBit(small, 8) || BitUtility.HasBit(small, -1));
        ExpectFailure("BitHelper.HasBit(byte)::pos는 0과 7 사이여야 합니다. 8");
        // A refused SetBit must leave the number alone, which the last assertion shows with small
        // still being 1.
        Assert.True(BitUtility.SetBit(ref small, 8).HasError());
        ExpectFailure("SetBit(byte)");

        var large = 0;
        // Bit 31 is the sign bit of an int, so setting it alone gives int.MinValue. Bit 3 is set
        // and cleared again and leaves no trace.
        BitUtility.SetBit(ref large, 31);
        BitUtility.SetBit(ref large, 3);
        BitUtility.ClearBit(ref large, 3);
        Assert.Equal((int.MinValue, 1), (large, small));
    }

    [Fact]
    public void Dates_fit_two_halves()
    {
        var date = new DateTime(1970, 1, 1, 0, 0, 0, 999);
        BitUtility.GetBitsByDateTime(date, out var low, out var high);
        // The date is kept as milliseconds since 1970 in two 32-bit halves: 999 ms fits the low
        // half and leaves the high one 0.
        Assert.Equal((999, 0, date), (low, high, BitUtility.GetDateTimeByBits(low, high)));
        // A high half of int.MaxValue means about 9.2e18 ms, far beyond what DateTime can hold, so
        // the minimum comes back with a logged failure.
        Assert.Equal(DateTimeWrapper.MinValue, BitUtility.GetDateTimeByBits(0, int.MaxValue));
        ExpectFailure("GetDateTimeByBits");
    }

    sealed class Node
    {
        public string? Name = null;
        public Node? Self;
        public int Number = 3;
    }

    [Fact]
    public void Records_leave_out_what_is_empty_or_turns_in_circles()
    {
        var node = new Node();
        node.Self = node;
        // The null Name and the reference back to the node itself are dropped instead of being
        // written or throwing.
        Assert.Equal("""{"Number":3}""", JsonWrapper.Serialize(node));
        // Unknown fields are skipped, so a record with additional fields can still be read.
        Assert.Equal(4, JsonWrapper.Deserialize<Node>("""{"Number":4,"Unknown":1}""")!.Number);
    }

    [Fact]
    public void Common_names()
    {
        Assert.Equal("<color=#FFF600>text</color>", Common.HighLight("text", isHardMode: true));
        Assert.Equal(
            ["VantrelRaceSceneBanner", "MergeBanner", ""],
            new[] { 1, 17, 18 }.Select(type => Common.GetBadgePrefabName((Common.BadgeType)type)));
        PlayerInfo.HighestClearedLevelNumber = 10;
        // With level 10 cleared, 10 is done and 11 is not. In League the answer is true even for
        // level 1.
        Assert.Equal([false, true, true],
        [
            Common.IsUnclearedOrLeague(10, GameMode.Normal),
            Common.IsUnclearedOrLeague(11, GameMode.Normal),
            Common.IsUnclearedOrLeague(1, GameMode.League),
        ]);
    }

    [Fact]
    public void Red_dots_stand_under_their_paths()
    {
        BadgeWrapper.TryAddAndUpdate("EventTab/GemDig");
        Assert.True(BadgeManager.Instance.HasBadge(BadgeTypeImpl.RedDot, "EventTab/GemDig"));
        BadgeWrapper.TryRemoveAndUpdate("EventTab/GemDig");
        Assert.False(BadgeManager.Instance.HasBadge(BadgeTypeImpl.RedDot, "EventTab/GemDig"));

        var set = new GameObject("Set");
        Assert.Equal("Collection/Set00", set.Add<CollectionSetBadgeInitializer>().BadgePath);
        // The path is set although the object has no badge component; the lack is only logged.
        ExpectFailure("BadgeInitializer.Initialize::Set::can't find badge component");
    }

    [Fact]
    public void Only_new_players_send_their_steps()
    {
        var sent = new List<string>();
        Profile.SetUserLv(Profile.LOG_LOCAL);
        // Messages that name AnalyticsManager are left out so that they don't add to the count
        // below.
        EngineLog.Received +=
            (_, message, _) => { if (message.Contains("connection_step") && !message.Contains("AnalyticsManager")) sent.Add(message); };
        PlayerInfo.HighestClearedLevelNumber = 20;
        ConnectionStepLogHelper.SendEnterLevel(21);
        ConnectionStepLogHelper.SendInterstitialStart();
        PlayerInfo.HighestClearedLevelNumber = 21;
        ConnectionStepLogHelper.SendEnterShop();
        // Steps are sent while the highest cleared level is 20 and stop at 21, so the shop step is
        // missing. The name of the second step carries 21, the level after the highest cleared
        // one.
        Assert.Equal(2, sent.Count);
        Assert.Contains("$interstitial_start_21, 0, 2, 1", sent[1]);

        PlayerInfo.HighestClearedLevelNumber = 0;
        Preferences.SetText("InstallVersion", "0.0.1");
        Restart();
        // No cleared level isn't enough to be new: with this stored install version the player
        // counts as an old one after the restart.
        Assert.False(ConnectionStepLogHelper.CheckIfNewUser());
    }
}
