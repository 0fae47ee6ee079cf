/*
 * Gives the event's reward popups their shared text styles and the common way to hand out rewards.
 */
namespace Orbolo.AncientPulse.UI;

/// <summary>The event's own reward popups.</summary>
public abstract class AncientPulseClaimPopup : RewardClaimPopup
{
    protected static Label Line(Component parent, float y, int lines = 1) => parent.Label("", new(32, Pal.Cream), 660, lines).At(0, y);

    protected static Label Heading(Component parent, float y) => parent.Words("", 50, KeyColour.Honey, 660).At(0, y);

    /// <summary>Flies all but the badge packs, which are opened afterwards.</summary>
    [NonTryCatchable]
    protected async Task HandOutAsync(List<RewardDrawer> cells, Action? afterFlight = null)
    {
        // Packs are held back from the flight because their cells are still needed for the opening
        // below.
        var packDrawers = cells.FindAll(static cell => CollectionPackItem.IsPack(cell.ItemId));
        await FlyAsync([.. cells.Except(packDrawers)]);
        // A tween still running on the button could undo the scale set next.
        Tweens.Kill(btnClaim.transform);
        btnClaim.Scaled(1).Off();
        afterFlight?.Invoke();
        // Runs after afterFlight, and waits no longer than the popup lives.
        if (packDrawers.Count > 0)
            await CollectionPackPresentation.FocusAndOpenRewardsAsync(packDrawers).Until(Alive);
    }
}
