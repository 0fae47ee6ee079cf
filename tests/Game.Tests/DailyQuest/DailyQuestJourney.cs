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
        Dismiss();
        Assert.Equal(DailyQuestSeasonType.Rush, DailyQuestManager.GetActiveSeasonType());
        Assert.Equal(before + 1, Wallet.GetItemCount("beam"));
    }
}
