/*
 * Puts damage into the saved state or the clock between two runs of the game and checks that the
 * seasonal features survive it. Both journeys start a player at level 113 without a server, quit,
 * do the harm, and start again, because the game has to meet the harm while it loads. The first
 * looks at the managers' state after two starts; the second goes through Visit, which needs a
 * popup behind each banner.
 */
using Orbolo.CollectEvent;
using Orbolo.LuckyBox;

namespace Orbolo.Tests;

/// <summary>The pass, the quests, the dash, the collect event and the lucky box, after damage and with a clock that jumps.</summary>
public class SeasonsMishapJourney : Journey
{
    [Theory]
    [InlineData(SeasonPassUserData.PrefsKeyNew)]
    [InlineData(SeasonPassManager.UnclaimedRewardsKey)]
    [InlineData(DailyQuestConstants.SAVE_KEY)]
    [InlineData(SeasonalDash.SEASONALDASH_UNCLAIMED)]
    [InlineData("COLLECTEVENT_LIVEOPS_GOALS")]
    public void A_damaged_record_is_told_once_and_all_seasons_go_on(string key)
    {
        Begin(new() { Level = 113, Date = "2027-12-14 12:00", HasServer = false });
        Quit();
        // The text breaks off inside an array, so it can't be parsed as JSON.
        Launch(() => Preferences.SetText(key, "{\"a\": ["));
        WaitUntil(static () => Scene.IsInLevelScene, "The lobby doesn't come.");
        Dismiss();
        Restart();
        Dismiss();
        // One failure over both launches: the restart above would add a second if the broken
        // record were still there or were reported again.
        Assert.Equal(1, Forgive(""));
        Assert.True(SeasonPassManager.IsTimerRunning && DailyQuestManager.CanOpenMainPopup());
        Assert.True(SeasonalDash.HasJoined && CollectEventManager.Instance.IsRunning());
    }

    [Theory]
    [InlineData(-365)]
    [InlineData(5 * 365)]
    public void After_a_jump_of_the_clock_every_banner_leads_to_a_popup_that_can_be_left(int days)
    {
        Begin(new() { Level = 113, Date = "2027-12-14 12:00", HasServer = false });
        DailyQuestManager.CheatClearStage(0);
        SeasonPassManager.Instance.GainTierProgress(9, showBannerGainAnimation: false);
        Quit();
        // Moved while the game is shut, either a year back or 5 * 365 = 1825 days ahead.
        Clock.UtcNow = Clock.UtcNow.AddDays(days);
        Start();
        Visit<SeasonPassBanner>();
        Visit<DailyQuestBanner>();
        Visit<SeasonalDashBanner>();
        Visit<CollectEventBanner>();
        Visit<LuckyBoxBanner>();
    }

    void Visit<T>() where T : Component
    {
        // Clears the screen first, so that the popup found below comes from this tap.
        Dismiss();
        Tap<T>();
        Seconds(1);
        Assert.NotNull(Scene.CurrentPopup);
        Dismiss();
    }
}
