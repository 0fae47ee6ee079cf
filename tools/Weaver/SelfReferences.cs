/*
 * Builds the references with which woven code names a class, field or method from inside that
 * class: in a generic class they go through its instantiation over its own parameters, otherwise
 * the definition itself serves.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>References to members from inside their own class, which may be generic.</summary>
static class SelfReferences
{
    public static TypeReference OfSelf(this TypeDefinition type)
    {
        if (!type.HasGenericParameters)
            return type;
        // Inside Box<T> this is Box<T> with its own T as the argument, the form an instruction
        // needs for the owner of a member.
        var self = new GenericInstanceType(type);
        foreach (var parameter in type.GenericParameters)
            self.GenericArguments.Add(parameter);
        return self;
    }

    public static FieldReference OfSelf(this FieldDefinition field) =>
        field.DeclaringType.HasGenericParameters ? new FieldReference(field.Name, field.FieldType, field.DeclaringType.OfSelf()) : field;

    /// <summary>
    /// In a generic class the name and signature are copied, so a later rename of the method
    /// doesn't reach the reference.
    /// </summary>
    public static MethodReference OfSelf(this MethodDefinition method)
    {
        if (!method.DeclaringType.HasGenericParameters)
            return method;
        var reference = new MethodReference(method.Name, method.ReturnType, method.DeclaringType.OfSelf()) { HasThis = method.HasThis };
        foreach (var parameter in method.Parameters)
            reference.Parameters.Add(new ParameterDefinition(parameter.ParameterType));
        return reference;
    }

    /// <summary>Puts instructions before another. What jumps to that one still does.</summary>
    public static void InsertBefore(this ILProcessor il, Instruction target, IEnumerable<Instruction> instructions)
    {
        // Each lands directly before the target, so they keep their order.
        foreach (var instruction in instructions)
            il.InsertBefore(target, instruction);
    }
}
