/*
 * Scores what a coloured shot sets off at a landing cell and notes which cells it clears.
 * GetMatchedBubbles runs three passes over shared static tables: bubbles that react whatever the
 * shot's colour, neighbours that count as its colour, then the group connected to those. The order
 * counts, since the group search passes over cells that the first two passes have scored. The
 * tables are started over by each call, so two calls can't overlap.
 */
namespace ZelqModule.Glimmet;

// What a coloured bubble would match where it lands.
public static partial class Glimmet
{
    /// <summary>
    /// Cells that the shot clears, with their points. The keys go on to the drop calculation.
    /// </summary>
    static readonly Dictionary<Cell, PointScore> cachedMatchedPoints = [];

    /// <summary>Cells that are only touched.</summary>
    static readonly Dictionary<Cell, PointScore> cachedNonMatchedPoints = [];

    /// <summary>
    /// Open cells of the group search. A cell enters cachedVisited as it is queued, so it is queued
    /// once.
    /// </summary>
    static readonly Queue<Cell> cachedQueue = [];
    static readonly HashSet<Cell> cachedVisited = [];
    /// <summary>
    /// Cells taken from the queue, held back until the size of the whole group is known.
    /// </summary>
    static readonly List<Cell> cachedGroupPoints = [];

    /// <summary>
    /// Adds to cachedMatchedBubbles without clearing it, which CalculateScore does beforehand.
    /// Cells that are only touched earn points but stay out of that set, so the drop search doesn't
    /// take them for gone.
    /// </summary>
    [FailureValue(0)]
    public static int GetMatchedBubbles(Cell landing, int shotColor)
    {
        cachedMatchedPoints.Clear();
        cachedNonMatchedPoints.Clear();
        cachedQueue.Clear();
        cachedVisited.Clear();
        var neighbors = getNeighborPoints!(landing, 1);
        CheckMatchBubbleWithShooter(neighbors, shotColor);
        CheckSameColorBubbleWithShooter(neighbors, shotColor);
        FindSameColorPoint(shotColor);

        cachedMatchedBubbles.UnionWith(cachedMatchedPoints.Keys);
        return Sum(cachedMatchedPoints) + Sum(cachedNonMatchedPoints);
    }

    /// <summary>
    /// Multiplies cover and bubble, with 0 read as 1 so that one side without points doesn't wipe
    /// out the other: 0 and 5 give 5, 3 and 4 give 12, 0 and 0 still give 1.
    /// </summary>
    static int Sum(Dictionary<Cell, PointScore> table)
    {
        var sum = 0;
        foreach (var (cover, bubble) in table.Values)
            sum += (cover == 0 ? 1 : cover) * (bubble == 0 ? 1 : bubble);
        return sum;
    }

    /// <summary>What every shot sets off.</summary>
    static int CheckMatchBubbleWithShooter(List<Cell> neighbors, int shotColor)
    {
        foreach (var cell in neighbors)
        {
            if (getFromGrid!(cell) is not { IsNull: false } bubble)
                continue;
            var cover = getCoverFromGrid!(cell);
            // A cover that reacts takes the hit alone: the cell is scored as a match for the cover
            // only and goes to the touched table, so the bubble under it isn't counted as gone.
            if (!cover.IsNull && CanMatchBubbleWithoutShooterColor(cover.t, RematchingColor(cell, shotColor)))
                AddOrUpdatePointScore(cachedNonMatchedPoints, cell, isSameColor: true, matchesCover: true, matchesBubble: false);
            else if (!CanMatchBubbleWithoutShooterColor(bubble.t, bubble.c))
                continue;
            else if (StopsGroup(cover))
                AddOrUpdatePointScore(cachedNonMatchedPoints, cell, isSameColor: true, matchesCover: false, matchesBubble: false);
            else if (GetPriority(bubble.t)?.explodeRange is not (null or ExplodeRange.ALONE))
                ProcessExplosionChain(cell, cachedMatchedPoints);
            else
                AddOrUpdatePointScore(cachedMatchedPoints, cell, isSameColor: true, matchesCover: true, matchesBubble: true);
        }
        return ZelqConstants.Success;
    }

    /// <summary>What a shot of this colour touches, and where its group begins.</summary>
    static int CheckSameColorBubbleWithShooter(List<Cell> neighbors, int shotColor)
    {
        foreach (var cell in neighbors)
        {
            if (getFromGrid!(cell) is not { IsNull: false } bubble)
                continue;
            // Tested in this order: another colour, a cover that shields the bubble, a bubble that
            // leads no further. The last is scored as a match but kept in the touched table. What
            // remains starts the group, even if the first pass has already scored it.
            var cover = getCoverFromGrid!(cell);
            if (!ColorCompare(shotColor, RematchingColor(cell, shotColor)))
                AddOrUpdatePointScore(cachedNonMatchedPoints, cell, isSameColor: false, matchesCover: false, matchesBubble: false);
            else if (StopsGroup(cover))
                AddOrUpdatePointScore(cachedNonMatchedPoints, cell, isSameColor: true, matchesCover: false, matchesBubble: false);
            else if (cover.IsNull && StopsGroup(bubble))
                cachedNonMatchedPoints[cell] = new(0, GetBubbleAdditionalPoint(cell, isSameColor: true, canMatch: true, isNeighbor: true));
            else if (cachedVisited.Add(cell))
                cachedQueue.Enqueue(cell);
        }
        return ZelqConstants.Success;
    }

