namespace Orbolo;

public enum PopupOutcome
{
    Shown = 0,
    Closed = 1,
    Aborted = 2,
    Failed = 3,
}

/// <summary>How a popup ended, and what it was closed with.</summary>
public readonly struct PopupResult(PopupOutcome outcome, object? closeParam)
{
    public readonly PopupOutcome Outcome = outcome;
    public readonly object? CloseParam = closeParam;

    public bool IsClosed => Outcome == PopupOutcome.Closed;
}

/// <summary>One wish to open a popup. It ends exactly once.</summary>
public sealed class PopupRequest
{
    public readonly string popupName;
    public readonly object? param;

    /// <summary>Made by a flow that may be held back; see <see cref="PopupUtility.HoldForcedRequests"/>.</summary>
    public readonly bool isForced;

    readonly Action<object?>? closeCallback;
    readonly Action<PopupOutcome, object?>? outcomeCallback;
    readonly Action? shownCallback;
    bool isCompleted;

    /// <summary>What it was made for is gone; see <see cref="Abandon"/>.</summary>
    internal bool IsAbandoned { get; private set; }

    public PopupRequest(string popupName, object? param, Action<object?>? closeCallback = null,
        Action<PopupOutcome, object?>? outcomeCallback = null, Action? shownCallback = null)
    {
        this.popupName = popupName;
        this.param = param;
        this.closeCallback = closeCallback;
        this.outcomeCallback = outcomeCallback;
        this.shownCallback = shownCallback;
        isForced = PopupUtility.ForcedFlowDepth >= 1 && !PopupUtility.IsHoldingForced;
        PopupUtility.RequestCount++;
        PopupUtility.LastRequestedName = popupName;
    }

    /// <summary>Callers learn of every end; only a closed popup hands on a parameter.</summary>
    public void Complete(PopupOutcome outcome, object? closeParam = null)
    {
        if (isCompleted)
            return;
        isCompleted = true;
        var handedOn = outcome == PopupOutcome.Closed ? closeParam : null;
        Guard("close", () => closeCallback?.Invoke(handedOn));
        Guard("outcome", () => outcomeCallback?.Invoke(outcome, handedOn));
    }

    /// <summary>
    /// Ends it as aborted, but without its close callback, which may pay, book or write old values back. A task that waits for it
    /// is cancelled.
    /// </summary>
    internal void Abandon()
    {
        if (isCompleted)
            return;
        IsAbandoned = isCompleted = true;
        Guard("outcome", () => outcomeCallback?.Invoke(PopupOutcome.Aborted, null));
    }

    public void CompleteClosed(object? closeParam) => Complete(PopupOutcome.Closed, closeParam);

    public void NotifyShown()
    {
        if (!isCompleted)
            Guard("shown", () => shownCallback?.Invoke());
    }

    /// <summary>A caller's mistake must not keep others from hearing.</summary>
    [NonTryCatchable]
    void Guard(string what, Action call)
    {
        try
        {
            call();
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError($"PopupUtility.PopupRequest::{what} callback error/{popupName}/{exception}");
        }
    }
}
