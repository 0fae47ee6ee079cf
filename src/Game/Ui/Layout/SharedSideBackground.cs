namespace Orbolo;

/// <summary>Covers the strips beside the column on a wide screen.</summary>
public partial class SharedSideBackground : Component;
