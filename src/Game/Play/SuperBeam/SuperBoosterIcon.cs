/*
 * Holds two small components for showing the super beam. SuperBoosterIcon plays animator states
 * for dim, lit and nearly lit, and switches a wave and a shine apart from them; Fill builds its
 * parts, so that it can be put into any rect at any size. BeamIconChanger sets the sprite of an
 * image once at its start and clears it when destroyed.
 */
namespace Orbolo.SuperBooster;

/// <summary>The super beam, dim or lit, with a wave and a shine around it.</summary>
public class SuperBoosterIcon : Component
{
    const string offState = "off", onState = "on";
    const string offIdleState = "off_idle", onIdleState = "on_idle", onIdleAlmostState = "on_idle_almost";

    [Bound] internal Image icon = null!;
    [Bound] internal Particles waveEffect = null!, shineEffect = null!;
    [Bound] internal Animator animator = null!;

    /// <summary>Leaves only the effects.</summary>
    public ZelqResult DisableIcon()
    {
        icon.Enabled = false;
        return ZelqResult.Success;
    }

    public ZelqResult SetActiveAllEffects(bool isActive, bool waveLoop)
    {
        SetActiveShineEffect(isActive);
        return SetActiveWaveEffect(isActive, waveLoop);
    }

    public ZelqResult SetActiveWaveEffect(bool isActive, bool waveLoop)
    {
        waveEffect.gameObject.SetActive(isActive);
        if (isActive)
        {
            // Looping is set before Play so that it holds for this run; the object is switched on
            // above, as particles don't play on an inactive one.
            waveEffect.Loops = waveLoop;
            waveEffect.Play();
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// A wave that is off is switched on without looping, one that has ended is played again, and
    /// one still playing is left to finish. A replay keeps the looping chosen before.
    /// </summary>
    public ZelqResult StartWaveEffectOnce()
    {
        if (!waveEffect.gameObject.ActiveSelf)
            return SetActiveWaveEffect(true, waveLoop: false);
        if (!waveEffect.IsPlaying)
            waveEffect.Play();
        return ZelqResult.Success;
    }

    public ZelqResult SetActiveShineEffect(bool isActive)
    {
        shineEffect.gameObject.SetActive(isActive);
        return ZelqResult.Success;
    }

    /// <summary>
    /// These play the change in 0.4 seconds, while the Immediately version goes straight to the
    /// resting state. The lit change goes over into on_idle by itself; the dim one simply ends with
    /// the light at 0 and the beam at scale 1, as in off_idle.
    /// </summary>
    public ZelqResult SetActiveEffect(bool isActive) => Play(isActive ? onState : offState);
    public ZelqResult SetActiveEffectImmediately(bool isActive) => Play(isActive ? onIdleState : offIdleState);
    public ZelqResult PlayAlmostActiveAnim() => Play(onIdleAlmostState);

    ZelqResult Play(string state) => animator.Play(state) ? ZelqResult.Success : ZelqResult.Failure;

    [Template("SuperBeamIcon")]
    static GameObject Build() => Fill(GameObject.Rect("SuperBeamIcon").rect, 120).gameObject;

    internal static SuperBoosterIcon Fill(RectTransform root, float size)
    {
        var made = root.Sized(size, size).Add<SuperBoosterIcon>();
        // The light is larger than the icon, 228 for a size of 120, so it shows around the edge.
        // It is made first and so lies behind the rest.
        root.Halo(size * 1.9f, Tint.Hex(0xFFD75A)).Named("Light");
        made.waveEffect = root.Rect("Wave").Off().Add<Particles>().Wave(size);
        made.icon = root.Icon("icon_superbeam_l", size).Named("Beam");
        made.shineEffect = root.Twinkles(size, size).Off();
        // off_idle also sets the angle to 0, since the nearly lit clip tilts the beam and may be
        // left in the middle. That clip shakes for 0.4 of its 1.2 seconds and then rests.
        made.animator = root.Add<Animator>()
            .State(offIdleState, new Clip().Part("Light").Alpha((0, 0)).Part("Beam").Scale((0, 1)).Angle((0, 0)))
            .State(onIdleState, Clip.Loop(1.6f).Part("Light").Alpha((0, .7f), (.8f, 1), (1.6f, .7f))
                .Part("Beam").Scale((0, 1), (.8f, 1.06f), (1.6f, 1)))
            .State(onIdleAlmostState, Clip.Loop(1.2f).Part("Light").Alpha((0, .1f), (.6f, .6f), (1.2f, .1f))
                .Part("Beam").Angle((0, 0), (.1f, 8), (.2f, -8), (.3f, 5), (.4f, 0)))
            .State(onState, new Clip(.4f).Part("Light").Alpha((0, 0), (.3f, 1)).Part("Beam").Scale((0, 1), (.15f, 1.3f), (.4f, 1)))
            .State(offState, new Clip(.4f).Part("Light").Alpha((0, 1), (.4f, 0)).Part("Beam").Scale((0, 1), (.15f, .8f), (.4f, 1)))
            .Then(onState, onIdleState);
        return made;
    }
}

/// <summary>Shows the super beam in place of the beam while it is charged.</summary>
public class BeamIconChanger : Component
{
    /// <summary>
    /// Read once in OnStart, so it has to be set before that.
    /// </summary>
    internal bool needLarge;
    [Bound(Optional = true)] internal Image? image;

    protected override void OnStart()
    {
        // A linked image goes first; otherwise the one on this object is used, and with neither
        // nothing is shown.
        image = image.Live() ?? Get<Image>();
        var name = needLarge ? RewardDrawer.GetLargeRewardSpriteName(Common.ITEM_BEAM) : RewardDrawer.GetRewardSpriteName(Common.ITEM_BEAM);
        if (image != null)
            image.TrySprite(name!);
    }

    protected override void OnDestroy()
    {
        // The image can lie on another object and be destroyed earlier, hence the check.
        if (image != null)
            image.Sprite = null;
    }
}
