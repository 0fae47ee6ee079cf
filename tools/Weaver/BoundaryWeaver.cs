/*
 * Sorts methods by kind and hands each to the class that rewrites it, or leaves it alone. Async
 * methods and routines are woven in the MoveNext of their state machine, where the written code
 * runs; others are woven in place. The order of the tests in Weave counts: async comes first
 * because LeftAlone binds it less strictly, and NeedsNone follows Covers because it reads a body
 * that Covers has made sure of.
 */
using Mono.Cecil;
using Mono.Cecil.Rocks;

namespace Orbolo.Weaver;

/// <summary>Chooses how a method gets its boundary.</summary>
sealed class BoundaryWeaver(BoundaryCalls calls)
{
    readonly LeftAlone leftAlone = new();

    /// <returns>Whether the method got one.</returns>
    public bool Weave(MethodDefinition method)
    {
        if (StateMachine(method, "AsyncStateMachineAttribute") is { } task)
            return WeaveAsync(method, task);
        if (leftAlone.Covers(method) || method.Has("AsyncIteratorStateMachineAttribute"))
            return false;
        if (StateMachine(method, "IteratorStateMachineAttribute") is { } routine)
            return WeaveRoutine(method, routine);
        if (leftAlone.NeedsNone(method))
            return false;

        Edit(method, () => new PlainBoundary(calls, method, method, Names.Operation(method)).Weave());
        return true;
    }

    bool WeaveAsync(MethodDefinition method, TypeDefinition machine)
    {
        // Nobody awaits an async void lambda; of all others the failure reaches whoever does.
        var isVoid = method.ReturnType.MetadataType == MetadataType.Void;
        // A covered async Task lambda is skipped; a covered async void one is woven, unless it or
        // an enclosing class is marked NonTryCatchable.
        if (leftAlone.Covers(method) && !(isVoid && !LeftAlone.IsExempt(method)))
            return false;

        var body = machine.Methods.Single(candidate => candidate.Name == "MoveNext");
        Edit(body, () => new AsyncBoundary(calls, method, machine, body).Weave());
        return true;
    }

    bool WeaveRoutine(MethodDefinition method, TypeDefinition machine)
    {
        // A sequence's failures reach whoever reads it.
        if (!method.ReturnType.GetElementType().FullName.StartsWith("System.Collections.", StringComparison.Ordinal)
            || !method.ReturnType.Name.StartsWith("IEnumerator", StringComparison.Ordinal))
            return false;

        var body = machine.Methods.Single(candidate => candidate.Name == "MoveNext");
        // MoveNext returns bool. With Routine set, a failure stores false there, which ends the
        // routine.
        Edit(body, () => new PlainBoundary(calls, method, body, Names.Operation(method)) { Routine = machine }.Weave());
        return true;
    }

    static void Edit(MethodDefinition method, Action edit)
    {
        // AsyncBoundary recognizes only the long forms Ldarg and Ldloc, and added code may push a
        // jump beyond the reach of a short branch.
        method.Body.SimplifyMacros();
        edit();
        method.Body.OptimizeMacros();
    }

    static TypeDefinition? StateMachine(MethodDefinition method, string attribute) =>
        (method.Find(attribute)?.ConstructorArguments[0].Value as TypeReference)?.Resolve();
}
