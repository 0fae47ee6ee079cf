namespace Orbolo;

/// <summary>The bubble recycler beside the launcher.</summary>
public class BubbleRecyclerView : Component
{
}
