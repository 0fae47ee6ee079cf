namespace Orbolo;

// Another save takes the place of the one that the lobby shows.
partial class LevelSceneHandler
{
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave()
    {
        ReplacedSave.Leaving += EndPlanOfOldSave;
        ReplacedSave.Forgetting += static () => LobbyBannerGainPlayer.Context.Pending = null;
        ReplacedSave.TakingUp += TakeUnlocksAsSeen;
    }

    /// <summary>The popups that the save brings come with a plan of their own.</summary>
    static void EndPlanOfOldSave()
    {
        if (Scene.CurrentScene() is not LevelSceneHandler lobby)
            return;
        lobby.TryReleaseForcePopupCts();
        lobby.forcePopupCts = new();
    }

    /// <summary>What unlocked below his level he has met before.</summary>
    static void TakeUnlocksAsSeen()
    {
        var ledger = ExposureLedgerStore.Load();
        ledger.ReseedUnlocks(PlayerInfo.HighestClearedLevelNumber);
        ExposureLedgerStore.Save(ledger);
    }
}
