namespace Orbolo.Data;

/// <summary>A kind that a random-assist bubble may become, and its weight among the others.</summary>
public class RandomAssistsInfo : ZeroFormattableBase<RandomAssistsInfo, BubbleType, int>
{
    public RandomAssistsInfo() { }

    public RandomAssistsInfo(BubbleType type, int probability) => (this.type, this.probability) = (type, probability);

    public BubbleType type { get => item0; set => item0 = value; }

    public int probability { get => item1; set => item1 = value; }
}
