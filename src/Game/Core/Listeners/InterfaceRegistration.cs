namespace ZelqModule.Ferrun;

// How packages that don't know each other are wired together at start: one declares that it wants every implementation of
// an interface, another that it has one. The start-up code reads these declarations.

/// <summary>The phase in which a receiver is served. Phases run from the highest number to the lowest.</summary>
public enum ReceiveInterfaceLoadType
{
    InitializeOnLoad = -1,
    AfterSceneLoad = 0,
    BeforeSceneLoad = 1,
    AfterAssembliesLoaded = 2,
    BeforeSplashScreen = 3,
    SubsystemRegistration = 4,
}

public enum ReceiveInterfaceAssignType
{
    DefaultOrOne = 0,
    MustExist = 1,
    UseHighestOrder = 2,
}

public abstract class AbstractReceiveInterfaceAttribute(params ReceiveInterfaceLoadType[] loadTypes) : Attribute
{
    public ReceiveInterfaceLoadType[] loadTypes { get; } = loadTypes;
}

/// <summary>A static property that gets a new instance of its type's implementation.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ReceiveInterfaceAttribute(params ReceiveInterfaceLoadType[] loadTypes) : AbstractReceiveInterfaceAttribute(loadTypes)
{
    public ReceiveInterfaceAssignType AssignType { get; set; } = ReceiveInterfaceAssignType.DefaultOrOne;
}

/// <summary>A static method that is called once for each implementation of its argument's type, with a new instance.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ReceiveInterfaceMethodAttribute(
    params ReceiveInterfaceLoadType[] loadTypes) : AbstractReceiveInterfaceAttribute(loadTypes);

/// <summary>An implementation that is offered to the receivers of the given type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SendInterfaceAttribute(Type desiredType, int order = 0) : Attribute
{
    public Type desiredType { get; } = desiredType;
    public int order { get; } = order;
}
