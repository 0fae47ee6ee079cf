using System.Reflection;

namespace Orbolo.Engine;

/// <summary>
/// A small program that colours pixels. <c>NAME.glsl</c> holds one function, <c>vec4 shade()</c>, which answers a colour
/// multiplied by its alpha. It can read:
/// <list type="bullet">
/// <item><c>picture</c>, the texture, and <c>uv</c>, the place on it;</item>
/// <item><c>tint</c>, the graphic's colour;</item>
/// <item><c>fx</c>, the four effect numbers of the vertex; for pictures <c>fx.xy</c> is the place in the picture, from
/// (0, 0) at the lower left to (1, 1), and <c>pictureAt(place)</c> answers the colour at another one;</item>
/// <item><c>world</c>, the place in the world;</item>
/// <item><c>time</c>, seconds of play;</item>
/// <item>the uniforms it declares, which materials set by name.</item>
/// </list>
/// </summary>
public sealed class Shader
{
    static readonly Dictionary<string, Shader> all = [];

    /// <summary>Draws in place of one that is missing.</summary>
    readonly bool isStandIn;

    Shader(string name, string? source) => (Name, Source, isStandIn) = (name, source ?? ReadOwn("sprite")!, source is null);

    public string Name { get; }

    internal string Source { get; }

    /// <summary>The form in which the graphics card runs it; null before the first drawing.</summary>
    internal object? Program { get; set; }

    /// <summary>
    /// Looks in the folder "shaders" of the content, then among the engine's
    /// own. A missing one is logged, and pictures are drawn plainly.
    /// </summary>
    public static Shader Get(string name)
    {
        lock (all)
        {
            if (all.TryGetValue(name, out var known))
                return known;
            var source = Read(name);
            if (source is null)
                EngineLog.Error($"There is no shader \"{name}\". Pictures that ask for it are drawn plainly.");
            return all[name] = new(name, source);
        }
    }

    /// <summary>As <see cref="Get"/>, for who can do without: null when it is missing.</summary>
    public static Shader? Find(string name)
    {
        lock (all)
        {
            if (all.TryGetValue(name, out var known))
                return known.isStandIn ? null : known;
            return Read(name) is { } source ? all[name] = new(name, source) : null;
        }
    }

    static string? Read(string name) => ReadContent(name) ?? ReadOwn(name);

    static string? ReadContent(string name)
    {
        var path = Path.Combine(Storage.ContentFolder, "shaders", name + ".glsl");
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    static string? ReadOwn(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"shaders/{name}.glsl");
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }

    public override string ToString() => Name;
}
