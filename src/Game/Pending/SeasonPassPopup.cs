/*
 * Carries a popup's origin, which may be null, and a premium-unlock flag in one mutable object.
 */
namespace Orbolo;

public static class SeasonPassPopup
{
    public sealed class Param
    {
        public string? from;
        public bool animUnlockPremiumPass;
    }
}
