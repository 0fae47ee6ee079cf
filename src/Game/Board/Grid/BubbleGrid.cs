namespace Orbolo;

/// <summary>The board of a level: a layer of bubbles and a layer of covers over them.</summary>
public partial class BubbleGrid : Component
{
}
