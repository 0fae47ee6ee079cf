namespace Orbolo;

/// <summary>The changes of one stroke, in their order.</summary>
public sealed class EditCommand
{
    public enum CommandType { CREATE = 0, REMOVE = 1 }

    /// <summary>A record was put into a cell, or taken out.</summary>
    public sealed class BubbleWrapper
    {
        public readonly CommandType Type;

        /// <summary>0 for the layer of pieces, -1 for that of covers.</summary>
        public readonly int Depth;

        public readonly Data.Rizuzi Rizuzi = new();

        public BubbleWrapper(CommandType type, int depth, int x, int y, int t, int c)
        {
            Type = type;
            Depth = depth;
            Set(x, y, t, c);
        }

        public ZelqResult Set(int x, int y, int t, int c)
        {
            Rizuzi.x = x;
            Rizuzi.y = y;
            Rizuzi.t = t;
            Rizuzi.c = c;
            return ZelqResult.Success;
        }
    }

    public readonly List<BubbleWrapper> Bubbles = [];

    /// <summary>The stroke put this record into its cell, or took it out.</summary>
    public bool Has(int depth, Data.Rizuzi? target) => target is not null && Bubbles.Exists(entry =>
        entry.Depth == depth
        && (entry.Rizuzi.x, entry.Rizuzi.y, entry.Rizuzi.t, entry.Rizuzi.c) == (target.x, target.y, target.t, target.c));
}
