/*
 * Lays bubbles out on labelled sheets and shows a sample board, at rest and popping. The sheets
 * come from iterators of Kind records, which Sheet consumes in order, eight to a row, so the order
 * of the yields is the layout. Kinds begins with the whole of Colored, which the colour-blind
 * sheet shows alone, while Others holds launcher forms and covers. The board is read from text by
 * ShowBoard, and Popping starts match animations on the stage that it returns. Both ways go
 * through Puzzle.Begin before a bubble is made.
 */
namespace Orbolo.Screens;

/// <summary>Every kind of bubble, cover and state at board size.</summary>
static class BubbleScreens
{
    const int Columns = 8;
    /// <summary>
    /// Distance between neighbouring cells; the larger Y leaves room for the label under each
    /// bubble.
    /// </summary>
    static readonly Vector2 pitch = new(1.36f, 1.53f);

    /// <summary>
    /// An empty Name leaves its cell blank. Color is handed on as it is and means different things
    /// by type: a colour, two colours as tens and units, the hits of wood, bulb and pouch, or the
    /// stage of mud. OnBubble puts the kind as a cover over a normal bubble.
    /// </summary>
    sealed record Kind(string Name, BubbleType Type, int Color = 0, bool InLauncher = false, bool IsSuper = false, bool OnBubble = false);

    [Screen("bubbles", Seconds = 0.6f)]
    internal static void All() => Sheet(Kinds());

    [Screen("bubbles-blind", Seconds = 0.6f)]
    internal static void ColorBlind() => Sheet(Colored(), isColorBlind: true);

    /// <summary>
    /// Yields 48 kinds, which is six full rows of eight, so what Kinds adds starts on a new row. A
    /// change of any count here shifts all the cells after it.
    /// </summary>
    static IEnumerable<Kind> Colored()
    {
        for (var color = 0; color < 8; color++) yield return new($"{(BubbleColor)color}", BubbleType.Normal, color);
        // The tens hold one colour and the units the one three further on, wrapping at 8: colour 1
        // gives 14, colour 6 gives 61. The two digits thus always differ.
        for (var color = 0; color < 8; color++) yield return new("two colours", BubbleType.Normal, color * 10 + (color + 3) % 8);
        // Even colours show the enabled ghost and odd ones the disabled, so both states fit into
        // one row.
        for (var color = 0;
            color < 8;
            color++) yield return new("ghost", color % 2 == 0 ? BubbleType.GhostEnable : BubbleType.GhostDisable, color);
        for (var color = 0; color < 8; color++) yield return new("jar", BubbleType.Jar, color);
        for (var color = 0; color < 8; color++) yield return new("butterfly", BubbleType.Butterfly, color);
        BubbleType[] marks =
        [
            BubbleType.Morph, BubbleType.Plus, BubbleType.Minus, BubbleType.Paint, BubbleType.Chain,
            BubbleType.ColorSparkBall1, BubbleType.ColorSparkBall2, BubbleType.ColorSparkBall3,
        ];
        // Runs parallel to marks: the same index gives the label, the type and the colour, so both
        // arrays need the same order and eight entries.
        string[] names = ["morph", "plus", "minus", "paint", "chain", "spark 1", "spark 2", "spark 3"];
        for (var i = 0; i < 8; i++) yield return new(names[i], marks[i], i);
    }

