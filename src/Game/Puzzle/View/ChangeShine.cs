namespace Orbolo;

/// <summary>The shine of the launcher's swap control.</summary>
public partial class ChangeShine : Component
{
}
