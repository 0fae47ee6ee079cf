/*
 * Pairs a bubble with the cover on its cell, if there is one, and reads the position from the
 * bubble's record at each call.
 */
namespace Orbolo;

/// <summary>A bubble and the cover on its cell, which fall and fly together.</summary>
public readonly struct BubbleSet
{
    public BubbleSet(BubbleHandler bubble, BubbleHandler? cover)
    {
        // X and Y go through the bubble unchecked, so null is refused here.
        if (bubble == null)
            throw new ArgumentNullException(nameof(bubble), "BubbleSet.ctor::bubble must be not null");
        Rizuzi = bubble;
        Cover = cover;
    }

    public BubbleHandler Rizuzi { get; }
    public BubbleHandler? Cover { get; }

    public int X => Rizuzi.bubbleInfo.x;
    public int Y => Rizuzi.bubbleInfo.y;

    public void Deconstruct(out BubbleHandler bubble, out BubbleHandler? cover) => (bubble, cover) = (Rizuzi, Cover);

    public int GetCount() => Cover == null ? 1 : 2;
}
