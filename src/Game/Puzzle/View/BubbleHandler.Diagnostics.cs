/*
 * Gathers what a developer needs when a bubble is stuck or invisible, and shows fairy hit rates on
 * bubbles. StartDisableTimer starts a wait that ends in SendErrorLog, which describes the bubble,
 * the grid, the shot and the waiting lists in a single message. IsActiveAnyObject answers with a
 * reason when nothing can be seen. The hit rate label needs PrepareFairyHitRate first; until then
 * showing and hiding do nothing.
 */
using System.Globalization;

namespace Orbolo;

// Reports about bubbles that stay when they should have gone, or can't be seen.
partial class BubbleHandler
{
    /// <summary>After so long a spark that should have flown off is reported.</summary>
    const int SparkLimit = 8000;

    /// <summary>For developers: the chance that a fairy comes here.</summary>
    internal Label? debugFairyText;

    /// <param name="reason">Why nothing is to be seen.</param>
    [FailureValue(true)]
    public bool IsActiveAnyObject(out string? reason)
    {
        // Goes from the outside in and stops at the first reason, because a part that is on still
        // can't be seen under a parent that is off. One part that is on is enough for null;
        // "default" means that the parents are on but none of the parts is.
        reason = IsDestroyed ? "gameObject is null"
            : !gameObject.ActiveSelf ? "gameObject is deactivated"
            : !centerTf.gameObject.ActiveSelf ? "center.gameObject is deactivated"
            : IsOn(spriteGo) || IsOn(sprite2Go) || IsOn(bubbleInGo) || IsOn(etc) || IsOn(animator.Live()?.gameObject) ? null
            : "default";
        return reason is null;
    }

    [NonTryCatchable]
    static bool IsOn(GameObject? part) => part != null && part.ActiveSelf;

    [NonTryCatchable]
    public string GetBubbleInfoForAssertLog()
    {
        // This text goes into reports of other failures, so an exception on the way becomes part
        // of the text and doesn't hide the first problem.
        try
        {
            // Without a live hit bubble this is null, and both its type and its colour print as
            // "null".
            var hit = hitBubble.Live()?.bubbleInfo;
            return $"{NameOf(bubbleInfo)}_{ColorOf(bubbleInfo)}/{NameOf(hit)}_{ColorOf(hit)}/{Scene.IsInPlayScene}/{this}/{gameObject}/"
                + $"{animator}/{etc}/{spriteGo}";
        }
        catch (Exception exception)
        {
            return $"Error occured while get bubble info string:{exception}";
        }

        static string NameOf(Data.Rizuzi? info) => info is null ? "null" : info.Kind.ToString();
        static string ColorOf(Data.Rizuzi? info) => info?.c.ToString(CultureInfo.InvariantCulture) ?? "null";
    }

    /// <summary>Reports a spark that is still here in a while. Starting again starts the time over.</summary>
    public ZelqResult StartDisableTimer()
    {
        // Renewed before the wait starts, because the wait takes its token from this source.
        // Nobody awaits the report, hence Forget.
        CtsHelper.ReAllocate(ref disableTimerCts);
        SendLogAfterDelay(SparkLimit, disableTimerCts!).Forget();
        return ZelqResult.Success;
    }

    async Task<ZelqResult> SendLogAfterDelay(int milliseconds, CancellationTokenSource source)
    {
        // Dividing by a float keeps fractions: 8000 gives 8 seconds, and 2500 would give 2.5, not
        // 2.
        await Wait.Seconds(milliseconds / 1000f, source.Token);
        return SendErrorLog("Spark DisableTimer is over");
    }

    public ZelqResult SendErrorLog(string title, string? info = null)
    {
        var pc = Coordinate.PC;
        // Looks up the grid at the bubble's own coordinates. Another bubble there, or none, tells
        // that the grid and this bubble disagree.
        var there = pc.grid.Get(bubbleInfo.x, bubbleInfo.y).Live()?.bubbleInfo;
        var shot = pc.moveShooter.Live()?.bubbleInfo;
        var matched = pc.scoreInfo.matchBubbles;
        var fairies = pc.dropPump.fairies;
        DebugWrapper.LogError(
            $"[BUG DETECTED] {title}\n"
            + $"Level: {pc.currentLevel.levelNumber}, Move: {pc.moveCount}, RB: {pc.IsReadyBoosterPlaced}, IsRetry: "
            + $"{pc.IsRetry}, y={bubbleInfo.y}, x={bubbleInfo.x}, SpawnType={(SparkSpawnType)bubbleInfo.c}\n"
            + $"bubble on grid: {(there is null ? "null" : $"Pos: y={there.y}, x={there.x}, t={there.t}, c={there.c}")}"
            + $"\nbubbleInfo: {GetBubbleInfoForAssertLog()}"
            + $"\nShot Rizuzi: [{(shot is null ? "N/A" : $"Type:{shot.Kind}, Color:{shot.c}, Pos:({shot.x},{shot.y})")}]\n"
            + $"Stuck Bubbles in matchBubbles ({matched.Count}): [{List(matched)}]\n"
            + $"Fairies in dropPump ({fairies.Count}): [{List(fairies)}]\n"
            + info);
        return ZelqResult.Success;

        static string List(IEnumerable<BubbleHandler> bubbles) => string.Join(", ", bubbles
            .Select(static bubble => bubble.bubbleInfo)
            .Select(static info => $"Type:{info.Kind}, Pos:({info.x},{info.y})"));
    }

    ZelqResult PrepareFairyHitRate()
    {
        // Needs both the developer's switch and the play scene, as do the two methods below.
        if (!Define.IsShowFairyRate || !Scene.IsInPlayScene)
            return ZelqResult.Success;
        // The label is made once. A bubble that is prepared again just has its old rate cleared
        // and hidden.
        if (debugFairyText != null)
            return HideFairyHitRate();

        var rate = GameObject.Rect("debugRate", transform);
        rate.transform.LocalPosition = new(0.3f, -0.3f, 0);
        rate.transform.LocalScale = new(0.5f);
        debugFairyText = rate.Add<Label>();
        debugFairyText.Text = "";
        debugFairyText.FontSize = 7;
        debugFairyText.Order = 10;
        debugFairyText.Align = TextAlign.BottomRight;
        // Follows the shared switch for these texts. The label stays empty until ShowFairyHitRate
        // fills it.
        debugFairyText.Enabled = PuzzleCtrl.ActiveFairyDebugTexts;
        return ZelqResult.Success;
    }

    /// <param name="probability">In percent.</param>
    public ZelqResult ShowFairyHitRate(float probability, bool hitTarget)
    {
        if (!Define.IsShowFairyRate || !Scene.IsInPlayScene || debugFairyText == null)
            return ZelqResult.Success;
        // One decimal, with a point in any culture: 12.34 becomes "12.3%".
        debugFairyText.Text = probability.ToString("F1", CultureInfo.InvariantCulture) + "%";
        debugFairyText.Color = hitTarget ? new(1, 0, 1) : Tint.White;
        // Undoes an earlier HideFairyHitRate. The shared switch is read again below, since it may
        // have changed after the label was made.
        debugFairyText.gameObject.SetActive(true);
        debugFairyText.Enabled = PuzzleCtrl.ActiveFairyDebugTexts;
        return ZelqResult.Success;
    }

    public ZelqResult HideFairyHitRate()
    {
        if (!Define.IsShowFairyRate || !Scene.IsInPlayScene || debugFairyText == null)
            return ZelqResult.Success;
        debugFairyText.Text = "";
        debugFairyText.gameObject.SetActive(false);
        return ZelqResult.Success;
    }
}
