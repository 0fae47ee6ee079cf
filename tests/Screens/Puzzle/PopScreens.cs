/*
 * Shows pop, hit and change animations as strips, one kind to a row and one age to a column. A
 * Strip couples a bubble with the routine to play on it; Matched and Special build the common
 * ones, and the rest give a lambda. Show makes a fresh bubble for each cell and starts its routine
 * at Taken minus the column's age, so the picture catches the same animation at several moments.
 * The routines run on the stage, and those that take a callback for a finished bubble get
 * GiveBack.
 */
using System.Collections;

namespace Orbolo.Screens;

/// <summary>Pops and hits as film strips: each row is one, from left to right at ever later times.</summary>
static class PopScreens
{
    /// <summary>
    /// Time of the picture. It has to be longer than the largest age, 0.6, as routines start at the
    /// difference: 0.9 for that one, 1.47 for the age of 0.03.
    /// </summary>
    const float Taken = 1.5f;
    /// <summary>
    /// Ages in seconds. The early ones lie closer together, where a pop changes fastest; large has
    /// only three, since its cells are much wider.
    /// </summary>
    static readonly float[] quick = [0.03f, 0.08f, 0.13f, 0.19f, 0.27f, 0.4f, 0.6f], large = [0.06f, 0.15f, 0.3f];

    /// <summary>
    /// Play gets the bubble and the effects container and returns the routine, which Show starts
    /// later. Under is the type of a bubble to lie beneath, and None means there is none.
    /// </summary>
    sealed record Strip(
        string Name, BubbleType Type, int Color, Func<BubbleHandler, Transform, IEnumerator> Play, BubbleType Under = BubbleType.None);

    /// <summary>
    /// Returns the bubble to the pool; the score is taken only to fit the callback and plays no
    /// part.
    /// </summary>
    static ZelqResult GiveBack(BubbleHandler bubble, int score) => BubblePoolManager.Instance.Abandon(bubble);

    /// <summary>
    /// Matches a bubble in its own colour, without delay, sound index 0, beam, splash or board
    /// shake, so that by and intensity alone tell the strips apart.
    /// </summary>
    static IEnumerator Match(BubbleHandler bubble, Transform effects, BubbleType by, int intensity = 1) => bubble.CoAnimationMatch(new(
        by, SoundIndex: 0, IsScore: true, MatchColor: bubble.bubbleInfo.c, intensity, effects, (view, score, _) => GiveBack(view, score),
        OffsetTime: 0, IsHitBeam: false, IsColorSplash: false, ShakeBoard: null));

    /// <summary>
    /// Color is the bubble's own, while by is the type that causes the match: "by rainbow" is a
    /// normal bubble popped by a rainbow.
    /// </summary>
    static Strip Matched(string name, BubbleType type, int color, BubbleType by = BubbleType.Normal, int intensity = 1) =>
        new(name, type, color, (bubble, effects) => Match(bubble, effects, by, intensity));

    /// <summary>
    /// For types that go off by themselves; the colour is 0 throughout.
    /// </summary>
    static Strip Special(string name, BubbleType type) =>
        new(name, type, 0, static (bubble, effects) => bubble.CoAnimationSpecialMatch(0, default, true, effects, GiveBack, null));

    static void Show(float[] ages, params Strip[] strips)
    {
        Puzzle.Begin();
        var stage = Puzzle.Stage();
        // Compares references, not contents: only the field large itself gets the wide spacing,
        // and another array with the same numbers would get the narrow one.
        var pitch = ages == large ? new Vector2(3.7f, 2.9f) : new Vector2(1.5f, 1.5f);
        for (var row = 0; row < strips.Length; row++)
            for (var i = 0; i < ages.Length; i++)
            {
                var strip = strips[row];
                // Columns are centred on x = 0: seven quick ages run from -4.5 to 4.5, three large
                // ones from -3.7 to 3.7. The first row lies 0.4 of a pitch below 9.5, at 8.9 for
                // the quick strips.
                var place = new Vector3((i - (ages.Length - 1) / 2f) * pitch.X, 9.5f - pitch.Y * (row + 0.4f), 0);
                // Made before the bubble on top and in a colour that changes with the row. It gets
                // no routine, so it shows what the animation above leaves behind.
                if (strip.Under != BubbleType.None) Puzzle.Bubble(strip.Under, (row + 2) % 8, place, parent: stage.grid.transform);
                var bubble = Puzzle.Bubble(strip.Type, strip.Color, place, parent: stage.grid.transform);
                // The bubble belongs to this pass of the loop, so each delayed call plays on its
                // own one. The routine is created only when the call comes due.
                Tween.Call(Taken - ages[i], () => stage.StartRoutine(strip.Play(bubble, stage.effectContainer)));
                // One label for the whole strip, under its first column.
                if (i == 0) Puzzle.Label(strip.Name, place - new Vector3(0.3f, 0.62f, 0));
            }
    }

