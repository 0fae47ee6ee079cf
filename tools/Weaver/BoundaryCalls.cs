/*
 * Turns the members of the runtime class into references that the woven module can call. Find
 * looks for the class in the module itself, then in the game assembly, and the constructor
 * resolves the fixed members by name and parameter count. There Single makes a missing or doubled
 * member fail before a body is edited. PlainBoundary and AsyncBoundary take their references from
 * here, and Report builds the sequence that both run on a caught exception.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>The members of <c>Orbolo.Boundary</c> that woven code calls.</summary>
sealed class BoundaryCalls
{
    const string ClassName = "Orbolo.Boundary";

    readonly ModuleDefinition module;
    readonly TypeDefinition boundary;
    readonly MethodReference report;

    BoundaryCalls(ModuleDefinition module, TypeDefinition boundary)
    {
        this.module = module;
        this.boundary = boundary;
        Clock = module.ImportReference(boundary.Fields.Single(field => field.Name == "Clock"));
        Stops = Method("Stops", 1);
        // Takes the exception, the start time and the operation, in the order in which the timed
        // filter pushes them.
        StopsTimed = Method("Stops", 3);
        CheckTime = Method("CheckTime", 2);
        report = Method("Report", 4);
        // Taken from the signature, so that the cast in PlainBoundary's handler yields just what
        // Report accepts.
        Exception = report.Parameters[0].ParameterType;
    }

    /// <summary>Null for an assembly below the game, which has no boundary.</summary>
    public static BoundaryCalls? Find(ModuleDefinition module, References references)
    {
        var boundary = module.GetType(ClassName) ?? references.Find("Orbolo.Game")?.MainModule.GetType(ClassName);
        return boundary is null ? null : new(module, boundary);
    }

    public ModuleDefinition Module => module;
    public FieldReference Clock { get; }
    public MethodReference Stops { get; }
    public MethodReference StopsTimed { get; }
    public MethodReference CheckTime { get; }
    public TypeReference Exception { get; }

    /// <summary>One of the generic members that make an answer: Answer, Empty, Completed, CompletedValue.</summary>
    public MethodReference Of(string name, TypeReference result)
    {
        // Completed is wanted both with and without a type parameter, so the name alone wouldn't
        // do. The open method is imported first, then closed over the result type: Answer with int
        // becomes a call to Answer of int.
        var open = module.ImportReference(boundary.Methods.Single(method => method.Name == name && method.HasGenericParameters));
        return new GenericInstanceMethod(open) { GenericArguments = { result } };
    }

    /// <summary>Reports the exception that lies on the stack.</summary>
    public IEnumerable<Instruction> Report(MethodDefinition method, string operation, Marks marks) =>
    [
        Instruction.Create(OpCodes.Ldstr, operation),
        Instruction.Create(OpCodes.Ldc_I4, (int)marks),
        method.Find("FailureTextAttribute") is { } wording
            ? Instruction.Create(OpCodes.Ldstr, (string)wording.ConstructorArguments[0].Value)
            : Instruction.Create(OpCodes.Ldnull),
        Instruction.Create(OpCodes.Call, report),
    ];

    public MethodReference Completed => Method("Completed", 0);

    MethodReference Method(string name, int parameters) => module.ImportReference(
        boundary.Methods.Single(method => method.Name == name && !method.HasGenericParameters && method.Parameters.Count == parameters));
}
