/*
 * Keeps the listeners for the back key in a list whose last element is the top, and polls the key
 * in OnUpdate. PushListener and PopListener work at the end of that list, Insert and Remove at an
 * index counted from the bottom, and LogChange reports the state after the change. EscapeLock
 * raises LockCount when made and lowers it when disposed; OnUpdate hands out nothing while the
 * count is above zero.
 */
namespace ZelqModule.Core;

/// <summary>
/// Gives the back key to one receiver: the listener on top of the stack that pages and popups maintain.
/// Nobody gets it while a screen lock or an <see cref="EscapeLock"/> is held, and it isn't made up for later.
/// </summary>
public sealed class EscapeButtonHandler : SingletonComponent<EscapeButtonHandler>
{
    /// <summary>
    /// An entry may be null or no longer live. It keeps its place until it is removed, and at the
    /// top it keeps the key from those below.
    /// </summary>
    readonly List<IEscapeListener?> listeners = [];

    /// <summary>
    /// A count, not a flag, so that locks can overlap: after two calls of Lock the key comes back
    /// with the second Unlock.
    /// </summary>
    public int LockCount { get; private set; }

    /// <summary>Logs every change of the stack.</summary>
    public bool EnableLog { get; set; }

    /// <summary>From the bottom to the top.</summary>
    public IEnumerable<IEscapeListener?> Listeners => listeners;

    public IEnumerable<string> GetListenerNames => listeners.Select(GetName);

    public int Count() => listeners.Count;

    public int PushListener(IEscapeListener? handler)
    {
        listeners.Add(handler);
        LogChange("EscapeButtonHandler >> Push: {0}, Current: ({1})", handler);
        return ZelqConstants.Success;
    }

    public int PopListener()
    {
        if (listeners.Count == 0)
            return ZelqConstants.Success;

        var popped = listeners[^1];
        listeners.RemoveAt(listeners.Count - 1);
        LogChange("EscapeButtonHandler >> Pop : {0}, Current: ({1})", popped);
        return ZelqConstants.Success;
    }

    public int Insert(int i, IEscapeListener? handler)
    {
        // An index equal to the count is allowed and makes the handler the new top: with three
        // listeners, 0 to 3 are valid.
        if (i < 0 || i > listeners.Count)
        {
            Debugger.Assert(false, $"i 값이 바르지 않습니다. i:{i}, listener count: {listeners.Count}");
            return ZelqConstants.Success;
        }

        listeners.Insert(i, handler);
        // The index is filled in here; the doubled braces leave {0} and {1} for string.Format in
        // LogChange.
        LogChange($"EscapeButtonHandler >> Insert {i} : {{0}}, Current: ({{1}})", handler);
        return ZelqConstants.Success;
    }

    public int Remove(int i)
    {
        if (i >= listeners.Count)
            return ZelqConstants.Success;

        var removed = listeners[i];
        listeners.RemoveAt(i);
        LogChange($"EscapeButtonHandler >> Remove {i} : {{0}}, Current: ({{1}})", removed);
        return ZelqConstants.Success;
    }

    public int ClearListeners()
    {
        listeners.Clear();
        LogChange("EscapeButtonHandler >> Clear", null);
        return ZelqConstants.Success;
    }

    public int Lock()
    {
        LockCount++;
        return ZelqConstants.Success;
    }

    public int Unlock()
    {
        LockCount--;
        return ZelqConstants.Success;
    }

    public static string GetName(IEscapeListener? listener) => listener switch
    {
        null => "null",
        IEscapeDetailListener detailed => detailed.EscapeListenerName,
        _ => "Anonymous",
    };

    [NonTryCatchable]
    protected override void OnUpdate()
    {
        // The empty stack is ruled out here, so listeners[^1] below has an element to read.
        if (ScreenMultiLock.IsLock || ScreenLock.IsLock || LockCount > 0 || !Keyboard.Up(KeyCode.Escape) || listeners.Count == 0)
            return;

        // The top is fetched before the call and the list isn't read afterwards, so a listener may
        // pop itself in OnEscape.
        if (listeners[^1].Live() is { } top)
            top.OnEscape();
        else
            Debugger.Assert(false, "EscapeListener가 null입니다. 파괴된 것 같으니 체크해주세요.");
    }

    void LogChange(string form, IEscapeListener? changed)
    {
        if (EnableLog)
            Debugger.Verbose(string.Format(form, GetName(changed), string.Join(", ", GetListenerNames)));
    }
}

/// <summary>Suspends the back key for one block of work.</summary>
public sealed class EscapeLock : IDisposable
{
    public EscapeLock() => EscapeButtonHandler.Instance.Lock();

    public void Dispose() => EscapeButtonHandler.Instance.Unlock();
}
