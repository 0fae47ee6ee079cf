namespace Orbolo;

/// <summary>Lets fall what hangs on nothing. Its lists hand over what the other phases work on.</summary>
public partial class DropPump : GamePump
{
    public List<BubbleSet> dropBubbleSets { get; private set; } = [];
    public List<BubbleSet> wingBubbleSets { get; private set; } = [];
    internal readonly List<BubbleHandler> fairies = [];
    internal readonly List<BubbleHandler> orbBubbles = [];
    internal readonly List<BubbleSet> generatorSets = [];

    public override PUMP_STATE State => PUMP_STATE.DROP;

    public override GamePump Next() => this;
}
