namespace ZelqPlatform.Core;

/// <summary>Does one thing now and another at the end of a block: <c>using var _ = new DisposeGuard(Lock, Unlock);</c></summary>
public sealed class DisposeGuard : IDisposable
{
    readonly Action? end;

    public DisposeGuard(Action? start, Action? end)
    {
        start?.Invoke();
        this.end = end;
    }

    public void Dispose() => end?.Invoke();
}
