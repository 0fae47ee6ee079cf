/*
 * Moves a pooled drop to its target in 0.05 s and then gives it back, finding its sprite once on
 * creation.
 */
namespace Orbolo;

/// <summary>A drop of lava.</summary>
public class LavaBulletHandler : Component
{
    SpriteView? sprite;

    protected override void OnCreate()
    {
        sprite = GetInChildren<SpriteView>(includeInactive: true);
        DebugWrapper.CheckAssert(sprite != null, static () => "LavaBulletHandler.Awake::sprite is null");
    }

    /// <param name="pos">In the frame of its parent.</param>
    /// <param name="doFade">It hits nothing.</param>
    public ZelqResult Play(Vector3 pos, bool doFade)
    {
        if (sprite == null)
            return ZelqResult.Failure;

        // An earlier use may have faded the sprite to clear.
        sprite.Color = Tint.White;
        var fall = Tween.Sequence().LinkTo(this).Insert(0, Tween.MoveLocal(this, pos, 0.05f));
        // Starts at 0.03 s and lasts 0.02 s, so the drop vanishes just as it arrives.
        if (doFade)
            fall.Insert(0.03f, Tween.Color(sprite, Tint.Clear, 0.02f));
        fall.OnComplete(() => PoolWrapper.Abandon(gameObject));
        return ZelqResult.Success;
    }
}
