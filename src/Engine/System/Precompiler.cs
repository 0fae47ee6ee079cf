using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Orbolo.Engine;

/// <summary>
/// A method is compiled when it is first called, which holds up the frame in which a screen first opens. This compiles the methods
/// of some classes beforehand, and then what they call, the nearest first. It runs none of them, so any thread may do it.
/// </summary>
public sealed class Precompiler
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    readonly Dictionary<short, OperandType> operands = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => code.Value, static code => code.OperandType);

    readonly HashSet<MemberInfo> known = [];
    readonly Queue<MethodBase> waiting = [], waitingOfLibraries = [];
    readonly bool isThorough;
    readonly Action<MethodBase>? onMet;

    Precompiler(Action<MethodBase>? onMet, bool isThorough) => (this.onMet, this.isThorough) = (onMet, isThorough);

    /// <param name="limit">It stops after so many methods.</param>
    /// <param name="onMet">Hears of every method once.</param>
    /// <param name="isThorough">
    /// The libraries' generic code around our own types comes right after the method that needs it. Otherwise it comes last, which gets further.
    /// </param>
    public static void Compile(IEnumerable<Type> classes, int limit, Action<MethodBase>? onMet = null, bool isThorough = false)
    {
        var run = new Precompiler(onMet, isThorough);
        foreach (var method in classes.SelectMany(static type => type.GetMethods(Declared)))
            run.Add(method);
        for (var done = 0; done < limit && run.TryTake(out var next); done++)
        {
            Compile(next);
            run.AddCallsOf(next);
        }
    }

    static void Compile(MethodBase method)
    {
        Type[] arguments = [.. method.DeclaringType!.GenericTypeArguments, .. ArgumentsOf(method)];
        // A virtual method is passed over until it has an address.
        _ = method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(arguments, static type => type.TypeHandle));
    }

    bool TryTake([NotNullWhen(true)] out MethodBase? next)
    {
        var (first, second) = isThorough ? (waitingOfLibraries, waiting) : (waiting, waitingOfLibraries);
        return first.TryDequeue(out next) || second.TryDequeue(out next);
    }

    static Type[] ArgumentsOf(MethodBase method) => method.IsGenericMethod ? method.GetGenericArguments() : [];

    /// <summary>The runtime's libraries come compiled, except for what is generic.</summary>
    static bool ComesCompiled(Type type) => !type.IsGenericType && IsOfLibrary(type);

    static bool IsOfLibrary(Type type) => type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true;

    void Add(MethodBase method)
    {
        if (method.DeclaringType is not { } owner || method.ContainsGenericParameters || !known.Add(method))
            return;
        onMet?.Invoke(method);
        if ((method.IsGenericMethod || !ComesCompiled(owner)) && method.GetMethodBody() is not null)
            (IsOfLibrary(owner) ? waitingOfLibraries : waiting).Enqueue(method);
        if (owner.TypeInitializer is { } statics)
            Add(statics);
        foreach (var made in method is ConstructorInfo { IsStatic: false } ? [owner] : ArgumentsOf(method))
            AddUnnamedMethodsOf(made);
        if (method is { IsGenericMethod: false, Name: "get_Default" or "GetEnumerator" } && owner.IsGenericType)
            AddHiddenHelpersOf(owner);
    }

    /// <summary>What the runtime makes without naming its class: comparers, and what walks through an array.</summary>
    void AddHiddenHelpersOf(Type owner)
    {
        var item = owner.GenericTypeArguments[0];
        if (!item.IsValueType || item.IsByRefLike)
            return;
        var kind = owner.GetGenericTypeDefinition();
        if (kind == typeof(EqualityComparer<>) || kind == typeof(Comparer<>))
            AddUnnamedMethodsOf(owner.GetProperty("Default")!.GetValue(null)!.GetType());
        else if (kind == typeof(IEnumerable<>))
            AddUnnamedMethodsOf(owner.GetMethod("GetEnumerator")!.Invoke(Array.CreateInstance(item, 1), null)!.GetType());
    }

    /// <summary>What no call names: a component's hooks and its making, and the steps of an async method.</summary>
    void AddUnnamedMethodsOf(Type type)
    {
        if (ComesCompiled(type) || !known.Add(type))
            return;
        foreach (var method in type.GetMethods(Declared).Where(static method => method.IsVirtual).Concat<MethodBase>(type.GetConstructors(Declared)))
            Add(method);
        if (type.BaseType is { } parent)
            AddUnnamedMethodsOf(parent);
    }

    void AddCallsOf(MethodBase method)
    {
        var code = method.GetMethodBody()!.GetILAsByteArray()!;
        for (var at = 0; at < code.Length;)
        {
            var first = code[at++];
            var operand = operands[first == OpCodes.Prefix1.Value ? (short)(first << 8 | code[at++]) : first];
            if (operand == OperandType.InlineMethod)
                Add(method.Module.ResolveMethod(BitConverter.ToInt32(code, at), method.DeclaringType!.GenericTypeArguments, ArgumentsOf(method))!);
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
