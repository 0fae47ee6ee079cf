/*
 * Runs an action on each item; a null action still walks the whole source.
 */
namespace ZelqModule.Utility;

public static partial class EnumerableExtension
{
    public static int ForEach<T>(this IEnumerable<T> source, Action<T>? action)
    {
        foreach (var item in source)
            action?.Invoke(item);
        return ZelqConstants.Success;
    }
}
