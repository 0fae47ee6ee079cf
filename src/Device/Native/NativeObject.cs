using System.Reflection;

namespace Orbolo.Device;

/// <summary>
/// A class or an object of the phone's system, called by name as the game's phone code does:
/// <c>NativeObject.Class("android.os.Build$VERSION").Get&lt;int&gt;("SDK_INT")</c>.
/// </summary>
public sealed class NativeObject
{
    const BindingFlags Members = BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    readonly Type type;
    readonly object? target;

    NativeObject(Type type, object? target) => (this.type, this.target) = (type, target);

    /// <summary>The class itself, for its static members.</summary>
    public static NativeObject Class(string name) => new(NativeClasses.Find(name), null);

    /// <summary>A new object of the class.</summary>
    public static NativeObject New(string name, params object?[] arguments)
    {
        var type = NativeClasses.Find(name);
        return new(type, Activator.CreateInstance(type, Unwrap(arguments)));
    }

    internal static NativeObject Of(object target) => new(target.GetType(), target);

    public bool Has(string method) => type.GetMethods(Members).Any(known => known.Name == method);

    public void Call(string method, params object?[] arguments) => Invoke(method, arguments);

    /// <summary>Objects come back as a <see cref="NativeObject"/>, or null for none.</summary>
    public T Call<T>(string method, params object?[] arguments) => Wrap<T>(Invoke(method, arguments));

    public T Get<T>(string field) =>
        Wrap<T>((type.GetField(field, Members) ?? throw new MissingFieldException(type.Name, field)).GetValue(target));

    object? Invoke(string name, object?[] arguments)
    {
        var method = type.GetMethods(Members)
            .FirstOrDefault(method => method.Name == name && method.GetParameters().Length == arguments.Length)
            ?? throw new MissingMethodException(type.Name, name);
        return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, Unwrap(arguments), null);
    }

    static T Wrap<T>(object? value) =>
        typeof(T) != typeof(NativeObject) ? (T)value! : value is null ? default! : (T)(object)Of(value);

    static object?[] Unwrap(object?[] arguments) =>
        [.. arguments.Select(argument => argument is NativeObject native ? native.target : argument)];
}
