/*
 * Finds a non-public method by name through reflection and invokes it. The public entry points
 * only choose the type, the target and the wording of the error; Call does the search.
 */
using System.Reflection;

namespace ZelqModule.Utility;

/// <summary>Calls operations that aren't public by their name, for tests and tools. Of several with one name the first is called.</summary>
public static class PrivateInvoker
{
    public static object? Invoke(object targetInstance, string identifier, params object?[] parameters) =>
        Call(targetInstance.GetType(), targetInstance, "Method", identifier, parameters);

    public static object? InvokeStatic(Type targetType, string identifier, params object?[] parameters) =>
        Call(targetType, null, "Method", identifier, parameters);

    public static object? InvokeStatic<T>(string identifier, params object?[] parameters) =>
        Call(typeof(T), null, "Static method", identifier, parameters);

    [NonTryCatchable]
    static object? Call(Type type, object? target, string kind, string identifier, object?[] parameters)
    {
        // A null target means a static method. Public methods aren't searched, and neither are
        // private ones declared in a base class.
        var side = target is null ? BindingFlags.Static : BindingFlags.Instance;
        var method = type.GetMethods(BindingFlags.NonPublic | side).FirstOrDefault(method => method.Name == identifier)
            ?? throw new MissingMethodException($"{kind} with identifier '{identifier}' not found in {type.Name}.");
        // An exception thrown by the method arrives wrapped in a TargetInvocationException; a void
        // method gives null.
        return method.Invoke(target, parameters);
    }
}
