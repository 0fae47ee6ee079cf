using Orbolo.UserSurvey;

namespace Orbolo;

// Music, and the application's focus, pause and end.
partial class Director
{
    const string MainTheme = "bg_maintheme";

    /// <summary>How often a sound is heard at once.</summary>
    static readonly (string Clip, int Channels)[] channelLimits =
    [
        ("bubble_pop1", 5), ("bubble_fall", 3), ("54_common fill_small", 3),
        ("clear_bubbles1", 2), ("clear_bubbles2", 2), ("clear_bubbles3", 2), ("clear_bubbles4", 2), ("clear_bubbles5", 2),
        ("clear_bubbles6", 2),
        ("common_getcoin", 5), ("reward_get", 1), ("bubble_magic", 8),
    ];

    static LevelSceneHandler? Lobby => Scene.CurrentScene() as LevelSceneHandler;

    /// <summary>Gives the music back to the main theme, or stops it when the player wants none.</summary>
    public static ZelqResult BGMSetting(float fadeOutSec = 0, float fadeInSec = 0)
    {
        ZelqLogger.Log("Director.BGMSetting");
        if (!QNSoundHelper.EnableBGM)
            return SoundWrapper.StopBGM();
        return fadeOutSec > 0 || fadeInSec > 0
            ? SoundWrapper.CrossFadeBGM(MainTheme, fadeOutSec, fadeInSec)
            : SoundWrapper.PlayBGM(MainTheme);
    }

    static ZelqResult SetMaxChannelForClip()
    {
        ZelqLogger.Log("Director.SetMaxChannelForClip");
        foreach (var (clip, channels) in channelLimits)
            SoundWrapper.SetMaxChannelForClip(clip, channels);
        return ZelqResult.Success;
    }

    protected override void OnApplicationFocus(bool hasFocus)
    {
        UserSurveyManager.OnApplicationFocus(hasFocus);
        if (hasFocus)
            Lobby.Live()?.ShowPendingUserSurveyOnResume();
    }

    protected override void OnApplicationPause(bool isPaused)
    {
        UserSurveyManager.OnApplicationPause(isPaused);
        if (isPaused)
        {
            SaveOnLeaving();
            return;
        }
        Lobby.Live()?.ShowPendingUserSurveyOnResume();
        SorvanicWrapper.FlushPending();
        GooglePlayConsumableReward.RequestPendingAsync().Forget();
        SeasonPassGiftRequestCache.TryResendAsync().Forget();
        Lobby.Live()?.RefreshBannersOnResume();
    }

    /// <summary>A window is closed without a pause before it.</summary>
    protected override void OnApplicationQuit()
    {
        SaveOnLeaving();
        base.OnApplicationQuit();
    }

    static void SaveOnLeaving()
    {
        // An alert during the loading is a pause too, and must not hide how long the player was away.
        if (!Define.IsTesting && IsDirectorInit)
            PlayerInfo.LastPlayedTime = TimeHelper.NowUtc;
        UserLevelData.SaveAllRecords(forceSave: false);
    }
}
