/*
 * Checks what is remembered about a player: stars, retries and first tries of each level, the
 * number of levels open to him, and how hard his boards are. Results are written through
 * LevelDataManager and UserLevelData and read back from there or from the raw preferences. The
 * order of calls matters in most tests, because each call builds on the state that the earlier
 * ones left.
 */
namespace Orbolo.Tests;

public class ProgressTests : GameTest
{
    public ProgressTests() => LevelCapManager.Instance.Initialize(() => 100, 100);

    [Fact]
    public void Results_of_levels_outlive_a_restart()
    {
        LevelDataManager.Instance.OnStageClear(1, 3, out var isFirstTry, uploadData: true);
        Assert.True(isFirstTry);
        FirstTryClearHelper.TrySetState(FirstTryClearHelper.State.Enter);
        // Retries before the win take away the first try of level 2; the win then sets its retry
        // count back to 0.
        UserLevelData.AddReTryCount(2);
        FirstTryClearHelper.CloseFirstTryChanceIfNeed();
        FirstTryClearHelper.TrySetState(FirstTryClearHelper.State.Enter);
        LevelDataManager.Instance.OnStageClear(2, 1, out isFirstTry, uploadData: false);
        Assert.False(isFirstTry);
        LevelDataManager.Instance.OnStageClear(1, 2, out _, uploadData: false); // worse than before
        UserLevelData.AddReTryCount(3);
        UserLevelData.SaveAllRecords(false);
        // Stars and first tries take one digit for each level, retries are parted by commas. Level
        // 1 keeps its 3 stars despite the later 2, and level 3 has a retry without having been
        // cleared.
        Assert.Equal(("310", "0,0,1", "100"), (
            Preferences.GetText(UserLevelData.KEY_ALL_STARS), Preferences.GetText(UserLevelData.KEY_ALL_RETRIES),
                Preferences.GetText(UserLevelData.KEY_ALL_FIRST_TRIES)));

        Restart();
        Assert.Equal((3, 1, 0, 1),
            (UserLevelData.GetStarCount(1), UserLevelData.GetStarCount(2), UserLevelData.GetReTryCount(2), UserLevelData.GetReTryCount(3)));
        Assert.Equal((2, 4, 1), (PlayerInfo.HighestClearedLevelNumber, PlayerInfo.TotalStarCount, UserLevelData.CountClearedOnFirstTry()));
    }

    [Fact]
    public void A_grant_clears_all_levels_up_to_one()
    {
        LevelDataManager.Instance.OnStageClear(1, 1, out _, uploadData: false);
        LevelDataManager.Instance.OnStageClearForce(4);
        // Level 1 keeps its single star, while levels 2 to 4 get 3 each: 1 + 3 * 3 = 10.
        Assert.Equal((4, 10, 1, 3),
            (PlayerInfo.HighestClearedLevelNumber, PlayerInfo.TotalStarCount, UserLevelData.GetStarCount(1),
                UserLevelData.GetStarCount(4)));
        Assert.Equal(5, LevelDataManager.Instance.LastUnlockedLevelNumber);
    }

    [Fact]
    public void Results_of_early_versions_are_taken_over_and_lost_stars_replaced()
    {
        PlayerInfo.HighestClearedLevelNumber = 21;
        for (var level = 1; level <= 21; level++)
            if (level != 4)
                Preferences.SetText(
                    UserLevelData.GetLegacyLevelRecordKey(level), "{\"reTryCount\":1,\"starCount\":2,\"clearedOnFirstTry\":false}");
        // Level 21 reaches into the second episode of the old keys. They are still there because
        // the results haven't been read yet; the reads below take them over and remove them.
        Assert.True(Preferences.Has("packages.Episode2.levels.0"));
        Assert.Equal((2, 3, 1), (UserLevelData.GetStarCount(21), UserLevelData.GetStarCount(4), UserLevelData.GetReTryCount(21)));
        // Only the 3 stars given to level 4, which has no record, are added to the total. The 2
        // stars of each other level are taken over without being added.
        Assert.Equal(3, PlayerInfo.TotalStarCount);
        Assert.False(Preferences.Has("packages.Episode2.levels.0"));
        Assert.Equal("222322222222222222222", Preferences.GetText(UserLevelData.KEY_ALL_STARS));
    }

