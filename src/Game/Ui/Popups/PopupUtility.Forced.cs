namespace Orbolo;

// Popups that open by themselves are held back while the player looks elsewhere.
public static partial class PopupUtility
{
    static readonly List<PopupRequest> HeldForcedRequests = [];

    /// <summary>Requests made while this is 1 or more are forced.</summary>
    public static int ForcedFlowDepth { get; set; }

    internal static bool IsHoldingForced { get; private set; }

    /// <summary>Keeps forced requests until they are released. Others that wait are given up.</summary>
    public static void HoldForcedRequests()
    {
        IsHoldingForced = true;
        while (PopupQueue.TryDequeue(out var request))
        {
            if (request.isForced)
                HeldForcedRequests.Add(request);
            else
                request.Complete(PopupOutcome.Aborted);
        }
    }

    public static bool TryHoldForced(PopupRequest request)
    {
        if (!IsHoldingForced || !request.isForced)
            return false;
        HeldForcedRequests.Add(request);
        return true;
    }

    public static void ReleaseForcedRequests()
    {
        if (!IsHoldingForced)
            return;
        IsHoldingForced = false;
        foreach (var request in TakeHeld())
            EnqueueRequest(request);
    }

    public static void AbortHeldForcedRequests()
    {
        foreach (var request in TakeHeld())
            request.Complete(PopupOutcome.Aborted);
    }

    public static void ResetForcedFlow()
    {
        ForcedFlowDepth = 0;
        IsHoldingForced = false;
        AbortHeldForcedRequests();
    }

    static PopupRequest[] TakeHeld()
    {
        var held = HeldForcedRequests.ToArray();
        HeldForcedRequests.Clear();
        return held;
    }
}
