/*
 * Builds a graph of where values in a module may come from, then walks it backwards to the texts
 * at its ends. The constructor does all the reading: it notes which methods replace others, runs
 * each body once through Step on a simulated stack, and lastly connects the calls of delegates.
 * Fields, variables, arguments and results each have one shared Value in places, so bodies can be
 * read in any order. ArgumentsOf and PlainTexts only ask the finished graph, through Walk, which
 * remembers the calls it went into so that it leaves by the same ones.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Tests;

/// <summary>
/// Follows the texts in an assembly from a place where they are used back to where they are written: through arguments, results,
/// fields, constants, lists, tables, tuples, lambdas and what implements an interface. It knows which call brought an argument.
/// It can't follow texts that are put together, read from files, or kept by another assembly; it takes a field for the same in all
/// objects, and both ways of every condition, apart from flags that are written where the call is.
/// </summary>
sealed class StringFlow
{
    /// <summary>A text as it is written, and the method that holds it.</summary>
    internal readonly record struct Written(string Text, string Where);

    /// <summary>A value at one place, with those that it may be.</summary>
    sealed class Value
    {
        /// <summary>
        /// Set for a string literal only; these are the ends that a search collects.
        /// </summary>
        public Written? Written;
        /// <summary>
        /// Known only for the constants -1 to 8 that have their own instruction, which covers flags
        /// written as true or false.
        /// </summary>
        public int? Number;
        /// <summary>
        /// Walk forgets the caller at a field and Keep goes no further than it. A value that holds
        /// no text ends the walk at once.
        /// </summary>
        public bool IsField, HoldsNoText;
        /// <summary>
        /// The method that a function pointer stands for, or null if it belongs to another
        /// assembly.
        /// </summary>
        public MethodDefinition? Function;
        public readonly List<Value> From = [];

        /// <summary>What was put into it.</summary>
        public readonly List<Value> Kept = [];

        /// <summary>Of an argument: what each call hands over.</summary>
        public readonly List<(int Call, Value Value)> Passed = [];

        /// <summary>Of a call: what it may answer.</summary>
        public readonly List<(int Call, Value Value)> Answers = [];

        /// <summary>Of a delegate's call: the delegate.</summary>
        public (int Call, Value Delegate)? Invoked;

        /// <summary>Of a tuple.</summary>
        public Value[]? Items;

        /// <summary>Of what is taken out of a tuple: which of its values.</summary>
        public int? Item;
    }

    /// <summary>
    /// The calls that a walk has gone into, the latest first. Before is where it goes on after
    /// leaving this one, and null means that any caller will do.
    /// </summary>
    sealed record Caller(int Call, Caller? Before, int Depth);

    /// <summary>
    /// Limits for the depth of calls into results, for the values looked at in search of a
    /// delegate's functions, and for the values that Keep visits.
    /// </summary>
    const int Deepest = 6, MostSteps = 500, MostOrigins = 12;

    /// <summary>What keeps its last argument.</summary>
    static readonly HashSet<string> keepers =
        ["Add", "set_Item", "TryAdd", "Insert", "Enqueue", "Push", "AddRange", "UnionWith", "SetResult", "SetValue", "set_Value"];

    /// <summary>
    /// Keys are fields, variables, return types and pairs of method and position. Two boxed pairs
    /// with the same content are equal, so they find the same Value.
    /// </summary>
    readonly Dictionary<object, Value> places = [];
    readonly Dictionary<MethodDefinition, List<MethodDefinition>> replacements = [];
    /// <summary>
    /// Calls of delegates wait here until all bodies are read, because the lambda may be stored by
    /// a method that is read later.
    /// </summary>
    readonly List<(int Call, Value Delegate, Value[] Arguments)> invocations = [];
    readonly Dictionary<(int, Caller?), Caller> callers = [];
    readonly List<Value> plainTexts = [];
    readonly Func<MethodDefinition, bool> isEnd;
    readonly Func<ParameterDefinition, int, ParameterDefinition, bool> saysPlain;
    /// <summary>
    /// Gives each call instruction its own number, by which Walk matches an argument with the
    /// answer it belongs to.
    /// </summary>
    int calls;

    /// <param name="isEnd">Methods whose results aren't followed.</param>
    /// <param name="saysPlain">Whether a flag with this value means that another argument isn't for looking up.</param>
    internal StringFlow(ModuleDefinition module, Func<MethodDefinition, bool> isEnd,
        Func<ParameterDefinition, int, ParameterDefinition, bool> saysPlain)
    {
        (this.isEnd, this.saysPlain) = (isEnd, saysPlain);
        var methods = module.GetTypes().SelectMany(static type => type.Methods).ToList();
        // This has to be complete before any body is read, since CallOwn looks up the replacements
        // while reading.
        foreach (var method in methods.Where(static method => method.IsVirtual))
            NoteReplaced(method);
        foreach (var method in methods.Where(static method => method.HasBody))
            Read(method);
        // By now each body has added its values, so a delegate can be followed to its functions.
        // No caller is given, so they're sought through all calls.
        foreach (var (call, invoked, arguments) in invocations)
            Hand(FunctionsOf(invoked, null), arguments, call);
    }

    /// <summary>
    /// Position 0 of an instance method is the object itself, so its parameter 1 is at place 2,
    /// while that of a static method is at place 1.
    /// </summary>
    internal IEnumerable<Written> ArgumentsOf(MethodDefinition method, int index) =>
        SourcesOf(Place((method, index + (method.IsStatic ? 0 : 1))));

    /// <summary>What is handed over beside a flag that says that it needs no look-up.</summary>
    internal IEnumerable<Written> PlainTexts => plainTexts.SelectMany(SourcesOf).Distinct();

    HashSet<Written> SourcesOf(Value start)
    {
        var found = new HashSet<Written>();
        foreach (var value in Walk(start, null))
            if (value.Written is { } written)
                found.Add(written);
        return found;
    }

    IEnumerable<Value> Walk(Value start, Caller? from)
    {
        // The caller and the tuple's item belong to the key: the same value can lead elsewhere
        // when it is reached through another call. The set also ends loops in the graph.
        var seen = new HashSet<(Value, Caller?, int?)>();
        var open = new Stack<(Value Value, Caller? Caller, int? Item)>();
        open.Push((start, from, null));
        while (open.TryPop(out var at))
        {
            if (at.Value.HoldsNoText || !seen.Add(at))
                continue;
            var (value, caller, item) = at;
            yield return value;
            // Any method may have filled the field, so the calls that led here no longer say which
            // arguments fit.
            if (value.IsField)
                caller = null;
            // With an item only that part is followed, and a number beyond the end gives nothing.
            // Without one, all parts count.
            if (value.Items is { } items)
            {
                foreach (var part in item is { } one ? items.Skip(one).Take(1) : items)
                    open.Push((part, caller, null));
                continue;
            }
            // A value taken from a tuple says which part it wants: pair.Item2 sends item 1 on
            // until the walk reaches the tuple.
            foreach (var origin in value.From.Concat(value.Kept))
                open.Push((origin, caller, value.Item ?? item));
            foreach (var (call, argument) in value.Passed)
            {
                // If M("a") is call 7 and M("b") is call 9, a walk that went into M through 7
                // finds only "a". A walk that began inside M has no caller and finds both.
                if (caller is null || caller.Call == call)
                    open.Push((argument, caller?.Before, item));
            }
            // Only going into further calls stops here; arguments and origins were already pushed
            // above, so the walk can still get out.
            if (caller is { Depth: >= Deepest })
                continue;
            foreach (var (call, answer) in value.Answers)
                open.Push((answer, CallerOf(call, caller), item));
            // The functions are sought with the present caller, so a delegate that came in as an
            // argument is the one from that call.
            if (value.Invoked is var (number, function))
                foreach (var one in FunctionsOf(function, caller))
                    open.Push((Place(one.MethodReturnType), CallerOf(number, caller), item));
        }
    }

    Caller CallerOf(int call, Caller? before)
    {
        // One object for each call and predecessor, so equal chains are shared and not built
        // again.
        if (!callers.TryGetValue((call, before), out var caller))
            callers[(call, before)] = caller = new(call, before, (before?.Depth ?? 0) + 1);
        return caller;
    }

    Value Place(object key)
    {
        // Made at the first mention, be it a read or a write. Numbers, bools and chars are marked
        // by their type, which keeps the walk out of them.
        if (!places.TryGetValue(key, out var place))
            places[key] = place = new() { IsField = key is FieldDefinition, HoldsNoText = TypeOf(key)?.IsPrimitive == true };
        return place;
    }

    static TypeReference? TypeOf(object place) => place switch
    {
        FieldDefinition field => field.FieldType,
        MethodReturnType result => result.ReturnType,
        VariableDefinition variable => variable.VariableType,
        (MethodDefinition method, int index) => method.IsStatic ? method.Parameters[index].ParameterType
            : index > 0 ? method.Parameters[index - 1].ParameterType : null,
        _ => null,
    };

    void NoteReplaced(MethodDefinition method)
    {
        foreach (var (type, _) in Ancestors(method.DeclaringType))
            foreach (var replaced in type.Methods)
            {
                // Name and number of parameters decide, not their types. The overrides are for
                // explicit implementations, whose own name differs from that of the interface's
                // method.
                if (replaced != method && replaced.IsVirtual && replaced.Parameters.Count == method.Parameters.Count
                    && (replaced.Name == method.Name || method.Overrides.Any(one => one.GetElementMethod() == replaced)))
                    (replacements.TryGetValue(replaced, out var known) ? known : replacements[replaced] = []).Add(method);
            }
    }

    IEnumerable<(TypeDefinition Type, int Depth)> Ancestors(TypeDefinition type)
    {
        var direct = type.Interfaces.Select(static one => one.InterfaceType).Append(type.BaseType);
        foreach (var ancestor in direct)
        {
            // Generic arguments are stripped first. Types of other assemblies are mere references
            // here, and an interface has no base type, so both are skipped.
            if (ancestor?.GetElementType() is not TypeDefinition found)
                continue;
            yield return (found, 0);
            foreach (var further in Ancestors(found))
                yield return further;
        }
    }

    void Read(MethodDefinition method)
    {
        var atTargets = new Dictionary<Instruction, List<Value>>();
        foreach (var handler in method.Body.ExceptionHandlers)
        {
            // A handler begins with the exception on the stack, so it gets one unknown value. A
            // finally block starts empty and needs no entry.
            if (handler.HandlerType is ExceptionHandlerType.Catch or ExceptionHandlerType.Filter)
                atTargets[handler.HandlerStart] = [new()];
            if (handler.FilterStart is { } filter)
                atTargets[filter] = [new()];
        }
        List<Value>? stack = [];
        foreach (var instruction in method.Body.Instructions)
        {
            // Two ways meet here. In a ? "x" : "y" the jump brings "x" and the way straight on
            // brings "y", so the joined value leads to both. After a jump or return nothing comes
            // straight on, and the arriving stack is taken alone.
            if (atTargets.TryGetValue(instruction, out var arriving))
                stack = stack is null || stack.Count != arriving.Count ? [.. arriving] : [.. stack.Zip(arriving, Either)];
            stack ??= [];
            new Step(this, method, stack).Take(instruction);
            // Targets are noted after the step, when the condition has already been popped, so
            // they receive the stack as the jump leaves it.
            switch (instruction.Operand)
            {
                case Instruction target:
                    Arrive(target);
                    break;
                case Instruction[] targets:
                    Array.ForEach(targets, Arrive);
                    break;
            }
            if (instruction.OpCode.FlowControl is FlowControl.Branch or FlowControl.Return or FlowControl.Throw)
                stack = null;
        }

        // The stack is copied, because the list goes on changing with the next instructions.
        void Arrive(Instruction target) => atTargets[target] =
            atTargets.TryGetValue(target, out var known) && known.Count == stack.Count ? [.. known.Zip(stack, Either)] : [.. stack];
    }

    static Value Either(Value a, Value b) => a == b ? a : Holding(a, b);

    static Value Holding(params ReadOnlySpan<Value> values)
    {
        var value = new Value();
        foreach (var one in values)
            value.From.Add(one);
        return value;
    }

    /// <summary>What is put in a list is then also in the place that the list was taken from.</summary>
    static void Keep(Value holder, Value kept)
    {
        // Starting with the kept value itself prevents it from being put into itself.
        var seen = new HashSet<Value> { kept };
        var open = new Queue<Value>([holder]);
        while (seen.Count < MostOrigins && open.TryDequeue(out var at))
        {
            if (at.Written is not null || at.Items is not null || !seen.Add(at))
                continue;
            // After var list = names; list.Add("x"), the walk goes from the variable on to the
            // field, so "x" is found by all who read names. A field is the last stop.
            if (!at.IsField)
                at.From.ForEach(open.Enqueue);
            at.Kept.Add(kept);
        }
    }

    /// <summary>Those that are given to it in a few steps.</summary>
    List<MethodDefinition> FunctionsOf(Value value, Caller? caller) =>
        [.. Walk(value, caller).Take(MostSteps).Select(static origin => origin.Function).OfType<MethodDefinition>().Distinct()];

    void Hand(List<MethodDefinition> functions, ReadOnlySpan<Value> arguments, int call)
    {
        foreach (var function in functions)
        {
            // The object of the function, such as a lambda's closure, isn't handed over, so its
            // place is skipped. If the counts differ, each parameter may be any of the arguments.
            var first = function.IsStatic ? 0 : 1;
            for (var i = 0; i < function.Parameters.Count; i++)
                Place((function, first + i)).Passed.Add((call, arguments.Length == function.Parameters.Count ? arguments[i]
                    : Holding(arguments)));
        }
    }

    sealed class Step(StringFlow flow, MethodDefinition method, List<Value> stack)
    {
        Value Pop()
        {
            // An empty stack gives an unknown value instead of an exception, so reading goes on.
            if (stack.Count == 0)
                return new();
            var value = stack[^1];
            stack.RemoveAt(stack.Count - 1);
            return value;
        }

        internal void Take(Instruction instruction)
        {
            var body = method.Body;
            var (code, operand) = (instruction.OpCode.Code, instruction.Operand);
            switch (code)
            {
                case Code.Ldstr:
                    stack.Add(new() { Written = new((string)operand, method.DeclaringType.FullName + "." + method.Name) });
                    break;
                // These instructions already count the object as 0, just as the places do, so
                // PlaceOf isn't needed.
                case >= Code.Ldarg_0 and <= Code.Ldarg_3:
                    stack.Add(flow.Place((method, code - Code.Ldarg_0)));
                    break;
                case Code.Ldarg or Code.Ldarg_S or Code.Ldarga or Code.Ldarga_S:
                    stack.Add(flow.Place((method, PlaceOf((ParameterDefinition)operand))));
                    break;
                case Code.Starg or Code.Starg_S:
                    flow.Place((method, PlaceOf((ParameterDefinition)operand))).From.Add(Pop());
                    break;
                case >= Code.Ldloc_0 and <= Code.Ldloc_3:
                    stack.Add(flow.Place(body.Variables[code - Code.Ldloc_0]));
                    break;
                case Code.Ldloc or Code.Ldloc_S or Code.Ldloca or Code.Ldloca_S:
                    stack.Add(flow.Place(operand));
                    break;
                // Values add up and none is replaced: after x = "a"; x = "b" a read of x leads to
                // both.
                case >= Code.Stloc_0 and <= Code.Stloc_3:
                    flow.Place(body.Variables[code - Code.Stloc_0]).From.Add(Pop());
                    break;
                case Code.Stloc or Code.Stloc_S:
                    flow.Place(operand).From.Add(Pop());
                    break;
                case >= Code.Ldc_I4_M1 and <= Code.Ldc_I4_8:
                    stack.Add(new() { Number = code - Code.Ldc_I4_0 });
                    break;
                case Code.Ldfld or Code.Ldflda:
                    stack.Add(FieldOf((FieldReference)operand, Pop()));
                    break;
                case Code.Ldsfld or Code.Ldsflda:
                    stack.Add(FieldOf((FieldReference)operand, new()));
                    break;
                case Code.Stfld:
                    // The value lies above its object, so it must be popped first.
                    var written = Pop();
                    Keep(FieldOf((FieldReference)operand, Pop()), written);
                    break;
                case Code.Stsfld:
                    Keep(FieldOf((FieldReference)operand, new()), Pop());
                    break;
                case Code.Ldftn:
                    stack.Add(new() { Function = FunctionOf((MethodReference)operand) });
                    break;
                case Code.Ldvirtftn:
                    Pop();
                    stack.Add(new() { Function = FunctionOf((MethodReference)operand) });
                    break;
                case Code.Dup:
                    // The same Value is pushed and not a copy, so what is added through one of
                    // them is found through the other, as in a collection initializer.
                    stack.Add(stack.Count > 0 ? stack[^1] : new());
                    break;
                case Code.Castclass or Code.Isinst or Code.Box or Code.Unbox or Code.Unbox_Any or Code.Ldobj or Code.Ldind_Ref
                    or Code.Volatile or Code.Readonly or Code.Constrained or Code.Tail or Code.Nop:
                    break;
                case >= Code.Ldelem_I1 and <= Code.Ldelem_Ref or Code.Ldelem_Any or Code.Ldelema:
                    // Only the index goes. The array stays as the result, so any element stands
                    // for all that the array holds.
                    Pop();
                    break;
                case >= Code.Stelem_I and <= Code.Stelem_Ref or Code.Stelem_Any:
                    var element = Pop();
                    Pop();
                    Keep(Pop(), element);
                    break;
                case Code.Stind_Ref or Code.Stobj:
                    // Despite its name, this is the value that is stored. The address below it is
                    // the place itself, as loading an address pushes the same Value as loading the
                    // content.
                    var target = Pop();
                    Keep(Pop(), target);
                    break;
                case Code.Ret:
                    // A void method returns with an empty stack. Several returns add up in the one
                    // place of the result.
                    if (stack.Count > 0)
                        flow.Place(method.MethodReturnType).From.Add(Pop());
                    break;
                case Code.Call or Code.Callvirt or Code.Newobj:
                    Call((MethodReference)operand, code == Code.Newobj);
                    break;
                default:
                    TakeOther(instruction.OpCode);
                    break;
            }
        }

        int PlaceOf(ParameterDefinition parameter) => parameter == method.Body.ThisParameter ? 0
            : parameter.Index + (method.HasThis ? 1 : 0);

        /// <summary>Other assemblies aren't looked into.</summary>
        static bool IsOwn(MemberReference member) => member.DeclaringType.GetElementType() is TypeDefinition;

        static MethodDefinition? FunctionOf(MethodReference method) => IsOwn(method) ? method.Resolve() : null;

        static bool IsTuple(TypeReference type) => type.Name.StartsWith("ValueTuple`", StringComparison.Ordinal);

        Value FieldOf(FieldReference field, Value holder)
        {
            // One place serves the field in all objects, so the holder doesn't matter. A field of
            // another assembly stands for whatever its holder came from, and Item2 of a tuple
            // becomes item 1.
            if (IsOwn(field))
                return flow.Place(field.Resolve());
            var value = Holding(holder);
            if (IsTuple(field.DeclaringType) && field.Name.StartsWith("Item", StringComparison.Ordinal))
                value.Item = int.Parse(field.Name.AsSpan(4)) - 1;
            return value;
        }

        void TakeOther(OpCode code)
        {
            // Other instructions carry no text, but the stack must keep its height or later
            // arguments would be mixed up. An addition takes two values and pushes one unknown.
            var taken = code.StackBehaviourPop switch
            {
                StackBehaviour.Pop0 => 0,
                StackBehaviour.Pop1 or StackBehaviour.Popi or StackBehaviour.Popref => 1,
                StackBehaviour.Popi_popi_popi or StackBehaviour.Popref_popi_popi or StackBehaviour.Popref_popi_popi8
                    or StackBehaviour.Popref_popi_popr4 or StackBehaviour.Popref_popi_popr8 or StackBehaviour.Popref_popi_popref => 3,
                StackBehaviour.PopAll => stack.Count,
                _ => 2,
            };
            for (var i = 0; i < taken; i++)
                Pop();
            if (code.StackBehaviourPush is not (StackBehaviour.Push0 or StackBehaviour.Varpush))
                stack.Add(new());
        }

        void Call(MethodReference called, bool makes)
        {
            var arguments = new Value[called.Parameters.Count + (called.HasThis ? 1 : 0)];
            var first = called.HasThis ? 1 : 0;
            // The last argument is on top, so they're taken from the end. For newobj there is no
            // object on the stack yet, and index 0 is left to the result.
            for (var i = arguments.Length - 1; i >= (makes ? 1 : 0); i--)
                arguments[i] = Pop();
            var result = new Value();
            // The new object is also what the constructor sees as its own, so whatever is kept in
            // it there is found through the result.
            if (makes)
                arguments[0] = result;
            var call = ++flow.calls;
            if (IsOwn(called) && called.Resolve() is { } known && known.DeclaringType.Name != "<PrivateImplementationDetails>")
                CallOwn(known, arguments, result, call, makes);
            else
                CallOther(called, arguments, first, result, call, makes);
            // A constructor returns void but newobj still pushes the object.
            if (makes || called.ReturnType.FullName != "System.Void")
                stack.Add(result);
        }

        void CallOwn(MethodDefinition called, Value[] arguments, Value result, int call, bool makes)
        {
            var first = called.IsStatic ? 0 : 1;
            var plain = called.Parameters.Where(text => IsPlain(called, arguments, first, text)).ToHashSet();
            // Which implementation runs isn't known, so the arguments go to the called method and
            // to all that replace it.
            var targets = flow.replacements.TryGetValue(called, out var further) ? [called, .. further] : new[] { called };
            foreach (var target in targets)
            {
                for (var i = 0; i < arguments.Length; i++)
                {
                    // A text beside a flag that says plain goes only to PlainTexts. It isn't
                    // passed on, so a search from a look-up's key doesn't meet it.
                    if (i >= first && plain.Contains(called.Parameters[i - first]))
                        flow.plainTexts.Add(arguments[i]);
                    else
                        flow.Place((target, i)).Passed.Add((call, arguments[i]));
                }
                if (!makes && !flow.isEnd(target))
                    result.Answers.Add((call, flow.Place(target.MethodReturnType)));
            }
            // An iterator stores what it yields in this field, so the made object leads to the
            // yielded values.
            if (makes && called.DeclaringType.Fields.FirstOrDefault(static field => field.Name == "<>2__current") is { } current)
                result.From.Add(flow.Place(current));
        }

        bool IsPlain(MethodDefinition called, Value[] arguments, int first, ParameterDefinition text)
        {
            var saysPlain = flow.saysPlain;
            // A flag counts only when its number is written at the call; one that comes from a
            // variable leaves the text to be followed as usual.
            return text.ParameterType.FullName == "System.String" && called.Parameters.Any(flag =>
                arguments[first + flag.Index].Number is { } number && saysPlain(flag, number, text));
        }

        void CallOther(MethodReference called, Value[] arguments, int first, Value result, int call, bool makes)
        {
            if (called.Name == "Invoke" && called.HasThis)
            {
                flow.invocations.Add((call, arguments[0], arguments[1..]));
                result.Invoked = (call, arguments[0]);
                return;
            }
            if (makes)
            {
                // Parts of a tuple stay apart, while others from these namespaces hold all their
                // arguments. Delegates such as Func are among them, which is how a delegate leads
                // to its Function. Index 0 is the result itself and is left out.
                if (IsTuple(called.DeclaringType))
                    result.Items = arguments[1..];
                else if (Holds(called.DeclaringType))
                    result.From.AddRange(arguments[1..]);
                return;
            }
            // A tuple that is made in its place.
            if (called.Name == ".ctor" && IsTuple(called.DeclaringType))
            {
                Keep(arguments[0], new() { Items = arguments[1..] });
                return;
            }
            // Texts that are put together end here: the result has no origins.
            if (called.DeclaringType.FullName is "System.String" or "System.Text.StringBuilder"
                or "System.Runtime.CompilerServices.DefaultInterpolatedStringHandler")
                return;

            // Only the last argument is kept, so Add("id", "Title") on a dictionary keeps "Title"
            // and not the key.
            if (called.HasThis && (keepers.Contains(called.Name) || called.Name == ".ctor") && arguments.Length > 1)
                Keep(arguments[0], arguments[^1]);
            // Functions among the arguments are taken as called with all the others: in
            // names.Select(f) the parameter of f may be anything in names, and the result anything
            // that f returns. The answer of a predicate is a bool, where Walk stops.
            var functions = arguments.SelectMany(argument => Functions(argument)).Distinct().ToList();
            if (functions.Count > 0)
                flow.Hand(functions, [Holding([.. arguments.Where(argument => !Functions(argument).Any())])], call);
            result.Answers.AddRange(functions.Select(function => (call, flow.Place(function.MethodReturnType))));
            for (var i = first; i < arguments.Length; i++)
            {
                // What comes out through ref or out may be anything in the object, as with
                // TryGetValue on a dictionary.
                if (called.HasThis && called.Parameters[i - first].ParameterType.IsByReference)
                    Keep(arguments[i], arguments[0]);
            }
            // The result may be anything from the object. For GetValueOrDefault(table, key, other)
            // the key is left out, since it only chooses and never comes back.
            if (called.HasThis)
                result.From.Add(arguments[0]);
            else if (Holds(called.DeclaringType))
                result.From.AddRange(called.Name == "GetValueOrDefault" ? [arguments[0], .. arguments[2..]] : arguments);
        }

        /// <summary>Whether texts go through it as they are: lists, queries, tasks and the like.</summary>
        static bool Holds(TypeReference type) => type.GetElementType() is { Namespace: var space, Name: not ("String" or "Type") }
            && (space is "System" or "System.Linq" or "System.Threading.Tasks"
                || space.StartsWith("System.Collections", StringComparison.Ordinal)
                || space.StartsWith("System.Runtime", StringComparison.Ordinal));

        /// <summary>A lambda is kept in a field after its first use.</summary>
        static IEnumerable<MethodDefinition> Functions(Value value, int depth = 0)
        {
            if (value.Function is { } function)
                yield return function;
            // Loops in the graph make a limit necessary. A lambda that is kept in a field needs
            // depth 2: the joined value, the delegate, then the function.
            if (depth > 3)
                yield break;
            foreach (var from in value.From.Take(3))
                foreach (var further in Functions(from, depth + 1))
                    yield return further;
        }
    }
}
