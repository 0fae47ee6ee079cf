using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// What the template links.
partial class BubbleRecyclerView
{
    /// <summary>It bobs and is scaled; what is drawn lies below it.</summary>
    [Bound(Optional = true)] internal Transform body = null!;

    /// <summary>The frame of the orb's place and of the port.</summary>
    [Bound(Optional = true)] internal Transform art = null!;

    [Bound(Optional = true)] internal Transform beamRoot = null!;
    [Bound(Optional = true)] internal SpriteView hullRenderer = null!, beamRenderer = null!;
    [Bound(Optional = true)] internal SpriteView[] slotRenderers = [], slotLightRenderers = [];
    [Bound(Optional = true)] internal SpriteView miniLightningRenderer = null!, miniLightningSpotRenderer = null!;

    /// <summary>Keep a full slot from being mixed with the hull behind it while both are see-through.</summary>
    [Bound(Optional = true)] internal GameObject[] slotOccluders = [];

    [Bound(Optional = true)] internal GameObject? fxInsert, fxSlotFill, fxStoredGlow, fxStoredGlowFlash, fxBeamOn, fxNeonLevel3Loop;
    [Bound(Optional = true)] internal Animator? birthAnimator;

    /// <summary>Flashes for the first, second and third slot.</summary>
    [Bound(Optional = true)] internal GameObject?[] fxNeonLevels = [];

    public bool HasParts =>
        body != null && art != null && beamRoot != null && hullRenderer != null && beamRenderer != null
        && miniLightningRenderer != null && miniLightningSpotRenderer != null
        && slotRenderers.Length == MaxCharge && slotRenderers.All(static slot => slot != null)
        && slotLightRenderers.Length == MaxCharge && slotLightRenderers.All(static light => light != null);
}
