/*
 * Judges a parse result by its errors and by the events it must contain, and words the reason for
 * a refusal.
 */
namespace ZelqModule.LiveOps;

/// <summary>Tells whether a document is whole enough to be published.</summary>
public static class LiveOpsConfigValidator
{
    public static HashSet<string> ExtractEventIds(LiveOpsParseResult? result) =>
        result is { Success: true } ? [.. result.Events.Select(model => model.EventId)] : [];

    public static bool IsAdoptable(LiveOpsParseResult? result, IEnumerable<string>? requiredEventIds, out string? reason)
    {
        // A failed or null result has no ids, so every required one is missing here. Yet the first
        // matching case below decides, and names the parse fault instead.
        var missing = (requiredEventIds ?? []).Except(ExtractEventIds(result)).ToList();
        reason = result switch
        {
            null => "parse result is null",
            { Success: false } => "parse failed: " + result.RootError,
            { DroppedEventErrors: { Count: > 0 } errors } => $"dropped {errors.Count} event(s): {string.Join(" | ", errors)}",
            _ when missing.Count > 0 => $"incomplete: missing {missing.Count} required event(s): {string.Join(", ", missing)}",
            _ => null,
        };
        return reason is null;
    }
}
