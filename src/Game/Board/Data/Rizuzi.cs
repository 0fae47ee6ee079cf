namespace Orbolo.Data;

/// <summary>One entry of a board: a bubble, or a cover over one, on a cell of the hexagonal grid.</summary>
public class Rizuzi : ZeroFormattableBase<Rizuzi, int, int, int, int>
{
    public Rizuzi() { }

    /// <summary>Mind the order: the kind comes first.</summary>
    public Rizuzi(int t, int x, int y, int c) => (this.x, this.y, this.c, this.t) = (x, y, c, t);

    public Rizuzi(Rizuzi other) : this(other.t, other.x, other.y, other.c) { }

    /// <summary>The cell within its line, from the left.</summary>
    public int x { get => item0; set => item0 = value; }

    /// <summary>The line, from the top.</summary>
    public int y { get => item1; set => item1 = value; }

    /// <summary>
    /// A <see cref="BubbleColor"/>; 99 for one that is drawn when the board is built; else, from 10 on, two colours as the
    /// smaller plus ten times the larger. Some kinds keep a counter here.
    /// </summary>
    public int c { get => item2; set => item2 = value; }

    /// <summary>The number of its <see cref="Kind"/>.</summary>
    public int t { get => item3; set => item3 = value; }

    [Newtonsoft.Json.JsonIgnore]
    public BubbleType Kind { get => (BubbleType)t; set => t = (int)value; }
}
