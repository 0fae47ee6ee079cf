/*
 * Records the weights worked out for strike targets and shows them as percentages on the bubbles.
 * GetPriorityRates calls Record for each candidate, and GetStrikeBubble calls DebugTargetBubbleLog
 * once a target is accepted. The records and the selected targets add up over several strikes
 * until StartStrikeSequenceForDebug clears them.
 */
namespace Orbolo;

// For developers: shows on the bubbles how likely each is to be struck.
partial class BubbleStrikeInfo
{
    static readonly Dictionary<BubbleHandler, float> lastCalculatedRates = [];
    static readonly Dictionary<BubbleHandler, BubbleWeightDetails> lastCalculatedWeightDetails = [];

    public static IReadOnlyDictionary<BubbleHandler, float> LastCalculatedRates => lastCalculatedRates;
    public static List<BubbleHandler> LastSelectedBubbles { get; private set; } = [];

    static bool IsRecording => Define.IsShowFairyRate && Scene.IsInPlayScene;

    /// <summary>
    /// A bubble that is weighed again replaces its earlier entry, so the dictionaries hold the
    /// latest weighing per bubble. Both are written together, which lets the log look up the
    /// details of any bubble that has a rate.
    /// </summary>
    static void Record(BubbleHandler bubble, float weight, BubbleWeightDetails details)
    {
        if (!IsRecording)
            return;
        details.FinalWeight = weight;
        lastCalculatedRates[bubble] = weight;
        lastCalculatedWeightDetails[bubble] = details;
    }

    static ZelqResult DebugTargetBubbleLog(BubbleHandler? target)
    {
        if (!IsRecording)
            return ZelqResult.Success;

        // The sum covers the bubbles recorded since the last clearing, not just the candidates of
        // this draw.
        var total = lastCalculatedRates.Values.Sum();
        if (target != null)
        {
            LastSelectedBubbles.Add(target);
            var weight = lastCalculatedRates.GetValueOrDefault(target);
            var info = target.bubbleInfo;
            Log($"[BubbleStrikeInfo] 최종 타겟 선정: {info.Kind} (좌표: {info.x},{info.y}), 가중치: {weight:F2}, 확률: "
                + $"{Percent(weight, total):F2}% (현재 총 가중치 합: {total:F2})", DebugColor.Cyan);
            Log($"계산 내역: {lastCalculatedWeightDetails.GetValueOrDefault(target)?.GetBreakdownString()}", DebugColor.Cyan);
        }
        foreach (var (bubble, weight) in lastCalculatedRates)
        {
            if (bubble == null)
                continue;
            var probability = Percent(weight, total);
            var isTarget = LastSelectedBubbles.Contains(bubble);
            bubble.ShowFairyHitRate(probability, isTarget);
            // Bubbles with no chance are logged with their factors, so that one can see which
            // factor was 0.
            if (probability <= 0 && !isTarget)
                Log($"[BubbleStrikeInfo] 타겟 제외: {bubble.bubbleInfo.Kind} (좌표: {bubble.bubbleInfo.x},{bubble.bubbleInfo.y}), "
                    + $"가중치: 0.00 / 계산 내역: {lastCalculatedWeightDetails[bubble].GetBreakdownString()}", DebugColor.Orange);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// With a total of 0 there is nothing to divide by. A weight of 3 in a total of 12 gives 25.
    /// </summary>
    static float Percent(float weight, float total) => total <= 0 ? 0 : weight / total * 100;

    static void Log(string text, DebugColor color) => ColoredDebug.Log(text, color);

    /// <summary>Before the fairies of a turn set out. Released builds show nothing.</summary>
    public static void StartStrikeSequenceForDebug()
    {
        if (!Define.IsEngineEditor && !Define.IsStagingBuild)
            return;
        ClearDebugData();
        lastCalculatedWeightDetails.Clear();
        // With the cache empty, the next weighing runs CalculateWeight again and fills in the
        // details for the log.
        weightCache.Clear();
    }

    static void ClearDebugData()
    {
        // Has to come first: it finds the bubbles to clean through the keys of
        // lastCalculatedRates, which the next line empties.
        ClearOldDebugVisuals();
        lastCalculatedRates.Clear();
        LastSelectedBubbles.Clear();
    }

    static void ClearOldDebugVisuals()
    {
        foreach (var bubble in lastCalculatedRates.Keys)
            if (bubble != null)
                bubble.HideFairyHitRate();
    }
}
