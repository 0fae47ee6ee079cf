/*
 * Opens lucky boxes through the lobby's banner, as a player would, and compares the popup, the
 * manager and the wallet. Open does one whole visit, from banner to claim, and checks the stage,
 * the reward and the coins; the tests around it move the clock to set the wait between boxes and
 * the change of days.
 */
using Orbolo.LuckyBox;

namespace Orbolo.Tests.LuckyBoxes;

public class LuckyBoxJourney : Journey
{
    static LuckyBoxManager Boxes => LuckyBoxManager.Instance;

    [Fact]
    public void Four_boxes_a_day_get_better_until_day_three_and_a_skipped_day_starts_over()
    {
        Begin(new() { Level = 55, Date = "2027-03-10 09:00", Zone = -8 });
        for (var opened = 1; opened <= 4; opened++)
        {
            Open(stage: 1);
            Assert.Equal(opened, Boxes.TodayOpenCount);
            Assert.False(Boxes.IsAvailable);
            // The wait is four hours, and the minute puts the clock past its end. From 09:00 the
            // boxes open at about 09:00, 13:01, 17:02 and 21:03, all on one day.
            Pass(hours: 4, minutes: 1);
        }
        Pass(hours: 8);
        // The days passed after each opening decide the next stage: one day leads from 2 to 3,
        // while two days skip one and lead back to 1.
        foreach (var (stage, daysAway) in ((int, int)[])[(2, 1), (3, 2), (1, 0)])
        {
            Restart();
            Open(stage);
            Pass(days: daysAway);
        }
    }

    [Fact]
    public void The_help_leads_to_the_chances()
    {
        Begin(new() { Level = 55 });
        Tap<LuckyBoxBanner>();
        WaitFor<LuckyBoxPopup>();
        Tap("Info");
        WaitFor<LuckyBoxTutorialPopup>();
        Seconds(3);
        Picture("box-help");
        Tap("Probability Disclosure");
        See("19%");
        Seconds(1);
        Picture("box-chances");
    }

    [Fact]
    public void A_double_click_opens_one_box_and_the_open_popup_wakes_when_the_wait_is_over()
    {
        Begin(new() { Level = 55 });
        Tap<LuckyBoxBanner>();
        var popup = WaitFor<LuckyBoxPopup>();
        Seconds(1);
        TapAt(PlaceOf(popup.boxes[0].transform));
        // A different box, tapped before the first has finished opening, must not count as a
        // second one.
        TapAt(PlaceOf(popup.boxes[1].transform));
        Tap("Claim");
        Seconds(4);
        Assert.Equal((1, false), (Boxes.TodayOpenCount, popup.boxes[0].btn.Interactable));
        // The popup stays open meanwhile, so it has to notice the end of the wait by itself.
        Pass(hours: 4);
        See("Choose a gift box");
    }

    void Open(int stage)
    {
        Dismiss();
        Tap<LuckyBoxBanner>();
        var popup = WaitFor<LuckyBoxPopup>();
        Seconds(1);
        Picture($"box-stage{stage}");
        // Within a stage the same reward may not come twice running. After another stage the old
        // index means nothing, and -1 equals no index.
        var before = Boxes.LastRewardStage == stage ? Boxes.LastRewardIndex : -1;
        var coins = Wallet.GetItemCount("coin");
        Tap(popup.boxes[4].btn);
        Seconds(2);
        Picture("box-open");
        Tap("Claim");
        Seconds(4);
        Picture($"box-after{Boxes.TodayOpenCount}");

        Assert.Equal(stage, Boxes.LastRewardStage);
        Assert.NotEqual(before, Boxes.LastRewardIndex);
        var won = LuckyBoxReward.GetTable(stage)[Boxes.LastRewardIndex].Rewards;
        // A reward without coins sums to zero, and then the wallet must be unchanged.
        Assert.Equal(coins + won.Where(reward => reward.ItemId == "coin").Sum(reward => reward.Count), Wallet.GetItemCount("coin"));
        Seconds(3);
        Dismiss();
    }
}
