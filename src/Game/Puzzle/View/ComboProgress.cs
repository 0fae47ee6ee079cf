namespace Orbolo;

/// <summary>The gauge of a booster that charges during a level.</summary>
public partial class ComboProgress : Component
{
}
