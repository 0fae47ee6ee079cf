namespace Orbolo;

/// <summary>The looks of badges: a red disc on the upper right corner of what carries it.</summary>
static class BadgeTemplates
{
    [Template("Badges/RedDot_Medium")]
    static GameObject Medium() => Build(30, 20);

    [Template("Badges/RedDot_Small")]
    static GameObject Small() => Build(26, TextLook.Smallest);

    static GameObject Build(float size, float fontSize)
    {
        var root = GameObject.Rect("RedDot");
        root.rect.Sized(size, size).At(-4, -4, ChildAlign.UpperRight);
        var disc = root.rect.Box("badge_alert", size, size).Fill();
        disc.IsRaycastTarget = false;
        disc.Label("", new(fontSize, Pal.White), size - 4).At(0, 1);
        return root;
    }
}
