namespace Orbolo;

/// <summary>The view of a butterfly.</summary>
public partial class ButterflyHandler : Component
{
}
