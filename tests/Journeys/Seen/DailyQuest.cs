using Orbolo.DailyQuest;

namespace Orbolo.Journeys;

static class SeenDailyQuest
{
    /// <summary>He has had the lessons of both kinds of season. Each new season takes that over from the record before it.</summary>
    [SeenBefore]
    internal static void Lessons(MadePlayer player)
    {
        if (player.Level <= DailyQuestLiveOpsConfig.DefaultUnlockLevel + 1)
            return;
        DailyQuestSaveData earlier = new() { seasonKey = "v1_Journey_1", didShowTutorialJourney = true, didShowTutorialRush = true };
        Preferences.SetText(DailyQuestConstants.SAVE_KEY, Json.Fields.Write(earlier));
        Preferences.SetText(DailyQuestConstants.END_LOG_SEASON_KEY, earlier.seasonKey);
    }
}
