/*
 * Adds a float field to a state machine and puts a guard before the given instruction, which fills
 * the field from the static clock while the machine is in its first state.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>A state machine keeps the time at which its body first ran with the rest of its state.</summary>
static class StartField
{
    public static FieldDefinition Add(BoundaryCalls calls, TypeDefinition machine, ILProcessor il, Instruction first, int firstState)
    {
        var state = machine.Fields.Single(field => field.Name == "<>1__state");
        var field = new FieldDefinition("<>started", FieldAttributes.Private, calls.Module.TypeSystem.Single);
        machine.Fields.Add(field);

        var self = il.Body.ThisParameter;
        // If firstState is -1, a run that resumes in state 0 branches straight to the old first
        // instruction and keeps the time stored earlier.
        il.InsertBefore(first,
        [
            il.Create(OpCodes.Ldarg, self),
            il.Create(OpCodes.Ldfld, state.OfSelf()),
            il.Create(OpCodes.Ldc_I4, firstState),
            il.Create(OpCodes.Bne_Un, first),
            il.Create(OpCodes.Ldarg, self),
            il.Create(OpCodes.Ldsfld, calls.Clock),
            il.Create(OpCodes.Stfld, field.OfSelf()),
        ]);
        return field;
    }
}
