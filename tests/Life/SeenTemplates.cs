namespace Orbolo.Life;

/// <summary>Finds out which templates were never on the screen.</summary>
sealed class SeenTemplates
{
    readonly HashSet<string> seen = [];
    readonly List<(string Name, GameObject Made)> hidden = [];

    internal SeenTemplates() => Template.Made += (template, made) =>
    {
        if (!seen.Contains(template.Name))
            hidden.Add((template.Name, made));
    };

    /// <summary>Once a frame.</summary>
    internal void Look()
    {
        foreach (var (name, made) in hidden)
        {
            if (made.IsAlive() && made.ActiveInHierarchy)
                seen.Add(name);
        }
        hidden.RemoveAll(waiting => !waiting.Made.IsAlive() || seen.Contains(waiting.Name));
    }

    internal void Print()
    {
        var unseen = Templates.All.Select(static template => template.Name).Except(seen).Order(StringComparer.Ordinal).ToList();
        Console.WriteLine($"\nTemplates that were never shown, {unseen.Count} of {Templates.All.Count}:");
        foreach (var line in unseen.Chunk(5))
            Console.WriteLine(string.Join(", ", line));
    }
}
