namespace ZelqPlatform.RemoteSolver;

/// <summary>Turns "1-3,7" into "1,2,3,7". What is no number and no range is dropped.</summary>
[NonTryCatchable]
public sealed class LevelIndicatorExpander(string indicator)
{
    public string ExpandToSingleString() => string.Join(",", indicator.Split(',').SelectMany(Expand));

    /// <summary>One empty text when there is no level.</summary>
    public List<string> ExpandToList() => [.. ExpandToSingleString().Split(',')];

    static IEnumerable<int> Expand(string item) => item.Split('-') switch
    {
        [var one] when int.TryParse(one, out var level) => [level],
        [var from, var to] when int.TryParse(from, out var first) && int.TryParse(to, out var last) && first <= last =>
            Enumerable.Range(first, last - first + 1),
        _ => [],
    };
}
