namespace Orbolo.Engine;

/// <summary>Materials that are known by name: <c>Assets.Load&lt;Material&gt;("Grey")</c>. The game adds its own at the start.</summary>
public static class Materials
{
    static readonly Dictionary<string, Material> all = [];

    public static void Add(Material material) => all[material.Name] = material;

    /// <summary>The material, or null. A path counts by its last part.</summary>
    public static Material? Find(string name) => all.GetValueOrDefault(name[(name.LastIndexOf('/') + 1)..]);

    internal static void Reset()
    {
        all.Clear();
        Assets.AddMade(Find);
    }
}
