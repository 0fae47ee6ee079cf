namespace Orbolo;

/// <summary>
/// The views of one layer, line by line from the top and each line from the left. It reads the layer while it is walked,
/// and ends with the first empty line below all that ever held a bubble.
/// </summary>
[NonTryCatchable]
public readonly struct GridItems(BubbleGrid grid, BubbleHandler?[,] layer, int startY) : IEnumerable<BubbleHandler>
{
    public Enumerator GetEnumerator() => new(grid, layer, startY);

    IEnumerator<BubbleHandler> IEnumerable<BubbleHandler>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(BubbleGrid grid, BubbleHandler?[,] layer, int startY) : IEnumerator<BubbleHandler>
    {
        int x = -1, y = startY;
        bool isLineEmpty = true;

        public BubbleHandler Current { get; private set; } = null!;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            var width = layer.GetLength(0);
            var height = layer.GetLength(1);
            while (y < height)
            {
                while (++x < width)
                {
                    if (layer[x, y].Live() is not { } found)
                        continue;
                    Current = found;
                    isLineEmpty = false;
                    return true;
                }
                if (isLineEmpty && y >= grid.UsedLines)
                    return false;
                x = -1;
                isLineEmpty = true;
                y++;
            }
            return false;
        }

        public readonly void Reset() => throw new NotSupportedException();

        public readonly void Dispose()
        {
        }
    }
}
