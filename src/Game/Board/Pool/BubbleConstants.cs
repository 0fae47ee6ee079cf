namespace Orbolo;

/// <summary>Figures of the board. The developer panel may change those that aren't constant.</summary>
public static partial class BubbleConstants
{
    /// <summary>One step of the clear bonus.</summary>
    public static int DefaultClearBubbleScore = 1000;
    public static int DefaultClearChargingBubbleScore = 2500;

    /// <summary>How much more bubbles score that an item hits.</summary>
    public static int UseItemScoreFactor = 10;

    /// <summary>The chance in percent that a run of random colours goes on; for the lower, middle and top part of the board.</summary>
    public static int[] RandomBubbleStartRates = [100, 100, 100];

    /// <summary>What each further bubble of the run takes off it.</summary>
    public static int[] RandomBubbleReduceRates = [5, 7, 10];

    public static bool IsApplyCreateRandBubble;
    public static bool IsApplyColorGroupBubble;
    public static bool IsApplyColorGroupBubbleWithGizmo;

    /// <summary>Only kept for the developer panel; no rule asks for it.</summary>
    public static bool IsApplySuperbeamSolver;

    /// <summary>How far from its line a beam reaches.</summary>
    public const float BeamRangeNormal = 0.7f;
    public const float BeamRangeSuper = 1.4f;
}
