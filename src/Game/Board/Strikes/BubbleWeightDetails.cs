/*
 * Carries the factors of one weighing from CalculateWeight to the developers' log, each starting
 * at 1 so that a factor left unset doesn't change the product.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The factors of a target's weight.</summary>
public class BubbleWeightDetails
{
    public float FinalWeight { get; set; }
    public float TypeWeight { get; set; } = 1;
    public float NeighborWeight { get; set; } = 1;
    public float CoverWeight { get; set; } = 1;
    public float HeightWeight { get; set; } = 1;

    public string GetBreakdownString() => string.Create(
        CultureInfo.InvariantCulture,
        $"기본(1) * 타입({TypeWeight:F2}) * 주변({NeighborWeight:F2}) * 커버({CoverWeight:F2}) * 높이({HeightWeight:F2})");
}
