/*
 * Sorts the arguments into a queue of words and a table of options, from which the caller takes
 * what it expects. Words come out in their order, options by name in any order. End belongs after
 * the last of these calls, as it refuses whatever is left.
 */
namespace Orbolo.Server;

/// <summary>Words, and options of the form "--name value" anywhere between them. What makes no sense is a <see cref="Refusal"/>.</summary>
public sealed class CommandLine
{
    readonly Queue<string> words = [];
    readonly Dictionary<string, string> options = [];

    public CommandLine(params string[] args)
    {
        // An option takes the next argument whatever it looks like, and a repeated one keeps its
        // last value. A single dash makes no option, so the count in "gift ab12 ITEM -5" is a
        // word.
        for (var i = 0; i < args.Length; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal))
                words.Enqueue(args[i]);
            else if (i + 1 < args.Length)
                options[args[i]] = args[++i];
            else
                throw new Refusal($"{args[i]} needs a value.");
        }
    }

    public bool HasWords => words.Count > 0;

    public string Word(string what) => words.TryDequeue(out var word) ? word : throw new Refusal($"{what} is missing.");

    public string? Option(string name) => options.Remove(name, out var value) ? value : null;

    /// <summary>Refuses what nobody has asked for.</summary>
    public void End()
    {
        if (words.Concat(options.Keys).FirstOrDefault() is { } extra)
            throw new Refusal($"What is {extra} for?");
    }

    public static int Number(string text, int least, int most) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most
            ? number
            : throw new Refusal($"{text} is no number from {least} to {most}.");
}
