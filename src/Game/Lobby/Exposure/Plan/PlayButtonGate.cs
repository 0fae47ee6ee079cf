namespace Orbolo.PopupExposure;

public enum GateState
{
    /// <summary>The lobby takes no input.</summary>
    Blocked = 0,

    /// <summary>The player may start a level, and so skip the popups that are left.</summary>
    SkipOpen = 1,

    /// <summary>The session is over.</summary>
    Closed = 2,
}

/// <summary>Which parts of the lobby take input.</summary>
public readonly record struct LobbyInput(bool LobbyUi, bool LevelButtons, bool PlayButton, bool BannerIcons)
{
    public static readonly LobbyInput
        All = new(true, true, true, true),
        None = new(false, false, false, false),
        PlayAndLevelOnly = new(false, true, true, false);
}

/// <summary>Holds the lobby's input back while the popups of an entry run.</summary>
[NonTryCatchable]
public class PlayButtonGate
{
    public GateState State { get; set; }

    public void OpenSkip()
    {
        if (State == GateState.Blocked)
            State = GateState.SkipOpen;
    }

    public void Block()
    {
        if (State != GateState.Closed)
            State = GateState.Blocked;
    }

    public void Close() => State = GateState.Closed;

    /// <summary>Away from the home tab nothing is held back.</summary>
    public LobbyInput Resolve(bool isHomeTabIntent) => State switch
    {
        GateState.Blocked when isHomeTabIntent => LobbyInput.None,
        GateState.SkipOpen when isHomeTabIntent => LobbyInput.PlayAndLevelOnly,
        _ => LobbyInput.All,
    };
}
