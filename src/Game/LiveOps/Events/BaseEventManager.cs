namespace Orbolo.Event;

/// <summary>The base of the timed features that follow the play. The play page calls the hooks of those that the director lists.</summary>
public abstract class BaseEventManager
{
    /// <summary>The cleared level that opens it.</summary>
    public abstract int UnlockLevel { get; }

    public virtual bool IsAvailableLevel => PlayerInfo.HighestClearedLevelNumber >= UnlockLevel;

    public bool IsRegionAllowed => !RegionChecker.IsKR();

    public virtual ZelqResult Initialize() => ZelqResult.Success;

    public virtual ZelqResult OnGameStart() => ZelqResult.Success;

    /// <summary>The level is left, whatever became of it.</summary>
    public virtual ZelqResult OnGameEnd() => ZelqResult.Success;

    /// <summary>Only in a level that is new to the player, or when all are cleared.</summary>
    public virtual ZelqResult OnPopBubble(int bubbleType, int matchedColor) => ZelqResult.Success;

    /// <param name="isHighestLevel">The level is new to the player, or one of the league.</param>
    public virtual void OnFirstShoot(bool isHighestLevel)
    {
    }

    public virtual ZelqResult OnMoveLeft(int count) => ZelqResult.Success;

    /// <summary>A level that is new to the player, or one of the league, is cleared. The level itself is recorded by then.</summary>
    /// <param name="multiplier">2 with the double ticket.</param>
    public virtual ZelqResult OnNewLevelCleared(Common.DifficultyType difficulty, bool onFirstTry, int multiplier) => ZelqResult.Success;

    /// <summary>Such a level was lost, or left after its first shot.</summary>
    public virtual ZelqResult OnNewLevelLost() => ZelqResult.Success;

    /// <summary>The template of its banner, and the column in which the lobby puts it.</summary>
    public virtual (string Template, BannerSide Side)? Banner => null;

    /// <summary>What the lobby may open by itself. Each row comes last in its lane.</summary>
    public virtual PopupRegistration[] LobbyPopups => [];

    /// <summary>For whatever changes what the banner shows. Elsewhere than in the lobby it does nothing.</summary>
    protected static void RedrawBanner() => RewardLobby.Page.Live()?.overlayHandler.RedrawEventBanners();
}
