/*
 * Opens popups now or after others. The public methods all lead to Open, which gets the popup from
 * the memory policy if need be, wraps the wish in a PopupItem and hands it to ShowInternal or
 * QueueInternal. ShowInternalAsync then puts it on the stack and runs hooks and animation inside a
 * Changing scope. The methods that answer learn of the closing through the item's callback.
 * Closing comes back to ShowInternal or QueueInternal for popups that wait.
 */
namespace ZelqModule.Gondrel;

public static partial class PopupManager
{
    /// <summary>
    /// Success says only that the wish was taken up; a wish dropped later shows up in the log
    /// alone.
    /// </summary>
    public static int Show(string popupName, object? param = null)
    {
        ShowAsync(popupName, param).Forget();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// An Action&lt;object?&gt; as second argument lands here and is the callback, not the param.
    /// </summary>
    public static void Show(string popupName, Action<object?> closeCallback) => Show(popupName, null, closeCallback);

    public static void Show(string popupName, object? param, Action<object?>? closeCallback) =>
        Open(popupName, param, closeCallback, isQueued: false).Forget();

    /// <summary>Shows it now if no popup is open, else when the one in front has closed.</summary>
    public static void Queue(string popupName, object? param = null, Action<object?>? closeCallback = null) =>
        Open(popupName, param, closeCallback, isQueued: true).Forget();

    /// <summary>Answers what the popup was closed with, or null when it couldn't be shown.</summary>
    public static Task<object?> ShowAsync(string popupName, object? param = null) => WaitForClose(popupName, param, isQueued: false);

    /// <summary>The same for an answer of a known type; anything else counts as none.</summary>
    public static async Task<T?> ShowAsync<T>(string popupName, object? param = null) => await ShowAsync(popupName, param) is T answer
        ? answer
        : default;

    public static Task<object?> QueueAsync(string popupName, object? param = null) => WaitForClose(popupName, param, isQueued: true);

    [SkipExecTimeCheck]
    static async Task<object?> WaitForClose(string popupName, object? param, bool isQueued)
    {
        var closed = new TaskCompletionSource<object?>();
        // Nobody calls the callback of a dropped wish, so without this check the caller would wait
        // forever.
        if (!await Open(popupName, param, answer => closed.TrySetResult(answer), isQueued))
            return null;
        return await closed.Task;
    }

    /// <returns>False when the wish was dropped.</returns>
    [SkipExecTimeCheck, FailureValue(false)]
    static async Task<bool> Open(string popupName, object? param, Action<object?>? closeCallback, bool isQueued)
    {
        // Adds nothing when the policy has no such popup, hence the lookup that follows.
        await LoadOrCreatePopup(popupName);
        if (!popups.TryGetValue(popupName, out var popup))
        {
            Debugger.Error("POPUP NOT EXIST: " + popupName);
            return false;
        }
        var item = new PopupItem(popup, param, closeCallback);
        return isQueued ? await QueueInternal(item) : await ShowInternal(item);
    }

    [SkipExecTimeCheck, FailureValue(false)]
    static async Task<bool> QueueInternal(PopupItem popupItem)
    {
        if (popupStack.Last is not { } top)
            return await ShowInternal(popupItem);
        // Joins the end of the chain behind the popup in front. True means accepted, not yet
        // shown.
        top.Value.QueuePopup(popupItem);
        return true;
    }

    [SkipExecTimeCheck, FailureValue(false)]
    static async Task<bool> ShowInternal(PopupItem popupItem)
    {
        // One popup object can't be on the stack twice, so a wish for one that is already active
        // is dropped.
        if (IsChanging || popupItem.popup.IsActivePopup())
        {
            Debugger.Warning(IsChanging ? "Popup IsChanging" : "Target Popup is Active Already.");
            return false;
        }
        await ShowInternalAsync(popupItem);
        return true;
    }

    [SkipExecTimeCheck]
    static async Task<int> ShowInternalAsync(PopupItem popupItem)
    {
        Debugger.Verbose("PopupManager.ShowInternalAsync START");
        var popup = popupItem.popup;
        using (new Changing())
        {
            // Must come before AddLast, while CurrentPopup is still the one beneath. The first
            // popup is lifted by 0 + 1; if its highest template order is 3 it reaches 4, and the
            // next is lifted by 5.
            popup.AddSortingOrder((CurrentPopup?.GetSortingOrder() ?? 0) + 1);
            popupStack.AddLast(popupItem);
            // Comes before OnWillEnter, so that the hook finds an active popup.
            popup.Show();
            InvokeOnWillEnter(popupItem);
            HotKeyHelper.AddKeyBindings(popup);
            CheatManager.Instance.AddCheatButtons(popup);
            await Animate(popup, isEntering: true);
            InvokeOnDidEnter(popupItem);
        }
        // Only a popup that has fully come in gets the back key; CloseAfter takes it away again.
        EscapeButtonHandler.Instance.PushListener(popup);
        return ZelqConstants.Success;
    }

    /// <summary>The animation of all popups comes before the popup's own.</summary>
    [SkipExecTimeCheck]
    static async Task<int> Animate(IPopupHandler popup, bool isEntering)
    {
        var name = popup.GetName()!;
        var isGlobal = GlobalAnimation is not null
            && (isEntering ? GlobalAnimation.CanAnimateIn(name) : GlobalAnimation.CanAnimateOut(name));
        // A global animation that declines this name leaves it to the popup's own. With neither,
        // the popup appears or goes without a wait.
        var animation = isGlobal ? GlobalAnimation : popup.GetAnimation();
        if (animation is not null)
            await (isEntering ? animation.AnimationIn() : animation.AnimationOut());
        return ZelqConstants.Success;
    }

    /// <summary>While a popup comes or goes, nothing else does, and the player can't touch anything.</summary>
    sealed class Changing : IDisposable
    {
        /// <summary>
        /// Field initializers run before the constructor's body, so both locks exist before
        /// IsChanging is set.
        /// </summary>
        readonly ScreenMultiLock screenLock = new();
        readonly EscapeLock escapeLock = new();

        internal Changing() => IsChanging = true;

        /// <summary>
        /// Runs through using also when a hook or an animation throws; otherwise IsChanging would
        /// stay true and block later popups.
        /// </summary>
        public void Dispose()
        {
            IsChanging = false;
            escapeLock.Dispose();
            screenLock.Dispose();
        }
    }
}
