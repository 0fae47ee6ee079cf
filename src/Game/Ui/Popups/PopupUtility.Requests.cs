/*
 * Takes requests for popups and either opens them over the others or lets them wait, first come
 * first served, until the stack is empty. Show and Queue report success before it is known whether
 * the popup comes. The async forms look once a frame whether a callback of the request has set
 * their flag. Queued requests go through EnqueueRequest, and the paths on which a popup closes or
 * fails call ShowNextQueuedIfIdle to start the next.
 */
namespace Orbolo;

public static partial class PopupUtility
{
    static readonly Queue<PopupRequest> PopupQueue = new();

    /// <summary>How many requests there have been.</summary>
    public static int RequestCount { get; set; }

    public static string? LastRequestedName { get; set; }

    /// <summary>The next popup waits this long before it enters; once.</summary>
    public static int PendingPreEntranceDelayMs { get; set; }

    /// <summary>Opens over everything that is open.</summary>
    public static ZelqResult Show(string name, object? param = null, Action<object?>? closeCallback = null)
    {
        ShowInternalAsync(new(name, param, closeCallback)).Forget();
        return ZelqResult.Success;
    }

    /// <summary>Opens when no other popup is open.</summary>
    public static ZelqResult Queue(string name, object? param = null, Action<object?>? closeCallback = null)
    {
        EnqueueRequest(new(name, param, closeCallback));
        return ZelqResult.Success;
    }

    /// <summary>Ends with what the popup was closed with; with null when it never came.</summary>
    [SkipExecTimeCheck]
    public static Task<object?> ShowAsync(string name, object? param = null, Action<object?>? closeCallback = null) =>
        RunAsync(name, param, closeCallback, isQueued: false);

    /// <inheritdoc cref="ShowAsync"/>
    [SkipExecTimeCheck]
    public static Task<object?> QueueAsync(string name, object? param = null, Action<object?>? closeCallback = null) =>
        RunAsync(name, param, closeCallback, isQueued: true);

    [SkipExecTimeCheck]
    public static Task<PopupResult> ShowWithOutcomeAsync(string name, object? param = null, Action? onShown = null) =>
        RunWithOutcomeAsync(name, param, onShown, isQueued: false);

    [SkipExecTimeCheck]
    public static Task<PopupResult> QueueWithOutcomeAsync(string name, object? param = null, Action? onShown = null) =>
        RunWithOutcomeAsync(name, param, onShown, isQueued: true);

    [SkipExecTimeCheck]
    static async Task<object?> RunAsync(string name, object? param, Action<object?>? closeCallback, bool isQueued)
    {
        var isDone = false;
        object? closeParam = null;
        var request = new PopupRequest(name, param, result =>
        {
            // Both are set before the caller's own callback runs: if that throws, the request logs
            // it and the wait still ends.
            closeParam = result;
            isDone = true;
            closeCallback?.Invoke(result);
        });
        Start(request, isQueued);
        while (!isDone)
        {
            // Abandon leaves out the close callback, so isDone would stay false and this loop
            // would run for ever.
            if (request.IsAbandoned)
                throw new OperationCanceledException();
            await Wait.NextFrame();
        }
        return closeParam;
    }

    [SkipExecTimeCheck, FailureValue(Member = nameof(NeverCame))]
    static async Task<PopupResult> RunWithOutcomeAsync(string name, object? param, Action? onShown, bool isQueued)
    {
        var isDone = false;
        var result = NeverCame;
        // Abandon does call the outcome callback, so a request given up with its save ends here as
        // Aborted, without an exception.
        Start(new(name, param, outcomeCallback: (outcome, closeParam) =>
            (result, isDone) = (new(outcome, closeParam), true), shownCallback: onShown), isQueued);
        while (!isDone)
            await Wait.NextFrame();
        return result;
    }

    static PopupResult NeverCame => new(PopupOutcome.Failed, null);

    [NonTryCatchable]
    static void Start(PopupRequest request, bool isQueued)
    {
        if (isQueued)
            EnqueueRequest(request);
        else
            ShowInternalAsync(request).Forget();
    }

    public static void EnqueueRequest(PopupRequest request)
    {
        // A held request stays out of the queue and comes through here again when
        // ReleaseForcedRequests lets it go.
        if (TryHoldForced(request))
            return;
        if (ShouldDeferForCollectionTutorial(request.popupName))
            DeferForCollectionTutorial(request);
        else if (PopupStack.Count > 0)
            PopupQueue.Enqueue(request);
        else
            ShowInternalAsync(request).Forget();
    }

    public static void ShowNextQueuedIfIdle()
    {
        // TryDequeue must stand last, since it takes the request out: a condition that failed
        // after it would lose the request. A popup that could be made is on the stack before its
        // first wait, so a second call right after this one leaves the rest queued.
        if (!resumingTutorialQueue && !IsCollectionTutorialActive && PopupStack.Count == 0 && PopupQueue.TryDequeue(out var next))
            ShowInternalAsync(next).Forget();
    }

    public static void ClearQueue()
    {
        // Runs until nothing is left, so a request that a callback adds to the queue meanwhile is
        // aborted too. Popups already open stay.
        while (PopupQueue.TryDequeue(out var request))
            request.Complete(PopupOutcome.Aborted);
        AbortHeldForcedRequests();
    }
}
