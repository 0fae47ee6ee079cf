/*
 * Fills a badge picture from a badge index, on parts that Build makes to fit a wanted size.
 */
using static Orbolo.CollectionBadgeArt;

namespace Orbolo;

/// <summary>One badge under its stars, with its name on a ribbon.</summary>
public class CollectionBadgeView : Component
{
    [Bound] internal Image icon = null!, frame = null!, nameBackground = null!;
    [Bound] internal GameObject[] stars = null!;
    [Bound] internal Label nameText = null!;

    Image?[]? starImages;

    public void SetData(int badgeIndex)
    {
        // An index that is no badge leaves the picture as it was drawn before.
        if (!CollectionUserData.IsBadge(badgeIndex))
            return;
        var grade = CollectionManager.Table.GradeOf(badgeIndex);
        ApplySprite(icon, SpriteName(badgeIndex));
        ApplySprite(frame, FrameSpriteName(grade));
        ShowStarArch(stars, StarCount(grade), gray: false, starImages ??= CacheStarImages(stars));
        nameText.Write(DisplayNameKey(badgeIndex));
        ApplyNameRibbon(nameBackground, nameText, badgeIndex);
    }

    public static CollectionBadgeView Build(Component parent, float size)
    {
        const float medal = CollectionKit.MedalSize;
        // The parts are laid out at the medal's own size and the root is scaled to fit, so a size
        // of half the medal gives a scale of .5.
        var view = parent.Rect("Badge", medal, medal).Scaled(size / medal).Add<CollectionBadgeView>();
        view.frame = view.Blank("Frame", medal, medal);
        view.icon = view.BadgeFace();
        view.stars = view.StarArches();
        view.nameBackground = view.NameRibbon();
        view.nameText = view.BadgeName();
        return view;
    }
}
