namespace ZelqPlatform.Core;

/// <summary>A list that forgets its oldest element when it is full.</summary>
public class CircularQuene<T>(int maxCount) : List<T>
{
    /// <summary>A smaller one doesn't shorten the list by itself.</summary>
    public int MaxCount { get; set; } = maxCount;

    public new int Add(T variable)
    {
        base.Add(variable);
        if (Count > MaxCount)
            RemoveAt(0);
        return ZelqConstants.Success;
    }

    /// <summary>Takes the newest element out.</summary>
    public T? Pop()
    {
        var newest = this[^1];
        RemoveAt(Count - 1);
        return newest;
    }
}
