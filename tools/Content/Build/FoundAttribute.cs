using System.Reflection;
using System.Runtime.CompilerServices;

namespace Orbolo.Content;

/// <summary>
/// Marks a static method that makes an <see cref="Atlas"/> or a <see cref="Step"/>, or several: the build finds it, so that no list
/// has to name it. Its parameters may be the content's folder (a text) and the <see cref="Art.Icons"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class FoundAttribute([CallerFilePath] string file = "") : Attribute
{
    const string ProjectFolder = "/content/";

    string File { get; } = file[ProjectFolder.Length..];

    /// <summary>What all marked methods of that kind make, each with the source file of its method.</summary>
    public static IEnumerable<(T Made, string File)> All<T>(params object[] arguments) =>
        from type in typeof(FoundAttribute).Assembly.GetTypes().OrderBy(type => type.Name, StringComparer.Ordinal)
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        let mark = method.GetCustomAttribute<FoundAttribute>()
        where mark != null && (method.ReturnType == typeof(T) || method.ReturnType.IsAssignableTo(typeof(IEnumerable<T>)))
        let values = method.GetParameters().Select(parameter => arguments.First(parameter.ParameterType.IsInstanceOfType))
        let result = method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [.. values], null)
        from made in result as IEnumerable<T> ?? [(T)result]
        select (made, mark.File);
}
