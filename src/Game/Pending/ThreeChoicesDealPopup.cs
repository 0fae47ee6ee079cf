/*
 * Carries the bundle, the How and the origin in one immutable record.
 */
namespace Orbolo;

public static class ThreeChoicesDealPopup
{
    public sealed record Param(FinalPackageBundle Bundle, How How, string From);
}
