/*
 * Plays an effect on a target: PlayAsync puts an instance on or beside it, moves the target's own
 * scale for the slot's duration, then lets the instance fade or, when cancelled, destroys it. The
 * record holds settings and no running state, so one slot can serve several targets at once.
 * LuckyDrawFxScaleLock counters the target's motion for an effect that is its child. Whoever calls
 * Spawn directly has to end the instance with Despawn or Release.
 */
namespace Orbolo;

public enum LuckyDrawFxLayer { Front = 0, BehindReward = 1, ScreenFront = 2 }

public enum LuckyDrawFxMotion { None = 0, PunchScale = 1, SquashOffY = 2, UnsquashOnY = 3, PopIn = 4, BounceUp = 6 }

/// <summary>The shapes of the motions. A ratio is a share of the effect's duration.</summary>
public sealed class LuckyDrawFxMotionTuning
{
    public float punchUp = 1.2f, punchDown = .9f, punchSettle = 1.05f;
    /// <summary>
    /// These are seconds, not ratios, so a longer slot doesn't stretch the punch.
    /// </summary>
    public float punchUpSeconds = .15f, punchDownSeconds = .1f, punchSettleSeconds = .08f, punchBackSeconds = .08f;

    /// <summary>A tube that goes out is this high as a line, and this wide as a dot.</summary>
    public float squashLine = .012f, squashDot = .03f;

    /// <summary>
    /// The vanishing at the end gets what these two ratios leave, 1 - .45 - .35 = .2. If they add
    /// up to more than 1, the slot's time runs out before the steps do.
    /// </summary>
    public float squashWidth = 1, squashLineRatio = .45f, squashDotRatio = .35f;
    public float unsquashLineRatio = .25f, unsquashOpenRatio = .75f, unsquashOvershoot = 1;
    public float popOvershoot = 1.2f, popGrowRatio = .4f, popSettleRatio = .3f;
    public float bouncePeak = 1.2f, bounceSettle = 1, bounceUpRatio = .5f, bounceSettleRatio = .5f;
    public Ease bounceUpEase = Ease.OutQuad, bounceSettleEase = Ease.InOutQuad;
}

