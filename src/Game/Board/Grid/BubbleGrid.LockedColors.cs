namespace Orbolo;

// The colours that a player can reach on a board with locks.
partial class BubbleGrid
{
    /// <summary>Sets of colours, a bit for each, by what lies over their bubbles.</summary>
    readonly record struct ColorMasks(int Locked, int Plated, int Free, int All);

    public List<int> GetColorsForKeyLockLevel(int calculateColorLineCount) =>
        CollectColorsFromVisibleArea(calculateColorLineCount) is { } masks
        ? FilterColorsByLockRules(masks)
        : GetRemainColor(calculateColorLineCount);

    /// <summary>Null after a failure.</summary>
    ColorMasks? CollectColorsFromVisibleArea(int calculateColorLineCount)
    {
        int locked = 0, plated = 0, free = 0, all = 0;
        foreach (var bubble in AllBubbles(Math.Max(0, GetHighY() - calculateColorLineCount)))
        {
            var cover = GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y);
            if (!IsColorCollectTarget(bubble, cover))
                continue;

            var colors = 0;
            foreach (var color in GetDigits(bubble.bubbleInfo.c))
                if (color is >= 0 and < MaxColorsInMask)
                    colors |= 1 << color;
            all |= colors;
            switch (cover.Live()?.bubbleInfo.t)
            {
                case (int)BubbleType.Lock:
                    locked |= colors;
                    break;
                case (int)BubbleType.LockPlate:
                    plated |= colors;
                    break;
                default:
                    free |= colors;
                    break;
            }
        }
        return new ColorMasks(locked, plated, free, all);
    }

    /// <summary>Without the colours that only lie under locks, unless there are no others.</summary>
    static List<int> FilterColorsByLockRules(ColorMasks colorsMasks)
    {
        var lockedMask = colorsMasks.Locked | colorsMasks.Plated;
        return MaskToList(colorsMasks.Free == 0 ? colorsMasks.All : colorsMasks.All & (colorsMasks.Free | ~lockedMask));
    }
}
