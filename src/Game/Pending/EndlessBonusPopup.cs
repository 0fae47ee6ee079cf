/*
 * Carries what the popup is opened with: an unclaimed flag and a number of keys.
 */
namespace Orbolo;

public static class EndlessBonusPopup
{
    public sealed class Param { public bool IsUnclaimedBonus; public int UnclaimedKeys; }
}
