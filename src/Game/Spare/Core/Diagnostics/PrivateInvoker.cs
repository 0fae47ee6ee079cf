/*
 * Finds a non-public method by reflection and runs it. The public entries differ in how they name
 * the type and in the wording of the error; all end in Call, which throws MissingMethodException
 * if the search finds nothing.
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

    /// <summary>
    /// A static class can't be a type argument; for one, use the overload that takes a Type.
    /// </summary>
    public static object? InvokeStatic<T>(string identifier, params object?[] parameters) =>
        Call(typeof(T), null, "Static method", identifier, parameters);

    [NonTryCatchable]
    static object? Call(Type type, object? target, string kind, string identifier, object?[] parameters)
    {
        // A missing target is what marks the call as static.
        var method = GetMethodByIdentifier(type, identifier, isStatic: target is null)
            ?? throw new MissingMethodException($"{kind} with identifier '{identifier}' not found in {type.Name}.");
        // An exception from the called method arrives wrapped in a TargetInvocationException; a
        // void method gives null.
        return method.Invoke(target, parameters);
    }

    /// <summary>
    /// Public methods aren't searched, nor are private ones that a base class declares.
    /// </summary>
    [NonTryCatchable]
    static MethodInfo? GetMethodByIdentifier(Type targetType, string identifier, bool isStatic) => targetType
        .GetMethods(BindingFlags.NonPublic | (isStatic ? BindingFlags.Static : BindingFlags.Instance))
        .FirstOrDefault(method => method.Name == identifier);
}
