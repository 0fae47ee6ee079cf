namespace Orbolo;

/// <summary>The turning overlay of a black hole.</summary>
public partial class BlackholeHandler : Component
{
}
