/*
 * Names the popup's outcomes, which SeasonalRushBanner.OnClickBanner takes in its callback; None
 * is the default.
 */
namespace Orbolo;

public static class SeasonalRushProgressPopup
{
    public enum ReturnValue { None, PressedPlay, End }
}
