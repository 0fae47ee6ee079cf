/*
 * Checks the text of analytics events without playing the game, by registering two senders that
 * write down what they are given. One has the collector's type and the other that of Firebase,
 * which shows where each kind of event goes. Time is moved by frames, so the durations in the
 * expected records are exact.
 */
namespace Orbolo.Tests;

public class AnalyticsTests : GameTest
{
    /// <summary>Writes events down as "name value value".</summary>
    sealed class Ear(ANALYTICS_TYPE type) : IAnalyticsSender
    {
        public List<string> Heard { get; } = [];

        public ANALYTICS_TYPE AnalyticsType => type;

        public EventParameters MakeParamsFromValues(object?[] paramValues) => EventParameters.CreateDictFromValues(paramValues);

        public int SendLog(string eventName, EventParameters eventParameters, ANALYTICS_TYPE analyticsType)
        {
            // Only the values are joined, not their names. An empty value therefore shows as a
            // doubled or trailing space, which the expected texts must keep.
            Heard.Add(string.Join(' ', [eventName, .. eventParameters.ToStringDictionary().Values]));
            return ZelqConstants.Success;
        }
    }

    readonly Ear collector = new(ANALYTICS_TYPE.QUILLON), firebase = new(ANALYTICS_TYPE.FIREBASE);

    public AnalyticsTests()
    {
        AnalyticsHelper.AddSender(collector);
        AnalyticsHelper.AddSender(firebase);
    }

    [Fact]
    public void A_stage_ends_once_and_with_its_own_level_if_one_is_named()
    {
        Assert.True(AnalyticsHelper.StartStageEvent("stage", 3));
        // A stage that is already running can't be started again, and the refused start leaves no
        // event behind.
        Assert.False(AnalyticsHelper.StartStageEvent("stage", 3));
        Assert.True(AnalyticsHelper.EndStageEvent(true));
        Assert.Equal(["enter_level3 1", "level_start stage", "level_end initial"], firebase.Heard);

        AnalyticsHelper.StartStageEvent("stage", 3);
        // The running stage is level 3, so ending it as level 4 is refused and logged.
        Assert.False(AnalyticsHelper.EndStageEvent(true, level: 4));
        ExpectFailure("NOT equal to level");
    }

    [Fact]
    public void A_chance_is_reported_with_the_time_before_and_after_the_choice()
    {
        var chance = new ChanceInfoLogger("shop", How.ICON_TOUCH);
        // 60 frames make one second, so the record has 1.00 before the choice and 2.00 after it.
        Frame(60);
        chance.ChanceClassfication(Classification.IAP, "item");
        Frame(120);
        chance.EndProcessWith("UserCancelled");
        // The first ending counts: this one adds no record and doesn't change the result.
        chance.EndProcessWith("success");
        Assert.Equal(["Chanceinfo iap fail icon_touch shop item 1.00 UserCancelled 2.00  "], collector.Heard);
    }

    [Fact]
    public void A_list_of_a_hundred_letters_or_more_follows_the_record_of_a_play_in_pieces()
    {
        // 20 times "fire" with slashes is 20 * 4 + 19 = 99 letters and still fits into the record.
        // 21 times is 104, so the list moves out.
        FinishPlay(20);
        FinishPlay(21);
        string fires = string.Join('/', Enumerable.Repeat("fire", 21)),
            play = "Clearinfo 1 0.00  -1_3  30_0_26_4 popallbubbles_50_0 0  900 0  ";
        // In the second play both lists are replaced by "next", even the short one of the
        // inventory. The used items follow as a piece of 99 letters and the remaining "/fire".
        Assert.Equal(
            [
                $"{play}{fires[..99]} coin_0 0", $"{play}next next 0",
                $"Clearinfo_usedItems  {fires[..99]} {fires[99..]}", "Clearinfo_inventoryItems  coin_0",
            ],
            collector.Heard);
    }

    static void FinishPlay(int usedItems)
    {
        var play = new ClearInfoLogger();
        play.StartProcessWith(0, true, 30, [new("popallbubbles", 50)]);
        for (var i = 0; i < usedItems; i++)
            play.AddUsedItem("fire");
        play.AddInventoryItem("coin");
        // Started with 30 and finished with 4 left, which the record shows as 26 and 4.
        play.FinishProcessWith(WinInfo.WIN, 3, 4, [new("popallbubbles", 0)], 900);
    }
}