    /// <summary>
    /// After the six coloured rows come five more, each group between blank lines filling one row
    /// of eight. The entry with the empty name keeps its row full.
    /// </summary>
    static IEnumerable<Kind> Kinds()
    {
        foreach (var kind in Colored()) yield return kind;
        yield return new("neutral", BubbleType.Normal, 99);
        yield return new("ghost", BubbleType.GhostEnable, 99);
        yield return new("jar", BubbleType.Jar, 99);
        yield return new("duo", BubbleType.Duo, 99);
        yield return new("", BubbleType.None);
        yield return new("metal", BubbleType.Metal);
        yield return new("ice", BubbleType.Ice);
        yield return new("carrot", BubbleType.Carrot);

        yield return new("black hole", BubbleType.BlackHole);
        yield return new("hole on", BubbleType.BlackHoleEnable);
        yield return new("hole off", BubbleType.BlackHoleDisable);
        for (var hits = 2; hits >= 0; hits--) yield return new($"wood {hits}", BubbleType.Wood, hits);
        yield return new("balloon", BubbleType.Balloon);
        yield return new("cloud", BubbleType.Cloud);

        for (var hits = 2; hits >= 0; hits--) yield return new($"bulb {hits}", BubbleType.Bulb, hits);
        for (var hits = 2; hits >= 0; hits--) yield return new($"pouch {hits}", BubbleType.LuckyPouch, hits);
        yield return new("fog", BubbleType.Fog);
        yield return new("lava", BubbleType.Lava);

        yield return new("orb", BubbleType.Orb);
        yield return new("fireballs", BubbleType.Fireball);
        yield return new("spark ball", BubbleType.SparkBall);
        yield return new("bonus move", BubbleType.BonusMove);
        yield return new("pinwheel", BubbleType.ColorPinWheel);
        yield return new("mirror", BubbleType.Mirror);
        yield return new("capsule", BubbleType.Capsule);
        yield return new("key", BubbleType.Key);

        yield return new("left-right", BubbleType.ArrowLeftRight);
        yield return new("left-up", BubbleType.ArrowLeftUp);
        yield return new("right-up", BubbleType.ArrowRightUp);
        yield return new("mini bomb", BubbleType.MiniBomb);
        yield return new("magic bomb", BubbleType.MagicBomb);
        yield return new("water balloon", BubbleType.WaterBalloon);
        yield return new("lightning", BubbleType.Lightning);
        yield return new("rainbow", BubbleType.Rainbow);
    }

    /// <summary>
    /// Three rows of eight: launcher forms, covers, then the mud stages with what is left. Only
    /// kinds marked OnBubble get a bubble beneath them.
    /// </summary>
    static IEnumerable<Kind> Others()
    {
        yield return new("mini lightning", BubbleType.MiniLightning);
        yield return new("bomb", BubbleType.Fire, InLauncher: true);
        yield return new("super bomb", BubbleType.Fire, InLauncher: true, IsSuper: true);
        yield return new("beam", BubbleType.Beam, InLauncher: true);
        yield return new("super beam", BubbleType.Beam, InLauncher: true, IsSuper: true);
        yield return new("lightning", BubbleType.Lightning, InLauncher: true);
        yield return new("mini lightning", BubbleType.MiniLightning, InLauncher: true);
        yield return new("rainbow", BubbleType.Rainbow, InLauncher: true);

        yield return new("shutter open", BubbleType.ShutterOpen, OnBubble: true);
        yield return new("shutter closed", BubbleType.ShutterClose, OnBubble: true);
        yield return new("leaves", BubbleType.Leaves, OnBubble: true);
        yield return new("wings", BubbleType.Wing, OnBubble: true);
        yield return new("golden wings", BubbleType.Wing, 1, OnBubble: true);
        yield return new("web", BubbleType.SpiderWeb, OnBubble: true);
        yield return new("lock plate", BubbleType.LockPlate, OnBubble: true);
        yield return new("lock", BubbleType.Lock, OnBubble: true);

        for (var stage = 1; stage <= 3; stage++) yield return new($"mud {stage}", BubbleType.Mud, stage, OnBubble: true);
        yield return new("hat", BubbleType.MysteryHat, OnBubble: true);
        yield return new("colour splash", BubbleType.ColorSplash, OnBubble: true);
        yield return new("spark", BubbleType.Spark, OnBubble: true);
        yield return new("duck, under", BubbleType.RubberDuck, 0);
        yield return new("", BubbleType.None);
    }

    [Screen("bubbles-covers", Seconds = 0.6f)]
    internal static void Covers() => Sheet(Others());

