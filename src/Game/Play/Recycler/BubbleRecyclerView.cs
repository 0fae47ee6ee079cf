/*
 * Builds the machine from a template, ties it to a puzzle and shows its state without animation.
 * Create refuses a template that lacks required parts, then Init wraps the pictures in layers and
 * gathers the optional effects; the other methods count on that having happened. ResetForLevel
 * empties the machine for a level, and Refresh draws a given state at once. StopAll is the common
 * way to end running shows, and the Play methods that start a new charge show call it first.
 */
namespace Orbolo;

/// <summary>
/// The bubble recycler beside the launcher: a flying saucer with three slots, whose beam holds the lightning that it makes.
/// The rules tell it what happened and wait for its callbacks.
/// </summary>
public partial class BubbleRecyclerView : Component
{
    const string TemplateName = "BubbleRecycler";
    const int Slots = 3;

    /// <summary>Hovers and grows; everything else lies in it.</summary>
    [Bound] internal Transform body = null!;

    /// <summary>The places of the lightning and of the beam's upper end are given in it.</summary>
    [Bound] internal Transform art = null!;
    [Bound] internal Transform beamRoot = null!;
    [Bound] internal SpriteView hullRenderer = null!, beamRenderer = null!;
    [Bound] internal SpriteView[] slotRenderers = [], slotLightRenderers = [];
    [Bound] internal SpriteView miniLightningRenderer = null!;

    /// <summary>Where the lightning belongs while it is at the launcher.</summary>
    [Bound] internal SpriteView miniLightningSpotRenderer = null!;

    /// <summary>Lie over the full slots.</summary>
    [Bound(Optional = true)] internal GameObject?[] slotOccluders = [];
    [Bound(Optional = true)] internal GameObject? fxInsert, fxSlotFill, fxStoredGlow, fxStoredGlowFlash, fxBeamOn, fxNeonLevel3Loop;
    [Bound(Optional = true)] internal GameObject?[] fxNeonLevels = [];
    [Bound(Optional = true)] internal Animator? birthAnimator;

    BubbleRecyclerVfxTuning tuning = null!;
    PuzzleCtrl? puzzleCtrl;
    Transform? shooterAnchor;
    /// <summary>
    /// The lightning's resting place as the template has it, read before anything moves it.
    /// </summary>
    Vector3 orbRest;
    Material? defaultMaterial;
    Layer hull = null!, beam = null!, orb = null!, spot = null!;
    Layer[] slots = [], slotLights = [];
    List<Layer> layers = [];

    /// <summary>
    /// The slot arrays must hold exactly Slots entries without gaps, because other code indexes
    /// them up to that number unchecked.
    /// </summary>
    bool HasParts =>
        body != null && art != null && beamRoot != null && hullRenderer != null && beamRenderer != null && miniLightningRenderer != null && miniLightningSpotRenderer != null
        && slotRenderers.Length == Slots && slotLightRenderers.Length == Slots && slotRenderers.Concat(slotLightRenderers).All(static part => part != null);

    /// <summary>Null when the machine has no look; the level then goes on without it.</summary>
    public static BubbleRecyclerView? Create(PuzzleCtrl puzzle, Transform shooterAnchor)
    {
        if (Templates.Get(TemplateName)?.Create(shooterAnchor.Parent).Get<BubbleRecyclerView>() is not { HasParts: true } view)
        {
            DebugWrapper.LogError($"BubbleRecyclerView :: the template \"{TemplateName}\" is missing, or some of its parts are.");
            return null;
        }
        view.gameObject.Name = TemplateName;
        view.Init(puzzle, shooterAnchor);
        return view;
    }

    void Init(PuzzleCtrl puzzle, Transform anchor)
    {
        (tuning, puzzleCtrl, shooterAnchor) = (BubbleRecyclerVfxTuning.Instance, puzzle, anchor);
        // The machine hangs under the same parent as the anchor, so their local positions can be
        // compared.
        transform.LocalPosition = anchor.LocalPosition + new Vector3(tuning.offsetFromShooter, 0);
        orbRest = miniLightningRenderer.transform.LocalPosition;
        defaultMaterial = hullRenderer.Material;

        (hull, beam, orb, spot) = (new(hullRenderer), new(beamRenderer), new(miniLightningRenderer), new(miniLightningSpotRenderer));
        (slots, slotLights) = ([.. slotRenderers.Select(static part => new Layer(part))], [.. slotLightRenderers.Select(static part => new Layer(part))]);
        layers = [hull, beam, .. slots.Zip(slotLights, static (slot, light) => (Layer[])[slot, light]).SelectMany(static pair => pair), orb, spot];

        GameObject?[] all = [fxInsert, fxSlotFill, birthAnimator.Live()?.gameObject, fxStoredGlow, fxBeamOn, .. fxNeonLevels, fxNeonLevel3Loop];
        // Optional effects that the template lacks are dropped here, so the list holds no null.
        effects = [.. all.OfType<GameObject>()];
        neonSteps = [.. fxNeonLevels.OfType<GameObject>().Select(static step => new OneShot(step))];
        (beamOn, glowFlash) = (OneShot.Of(fxBeamOn), OneShot.Of(fxStoredGlowFlash));
        GameObject?[] neon = [.. fxNeonLevels, fxNeonLevel3Loop];
        // Graphics that the template has switched off are left out; otherwise the end of dimming
        // would switch them on.
        neonGraphics = [.. neon.OfType<GameObject>().SelectMany(static part => part.AllInChildren<Graphic>(includeInactive: true)).Where(static graphic => graphic.Enabled)];

        // The birth effect is optional. What doesn't concern it has to be set up above this
        // return.
        if (birthAnimator.Live() is not { } birth)
            return;
        if (birth.Get<BubbleRecyclerBirthEvents>().Live() is { } events)
            events.Bind(this);
        else
            DebugWrapper.LogError("BubbleRecyclerView :: FX_MiniLightningBirth 에 BubbleRecyclerBirthEvents 가 없다");
    }

