/*
 * Turns the state left by a shot into one text entry, using the insert and lightning flags that
 * were set before it.
 */
namespace Orbolo;

// A line for each shot of automatic play: {move:column:line:bubbles left:kind}.
partial class PuzzleCtrl
{
    public IReadOnlyList<string> ShotLogEntries => _shotLogEntries;

    /// <summary>Fails, and writes nothing, when a player plays.</summary>
    public ZelqResult RecordShotLog()
    {
        // Both flags are read and cleared before the early return, so that a player's shot can't
        // mislabel a later one.
        var isInsert = isRecyclerInsertShot;
        var isLightning = isMiniLightningShot;
        isRecyclerInsertShot = isMiniLightningShot = false;
        if (!isSolverRunning)
            return ZelqResult.Failure;

        // An insert lands nowhere, hence -1:-1, as in {12:-1:-1:30:U}.
        var (x, y) = isInsert ? (-1, -1) : parkingStateInfo.destPoint;
        var kind = isInsert ? "U" : isLightning ? "M" : GetShotType();
        _shotLogEntries.Add($"{{{moveCount}:{x}:{y}:{grid.GetRemainCount()}:{kind}}}");
        return ZelqResult.Success;
    }

    [FailureValue("N")]
    string GetShotType() => (BubbleType?)moveShooter.Live()?.bubbleInfo?.t switch
    {
        BubbleType.Fire => "F",
        BubbleType.Beam => "B",
        _ => "N",
    };
}
