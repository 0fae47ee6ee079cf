namespace Orbolo;

/// <summary>Keeps a text in the player's language.</summary>
public class LocalizationText : Component;