    /// <summary>Follows the group. Two of them and the shot make a match.</summary>
    static int FindSameColorPoint(int shotColor)
    {
        cachedGroupPoints.Clear();
        while (cachedQueue.TryDequeue(out var cell))
        {
            cachedGroupPoints.Add(cell);
            foreach (var near in getNeighborPoints!(cell, 1))
            {
                // Scored cells are passed over as well, so the group doesn't spread into what the
                // earlier passes have settled.
                if (cachedVisited.Contains(near) || IsScored(near) || getFromGrid!(near) is not { IsNull: false } bubble
                    || !ColorCompare(shotColor, RematchingColor(near, shotColor)))
                    continue;
                var cover = getCoverFromGrid!(near);
                if (StopsGroup(cover))
                    continue;
                // This makes the cell a scored one, so the last loop leaves it alone and its
                // bubble doesn't count as gone. Unless the bubble stops the group, the cell still
                // adds to the group's size and leads on to its neighbours.
                if (!cover.IsNull && CanMatchOnlyCoverWithShooterColor(cover.t))
                    AddOrUpdatePointScore(cachedNonMatchedPoints, near, isSameColor: true, matchesCover: true, matchesBubble: false);
                if (StopsGroup(bubble))
                    continue;
                cachedVisited.Add(near);
                cachedQueue.Enqueue(near);
            }
        }

        // Decided after the queue is empty, for all starting cells together, because the shot
        // joins them. Two single neighbours of its colour that don't touch each other are thus a
        // match, while one alone is only touched.
        var isMatch = cachedGroupPoints.Count >= 2;
        foreach (var cell in cachedGroupPoints)
            if (!IsScored(cell) && !getFromGrid!(cell).IsNull)
                AddOrUpdatePointScore(isMatch ? cachedMatchedPoints : cachedNonMatchedPoints, cell, isSameColor: true, isMatch, isMatch);
        return ZelqConstants.Success;
    }

    /// <summary>Follows bubbles that set each other off.</summary>
    static int ProcessExplosionChain(Cell start, Dictionary<Cell, PointScore> table)
    {
        // The list grows while the index walks it, and seen keeps two bubbles that reach each
        // other from going round forever.
        var chain = new List<Cell> { start };
        var seen = new HashSet<Cell> { start };
        for (var i = 0; i < chain.Count; i++)
        {
            if (getFromGrid!(chain[i]) is not { IsNull: false } bubble)
                continue;
            // A cell that is already scored isn't scored again, but its blast is still followed.
            if (!table.ContainsKey(chain[i]))
                AddOrUpdatePointScore(table, chain[i], isSameColor: true, matchesCover: true, matchesBubble: true);
            foreach (var near in GetExplodeRangePoint(chain[i], GetPriority(bubble.t)?.explodeRange ?? ExplodeRange.ALONE))
                if (seen.Add(near))
                    chain.Add(near);
        }
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Replaces an earlier entry of the cell in this table; points don't pile up.
    /// </summary>
    static void AddOrUpdatePointScore(Dictionary<Cell, PointScore> table, Cell cell,
        bool isSameColor, bool matchesCover, bool matchesBubble) => table[cell] = new(
        GetCoverAdditionalPoint(cell, isSameColor, matchesCover, isNeighbor: true),
        GetBubbleAdditionalPoint(cell, isSameColor, matchesBubble, isNeighbor: true));

    static bool IsScored(Cell cell) => cachedMatchedPoints.ContainsKey(cell) || cachedNonMatchedPoints.ContainsKey(cell);

    /// <summary>
    /// A type without a priority stops the group too, since null differs from NO_LIMIT.
    /// </summary>
    static bool StopsGroup(ConvertedInfo info) => !info.IsNull && GetPriority(info.t)?.recognitionRange != RecognitionRange.NO_LIMIT;

    /// <summary>The colour that a cell counts as for this shot.</summary>
    static int RematchingColor(Cell cell, int shotColor)
    {
        var bubble = getFromGrid!(cell);
        var cover = getCoverFromGrid!(cell);
        // A cover decides by its own case, though the colour used is still that of the bubble
        // under it.
        switch (GetPriority(cover.IsNull ? bubble.t : cover.t)?.colorCase)
        {
            case BubbleColorCase.SAME:
                return shotColor;
            case BubbleColorCase.DIFFERENT:
                // Steps to the next colour, and once more if that is the shot's: a bubble of 2
                // under a shot of 3 goes from 3 to 4, wrapping to 0 at Count. The answer is thus a
                // colour that the shot doesn't have.
                var other = (bubble.c + 1) % (int)BubbleColor.Count;
                return other == shotColor ? (shotColor + 1) % (int)BubbleColor.Count : other;
            default:
                return bubble.c;
        }
    }

    /// <param name="target">Above 9 it holds two colours.</param>
    public static bool ColorCompare(int standard, int target) =>
        target > 9 ? DuoColor.Has(target, standard) : standard == target;

    /// <summary>
    /// The caller chooses the colour: for a cover it is the one from RematchingColor, for a bubble
    /// its own.
    /// </summary>
    public static bool CanMatchBubbleWithoutShooterColor(int type, int color) =>
        GlimmetConfiguration.Instance!.bubbleOnMatchByShootersTable.TryGetValue(type, out var row)
        && (row.bubbleColor < 0 || row.bubbleColor == color);

    /// <summary>
    /// Goes by the type alone; the colour in the row isn't asked.
    /// </summary>
    public static bool CanMatchOnlyCoverWithShooterColor(int type) =>
        GlimmetConfiguration.Instance!.coverOnlyMatchByColorTable.ContainsKey(type);
}
