/*
 * Turns a bubble kind into a small looping scene. Build takes a board and an effect from LessonOf,
 * makes an image of each sign, and asks LeftOf for the sprite that a hit leaves behind; images
 * that react go into marked. Once started, Play notes how these look at rest, then repeats flight,
 * answer and reset, calling Answer for each of them. Answer knows the kind by its object name and
 * red matches by their sprite, so both must stay as Build sets them.
 */
namespace Orbolo;

/// <summary>Shows a kind of bubble at work, over and over: a red shot flies into a few bubbles, and the marked ones answer.</summary>
sealed class LessonPicture : Component
{
    /// <summary>
    /// Rows lie 50 apart for a pitch of 58, about 58 * .87, so that a bubble shifted by half a
    /// pitch in the next row just touches its neighbour.
    /// </summary>
    const float Pitch = 58, RowHeight = 50, Top = 84, Launcher = -112, Flight = .45f, Journey = .5f, Pause = .9f;

    enum Effect { Pop, Fall, Flee, Fly, Turn, Hide, Swallow }

    /// <param name="Board">Three lines. A letter is a colour, * the kind, + the kind on a red bubble; capitals, # and + answer to
    /// the shot.</param>
    sealed record Lesson(string Board, Effect Effect);

    /// <summary>
    /// Boards hold 7, 6 and 7 cells, and each has exactly one kind sign, which Build relies on. The
    /// last row keeps its fourth cell free, for there the shot comes to rest.
    /// </summary>
    static readonly Lesson
        Blast = new("bgYBgyb/yG#Bgy/g.....y", Effect.Pop),
        Row = new("bgybgyb/YG#BGY/g.....y", Effect.Pop),
        Strike = new("BgybGyb/yg#bgY/g.....y", Effect.Pop),
        Colour = new("RgyRgyR/yR#bRy/g.....R", Effect.Pop),
        Break = new("bgybgyb/yg#bgy/g.....y", Effect.Pop),
        Match = new("bgRbgyb/yR#Rgy/g.....y", Effect.Pop),
        Drop = new("bgRRRyb/y.#R.y/g.....y", Effect.Fall),
        Escape = new("bgRRRyb/y.#R.y/g.....y", Effect.Flee),
        Release = new("bg..gyb/yG#B.y/g.....y", Effect.Fall),
        Fetch = new("bGRRgyb/yg+Rgy/g.....y", Effect.Fly),
        Dye = new("bgYBgyb/yG#Bgy/g.....y", Effect.Turn),
        Gift = new("bgybGyb/yg#bgy/g.....y", Effect.Turn),
        Melt = new("bgy*gyb/ygBbgy/g.....y", Effect.Pop),
        Spread = new("bgYBgyb/yG*Bgy/g.....y", Effect.Hide),
        Hole = new("bgybgyb/yg*bgy/g.....y", Effect.Swallow);

    [Bound] internal Image shot = null!;
    [Bound] internal Image[] marked = null!;

    Effect effect;
    /// <summary>
    /// Null when a hit leaves nothing. Turn needs it, and the kinds that lead to Dye and Gift all
    /// have one in LeftOf.
    /// </summary>
    Sprite? left;

    static Lesson LessonOf(BubbleType kind) => kind switch
    {
        BubbleType.MiniBomb or BubbleType.Rainbow or BubbleType.LuckyPouch => Blast,
        BubbleType.Lightning or BubbleType.ArrowLeftRight => Row,
        BubbleType.SparkBall or BubbleType.Fireball => Strike,
        BubbleType.Orb => Colour,
        BubbleType.Spark => Fetch,
        BubbleType.Metal => Drop,
        BubbleType.Wing => Escape,
        BubbleType.Cloud => Release,
        BubbleType.ColorPinWheel or BubbleType.ColorSplash or BubbleType.Paint => Dye,
        BubbleType.Capsule or BubbleType.MysteryHat => Gift,
        BubbleType.RubberDuck => Spread,
        BubbleType.Lava => Melt,
        BubbleType.BlackHole or BubbleType.BlackHoleEnable => Hole,
        BubbleType.Ice or BubbleType.Mirror or BubbleType.Duo or BubbleType.Minus or BubbleType.Leaves
            or BubbleType.SpiderWeb or BubbleType.GhostEnable or BubbleType.ShutterOpen => Match,
        _ => Break,
    };

    /// <summary>What a hit leaves of the kind itself, or makes of others.</summary>
    static string? LeftOf(BubbleType kind) => kind switch
    {
        BubbleType.Wood => "bbl_wood1",
        BubbleType.Bulb => "bulb_1",
        BubbleType.Duo => "bbl_sky",
        BubbleType.Leaves => "bbl_green",
        BubbleType.Morph => "whole_morph_next",
        BubbleType.Capsule => "whole_spark",
        BubbleType.MysteryHat => "whole_sparkball",
        BubbleType.Ice or BubbleType.SpiderWeb or BubbleType.Mud or BubbleType.ColorPinWheel or BubbleType.ColorSplash
            or BubbleType.Paint => "bbl_red",
        _ => null,
    };

    /// <summary>
    /// Case only says whether a bubble answers, so 'R' and 'r' give the same picture.
    /// </summary>
    static string PictureOf(char colour) => char.ToLowerInvariant(colour) switch
    {
        'r' => "bbl_red",
        'g' => "bbl_green",
        'b' => "bbl_blue",
        _ => "bbl_yellow",
    };

