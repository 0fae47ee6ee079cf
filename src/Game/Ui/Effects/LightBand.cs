/*
 * Moves an offset through a cycle of sweeping and waiting, and writes it with angle and colour to
 * the shader each frame. ShaderEffect takes the material and calls WriteAll; OnUpdate advances the
 * offset and writes again. One variant overrides WriteAll to add strength, blending and an offset
 * set by hand, while the variant for the world changes just the warning.
 */
namespace Orbolo;

/// <summary>A band of light that sweeps over a picture, waits, and sweeps again. It goes on while the game's time stands still.</summary>
public abstract class LightBand : ShaderEffect
{
    [Bound] internal float effectRotation;
    [Bound] internal Tint effectColor = Tint.White;
    [Bound] internal float scrollStart, scrollEnd = 1, scrollSpeed = .5f, scrollDelay = 1;
    [Bound] internal bool autoScroll = true;

    [NotCopied] protected float currentScrollOffset;
    [NotCopied] bool isScrolling, isInDelay;
    [NotCopied] float delayTimer;

    protected override string ShaderName => "band";

    /// <summary>The place of the picture on its atlas: left, bottom, width and height as parts of the texture.</summary>
    public Vector4 GetMainTextureRegion()
    {
        var sprite = Target switch { Image image => image.Sprite, SpriteView view => view.Sprite, _ => null };
        return sprite is null ? new(0, 0, 1, 1) : AtlasRegion.Of(sprite);
    }

    public void RefreshMainTextureRegion() => material?.Set("_AtlasRegion", GetMainTextureRegion());

    public Tint GetEffectColor() => effectColor;

    public void SetEffectColor(Tint colour)
    {
        effectColor = colour;
        WriteAll();
    }

    protected override void OnEnable()
    {
        // Set before the base call, because that takes the material and writes the offset at once;
        // the other order would write the place left from the last time.
        currentScrollOffset = scrollStart;
        base.OnEnable();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (material is null)
            return;
        if (autoScroll)
            Sweep(Time.UnscaledDelta);
        WriteAll();
    }

    /// <summary>
    /// Two flags make three states. With neither set, one call is spent on starting at scrollStart.
    /// By the defaults a sweep from 0 to 1 at .5 a second takes 2 seconds, then the offset rests at
    /// scrollEnd for 1 second. Time is added inside the conditions, so it counts just for the state
    /// that is on.
    /// </summary>
    void Sweep(float seconds)
    {
        if (isInDelay && (delayTimer += seconds) >= scrollDelay)
        {
            isInDelay = false;
            isScrolling = true;
            currentScrollOffset = scrollStart;
        }
        else if (isScrolling && (currentScrollOffset += scrollSpeed * seconds) >= scrollEnd)
        {
            isScrolling = false;
            isInDelay = true;
            delayTimer = 0;
            currentScrollOffset = scrollEnd;
        }
        else if (!isScrolling && !isInDelay)
        {
            isScrolling = true;
            currentScrollOffset = scrollStart;
        }
    }

    /// <summary>
    /// Switches autoScroll on as well, and goes straight into the sweep without the starting step
    /// that Sweep needs when both flags are off.
    /// </summary>
    protected void Restart() => (delayTimer, autoScroll, isScrolling, isInDelay, currentScrollOffset) = (0, true, true, false, scrollStart);

    protected override void WriteAll() => material?
        .Set("_ScrollOffset", currentScrollOffset).Set("_EffectRotation", effectRotation).Set("_EffectColor", effectColor)
        .Set("_EffectIntensity", 1);
}

/// <summary>The band on a picture of the interface.</summary>
public class ButtonAlphaStreamController_Atlas : LightBand
{
    [Bound] internal float effectIntensity = 1;
    [Bound] internal bool effectAdditive;

    /// <summary>Where the band stands while it doesn't move by itself.</summary>
    [Bound] internal float effectTextureOffset = -1;

    protected override string Complaint => "ButtonAlphaStreamController_Atlas: Image 또는 Material을 찾을 수 없습니다.";

    public void RestartScroll()
    {
        // Returns at once if a material is already held.
        TakeMaterial();
        Restart();
        effectTextureOffset = scrollStart;
        WriteAll();
    }

    protected override void WriteAll()
    {
        // Keeps both offsets equal. While the band moves by itself its place is copied out;
        // otherwise effectTextureOffset rules, and a change to it shows with the next write.
        if (autoScroll)
            effectTextureOffset = currentScrollOffset;
        else
            currentScrollOffset = effectTextureOffset;
        base.WriteAll();
        // Has to follow the base call, which writes an intensity of 1 that is replaced here.
        material?.Set("_EffectIntensity", effectIntensity).Set("_EffectAdditive", effectAdditive ? 1 : 0);
    }

    public void PrintMainTextureInfo()
    {
        if (Target is not Image { Sprite: { } sprite })
            return;
        var (width, height) = (sprite.Texture.Width, sprite.Texture.Height);
        var region = GetMainTextureRegion();
        EngineLog.Info("스프라이트 이름: " + sprite.Name);
        EngineLog.Info($"텍스처 크기: {width} x {height}");
        EngineLog.Info($"스프라이트 영역: {region * new Vector4(width, height, width, height)}");
        EngineLog.Info($"아틀라스 영역: {region}");
    }
}

/// <summary>The band on a picture in the world.</summary>
public class ButtonAlphaStreamSpriteController_Atlas : LightBand
{
    protected override string Complaint => "ButtonAlphaStreamSpriteController_Atlas: SpriteRenderer를 찾을 수 없습니다.";
}

static class AtlasRegion
{
    internal static Vector4 Of(Sprite sprite)
    {
        // Sorted on each axis, so corners in either order give a positive size: (.5, .2) and (.25,
        // .4) give left .25, bottom .2, width .25 and height .2.
        var min = Vector2.Min(sprite.UvMin, sprite.UvMax);
        var max = Vector2.Max(sprite.UvMin, sprite.UvMax);
        return new(min, max.X - min.X, max.Y - min.Y);
    }
}
