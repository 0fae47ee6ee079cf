namespace Orbolo;

/// <summary>The charge of the bubble recycler during a level.</summary>
public partial class BubbleRecyclerState
{
}
