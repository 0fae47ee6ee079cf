/*
 * Tells listeners how a remote run goes. The stage methods pass through Raise, which sets the
 * status of this instance and then calls the static event for that stage. Errors and warnings also
 * gather in static lists, which outlive an instance until Reset or ClearAll empties them. A
 * listener that throws during a stage turns the run into a failed one.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>Listeners for <see cref="RemoteSolverHelper.AddListener"/>; any may be missing.</summary>
public record struct DefaultStatusCallbackContainer(
    Action<string>? OnInstantiated = null,
    Action<string>? OnInitializing = null,
    Action<string>? OnSolving = null,
    Action<string>? OnDone = null,
    Action<string>? OnError = null,
    Action<string>? OnWarning = null);

/// <summary>Carries a run's messages to its listeners. All but the status is shared by all runs.</summary>
[NonTryCatchable]
public sealed class StatusCallback
{
    public enum STATUS { None = 0, Instantiated = 1, Initializing = 2, Solving = 3, Done = 4, Error = 5 }

    static readonly List<string> errors = [], warnings = [];

    public static event Action<string>? OnInstantiated, OnInitializing, OnSolving, OnDone, OnError, OnWarning;

    public static bool HasErrors { get; private set; }
    public static IReadOnlyList<string> ErrorMessages => errors;
    public static IReadOnlyList<string> WarningMessages => warnings;

    public STATUS CurrentStatus { get; private set; }

    internal void InvokeInstantiated(string text) => Raise(STATUS.Instantiated, OnInstantiated, text);

    internal void InvokeInitializing(string text) => Raise(STATUS.Initializing, OnInitializing, text);

    internal void InvokeSolving(string text) => Raise(STATUS.Solving, OnSolving, text);

    internal void InvokeDone(string text) => Raise(STATUS.Done, OnDone, text);

    /// <summary>
    /// The error is recorded before the event, so a listener already finds it in HasErrors and
    /// ErrorMessages.
    /// </summary>
    internal void InvokeError(string text)
    {
        CurrentStatus = STATUS.Error;
        errors.Add(text);
        HasErrors = true;
        OnError?.Invoke(text);
    }

    /// <summary>
    /// A warning leaves CurrentStatus and HasErrors as they were.
    /// </summary>
    internal void InvokeWarning(string text)
    {
        warnings.Add(text);
        OnWarning?.Invoke(text);
    }

    void Raise(STATUS status, Action<string>? listeners, string text)
    {
        CurrentStatus = status;
        try
        {
            listeners?.Invoke(text);
        }
        catch (Exception exception)
        {
            // The exception ends the remaining listeners of this event, and CurrentStatus moves
            // from the stage just set to Error.
            InvokeError(exception.Message);
        }
    }

    /// <summary>Forgets the messages; the listeners stay.</summary>
    public static void Reset()
    {
        HasErrors = false;
        errors.Clear();
        warnings.Clear();
    }

    /// <summary>
    /// Reset keeps the listeners; this drops them too.
    /// </summary>
    internal static void ClearAll()
    {
        OnInstantiated = OnInitializing = OnSolving = OnDone = OnError = OnWarning = null;
        Reset();
    }
}
