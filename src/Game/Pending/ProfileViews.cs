namespace Orbolo;

/// <summary>A player's picture with its frame.</summary>
public class ProfilePrefab : Component;

/// <summary>A player's name with its decoration.</summary>
public class NameDecoView : Component;
