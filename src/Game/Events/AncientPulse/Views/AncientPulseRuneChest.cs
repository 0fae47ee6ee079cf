/*
 * Shows the treasure chest with its rune sockets and flies a rune into one of them. Redraw fills
 * the sockets of completed slots, while HoldForThrow keeps one empty until PlayRuneThrowAsync has
 * brought its rune. A throw lets the one flying rune pop up at its source, dashes it to the
 * socket, marks the socket filled and plays the landing, of which the caller may wait for only a
 * part. The pending index and the record of the playing landing let Redraw run meanwhile without
 * disturbing either, and OnDisable clears both.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>The treasure on the board. The rune of each completed slot flies into one of its four sockets.</summary>
public sealed partial class AncientPulseRuneChest : Component
{
    const int NoSlot = -1;

    [Bound] internal RectTransform[] runeSockets = null!;
    [Bound] internal GameObject[] runeFilled = null!, runeGlow = null!, runeLandEffects = null!;
    [Bound] internal Sprite[] runeSprites = null!;
    [Bound] internal RectTransform flyingRune = null!;
    [Bound] internal Image flyingRuneImage = null!;
    [Bound] internal GameObject flyingRuneTrail = null!;

    /// <summary>
    /// The glow's copy is kept between throws and made anew only when another slot's rune flies.
    /// </summary>
    GameObject? flyingGlow, playingLandEffect;
    int flyingGlowSlot = NoSlot;

    /// <summary>This socket stays empty until its rune has flown.</summary>
    int pendingThrowIndex = NoSlot;
    /// <summary>
    /// Measured in Time.Now, and meaningful only while playingLandEffect is set.
    /// </summary>
    double playingLandEffectEndTime;

    /// <summary>
    /// Corners 0 and 3 are the lower left and lower right, so this is the bottom edge in world
    /// units, with all scales counted in. Without a rect it is 0.
    /// </summary>
    public static float WorldWidth(RectTransform? rect) =>
        rect != null && AncientPulseMotion.CornersOf(rect) is var corners ? Vector3.Distance(corners[0], corners[3]) : 0;

    public static float LandEffectSeconds(IEnumerable<Particles> systems) => AncientPulseMotion.SecondsOf(systems);

    public void Redraw()
    {
        var manager = AncientPulseManager.Instance;
        foreach (var (index, rune) in runeFilled.Index())
        {
            // A slot that the manager does not have gives null, which is not true, so its socket
            // stays empty.
            rune.SetActive(index != pendingThrowIndex && manager.GetSlot(index)?.IsCompleted(manager.Tier) == true);
            runeGlow[index].SetActive(false);
        }
        flyingRune.Off();
        resonanceEffect.SetActive(false);
        SetRuneLandEffectsActive(false);
    }

    public RectTransform? GetSocket(int slotIndex) => runeSockets.ElementAtOrDefault(slotIndex);

    public GameObject? GetRuneLandEffect(int slotIndex) => runeLandEffects.ElementAtOrDefault(slotIndex);

    /// <summary>
    /// The index outlasts a Redraw, which would otherwise show the rune of the completed slot
    /// before it has flown.
    /// </summary>
    public void HoldForThrow(int slotIndex)
    {
        pendingThrowIndex = slotIndex;
        runeFilled.ElementAtOrDefault(slotIndex).Live()?.SetActive(false);
    }

    public void MarkFilled(int slotIndex)
    {
        // A hold on another slot stays in force.
        if (pendingThrowIndex == slotIndex)
            pendingThrowIndex = NoSlot;
        runeFilled.ElementAtOrDefault(slotIndex).Live()?.SetActive(true);
    }

    /// <summary>One that is still playing is left on.</summary>
    public void SetRuneLandEffectsActive(bool active)
    {
        // The && binds first: an effect is on if all are asked for, or if it is the one still
        // within its time.
        foreach (var effect in runeLandEffects)
            effect.SetActive(active || effect == playingLandEffect && Time.Now < playingLandEffectEndTime);
    }

    /// <param name="landHoldRatio">The part of the landing's effect that is waited for.</param>
    public async Task PlayRuneThrowAsync(int slotIndex, Transform? from, float landHoldRatio)
    {
        try
        {
            if (GetSocket(slotIndex).Live() is not { } socket || from == null)
                return;
            await FlyAsync(slotIndex, from, socket.Position);
        }
        finally
        {
            // Also reached when the socket or source is missing or the flight is cancelled, so the
            // socket does not stay empty. In those cases the landing below is skipped.
            MarkFilled(slotIndex);
        }
        SoundWrapper.Play(Sound.RuneLand);
        await WaitLandEffectAsync(ShowLandEffect(slotIndex), landHoldRatio);
    }

    /// <summary>
    /// Both motions start together. With a dash of .4 seconds and a shrink ratio of .5 the rune is
    /// back at scale 1 after .2 seconds; the lower limit of .05 keeps a ratio of 0 from making the
    /// shrink instant.
    /// </summary>
    public Tween BuildDashSequence(Vector3 end) => Tween.Sequence().Id(flyingRune).LinkTo(flyingRune)
        .Append(Tween.Move(flyingRune, end, RuneThrowDuration).Ease(RuneDashEase, RuneDashOvershoot))
        .Join(Tween.Scale(flyingRune, 1, RuneThrowDuration * Math.Clamp(RuneDashShrinkRatio, .05f, 1)).Ease(RuneDashShrinkEase));

    /// <summary>At this scale the rune is a little wider than the gem that it leaves.</summary>
    public float SpawnScaleFor(Transform from)
    {
        // Needs the flying rune at scale 1. A rune 50 wide, a source 80 wide and a size ratio of
        // 1.1 give 1.76. If either width is 0, the ratio alone counts.
        var own = WorldWidth(flyingRuneImage.Rect);
        var source = WorldWidth(from as RectTransform);
        return Math.Max(0, RuneSpawnSizeRatio) * (own > 0 && source > 0 ? source / own : 1);
    }

    /// <summary>The glow of its socket rides with the rune.</summary>
    public void PrepareFlyingGlow(int slotIndex)
    {
        var glow = runeGlow[slotIndex];
        if (flyingGlow == null || flyingGlowSlot != slotIndex)
        {
            Destroy(flyingGlow);
            flyingGlow = glow.Copy(flyingRune, active: false);
            // The first sibling is drawn first, which puts the glow behind the rune.
            flyingGlow.transform.SetAsFirstSibling();
            flyingGlowSlot = slotIndex;
        }
        flyingGlow.transform.LocalPosition = Vector3.Zero;
        flyingGlow.transform.LocalScale = IconFlyAnimator.LocalScaleFor(flyingRune, glow.transform.WorldScale);
        AncientPulseMotion.Replay(flyingGlow);
    }

    public GameObject? ShowLandEffect(int slotIndex)
    {
        var effect = GetRuneLandEffect(slotIndex);
        if (effect != null)
            AncientPulseMotion.Replay(effect);
        return effect;
    }

    public async Task WaitLandEffectAsync(GameObject? effect, float holdRatio)
    {
        if (effect == null)
            return;
        var seconds = LandEffectSeconds(effect.AllInChildren<Particles>(includeInactive: true));
        var hold = seconds * Math.Clamp(holdRatio, 0, 1);
        // Only a shortened wait needs a record and a timer. An effect of 2 seconds with a ratio of
        // .25 holds the caller for .5 seconds, and the timer switches it off after the full 2.
        if (hold < seconds)
        {
            playingLandEffect = effect;
            playingLandEffectEndTime = Time.Now + seconds;
            TurnOffLandEffectAfterAsync(effect, seconds).Forget();
        }
        await AncientPulseMotion.Pause(hold, Alive);
    }

    public async Task TurnOffLandEffectAfterAsync(GameObject effect, float seconds)
    {
        await Wait.Seconds(seconds, Alive);
        // If another landing has taken over the record, this timer leaves it alone.
        if (playingLandEffect == effect)
            EndLandEffect();
    }

    /// <summary>Its origin is the chest's mouth.</summary>
    internal static AncientPulseRuneChest Build(Component parent)
    {
        // The pitch and the middle index 1.5 set the four sockets at -69, -23, 23 and 69.
        const float chestScale = 1.22f, socketPitch = 46, socketY = -45, runeSize = 44;
        var view = parent.Rect("Rune chest", 0, 0).Add<AncientPulseRuneChest>();
        view.eventChest = view.Rect("Chest", 0, 0);
        view.resonanceEffect = view.eventChest.Rect("Resonance", 0, 0).Off().Light().gameObject;

        // The tremble's clip turns the part named "Box", so the two names must match. The light
        // lies outside it and does not tremble.
        var box = view.eventChest.Rect("Size", 0, 0).Scaled(chestScale).Rect("Box", 0, 0);
        view.eventChestBody = box.Picture("pulse_chest_bottom_empty").Rect;
        box.Picture("pulse_chest_close");
        view.chestAnimator = view.eventChest.Add<Animator>()
            .State("idle", new Clip(.01f))
            .State(TrembleState, new Clip(.5f).Part("Box").Angle((0, 0), (.1f, 3), (.2f, -3), (.3f, 2), (.4f, -2), (.5f, 0)));

        var lights = AncientPulseLook.RuneLights;
        view.runeSockets =
        [
            .. lights.Select((_, index) => box.Rect("Socket", runeSize, runeSize).At((index - 1.5f) * socketPitch, socketY)),
        ];
        // Glow, rune and landing effect are added to each socket in this order, which is also the
        // order of drawing.
        view.runeGlow = [.. view.runeSockets.Select((socket, index) => socket.Halo(110, lights[index]).Off().gameObject)];
        view.runeSprites = [.. lights.Select(static (_, index) => Sprites.Get(AncientPulseLook.RuneOf(index)))];
        view.runeFilled =
        [
            .. view.runeSockets.Select((socket, index) => socket.Icon(AncientPulseLook.RuneOf(index), runeSize).Off().gameObject),
        ];
        view.runeLandEffects = [.. view.runeSockets.Select((socket, index) => socket.Burst("Land", 70, lights[index]).gameObject)];
        view.eventChest.Twinkles(320, 160, perSecond: 1.5f).At(0, 10);

        view.flyingRune = view.Rect("Flying rune", 0, 0).Off();
        view.flyingRuneTrail = view.flyingRune.Rect("Trail").Off().With<Trail>(static trail =>
        {
            trail.Width = 44;
            trail.Picture = EffectPictures.Band;
            trail.IsRaycastTarget = false;
        }).gameObject;
        // The flying rune lies outside the scaled box, so its size takes in the chest's scale: 44
        // * 1.22 is about 54, as large as the rune in the socket.
        view.flyingRuneImage = view.flyingRune.Icon(AncientPulseLook.RuneOf(0), runeSize * chestScale);
        return view;
    }

    protected override void OnDisable()
    {
        // A hold that outlived the view would keep the socket empty in the next Redraw.
        pendingThrowIndex = NoSlot;
        Tweens.Kill(flyingRune);
        EndLandEffect();
    }

    [NonTryCatchable]
    async Task FlyAsync(int slotIndex, Transform from, Vector3 end)
    {
        flyingRuneImage.Sprite = runeSprites[slotIndex];
        // Stops what is left of an earlier throw; Pop and BuildDashSequence both carry the rune as
        // their id.
        Tweens.Kill(flyingRune);
        // The spawn scale and the glow are worked out while the rune stands at scale 1, so both
        // calls must come before it is scaled to 0.
        flyingRune.Scaled(1).Position = from.Position;
        var scale = SpawnScaleFor(from);
        PrepareFlyingGlow(slotIndex);
        flyingRuneTrail.SetActive(false);

        // At scale 0 before it is switched on, so the rune does not flash up in full size ahead of
        // the pop.
        flyingRune.Scaled(0).gameObject.SetActive(true);
        await AncientPulseMotion.Pop(flyingRune, new(scale), RuneSpawnOvershoot, RuneSpawnPopDuration, RuneSpawnSettleDuration)
            .Await(Alive);
        await AncientPulseMotion.Pause(RuneSpawnHoldDuration, Alive);

        // On for the dash alone, after the rune has been placed and has settled.
        flyingRuneTrail.SetActive(true);
        SoundWrapper.Play(Sound.RuneFly);
        await BuildDashSequence(end).Await(Alive);
        flyingRuneTrail.SetActive(false);
        flyingRune.Scaled(1).Off().Position = end;
    }

    void EndLandEffect()
    {
        playingLandEffect.Live()?.SetActive(false);
        playingLandEffect = null;
    }
}
