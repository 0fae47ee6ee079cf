namespace Orbolo;

// Kinds of bubbles that the rules treat alike.
partial class PuzzleCtrl
{
    /// <summary>Bubbles that match by colour. A mirror is one when the shot is.</summary>
    public static bool IsColorType(int type, bool ignoreMirror) => (BubbleType)type switch
    {
        BubbleType.Normal or BubbleType.Morph or BubbleType.Duo or BubbleType.Chain or BubbleType.GhostEnable or BubbleType.GhostDisable
            or BubbleType.Wing or BubbleType.SpiderWeb or BubbleType.ColorSplash or BubbleType.Spark or BubbleType.Event
            or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint
            or BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3 or BubbleType.Butterfly => true,
        BubbleType.Mirror => !ignoreMirror && IsColorShot(),
        _ => false,
    };

    static bool IsColorShot()
    {
        var shot = Coordinate.PC.Live()?.moveShooter.Live() ?? Coordinate.PC.Live()?.shooter;
        return shot != null && shot.bubbleInfo is { } info && IsColorType(info.t, ignoreMirror: true);
    }

    /// <summary>What stands on the layer over the bubbles.</summary>
    public static bool IsCoverType(BubbleType type) => type is
        BubbleType.ShutterOpen or BubbleType.ShutterClose or BubbleType.Leaves or BubbleType.Wing or BubbleType.SpiderWeb
        or BubbleType.MysteryHat
        or BubbleType.Mud or BubbleType.ColorSplash or BubbleType.Spark or BubbleType.Lock or BubbleType.LockPlate;

    /// <summary>What a hit can destroy.</summary>
    public static bool IsDestroyType(BubbleType type) => type switch
    {
        BubbleType.Metal or BubbleType.BlackHole or BubbleType.ShutterClose or BubbleType.GhostDisable
            or BubbleType.BlackHoleEnable or BubbleType.BlackHoleDisable => false,
        >= BubbleType.Normal and <= BubbleType.ArrowRightUp => Enum.IsDefined(type),
        BubbleType.Butterfly or BubbleType.Carrot or BubbleType.Key or BubbleType.Capsule or BubbleType.MiniLightning => true,
        _ => false,
    };

    /// <summary>The balls that charge during a level.</summary>
    public static bool IsChargingBubble(BubbleType type) => type is BubbleType.Fire or BubbleType.Beam;

    public static bool IsArrowType(BubbleType type) =>
        type is BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp;

    /// <summary>Swallows a shot that makes no match.</summary>
    public static bool IsSpikeBubble(BubbleType type) => type is BubbleType.BlackHole or BubbleType.BlackHoleEnable;

    /// <summary>Breaks a shot that makes no match.</summary>
    public static bool IsLifeBubble(BubbleType type) => type is
        BubbleType.Wood or BubbleType.Balloon or BubbleType.Bulb or BubbleType.LuckyPouch or BubbleType.BonusMove or BubbleType.RubberDuck
        or BubbleType.Key or BubbleType.Capsule;

    /// <summary>Balls and bubbles that reach others when they go off.</summary>
    public static bool IsSpecialBubble(BubbleType type) => type is
        BubbleType.Lightning or BubbleType.Fire or BubbleType.Rainbow or BubbleType.Beam or BubbleType.MiniBomb
        or BubbleType.MagicBomb or BubbleType.Lava
        or BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp or BubbleType.MiniLightning;

    public static bool IsFireBubble(BubbleType type) => type is BubbleType.Fire;

    public static bool IsRainbowBubble(BubbleType type) => type is BubbleType.Rainbow;

    /// <summary>Covers that strike other bubbles.</summary>
    public static bool IsRemoteCover(int bType) => (BubbleType)bType is BubbleType.Spark or BubbleType.ColorSplash;

    /// <summary>A bubble of two colours, drawn or still to draw.</summary>
    public static bool IsDuoBubble(Data.Rizuzi bubble) =>
        bubble.Kind == BubbleType.Duo || bubble.c > 9 && bubble.c != BubbleHandler.RandomColor;
}
