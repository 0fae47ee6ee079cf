namespace Orbolo;

/// <summary>Marks a cell that the aimed shot would reach.</summary>
public partial class GuideArea : Component
{
}
