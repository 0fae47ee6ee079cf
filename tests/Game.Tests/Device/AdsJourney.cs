using Orbolo.Device.Ads;

namespace Orbolo.Tests;

public class AdsJourney : Journey
{
    /// <summary>
    /// Read anew at each use, so a test can go on using it after a Restart.
    /// </summary>
    static AdManager Ads => AdManager.Instance!;

    /// <summary>Every answer that the caller gets for one video.</summary>
    List<Video.Result> Watch(Action? meanwhile = null)
    {
        var results = new List<Video.Result>();
        WaitUntil(Ads.IsPossibleToShowVideo, "no video loads", seconds: 120);
        Ads.ShowVideo("test", results.Add, static _ => { });
        // Runs while the video is on screen, which lets a test look at the ad or close it before
        // an answer is there.
        meanwhile?.Invoke();
        WaitUntil(() => results.Count > 0, "the video doesn't end", seconds: 120);
        // Waits on after the first answer, so that a second one would still land in the list and
        // break the comparison with a single result.
        Seconds(1);
        Assert.False(ScreenLock.IsLock);
        return results;
    }

    [Fact]
    public void A_video_pays_after_three_seconds_and_not_when_closed_before()
    {
        Begin(new() { Level = 12 });
        Outside.World = new Desk();
        Assert.Equal([Video.Result.COMPLETE_SHOW], Watch(() =>
        {
            // The ad is still up at 2.5 seconds and gone by 4, which puts its end between the two.
            // Closing it after one second, as below, counts as cancelled.
            Seconds(2.5f);
            Assert.Equal("AdSheet", DeviceSheet.Name);
            Seconds(1.5f);
            Assert.Null(DeviceSheet.Name);
        }));
        Assert.Equal([Video.Result.USER_CANCELED], Watch(() =>
        {
            Seconds(1);
            DeviceSheet.Click("Close");
        }));
    }

    [Fact]
    public void Thirty_videos_a_day_also_over_a_restart()
    {
        Begin(new() { Level = 12 });
        for (var i = 0; i < 30; i++)
            Assert.Equal([Video.Result.COMPLETE_SHOW], Watch());
        // The count of 30 has to survive the restart, so the next video is the thirty-first of the
        // day and is refused.
        Restart();
        // Watch first waits until a video is possible, so that check must stay true at the limit;
        // the refusal comes as the answer to ShowVideo.
        Assert.Equal([Video.Result.DAILY_LIMIT_REACHED], Watch());
        Pass(days: 1);
        Assert.Equal([Video.Result.COMPLETE_SHOW], Watch());
    }

    [Fact]
    public void That_the_day_has_no_more_videos_is_said_once_and_in_the_players_language()
    {
        Begin(new() { Level = 12, Language = "de-DE" });
        WatchForReward();
        Assert.Null(PlatformContext.Instance!.recoverPoint); // the next return to the game is one of the player's own

        var limit = Ads.VideoInst!.videoLimitManager;
        // Fills the day's count without watching. It asks before each step, so the video already
        // watched needs no special care.
        while (!limit.IsAdExposureLimitReached())
            limit.IncrementVideoExposureCount();
        WatchForReward();
        Assert.Equal("Heute keine Videos mehr", World.Questions[^1].Title);
        Assert.Null(Scene.CurrentPopup.Live());

        void WatchForReward()
        {
            var isOver = false;
            WaitUntil(Ads.IsPossibleToShowVideo, "no video loads", seconds: 120);
            RewardVideoAd.ShowVideoAsync("test", result =>
            {
                // Only a result without a reward is passed on to the alert, so the first, watched
                // video raises no message.
                if (!result.IsRewarded())
                    RewardVideoAd.AlertFailure(result);
                isOver = true;
                return Task.CompletedTask;
            });
            WaitUntil(() => isOver, "the video doesn't end", seconds: 120);
            Seconds(1);
        }
    }

    [Theory]
    [InlineData(AdTrouble.FailsToShow, Video.Result.SHOW_FAILED)]
    [InlineData(AdTrouble.NeverCloses, Video.Result.COMPLETE_SHOW)]
    [InlineData(AdTrouble.RewardsAfterClose, Video.Result.COMPLETE_SHOW)]
    public void A_video_in_trouble_answers_once_and_the_next_one_works(AdTrouble trouble, Video.Result result)
    {
        Begin(new() { Level = 12 });
        WaitUntil(Ads.IsPossibleToShowVideo, "no video loads");
        // Set once a video has loaded, so the trouble meets the showing and not the loading.
        MobileAds.Trouble = trouble;
        Assert.Equal([result], Watch());
        Forgive("");
        MobileAds.Trouble = AdTrouble.None;
        Assert.Equal([Video.Result.COMPLETE_SHOW], Watch());
    }

