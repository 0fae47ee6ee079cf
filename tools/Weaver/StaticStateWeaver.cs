/*
 * Gives each eligible class that has static state a method that zeroes its fields and a new static
 * constructor. That constructor runs the old initialiser, now an ordinary method, and then passes
 * delegates for clearing and initialising to StaticState.Add. Weave picks the classes and returns
 * how many it changed, or 0 when the engine or its StaticState isn't among the references.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>
/// Lets static state start over. The static initialiser of a class becomes a method of its own that can run again, and the
/// class tells <c>StaticState</c>, when it is first used, how to clear and how to initialise it.
/// </summary>
sealed class StaticStateWeaver(ModuleDefinition module, References references)
{
    public int Weave(IEnumerable<TypeDefinition> types)
    {
        var registry = references.Find("Orbolo.Engine")?.MainModule.GetType("Orbolo.Engine.StaticState");
        if (registry is null)
            return 0;

        var add = module.ImportReference(registry.Methods.Single(method => method.Name == "Add"));
        var action = add.Parameters[0].ParameterType;
        var actionConstructor = module.ImportReference(action.Resolve().Methods.Single(method => method.IsConstructor));
        var count = 0;
        foreach (var type in types.Where(StartsOver))
        {
            var fields = type.Fields.Where(IsState).ToList();
            if (fields.Count == 0)
                continue;
            Weave(type, fields, add, actionConstructor);
            count++;
        }
        return count;
    }

    /// <summary>
    /// The walk goes outwards through the enclosing classes, so a class nested in an excluded one
    /// is excluded as well.
    /// </summary>
    static bool StartsOver(TypeDefinition type)
    {
        for (var outer = type; outer is not null; outer = outer.DeclaringType)
            if (outer.IsCompilerMade() || outer.IsEnum || outer.Has("OutlivesRestartAttribute"))
                return false;
        return true;
    }

    /// <summary>
    /// Constants have no storage to clear, and a field with an RVA is mapped to data inside the
    /// assembly image.
    /// </summary>
    static bool IsState(FieldDefinition field) => field.IsStatic && !field.IsLiteral && field.RVA == 0;

    void Weave(TypeDefinition type, List<FieldDefinition> fields, MethodReference add, MethodReference actionConstructor)
    {
        // Readonly statics may be written only in the static constructor, and the JIT may treat
        // their values as constants once that has run. Both the clearing method and the renamed
        // initialiser write them later.
        foreach (var field in fields)
            field.IsInitOnly = false;

        var clear = NewMethod("<ClearStatics>", MethodAttributes.Private | MethodAttributes.Static | MethodAttributes.HideBySig);
        var il = clear.Body.GetILProcessor();
        foreach (var field in fields)
        {
            il.Emit(OpCodes.Ldsflda, field.OfSelf());
            // volatile is a modifier
            il.Emit(OpCodes.Initobj, field.FieldType is IModifierType { ElementType: var plain } ? plain : field.FieldType);
        }
        il.Emit(OpCodes.Ret);

        // The rename comes before the new .cctor is built: a class can have only one, and in a
        // generic class OfSelf copies the name as it stands at that moment.
        var initialise = type.Methods.FirstOrDefault(method => method.IsConstructor && method.IsStatic);
        if (initialise is not null)
        {
            initialise.Name = "<InitialiseStatics>";
            initialise.IsSpecialName = initialise.IsRuntimeSpecialName = false;
        }

        // The old initialiser is called first, so the class is registered only after its fields
        // have their values; if it throws, Add isn't reached. In a generic class the runtime runs
        // this once for each instantiation, which then registers its own fields.
        var constructor = NewMethod(".cctor", MethodAttributes.Private | MethodAttributes.Static
            | MethodAttributes.HideBySig | MethodAttributes.SpecialName | MethodAttributes.RTSpecialName);
        il = constructor.Body.GetILProcessor();
        if (initialise is not null)
            il.Emit(OpCodes.Call, initialise.OfSelf());
        EmitAction(clear);
        // A class without an initialiser passes null as the second argument, since clearing is all
        // it needs.
        if (initialise is not null)
            EmitAction(initialise);
        else
            il.Emit(OpCodes.Ldnull);
        il.Emit(OpCodes.Call, add);
        il.Emit(OpCodes.Ret);

        type.Methods.Add(clear);
        type.Methods.Add(constructor);

        MethodDefinition NewMethod(string name, MethodAttributes attributes) =>
            new(name, attributes, module.TypeSystem.Void) { DeclaringType = null };

        void EmitAction(MethodDefinition method)
        {
            il.Emit(OpCodes.Ldnull);
            il.Emit(OpCodes.Ldftn, Reference(method));
            il.Emit(OpCodes.Newobj, actionConstructor);
        }

        // The method may not have been added to its class yet.
        MethodReference Reference(MethodDefinition method) => type.HasGenericParameters
            ? new MethodReference(method.Name, method.ReturnType, type.OfSelf())
            : method;
    }
}
