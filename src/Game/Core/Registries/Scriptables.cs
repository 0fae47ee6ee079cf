namespace ZelqModule.ResourceCacheSystem;

/// <summary>A registry of pictures: whole atlases, in which names are looked for, and single pictures.</summary>
public sealed class SpriteCacheScriptable
{
    public SpriteAtlas[] atlases = [];
    public Sprite[] sprites = [];
}

public sealed class MaterialCacheScriptable
{
    public Material[] materials = [];
}

public sealed class GUIStyleCacheScriptable
{
    public GUIStyle[] guiStyles = [];
}
