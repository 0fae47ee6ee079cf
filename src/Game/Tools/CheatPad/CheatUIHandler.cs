namespace Orbolo;

/// <summary>A place for the developers' panel.</summary>
public class CheatUIHandler : Component;
