/*
 * Collects the methods marked as templates or start-up hooks, checks them, and generates one
 * method that registers a delegate for each with the engine. The module initialiser calls that
 * method before anything else it does. Mistakes in the source go into the shared problem list, and
 * while that list holds any, no code is written. Weave returns the number of entries, which can
 * exceed the number of methods.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>
/// Writes the tables of templates and start-up hooks: a method that hands each of them to the engine, called when the
/// assembly is first used.
/// </summary>
sealed class TableWeaver(ModuleDefinition module, References references)
{
    public int Weave(IEnumerable<TypeDefinition> types, List<Problem> problems)
    {
        if (references.Find("Orbolo.Engine")?.MainModule is not { } engine)
            return 0;

        // The ordinal sort makes the order of registration independent of the order in which types
        // arrive, so the same source gives the same table.
        var methods = types.SelectMany(type => type.Methods).OrderBy(method => method.FullName, StringComparer.Ordinal).ToList();
        var templates = Marked(methods, "TemplateAttribute", problems, method =>
            method.ReturnType.FullName == "Orbolo.Engine.GameObject" ? null : "a template returns a GameObject");
        var startHooks = Marked(methods, "StartupAttribute", problems, method =>
            method.ReturnType.MetadataType == MetadataType.Void ? null : "a start-up hook returns nothing");

        // Only template names must be unique; several hooks may share a phase. If three templates
        // have one name, a single problem is reported, placed at the last in sorted order and
        // naming the first.
        foreach (var twins in templates.GroupBy(entry => entry.Key).Where(group => group.Count() > 1))
            problems.Add(new(twins.Last().Method,
                $"the template name \"{twins.Key}\" is taken by {Names.Operation(twins.First().Method)}"));
        // The list comes from the caller, so problems that were in it beforehand stop the writing
        // too.
        if (templates.Count + startHooks.Count == 0 || problems.Count > 0)
            return 0;

        var fill = new MethodDefinition("<FillTables>",
            MethodAttributes.Assembly | MethodAttributes.Static | MethodAttributes.HideBySig, module.TypeSystem.Void);
        var il = fill.Body.GetILProcessor();
        Emit(il, engine.GetType("Orbolo.Engine.Templates"), templates, name => il.Create(OpCodes.Ldstr, (string)name));
        Emit(il, engine.GetType("Orbolo.Engine.StartupHooks"), startHooks, phase => il.Create(OpCodes.Ldc_I4, (int)phase));
        il.Emit(OpCodes.Ret);

        var holder = module.GetType("<Module>");
        holder.Methods.Add(fill);
        CallFirst(holder, fill);
        return templates.Count + startHooks.Count;
    }

    /// <summary>
    /// The general rule is tested before the complaint of the particular attribute, so a method
    /// gets at most one problem here. Attributes are matched by simple name, without the namespace.
    /// </summary>
    static List<(object Key, MethodDefinition Method)> Marked(IEnumerable<MethodDefinition> methods,
        string attribute, List<Problem> problems, Func<MethodDefinition, string?> complaint)
    {
        var found = new List<(object, MethodDefinition)>();
        foreach (var method in methods)
        {
            var marks = method.CustomAttributes.Where(mark => mark.AttributeType.Name == attribute).ToList();
            if (marks.Count == 0)
                continue;
            var wrong = !method.IsStatic || method.HasParameters || method.HasGenericParameters || method.DeclaringType.HasGenericParameters
                ? "must be static, without parameters, in a class that is not generic"
                : complaint(method);
            // A method with two marks yields two entries, each with the first argument of its mark
            // as key.
            if (wrong is null)
                found.AddRange(marks.Select(mark => (mark.ConstructorArguments[0].Value, method)));
            else
                problems.Add(new(method, wrong));
        }
        return found;
    }

    /// <summary>
    /// For each entry the stack receives the key, then a null target and the method's address;
    /// newobj turns those two into a delegate, and Register takes the key and the delegate.
    /// </summary>
    void Emit(ILProcessor il, TypeDefinition? table, List<(object Key, MethodDefinition Method)> entries, Func<object, Instruction> key)
    {
        if (entries.Count == 0 || table is null)
            return;
        var register = module.ImportReference(table.Methods.Single(method => method.Name == "Register"));
        var makeDelegate = Constructor(register.Parameters[1].ParameterType);
        foreach (var (value, method) in entries)
        {
            MakeReachable(method);
            il.Append(key(value));
            il.Emit(OpCodes.Ldnull);
            il.Emit(OpCodes.Ldftn, method);
            il.Emit(OpCodes.Newobj, makeDelegate);
            il.Emit(OpCodes.Call, register);
        }
    }

    /// <summary>
    /// Resolve leads to the open definition, so for a delegate type such as Func&lt;int&gt; the
    /// constructor found belongs to Func&lt;T&gt;. Setting the declaring type puts the
    /// instantiation back.
    /// </summary>
    MethodReference Constructor(TypeReference type)
    {
        var constructor = module.ImportReference(type.Resolve().Methods.Single(method => method.IsConstructor));
        constructor.DeclaringType = type;
        return constructor;
    }

    /// <summary>
    /// The generated method lives in &lt;Module&gt;, outside the classes, so the method and each
    /// class around it must be visible in the whole assembly. Access is only widened: private
    /// becomes internal, protected becomes protected internal, and derived classes keep what they
    /// had.
    /// </summary>
    static void MakeReachable(MethodDefinition method)
    {
        if (method.IsPrivate || method.IsFamilyAndAssembly)
            method.IsAssembly = true;
        else if (method.IsFamily)
            method.IsFamilyOrAssembly = true;
        for (var type = method.DeclaringType; type is not null; type = type.DeclaringType)
        {
            if (type.IsNestedPrivate || type.IsNestedFamilyAndAssembly)
                type.IsNestedAssembly = true;
            else if (type.IsNestedFamily)
                type.IsNestedFamilyOrAssembly = true;
        }
    }

    /// <summary>Before the module initialisers that the source may have.</summary>
    void CallFirst(TypeDefinition holder, MethodDefinition fill)
    {
        // A new initialiser starts as a lone return, so there is an instruction 0 to put the call
        // before in either case.
        var initialiser = holder.Methods.FirstOrDefault(method => method.Name == ".cctor");
        if (initialiser is null)
        {
            initialiser = new(".cctor", MethodAttributes.Private | MethodAttributes.Static | MethodAttributes.HideBySig
                | MethodAttributes.SpecialName | MethodAttributes.RTSpecialName, module.TypeSystem.Void);
            initialiser.Body.GetILProcessor().Emit(OpCodes.Ret);
            holder.Methods.Add(initialiser);
        }
        var il = initialiser.Body.GetILProcessor();
        il.InsertBefore(initialiser.Body.Instructions[0], il.Create(OpCodes.Call, fill));
    }
}
