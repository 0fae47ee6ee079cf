namespace Orbolo;

/// <summary>An authoring tool shows the field with a colour of its own.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class HighlightFieldAttribute : Attribute;
