namespace Orbolo.TidyMart;

/// <summary>The event is new with an update. No flow opens it.</summary>
public class TidyMartUpdateNoticePopup : TidyMartIntroPopupBase
{
    protected override string TitleKey => "New Event!";

    protected override string SubBodyKey => "Tidy Mart Has Arrived!";

    protected override string BodyKey =>
        "Beat levels to collect gloves\nand organize the shelves!\n\nFarewell, Vedurad Ivi!\nIt's time for something fresh and fun!";

    [Template(nameof(TidyMartUpdateNoticePopup))]
    static GameObject Build() => Build<TidyMartUpdateNoticePopup>(lines: 5);
}
