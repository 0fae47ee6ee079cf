/*
 * Shows a medal for the free track or a crown for the premium one, chosen each time the component
 * is enabled.
 */
namespace Orbolo;

/// <summary>The trophy of the free or of the premium track.</summary>
public class SeasonPassTicketHolder : Component
{
    [Bound] internal Image ticketImage = null!;
    [Bound] internal Sprite normalTrophy = null!, premiumTrophy = null!;
    internal bool isPremium;

    internal static Image Build(Component parent, bool isPremium)
    {
        var image = parent.Icon("icon_sports_medal", 50);
        // OnEnable reads these fields, so they have to be filled in before it can pick the right
        // trophy.
        image.With<SeasonPassTicketHolder>(holder => (holder.ticketImage, holder.isPremium, holder.normalTrophy, holder.premiumTrophy) =
            (image, isPremium, Sprites.Get("icon_sports_medal"), Sprites.Get("icon_crown")));
        return image;
    }

    protected override void OnEnable() => ticketImage.Sprite = isPremium ? premiumTrophy : normalTrophy;
}