/// <summary>One effect of the popup: something that appears on a target, and a motion of the target itself.</summary>
/// <param name="effectTemplate">Null for the motion alone.</param>
/// <param name="followTargetScale">False keeps the effect's size while its target swells.</param>
public sealed record LuckyDrawFxSlot(
    string? effectTemplate = null, float duration = .3f, LuckyDrawFxMotion motion = LuckyDrawFxMotion.None,
    LuckyDrawFxLayer layer = LuckyDrawFxLayer.Front, bool followTargetScale = true)
{
    /// <summary>
    /// Limits the wait in Fade, so particles that live longer can't keep an instance alive.
    /// </summary>
    const float MaxParticleTailSeconds = 5;

    public static void Despawn(ref GameObject? instance)
    {
        EngineObject.Destroy(instance);
        instance = null;
    }

    /// <summary>Ends an effect, but lets its particles finish.</summary>
    public static void Release(ref GameObject? instance)
    {
        // Fade goes on with its own reference, so the caller's variable can be cleared at once and
        // used for the next effect.
        if (instance != null)
            Fade(instance).Forget();
        instance = null;
    }

    public GameObject? Spawn(Transform? target)
    {
        if (target == null || Create(target).Live() is not { } instance)
            return null;

        // UnsquashOnY and PopIn end at a scale of 1 whatever the target has now, so 1 is their
        // resting scale. The others work from the present one.
        if (!followTargetScale)
            instance.Add<LuckyDrawFxScaleLock>()
                .Init(motion is LuckyDrawFxMotion.UnsquashOnY or LuckyDrawFxMotion.PopIn ? Vector3.One : target.LocalScale);
        return instance;
    }

    /// <summary>It ends quietly when it is cancelled.</summary>
    public async Task PlayAsync(
        Transform target, CancellationToken cancellationToken, LuckyDrawFxMotionTuning tuning, Transform? rewardRoot = null,
        Transform? screenFront = null, Action<GameObject>? onSpawned = null)
    {
        var instance = Place(target, rewardRoot, screenFront);
        if (instance != null)
        {
            onSpawned?.Invoke(instance);
            instance.AllInChildren<UIGlitchNoise>().ForEach(noise => noise.Replay(duration));
        }
        // Without a duration the target doesn't move, and the effect is released as soon as it is
        // placed.
        if (duration > 0)
        {
            // An older motion is finished first, because Move takes the present scale as the
            // resting one. Caught at 1.2 in the middle of a punch, the target would stay that
            // large.
            Tweens.Kill(target, complete: true);
            var moving = Move(target, tuning).Id(target).LinkTo(target);
            var end = Time.Unscaled + duration;
            // The token is polled and not handed to the wait, so cancelling raises no exception
            // here. Complete then brings the target to its final scale in either case.
            await Wait.Until(() => Time.Unscaled >= end || cancellationToken.IsCancellationRequested);
            moving.Complete();
        }
        if (cancellationToken.IsCancellationRequested)
            Despawn(ref instance);
        else
            Release(ref instance);
    }

    static async Task Fade(GameObject instance)
    {
        var systems = instance.AllInChildren<Particles>();
        // New particles stop and the other graphics vanish at once, so just the living particles
        // are seen. An effect without any is destroyed straight away.
        systems.ForEach(static system => system.IsEmissionEnabled = false);
        foreach (var graphic in instance.AllInChildren<CanvasGraphic>().Where(static graphic => graphic is not Particles))
            graphic.Enabled = false;
        var end = Time.Unscaled + MaxParticleTailSeconds;
        // The instance may be destroyed from elsewhere during the wait, so it is tested again each
        // frame.
        while (instance != null && Time.Unscaled < end && systems.Any(static system => system.Count > 0))
            await Wait.NextFrame();
        EngineObject.Destroy(instance);
    }

    GameObject? Create(Transform parent) => effectTemplate is null ? null : Templates.Create(effectTemplate, parent);

    GameObject? Place(Transform target, Transform? rewardRoot, Transform? screenFront)
    {
        // Null makes the effect a child of the target. BehindReward uses the target's parent,
        // unless a reward root is given or a layout group there would line the effect up as one
        // more item.
        var beside = layer switch
        {
            LuckyDrawFxLayer.ScreenFront => screenFront,
            LuckyDrawFxLayer.BehindReward when rewardRoot == null && target.Parent.Live()?.Get<LayoutGroup>() == null => target.Parent,
            _ => null,
        };
        // Create leaves out the scale lock, which is needed just where the target is the parent.
        var instance = beside == null ? Spawn(target) : Create(beside);
        if (instance == null)
            return null;

        // Placed once: an effect beside its target doesn't follow it if it moves later.
        if (beside != null)
            instance.transform.Position = target.Position;
        var front = beside == null ? rewardRoot : target;
        // Taking the front object's index pushes that one up by one: with the front at 2, the
        // effect gets 2 and the front 3. Indices compare among siblings alone, hence the test of
        // the parents.
        if (layer == LuckyDrawFxLayer.BehindReward && front != null && front.Parent == instance.transform.Parent)
            instance.transform.SiblingIndex = front.SiblingIndex;
        return instance;
    }

    Tween Move(Transform target, LuckyDrawFxMotionTuning tuning)
    {
        var rest = target.LocalScale;
        var steps = Tween.Sequence();
        switch (motion)
        {
            case LuckyDrawFxMotion.PunchScale:
                Step(rest * tuning.punchUp, tuning.punchUpSeconds, Ease.Linear);
                Step(rest * tuning.punchDown, tuning.punchDownSeconds, Ease.Linear);
                Step(rest * tuning.punchSettle, tuning.punchSettleSeconds, Ease.Linear);
                Step(rest, tuning.punchBackSeconds, Ease.Linear);
                break;
            case LuckyDrawFxMotion.SquashOffY:
                Step(rest * new Vector3(tuning.squashWidth, tuning.squashLine, 1), duration * tuning.squashLineRatio, Ease.InCubic);
                Step(rest * new Vector3(tuning.squashDot, tuning.squashLine, 1), duration * tuning.squashDotRatio, Ease.InQuad);
                // UnitZ brings width and height to 0 and keeps the depth.
                Step(rest * Vector3.UnitZ, duration * Math.Max(0, 1 - tuning.squashLineRatio - tuning.squashDotRatio), Ease.InQuad);
                break;
            case LuckyDrawFxMotion.UnsquashOnY:
                // The scales here are absolute, because SquashOffY leaves the target at width and
                // height 0, and multiples of that would stay 0.
                target.LocalScale = new(tuning.squashDot, tuning.squashLine, 1);
                Step(new(1, tuning.squashLine, 1), duration * tuning.unsquashLineRatio, Ease.OutQuad);
                Step(new(1, tuning.unsquashOvershoot, 1), duration * tuning.unsquashOpenRatio, Ease.OutCubic);
                // Without an overshoot the step before already ends at 1, so no settling is
                // needed. An overshoot needs the two ratios to add up to less than 1, or the
                // settling gets no time.
                if (tuning.unsquashOvershoot != 1)
                    Step(Vector3.One, duration * Math.Max(0, 1 - tuning.unsquashLineRatio - tuning.unsquashOpenRatio), Ease.OutQuad);
                break;
            case LuckyDrawFxMotion.PopIn:
                target.LocalScale = Vector3.Zero;
                Step(new(tuning.popOvershoot), duration * tuning.popGrowRatio, Ease.OutBack);
                Step(Vector3.One, duration * tuning.popSettleRatio, Ease.OutQuad);
                break;
            case LuckyDrawFxMotion.BounceUp:
                // The default ratios split the time in half: a slot of .3 s rises to 1.2 times the
                // resting scale in .15 s and returns in .15 s.
                Step(rest * tuning.bouncePeak, duration * tuning.bounceUpRatio, tuning.bounceUpEase);
                Step(rest * tuning.bounceSettle, duration * tuning.bounceSettleRatio, tuning.bounceSettleEase);
                break;
        }
        return steps;

        void Step(Vector3 scale, float seconds, Ease ease) => steps.Append(Tween.Scale(target, scale, seconds).Ease(ease));
    }
}

/// <summary>Keeps an effect as large as it is while its parent rests.</summary>
sealed class LuckyDrawFxScaleLock : Component
{
    /// <summary>
    /// Below this a parent's axis counts as zero; dividing by it would give a huge or infinite
    /// scale, so the effect keeps its last one.
    /// </summary>
    const float MinScale = .0001f;

    Vector3 wanted;

    public void Init(Vector3 targetRestScale)
    {
        // The size to keep is the effect's own scale times the target's resting one. It is applied
        // at once, without waiting for the first update.
        wanted = targetRestScale * transform.LocalScale;
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        var parent = transform.Parent!.LocalScale;
        var own = transform.LocalScale;
        for (var axis = 0; axis < 3; axis++)
            if (Math.Abs(parent[axis]) >= MinScale)
                own[axis] = wanted[axis] / parent[axis];
        transform.LocalScale = own;
    }
}
