namespace Orbolo.Content;

/// <summary>A font of the game.</summary>
/// <param name="Drawn">The characters whose glyphs are drawn in advance.</param>
sealed record FontSource(string Name, string Path, string Drawn, params string[] Fallbacks);
