using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

/// <summary>For developers: another way to charge the recycler, by matches and in percent.</summary>
public static class BubbleRecyclerNewMode
{
    public const bool DefaultOn = false;
    public const float DefaultMatchFullPercent = 30;
    public const float DefaultInsertPercent = 25;

    public static bool IsOn = DefaultOn;

    /// <summary>So much of the board matched fills the machine.</summary>
    public static float MatchFullPercent = DefaultMatchFullPercent;

    /// <summary>So much of the machine one bubble fills.</summary>
    public static float InsertPercent = DefaultInsertPercent;

    public static int InsertUnits => IsOn ? Math.Max(1, PercentToUnits(InsertPercent)) : ChargeUnitsPerSlot;

    public static void ResetToDefaults() =>
        (IsOn, MatchFullPercent, InsertPercent) = (DefaultOn, DefaultMatchFullPercent, DefaultInsertPercent);

    public static int GetMatchUnits(int matchedCount, int boardTotal)
    {
        var full = MatchFullPercent * boardTotal / 100;
        return matchedCount < 1 || !IsOn || full <= 0 ? 0 : ToUnits(matchedCount * MaxChargeUnits / full);
    }

    static int PercentToUnits(float percent) => ToUnits(percent * MaxChargeUnits / 100);

    static int ToUnits(float units) => Math.Clamp((int)MathF.Round(units, MidpointRounding.ToEven), 0, MaxChargeUnits);
}
