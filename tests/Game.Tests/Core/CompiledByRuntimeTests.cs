/*
 * Has the runtime compile the methods of three assemblies ahead of use, so that invalid method
 * bodies show up here and not at their first call. It walks the types and their declared methods,
 * asks Arguments for concrete types where code is generic, and gathers the faults so that one run
 * lists them together. Generic methods for which Fitting finds no type are passed over.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Orbolo.Woven;

namespace Orbolo.Tests.Core;

public class CompiledByRuntimeTests
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    [Fact]
    public void The_runtime_accepts_every_woven_method()
    {
        var faults = new List<string>();
        Assembly[] woven = [typeof(Boundary).Assembly, typeof(Orbolo.Device.AppInfo).Assembly, typeof(Kinds).Assembly];
        foreach (var type in woven.SelectMany(assembly => assembly.GetTypes()))
            foreach (var method in type.GetMethods(Declared).Where(method => !method.IsAbstract && method.GetMethodBody() is not null))
            {
                try
                {
                    if (Arguments(method) is { } arguments)
                        RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
                }
                catch (Exception exception)
                {
                    faults.Add($"{type}.{method.Name}: {exception.GetType().Name}: {exception.Message}");
                }
            }
        Assert.Empty(faults);
    }

    /// <summary>Types to compile generic code for; null where no simple type fits.</summary>
    static RuntimeTypeHandle[]? Arguments(MethodInfo method)
    {
        // PrepareMethod wants the type's arguments first and the method's after them. Code that
        // isn't generic yields an empty array, not null, and so is still compiled.
        var open = method.DeclaringType!.GetGenericArguments().Concat(method.IsGenericMethod ? method.GetGenericArguments() : []).ToArray();
        var closed = open.Select(Fitting).ToArray();
        return closed.Contains(null) ? null : [.. closed.Select(type => type!.TypeHandle)];
    }

    static Type? Fitting(Type parameter)
    {
        var constraints = parameter.GetGenericParameterConstraints();
        // A constraint that itself mentions a type parameter, such as IComparable<T>, can't be
        // checked against a candidate on its own.
        if (constraints.Any(constraint => constraint.ContainsGenericParameters))
            return null;
        var isStruct = parameter.GenericParameterAttributes.HasFlag(GenericParameterAttributes.NotNullableValueTypeConstraint);
        // Order matters, as the first match wins: object for an unconstrained parameter, int for a
        // struct, DayOfWeek for an enumeration. The assembly's own types come last and serve
        // constraints to its interfaces.
        Type[] candidates =
        [
            typeof(object), typeof(int), typeof(DayOfWeek), typeof(string), typeof(List<int>),
            .. constraints.Where(constraint => !constraint.IsInterface),
            .. parameter.Assembly.GetTypes().Where(type => !type.IsAbstract && !type.ContainsGenericParameters),
        ];
        // A struct constraint also sets the default constructor flag, yet GetConstructor finds
        // none for a type like int. The constructor is therefore only looked for when the
        // parameter isn't a struct.
        return candidates.FirstOrDefault(candidate => constraints.All(constraint => constraint.IsAssignableFrom(candidate))
            && (!isStruct || candidate.IsValueType)
            && (isStruct || !parameter.GenericParameterAttributes.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint)
                || !candidate.IsAbstract && candidate.GetConstructor([]) is not null));
    }
}
