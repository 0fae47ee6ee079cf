namespace ZelqModule.Core;

/// <summary>A page or popup that the back key can reach.</summary>
public interface IEscapeListener
{
    void OnEscape();
}

/// <summary>A listener with a name for the log.</summary>
public interface IEscapeDetailListener : IEscapeListener
{
    string EscapeListenerName { get; }
}
