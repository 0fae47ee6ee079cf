namespace Orbolo.PopupExposure;

/// <summary>The switch of one lobby entry: while it is alive and not paused, popups may open by themselves.</summary>
[NonTryCatchable]
public class ExposureSession
{
    static int lastGeneration;

    readonly CancellationTokenSource cts = new();
    Action? cutHandler;

    public ExposureSession() => Token = cts.Token;

    public int Generation { get; } = ++lastGeneration;

    public CancellationToken Token { get; }

    /// <summary>A popup is up that the player's wish to play doesn't cut short.</summary>
    public bool IsBlockingPopupShowing { get; set; }

    public bool IsCut { get; set; }

    public bool IsPaused { get; set; }

    public bool IsAlive => !Token.IsCancellationRequested;

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    public void SetCutHandler(Action? handler) => cutHandler = handler;

    public void Close()
    {
        if (!IsAlive)
            return;
        using (cts)
            cts.Cancel();
    }

    /// <summary>Closes it because the player wants to play: what was still to come is given up.</summary>
    public void Cut()
    {
        if (!IsAlive)
            return;
        IsCut = true;
        try
        {
            cutHandler?.Invoke();
        }
        catch (Exception error)
        {
            DebugWrapper.LogError($"ExposureSession::Cut/{error}");
        }
        Close();
    }

    /// <returns>Whether it was cut.</returns>
    public bool CutOnReadyPopup()
    {
        if (!IsAlive || IsBlockingPopupShowing)
            return false;
        Cut();
        return true;
    }

    public bool CanAutoOpen(bool isRegisteredSource) =>
        isRegisteredSource && IsAlive && !IsPaused && !Scene.IsInPlayScene && !Scene.IsChanging
            && Scene.CurrentPopup.Live() is not ReadyPopup;
}
