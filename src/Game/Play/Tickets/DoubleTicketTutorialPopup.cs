/*
 * Shows a three-step help page about double tickets, with the player's count on the first step.
 * Build takes the count label from a DoubleTicketIcon made for the tutorial placement, and
 * OnWillEnter fills it and connects the close button.
 */
namespace Orbolo;

/// <summary>Explains double tickets, and shows how many the player has.</summary>
public class DoubleTicketTutorialPopup : SequentialTutorialPopup
{
    [Bound] internal Button btnClose = null!;
    [Bound(Optional = true)] internal Label? doubleTicketCountText;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        btnClose.Clicked.Add(OnClickClose);
        // The label is optional, and the popup works without it. A negative count is shown as 0.
        if (doubleTicketCountText != null)
            doubleTicketCountText.Text = $"{Math.Max(DoubleTicketBuffManager.Instance.TicketCount, 0)}";
        return ZelqResult.Success;
    }

    public override void OnClickClose() => Scene.CloseImmediate();

    [Template(nameof(DoubleTicketTutorialPopup))]
    static GameObject Build() => EventFrame.Help<DoubleTicketTutorialPopup>(
        new("Double Ticket", KeyColour.Grape, "", "double_ticket"),
        [new(null, "Each new level uses one ticket."), new("star_big", "Clear the level."),
            new("icon_trophy", "Collect twice as much for your events!")],
        (popup, help) =>
        {
            popup.btnClose = help.TakeClose();
            // Only the icon's label is kept; the icon itself goes on refreshing by its own rules.
            popup.doubleTicketCountText = DoubleTicketIcon.Build(help.Steps[0].Plate,
                DoubleTicketIcon.IconPlacement.TutorialPopup, 170).countText;
        });
}
