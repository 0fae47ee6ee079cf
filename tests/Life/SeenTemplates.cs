/*
 * Listens to every making of an object from a template and notes the template's name once such an
 * object is active in the hierarchy. The constructor's handler only queues objects of unseen
 * templates; Look turns the queue into names in the set, and Print compares the set with all
 * templates and with the reasons in Unmet. The set is the caller's own, so names it already holds
 * count as seen.
 */
namespace Orbolo.Life;

/// <summary>Finds out which templates were never on the screen.</summary>
sealed class SeenTemplates
{
    readonly HashSet<string> seen;
    readonly List<(string Name, GameObject Made)> hidden = [];

    /// <param name="seen">Grows.</param>
    internal SeenTemplates(HashSet<string> seen)
    {
        this.seen = seen;
        Template.Made += (template, made) =>
        {
            if (!seen.Contains(template.Name))
                hidden.Add((template.Name, made));
        };
    }

    /// <summary>Once a frame.</summary>
    internal void Look()
    {
        foreach (var (name, made) in hidden)
        {
            if (made.IsAlive() && made.ActiveInHierarchy)
                seen.Add(name);
        }
        // This waits until the loop is over, because a list must not lose items while it is walked
        // through. One sighting frees all queued objects of that name, and dead ones go too.
        hidden.RemoveAll(waiting => !waiting.Made.IsAlive() || seen.Contains(waiting.Name));
    }

    /// <summary>Sorts what was never on the screen by the reason, and hands over what contradicts the table of reasons.</summary>
    internal void Print(Action<string> noteFault)
    {
        var all = Templates.All.Select(static template => template.Name).Distinct().ToList();
        var unseen = all.Except(seen)
            .Order(StringComparer.Ordinal)
            .ToLookup(static name => Unmet.ReasonOf(name) ?? "this player didn't get there");
        Console.WriteLine($"\nTemplates that were never shown, {unseen.Sum(static group => group.Count())} of {all.Count}:");
        foreach (var group in unseen.OrderBy(static group => group.Key))
        {
            Console.WriteLine($"\n{group.Key} ({group.Count()}):");
            foreach (var line in group.Chunk(5))
                Console.WriteLine(string.Join(", ", line));
        }
        foreach (var name in seen.Where(static name => Unmet.ReasonIn(Unmet.Never, name) is not null))
            noteFault($"The template {name} was shown, though it is listed as \"{Unmet.ReasonOf(name)}\".");
        var listed = Unmet.Never.Concat(Unmet.Seldom).SelectMany(static group => group.Names);
        // An entry with a star holds as long as it covers at least one template.
        foreach (var name in listed.Where(name => !all.Exists(template => Unmet.Covers(name, template))))
            noteFault($"There is no template {name} any more.");
    }
}
