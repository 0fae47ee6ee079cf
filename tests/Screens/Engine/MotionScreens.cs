/*
 * Lays moving things out in space so that a single picture shows their course. Row starts copies
 * of an effect at different delays, Eases draws curves out of dots, and Animator freezes nine
 * copies of a chest at different moments of one shared clip. Shapes shows the still pictures that
 * effects use, and a star that really moves, with its trail. Where things run in real time, the
 * Seconds of the screen and the times in the method depend on each other.
 */
namespace Orbolo.Screens;

/// <summary>Effects as film strips: each row is one effect, from left to right at ever later times.</summary>
static class MotionScreens
{
    /// <summary>
    /// Both the moment of the picture and the base for the delays in Row. The two must stay the
    /// same, or the effects will not have the ages that are asked for.
    /// </summary>
    const float Taken = 2;

    /// <summary>
    /// Makes one effect per age, and build gives each its look. The steps of 2.2 from -4.4 suit
    /// five ages, which end at 4.4.
    /// </summary>
    static void Row(float y, float scale, float[] ages, Action<Particles> build)
    {
        for (var i = 0; i < ages.Length; i++)
        {
            var node = new GameObject("Effect");
            node.transform.LocalPosition = new(i * 2.2f - 4.4f, y, 0);
            node.transform.LocalScale = new(scale);
            // A late start makes a young effect: for an age of .45 it waits 2 - .45 = 1.55
            // seconds. No age may be above Taken, as the delay would fall below zero; an age of 2
            // starts at once.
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
            // Four to a row: index 5 stands in column 1 of row 1, at x = -1.3 and y = 5.4.
            view.transform.LocalPosition = new(i % 4 * 2.6f - 3.9f, 8 - i / 4 * 2.6f, 0);
            view.transform.LocalScale = new(2.4f);
        }
        var star = new GameObject("Star");
        star.transform.LocalPosition = new(-4, -2, 0);
        var ribbon = star.Add<Trail>();
        ribbon.Seconds = .7f;
        ribbon.Width = 1;
        ribbon.Colors = new Gradient((0, Tint.Hex(0xFFC93C)), (.6f, Tint.Hex(0xFF5A5A)), (1, Tint.Hex(0xB06BFF))).WithAlpha((0, 1), (1, 0));
        star.Add<SpriteView>().Sprite = EffectPictures.Star;
        star.Add<Particles>().Stream(40).Speed(0, .6f).Life(.4f, .8f).Size(.2f, .5f).Shrink().Look(EffectPictures.Spark).Shining();
        // The path takes 1 second, just as long as the screen runs, so the picture catches the
        // star at the end of its way with the ribbon of the last .7 seconds behind it.
        Tween.Path(star, [new(0, -6, 0), new(4, -3, 0), new(1, -1, 0), new(-2, -7, 0)], 1).Ease(Ease.Linear);
    }

    /// <summary>Every ease as a curve: time runs to the right, the way is upwards.</summary>
    [Screen("eases")]
    internal static void Eases()
    {
        SpriteScreens.World(0x3B2F63);
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // Linear has the top row to itself, in the middle. The others follow in threes by
            // their number in the enum, counted from 1: number 5 gives column 4 % 3 = 1 and row 4
            // / 3 + 1 = 2. A new ease thus moves those with higher numbers.
            var (column, row) = ease == Ease.Linear ? (1, 0) : (((int)ease - 1) % 3, ((int)ease - 1) / 3 + 1);
            var corner = new Vector3(column * 3.6f - 4.6f, 8 - row * 1.75f, 0);
            for (var i = 0; i <= 40; i++)
            {
                var dot = SpriteScreens.Square(0, 0, .12f, 0xFFE27A);
                dot.Sprite = EffectPictures.Dot;
                // A curve is 2.6 wide, and 1.1 high for values from 0 to 1. An ease that
                // overshoots leaves that height, for which the row distance of 1.75 leaves some
                // room.
                dot.transform.LocalPosition = corner + new Vector3(i / 40f * 2.6f, ease.At(i / 40f) * 1.1f, 0);
            }
        }
    }

    /// <summary>
    /// All nine chests play this one clip. The tracks before the first Part move the chest itself,
    /// those after a Part move the child of that name, so the last Scale and Angle belong to the
    /// prize.
    /// </summary>
    static readonly Clip open = new Clip(.8f)
        .Scale((0, 1), (.1f, .85f), (.25f, 1.15f), (.4f, 1))
        .Part("Lid").Move((.15f, new Vector2(0, 40)), (.4f, new Vector2(0, 110), Ease.OutBack)).Angle((.15f, 0), (.4f, -18))
        .Part("Prize").Active((0, false), (.2f, true)).MoveY((.2f, 0), (.6f, 150, Ease.OutBack))
        .Scale((.2f, 0), (.5f, 1)).Angle((.2f, -90), (.7f, 0));

    /// <summary>A chest on a canvas that opens, from its first moment, at the top left, to its end.</summary>
    [Screen("animator", Seconds = .2f)]
    internal static void Animator()
    {
        SpriteScreens.World(0x3B2F63);
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        for (var i = 0; i < 9; i++)
        {
            var chest = GameObject.Rect("Chest", canvas.transform);
            chest.rect.AnchoredPosition = new(i % 3 * 220 - 220, 330 - i / 3 * 400);
            var shine = GameObject.Rect("Shine", chest.transform).Add<Particles>().Burst(1).Speed(0).Life(9).Size(330).Local()
                .Colors(new Tint(1, .9f, .5f, .5f)).Look(EffectPictures.Rays).Shining();
            shine.Rect.AnchoredPosition = new(0, 60);
            // The names must be those of the parts in the clip. The prize is made before box and
            // lid, so that they cover it until it rises.
            Part(chest, "Prize", EffectPictures.Star, 0xFFE27A, new(90, 90));
            Part(chest, "Box", Sprites.White, 0xB5713C, new(130, 80));
            Part(chest, "Lid", Sprites.White, 0xD9924F, new(140, 36));
            var animator = chest.Add<Animator>().State("open", open);
            animator.Speed = 0;
            // With a speed of 0 each chest stays where it starts. The start is a share of the
            // clip, from 0 / 8 for the first chest to 8 / 8, its end, for the ninth.
            animator.Play("open", from: i / 8f);
        }
    }

    static void Part(GameObject chest, string name, Sprite picture, uint color, Vector2 size)
    {
        var image = GameObject.Rect(name, chest.transform).Add<Image>();
        image.Sprite = picture;
        image.Color = Tint.Hex(color);
        image.Rect.SizeDelta = size;
    }
}
