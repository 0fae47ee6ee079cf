namespace Orbolo;

/// <summary>The player's name and stars, beside the portrait of the top bar.</summary>
public class PlayerPlate : Component
{
    /// <summary>The stars move so far into the room of a name that isn't there yet.</summary>
    const float NamelessShift = -44;

    [Bound] internal Label nameText = null!;
    [Bound] internal StarStatusBarHandler stars = null!;
    [Bound] internal RectTransform starPlace = null!;

    public void Redraw()
    {
        var name = ProfileManager.Instance.CachedName;
        nameText.ReadsTags = false;
        RtlTextHelper.SetText(nameText, name);
        starPlace.AnchoredPosition = new(string.IsNullOrWhiteSpace(name) ? NamelessShift : 0, 0);
        stars.Refresh();
    }
}
