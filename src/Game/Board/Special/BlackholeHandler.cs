/*
 * Swaps the sprite of a black hole, switches its effect object and keeps its swirl turning.
 * SetSprite changes the look at once and SetEffect fades it; both go through Show, which also sets
 * the speed that OnUpdate applies each frame. Switched off, the swirl turns at half speed, 120
 * instead of 240 degrees a second.
 */
namespace Orbolo;

/// <summary>The turning swirl of a black hole, which can be switched off.</summary>
public class BlackholeHandler : Component
{
    static readonly Tint Off = Tint.Bytes(135, 135, 135);

    [Bound] internal SpriteView sprite = null!;
    [Bound] internal Transform rotateTf = null!;
    [Bound] internal GameObject effect = null!;

    readonly float enableSpeed = 240;
    readonly float disableSpeed = 120;

    /// <summary>Degrees a second; 0 until it first shows.</summary>
    float curSpeed;

    public ZelqResult SetSprite(string _spriteName, bool isActive)
    {
        Show(_spriteName, isActive);
        sprite.Color = isActive ? Tint.White : Off;
        return ZelqResult.Success;
    }

    /// <summary>The same, with a change that can be seen.</summary>
    public ZelqResult SetEffect(string _spriteName, bool isActive)
    {
        Show(_spriteName, isActive);
        // An earlier fade would go on writing the colour and fight with the new one.
        Tweens.Kill(sprite);
        sprite.Color = isActive ? Tint.White with { A = 120 / 255f } : Tint.White;
        Tween.Color(sprite, isActive ? Tint.White : Off, 0.3f);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void Show(string spriteName, bool isActive)
    {
        // If the lookup fails the old sprite stays, while the effect and the speed still change.
        var found = SpriteCacheWrapper.Get(spriteName);
        if (!found.HasError())
            sprite.Sprite = found.Data;
        effect.SetActive(isActive);
        SetRotate(isActive);
    }

    ZelqResult SetRotate(bool activate)
    {
        curSpeed = activate ? enableSpeed : disableSpeed;
        return ZelqResult.Success;
    }

    protected override void OnUpdate() => rotateTf.LocalAngle += curSpeed * Time.Delta;

    /// <summary>
    /// After it is enabled again the swirl stands still until the next Show.
    /// </summary>
    protected override void OnDisable() => curSpeed = 0;
}
