namespace Orbolo;

/// <summary>The up to six cells around one, without allocating a list.</summary>
[NonTryCatchable]
public ref struct NeighborCells
{
    // The steps in searching order: left, right, below left, below right, above left, above right.
    static ReadOnlySpan<sbyte> EvenX => [-1, 1, -1, 0, -1, 0];
    static ReadOnlySpan<sbyte> OddX => [-1, 1, 0, 1, 0, 1];
    static ReadOnlySpan<sbyte> StepY => [0, 0, 1, 1, -1, -1];

    readonly int x, y;
    readonly bool onlyUpSide;
    int next;

    NeighborCells(int x, int y, bool onlyUpSide) => (this.x, this.y, this.onlyUpSide) = (x, y, onlyUpSide);

    public static NeighborCells Around(int x, int y, bool onlyUpSide = false) => new(x, y, onlyUpSide);

    public Cell Current { get; private set; }

    public readonly NeighborCells GetEnumerator() => this;

    public bool MoveNext()
    {
        var isOdd = (y & 1) != 0;
        var steps = isOdd ? OddX : EvenX;
        while (next < 6)
        {
            var side = next++;
            if (onlyUpSide && StepY[side] > 0 || StepY[side] < 0 && y < 1)
                continue;
            // Left sides need a cell to the left, right sides one to the right. An odd line's own x always exists in the lines around it.
            var isLeft = (side & 1) == 0;
            if (isOdd && steps[side] == 0 || (isLeft ? x >= 1 : x <= 9))
            {
                Current = new(x + steps[side], y + StepY[side]);
                return true;
            }
        }
        return false;
    }
}
