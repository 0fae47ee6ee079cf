namespace ZelqModule.Glimmet;

public static partial class Glimmet
{
    /// <summary>A bubble as the search sees it.</summary>
    public readonly record struct ConvertedInfo(int x, int y, int c, int t)
    {
        public static readonly ConvertedInfo Null = new(-1, -1, -1, -1);

        public bool IsNull => (x | y | c | t) < 0;
    }

    /// <summary>What a cell's cover and its bubble are worth.</summary>
    public record struct PointScore(int coverScore, int bubbleScore);
}
