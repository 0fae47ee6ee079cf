/*
 * Both recoveries report success without restoring anything or reading any state.
 */
namespace Orbolo;

/// <summary>Nothing is on offer.</summary>
public static class MergeBundleOffer
{
    public static ZelqResult RecoverDailyBundle() => ZelqResult.Success;
    public static ZelqResult RecoverPass() => ZelqResult.Success;
}
