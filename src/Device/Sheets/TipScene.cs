/*
 * Keeps the play tips as small maps of letters and draws one as an animation. The TipScene
 * constructor turns a map into pictures, finds the target, works out the path of the shot and lays
 * dots along it. Show then sets the dots, the ball, the popping and the falling bubbles from the
 * moment alone, so moments can come in any order and repeat. Places are counted from the top left
 * with Y downwards until Move turns them round.
 */
namespace Orbolo.Device;

/// <summary>A tip on play and the shot that shows it.</summary>
/// <param name="Rows">A letter is a colour, M is metal, * is where the shot lands. What pops or falls is written small.</param>
/// <param name="Shot">The colour that is shot; small letters of this colour pop, the others fall.</param>
sealed record Tip(string Title, string Text, string[] Rows, char Shot, bool Bounces = false)
{
    /// <summary>
    /// Every map needs a *, since it sets the target that the path leads to. Each letter needs an
    /// entry in looks under its small form, or the lookup throws. Other signs, such as the dot,
    /// leave the cell empty.
    /// </summary>
    internal static readonly Tip[] All =
    [
        new("Use the walls", "A bounce reaches bubbles that hide behind others.", ["BBGGPPrrSS", "BGGPPSr*.", "..VVGGB...", "....MMM.."],
            'r', Bounces: true),
        new("Aim for the stalk", "Whatever hangs on the bubbles that you pop falls too.",
            ["GGPPbbSSYY", "GP..b..SY", "...pb*....", ".ggpp....", ".yyg......"], 'b'),
        new("Go for large groups", "The more bubbles pop at once, the more points they bring.",
            ["RRyyyyyVVB", "RGyyyyVBB", "GG.yyy.SS.", "....*...."], 'y'),
    ];
}

/// <summary>Draws a <see cref="Tip"/> at any moment from 0 to 1: aiming, the flight, the pop and the fall.</summary>
sealed class TipScene
{
    internal const float Width = 608, Height = 392;
    const float Pitch = 57, RowHeight = 50, Wall = 12, FliesAt = 0.3f, LandsAt = 0.58f, DotPitch = 22;

    static readonly Vector2 launcher = new(296, 336);

    static readonly Dictionary<char, (string Picture, uint Colour)> looks = new()
    {
        ['r'] = ("bbl_red", 0xE8243C), ['g'] = ("bbl_green", 0x38BC3E), ['b'] = ("bbl_blue", 0x2670FA), ['p'] = ("bbl_pink", 0xFF72B6),
        ['s'] = ("bbl_sky", 0x38CDF5), ['y'] = ("bbl_yellow", 0xD08600), ['v'] = ("bbl_purple", 0x9232D4), ['m'] = ("bbl_metal", 0),
    };

    readonly List<(Image Bubble, Vector2 Home)> popping = [], falling = [];
    readonly List<RoundBox> dots = [];
    readonly Image ball;
    readonly Vector2 turn;
    Vector2 target;

    /// <summary>
    /// Odd rows stand half a pitch to the right: column 2 of row 1 lies at x = 40 + 2.5 * 57 =
    /// 182.5 and y = 84. The cells come before the path, because AddCell sets target.
    /// </summary>
    internal TipScene(RoundBox stage, Tip tip)
    {
        AddScenery(stage);
        for (var row = 0; row < tip.Rows.Length; row++)
            for (var column = 0; column < tip.Rows[row].Length; column++)
                AddCell(stage, tip, tip.Rows[row][column], new(40 + (column + row % 2 / 2f) * Pitch, 34 + row * RowHeight));

        // A bounce is a straight line to the target's mirror image behind the wall.
        var wall = Width - Wall - Pitch / 2;
        var mirrored = target with { X = 2 * wall - target.X };
        // The ball's centre turns at x 567.5, half a pitch before the wall. In the first tip the
        // target (467.5, 84) is mirrored to x 667.5, so the turn comes after 271.5 / 371.5 = 0.73
        // of the line, at a y of about 152. Without a bounce the turn is the target and the second
        // leg has no length.
        turn = tip.Bounces ? Vector2.Lerp(launcher, mirrored, (wall - launcher.X) / (mirrored.X - launcher.X)) : target;
        // The first dot is 60 away from the launcher, clear of the white disc with its radius of
        // 42.
        for (var way = 60f; way < Length; way += DotPitch)
            dots.Add(stage.Box(Tint.Hex(looks[tip.Shot].Colour), 5).Place(PointAt(way).X - 5, PointAt(way).Y - 5, 10, 10));
        stage.Box(Tint.White, 42).Place(launcher.X - 42, launcher.Y - 42, 84, 84);
        ball = stage.Picture(looks[tip.Shot].Picture, launcher, Pitch);
        // The ball pops with its group. Its distance to the target is 0, so sorting puts it first,
        // and Show lets the pop spread outwards by index.
        popping.Add((ball, target));
        popping.Sort((a, b) => Vector2.Distance(a.Home, target).CompareTo(Vector2.Distance(b.Home, target)));
    }

