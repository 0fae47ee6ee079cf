/*
 * Holds what a bundle popup is opened with: the offer and where it came from.
 */
namespace Orbolo;

/// <summary>Sells a bundle.</summary>
public static class BundlePopup
{
    public sealed record Param(FinalOffer Offer, How Placement, string Source, Common.DifficultyType Difficulty);
}
