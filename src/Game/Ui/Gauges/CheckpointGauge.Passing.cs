namespace Orbolo;

public partial class CheckpointGauge
{
    Action<int>? onCheckpointPassed;
    bool[] notified = [];

    /// <summary>Gets the index of each checkpoint that a moving filling passes, once.</summary>
    public void SetCheckpointPassedHandler(Action<int>? handler) => onCheckpointPassed = handler;

    void ReportPassed(int serial, float previousFill, float fill)
    {
        if (onCheckpointPassed is null || notified.Length != checkpointFills.Count)
            return;
        // The handler may start another update, which ends this one's reports.
        while (serial == drawSerial && CheckpointFillMap.FindPassed(checkpointFills, previousFill, fill, notified) is >= 0 and var passed)
        {
            notified[passed] = true;
            TellPassed(passed);
        }
    }

    /// <summary>Apart, so that a handler that fails doesn't keep the others from being told.</summary>
    void TellPassed(int index) => onCheckpointPassed?.Invoke(index);
}
