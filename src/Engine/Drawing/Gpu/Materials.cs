namespace Orbolo.Engine;

/// <summary>
/// Materials that are asked for by name, with <c>Assets.Load&lt;Material&gt;("GrayscaleUI")</c>. Each is made when it is first
/// wanted, and shared.
/// </summary>
public static class Materials
{
    static readonly Dictionary<string, Func<Material>> makers = [];

    public static void Define(string name, Func<Material> make) => makers[name] = make;

    internal static void Reset()
    {
        makers.Clear();
        foreach (var name in (string[])["GrayscaleUI", "GrayscaleSprite"])
            Define(name, () => new(name, Shader.Get("grayscale")));
        Assets.AddMade(name => makers.GetValueOrDefault(name)?.Invoke(), _ => makers.Keys);
    }
}
