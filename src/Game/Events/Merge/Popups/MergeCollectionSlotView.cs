/*
 * Draws one collection entry and reports taps on it, while the decision to pay stays with the
 * popup that owns it. Setup gives the slot its index and callback, and Refresh then derives the
 * whole look from two flags, so it can be called again after any change. The glow is borrowed from
 * a pool only while a coin is waiting.
 */
namespace Orbolo.Merge;

/// <summary>One entry of the collection: unknown, found with its coin waiting, or collected.</summary>
public class MergeCollectionSlotView : Component
{
    /// <summary>
    /// Serves as both the template's name and the pool's key, so BuildGlow and SetGlow have to
    /// share it.
    /// </summary>
    const string GlowPoolName = "M_CollectionBackGlow";

    [Bound] internal CustomButton button = null!;
    [Bound] internal Image objectImage = null!, coinIcon = null!;
    [Bound] internal GameObject coinRoot = null!, unknownRoot = null!, redDot = null!;
    [Bound] internal Transform effectRoot = null!;

    Action<MergeCollectionSlotView>? onClick;
    GameObject? glow;

    public int CollectionIndex { get; private set; }

    public Image CoinIcon => coinIcon;

    public void Setup(int index, Action<MergeCollectionSlotView> onClick)
    {
        CollectionIndex = index;
        this.onClick = onClick;
    }

    public void Refresh(Sprite? sprite, bool discovered, bool coinClaimed)
    {
        // Not discovered shows the question mark, discovered alone shows the coin, and both flags
        // show the picture. Only the middle state can be tapped.
        var isClaimable = discovered && !coinClaimed;
        objectImage.SetNative(sprite);
        objectImage.Shown(discovered && coinClaimed);
        coinRoot.SetActive(isClaimable);
        redDot.SetActive(isClaimable);
        button.Interactable = isClaimable;
        unknownRoot.SetActive(!discovered);
        SetGlow(isClaimable);
    }

    public void SetGlow(bool on)
    {
        // The glow field itself is the state, so a repeated Refresh neither borrows a second glow
        // nor returns one twice.
        if (on == (glow != null))
            return;
        if (!on)
            PoolWrapper.Abandon(glow);
        glow = on ? PoolWrapper.GetItem(GlowPoolName, effectRoot).Data : null;
        // A pooled glow may have been used elsewhere, so its position and scale are set anew.
        glow.Live()?.transform.At(0, 0).Scaled(1);
    }

    internal static MergeCollectionSlotView Build(Component parent)
    {
        var slot = parent.Rect("Entry").Add<MergeCollectionSlotView>();
        slot.button = slot.AsTapArea().OnClick(slot.OnClick);
        slot.Card(0, 0).Fill();
        slot.effectRoot = slot.Rect("Glow");
        var unknown = slot.Well(0, 0).Fill();
        unknown.Icon("mark_question", 56).Tinted(Pal.Clay);
        slot.unknownRoot = unknown.gameObject;
        slot.objectImage = slot.Picture("merge_a1").At(0, 3).Scaled(.8f);
        slot.coinIcon = slot.Icon("coin", 64).At(0, 2).Bobbing(3, 1.4f);
        // The same object as coinIcon, so switching coinRoot off hides the icon whose position the
        // coin flight starts from.
        slot.coinRoot = slot.coinIcon.gameObject;
        slot.redDot = slot.RedDot().At(-8, -8, ChildAlign.UpperRight).gameObject;
        return slot;
    }

    [Template(GlowPoolName)]
    static GameObject BuildGlow()
    {
        var root = GameObject.Rect(GlowPoolName).rect;
        root.Halo(130, KeyColour.Honey.Light);
        root.Rays(124, KeyColour.Honey.Base);
        return root.gameObject;
    }

    void OnClick() => onClick?.Invoke(this);
}
