/*
 * Changes the glow, sparks and scales of a cell for popups and animations, and puts them back. A
 * temporary change remembers the value it replaced, and its Apply method restores that value
 * first, so repeated calls do not add up. DrawNewReward undoes the icon scale, the popup glow and
 * the text scale before it draws, which lets a reused cell start clean.
 */
namespace Orbolo;

// Glow, sparks and sizes, as animations change them.
public partial class RewardDrawer
{
    /// <summary>Zero until it is first needed.</summary>
    Vector3 iconOrgScale;
    /// <summary>
    /// Separate from the stored alpha, because the rays may be hidden while the halo was left
    /// alone.
    /// </summary>
    bool isPopupGlowApplied;
    float? popupGlowOriginalAlpha;
    Vector3? countTextOrgScale;

    /// <summary>
    /// Uses absolute scales, so a mirrored cell has a positive height too. Without a picture it is
    /// 0, and ScaleForVisualHeight then keeps the present scale.
    /// </summary>
    public float VisualWorldHeight =>
        itemImage != null ? itemImage.Rect.Rect.Height * Math.Abs(itemImage.transform.WorldScale.Y)
        : itemSpriteRenderer.Live() is { Sprite: { } sprite } view ? sprite.Size.Y * Math.Abs(view.transform.WorldScale.Y)
        : 0;

    Image? Halo => glowSprite.Live()?.transform.FindChild("glow").Live()?.Get<Image>();

    public ZelqResult SetActiveGlow(bool isActive)
    {
        glowSprite.Live()?.SetActive(isActive);
        return ZelqResult.Success;
    }

    public ZelqResult SetActiveGainParticle(bool isActive)
    {
        gainParticle.Live()?.SetActive(isActive);
        return ZelqResult.Success;
    }

    public ZelqResult SetScale(float scale)
    {
        // Replaces the scale without touching iconOrgScale, so the next draw undoes it.
        itemImage!.transform.LocalScale = new(scale);
        return ZelqResult.Success;
    }

    /// <summary>The scale of the cell at which its picture is this high, in the units of <paramref name="reference"/>.</summary>
    public Vector3 ScaleForVisualHeight(float height, Transform? reference)
    {
        var shown = VisualWorldHeight;
        // For height 100, a reference scale of 0.5 and a shown height of 25, the factor is 0.5 *
        // 100 / 25 = 2.
        return shown > float.Epsilon && reference != null
            ? transform.LocalScale * (Math.Abs(reference.WorldScale.Y) * height / shown)
            : transform.LocalScale;
    }

    /// <summary>Only an emphasised cell keeps its rays; the others get a paler halo.</summary>
    /// <param name="weakGlowAlpha">Negative to leave the halo alone.</param>
    public void ApplyRewardPopupGlow(bool emphasized, float weakGlowAlpha)
    {
        if (glowSprite == null)
            return;
        // Must come first: otherwise a second call would store the pale alpha as the original. It
        // also gives an emphasised cell its rays back.
        RestoreRewardPopupGlow();
        if (emphasized)
            return;
        ShowRays(false);
        if (weakGlowAlpha >= 0 && Halo.Live() is { } halo)
        {
            popupGlowOriginalAlpha = halo.Alpha;
            halo.Alpha = weakGlowAlpha;
        }
        isPopupGlowApplied = true;
    }

    public void ApplyCountTextScale(float scale)
    {
        // From a scale of 1, calls with 1.2 and then 1.5 end at 1.5, not 1.8.
        RestoreCountTextScale();
        countTextOrgScale = countText.transform.LocalScale;
        countText.transform.LocalScale *= scale;
    }

    void RestoreRewardPopupGlow()
    {
        if (!isPopupGlowApplied)
            return;
        ShowRays(true);
        if (popupGlowOriginalAlpha is { } alpha)
            Halo.Live()?.Alpha = alpha;
        isPopupGlowApplied = false;
        popupGlowOriginalAlpha = null;
    }

    void ShowRays(bool isShown)
    {
        glowSprite!.transform.FindChild("pivot").Live()?.gameObject.SetActive(isShown);
        glowSprite.transform.FindChild("flare").Live()?.gameObject.SetActive(isShown);
    }

    void RestoreCountTextScale()
    {
        if (countTextOrgScale is { } scale)
            countText.transform.LocalScale = scale;
        countTextOrgScale = null;
    }

    /// <summary>
    /// Keeps the first scale it sees, so it has to run before code changes the icon, as
    /// DrawEventChest does.
    /// </summary>
    void CacheIconScale()
    {
        if (iconOrgScale == Vector3.Zero && IconTransform.Live() is { } icon)
            iconOrgScale = icon.LocalScale;
    }

    void RestoreIconScale()
    {
        // Without this a first call would write the zero scale and make the icon vanish.
        CacheIconScale();
        IconTransform.Live()?.LocalScale = iconOrgScale;
    }
}