    [Theory]
    [InlineData(50, new[] { false, false, false, false })]
    [InlineData(102, new[] { false, true, false, true })]
    public void Breaks_begin_after_level_101_spare_the_first_minutes_and_keep_ten_minutes_apart(int level, bool[] expected)
    {
        // Once in a player's life, the first popup that closes ends the minutes without a break; this one is past that.
        Begin(new() { Level = level, Saved = () => PopupUtility.IsRunningAD = level > 101 });
        // Select is lazy: nothing runs before ToArray below, and a second enumeration would pass
        // the time again. At level 102 the attempts fall at minutes 1, 11, 20 and 22. The first is
        // too early, 11 shows a break, 20 is only 9 minutes after it, and 22 is 11 minutes after
        // it.
        var shown = ((int[])[1, 10, 9, 2]).Select(minutes =>
        {
            Pass(minutes: minutes);
            Interstitial.Result? result = null;
            Ads.ShowInterstitial("ClearPopup", isEnter: false, given => result = given);
            // An answer comes also when no break is shown, so the wait ends in both cases and only
            // CLOSED counts as shown.
            WaitUntil(() => result is not null, "the break doesn't end");
            return result == Interstitial.Result.CLOSED;
        });
        Assert.Equal(expected, shown.ToArray());
        Assert.False(ScreenLock.IsLock);
    }

    [Fact]
    public void Two_popups_that_close_together_both_go_when_the_break_is_over()
    {
        Begin(new() { Level = 102, Saved = static () => PopupUtility.IsRunningAD = true });
        // Gives both popups a break on their way out, so either closing could start one.
        Server.Configure("promotion", """
            {
                "interstitialZones": [
                    { "Name": "SettingPopup", "When": "OUT", "Interval": 600 },
                    { "Name": "DictionaryPopup", "When": "OUT", "Interval": 600 }
                ]
            }
            """);
        Pass(days: 1);
        Restart();
        Pass(minutes: 11);
        WaitUntil(static () => Ads.IsPossibleToShowInterstitial("SettingPopup", isEnter: false), "no break is due");
        Scene.ShowPopup("SettingPopup");
        WaitFor<SettingHandler>();
        Scene.ShowPopup("DictionaryPopup");
        Seconds(2);
        // No time passes between the two closings, so the second falls into the break that the
        // first has started. The lock is still held a second later, and both popups must be gone
        // when it is released.
        Scene.ClosePopup();
        Scene.ClosePopup();
        Seconds(1);
        Assert.True(ScreenLock.IsLock);
        WaitUntil(static () => !IsLocked && Active<SettingHandler>().Count == 0, "the first popup stays");
    }

    [Fact]
    public void Damaged_remote_settings_leave_the_ads_as_they_were()
    {
        Begin(new() { Level = 102 });
        // One setting is no JSON at all and the other breaks off in the middle. Neither may change
        // the daily limit or stop the breaks.
        Server.Configure("promotion", "{ not json");
        Server.Configure("InterstitialZone", "[{\"Name\":");
        Pass(days: 1);
        Restart();
        Pass(minutes: 11);
        Forgive("");
        Assert.Equal(30, Ads.RewardDailyLimit);
        Assert.True(Ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false));
    }

    [Fact]
    public void The_rating_is_asked_for_once_in_its_interval_and_again_after_a_failure()
    {
        Begin(new() { Level = 12 });
        var heard = new List<string>();
        ReviewManager.LaunchError = 99;
        Assert.Equal("Finish", StarRateHelper.Open(1, heard.Add));
        // Comes while the first request is still open and is refused at once, so AlreadyOpened is
        // heard before the UnknownError of the first.
        StarRateHelper.Open(0, heard.Add);
        Seconds(1);
        // One second after the failed request is still TooEarly. After a further minute the
        // request goes through and ends with Finish.
        StarRateHelper.Open(1, heard.Add);
        Assert.Equal(3, Forgive("StarRate"));
        ReviewManager.LaunchError = 0;
        Pass(minutes: 1);
        StarRateHelper.Open(1, heard.Add);
        Seconds(1);
        Assert.Equal(["AlreadyOpened", "UnknownError", "TooEarly", "Finish"], heard);
    }
}
