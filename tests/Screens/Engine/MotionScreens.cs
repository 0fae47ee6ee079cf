namespace Orbolo.Screens;

/// <summary>Effects as film strips: each row is one effect, from left to right at ever later times.</summary>
static class MotionScreens
{
    const float Taken = 2;

    static void Row(float y, float scale, float[] ages, Action<Particles> build)
    {
        for (var i = 0; i < ages.Length; i++)
        {
            var node = new GameObject("Effect");
            node.transform.LocalPosition = new(i * 2.2f - 4.4f, y, 0);
            node.transform.LocalScale = new(scale);
            var particles = node.Add<Particles>().Delay(Taken - ages[i]);
            build(particles);
        }
    }

    [Screen("particles", Seconds = Taken)]
    internal static void Particles()
    {
        SpriteScreens.World(0x3B2F63);
        float[] quick = [.02f, .1f, .2f, .3f, .45f];
        Row(8.5f, .6f, quick, p => p.Sparks().Colors(Tint.Hex(0xFFE27A)));
        Row(6, .6f, quick, p => p.PopDots().Colors(Tint.Hex(0x5AC8FF)));
        Row(3.5f, .6f, quick, p => p.Flash().Colors(Tint.Hex(0xFFF3B0)));
        Row(1, .6f, quick, p => p.Wave());
        Row(-3.2f, .35f, [.1f, .4f, .8f, 1.3f, 1.8f], p => p.Confetti());
        Row(-6, .6f, [.2f, .5f, 1, 1.5f, 2], p => p.Smoke());
        Row(-8.5f, .5f, [.2f, .5f, 1, 1.5f, 2], p => p.Shine());
    }

    /// <summary>The shapes that effects are made of, and a ribbon behind a moving star.</summary>
    [Screen("effect-shapes", Seconds = 1)]
    internal static void Shapes()
    {
        SpriteScreens.World(0x3B2F63);
        Sprite[] all = [EffectPictures.Dot, EffectPictures.Glow, EffectPictures.Ring, EffectPictures.Spark, EffectPictures.Streak,
            EffectPictures.Puff, EffectPictures.Rays, EffectPictures.Slip, EffectPictures.Star, EffectPictures.Band];
        for (var i = 0; i < all.Length; i++)
        {
            var view = new GameObject(all[i].Name).Add<SpriteView>();
            view.Sprite = all[i];
            view.transform.LocalPosition = new(i % 4 * 2.6f - 3.9f, 8 - i / 4 * 2.6f, 0);
            view.transform.LocalScale = new(2.4f);
        }
        var star = new GameObject("Star");
        star.transform.LocalPosition = new(-4, -2, 0);
        var ribbon = star.Add<Trail>();
        (ribbon.Seconds, ribbon.Width) = (.7f, 1);
        ribbon.Colors = new Gradient((0, Tint.Hex(0xFFC93C)), (.6f, Tint.Hex(0xFF5A5A)), (1, Tint.Hex(0xB06BFF))).WithAlpha((0, 1), (1, 0));
        star.Add<SpriteView>().Sprite = EffectPictures.Star;
        star.Add<Particles>().Stream(40).Speed(0, .6f).Life(.4f, .8f).Size(.2f, .5f).Shrink().Look(EffectPictures.Spark).Shining();
        Tween.Path(star, [new(0, -6, 0), new(4, -3, 0), new(1, -1, 0), new(-2, -7, 0)], 1).Ease(Ease.Linear);
    }
}
