namespace Orbolo;

/// <summary>The view of an orb.</summary>
public partial class OrbHandler : Component
{
}
