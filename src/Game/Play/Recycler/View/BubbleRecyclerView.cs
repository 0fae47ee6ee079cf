/*
 * Creates the machine, wraps its sprites in layers, and brings it to a given state or to a stop.
 * Create checks the linked parts before Initialize, which the other methods depend on. Refresh
 * shows a puzzle state without animation, and ResetForLevel stops everything and then refreshes to
 * empty. The animations in the other parts of the class share the fields timeline, giftFlight and
 * shake, and StopAll is their common way to clear the ground before a new one.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

/// <summary>
/// The flying machine beside the launcher that shows the charge of the recycler. It knows no rules: the puzzle tells it what
/// happened and goes on when it has shown that.
/// </summary>
public partial class BubbleRecyclerView : Component
{
    const string TemplateName = "BubbleRecycler";

    BubbleRecyclerVfxTuning tuning = null!;
    internal PuzzleCtrl? puzzle;
    Transform? shooterAnchor;
    Vector3 orbRest;

    readonly List<Layer> layers = [];
    readonly Layer[] slots = new Layer[MaxCharge], slotLights = new Layer[MaxCharge];
    Layer hull = null!, beam = null!, orb = null!, spot = null!;

    /// <summary>
    /// giftFlight is apart from timeline because TakeGift calls StopAll while the gift is still
    /// flying. StopAll therefore leaves it alone, and whoever wants it gone kills it too.
    /// </summary>
    Tween timeline, giftFlight, shake;

    /// <summary>None when its template can't be used; the level then goes without the machine.</summary>
    public static BubbleRecyclerView? Create(PuzzleCtrl puzzle, Transform shooterAnchor)
    {
        var view = Templates.Create(TemplateName, shooterAnchor.Parent).Live()?.Get<BubbleRecyclerView>();
        if (view == null || !view.HasParts)
        {
            DebugWrapper.LogError(
                $"BubbleRecyclerView :: the template \"{TemplateName}\" is missing from the resources, or its parts are not linked.");
            // A template with unlinked parts has already made an object, which would otherwise
            // stay in the level.
            if (view != null)
                Destroy(view.gameObject);
            return null;
        }
        view.gameObject.Name = TemplateName;
        view.Initialize(puzzle, shooterAnchor);
        return view;
    }

    void Initialize(PuzzleCtrl owner, Transform anchor)
    {
        tuning = BubbleRecyclerVfxTuning.Instance;
        puzzle = owner;
        shooterAnchor = anchor;
        // Create puts the view under the anchor's parent, so both local positions are in the same
        // frame.
        transform.LocalPosition = anchor.LocalPosition + new Vector3(tuning.offsetFromShooter, 0);

        hull = Wrap(hullRenderer);
        beam = Wrap(beamRenderer);
        for (var i = 0; i < MaxCharge; i++)
        {
            slots[i] = Wrap(slotRenderers[i]);
            slotLights[i] = Wrap(slotLightRenderers[i]);
        }
        orb = Wrap(miniLightningRenderer);
        spot = Wrap(miniLightningSpotRenderer);
        // Read before anything moves the orb; flights return to this place, and bubbles aim at it.
        orbRest = orb.Place.LocalPosition;

        // It works on the hull and beam layers, so it comes after the wrapping.
        PrepareMaterials();
        PrepareEffects();
    }

    Layer Wrap(SpriteView renderer)
    {
        var layer = new Layer(renderer);
        // StopAll and SetGray go through this list, so a sprite that isn't wrapped here is missed
        // by both.
        layers.Add(layer);
        return layer;
    }

    /// <summary>What a tutorial lets shine.</summary>
    public GameObject TutorialOrbTarget => miniLightningRenderer.gameObject;

    public Vector3 GetClearBonusPosition(bool isMiniLightning) => (isMiniLightning ? orb.Place : body).Position;

    public void ResetForLevel(bool isActive)
    {
        StopAll();
        giftFlight.Kill();
        foreach (var effect in effects)
            Switch(effect, false);
        gameObject.SetActive(isActive);
        body.LocalScale = Vector3.One;
        body.LocalPosition = default;
        isShotHeld = isGlowFlashDue = false;
        bobTime = orbTime = 0;
        // No state means charge 0, an empty gauge, and beam, orb and spot hidden.
        Refresh(null);
    }

    /// <summary>Shows a state at once.</summary>
    public void Refresh(BubbleRecyclerState? state)
    {
        var isStored = state is { IsStored: true };
        // Only the beam's reveal and fade and the orb's tweens are ended here. The timeline goes
        // on, so a caller that wants it ended calls StopAll first.
        EndBeamReveal();
        SetNeonLevel(state?.Charge ?? 0, isAnimated: false);
        ShowGauge(state?.ChargeUnits ?? 0);
        beamFade.Kill();
        beam.Show(isStored);
        // A flight left running would overwrite the place set below.
        Tweens.Kill(orb.Place);
        isOrbFlying = false;
        orb.Place.LocalPosition = orbRest;
        orb.Place.LocalScale = Vector3.One;
        orb.Show(isStored);
        ShowSpot(state is { IsEquipped: true });
    }

    public void RedrawGauge(int units)
    {
        ShowGauge(units);
        // Only whole slots count for the neon: if a slot took 3 units, 7 units would give level 2.
        SetNeonLevel(units / ChargeUnitsPerSlot, isAnimated: false);
    }

    void ShowSpot(bool isEquipped) => spot.Show(isEquipped && tuning.showDottedHints, tuning.spotAlpha);

    /// <summary>Leaves everything where it is. Who waited for a birth is told nothing any more.</summary>
    void StopAll()
    {
        timeline.Kill();
        // Completed, not killed, so that the machine doesn't stay shifted aside.
        shake.Complete();
        EndBeamReveal();
        beamFade.Kill();
        foreach (var slot in slots)
            EndSlotFill(slot);
        birthCheck.Kill();
        isBirthPlaying = false;
        onBorn = null;
        isOrbFlying = false;
        // Tweens without a field of their own, such as the orb's flights and the tap pop, are
        // found by what they move.
        foreach (var layer in layers)
            Tweens.Kill(layer.Place);
        Tweens.Kill(beamRoot);
        Tweens.Kill(body);
    }

    protected override void OnDisable()
    {
        // Create may destroy a view that was never initialized; its layers are still null, and
        // StopAll would fail on them.
        if (layers.Count == 0)
            return;
        StopAll();
        giftFlight.Kill();
    }

    public bool ContainsScreenPoint(Vector2 screenPoint, Camera? camera)
    {
        if (camera == null || !Enabled || !gameObject.ActiveInHierarchy)
            return false;
        // The tap area is given by two opposite corners: centre (0, 1) and size (2, 4) give (-1,
        // -1) and (1, 3). Min and Max below keep the test right if the projection swaps them, and
        // points on the edge count as inside.
        var a = Corner(camera, -0.5f);
        var b = Corner(camera, 0.5f);
        var min = Vector2.Min(a, b);
        var max = Vector2.Max(a, b);
        return screenPoint.X >= min.X && screenPoint.X <= max.X && screenPoint.Y >= min.Y && screenPoint.Y <= max.Y;
    }

    Vector2 Corner(Camera camera, float side)
    {
        var corner = camera.WorldToScreen(transform.ToWorld(new(tuning.tapAreaCenter + tuning.tapAreaSize * side, 0)));
        return new(corner.X, corner.Y);
    }
}
