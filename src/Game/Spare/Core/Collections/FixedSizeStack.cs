/*
 * Keeps the elements in an array from the oldest at index 0 to the newest at top, where -1 means
 * empty; pushing, popping and enumerating all rely on that order.
 */
namespace ZelqModule.Utility;

/// <summary>A stack that keeps the latest elements: a push onto a full one drops the oldest.</summary>
public class FixedSizeStack<T>(int size) : IEnumerable<T>
{
    readonly T[] items = new T[size];
    int top = -1;

    public int Count => top + 1;

    public int Push(T item)
    {
        // When full, the rest moves down over the oldest and top stays: with size 3, pushing 4
        // onto 1, 2, 3 leaves 2, 3, 4.
        if (top == items.Length - 1)
            Array.Copy(items, 1, items, 0, top);
        else
            top++;
        items[top] = item;
        return ZelqConstants.Success;
    }

    public T Pop()
    {
        var item = Top();
        // The slot is emptied so that the array doesn't keep a popped object alive.
        items[top--] = default!;
        return item;
    }

    public T Peek() => Top();

    [NonTryCatchable]
    T Top() => top >= 0 ? items[top] : throw new InvalidOperationException("Stack is empty.");

    public int Clear()
    {
        // Count derives from top, so the slots must be cleared before top is reset.
        Array.Clear(items, 0, Count);
        top = -1;
        return ZelqConstants.Success;
    }

    public bool Contains(T item)
    {
        for (var i = 0; i <= top; i++)
            if (items[i]!.Equals(item))
                return true;
        return false;
    }

    /// <summary>From the newest to the oldest.</summary>
    [NonTryCatchable]
    public IEnumerator<T> GetEnumerator()
    {
        for (var i = top; i >= 0; i--)
            yield return items[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
