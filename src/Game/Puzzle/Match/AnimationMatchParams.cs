namespace Orbolo;

/// <summary>How a bubble is to pop.</summary>
/// <param name="SoundIndex">Its place in the rising row of pop sounds.</param>
/// <param name="ReturnPoint">Gets the bubble and its score at the end.</param>
/// <param name="OffsetTime">Seconds to wait before.</param>
public readonly record struct AnimationMatchParams(
    BubbleType HitType,
    int SoundIndex,
    bool IsScore,
    int MatchColor,
    int Intensity,
    Transform EffectContainer,
    Func<BubbleHandler, int, bool, ZelqResult>? ReturnPoint,
    float OffsetTime,
    bool IsHitBeam,
    bool IsColorSplash,
    Func<BoardShaker.ShakeType, bool>? ShakeBoard);
