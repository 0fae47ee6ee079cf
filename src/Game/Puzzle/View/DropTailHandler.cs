namespace Orbolo;

/// <summary>The tail of a dropped bubble that charges a booster.</summary>
public partial class DropTailHandler : Component
{
}
