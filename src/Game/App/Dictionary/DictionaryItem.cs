/*
 * Fills one row of the dictionary, which is taken from a pool and used again for other bubbles.
 * SetData writes the texts and then shows no picture, a sprite fitted to the icon, or a live
 * bubble borrowed from a second pool. OnDisable gives the bubble back, so a row has to be disabled
 * between two uses; otherwise the earlier bubble would stay in it.
 */
namespace Orbolo;

/// <summary>One row of the dictionary: a picture or a live bubble, its name, and what it does.</summary>
public class DictionaryItem : CustomUIBehaviour
{
    const float WideIconWidth = 55, WideIconAspect = 1.2f;

    [Bound] internal Image icon = null!;
    [Bound] internal Transform templateParent = null!;
    [Bound] internal Label nameText = null!, descriptionText = null!;
    [Bound(Optional = true)] internal GameObject? newBadge;
    GameObject? bubbleInstance;
    Vector2? defaultIconSize;

    /// <param name="iconKey">The name of a picture, or of a pool when <paramref name="isUsingTemplate"/>.</param>
    public ZelqResult SetData(string nameKey, string descKey, string? iconKey, bool isUsingTemplate)
    {
        nameText.Write(nameKey);
        descriptionText.Write(descKey);
        // Set both ways on each call, because a row from the pool may still have the state of its
        // last use.
        icon.gameObject.SetActive(!string.IsNullOrEmpty(iconKey) && !isUsingTemplate);
        if (string.IsNullOrEmpty(iconKey))
            return ZelqResult.Success;
        if (!isUsingTemplate)
        {
            icon.Sprite = SpriteCacheWrapper.Get(iconKey).Data;
            FitIconSize(icon.Sprite);
            return ZelqResult.Success;
        }
        var bubble = PoolWrapper.GetItem(iconKey, templateParent);
        // The texts are already written at this point, and bubbleInstance stays null, so OnDisable
        // has nothing to give back.
        if (bubble.HasError())
            return ZelqResult.Failure;
        bubbleInstance = bubble.Data;
        bubbleInstance.transform.LocalPosition = Vector3.Zero;
        return ZelqResult.Success;
    }

    public void SetNew(bool isOn) => newBadge.Live()?.SetActive(isOn);

    void FitIconSize(Sprite? sprite)
    {
        // Taken once, before the first change of size; read later, it could be the size of a wide
        // picture.
        defaultIconSize ??= icon.Rect.SizeDelta;
        var size = sprite?.Size ?? Vector2.Zero;
        // A sprite of 110 by 50 is wide, as 110 > 60, and shrinks by 55 / 110 to 55 by 25; one of
        // 55 by 50 gets the default size. A missing sprite counts as 0 by 0 and gets the default
        // too.
        var isWide = size.Y > 0 && size.X > WideIconAspect * size.Y;
        icon.Rect.SizeDelta = isWide ? size * (WideIconWidth / size.X) : defaultIconSize.Value;
    }

    protected override void OnDisable()
    {
        if (bubbleInstance != null)
            PoolWrapper.Abandon(bubbleInstance);
        // Forgotten once returned, so a second disable doesn't hand the same bubble back again.
        bubbleInstance = null;
        icon.Sprite = null;
    }

    [Template(nameof(DictionaryItem))]
    static GameObject Build()
    {
        var root = GameObject.Rect(nameof(DictionaryItem));
        var item = root.rect.Sized(506, 138.644f).Add<DictionaryItem>();
        root.rect.Card(0, 0).Fill();
        var place = root.rect.Box("cell", 104, 104).At(70, 2, ChildAlign.MiddleLeft);
        item.icon = place.Icon("bbl_red", 46).Pivot(.5f, .5f).Scaled(1.7f);
        item.templateParent = place.Rect("Bubble");
        item.nameText = root.rect.Label("", TextLook.Heading with { Size = 27 }, 356).At(58, 42).Aligned(TextAlign.Left);
        item.descriptionText = root.rect.Label("", TextLook.Small, 356, lines: 3).Sized(356, 84).At(58, -19).Aligned(TextAlign.TopLeft);
        item.newBadge = root.rect.Pill("New!", Tone.Red).transform.Parent!.At(48, -14, ChildAlign.UpperLeft).Off().gameObject;
        return root;
    }
}
