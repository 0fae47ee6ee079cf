namespace Orbolo;

/// <summary>The turning overlay of a black hole. A sleeping one is grey and slow.</summary>
public class BlackholeHandler : Component
{
    static readonly Tint Sleeping = Tint.White with { R = 135 / 255f, G = 135 / 255f, B = 135 / 255f };

    [Bound] internal SpriteView sprite = null!;
    [Bound] internal Transform rotateTf = null!;
    [Bound] internal GameObject effect = null!;
    Routine? rotating;

    /// <summary>Degrees in a second.</summary>
    float curSpeed;
    internal float enableSpeed = 240;
    internal float disableSpeed = 120;

    public ZelqResult SetSprite(string _spriteName, bool isActive)
    {
        Show(_spriteName, isActive);
        sprite.Color = isActive ? Tint.White : Sleeping;
        return ZelqResult.Success;
    }

    /// <summary>The same change, faded.</summary>
    public ZelqResult SetEffect(string _spriteName, bool isActive)
    {
        Show(_spriteName, isActive);
        var from = isActive ? Tint.White with { A = 120 / 255f } : Tint.White;
        sprite.Color = from;
        Tween.Color(sprite, from, isActive ? Tint.White : Sleeping, 0.3f);
        return ZelqResult.Success;
    }

    void Show(string spriteName, bool isActive)
    {
        if (SpriteCacheWrapper.Get(spriteName) is var found && !found.HasError())
            sprite.Sprite = found.Data;
        effect.SetActive(isActive);
        SetRotate(isActive);
    }

    ZelqResult SetRotate(bool activate)
    {
        rotating?.Stop();
        curSpeed = activate ? enableSpeed : disableSpeed;
        rotating = StartRoutine(CoRotate());
        return ZelqResult.Success;
    }

    IEnumerator CoRotate()
    {
        while (true)
        {
            rotateTf.LocalAngle += curSpeed * Time.Delta;
            yield return null;
        }
    }
}
