namespace Orbolo;

/// <summary>Shows the moves that a bubble adds, one fewer each turn.</summary>
public partial class BonusMoveBubbleHandler : Component
{
}
