/*
 * Decides visibility by ownership alone: itemId is ignored, and Locked is never returned.
 */
namespace Orbolo;

public static class AncientPulseProfileRewards
{
    public enum Visibility { Hidden, Locked, Owned }

    public static bool IsAncientPulseFrame(string? itemId) => false;
    public static Visibility GetVisibility(string? itemId, bool isOwned) => isOwned ? Visibility.Owned : Visibility.Hidden;
}
