namespace Orbolo;

/// <summary>The panel with the level's goal.</summary>
public partial class MissionHandler : Component
{
}
