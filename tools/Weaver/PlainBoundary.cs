using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>
/// Puts a whole body inside a try block. A filter lets cancellation pass; anything else is reported, and the method
/// answers with its failure value. A routine's body is the step of its state machine: a fault ends the routine.
/// </summary>
/// <param name="method">The method as written, with its attributes.</param>
/// <param name="target">The method whose body is woven: the same, or the step of a routine.</param>
sealed class PlainBoundary(BoundaryCalls calls, MethodDefinition method, MethodDefinition target, string operation)
{
    readonly Marks marks = MarksOfMethod.Read(method);
    readonly bool isTimed = MarksOfMethod.IsTimed(method);
    readonly MethodBody body = target.Body;
    readonly ILProcessor il = target.Body.GetILProcessor();
    VariableDefinition? result;
    VariableDefinition? started;
    FieldDefinition? startField;

    public TypeDefinition? Routine { get; init; }

    public void Weave()
    {
        var first = body.Instructions[0];
        var exit = il.Create(OpCodes.Ret);
        if (target.ReturnType.MetadataType != MetadataType.Void)
            body.Variables.Add(result = new(target.ReturnType));

        var end = isTimed ? TakeStart(first) : null;
        var leaveTo = end ?? (result is null ? exit : il.Create(OpCodes.Ldloc, result));
        LeaveInsteadOfReturning(leaveTo);

        var filter = AddFilter();
        // An endless loop may leave a handler of the method's own as its last code; it must not grow over what follows.
        foreach (var inner in body.ExceptionHandlers)
            inner.HandlerEnd ??= filter;
        var handler = AddHandler(leaveTo);
        AddExit(end, leaveTo, exit);

        body.ExceptionHandlers.Add(new(ExceptionHandlerType.Filter)
        {
            TryStart = first,
            TryEnd = filter,
            FilterStart = filter,
            HandlerStart = handler,
            HandlerEnd = leaveTo,
        });
    }

    /// <summary>Notes the clock on entry; answers the first instruction of the check at the end.</summary>
    Instruction TakeStart(Instruction first)
    {
        if (Routine is null)
        {
            body.Variables.Add(started = new(calls.Module.TypeSystem.Single));
            il.InsertBefore(first, [il.Create(OpCodes.Ldsfld, calls.Clock), il.Create(OpCodes.Stloc, started)]);
        }
        else
        {
            startField = StartField.Add(calls, Routine, il, first, firstState: 0);
        }
        return il.Create(OpCodes.Nop);
    }

    void LeaveInsteadOfReturning(Instruction leaveTo)
    {
        foreach (var instruction in body.Instructions.ToArray())
        {
            if (instruction.OpCode.Code != Code.Ret)
                continue;

            // The same object stays in place: jumps and sequence points refer to it.
            if (result is null)
            {
                instruction.OpCode = OpCodes.Leave;
                instruction.Operand = leaveTo;
            }
            else
            {
                instruction.OpCode = OpCodes.Stloc;
                instruction.Operand = result;
                il.InsertAfter(instruction, il.Create(OpCodes.Leave, leaveTo));
            }
        }
    }

    Instruction AddFilter()
    {
        var stops = il.Create(OpCodes.Call, isTimed ? calls.StopsTimed : calls.Stops);
        if (isTimed)
        {
            var before = LoadStart().ToList();
            // The exception is already on the stack.
            foreach (var instruction in before)
                il.Append(instruction);
            il.Append(il.Create(OpCodes.Ldstr, operation));
            il.Append(stops);
            il.Append(il.Create(OpCodes.Endfilter));
            return before[0];
        }
        il.Append(stops);
        il.Append(il.Create(OpCodes.Endfilter));
        return stops;
    }

    Instruction AddHandler(Instruction leaveTo)
    {
        var handler = il.Create(OpCodes.Castclass, calls.Exception);
        il.Append(handler);
        foreach (var instruction in calls.Report(method, operation, marks))
            il.Append(instruction);

        foreach (var parameter in target.Parameters.Where(parameter => parameter.IsOut && parameter.ParameterType.IsByReference))
        {
            il.Append(il.Create(OpCodes.Ldarg, parameter));
            il.Append(il.Create(OpCodes.Initobj, ((ByReferenceType)parameter.ParameterType).ElementType));
        }

        if (result is not null)
        {
            if (Routine is not null)
                Store([il.Create(OpCodes.Ldc_I4_0)]);
            else if (IsStackOnly(target.ReturnType))
            {
                il.Append(il.Create(OpCodes.Ldloca, result));
                il.Append(il.Create(OpCodes.Initobj, target.ReturnType));
            }
            else
                Store(new FailureAnswer(calls, method, operation, marks).Plain(target.ReturnType));
        }
        il.Append(il.Create(OpCodes.Leave, leaveTo));
        return handler;
    }

    void Store(IEnumerable<Instruction> value)
    {
        foreach (var instruction in value)
            il.Append(instruction);
        il.Append(il.Create(OpCodes.Stloc, result));
    }

    void AddExit(Instruction? end, Instruction leaveTo, Instruction exit)
    {
        var load = result is null ? exit : end is null ? leaveTo : il.Create(OpCodes.Ldloc, result);
        if (end is not null)
        {
            il.Append(end);
            if (Routine is not null) // only a routine that has ended
            {
                il.Append(il.Create(OpCodes.Ldloc, result));
                il.Append(il.Create(OpCodes.Brtrue, load));
            }
            foreach (var instruction in LoadStart())
                il.Append(instruction);
            il.Append(il.Create(OpCodes.Ldstr, operation));
            il.Append(il.Create(OpCodes.Call, calls.CheckTime));
        }
        if (result is not null)
            il.Append(load);
        il.Append(exit);
    }

    IEnumerable<Instruction> LoadStart() => startField is null
        ? [il.Create(OpCodes.Ldloc, started)]
        : [il.Create(OpCodes.Ldarg, body.ThisParameter), il.Create(OpCodes.Ldfld, startField.OfSelf())];

    /// <summary>Such a type can't be the argument of a generic method.</summary>
    static bool IsStackOnly(TypeReference type) =>
        type.IsPointer || type.IsFunctionPointer
        || type is GenericParameter open && ((int)open.Attributes & 0x20) != 0
        || type is not GenericParameter && type.IsValueType && type.Resolve()?.Has("IsByRefLikeAttribute") == true;
}