    public GameObject TutorialOrbTarget => miniLightningRenderer.gameObject;

    /// <summary>So long after a gift started to fly the machine reaches for it.</summary>
    public float GiftUfoLead => Math.Max(tuning.giftFlightDuration - tuning.beamFadeInDuration, 0);

    public Vector3 GetClearBonusPosition(bool isMiniLightning) => isMiniLightning ? miniLightningRenderer.transform.Position : body.Position;

    /// <summary>The tap area's edges belong to it.</summary>
    public bool ContainsScreenPoint(Vector2 screenPoint, Camera? camera)
    {
        if (camera == null || !Enabled || !gameObject.ActiveInHierarchy)
            return false;
        // Two opposite corners are enough for a box along the screen's axes. They are sorted
        // afterwards because the projection may swap them. They hang on the machine's own
        // transform and not on body, so the tap area doesn't bob.
        Vector2 a = ScreenOf(-tuning.tapAreaSize / 2), b = ScreenOf(tuning.tapAreaSize / 2);
        var (min, max) = (Vector2.Min(a, b), Vector2.Max(a, b));
        return screenPoint.X >= min.X && screenPoint.X <= max.X && screenPoint.Y >= min.Y && screenPoint.Y <= max.Y;

        Vector2 ScreenOf(Vector2 fromCenter) => camera!.WorldToScreen(transform.World.Apply(tuning.tapAreaCenter + fromCenter));
    }

    public void ResetForLevel(bool isActive)
    {
        // What runs is stopped before anything is reset, so that no tween writes over the start
        // values.
        StopAll();
        StopGift();
        foreach (var effect in effects)
            effect.SetActive(false);
        gameObject.SetActive(isActive);
        body.LocalScale = Vector3.One;
        body.LocalPosition = Vector3.Zero;
        isShotHeld = isGlowFlashDue = false;
        bobTime = orbTime = 0;
        Refresh(null);
    }

    /// <summary>Shows the state as it is, at once.</summary>
    public void Refresh(BubbleRecyclerState? state)
    {
        // A null state counts as empty: no charge, no lightning. Beam and lightning are shown
        // together, and the spot takes their place while the lightning is equipped.
        var (isFull, isEquipped) = (state?.HasMiniLightning == true, state?.IsEquipped == true);
        EndBeamReveal();
        SetNeonLevel(state?.Charge ?? 0, isAnimated: false);
        ShowGauge(state?.ChargeUnits ?? 0);
        beamFade.Kill();
        beam.Show(isFull && !isEquipped);
        // A flight that went on would move the lightning away from its rest again.
        Tweens.Kill(orb.Renderer.transform);
        isOrbFlying = false;
        PutOrbToRest();
        orb.Show(isFull && !isEquipped);
        ShowSpot(isEquipped);
    }

    /// <summary>Units may stand between two slots.</summary>
    public void RedrawGauge(int chargeUnits)
    {
        ShowGauge(chargeUnits);
        // Whole slots alone count for the neon: with 4 units per slot, 7 units give level 1. Beam
        // and lightning stay as they are, unlike in Refresh.
        SetNeonLevel(chargeUnits / BubbleConstants.BubbleRecycler.ChargeUnitsPerSlot, isAnimated: false);
    }

    public void PlayFired() => Refresh(puzzleCtrl.Live()?.RecyclerState);

    void PutOrbToRest()
    {
        orb.Renderer.transform.LocalPosition = orbRest;
        // A flight or a birth may have left another scale behind.
        orb.Renderer.transform.LocalScale = Vector3.One;
    }

    void ShowSpot(bool isEquipped) => spot.Show(tuning.showDottedHints && isEquipped, tuning.spotAlpha);

    /// <summary>Stops what moves, and calls nobody back.</summary>
    void StopAll()
    {
        // Killed before the slots lose their cutting material, so that the show can't go on
        // filling them. A gift's flight isn't stopped here, because TakeGift calls this from
        // within that flight; callers that want it gone call StopGift too.
        timeline.Kill();
        // Completed and not killed, so that the machine ends in its place and not in mid-shake.
        shake.Complete();
        EndBeamReveal();
        beamFade.Kill();
        for (var i = 0; i < Slots; i++)
            EndSlotFill(i);
        birthCheck.Kill();
        (isBirthPlaying, whenBorn, isOrbFlying) = (false, null, false);
        foreach (var layer in layers)
            Tweens.Kill(layer.Renderer.transform);
        Tweens.Kill(beamRoot);
        Tweens.Kill(body);
    }

    protected override void OnDisable()
    {
        // Before Init there are no layers and beam is still null, so StopAll couldn't run.
        if (layers.Count == 0)
            return;
        StopAll();
        StopGift();
    }
}
