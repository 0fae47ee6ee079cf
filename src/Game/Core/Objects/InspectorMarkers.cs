using System.Reflection;

namespace ZelqModule.Utility;

// Annotations for authoring tools. The running game reads none of them.

/// <summary>A tool fills the field with the component of its class, on this object or below it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AutoAssignComponentAttribute(bool findInChild = true) : Attribute
{
    public bool FindInChild { get; } = findInChild;
}

/// <summary>The field may stay empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CanNullAttribute : Attribute;

[AttributeUsage(AttributeTargets.Class)]
public sealed class HiddenReferenceEditorAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class LayerSelectorAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class ShouldRefAttribute : Attribute;

/// <summary>A tool shows the field only while the other member is set.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowIfAttribute(string targetMember) : Attribute
{
    public string TargetMember { get; } = targetMember;
}

[AttributeUsage(AttributeTargets.Method)]
public sealed class UnitTestableAttribute(string identifier = "") : Attribute
{
    public string Identifier { get; } = identifier;
}

/// <summary>Offers the public static fields of a type as the choices of a text field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StaticFieldNamesInClass(Type type) : Attribute
{
    public IReadOnlyList<string> fieldNames { get; } =
        [.. type.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly).Select(field => field.Name)];
}

/// <summary>A remark for whoever edits the object.</summary>
public sealed class CommentComponent : Component
{
    public string comment = "여기에 주석을 입력하세요.";
}

/// <summary>Points a tool to the component to check.</summary>
public sealed class ComponentChecker : Component
{
    public Component? targetComponent;
}