    static void Sheet(IEnumerable<Kind> kinds, bool isColorBlind = false)
    {
        Puzzle.Begin(isColorBlind);
        var index = 0;
        foreach (var kind in kinds)
        {
            // Column 0 lies at -3.5 * 1.36 = -4.76 and column 7 at 4.76, so a row is centred. Rows
            // go down from y = 9 by whole-number division: index 8 starts the second row at 7.47.
            var place = new Vector3((index % Columns - (Columns - 1) / 2f) * pitch.X, 9 - index / Columns * pitch.Y, 0);
            // Counted before the blank check, so that an empty cell still uses up its place.
            index++;
            if (kind.Name.Length == 0) continue;
            // The index is already one further here, so the cover in the first column lies on
            // colour 1 and the one in the last column on colour 0.
            if (kind.OnBubble) Puzzle.Bubble(BubbleType.Normal, index % 8, place);
            // A cover takes the depth CoverPosZ while the bubble under it stays at 0; x and y are
            // the same for both.
            Puzzle.Bubble(
                kind.Type, kind.Color, kind.OnBubble ? place with { Z = BubbleHandler.CoverPosZ } : place, kind.IsSuper, kind.InLauncher);
            Puzzle.Label(kind.Name, place - new Vector3(0, 0.72f, 0));
        }
    }

    /// <summary>A board as the player sees it, with a long match that pops from its middle outwards.</summary>
    [Screen("board", Seconds = 1)]
    internal static void Board() => ShowBoard();

    [Screen("board-popping", Seconds = 1)]
    internal static void Popping()
    {
        var stage = ShowBoard();
        foreach (var bubble in stage.grid.AllInChildren<BubbleHandler>())
        {
            var info = bubble.bubbleInfo;
            // Two conditions choose the match: covers and special bubbles drop out by type, the
            // other colours by number.
            if (info.Kind != BubbleType.Normal || info.c != (int)BubbleColor.Orange) continue;
            // Seconds until this bubble pops, growing with the distance from column 5 and a little
            // in odd rows. Column 5 in an even row waits 0.84, column 3 in an odd row 0.84 + 0.128
            // + 0.05 = 1.018, just past the second at which the screen is taken. One picture so
            // holds several phases of the pop.
            var offset = 0.84f + 0.064f * Math.Abs(info.x - 5) + 0.05f * (info.y & 1);
            stage.StartRoutine(bubble.CoAnimationMatch(new(BubbleType.Normal, 1, true, info.c, 1, stage.effectContainer,
                static (view, _, _) => BubblePoolManager.Instance.Abandon(view), offset, false, false, null)));
        }
    }

    /// <summary>
    /// Builds the board and returns its controller, which Popping needs to run routines and to
    /// reach the grid and the effects.
    /// </summary>
    static PuzzleCtrl ShowBoard()
    {
        Puzzle.Begin();
        // Comes after Begin, which starts static state over, and before the bubbles, which need
        // the grid as their parent.
        var stage = Puzzle.Stage();
        stage.grid.transform.Position = new(0, 6.8f, 0);
        new GameObject("background").transform.Picture("bg_play").Order = -100;
        var (bubbles, covers) = BoardText.Read("""
            P P S S me Y me S S P P
             P S S G Y Y G S S P
            R+lv R+lv G G Y bfY Y G G B+lv B+lv
             V G+lv G O O O O G G+lv V
            V V O O ic bh ic O O V V
             R V B ah B B li B V R
            R R B B . . . B B R R
             bfP R G . . . mb R bfP
            . G G Y . . . wo1 ba or .
             . . Y Y . . . . . .
            """);
        // One call serves both lists, since Puzzle.Bubble works out the depth from the type. The
        // positions are local to the grid, so they follow its shift to y = 6.8.
        foreach (var info in bubbles.Concat(covers)) Puzzle.Bubble(info, stage.grid.transform);
        return stage;
    }
}
