/*
 * Watches over a waiting phase and ends a wait that lasts too long. The caller owns timer and
 * logSent and sets both back when a new wait begins, as MatchPump does; until then there is one
 * report at most.
 */
namespace Orbolo;

partial class GamePump
{
    /// <summary>Reports once that a phase waits too long, with all that a developer needs to see why, and lets the turn go on.</summary>
    public ZelqResult CheckAndLogIfStuck(ref float timer, ref bool logSent, string pumpName, string reason)
    {
        timer += Time.Delta;
        // The limit itself still passes: at 0.5 s a frame the tenth call reaches 5 and returns,
        // the eleventh reports.
        if (timer <= StuckThreshold || logSent)
            return ZelqResult.Success;

        logSent = true;
        var stuck = PC.scoreInfo.matchBubbles;
        var fairies = PC.dropPump.fairies;
        DebugWrapper.LogError(
            $"[BUG DETECTED] {pumpName} stuck for over {StuckThreshold}s{(string.IsNullOrEmpty(reason) ? "" : " " + reason)}.\n"
            + $"Level: {PC.currentLevel.levelNumber}, Moves: {PC.moveCount}\n"
            + $"Shot Rizuzi: [{Describe(PC.moveShooter)}]\n"
            + $"Stuck Bubbles in matchBubbles ({stuck.Count}): [{DescribeAll(stuck)}]"
            + (fairies.Count > 0 ? $"\nFairies in dropPump ({fairies.Count}): [{DescribeAll(fairies)}]" : ""));
        // This is the set in scoreInfo itself, so it is emptied only after the message has listed
        // it.
        stuck.Clear();
        return ZelqResult.Success;
    }

    static string Describe(BubbleHandler? shot) => shot.Live()?.bubbleInfo is { } info
        ? $"Type:{info.Kind}, Color:{info.c}, Pos:({info.x},{info.y})"
        : "N/A";

    static string DescribeAll(IEnumerable<BubbleHandler> bubbles) =>
        string.Join(", ", bubbles.Select(
            static bubble => $"Type:{bubble.bubbleInfo.Kind}, Pos:({bubble.bubbleInfo.x},{bubble.bubbleInfo.y})"));
}
