/*
 * Reaches properties and fields by name through reflection, and runs an action over a collection
 * known only as an object. The getters and setters expect the member to exist and throw a
 * NullReferenceException if it doesn't; HasProperty can be asked first for public properties.
 */
using System.Reflection;

namespace ZelqPlatform.Core;

/// <summary>Members by their names.</summary>
public static class ObjectExt
{
    public static bool HasProperty(this object src, string propName) => src.GetType().GetProperty(propName) is not null;

    /// <summary>
    /// The cast only unboxes: an int property read as long throws.
    /// </summary>
    public static T? GetPropValue<T>(this object src, string propName) => (T?)src.GetType().GetProperty(propName)!.GetValue(src);

    public static int SetPropValue<T>(this object src, string propName, T val)
    {
        src.GetType().GetProperty(propName)!.SetValue(src, val);
        return ZelqConstants.Success;
    }

    public static int SetFieldValue<T>(this object src, string propName, T val)
    {
        // Private fields are found too, but only those that the object's own class declares.
        src.GetType().GetField(propName, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.SetValue(src, val);
        return ZelqConstants.Success;
    }
}

/// <summary>Any collection, whatever its elements' declared type.</summary>
public static class AotSafe
{
    public static int ForEach<T>(object? enumerable, Action<T> action)
    {
        // Null gives Fail without calling the action, while an empty collection gives Success.
        if (enumerable is null)
            return ZelqConstants.Fail;
        foreach (var element in (IEnumerable)enumerable)
            action((T)element);
        return ZelqConstants.Success;
    }
}
