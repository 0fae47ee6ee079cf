/*
 * Shows rays that swell, stay and vanish, with sparks if wished. Build makes the object with
 * turning rays and a spark child that is switched off; Play places it, hands it to its
 * CommonEffectHandler and runs one sequence for size and sparks. OnDisable switches the sparks off
 * again, so the next Play starts without them.
 */
namespace Orbolo;

/// <summary>Rays that grow behind something new, and go back to their pool.</summary>
public class Shine : Component
{
    const float AbandonedAfter = 3, EffectAfter = .2f;

    [Bound] internal CommonEffectHandler shineEffect = null!;

    CommonEffectHandler commonEffectHandler = null!;

    protected override void OnCreate()
    {
        commonEffectHandler = Get<CommonEffectHandler>()!;
        DebugWrapper.CheckAssert(commonEffectHandler != null, static () => "Shine.Awake::GetComponent<CommonEffectHandler>() returns null");
    }

    protected override void OnDisable() => shineEffect.gameObject.SetActive(false);

    /// <param name="scaleAnimationSpeed">Seconds to grow in.</param>
    /// <param name="waitAnimationSpeed">Seconds to stay.</param>
    public ZelqResult Play(Vector3 position, float scale, float scaleAnimationSpeed, float waitAnimationSpeed, bool needEffect)
    {
        // Set before the object is switched on, so that it doesn't appear at a size left from its
        // last use.
        transform.LocalScale = Vector3.Zero;
        transform.Position = position;
        gameObject.SetActive(true);
        // Gets the same 3 seconds however long growing and staying take together, so a longer show
        // needs a larger AbandonedAfter.
        commonEffectHandler.PlayAndAbandon(AbandonedAfter);
        // The call for the sparks is inserted at .2 seconds from the start, beside the steps: with
        // .5 seconds to grow, they come during the growth. The last scaling takes 0 seconds, so
        // the rays vanish at once.
        Tween.Sequence().LinkTo(gameObject)
            .Append(Tween.Scale(transform, scale, scaleAnimationSpeed))
            .Wait(waitAnimationSpeed)
            .Append(Tween.Scale(transform, 0, 0))
            .InsertCall(EffectAfter, () => shineEffect.gameObject.SetActive(needEffect));
        return ZelqResult.Success;
    }

    [Template("Shine")]
    static GameObject Build()
    {
        var root = new GameObject("Shine");
        var shine = root.Add<Shine>();
        root.Add<CommonEffectHandler>();
        var rays = new GameObject("Rays", root.transform).Add<SpriteView>();
        rays.Sprite = Sprites.Get("fx_rays");
        rays.Color = new(1, .95f, .7f, .9f);
        rays.Add<ShineRotate>().zSpeed = 40;
        var sparks = new GameObject("Sparks", root.transform);
        sparks.Add<Particles>().Burst(12).From(Emitter.Rim(.5f)).Life(.4f, .7f).Speed(1, 3).Size(.2f, .4f).Shrink()
            .Look(Sprites.Get("fx_sparkle"));
        shine.shineEffect = sparks.Add<CommonEffectHandler>();
        sparks.SetActive(false);
        return root;
    }
}

/// <summary>Turns without end, as rays behind rewards do.</summary>
public class ShineRotate : Component
{
    /// <summary>Degrees a second.</summary>
    [Bound] internal float xSpeed, ySpeed, zSpeed;

    /// <summary>
    /// Scaled by the frame's time, so the speed doesn't hang on the frame rate; the zSpeed of 40
    /// set in Build makes a turn in 9 seconds.
    /// </summary>
    [CalledPerFrame]
    protected override void OnUpdate() => transform.LocalAngles += new Vector3(xSpeed, ySpeed, zSpeed) * Time.Delta;
}
