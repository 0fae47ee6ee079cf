/*
 * Writes the star total when Refresh is called, grouped by the current culture; nothing here
 * watches for changes.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>Counts all the player's stars.</summary>
public class StarStatusBarHandler : CustomUIBehaviour
{
    [Bound] internal Label countText = null!;

    public ZelqResult Refresh()
    {
        countText.Text = PlayerInfo.TotalStarCount.ToString("N0", CultureInfo.CurrentCulture);
        return ZelqResult.Success;
    }
}
