/*
 * Turns a level's entry into a view on the board. Create copies the entry, draws its colour,
 * replaces a random assist by a real type, takes a view from the pool and lets Place put it into
 * the grid or the cover layer. The type must be final before Place runs, because it decides the
 * layer, the depth and the extra lists that the view joins.
 */
namespace Orbolo;

// Making the bubbles of a level.
partial class BubbleGrid
{
    /// <summary>Makes the view of a level's entry and puts it on its cell. The entry itself is left as it is.</summary>
    /// <param name="colors">For bubbles that change their colour every turn.</param>
    /// <param name="reducedColors">For all others without a fixed colour.</param>
    /// <param name="isReadyRandBubble">The colour has already been drawn.</param>
    public bool Create(Data.Rizuzi bubble, List<int>? colors, List<int>? reducedColors, List<Data.RandomAssistsInfo>? randomAssistsInfo,
        bool isReadyRandBubble)
    {
        // Holds the highest line number created so far plus one, and grows even if no view can be
        // had below. GetEnableFairyBubbles uses it to know when to stop.
        lastCols = Math.Max(lastCols, bubble.y + 1);
        var newBubble = new Data.Rizuzi(bubble);
        DrawColor(newBubble, colors, reducedColors, isReadyRandBubble);

        // Fails without a table, or when no limit lies above the number drawn; a mini bomb then
        // takes the place.
        if (newBubble.Kind == BubbleType.RandomAssists && ChangeRandomAssists(randomAssistsInfo, newBubble).HasError())
        {
            DebugWrapper.CheckAssert(false,
                () => $"PuzzleCtrl.CreateBubblesOnBase::failed to ChangeRandomAssists/y:{bubble.y}/x:{bubble.x}");
            newBubble.Kind = BubbleType.MiniBomb;
        }

        var view = BubblePoolManager.Instance.GetItem(transform);
        if (DebugWrapper.CheckAssert(view != null, () => "createBubble is null"))
            return false;

        Place(view, newBubble);
        return true;
    }

    [NonTryCatchable]
    static void DrawColor(Data.Rizuzi bubble, List<int>? colors, List<int>? reducedColors, bool isReady)
    {
        // Must come before the return for ready colours: a duo becomes a normal bubble either way,
        // and only its colour number still tells that it has two colours.
        var isDuo = bubble.Kind == BubbleType.Duo;
        if (isDuo)
            bubble.Kind = BubbleType.Normal;

        if (isReady)
            return;

        if (bubble.Kind == BubbleType.Morph)
            bubble.c = Draw(colors!);
        else if (isDuo)
        {
            var first = Draw(reducedColors!);
            // The copy leaves the caller's list whole, as later bubbles draw from it too. Taking
            // out the first colour makes the second differ, so at least two distinct colours are
            // needed.
            var rest = new List<int>(reducedColors!);
            rest.Remove(first);
            var second = Draw(rest);
            bubble.c = DuoColor.Of(first, second);
        }
        else if (bubble.c == BubbleHandler.RandomColor)
            bubble.c = Draw(reducedColors!);
    }

    /// <summary>
    /// An empty list has no valid index, so callers must pass at least one colour.
    /// </summary>
    [NonTryCatchable]
    static int Draw(List<int> colors) => colors[Rng.Range(0, colors.Count)];

    [NonTryCatchable]
    void Place(BubbleHandler view, Data.Rizuzi bubble)
    {
        var type = bubble.Kind;
        var isCover = PuzzleCtrl.IsCoverType(type);
        var depth = isCover ? BubbleHandler.CoverPosZ : BubbleHandler.BubblePosZ;
        view.transform.LocalPosition = Coordinate.PuzzleToWorld(bubble.x, bubble.y) with { Z = depth };
        view.transform.LocalScale = new(Coordinate.sizeX);
        view.Name = $"bubble[{bubble.x},{bubble.y}]";
        view.SetData(bubble, BubbleState.Stay, isSuper: false, isShooter: false);

        if (type == BubbleType.Cloud)
            initClouds.Add(view);
        else if (type == BubbleType.Spark)
            view.SetThunder();
        else if (type == BubbleType.Lava)
            lavaBubbles.Add(view);

        // Covers go into a layer of their own, so that a cell can hold a bubble and its cover at
        // once.
        if (!isCover)
        {
            grid[bubble.x, bubble.y] = view;
            return;
        }
        SetCover((bubble.x, bubble.y), view);
        // Finds a bubble only if it was placed before its hat.
        TryHideMyBubble(view);
    }

    /// <summary>Draws what a random-assist bubble becomes. The table holds rising limits of a number below 100.</summary>
    ZelqResult ChangeRandomAssists(List<Data.RandomAssistsInfo>? randomAssistsInfo, Data.Rizuzi curBubble)
    {
        if (DebugWrapper.CheckAssert(randomAssistsInfo is not null && curBubble is not null,
            () => "ChangeRandomAssists::randomAssistsInfo or curBubble is null"))
            return ZelqResult.Failure;

        // With limits 30, 70 and 100, a draw of 30 passes over the first entry and takes the
        // second; the shares are 30, 40 and 30 in a hundred.
        var number = Rng.Range(0, 100);
        foreach (var assist in randomAssistsInfo)
        {
            if (assist.probability <= number)
                continue;
            curBubble.t = (int)assist.type;
            return ZelqResult.Success;
        }
        return ZelqResult.Failure;
    }

    /// <summary>A mystery hat hides what it stands on.</summary>
    ZelqResult TryHideMyBubble(BubbleHandler cover)
    {
        // Only the scale changes; the bubble keeps its place in the grid.
        if (cover.bubbleInfo.Kind == BubbleType.MysteryHat && Get(cover.bubbleInfo.x, cover.bubbleInfo.y).Live() is { } bubble)
            bubble.transform.LocalScale = Vector3.Zero;
        return ZelqResult.Success;
    }
}
