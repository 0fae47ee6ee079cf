/*
 * Calls the method that a clip event names, through reflection, on each component of the
 * animator's object that has it. Send looks it up with MethodOf, fits the event's argument to its
 * parameter with ArgumentFor, and logs what is thrown, so that one component's exception doesn't
 * keep the others from their call.
 */
using System.Globalization;
using System.Reflection;

namespace Orbolo.Engine;

/// <summary>Calls operations by name, for clips.</summary>
static class ClipCalls
{
    /// <summary>
    /// A null is kept too, so a type without the method is searched only once.
    /// </summary>
    static readonly Dictionary<(Type, string), MethodInfo?> methods = [];

    internal static void Send(Animator animator, ClipEvent call)
    {
        var isHeard = false;
        var components = animator.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (MethodOf(component.GetType(), call.Method) is not { } method)
                continue;
            isHeard = true;
            try
            {
                var result = method.Invoke(component, method.GetParameters() is [var parameter]
                    ? [ArgumentFor(parameter.ParameterType, call)]
                    : null);
                if (result is Task task)
                    task.Forget();
            }
            catch (TargetInvocationException exception)
            {
                EngineLog.Exception(exception.InnerException!, component);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, component);
            }
        }
        if (!isHeard)
            EngineLog.Warning($"{animator}: no component has the operation \"{call.Method}\" that a clip calls.");
    }

    static object? ArgumentFor(Type wanted, ClipEvent call)
    {
        if (wanted == typeof(ClipEvent))
            return call;
        if (wanted == typeof(string))
            return call.Text;
        // An argument of 3 becomes 3f for a float parameter; with no argument, a value type gets
        // its default, such as 0, and a class null.
        return call.Argument is IConvertible number ? Convert.ChangeType(number, wanted, CultureInfo.InvariantCulture)
            : wanted.IsValueType ? Activator.CreateInstance(wanted) : call.Argument;
    }

    static MethodInfo? MethodOf(Type type, string name)
    {
        if (methods.TryGetValue((type, name), out var known))
            return known;
        MethodInfo? found = null;
        // The most derived class wins. DeclaredOnly at each level also finds private methods of
        // base classes, which a single search would miss.
        for (var at = type; at is not null && at != typeof(Component) && found is null; at = at.BaseType)
            found = at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .FirstOrDefault(method => method.Name == name && method.GetParameters().Length <= 1);
        return methods[(type, name)] = found;
    }
}
