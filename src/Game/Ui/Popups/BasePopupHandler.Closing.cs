namespace Orbolo;

public partial class BasePopupHandler
{
    /// <summary>Only the popup in front, and not while the screen is locked.</summary>
    public virtual bool CanEscape() => !ScreenLock.IsLock && !ScreenMultiLock.IsLock && PopupUtility.CurrentPopup == this;

    /// <summary>A click on the curtain.</summary>
    public virtual void OnClickOutside()
    {
        if (HandleClickOutside && CanEscape())
            Scene.CloseImmediate(null);
    }

    /// <summary>The back key.</summary>
    public virtual void OnClickEscape()
    {
        LogCall(nameof(OnClickEscape));
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (HandleEscapeKey && CanEscape())
            Scene.CloseImmediate(null);
    }

    /// <summary>Hands on the back key, unless the popup is still to come.</summary>
    internal void TakeBackKey()
    {
        if (gameObject.ActiveInHierarchy)
            OnClickEscape();
    }

    /// <summary>The close button. A popup that must refuse overrides it.</summary>
    public virtual void OnClickClose()
    {
        LogCall(nameof(OnClickClose));
        Scene.CloseImmediate(null);
    }

    public virtual void OnClickCloseReturnBool(bool b)
    {
        ZelqLogger.Log($"Called {GetType().FullName}:{nameof(OnClickCloseReturnBool)}, b={b}");
        Scene.CloseImmediate(b);
    }

    /// <summary>For what closes by itself: another popup of its name may stand over it by then.</summary>
    protected void CloseItself(object? param = null) => PopupUtility.Close(this, param);

    /// <summary>Moves out, but stays open, unseen, below the page that it leads to.</summary>
    protected async Task StepAsideAsync()
    {
        if (leaving.Live() is { } motion)
            using (new ScreenMultiLock())
                await motion.PlayAsync().Until(Alive);
        Disappear();
    }

    /// <summary>Stays open, unseen. Nothing is left to move out when it closes.</summary>
    protected void Disappear()
    {
        leaving = null;
        gameObject.SetActive(false);
    }

    /// <summary>Can't show what it was opened with: says so in the log, and closes.</summary>
    /// <returns>The answer of <see cref="OnWillEnter"/>.</returns>
    protected ZelqResult Refuse(ZelqResult answer, string? complaint = null)
    {
        ZelqLogger.LogError(complaint ?? $"{GetType().Name}.{nameof(OnWillEnter)}::invalid param");
        CloseItself();
        return answer;
    }

    /// <summary>For buttons of templates.</summary>
    internal void CloseWithYes() => OnClickCloseReturnBool(true);

    /// <inheritdoc cref="CloseWithYes"/>
    internal void CloseWithNo() => OnClickCloseReturnBool(false);

    void LogCall(string operation) => ZelqLogger.Log($"Called {GetType().FullName}:{operation}");
}
