namespace ZelqPlatform.StarRate;

/// <summary>One store's way to ask. Each request ends with exactly one close; a subscription serves one request.</summary>
public abstract class RequesterBase
{
    public event Action? NotifyOnOpenOnetime;
    public event Action<bool>? NotifyOnCloseOnetime;

    public abstract void Request(Action<RequestStatus>? onFinish);

    protected void InvokeAndClearOnOpen()
    {
        NotifyOnOpenOnetime?.Invoke();
        NotifyOnOpenOnetime = null;
    }

    protected void InvokeAndClearOnClose(bool isSuccess)
    {
        NotifyOnCloseOnetime?.Invoke(isSuccess);
        NotifyOnCloseOnetime = null;
    }
}
