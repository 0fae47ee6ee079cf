using System.Reflection;

namespace ZelqModule.CheatPad;

/// <summary>
/// Finds the members of a class that carry an attribute, in the order in which they are written; those of its bases first.
/// </summary>
static class Declarations
{
    [NonTryCatchable]
    public static List<(MethodInfo Method, T Attribute)> OnMethods<T>(Type type, BindingFlags selection) where T : Attribute =>
        Among<MethodInfo, T>(type.GetMethods(selection));

    [NonTryCatchable]
    public static List<(PropertyInfo Property, T Attribute)> OnProperties<T>(Type type, BindingFlags selection) where T : Attribute =>
        Among<PropertyInfo, T>(type.GetProperties(selection));

    [NonTryCatchable]
    static List<(TMember, T)> Among<TMember, T>(TMember[] members) where TMember : MemberInfo where T : Attribute =>
    [
        .. members
            .Where(static member => Attribute.IsDefined(member, typeof(T)))
            .OrderBy(static member => Depth(member.DeclaringType))
            .ThenBy(static member => member.MetadataToken)
            .Select(static member => (member, member.GetCustomAttributes<T>().First())),
    ];

    static int Depth(Type? type) => type is null ? 0 : 1 + Depth(type.BaseType);
}