    [Fact]
    public void Damaged_results_cost_only_themselves()
    {
        Preferences.SetText(UserLevelData.KEY_ALL_STARS, "3x3");
        Preferences.SetText(UserLevelData.KEY_ALL_RETRIES, "0,many,5");
        // Each unreadable entry counts as 0 and its neighbours keep their values; level 4 lies
        // beyond the end of the text and gives 0 as well.
        Assert.Equal([3, 0, 3, 0], Enumerable.Range(1, 4).Select(UserLevelData.GetStarCount));
        Assert.Equal([0, 0, 5], Enumerable.Range(1, 3).Select(UserLevelData.GetReTryCount));

        Preferences.SetText("userdata", "{\"isFirstUseCoin\": fal");
        // The text breaks off within the value, so the record falls back to its default, which is
        // true.
        Assert.True(Root.Data.userdata.record.isFirstUseCoin);
    }

    [Fact]
    public void The_number_of_levels_never_shrinks()
    {
        var shipped = 3000;
        var cap = LevelCapManager.Instance;
        int With(int remote)
        {
            Preferences.SetInt("CachedRemoteLevel", remote);
            cap.Initialize(() => shipped, 10980);
            return cap.MaxLevel;
        }
        // The calls run in this order on one manager. 2500 is taken, 2000 would shrink it and is
        // ignored, and 4000 is held down to the 3000 levels shipped.
        Assert.Equal([2500, 2500, 3000], new[] { 2500, 2000, 4000 }.Select(With));
        shipped = 2800;
        Assert.Equal(3000, With(4000));
        shipped = 0;
        // No shipped levels is invalid, so the last argument of Initialize serves instead.
        Assert.Equal(10980, With(4000));
        ExpectFailure("[LevelCapManager] Invalid Local Level: 0");
    }

    [Fact]
    public void Boards_follow_how_the_player_does()
    {
        var normal = TestLevel.Record("R", number: 25);
        var hard = TestLevel.Record("R", number: 26);
        hard.difficultyType = Common.DifficultyType.Hard;
        int Normal() => DynamicDifficultyManager.GetCurrentDifficultyCoefficient(normal);
        int Hard() => DynamicDifficultyManager.GetCurrentDifficultyCoefficient(hard);

        DynamicDifficultyManager.UpdateOnLevelClear(normal, usedPaidItem: false, usedContinue: false);
        Assert.Equal(3, Normal());
        DynamicDifficultyManager.UpdateOnLevelClear(normal, false, false);
        DynamicDifficultyManager.UpdateOnLevelClear(hard, false, false);
        DynamicDifficultyManager.UpdateOnLevelClear(hard, false, false);
        Assert.Equal((4, 5), (Normal(), Hard()));

        var coefficients = new List<int>();
        for (var i = 0; i < 6; i++)
        {
            // The retry is counted before the failure is reported. The board gets easier only at
            // the third and the sixth failure in a row.
            UserLevelData.AddReTryCount(26);
            DynamicDifficultyManager.UpdateOnLevelFail(hard);
            coefficients.Add(Hard());
        }
        Assert.Equal([5, 5, 4, 4, 4, 3], coefficients);
        UserLevelData.AddReTryCount(25);
        DynamicDifficultyManager.UpdateOnLevelFail(normal);
        Assert.Equal(3, Normal());

        normal.sparkLineGroupSize = 6;
        normal.sparksPerGroup = 2;
        int Group(int retries)
        {
            UserLevelData.SetReTryCount(25, retries);
            return DynamicDifficultyManager.GetAdjustedSparkLineGroupSize(normal);
        }
        // From the fourth retry on, each takes a line off the group of 6, but it stays at 3 or
        // more: 4 retries give 5, and 6 or 9 give 3. Smaller groups mean more sparks on the same
        // board.
        Assert.Equal([6, 5, 4, 3, 3], new[] { 3, 4, 5, 6, 9 }.Select(Group));
    }
}
