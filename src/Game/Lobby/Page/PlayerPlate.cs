namespace Orbolo;

/// <summary>The player's name and stars, beside the portrait of the top bar.</summary>
public class PlayerPlate : Component
{
    /// <summary>The stars move so far into the room of a name that isn't there yet.</summary>
    const float NamelessShift = -44;

    internal const float NameX = -22, NameWidth = 84;

    /// <summary>So small, a given name such as "Player27124" has room beside thousands of stars.</summary>
    internal const float SmallestName = 14;

    /// <summary>Between the stars' count and the end of the plate.</summary>
    const float Margin = 4;

    [Bound] internal Label nameText = null!;
    [Bound] internal StarStatusBarHandler stars = null!;
    [Bound] internal RectTransform starPlace = null!;

    public void Redraw()
    {
        var name = ProfileManager.Instance.CachedName;
        nameText.ReadsTags = false;
        RtlTextHelper.SetText(nameText, name);
        stars.Refresh();
        // A long name gets the room that few stars leave.
        var count = stars.countText;
        var spare = Math.Max(0, count.Rect.Size.X - count.PreferredWidth - Margin);
        starPlace.AnchoredPosition = new(string.IsNullOrWhiteSpace(name) ? NamelessShift : spare, 0);
        nameText.Rect.SizeDelta = nameText.Rect.SizeDelta with { X = NameWidth + spare };
        nameText.Rect.AnchoredPosition = new(NameX + spare / 2, 0);
    }
}
