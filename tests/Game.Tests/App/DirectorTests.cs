/*
 * Covers what happens around a start of the game and a few separate helpers: repairs after an
 * update, removal of old keys, deletion of an account, level paths, gifts for returning players
 * and time limits. The update tests write old versions and records into Preferences, run the check
 * and read the keys that are left. Several run it twice, as a repair must not repeat. Time limits
 * are tested by letting a counted number of frames pass on either side of the limit.
 */
using Optimization;
using Orbolo.Welcomeback;

namespace Orbolo.Tests;

public class DirectorTests : GameTest
{
    /// <summary>
    /// An episode has 20 levels, so 21 is the first of episode 2 and 40 its last. A null author
    /// adds nothing, while an empty one still adds the @ sign.
    /// </summary>
    [Theory]
    [InlineData(21, null, "000_NORMAL/002_episode2/1")]
    [InlineData(40, "x", "000_NORMAL/002_episode2/20@x")]
    [InlineData(5, "", "000_NORMAL/001_episode1/5@")]
    [InlineData(20000, null, "000_NORMAL/1000_episode1000/20")]
    public void Levels_are_called_by_their_episode(int level, string? author, string path) =>
        Assert.Equal(path, Director.GetLevelPath(GameMode.Normal, level, author));

    /// <summary>
    /// The oldest version gets the levels from the records, 10 with 2 stars each, so the total of
    /// 99 becomes 20. The second skips that import, but its stars are still recounted, to 0. The
    /// newest keeps all it had.
    /// </summary>
    [Theory]
    [InlineData("22.0125.00", true, 10, 20, false)]
    [InlineData("22.0316.00", false, 0, 0, false)]
    [InlineData("2611.1.0", false, 0, 99, true)]
    public void An_update_runs_the_repairs_that_the_version_before_had_not_passed(
        string before, bool isRewarded, int cleared, int stars, bool keepsQuest)
    {
        Preferences.SetText("LAST_SAVED_VERSION_KEY_asdf", before);
        Preferences.SetInt("WEEKEND_QUEST", 1);
        PlayerInfo.TotalStarCount = 99;
        for (var i = 0; i < 10; i++)
            Preferences.SetText($"packages.Episode1.levels.{i}", """{"isClear":true,"starCount":2}""");

        Assert.False(Director.CheckSyncVersion().HasError());
        Assert.Equal((cleared, stars), (PlayerInfo.HighestClearedLevelNumber, PlayerInfo.TotalStarCount));
        Assert.Equal((isRewarded, keepsQuest), (Preferences.Has("STORE_UPDATE_REWARD_PENDING"), Preferences.Has("WEEKEND_QUEST")));

        // The first check has saved the current version, so a second one finds nothing to repair
        // and must not grant the reward again.
        Preferences.Delete("STORE_UPDATE_REWARD_PENDING");
        Director.CheckSyncVersion();
        Assert.False(Preferences.Has("STORE_UPDATE_REWARD_PENDING"));
    }

    [Fact]
    public void A_repair_that_throws_fails_the_version_check_and_the_later_ones_still_run()
    {
        Preferences.SetText("LAST_SAVED_VERSION_KEY_asdf", "22.0200.00");
        // Makes the repair that reads the level records throw. The quest is removed by a later
        // one, which shows that the failure did not stop the rest.
        Preferences.SetText("packages.Episode1.levels.0", "damaged");
        Preferences.SetInt("WEEKEND_QUEST", 1);
        var result = Director.CheckSyncVersion();
        ExpectFailure("CheckSync220316");
        Assert.Equal((true, false), (result.HasError(), Preferences.Has("WEEKEND_QUEST")));
    }

    /// <summary>
    /// Each key has its own limit: the alarm goes only for 25.100.0, the name also for 25.600.0,
    /// and the uploads for all but 2622.1.0.
    /// </summary>
    [Theory]
    [InlineData("25.600.0", false, true, false)]
    [InlineData("25.826.0", true, true, false)]
    [InlineData("2622.1.0", true, true, true)]
    [InlineData("25.100.0", false, false, false)]
    public void Old_installations_lose_what_they_no_longer_use(string installed, bool keepsName, bool keepsAlarm, bool keepsUploads)
    {
        Preferences.SetText("InstallVersion", installed);
        Restart();
        string[] keys = ["PROFILE_FIRST_SHOW", "QN_ALARM_DailyAlarm30", "LogFileSendCountKey"];
        foreach (var key in keys)
            Preferences.SetInt(key, 1);
        LoadingHandler.HandleUpdateUserActions();
        Assert.Equal([keepsName, keepsAlarm, keepsUploads], keys.Select(Preferences.Has));

        // Where the first run removed the alarm, it is put back here and must survive the second.
        Preferences.SetInt(keys[1], 1);
        LoadingHandler.HandleUpdateUserActions();
        Assert.True(Preferences.Has(keys[1]), "one with a flag runs once");
    }

