namespace Orbolo;

/// <summary>Marks an object whose pictures are set while running.</summary>
public sealed class DoNotSerializeSprite : Component;
