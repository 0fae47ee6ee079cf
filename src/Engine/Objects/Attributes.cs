namespace Orbolo.Engine;

/// <summary>A field that a template has to set. Fields without it are set while running.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BoundAttribute : Attribute
{
    public bool Optional { get; set; }
}

/// <summary>State of one instance that copying an object leaves at its initial value.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>Marks a static method that builds an object tree; the tree can then be made by this name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Marks a static method without arguments that runs once at start, in the given phase.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class StartupAttribute(StartupPhase phase) : Attribute
{
    public StartupPhase Phase => phase;
}

/// <summary>The phases of a start, in their order. Inside a phase the order is free.</summary>
public enum StartupPhase
{
    SubsystemRegistration,
    AfterAssemblies,
    BeforeSplash,
    BeforeFirstScene,
    AfterFirstScene,
}
