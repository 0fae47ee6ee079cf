namespace ZelqModule.ObjectPooling;

/// <summary>The pools that exist from the start: the table "ObjectPoolingPresets", which may be missing.</summary>
public sealed class ObjectPoolingPresets
{
    public const string AssetName = "ObjectPoolingPresets";

    public PresetPoolTemplate[] presets = [];

    public static ObjectPoolingPresets? Load() =>
        DataFile.Load(AssetName) is { } text ? Json.Default.Read<ObjectPoolingPresets>(text) : null;
}

public sealed class PresetPoolTemplate
{
    /// <summary>The pool's name; blank to name it after its template.</summary>
    public string? name;

    /// <summary>The name of the template.</summary>
    public string template = "";

    /// <summary>How many objects wait from the start.</summary>
    public int initialCount;
}
