using Orbolo.Device.Purchasing;

namespace Orbolo.Tests;

public class DailyQuestJourney : Journey
{
    [Fact]
    public void A_stage_is_claimed_and_what_is_left_is_paid_after_the_season()
    {
        Begin(new() { Level = 110 });
        DailyQuestManager.UpdateProgress(DailyQuestType.PopBubble, 300, "", saveImmediately: true);
        DailyQuestFloatingHelper.ShowPending(coinOnly: false);
        See("Pop 300 Bubbles");
        Seconds(3);
        Tap<DailyQuestBanner>();
        var popup = WaitFor<DailyQuestMainPopup>();
        Picture("quests");
        Tap(popup.slotItems[0].btnClaim);
        Seconds(2);
        Assert.Equal(10, DailyQuestManager.GetCurrentToken());
        Tap("Info");
        See("Compasses");
        Leave();
        WaitFor<DailyQuestMainPopup>();
        Leave();
        DailyQuestManager.CheatClearStage(0);
        var before = Wallet.GetItemCount("beam");
        Pass(days: 2);
        Restart();
        // The first entry of a day holds rewards back.
        Assert.True(DailyQuestManager.HasPendingSettlement());
        Restart();
        Dismiss();
        Assert.Equal(DailyQuestSeasonType.Rush, DailyQuestManager.GetActiveSeasonType());
        Assert.Equal(before + 1, Wallet.GetItemCount("beam"));
    }

    [Fact]
    public void A_rush_is_claimed_to_its_final_chest()
    {
        Begin(new() { Level = 110, Date = "2027-03-13 12:00", Zone = 9 });
        DailyQuestManager.CheatClearStage(3);
        Tap<DailyQuestBanner>();
        var popup = WaitFor<DailyQuestMainPopup>();
        foreach (var tab in popup.stageTabs)
        {
            foreach (var item in popup.slotItems)
            {
                DismissUntil<DailyQuestMainPopup>();
                Tap(tab);
                Tap(item.btnClaim);
                Seconds(1.5f);
            }
        }
        See("You've completed all the quests!");
        Dismiss();
        Assert.True(DailyQuestManager.IsSeasonFullyClaimed());
        Assert.Empty(Active<DailyQuestBanner>());
    }
}
