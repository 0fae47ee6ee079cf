/*
 * Shows, hides and destroys one image that decorates a screen element, and holds no state itself.
 * Each method takes the caller's image and returns what the caller must keep in its place, which
 * may be a new image or null. Apply falls back to Clear when there is nothing to show.
 */
namespace Orbolo;

/// <summary>A decoration of the season on an element of a screen. The caller keeps the image and hands it in again.</summary>
public static class SeasonDecoOverlay
{
    public const string ObjectName = "SeasonDeco";

    [FailureValue(Member = nameof(current))]
    public static Image? Apply(Image? current, Transform? parent, string? spriteName, Vector2 anchoredPosition)
    {
        if (string.IsNullOrEmpty(spriteName))
            return Clear(current);
        if (parent == null)
        {
            DebugWrapper.LogWarning("SeasonDecoOverlay::데코를 붙일 부모가 연결되지 않았다/" + spriteName);
            return Clear(current);
        }
        // The assets are asked first, then the sprite cache.
        if ((Assets.Load<Sprite>(spriteName) ?? SpriteCacheWrapper.Get(spriteName).Data) is not { } sprite)
        {
            DebugWrapper.LogWarning("SeasonDecoOverlay::스프라이트를 찾지 못했다/" + spriteName);
            return Clear(current);
        }

        // The parent matters only for a new image; one that is reused stays where it hangs.
        var image = current.Live() ?? Make(parent);
        image.gameObject.SetActive(true);
        image.Sprite = sprite;
        // Needs the new sprite, whose size it takes.
        image.SetNativeSize();
        image.Rect.AnchoredPosition = anchoredPosition;
        return image;
    }

    static Image Make(Transform parent)
    {
        var image = GameObject.Rect(ObjectName, parent).Add<Image>();
        // Touches go through to the element below.
        image.IsRaycastTarget = false;
        return image;
    }

    /// <summary>Hides it.</summary>
    public static Image? Clear(Image? current)
    {
        if (current == null)
            return null;
        current.Sprite = null;
        current.gameObject.SetActive(false);
        // Still alive, so the next Apply can reuse it.
        return current;
    }

    /// <summary>
    /// Destroys the image for good; the null is for the caller to store over its reference.
    /// </summary>
    public static Image? Release(Image? current)
    {
        if (current != null)
            EngineObject.Destroy(current.gameObject);
        return null;
    }
}
