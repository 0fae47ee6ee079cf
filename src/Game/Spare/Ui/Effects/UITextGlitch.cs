/*
 * Cuts the letters of a label into level bands and shifts some of them sideways. OnUpdate picks a
 * new set of shifts at each interval, and Change applies the current set whenever it is given the
 * vertices. The field shifts links the two: one entry for each band, counted from the bottom, with
 * 0 for a band that stays. In a clean moment the vertices are left alone.
 */
namespace Orbolo;

/// <summary>Makes a text flicker like a bad picture: cut into level bands, some of which are pushed to the side.</summary>
public class UITextGlitch : VertexEffect
{
    [Bound] internal float interval = .05f, cleanChance = .3f, bandChance = .5f, maxShift = 24, minShift;
    [Bound] internal int bands = 6;

    [NotCopied] float[] shifts = [];
    [NotCopied] double nextPickTime;
    [NotCopied] bool glitching;
    [NotCopied] readonly List<Vertex> pieces = [];

    protected override void OnEnable()
    {
        base.OnEnable();
        glitching = false;
        // Makes the next update pick at once.
        nextPickTime = 0;
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // Runs on unscaled time, so it goes on while the game's time is slowed or stopped.
        if (Time.Unscaled < nextPickTime)
            return;
        nextPickTime = Time.Unscaled + interval;
        Pick();
    }

    /// <summary>After a clean moment always comes a disturbed one.</summary>
    void Pick()
    {
        // Follows a change of bands at run time.
        if (shifts.Length != bands)
            shifts = new float[bands];
        // The dice are only thrown while glitching: with a cleanChance of .3, seven picks in ten
        // stay disturbed. From a clean moment the first test is already true.
        glitching = !glitching || Rng.Range(0f, 1) >= cleanChance;
        for (var i = 0; i < shifts.Length; i++)
            shifts[i] = glitching && Rng.Range(0f, 1) < bandChance ? RandomShift() : 0;
        // The dice may have spared all bands. One is then pushed, so that a disturbed moment has a
        // band to show.
        if (glitching && shifts.Length > 0 && Array.TrueForAll(shifts, static shift => shift == 0))
            shifts[Rng.Range(0, shifts.Length)] = RandomShift();
    }

    /// <summary>
    /// A minShift above maxShift is lowered to it. The sign is a coin toss, so 0 and 24 give shifts
    /// between -24 and 24.
    /// </summary>
    float RandomShift() => Rng.Range(Math.Min(minShift, maxShift), maxShift) * (Rng.Range(0f, 1) < .5f ? -1 : 1);

    protected override void Change(CanvasGraphic graphic, List<Vertex> corners)
    {
        if (!glitching || graphic is not Label label || !TryGetRange(label, out var bottom, out var top))
            return;
        pieces.Clear();
        var height = (top - bottom) / shifts.Length;
        // Four corners a letter: lower left, upper left, upper right, lower right. With six bands
        // over 0 to 12, band 2 covers 4 to 6; a letter from 0 to 12 gives it the part from 1/3 to
        // 1/2.
        for (var i = 0; i < corners.Count; i += 4)
        {
            var foot = corners[i].Position.Y;
            var head = corners[i + 1].Position.Y;
            for (var band = 0; band < shifts.Length && foot < head; band++)
            {
                // What stands out above or below belongs to the outermost bands.
                var lower = band == 0 ? foot : Math.Max(foot, bottom + height * band);
                var upper = band == shifts.Length - 1 ? head : Math.Min(head, bottom + height * (band + 1));
                if (lower < upper)
                    AddPiece(corners, i, (lower - foot) / (head - foot), (upper - foot) / (head - foot), shifts[band]);
            }
        }
        // Only now, because the pieces are cut from the old corners.
        corners.Clear();
        corners.AddRange(pieces);
    }

    /// <summary>What the bands are spread over: the strip that all letters share, or all lines where there are several.</summary>
    static bool TryGetRange(Label label, out float bottom, out float top)
    {
        // On one line, feet at -3 and 0 with heads at 7 and 10 share the strip from 0 to 7. With
        // several lines the lowest head lies below the highest foot, so there is no shared strip
        // and the full height is kept.
        var highestFoot = float.MinValue;
        var lowestHead = float.MaxValue;
        bottom = float.MaxValue;
        top = float.MinValue;
        for (var i = 0; i < label.LetterCount; i++)
        {
            if (!label.LetterAt(i).IsVisible)
                continue;
            var corners = label.CornersOf(i);
            var foot = corners[0].Y;
            var head = corners[1].Y;
            bottom = Math.Min(bottom, foot);
            highestFoot = Math.Max(highestFoot, foot);
            top = Math.Max(top, head);
            lowestHead = Math.Min(lowestHead, head);
        }
        if (lowestHead > highestFoot)
        {
            bottom = highestFoot;
            top = lowestHead;
        }
        return top > bottom;
    }

    void AddPiece(List<Vertex> corners, int letter, float from, float to, float shift)
    {
        // The same corner order as a letter's. The left and right sides are cut separately, so a
        // slanted letter keeps its slant.
        pieces.Add(Between(corners[letter], corners[letter + 1], from, shift));
        pieces.Add(Between(corners[letter], corners[letter + 1], to, shift));
        pieces.Add(Between(corners[letter + 3], corners[letter + 2], to, shift));
        pieces.Add(Between(corners[letter + 3], corners[letter + 2], from, shift));
    }

    /// <summary>
    /// Position and texture coordinate advance by the same part, so a piece shows just its slice of
    /// the letter. The shift touches the position alone; fields not named here come from the foot.
    /// </summary>
    static Vertex Between(in Vertex foot, in Vertex head, float part, float shift) => foot with
    {
        Position = Vector2.Lerp(foot.Position, head.Position, part) + new Vector2(shift, 0),
        Uv = Vector2.Lerp(foot.Uv, head.Uv, part),
        Colour = Mixed(foot.Colour, head.Colour, part),
    };

    static uint Mixed(uint foot, uint head, float part)
    {
        if (foot == head)
            return foot;
        var mixed = 0u;
        // Each byte is blended by itself, so nothing carries over into the next channel. A foot of
        // 0 and a head of 200 give 50 at part .25.
        for (var channel = 0; channel < 32; channel += 8)
            mixed |= (uint)float.Lerp((byte)(foot >> channel), (byte)(head >> channel), part) << channel;
        return mixed;
    }
}