    [Screen("pops", Seconds = Taken)]
    internal static void Matches() => Show(quick,
        Matched("red", BubbleType.Normal, 0), Matched("blue", BubbleType.Normal, 2),
        Matched("yellow, large", BubbleType.Normal, 6, intensity: 2),
        Matched("by rainbow", BubbleType.Normal, 5, BubbleType.Rainbow), Matched("by spark", BubbleType.Normal, 7, BubbleType.Spark),
        Matched("by fireball", BubbleType.Normal, 1, BubbleType.Fireball), Matched("by lava", BubbleType.Normal, 4, BubbleType.Lava),
        Matched("plus", BubbleType.Plus, 1), Matched("ice", BubbleType.Ice, 0), Matched("jar", BubbleType.Jar, 3),
        Matched("mirror", BubbleType.Mirror, 0), Matched("butterfly", BubbleType.Butterfly, 4));

    /// <summary>
    /// Each type has its own routine with its own order of arguments, hence the lambdas. The duck
    /// goes through the common match.
    /// </summary>
    [Screen("pops-hits", Seconds = Taken)]
    internal static void Hits() => Show(quick,
        new("cloud", BubbleType.Cloud, 0, static (b, e) => b.CoAnimationCloud(0, default, 0, true, e, GiveBack)),
        new("wood", BubbleType.Wood, 0, static (b, e) => b.CoAnimationWood(0, default, 0, true, e, GiveBack)),
        new("balloon", BubbleType.Balloon, 0, static (b, e) => b.CoAnimationBalloon(0, default, 0, true, e, GiveBack)),
        new("bulb", BubbleType.Bulb, 0, static (b, e) => b.CoAnimationBulb(0, default, 0, true, e, GiveBack)),
        new("chain", BubbleType.Chain, 1, static (b, e) => b.CoAnimationChain(0, default, 0, true, e, GiveBack)),
        new("pouch", BubbleType.LuckyPouch, 0, static (b, e) => b.CoAnimationLuckyPouch(0, default, 0, true, e, GiveBack)),
        new("fireballs", BubbleType.Fireball, 0, static (b, e) => b.CoAnimationFireball(0, 0, true, e, GiveBack)),
        new("spark ball", BubbleType.SparkBall, 0, static (b, e) => b.CoAnimationSparkBall(0, 0, true, e, GiveBack)),
        new("pinwheel", BubbleType.ColorPinWheel, 0, static (b, e) => b.CoAnimationColorPinWheel(default, 0, 0, true, e, GiveBack)),
        new("capsule", BubbleType.Capsule, 0, static (b, e) => b.CoAnimationCapsule(0, e, GiveBack)),
        new("bonus move", BubbleType.BonusMove, 0, static (b, e) => b.CoAnimationBonusMove(0, default, 0, true, GiveBack)),
        new("duck", BubbleType.RubberDuck, 0, static (b, e) => Match(b, e, BubbleType.Normal)));

    /// <summary>
    /// Strips that end in BubbleType.Normal have a bubble beneath the cover. The later ones are
    /// changes of state and take no GiveBack, as their bubble stays in place.
    /// </summary>
    [Screen("pops-covers", Seconds = Taken)]
    internal static void Covers() => Show(quick,
        new("leaves", BubbleType.Leaves, 0, static (b, e) => b.CoAnimationLeaves(0, 0, e, GiveBack), BubbleType.Normal),
        new("web", BubbleType.SpiderWeb, 0, static (b, e) => b.CoAnimationSpiderWeb(0, 0, e, GiveBack), BubbleType.Normal),
        new("mud", BubbleType.Mud, 1, static (b, e) => b.CoAnimationMud(0, e, GiveBack), BubbleType.Normal),
        new("hat", BubbleType.MysteryHat, 0, static (b, e) => b.CoAnimationMysteryHat(0, 0, GiveBack)),
        new("water balloon", BubbleType.WaterBalloon, 0, static (b, e) => b.CoAnimationWaterBalloon(0, default, true, e, GiveBack)),
        new("shutter", BubbleType.ShutterClose, 0, static (b, e) => b.CoChangeMetalBubble(true), BubbleType.Normal),
        new("hole off", BubbleType.BlackHoleEnable, 0, static (b, e) => b.CoChangeSpikeBubble(0)),
        new("plus to minus", BubbleType.Plus, 2, static (b, e) => b.CoChangePlusMinusBubble(0)),
        new("paint", BubbleType.Paint, 2, static (b, e) => b.CoChangePaintBubble(0, [4], e)),
        new("appears", BubbleType.Normal, 2, static (b, e) => b.CoAppearBubble(null)));

    /// <summary>
    /// Passes large, the very field that Show checks for, and so gets the wide cells that blasts
    /// need.
    /// </summary>
    [Screen("blasts", Seconds = Taken)]
    internal static void Blasts() => Show(large,
        Special("bomb", BubbleType.Fire), Special("mini bomb", BubbleType.MiniBomb), Special("magic bomb", BubbleType.MagicBomb),
        Special("rainbow", BubbleType.Rainbow), Special("lava", BubbleType.Lava),
        Special("butterfly", BubbleType.Butterfly), Special("mini lightning", BubbleType.MiniLightning));
}
