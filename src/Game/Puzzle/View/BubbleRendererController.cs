namespace Orbolo;

/// <summary>What a cover hides of the bubble under it.</summary>
public partial class BubbleRendererController : Component
{
}
