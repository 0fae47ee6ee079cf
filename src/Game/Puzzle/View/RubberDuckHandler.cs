namespace Orbolo;

/// <summary>The view of a rubber duck.</summary>
public partial class RubberDuckHandler : Component
{
}
