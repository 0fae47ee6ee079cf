using Orbolo.TidyMart;

namespace Orbolo.Tests.Minigames;

public class MinigameCalendarJourney : Journey
{
    static GemDigManager Dig => GemDigManager.Instance;

    static TidyMartManager Mart => TidyMartManager.Instance;

    [Theory]
    [InlineData("2027-03-01 12:00")]
    [InlineData("2035-06-04 12:00")]
    public void In_eight_weeks_on_the_built_in_back_end_all_appear_and_one_at_a_time_holds_the_slot(string date)
    {
        Begin(new() { Level = 60, Date = date });
        HashSet<string> seen = [];
        var raceDays = 0;
        for (var day = 0; day < 56; day += 2)
        {
            Pass(days: 2);
            Restart();
            Dismiss();
            List<string> shown = [.. Active<BaseOverlayPack>().Select(banner => banner.GetType().Name)];
            Assert.InRange(shown.Count(name => name is nameof(GemDigBanner) or nameof(TidyMartBanner) || name.StartsWith("Merge")), 0, 1);
            seen.UnionWith(shown);
            raceDays += Math.Sign(Active<BaseRaceSceneBanner>().Count);
        }
        HashSet<string> all = [nameof(GemDigBanner), nameof(TidyMartBanner), nameof(BlastMineBanner), nameof(WipeUpBanner)];
        Assert.Superset(all, seen);
        Assert.NotEqual(0, raceDays);
    }

    [Fact]
    public void A_clock_set_back_does_not_reopen_a_finished_round()
    {
        Begin(new() { Level = 42, Date = "2027-03-13 12:00" });
        Array.Fill(Mart.UserData.stageRewardClaimed, true);
        Mart.UserData.Save(dataSync: false);
        foreach (var days in (double[])[-.5, 1, -1])
        {
            Pass(days);
            Restart();
            Assert.False(Mart.IsEventAvailable);
        }
    }

    [Fact]
    public void The_copy_of_the_server_brings_its_pickaxes_and_gloves()
    {
        Begin(new() { Level = 42, Date = "2027-03-13 12:00" });
        Mart.CheatAddTokens(7);
        Dig.UserData.bankPickaxes = 4;
        Dig.UserData.Save(dataSync: true);
        var gloves = Mart.UserData.tokens;
        SignIn();
        WaitUntil(() => Active<SaveYourProgressPopupHandler>().Count == 0, "the first sign-in doesn't end");

        BeginOnAnotherDevice(new() { Level = 4, Date = "2027-03-13 12:10" });
        SignIn();
        WaitUntil(() => Active<SyncInProgressPopupHandler>().Count > 0, "the two copies aren't shown", 60);
        Tap("Keep server");
        Tap("Confirm");
        WaitUntil(() => Active<SyncInProgressPopupHandler>().Count == 0, "the sync doesn't end");
        Seconds(2);
        Assert.Equal((gloves, gloves, 4), (Mart.UserData.tokens, Wallet.GetItemCount("glove"), Dig.UserData.bankPickaxes));

        void SignIn()
        {
            Scene.ShowPopup(SaveYourProgressPopupHandler.PopupName);
            Tap("Sign in with a game account");
        }
    }
}
