namespace Orbolo;

/// <summary>Draws the colours of a board in runs, so that it shows clusters and not noise.</summary>
public static class RandomBubbleCalculator
{
    static readonly List<int> tempBuffer = new(8);

    /// <summary>A colour, or a code of two; -1 without colours.</summary>
    /// <param name="excludeColor">Not this one, unless there is no other. -1 for none.</param>
    public static int GetRandomBubbleColor(List<int>? colorList, int excludeColor, bool isSingle)
    {
        if (colorList is null or [])
            return -1;

        if (excludeColor != -1 && colorList.Contains(excludeColor))
        {
            tempBuffer.Clear();
            foreach (var color in colorList)
                if (color != excludeColor)
                    tempBuffer.Add(color);
            if (tempBuffer.Count > 0)
                colorList = tempBuffer;
        }

        var first = Rng.Range(0, colorList.Count);
        if (isSingle || colorList.Count == 1)
            return colorList[first];

        var second = Rng.Range(0, colorList.Count - 1);
        if (second >= first)
            second++;
        var a = colorList[first];
        var b = colorList[second];
        return DuoColor.Of(a, b);
    }

    /// <summary>Goes on with the run, the less likely the longer it is, or starts another.</summary>
    public static int GetRandomBubbleColorWithRate(List<int>? colorList, RandomColorContext context, bool isSingle)
    {
        if (colorList is null or [])
            return -1;

        var rate = BubbleConstants.RandomBubbleStartRates[context.sectionId]
            - BubbleConstants.RandomBubbleReduceRates[context.sectionId] * (context.CurrentCount - 2);
        return Rng.Range(0, 100) < rate
            ? context.CurrentColor
            : GetRandomBubbleColor(colorList, context.CurrentColor, isSingle || context.CurrentColor is not (>= 10 and <= 99));
    }

    /// <summary>Whether a run can't go on from one bubble to the next.</summary>
    public static bool ComparePrevBubbleType(Data.Rizuzi prevBubble, Data.Rizuzi curBubble) =>
        !IsUsableRandomColorBubble(prevBubble.t)
        || IsUsableSingleRandomColorBubble(prevBubble.t) != IsUsableSingleRandomColorBubble(curBubble.t);

    public static bool IsUsableRandomColorBubble(int type) => type == (int)BubbleType.Duo || IsUsableSingleRandomColorBubble(type);

    public static bool IsUsableSingleRandomColorBubble(int type) => (BubbleType)type is
        BubbleType.Normal or BubbleType.GhostEnable or BubbleType.GhostDisable
            or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint or BubbleType.Butterfly;

    public static ZelqResult SetSectionState(int y, int section1, int section2, ref RandomColorContext data)
    {
        data.sectionId = y > section2 ? 0 : y > section1 ? 1 : 2;
        return ZelqResult.Success;
    }
}
