using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// In which level the bubble recycler is introduced, and to whom.
partial class PlaySceneHandler
{
    const string RecyclerCheatDecideByLevelKey = "BubbleRecycler_CheatDecideByLevel";

    /// <summary>The first version that has the machine.</summary>
    const string RecyclerReleaseVersion = "2622.1.0";

    /// <summary>This level introduces the machine.</summary>
    bool isRecyclerTutorialGame;

    /// <summary>This level tells about it to somebody who was past that level when it came.</summary>
    bool isRecyclerUpdateGuideGame;
    bool hasShownRecyclerSendTip, hasShownRecyclerStoredTutorial;

    /// <summary>Counts loaded levels. What was started for an earlier one gives up.</summary>
    int recyclerTutorialGameId;

    [NonTryCatchable]
    bool IsPlayedByHand => !PuzzleCtrl.isSolverRunning && !isEdit && !_isInstant;

    public void SetupRecyclerTutorialForLevel()
    {
        recyclerTutorialGameId++;
        hasShownRecyclerSendTip = hasShownRecyclerStoredTutorial = false;
        var isUnlockLevel = currentlevel!.levelNumber == puzzleCtrl.RecyclerUnlockLevel;
        var isTeachable = puzzleCtrl.IsRecyclerActive && IsPlayedByHand;
        if (isTeachable && PlayerPrefsHelper.GetBool(RecyclerCheatDecideByLevelKey))
        {
            Preferences.Delete(RecyclerCheatDecideByLevelKey);
            PlayerPrefsHelper.SetBool(LegacyUserKey, !isUnlockLevel);
        }

        isRecyclerTutorialGame = isTeachable && isUnlockLevel;
        var keepsColors = (isEdit || PuzzleCtrl.isSolverRunning) && puzzleCtrl.IsRecyclerActive && isUnlockLevel;
        if (!isRecyclerTutorialGame && !keepsColors)
            puzzleCtrl.ReleaseRecyclerLevelColors();

        isRecyclerUpdateGuideGame = false;
        // Asked first: who comes to the machine's own level today is no longer past it tomorrow.
        if (!IsRecyclerUpdateGuidePending() || isRecyclerTutorialGame)
            return;
        // The machine stays away until a level has time to explain it.
        if (_isInstant || HasOtherStartTutorial())
            puzzleCtrl.HideRecyclerForLevel();
        else
            isRecyclerUpdateGuideGame = true;
    }

    public bool IsRecyclerUpdateGuidePending() =>
        !BubbleRecyclerNewMode.IsOn
        && puzzleCtrl.IsRecyclerActive && puzzleCtrl.RecyclerView != null
        && !PuzzleCtrl.isSolverRunning && !isEdit
        && !PlayerPrefsHelper.GetBool(UpdateGuideShownKey)
        && IsRecyclerLegacyUser()
        && !PlayerPrefsHelper.GetBool(UnlockLevelSeenKey);

    public bool HasOtherStartTutorial() =>
        TutorialInfo.HasUpdateTutorial(currentlevel!) || TutorialInfo.GetTutorial(currentlevel!.levelNumber, 0) is not null
            || TutorialInfo.PeekBubbleTutorial(currentlevel) is not null;

    /// <summary>Decided the first time it is asked, and then for good.</summary>
    public static bool IsRecyclerLegacyUser()
    {
        if (!Preferences.Has(LegacyUserKey))
            PlayerPrefsHelper.SetBool(LegacyUserKey, PeekRecyclerLegacyUser());
        return PlayerPrefsHelper.GetBool(LegacyUserKey);
    }

    public static bool PeekRecyclerLegacyUser() => Preferences.Has(LegacyUserKey)
        ? PlayerPrefsHelper.GetBool(LegacyUserKey)
        : DecideRecyclerLegacyUser(Profile.InstallVersion, PlayerInfo.HighestClearedLevelNumber,
            LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel).UnlockLevel);

    public static bool DecideRecyclerLegacyUser(string installVersion, int highestClearedLevel, int unlockLevel) =>
        new ZelqVersion(installVersion) < new ZelqVersion(RecyclerReleaseVersion) && highestClearedLevel >= unlockLevel;

    /// <summary>For developers: everything is explained anew.</summary>
    public static void CheatResetRecyclerTutorial()
    {
        foreach (var key in (string[])[LegacyUserKey, UpdateGuideShownKey, GuideNewSeenKey, GuideBadgeSeenKey, StoredTutorialShownKey,
            UnlockLevelSeenKey])
            Preferences.Delete(key);
        PlayerPrefsHelper.SetBool(RecyclerCheatDecideByLevelKey, true);
        Preferences.Save();
    }
}
