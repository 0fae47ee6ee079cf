namespace Orbolo;

/// <summary>The player's name and stars, beside the portrait of the top bar.</summary>
public class PlayerPlate : Component
{
    [Bound] internal Label nameText = null!;
    [Bound] internal StarStatusBarHandler stars = null!;

    public void Redraw()
    {
        nameText.ReadsTags = false;
        RtlTextHelper.SetText(nameText, ProfileManager.Instance.CachedName);
        stars.Refresh();
    }
}
