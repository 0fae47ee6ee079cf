using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>
/// An async method already catches everything and hands it to its task. There the boundary reports the failure and
/// completes the task with the failure value instead; cancellation stays cancellation.
/// </summary>
sealed class AsyncBoundary(BoundaryCalls calls, MethodDefinition method, TypeDefinition machine, MethodDefinition step)
{
    readonly ILProcessor il = step.Body.GetILProcessor();
    readonly string operation = Names.Operation(method);

    public void Weave()
    {
        var marks = MarksOfMethod.Read(method);
        var fails = step.Body.Instructions.Last(instruction => instruction.Operand is MethodReference { Name: "SetException" });
        var setException = (MethodReference)fails.Operand;
        var thrown = fails.Previous;                     // ldloc exception
        var builder = thrown.Previous;                   // ldflda builder
        var self = builder.Previous;                     // ldarg this
        if (thrown.OpCode.Code != Code.Ldloc || builder.OpCode.Code != Code.Ldflda || self.OpCode.Code != Code.Ldarg)
            throw new InvalidOperationException("the compiler wrote an unknown form of asynchronous method");

        var end = fails.Next;
        // An endless loop has no success; a SetResult before the failure is the method's own.
        var succeeds = step.Body.Instructions.SkipWhile(instruction => instruction != end)
            .FirstOrDefault(instruction => instruction.Operand is MethodReference { Name: "SetResult" });
        var start = MarksOfMethod.IsTimed(method) ? StartField.Add(calls, machine, il, step.Body.Instructions[0], firstState: -1) : null;

        // Nobody awaits an async void method: its cancellation is its end, and would otherwise end the program.
        var complete = il.Create(OpCodes.Ldarg, (ParameterDefinition)self.Operand);
        var isVoid = method.ReturnType.MetadataType == MetadataType.Void;

        il.InsertBefore(self, CheckTime(start));
        il.InsertBefore(self,
        [
            il.Create(OpCodes.Ldloc, (VariableDefinition)thrown.Operand),
            il.Create(OpCodes.Call, calls.Stops),
            il.Create(OpCodes.Brfalse, isVoid ? complete : self),

            il.Create(OpCodes.Ldloc, (VariableDefinition)thrown.Operand),
            .. calls.Report(method, operation, marks),

            complete,
            il.Create(OpCodes.Ldflda, (FieldReference)builder.Operand),
            .. Result(setException.DeclaringType, marks),
            il.Create(OpCodes.Call, SetResult(setException.DeclaringType)),
            il.Create(OpCodes.Br, end),
        ]);

        // The builder and the result may lie on the stack already; the check leaves them there.
        if (succeeds is not null)
            il.InsertBefore(succeeds, CheckTime(start));
    }

    IEnumerable<Instruction> Result(TypeReference builder, Marks marks) => builder is GenericInstanceType { GenericArguments: [var result] }
        ? new FailureAnswer(calls, method, operation, marks).Value(result)
        : [];

    MethodReference SetResult(TypeReference builder)
    {
        var definition = builder.Resolve().Methods.Single(candidate => candidate.Name == "SetResult");
        var imported = calls.Module.ImportReference(definition);
        imported.DeclaringType = builder;
        return imported;
    }

    IEnumerable<Instruction> CheckTime(FieldDefinition? start) => start is null ? [] :
    [
        il.Create(OpCodes.Ldarg, step.Body.ThisParameter),
        il.Create(OpCodes.Ldfld, start.OfSelf()),
        il.Create(OpCodes.Ldstr, operation),
        il.Create(OpCodes.Call, calls.CheckTime),
    ];
}
