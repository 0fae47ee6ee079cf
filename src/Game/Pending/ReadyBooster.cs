/*
 * Describes a booster by type and flags, and keeps whether it is selected.
 */
namespace Orbolo;

/// <summary>A booster that is taken along into a level.</summary>
public class ReadyBooster
{
    /// <summary>
    /// Count is the number of types before it, so it has to stay last.
    /// </summary>
    public enum BoosterType { tripleswap = 0, magicbomb = 1, waterballoon = 2, Count = 3 }

    public BoosterType boosterType;
    public bool isInfinite;
    public bool isFreeBooster;

    public bool IsSelected { get; set; }

    public ZelqResult ApplyInfiniteIfRunning() => ZelqResult.Success;

    public ZelqResult RefreshSelectedByInfinite()
    {
        // Clears both flags, so an earlier selection is lost too.
        IsSelected = isInfinite = false;
        return ZelqResult.Success;
    }

    public static int TutorialPrefs { get; set; }
}
