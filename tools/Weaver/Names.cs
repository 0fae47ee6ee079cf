using System.Text.RegularExpressions;
using Mono.Cecil;

namespace Orbolo.Weaver;

/// <summary>What methods are called in the source, where the compiler has moved their code elsewhere.</summary>
static partial class Names
{
    /// <summary>"Namespace.Outer.Class::Method", as it stands in the source.</summary>
    public static string Operation(MethodDefinition method) => Operation(method.DeclaringType, method.Name);

    public static string Operation(TypeDefinition type, string method)
    {
        // The code of a lambda stands in a class of the compiler's: name the method around it.
        while (type.IsCompilerMade() && type.DeclaringType is { } outer)
        {
            if (Lambda().Match(type.Name) is { Success: true } match)
                method = match.Groups[1].Value;
            type = outer;
        }
        return Arity().Replace(type.FullName.Replace('/', '.'), "") + "::"
            + (Lambda().Match(method) is { Success: true } inner ? inner.Groups[1].Value : method);
    }

    public static bool IsCompilerMade(this TypeDefinition type) => type.Name.StartsWith('<');

    public static bool Has(this ICustomAttributeProvider provider, string attribute) => provider.Find(attribute) is not null;

    public static CustomAttribute? Find(this ICustomAttributeProvider provider, string attribute)
    {
        if (provider.HasCustomAttributes)
            foreach (var candidate in provider.CustomAttributes)
                if (candidate.AttributeType.Name == attribute)
                    return candidate;
        return null;
    }

    [GeneratedRegex("^<([^<>]+)>")]
    private static partial Regex Lambda();

    [GeneratedRegex("`[0-9]+")]
    private static partial Regex Arity();
}
