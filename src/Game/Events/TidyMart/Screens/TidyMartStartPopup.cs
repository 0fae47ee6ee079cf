/*
 * Fills the shared intro popup with the title and texts for the start of a round, and builds it
 * with two lines.
 */
namespace Orbolo.TidyMart;

/// <summary>A round has begun.</summary>
public class TidyMartStartPopup : TidyMartIntroPopupBase
{
    protected override string TitleKey => "Tidy Mart";

    protected override string SubBodyKey => "Tidy Mart is open!";

    protected override string BodyKey => "Beat levels to collect gloves and organize the shelves!";

    [Template(nameof(TidyMartStartPopup))]
    static GameObject Build() => Build<TidyMartStartPopup>(lines: 2);
}
