namespace Orbolo;

/// <summary>What one kind of strike likes to hit. A table of the designers.</summary>
public class BubbleStrikePrioritySO
{
    /// <summary>By the number of neighbours with the same colour.</summary>
    public List<float> neighborWeight = [];

    /// <summary>What isn't listed is never struck by choice; that goes for covers too.</summary>
    public List<PriortyEntry> priorityEntryList = [];

    public struct PriortyEntry
    {
        public BubbleType type;
        public float priorityValue;
    }
}
