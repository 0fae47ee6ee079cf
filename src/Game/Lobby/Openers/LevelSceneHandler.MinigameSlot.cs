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

    /// <summary>The last chance is one visit: its round closes with the board.</summary>
    [NonTryCatchable]
    async Task<PopupResult> OpenLeftoverAsync(TokenRoundManager game, string popupName, object? param, Action? onShown)
    {
        var result = await Scene.QueueWithOutcomeAsync(popupName, param, onShown);
        if (!result.IsClosed)
            return result;
        game.CloseRound();
        if (overlayHandler != null)
            RefreshMinigameRotation();
        return result;
    }

    static PopupEvaluation DigMartUnlockEvaluation(bool isAvailableLevel, string? round) =>
        PopupEvaluation.ReadyIf(isAvailableLevel && round != null, round, 0, 0);
}
