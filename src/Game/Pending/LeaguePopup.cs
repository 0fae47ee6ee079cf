/*
 * Lists the outcomes that LeagueBanner.OnClickBanner takes a callback for.
 */
namespace Orbolo;

public static class LeaguePopup
{
    public enum ReturnValue { None, PressedPlay, End }
}
