/*
 * Books a cleared level into the player's records and passes the new totals on. OnStageClear
 * changes the retry count, the stars and the highest level; Publish then saves and uploads them.
 * OnStageClearForce repeats the first step for a run of levels and publishes once at the end.
 */
namespace LevelDataScripts;

// What a cleared level changes.
partial class LevelDataManager
{
    const int AllStars = 3;

    public void OnStageClear(int level, int star, out bool clearedOnFirstTry, bool uploadData)
    {
        clearedOnFirstTry = false;
        ZelqLogger.Log("LevelDataManager.OnStageClear");
        UserLevelData.SetReTryCount(level, 0);
        // Has to be read before the highest level is raised below, or no level would count as new.
        var isNew = PlayerInfo.HighestClearedLevelNumber < level;
        // Only the gain goes into the total: 3 stars after an earlier 2 add 1, while 1 star after
        // 2 gives -1 and changes neither total nor record. A new level counts in full.
        var gained = star - (isNew ? 0 : UserLevelData.GetStarCount(level));
        if (gained > 0)
            PlayerInfo.TotalStarCount += gained;
        // A new level gets its record even with 0 stars.
        if (gained > 0 || isNew)
            UserLevelData.SetStarCount(level, star);
        if (isNew)
        {
            PlayerInfo.HighestClearedLevelNumber = level;
            clearedOnFirstTry = FirstTryClearHelper.SetClearedOnFirstTry(level, setTrueForced: false);
            OfferService.Instance.UpdateCurrentLevel(level);
            AchievementHelper.Sync();
        }
        PlayerInfo.LastLevelClearDateTime = DateTimeWrapper.NowUtc;
        if (uploadData)
            Publish();
    }

    /// <summary>Clears every level up to this one with all stars, as a grant of the server does.</summary>
    public ZelqResult OnStageClearForce(int levelNumber)
    {
        ZelqLogger.Log("LevelDataManager.OnStageClearForce");
        // Levels below the last unlocked one keep the stars they have. When that one already lies
        // above levelNumber, nothing is cleared, but Publish still runs.
        for (var level = LastUnlockedLevelNumber; level <= levelNumber; level++)
            OnStageClear(level, AllStars, out _, uploadData: false);
        Publish();
        return ZelqResult.Success;
    }

    void Publish()
    {
        // The clear must outlive a crash, so don't wait for the application's pause.
        UserLevelData.SaveAllRecords(false);
        LeaderboardDataHelper.UploadPlayerDataAsync(metaData: null).Forget();
        if (CommonDBPrefs.IsReady)
        {
            CommonDBPrefs.SetInt(ProfileManager.LevelKey, PlayerInfo.HighestClearedLevelNumber + 1);
            CommonDBPrefs.SetInt(ProfileManager.CollectStarKey, PlayerInfo.TotalStarCount);
            CommonDBPrefs.SetInt(UserLevelData.FirstTryCountKey, UserLevelData.CountClearedOnFirstTry());
            CommonDBPrefs.Save();
        }
        TeamRoot.UpdateMyScoreAsync().Forget();
        SorvanicWrapper.UploadClientData("leveldata");
    }
}
