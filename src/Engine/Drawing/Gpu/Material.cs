namespace Orbolo.Engine;

/// <summary>How a graphic meets what is already drawn. All colours are multiplied by alpha beforehand.</summary>
public enum Blend
{
    /// <summary>Covers by its alpha. A shader that writes alpha 0 adds light.</summary>
    Normal,

    /// <summary>Takes away by its alpha, as a hole in a curtain.</summary>
    Erase,

    /// <summary>Keeps what is there only where this has alpha.</summary>
    Keep,
}

/// <summary>
/// A shader with its settings. Graphics that share a material also
/// share its changes; take a <see cref="Copy"/> to change one alone.
/// </summary>
public sealed class Material(string name, Shader shader)
{
    /// <summary>What pictures are drawn with when nothing else is said.</summary>
    public static readonly Material Default = new("Default", Shader.Get("sprite"));

    internal List<(string Name, Vector4 Value)> Values { get; } = [];
    internal List<(string Name, Texture Value)> Textures { get; } = [];

    public string Name { get; set; } = name;

    public Shader Shader { get; set; } = shader;

    public Blend Blend { get; set; }

    /// <summary>Sets a uniform by its name in the shader: <c>material.Set("amount", 0.5f)</c>. Those that nobody sets are 0.</summary>
    public Material Set(string key, float value) => Set(key, new Vector4(value, 0, 0, 0));

    public Material Set(string key, Tint value) => Set(key, value.AsVector());

    public Material Set(string key, Vector2 value) => Set(key, new Vector4(value, 0, 0));

    public Material Set(string key, Vector4 value) => Set(Values, key, value);

    public Material Set(string key, Texture value) => Set(Textures, key, value);

    Material Set<T>(List<(string Name, T Value)> uniforms, string key, T value)
    {
        for (var i = 0; i < uniforms.Count; i++)
            if (uniforms[i].Name == key)
            {
                uniforms[i] = (key, value);
                return this;
            }
        uniforms.Add((key, value));
        return this;
    }

    /// <summary>Moves a texture: the uniform is called after it, such as <c>_ShineTexOffset</c>.</summary>
    public Material SetOffset(string texture, Vector2 offset) => Set(OffsetKeys.GetOrAdd(texture, static key => key + "Offset"), offset);

    static readonly System.Collections.Concurrent.ConcurrentDictionary<string, string> OffsetKeys = [];

    public float GetFloat(string key) => GetVector(key).X;

    public Tint GetTint(string key) => GetVector(key);

    public Vector4 GetVector(string key)
    {
        foreach (var (name, value) in Values)
            if (name == key)
                return value;
        return default;
    }

    public Texture? GetTexture(string key)
    {
        foreach (var (name, value) in Textures)
            if (name == key)
                return value;
        return null;
    }

    public bool Has(string key)
    {
        // Texts ask for each letter, so no search that needs a closure.
        foreach (var (name, _) in Values)
            if (name == key)
                return true;
        return GetTexture(key) is not null;
    }

    public Material Copy()
    {
        var copy = new Material(Name, Shader) { Blend = Blend };
        copy.Values.AddRange(Values);
        copy.Textures.AddRange(Textures);
        return copy;
    }

    public override string ToString() => Name;
}
