namespace Orbolo;

/// <summary>Sends small flying objects from a bubble to others.</summary>
public partial class FairyHandler : Component
{
}
