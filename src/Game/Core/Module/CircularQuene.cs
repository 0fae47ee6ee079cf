namespace ZelqModule.Core;

/// <summary>A list that drops its oldest entry when it grows beyond <see cref="MaxCount"/>.</summary>
public class CircularQuene<T>(int maxCount) : List<T>
{
    /// <summary>Lowering it doesn't shorten the list; each later <see cref="Add"/> removes one entry at most.</summary>
    public int MaxCount { get; set; } = maxCount;

    public new int Add(T variable)
    {
        base.Add(variable);
        if (Count > MaxCount)
            RemoveAt(0);
        return ZelqConstants.Success;
    }

    /// <summary>Takes the newest entry.</summary>
    public T Pop()
    {
        var newest = this[Count - 1];
        RemoveAt(Count - 1);
        return newest;
    }
}
