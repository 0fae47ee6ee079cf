/*
 * Decides which methods go without a boundary, in two steps. Covers judges by declaration, name
 * and attributes; NeedsNone then reads the body, so it may be asked only about a method that has
 * one. Behind it, IsHarmless walks the instructions and follows calls a few levels down, counting
 * whatever it doesn't recognize as able to throw. The verdicts are kept in one dictionary for as
 * long as the instance lives.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>Which methods get no boundary.</summary>
sealed class LeftAlone
{
    /// <summary>
    /// Holds the verdict reached last, whatever the depth. A helper first met at the depth limit
    /// may be stored as harmful, which only costs it a boundary.
    /// </summary>
    readonly Dictionary<MethodDefinition, bool> harmless = [];

    public bool Covers(MethodDefinition method) =>
        !method.HasBody
        || method.IsConstructor
        || method.IsSpecialName // properties, events, operators
        || method.IsRuntimeSpecialName
        || method.Name == "Finalize"
        || method.Has("CompilerGeneratedAttribute")
        || method.Name.StartsWith('<')
        || method.DeclaringType.IsCompilerMade()
        || method.AggressiveInlining
        || method.Has("DoesNotReturnAttribute")
        || IsExempt(method);

    public static bool IsExempt(MethodDefinition method)
    {
        if (method.Has("NonTryCatchableAttribute"))
            return true;
        // Walks outward, so a mark on a class also holds for the classes nested in it, those of
        // its lambdas included.
        for (var type = method.DeclaringType; type is not null; type = type.DeclaringType)
            if (type.Has("NonTryCatchableAttribute"))
                return true;
        return false;
    }

    /// <summary>True when no instruction of the body can throw, or the body never returns.</summary>
    public bool NeedsNone(MethodDefinition method) =>
        method.ReturnType.IsByReference
        || !method.Body.Instructions.Any(instruction => instruction.OpCode.Code == Code.Ret)
        || IsHarmless(method, depth: 0);

    bool IsHarmless(MethodDefinition method, int depth)
    {
        if (harmless.TryGetValue(method, out var known))
            return known;
        // A body with handlers or more than 60 instructions counts as harmful without a closer
        // look.
        return harmless[method] = method.HasBody && !method.Body.HasExceptionHandlers && method.Body.Instructions.Count <= 60
            && method.Body.Instructions.All(instruction => IsHarmless(method, instruction, depth));
    }

    bool IsHarmless(MethodDefinition method, Instruction instruction, int depth)
    {
        switch (instruction.OpCode.Code)
        {
            case Code.Nop or Code.Ret or Code.Dup or Code.Pop or Code.Ldnull or Code.Ldstr or Code.Ldloca
                or Code.Ldloca_S or Code.Ldarga or Code.Ldarga_S or Code.Starg or Code.Starg_S:
            case Code.Ceq or Code.Cgt or Code.Cgt_Un or Code.Clt or Code.Clt_Un or Code.Neg or Code.Not:
            // Div and Rem are missing because an integer division by zero throws; so are the forms
            // that check for overflow.
            case Code.Add or Code.Sub or Code.Mul or Code.And or Code.Or or Code.Xor or Code.Shl or Code.Shr or Code.Shr_Un:
            case Code.Conv_I1 or Code.Conv_I2 or Code.Conv_I4 or Code.Conv_I8 or Code.Conv_U1 or Code.Conv_U2
                or Code.Conv_U4 or Code.Conv_U8 or Code.Conv_R4 or Code.Conv_R8 or Code.Conv_R_Un:
                return true;
            // The ranges here and below rest on the order of Cecil's Code enum: this one spans the
            // short forms of Ldarg, Ldloc and Stloc.
            case >= Code.Ldarg_0 and <= Code.Stloc_3:
            case Code.Ldarg or Code.Ldarg_S or Code.Ldloc or Code.Ldloc_S or Code.Stloc or Code.Stloc_S:
            case >= Code.Ldc_I4_M1 and <= Code.Ldc_R8:
                return true;
            case Code.Ldsfld or Code.Stsfld:
                // Touching a static field of another class could start that class's static
                // constructor, which may throw.
                return instruction.Operand is FieldDefinition field && field.DeclaringType == method.DeclaringType;
            case Code.Ldfld or Code.Ldflda:
                // A null owner would throw, so the instruction before must push the object itself
                // or a value.
                return IsSafeOwner(method, instruction.Previous);
            case Code.Stfld:
                // The stack holds owner, then value. Only if the value takes a single instruction
                // is the one before it the owner: count = 5 in a method of the object passes as
                // Ldarg_0, Ldc_I4_5, Stfld, while count = a + b ends in Add and fails.
                return instruction.Previous?.Previous is { } owner && IsSafeOwner(method, owner) && IsPlainLoad(instruction.Previous);
            case Code.Call:
                // An instance method of a class is refused, since its object may be null. The
                // depth limit also ends mutual recursion: A calling B calling A stops at depth 4
                // and counts as harmful.
                return depth < 4 && instruction.Operand is MethodDefinition called && (called.IsStatic || called.DeclaringType.IsValueType)
                    && called != method && IsHarmless(called, depth + 1);
            default:
                // Plain jumps pass. Whatever else gets here, such as Newobj, Callvirt, Throw or
                // array access, may throw.
                return instruction.OpCode.FlowControl is FlowControl.Branch or FlowControl.Cond_Branch
                    && instruction.OpCode.Code != Code.Leave && instruction.OpCode.Code != Code.Leave_S;
        }
    }

    /// <summary>
    /// Each of these pushes one value and takes none, which the check of Stfld relies on.
    /// </summary>
    static bool IsPlainLoad(Instruction instruction) =>
        instruction.OpCode.Code is (>= Code.Ldarg_0 and <= Code.Ldloc_3) or Code.Ldarg
            or Code.Ldarg_S or (>= Code.Ldc_I4_M1 and <= Code.Ldc_R8) or Code.Ldnull or Code.Ldstr;

    /// <summary>The object itself, or a value that needs no object; not one of two that a condition chooses from.</summary>
    static bool IsSafeOwner(MethodDefinition method, Instruction? owner) => owner is not null
        && !method.Body.Instructions.Any(jump => jump.Operand == owner.Next) && owner.OpCode.Code switch
    {
        Code.Ldarg_0 => method.HasThis || method.Parameters[0].ParameterType.IsValueType,
        Code.Ldloca or Code.Ldloca_S or Code.Ldarga or Code.Ldarga_S => true,
        Code.Ldfld or Code.Ldflda => ((FieldReference)owner.Operand).FieldType.IsValueType && IsSafeOwner(method, owner.Previous),
        _ => false,
    };
}
