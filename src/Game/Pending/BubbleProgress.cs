namespace Orbolo;

/// <summary>The score bar of a level.</summary>
public class BubbleProgress : Component
{
}
