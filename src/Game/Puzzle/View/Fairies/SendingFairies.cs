namespace Orbolo;

/// <summary>A bubble that stays to be seen while what it sends flies.</summary>
/// <param name="sound">When it sends.</param>
/// <param name="item">The template of what it sends.</param>
public abstract class SpecialFairyHandler(string sound, string item) : FairyHandler
{
    public override ZelqResult Init(int count)
    {
        base.Init(count);
        IsSpecialBubble = true;
        return ZelqResult.Success;
    }

    public override ZelqResult SetNewChild() => SetNewChild(sound, item);
}

/// <summary>Sends a splash of colour.</summary>
public class ColorSplashHandler() : SpecialFairyHandler("bubble_colorsplash_fly", "ColorSplashPlay");

public class FireballSparkHandler() : SpecialFairyHandler("bubble_fireballs", "Fireball");

public class SparkballHandler() : SpecialFairyHandler("bubble_spark", "SparkPlay");

/// <summary>A lucky pouch sends lucky coins.</summary>
public class LuckyPouchBulletHandler() : SpecialFairyHandler("bubble_fireballs", "LuckyPouchBullet");
