namespace Orbolo;

/// <summary>Pages the lobby sideways; there is no lobby.</summary>
public class ScrollPage : Component;
