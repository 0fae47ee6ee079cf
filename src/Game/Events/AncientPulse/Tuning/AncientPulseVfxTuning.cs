/*
 * Gives the event's screens one shared tuning object. The first read of Instance loads the table,
 * or falls back to the built-in values when there is none, and later reads return that same
 * object. A changed table is therefore not seen until the cached object is cleared.
 */
namespace Orbolo.AncientPulse;

/// <summary>Every duration, scale, ease and place of the event's screens. The table of this name overrides what it mentions.</summary>
public sealed partial class AncientPulseVfxTuning
{
    public const string ResourceName = "AncientPulseVfxTuning";

    static AncientPulseVfxTuning? instance;
    static bool loadWarned;

    public static AncientPulseVfxTuning Instance => instance ??= Load() ?? Defaults();

    /// <summary>
    /// Null clears the cache, so the next read of Instance loads again.
    /// </summary>
    public static void SetInstanceForTest(AncientPulseVfxTuning? tuning) => instance = tuning;

    static AncientPulseVfxTuning? Load()
    {
        var tuning = DataFile.Load(ResourceName) is { } text ? JsonWrapper.Deserialize<AncientPulseVfxTuning>(text) : null;
        // Four bounds need five scores. A mismatch is only logged and the table stays in use; if
        // either array is null, the pattern does not match and nothing is compared.
        if (tuning is { gaugeSegmentScores.Length: var scores, gaugeSegmentBounds.Length: var bounds } && scores != bounds + 1)
            DebugWrapper.LogWarning($"[{ResourceName}] gaugeSegmentScores 는 gaugeSegmentBounds 보다 1개 많아야 한다 (현재 {scores} vs {bounds}).");
        return tuning;
    }

    static AncientPulseVfxTuning Defaults()
    {
        if (!loadWarned)
            DebugWrapper.LogWarning("[AncientPulse] 연출 튜닝 에셋을 못 찾았다: Resources/AncientPulseVfxTuning. 기본값으로 진행한다.");
        // Kept apart from the instance, so clearing the cache does not bring the warning back.
        loadWarned = true;
        return new();
    }
}

/// <summary>Where the tutorial's message stands.</summary>
public struct TutorialBoxLayout(float width, float height, float x, float y)
{
    public Vector2 size = new(width, height), position = new(x, y);

    /// <summary>
    /// False for a default struct, which skips the constructor and so has size zero.
    /// </summary>
    public readonly bool HasSize => size is { X: > 0, Y: > 0 };
}

/// <summary>Where a speech bubble stands, seen from its target.</summary>
public record struct BubblePlacement(Vector2 offset, float scale)
{
    public static BubblePlacement Default => new(Vector2.Zero, 1);

    /// <summary>
    /// A default struct has scale 0, which would make the bubble invisible; it becomes 1 here.
    /// </summary>
    public readonly float SafeScale => scale > .01f ? scale : 1;
}

public record struct TextRewardBubbleLayout(float messageWidth, float minWidth, float rewardScale);
