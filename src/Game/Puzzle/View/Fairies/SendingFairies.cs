namespace Orbolo;

// Bubbles that differ only in what they send. They stay to be seen while it flies.

/// <summary>Sends a splash of colour.</summary>
public class ColorSplashHandler : FairyHandler
{
    public override ZelqResult Init(int count)
    {
        base.Init(count);
        IsSpecialBubble = true;
        return ZelqResult.Success;
    }

    public override ZelqResult SetNewChild() => SetNewChild("bubble_colorsplash_fly", "ColorSplashPlay");
}

/// <summary>Sends fireballs.</summary>
public class FireballSparkHandler : FairyHandler
{
    public override ZelqResult Init(int count)
    {
        base.Init(count);
        IsSpecialBubble = true;
        return ZelqResult.Success;
    }

    public override ZelqResult SetNewChild() => SetNewChild("bubble_fireballs", "Fireball");
}

/// <summary>Sends sparks.</summary>
public class SparkballHandler : FairyHandler
{
    public override ZelqResult Init(int count)
    {
        base.Init(count);
        IsSpecialBubble = true;
        return ZelqResult.Success;
    }

    public override ZelqResult SetNewChild() => SetNewChild("bubble_spark", "SparkPlay");
}

/// <summary>A lucky pouch sends lucky coins.</summary>
public class LuckyPouchBulletHandler : FairyHandler
{
    public override ZelqResult Init(int count)
    {
        base.Init(count);
        IsSpecialBubble = true;
        return ZelqResult.Success;
    }

    public override ZelqResult SetNewChild() => SetNewChild("bubble_fireballs", "LuckyPouchBullet");
}