    [Fact]
    public void The_total_of_stars_is_only_ever_repaired_upwards()
    {
        PlayerInfo.HighestClearedLevelNumber = 2;
        foreach (var (level, stars) in ((int, int)[])[(1, 5), (2, 2), (3, 3)])
            UserLevelData.SetStarCount(level, stars);
        PlayerInfo.TotalStarCount = 1;
        UserLevelData.RecalculateTotalStarCountIfLower();
        // Five fits a limit of three stars a level: level 1 counts 3 and level 2 counts 2. Level 3
        // lies above the highest cleared level and is left out.
        Assert.Equal(5, PlayerInfo.TotalStarCount);
        PlayerInfo.TotalStarCount = 9;
        UserLevelData.RecalculateTotalStarCountIfLower();
        Assert.Equal(9, PlayerInfo.TotalStarCount);
    }

    [Fact]
    public void A_deleted_account_does_not_come_back_from_the_older_copy_of_the_preferences()
    {
        PlayerInfo.HighestClearedLevelNumber = 40;
        // Saved before the deletion is marked, so that an older copy with level 40 can exist.
        Preferences.SaveNow();
        Preferences.SetInt("ACCOUNT_DELETED", 1);
        Restart();
        DeleteAccountHelper.CheckAccountDeletion();
        // With the main file unreadable, the next start would have to fall back on the older copy
        // if there still were one.
        File.WriteAllText(Path.Combine(Folder, "preferences"), "damaged");
        Begin();
        Assert.False(Preferences.Has("HIGHEST_CLEARED_LEVEL_NUMBER_KEY") || Preferences.Has("ACCOUNT_DELETED"));
        Assert.False(File.Exists(Path.Combine(Folder, "preferences.old")));
    }

    [Fact]
    public void A_number_is_counted_through_every_step()
    {
        var counter = new GameObject("Counter").Add<TextMeshEx>();
        var label = GameObject.Rect("Label").Add<Label>();
        label.Text = "-1,234 coins";
        counter.IncreaseNumberWithAnimation(label, 1240, .6f);
        // The minus sign and the comma are dropped, so counting starts at 1234 and the first step
        // shows at once. Six steps in 0.6 seconds take 0.1 each, so 27 frames, or 0.45 seconds,
        // add four more.
        Assert.Equal(1235, TextMeshEx.TrimToNumber(label));
        Frame(27);
        Assert.Equal(1239, TextMeshEx.TrimToNumber(label));
        Frame(20);
        Assert.Equal(1240, TextMeshEx.TrimToNumber(label));
    }

    [Fact]
    public void Memory_counts_as_low_until_ten_minutes_after_the_last_warning()
    {
        LowMemoryHandler.Initialize();
        GameLoop.TellLowMemory();
        Frame(400, seconds: .25f);
        GameLoop.TellLowMemory();
        // 2390 frames of a quarter second are 597.5 seconds after the second warning but 697.5
        // after the first, so the low state holds only if the second restarted the ten minutes.
        Frame(2390, seconds: .25f);
        Assert.True(LowMemoryHandler.IsMemoryLowWarning);
        Frame(20, seconds: .25f);
        Assert.False(LowMemoryHandler.IsMemoryLowWarning);
    }

    [Theory]
    [InlineData("e(7) by moto", true)]
    [InlineData("moto g", false)]
    public void A_model_matches_when_it_holds_all_parts_of_a_pattern(string model, bool isListed) =>
        Assert.Equal(isListed, LowSpecDeviceHelper.ContainsDevice(LowSpecDeviceHelper.CheckDeviceModels, model));

    [Theory]
    [InlineData(2, true, "")]
    [InlineData(6, true, "inf_magicbomb 30")]
    [InlineData(13, true, "coin 300, inf_magicbomb 60, inf_waterballoon 60")]
    [InlineData(14, false, "inf_magicbomb 30, inf_waterballoon 30, inf_tripleswap 30")]
    public void The_gift_grows_with_the_absence(int days, bool hasPaid, string gift) =>
        Assert.Equal(
            gift, string.Join(", ", WelcomeBackConfig.GetRewards(days, hasPaid)
                .Select(static reward => $"{reward.Name} {reward.CountOrMinutes}")));

    [Fact]
    public void A_slow_server_task_is_given_up_after_ten_seconds()
    {
        // The task never completes, so only the time limit can end the wait. At 60 frames a
        // second, 590 frames stay just under ten seconds and 610 pass them, and the result is then
        // false.
        var waiting = ServerUnavailableNotice.TryAwaitAsync(new Completion<int>().Task, "test");
        Frame(590);
        Assert.False(waiting.IsCompleted);
        Frame(20);
        Assert.True(waiting is { IsCompleted: true, Result: false });
    }
}
