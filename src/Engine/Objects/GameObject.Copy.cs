/*
 * Builds a second tree of objects and components from an existing one, by reflection, in two
 * passes. The first makes an empty twin for each object and component and notes the pairs in a
 * table; the second fills the fields of the components and looks up in that table where each
 * reference has to point. The order matters: a field may refer to something further down the tree,
 * whose twin must exist by then. The new tree stands in no scene while this goes on, so hooks find
 * complete fields once it is placed and refreshed.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Orbolo.Engine;

public sealed partial class GameObject
{
    /// <summary>
    /// Copies this object with all below it. Fields that point into the tree point into the copy, also inside arrays,
    /// lists, dictionaries, sets, structs and listeners; everything else is shared. A listener therefore has to be a method of a
    /// component. What is under way, such as a routine, a tween or a task, stays with the original. The copy is switched on
    /// when it is to be active and this object's own switch is on.
    /// </summary>
    public GameObject Copy(Transform? parent = null, bool active = true)
    {
        var copier = new Copier();
        var copy = copier.Copy(this);
        // Has to be settled before the copy gets its parent or scene, as the refresh goes by this
        // switch. With active false the root stays off, while the objects below keep their own
        // switches.
        copy.activeSelf = active && activeSelf;
        if (parent is not null)
            copy.transform.SetParent(parent, keepWorld: false);
        else
            SceneTree.Adopt(copy, Scene);
        Lifecycle.Refresh(copy);
        return copy;
    }

    /// <summary>
    /// Unlike the other constructors, this neither joins a scene nor refreshes, so no hook runs on
    /// a half-filled copy. The transform starts out blank here; its values arrive with the fields
    /// in the second pass.
    /// </summary>
    GameObject(GameObject source)
    {
        Name = source.Name;
        Layer = source.Layer;
        activeSelf = source.activeSelf;
        transform = source.transform is RectTransform ? new RectTransform() : new Transform();
        AttachCopy(transform);
    }

    sealed class Copier
    {
        static readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];
        static readonly Dictionary<Type, bool> holders = [];
        static readonly MethodInfo clone = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;
        /// <summary>
        /// From each original to its twin, for one call of Copy. Compared by reference, because two
        /// different parts may count as equal.
        /// </summary>
        readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

        internal GameObject Copy(GameObject source)
        {
            var copy = CopyObjects(source);
            // A snapshot, since copying fields can add parts to the table, and a dictionary must
            // not grow while it is enumerated.
            foreach (var (from, to) in copies.ToArray())
                if (from is Component component)
                    CopyFields(component, (Component)to);
            return copy;
        }

        GameObject CopyObjects(GameObject source)
        {
            var copy = new GameObject(source);
            copies[source] = copy;
            copies[source.transform] = copy.transform;
            foreach (var component in source.components)
            {
                // A doomed component gets no twin, so a field that points to it goes on pointing
                // to the original.
                if (component is Transform || component.IsDoomed)
                    continue;
                // Runs the constructor without parameters, even a private one. Fields that are
                // left alone later keep the values it sets.
                var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
                copies[component] = twin;
                copy.AttachCopy(twin);
            }
            foreach (var child in source.transform.Children)
                if (!child.gameObject.IsDoomed)
                    CopyObjects(child.gameObject).transform.SetParent(copy.transform, keepWorld: false);
            return copy;
        }

        void CopyFields(Component from, Component to)
        {
            foreach (var field in FieldsOf(from.GetType()))
                field.SetValue(to, Translate(field.GetValue(from)));
        }

        /// <summary>
        /// Gives what the copy's field should hold for a value of the original. Lists, dictionaries
        /// and sets are matched by their exact generic type, so a class derived from List is shared
        /// unless it is marked ICopiedWithObject.
        /// </summary>
        object? Translate(object? value)
        {
            switch (value)
            {
                case null or string: return value;
                case ValueType: return CanHoldObjects(value.GetType()) ? CopyParts(value) : value;
                // What lies outside the copied tree has no entry and is returned as it is.
                case GameObject or Component: return copies.GetValueOrDefault(value, value);
                case Delegate listeners: return TranslateListeners(listeners);
                case Array array when CanHoldObjects(array.GetType().GetElementType()!):
                    var items = (Array)array.Clone();
                    if (items.Rank == 1)
                        for (var i = 0; i < items.Length; i++)
                            items.SetValue(Translate(items.GetValue(i)), i);
                    return items;
                case Array array: return array.Clone();
                case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                    var copy = (IList)Activator.CreateInstance(type)!;
                    foreach (var item in list)
                        copy.Add(Translate(item));
                    return copy;
                // Filled entry by entry with the original's comparer, because a translated key has
                // another hash code than the one it replaces.
                case IDictionary entries when value.GetType() is { IsGenericType: true } type
                    && type.GetGenericTypeDefinition() == typeof(Dictionary<,>):
                    var table = (IDictionary)Activator.CreateInstance(type,
                        type.GetProperty(nameof(Dictionary<,>.Comparer))!.GetValue(value))!;
                    foreach (DictionaryEntry entry in entries)
                        table.Add(Translate(entry.Key)!, Translate(entry.Value));
                    return table;
                // The members go through an array of the set's own element type, as the
                // constructor of the set takes only a sequence of that type.
                case IEnumerable set when value.GetType() is { IsGenericType: true } type
                    && type.GetGenericTypeDefinition() == typeof(HashSet<>):
                    var members = Array.CreateInstance(type.GetGenericArguments()[0],
                        (int)type.GetProperty(nameof(ICollection.Count))!.GetValue(value)!);
                    var count = 0;
                    foreach (var member in set)
                        members.SetValue(Translate(member), count++);
                    return Activator.CreateInstance(type, members, type.GetProperty(nameof(HashSet<>.Comparer))!.GetValue(value));
                case ICopiedWithObject part:
                    // Two fields that share a part share its twin as well.
                    if (copies.TryGetValue(part, out var known))
                        return known;
                    return CopyParts(part);
                default: return value;
            }
        }

        object CopyParts(object whole)
        {
            var twin = clone.Invoke(whole, null)!;
            // Entered before the fields are followed, so that parts which point at each other in a
            // circle find the twin instead of recursing without end.
            if (whole is ICopiedWithObject)
                copies[whole] = twin;
            foreach (var field in FieldsOf(twin.GetType()))
                field.SetValue(twin, Translate(field.GetValue(whole)));
            return twin;
        }

        Delegate? TranslateListeners(Delegate listeners)
        {
            // Listeners are rebound one by one in their order. Static methods and targets without
            // a twin stay as they are.
            var translated = listeners.GetInvocationList().Select(one =>
                one.Target is { } target && copies.TryGetValue(target, out var twin)
                ? Delegate.CreateDelegate(one.GetType(), twin, one.Method)
                : one);
            return Delegate.Combine([.. translated]);
        }

        static bool CanHoldObjects(Type type)
        {
            if (!type.IsValueType)
                return type != typeof(string);
            // Has to come before the look at the fields: a primitive such as int contains a field
            // of its own type, which would recurse forever.
            if (type.IsPrimitive || type.IsEnum)
                return false;
            if (holders.TryGetValue(type, out var known))
                return known;
            // A struct of two floats gives false and is passed on whole; one with an int and a
            // GameObject gives true and is taken apart.
            return holders[type] = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .Any(field => CanHoldObjects(field.FieldType));
        }

        static FieldInfo[] FieldsOf(Type type)
        {
            if (fieldsOf.TryGetValue(type, out var known))
                return known;
            var fields = new List<FieldInfo>();
            // Climbs class by class, since reflection doesn't report the private fields of base
            // classes; DeclaredOnly keeps inherited ones from appearing twice.
            for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
                foreach (var field in at.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    if (!IsLeftAlone(field, at))
                        fields.Add(field);
            return fieldsOf[type] = [.. fields];
        }

        /// <summary>
        /// Judges by the declared type of the field, not by the value in it.
        /// </summary>
        static bool IsUnderWay(Type type) =>
            type == typeof(Routine) || type == typeof(Tween) || type == typeof(Tween?) || type == typeof(CancellationTokenSource)
            || type.IsAssignableTo(typeof(Task)) || type.IsAssignableTo(typeof(IEnumerator));

        static bool IsLeftAlone(FieldInfo field, Type owner)
        {
            if (field.IsDefined(typeof(NotCopiedAttribute)) || IsUnderWay(field.FieldType))
                return true;
            // An automatic property carries its attributes on the property, not on the field behind it.
            return field.IsDefined(typeof(CompilerGeneratedAttribute)) && field.Name.StartsWith('<')
                && owner.GetProperty(field.Name[1..field.Name.IndexOf('>')],
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    ?.IsDefined(typeof(NotCopiedAttribute)) == true;
        }
    }
}

/// <summary>Marks a plain class that belongs to one component, such as a list of settings: copying the object copies it too.</summary>
public interface ICopiedWithObject;
