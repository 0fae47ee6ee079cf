namespace Orbolo;

// What the mini-games share that take turns in one slot of the lobby.
public partial class LevelSceneHandler
{
    /// <summary>A mini-game has left the slot: the next one takes it without a new entry.</summary>
    public void RefreshMinigameRotation()
    {
        BootEventInitializer.Run();
        overlayHandler.Live()?.RefreshAllBanners();
    }

    static PopupEvaluation DigMartUnlockEvaluation(bool isAvailableLevel, string? round) =>
        PopupEvaluation.ReadyIf(isAvailableLevel && round != null, round, 0, 0);
}