    public static GameObject Build(BubbleType kind, string icon)
    {
        var root = GameObject.Rect("Picture");
        var picture = root.Add<LessonPicture>();
        var lesson = LessonOf(kind);
        var marked = new List<Image>();
        foreach (var (y, line) in lesson.Board.Split('/').Index())
            foreach (var (x, sign) in line.Index().Where(cell => cell.Item != '.'))
            {
                // x counts from the middle cell, and the odd row shifts right by half a pitch: the
                // # in "yG#Bgy" has x 2 and y 1 and lands at ((2 - 3 + .5) * 58, 84 - 50) = (-29,
                // 34).
                var place = new Vector2((x - 3 + y % 2 * .5f) * Pitch, Top - y * RowHeight);
                var isKind = sign is '*' or '#' or '+';
                // A + gives two images, the red one first so that the slightly smaller kind lies
                // over it. Both are marked and answer separately.
                if (sign == '+')
                    marked.Add(picture.Icon(PictureOf('r'), Pitch).At(place.X, place.Y));
                var bubble = picture.Icon(isKind ? icon : PictureOf(sign), sign == '+' ? Pitch * .95f : isKind ? Pitch * 1.2f : Pitch);
                bubble.At(place.X, place.Y).Named(isKind ? "Kind" : "Bubble");
                if (sign is '#' or '+' || char.IsUpper(sign))
                    marked.Add(bubble);
            }
        // Except on a + the kind is wider than its cell, 69.6 against 58, so it goes last to lie
        // over its neighbours. The shot is made after this and comes above it.
        picture.AllInChildren<Image>(includeInactive: true).Find(bubble => bubble.gameObject.Name == "Kind")!.transform.SetAsLastSibling();
        picture.shot = picture.Icon(PictureOf('r'), Pitch).At(0, Launcher);
        picture.marked = [.. marked];
        picture.effect = lesson.Effect;
        picture.left = LeftOf(kind) is { } rest ? Sprites.Get(rest) : null;
        return root;
    }

    protected override void OnStart() => StartRoutine(Play());

    IEnumerator Play()
    {
        // Taken before the first motion, since Answer changes sprites and places on the images
        // themselves.
        var atRest = marked.Select(bubble => (bubble.Sprite, bubble.Rect.AnchoredPosition)).ToArray();
        while (true)
        {
            yield return Wait.Seconds(Pause);
            // The target (0, -16) is the free middle cell of the last row.
            yield return Tween.MoveAnchored(shot.Rect, new(0, Top - 2 * RowHeight), Flight).Ease(Ease.Linear);
            // The board for Swallow marks nothing, so this slower shrinking of the shot is the
            // whole answer there.
            Tween.Scale(shot, 0, effect == Effect.Swallow ? .4f : .12f);
            foreach (var bubble in marked)
                Answer(bubble);
            // These 1.26 seconds outlast the slowest answer, Fly with .5 of delay and .3 of
            // shrinking. A shorter wait would reset images that are still moving.
            yield return Wait.Seconds(Pause * 1.4f);

            shot.At(0, Launcher);
            foreach (var (bubble, (sprite, place)) in marked.Zip(atRest))
            {
                bubble.Sprite = sprite;
                // White brings back the opacity that Fall and Hide took away; the size returns
                // with the scaling below.
                bubble.Color = Tint.White;
                bubble.Rect.AnchoredPosition = place;
            }
            foreach (var bubble in marked.Append(shot))
                Tween.Scale(bubble, 0, 1, .25f).Ease(Ease.OutBack);
        }
    }

    void Answer(Image bubble)
    {
        var isKind = bubble.gameObject.Name == "Kind";
        // What flies or falls does so because the red ones match.
        switch (effect is Effect.Fall or Effect.Flee or Effect.Fly && bubble.Sprite == shot.Sprite ? Effect.Pop : effect)
        {
            // A kind that leaves something behind is swapped for it in place, and under Turn so
            // are the others. Under Turn the kind itself falls through to the next case and
            // shrinks away.
            case Effect.Pop when left != null && isKind:
            case Effect.Turn when !isKind:
                bubble.Sprite = left;
                Tween.Scale(bubble, .5f, 1, .3f).Ease(Ease.OutBack);
                break;
            case Effect.Pop or Effect.Turn:
                Tween.Scale(bubble, 0, .3f).Ease(Ease.InBack, 3);
                break;
            case Effect.Flee:
                // This is (87, 34), the fifth cell of the middle row, which the Escape board
                // "y.#R.y" leaves free.
                Tween.MoveAnchored(bubble.Rect, new(1.5f * Pitch, Top - RowHeight), Journey).Ease(Ease.InOutQuad);
                break;
            case Effect.Fall:
                Tween.MoveAnchoredY(bubble.Rect, Launcher, .5f).Ease(Ease.InQuad);
                Tween.Alpha(bubble, 0, .5f).Ease(Ease.InCubic);
                break;
            case Effect.Fly when isKind:
                // On the Fetch board this finds the G, the one marked bubble that is neither red
                // nor the kind. First throws when there is none, so a board for Fly needs such a
                // bubble.
                var target = marked.First(other => other.Sprite != shot.Sprite && other != bubble);
                Tween.MoveAnchored(bubble.Rect, target.Rect.AnchoredPosition, Journey).Ease(Ease.InOutQuad);
                Tween.Scale(bubble, 0, .2f).Delay(Journey);
                break;
            case Effect.Fly:
                // The fetched bubble stays until the kind has arrived, then goes with it.
                Tween.Scale(bubble, 0, .3f).Delay(Journey).Ease(Ease.InBack, 3);
                break;
            case Effect.Hide:
                Tween.Alpha(bubble, .15f, .4f);
                break;
        }
    }
}
