/*
 * Ties a layout to its StoreItemBundle while enabled: each redraw leads to UpdateLayout, and a
 * better offer makes the items pop in. Subclasses supply UpdateLayout; one that overrides OnEnable
 * or OnDisable must call the base, or the handlers are not added or not removed.
 */
namespace Popup.StorePopup;

/// <summary>Arranges the items of a bundle whenever it has been filled.</summary>
public abstract class BundleLayout : Component
{
    [Bound] internal StoreItemBundle storeItemBundle = null!;

    /// <summary>What pops in when the offer has become better.</summary>
    [Bound(Optional = true)] internal List<Transform> itemRoots = [];

    public abstract void UpdateLayout(List<RewardInfo> rewards);

    protected override void OnEnable()
    {
        storeItemBundle.OnAfterRedraw += Rearrange;
        storeItemBundle.OnValueUp += PlayValueUpAnimation;
    }

    protected override void OnDisable()
    {
        storeItemBundle.OnAfterRedraw -= Rearrange;
        storeItemBundle.OnValueUp -= PlayValueUpAnimation;
    }

    void Rearrange(List<RewardInfo> rewards)
    {
        UpdateLayout(rewards);
        // Fitting comes after UpdateLayout because that may change what there is to fit.
        foreach (var room in this.AllInChildren<FitsParent>(includeInactive: true))
            room.Fit();
    }

    void PlayValueUpAnimation()
    {
        if (itemRoots.Count > 0)
            PopItemsIn().Forget();
    }

    async Task PopItemsIn()
    {
        // The items vanish at once, stay hidden for .15 seconds, then grow together over .3
        // seconds with a slight overshoot.
        foreach (var root in itemRoots)
            root.LocalScale = Vector3.Zero;
        await Wait.Seconds(.15f, Alive);
        SoundWrapper.Play(OfferEffects.GainSound);
        foreach (var root in itemRoots)
        {
            _ = Tween.Scale(root, 1, .3f).Ease(Ease.OutBack);
            // Hidden items are scaled back to 1 too, so they have their full size when shown
            // later, but get no tick.
            if (root.gameObject.ActiveInHierarchy)
                OfferEffects.Tick(root);
        }
    }
}
