/*
 * Builds the IL that pushes what a method returns after a failure. PlainBoundary asks Plain, which
 * wraps the value in a completed task where the signature needs one; AsyncBoundary asks Value,
 * because its builder's SetResult does the wrapping. Value follows the FailureValue attribute to a
 * named member, a neutral value or a constant, and without the attribute calls the runtime class.
 * A value that doesn't fit the result type throws a WeavingException, which ends up among the
 * problems of the run.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>The instructions that leave a method's failure value on the stack.</summary>
sealed class FailureAnswer(BoundaryCalls calls, MethodDefinition method, string operation, Marks marks)
{
    readonly CustomAttribute? attribute = method.Find("FailureValueAttribute");

    /// <summary>For a method that answers directly: a task comes back completed, never null.</summary>
    public IEnumerable<Instruction> Plain(TypeReference type)
    {
        if (type.FullName == "System.Threading.Tasks.Task")
            return [Instruction.Create(OpCodes.Call, calls.Completed)];
        // GetElementType drops the type argument, so a Task of int and a Task of string match the
        // same name.
        var isTask = type.GetElementType().FullName is "System.Threading.Tasks.Task`1" or "System.Threading.Tasks.ValueTask`1";
        if (!isTask || type is not GenericInstanceType { GenericArguments: [var result] })
            return Value(type);
        // For a Task of int the int is pushed first, then Completed of int takes it from the
        // stack. Being a value type tells ValueTask from Task here.
        var complete = calls.Of(type.IsValueType ? "CompletedValue" : "Completed", result);
        return [.. Value(result), Instruction.Create(OpCodes.Call, complete)];
    }

    public IEnumerable<Instruction> Value(TypeReference type)
    {
        // An open result is a value of the caller's, for which a status number would be a lie.
        if (attribute is null && type.IsGenericParameter)
            return [Instruction.Create(OpCodes.Call, calls.Of("Zero", type))];

        if (attribute is null)
            return
            [
                Instruction.Create(OpCodes.Ldstr, operation),
                Instruction.Create(OpCodes.Ldc_I4, (int)marks),
                Instruction.Create(OpCodes.Call, calls.Of("Answer", type)),
            ];

        // Without a Member the search yields an empty struct whose value is null, so the pattern
        // fails and the constructor argument decides.
        if (attribute.Properties.FirstOrDefault(property => property.Name == "Member").Argument.Value is string member)
            return FromMember(member, type);

        // The attribute takes its value as an object, so the argument wraps a second one that
        // carries the real type.
        var argument = (CustomAttributeArgument)attribute.ConstructorArguments[0].Value;
        // Neutral must be caught before Constant, which would load its number as a plain constant.
        // 0 calls Zero, any other number calls Empty.
        return argument.Type.Name == "Neutral"
            ? [Instruction.Create(OpCodes.Call, calls.Of((int)argument.Value == 0 ? "Zero" : "Empty", type))]
            : [Constant(type, argument.Value)];
    }

    Instruction Constant(TypeReference type, object? value)
    {
        var resolved = type.Resolve();
        // An enum is loaded as its underlying number, whose type is that of its only instance
        // field: an enum over long needs Ldc_I8, not Ldc_I4.
        var target = resolved?.IsEnum == true ? resolved.Fields.Single(field => !field.IsStatic).FieldType : type;
        try
        {
            // The first arm that fits wins, so null for a reference type is settled before any
            // conversion. A uint of 4294967295 becomes Ldc_I4 with -1, the same 32 bits. Smaller
            // integers load as int too, since the evaluation stack holds nothing narrower. Text
            // for a bool, or a number for a decimal, falls through to the last arm.
            return target.MetadataType switch
            {
                _ when value is null && !type.IsValueType => Instruction.Create(OpCodes.Ldnull),
                MetadataType.String when value is string text => Instruction.Create(OpCodes.Ldstr, text),
                MetadataType.Object when value is string text => Instruction.Create(OpCodes.Ldstr, text),
                MetadataType.Boolean when value is bool flag => Instruction.Create(OpCodes.Ldc_I4, flag ? 1 : 0),
                MetadataType.Single => Instruction.Create(OpCodes.Ldc_R4, Convert.ToSingle(value)),
                MetadataType.Double => Instruction.Create(OpCodes.Ldc_R8, Convert.ToDouble(value)),
                MetadataType.Int64 => Instruction.Create(OpCodes.Ldc_I8, Convert.ToInt64(value)),
                MetadataType.UInt64 => Instruction.Create(OpCodes.Ldc_I8, unchecked((long)Convert.ToUInt64(value))),
                MetadataType.UInt32 => Instruction.Create(OpCodes.Ldc_I4, unchecked((int)Convert.ToUInt32(value))),
                MetadataType.Int32 or MetadataType.Int16 or MetadataType.UInt16 or MetadataType.Byte or MetadataType.SByte
                    or MetadataType.Char =>
                    Instruction.Create(OpCodes.Ldc_I4, Convert.ToInt32(value)),
                _ => throw new InvalidCastException(),
            };
        }
        catch (Exception exception) when (exception is InvalidCastException or FormatException or OverflowException)
        {
            // For an int result, the text abc arrives here as a FormatException and 3000000000 as
            // an OverflowException.
            throw new WeavingException(method,
                $"[FailureValue({value ?? "null"})] doesn't fit the result type {type.Name}; "
                    + $"name a static member or a parameter instead: [FailureValue(Member = nameof(...))]");
        }
    }

    /// <summary>A parameter, or a static field, property or method of the class.</summary>
    IEnumerable<Instruction> FromMember(string name, TypeReference type)
    {
        // The class that declares the written method, not its state machine. A parameter wins over
        // a field of the same name, a field over a property or method; base classes aren't
        // searched.
        var owner = method.DeclaringType;
        if (method.Parameters.FirstOrDefault(parameter => parameter.Name == name) is { } parameter)
        {
            // The answer would run in the state machine's MoveNext, which doesn't have the
            // method's parameters.
            if (method.Has("AsyncStateMachineAttribute"))
                throw new WeavingException(method, "an asynchronous method can't answer with a parameter; name a static member");
            if (parameter.ParameterType is not ByReferenceType { ElementType: var referred })
                return [Instruction.Create(OpCodes.Ldarg, parameter), .. Checked(parameter.ParameterType)];
            // A by-reference parameter holds an address, so Ldobj fetches the value behind it. The
            // handler has already zeroed an out parameter by then.
            return [Instruction.Create(OpCodes.Ldarg, parameter), Instruction.Create(OpCodes.Ldobj, referred), .. Checked(referred)];
        }
        // A const is left out because it has no storage that Ldsfld could read.
        if (owner.Fields.FirstOrDefault(field => field.Name == name && field.IsStatic && !field.IsLiteral) is { } field)
            return [Instruction.Create(OpCodes.Ldsfld, field.OfSelf()), .. Checked(field.FieldType)];
        // A property is found through its getter: the name Fallback matches get_Fallback.
        if (owner.Methods.FirstOrDefault(candidate => (candidate.Name == name || candidate.Name == "get_" + name)
            && candidate.IsStatic && !candidate.HasParameters && !candidate.HasGenericParameters) is { } getter)
            return [Instruction.Create(OpCodes.Call, getter.OfSelf()), .. Checked(getter.ReturnType)];
        throw new WeavingException(method,
            $"[FailureValue(Member = \"{name}\")] names no parameter and no static member without parameters");

        // Unchecked, the runtime would take the bytes of one type for another's.
        Instruction[] Checked(TypeReference found) =>
            found.FullName == type.FullName ? []
            : IsReference(found) && IsReference(type) ? [Instruction.Create(OpCodes.Castclass, type)]
            : throw new WeavingException(method, $"[FailureValue(Member = \"{name}\")] is of type {found.Name}, not {type.Name}");
    }

    /// <summary>
    /// A type parameter counts as no reference, since it may stand for a struct; it passes only
    /// when the names are equal. A List of int for an IEnumerable of int gets a cast, an int for a
    /// long is refused.
    /// </summary>
    static bool IsReference(TypeReference type) => !type.IsValueType && !type.IsGenericParameter;
}
