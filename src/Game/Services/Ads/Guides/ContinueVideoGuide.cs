/*
 * Applies the rules for offering a video to continue a level. OnLevelStartWithoutContinue opens a
 * play, OnEnterContinuePopup counts the offer, and the coin and video methods record how the play
 * went on; CanShowVideo turns this record into a status. The counts of one play live in static
 * fields and are lost at a restart, while the level, its tries and the last video are kept in
 * Preferences. OnShowVideo must precede OnContinueWithVideo, which otherwise records nothing.
 */
namespace ZelqPlatform.Promotion;

public enum ContinueVideoStatus
{
    CanShow = 0, NotInitialized = 1, BeforeUnlockLevel = 2, IsPurchasedUser = 3, ContinuedWithCoin = 4, ContinuedWithVideo = 5,
    PassThisTry = 6, LastContinuedIn5Minute = 7, BlockVideo = 8,
}

/// <summary>Decides whether a player who is out of moves is offered a video for more.</summary>
public static class ContinueVideoGuide
{
    const string CurrentLevelKey = "PromotionGuidelines_ContinueVideoGuide_CurrentLevel";
    const string TryCountKey = "PromotionGuidelines_ContinueVideoGuide_CurrentLevelContinueTryCount";
    const string LastLevelContinueWithCoinKey = "PromotionGuidelines_ContinueVideoGuide_LastLevelContinueWithCoin";
    const string LastLevelShownVideoKey = "PromotionGuidelines_ContinueVideoGuide_LastLevelShownVideo";
    const string LastTimeShownVideoKey = "PromotionGuidelines_ContinueVideoGuide_LastTimeShownVideo";
    const int UnlockLevel = 19, RestMinutes = 5;

    static readonly PlayerPrefsRecorder Recorder = new();
    static bool _continuedWithVideoOnThisPlay;

    public static int ContinuePopupEnterCountOnThisPlay { get; private set; }

    public static int ContinueCountWithVideoOnThisPlay { get; private set; }

    /// <summary>The zone of the next video, under which its failures are counted too.</summary>
    public static string ChanceInfoZone => $"continue_{ContinuePopupEnterCountOnThisPlay}_{ContinueCountWithVideoOnThisPlay + 1}";

    /// <summary>
    /// The client time is marked as UTC because ConvertTimeFromUtc throws on a DateTime of local
    /// kind.
    /// </summary>
    internal static DateTime Now =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(ClientTime.GetClientTime(), DateTimeKind.Utc), Time.Zone);

    /// <summary>
    /// With nothing stored the level is -1, which lies below UnlockLevel, so CanShowVideo returns
    /// before it compares the other -1 defaults.
    /// </summary>
    static int CurrentLevel => Preferences.GetInt(CurrentLevelKey, -1);

    /// <summary>The plays of this level that came as far as the offer.</summary>
    static int CurrentLevelContinueTryCount => Preferences.GetInt(TryCountKey);

    static int LastLevelContinueWithCoin => Preferences.GetInt(LastLevelContinueWithCoinKey, -1);

    static int LastLevelShownVideo => Preferences.GetInt(LastLevelShownVideoKey, -1);

    static DateTime LastTimeShownVideo => Recorder.Get(LastTimeShownVideoKey, DateTime.MinValue);

    /// <summary>By this item the operator overrules the rules for one player.</summary>
    static int RewardVideoItemCount => Wallet.Get("reward_video")?.count ?? 0;

    public static int OnLevelStartWithoutContinue(int levelIndex)
    {
        // A retry of the same level keeps its try count; only a change of level sets it to 0.
        if (levelIndex != CurrentLevel)
        {
            Preferences.SetInt(CurrentLevelKey, levelIndex);
            Store(TryCountKey, 0);
        }
        ContinuePopupEnterCountOnThisPlay = 0;
        ContinueCountWithVideoOnThisPlay = 0;
        _continuedWithVideoOnThisPlay = false;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Only the first popup of a play counts as a try: a second one raises the popup count to 2 and
    /// leaves the stored count alone.
    /// </summary>
    public static int OnEnterContinuePopup() =>
        ++ContinuePopupEnterCountOnThisPlay == 1 ? Store(TryCountKey, CurrentLevelContinueTryCount + 1) : ZelqConstants.Success;

    public static int OnShowVideo()
    {
        ContinueCountWithVideoOnThisPlay++;
        return ZelqConstants.Success;
    }

    public static int OnContinueWithCoin() =>
        LastLevelContinueWithCoin == CurrentLevel ? ZelqConstants.Success : Store(LastLevelContinueWithCoinKey, CurrentLevel);

    public static int OnContinueWithVideo()
    {
        if (ContinueCountWithVideoOnThisPlay < 1)
            return ZelqConstants.Success;
        _continuedWithVideoOnThisPlay = true;
        Recorder.Set(LastTimeShownVideoKey, Now);
        return Store(LastLevelShownVideoKey, CurrentLevel);
    }

    [FailureValue(ContinueVideoStatus.CanShow)]
    public static ContinueVideoStatus CanShowVideo()
    {
        if (AdManager.Instance?.IsPossibleToShowVideo() != true)
            return ContinueVideoStatus.NotInitialized;
        // Goes before the rules below: 1 or 4 items allow the video, 2 or 5 block it, and 0 or 3
        // leave the decision to those rules.
        if (RewardVideoItemCount % 3 is var order and > 0)
            return order == 1 ? ContinueVideoStatus.CanShow : ContinueVideoStatus.BlockVideo;
        if (Tillow.IsRichOver24Hours)
            return ContinueVideoStatus.IsPurchasedUser;
        if (CurrentLevel < UnlockLevel)
            return ContinueVideoStatus.BeforeUnlockLevel;
        if (_continuedWithVideoOnThisPlay)
            return ContinueVideoStatus.ContinuedWithVideo;
        if (LastLevelContinueWithCoin == CurrentLevel)
            return ContinueVideoStatus.ContinuedWithCoin;
        // One try in four gets no video, from the fifth to the seventeenth.
        if (CurrentLevelContinueTryCount is 5 or 9 or 13 or 17)
            return ContinueVideoStatus.PassThisTry;
        // The first try of a level, or a level other than that of the last video, skips the rest
        // period.
        if (CurrentLevelContinueTryCount == 1 || LastLevelShownVideo != CurrentLevel)
            return ContinueVideoStatus.CanShow;
        // Four minutes after the last video the player still has to wait; at exactly five the
        // video is allowed.
        return (Now - LastTimeShownVideo).TotalMinutes < RestMinutes
            ? ContinueVideoStatus.LastContinuedIn5Minute
            : ContinueVideoStatus.CanShow;
    }

    static int Store(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
        return ZelqConstants.Success;
    }
}