    float Length => Vector2.Distance(launcher, turn) + Vector2.Distance(turn, target);

    static void AddScenery(RoundBox stage)
    {
        stage.Color = Tint.Hex(0xFFF6E6);
        stage.FootColor = Tint.Hex(0xFFE3C0);
        stage.Add<Mask>();
        stage.Picture("cloud", new(136, 250), 96);
        stage.Box(Tint.Hex(0xCDEBA9), 200).Place(-160, 316, 620, 400);
        stage.Box(Tint.Hex(0xA9DDA0), 200).Place(180, 340, 640, 400);
        stage.Picture("tree_fruit", new(68, 312), 84);
        stage.Box(Tint.Hex(0xD9AE80), 0).Place(Width - Wall, 0, Wall, Height);
    }

    void AddCell(RoundBox stage, Tip tip, char letter, Vector2 place)
    {
        if (letter == '*')
            target = place;
        if (!char.IsLetter(letter))
            return;
        var bubble = stage.Picture(looks[char.ToLowerInvariant(letter)].Picture, place, Pitch);
        if (char.IsLower(letter))
            (letter == tip.Shot ? popping : falling).Add((bubble, place));
    }

    /// <summary>
    /// Without a bounce the first leg is the whole Length, so a way up to Length never reaches the
    /// second branch, whose divisor would be zero.
    /// </summary>
    Vector2 PointAt(float way)
    {
        var first = Vector2.Distance(launcher, turn);
        return way <= first ? Vector2.Lerp(launcher, turn, way / first) : Vector2.Lerp(turn, target, (way - first) / (Length - first));
    }

    internal void Show(float moment)
    {
        // The dots appear one after another before the ball flies at 0.3: of ten dots, the one
        // with index 5 comes after 0.3 * 5 / 10 * 0.8 = 0.12. They vanish together on landing.
        for (var i = 0; i < dots.Count; i++)
            dots[i].Enabled = moment < LandsAt && moment > FliesAt * i / dots.Count * 0.8f;
        // The clamp holds the ball at the launcher before 0.3 and at the target after 0.58; at
        // 0.44 it is halfway.
        Move(ball, PointAt(Length * Math.Clamp((moment - FliesAt) / (LandsAt - FliesAt), 0, 1)));
        for (var i = 0; i < popping.Count; i++)
        {
            // Each bubble starts 0.012 after the one before and takes 0.06: index 0 from 0.60 to
            // 0.66, index 2 from 0.624 to 0.684. InBack dips below zero at first, so a bubble
            // swells a little before it shrinks.
            var age = Math.Clamp((moment - LandsAt - 0.02f - i * 0.012f) / 0.06f, 0, 1);
            popping[i].Bubble.transform.LocalScale = new(1 - Ease.InBack.At(age));
        }
        // Falling starts at 0.68 and grows with the square of time, while the bubbles drift away
        // from the target. At moment 1 fall is 0.32, and a bubble from y 134 has dropped about
        // 519, below the stage's 392.
        var fall = Math.Max(0, moment - LandsAt - 0.1f);
        foreach (var (bubble, home) in falling)
            Move(bubble, home + new Vector2((home.X - target.X) * fall, (4000 + home.Y * 8) * fall * fall));
    }

    static void Move(Image picture, Vector2 centre) => picture.Rect.AnchoredPosition = centre with { Y = -centre.Y };
}
