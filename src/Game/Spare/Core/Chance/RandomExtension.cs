using System.Reflection;

namespace ZelqModule.Utility;

public static class RandomExtension
{
    static readonly MethodInfo shallowCopy = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>A random source in the same state, which yields the same numbers from here on.</summary>
    public static Random DeepClone(this Random source) => (Random)Copy(source, new(ReferenceEqualityComparer.Instance));

    /// <summary>The state is private to the platform: nested objects and tables of numbers.</summary>
    [NonTryCatchable]
    static object Copy(object original, Dictionary<object, object> copies)
    {
        if (copies.TryGetValue(original, out var known))
            return known;

        var copy = original is Array table ? table.Clone() : shallowCopy.Invoke(original, null)!;
        copies[original] = copy;
        foreach (var field in copy.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (!field.FieldType.IsPrimitive && field.GetValue(copy) is { } state)
                field.SetValue(copy, Copy(state, copies));
        return copy;
    }
}
