/*
 * Closes popups from the stack, with an animation or at once. Close, CloseByName and CloseAll
 * return immediately and leave the work to a task that ends in CloseInternalAsync. There the leave
 * hooks and the animation run inside a Changing scope; after it come the callback and then the
 * next waiting popup. The immediate methods run the same hooks in one go and never look at the
 * chain.
 */
namespace ZelqModule.Gondrel;

// A popup leaves the stack first, and shows the one that waits behind it when it is gone. While another comes or goes,
// a wish to close is dropped.
public static partial class PopupManager
{
    /// <param name="param">Given to whoever waits for the popup.</param>
    /// <param name="destroy">Gives the object back; the next time it is made anew.</param>
    public static void Close(object? param = null, bool destroy = false)
    {
        if (!IsChanging && popupStack.Last is { } top)
            CloseItem(top, param, destroy).Forget();
    }

    public static void CloseByName(string popupName, object? param = null, bool destroy = false)
    {
        if (IsChanging)
            return;
        // Searches from the lowest popup upwards, so one that lies below others can be closed too.
        // An unknown name does nothing.
        for (var node = popupStack.First; node is not null; node = node.Next)
            if (node.Value.popup.GetName() == popupName)
            {
                CloseItem(node, param, destroy).Forget();
                return;
            }
    }

    /// <summary>Those that wait are shown and closed too.</summary>
    public static void CloseAll(object? param = null, bool destroy = false)
    {
        if (!IsChanging)
            CloseAllAsync(param, destroy).Forget();
    }

    [SkipExecTimeCheck]
    static async Task<int> CloseAllAsync(object? param, bool destroy)
    {
        // Reads the top anew each turn, because closing one popup may have shown the next of its
        // chain. It ends only when the stack is empty.
        while (popupStack.Last is { } top)
            await CloseItem(top, param, destroy);
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    static async Task<int> CloseItem(LinkedListNode<PopupItem> node, object? param, bool destroy)
    {
        // Read before the wait, since the object may be gone after it.
        var name = node.Value.popup.GetName()!;
        popupStack.Remove(node);
        await CloseInternalAsync(node.Value, param);
        return destroy ? DestroyPopup(name) : ZelqConstants.Success;
    }

    /// <summary>Without an animation. What waits behind it is dropped.</summary>
    public static int CloseImmediate(object? param = null)
    {
        if (IsChanging || popupStack.Last is not { } top)
            return ZelqConstants.Success;
        popupStack.RemoveLast();
        using (new Changing())
        {
            CloseBefore(top.Value);
            CloseAfter(top.Value);
        }
        // Called outside the scope, so that the callback itself can show a popup.
        top.Value.closeCallback?.Invoke(param);
        return ZelqConstants.Success;
    }

    public static int CloseAllImmediate(object? param = null, bool destroy = false)
    {
        // Closes at most as many as were open at the start; with three open it ends after three,
        // even if each callback opens another. It also stops once a callback has started a change.
        for (var left = popupStack.Count; left > 0 && !IsChanging && CurrentPopup is { } popup; left--)
        {
            var name = popup.GetName()!;
            CloseImmediate(param);
            if (destroy)
                DestroyPopup(name);
        }
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    static async Task<int> CloseInternalAsync(PopupItem popupItem, object? param)
    {
        Debugger.Verbose("PopupManager.CloseInternalAsync START");
        using (new Changing())
        {
            CloseBefore(popupItem);
            await Animate(popupItem.popup, isEntering: false);
            CloseAfter(popupItem);
        }
        // IsChanging is false again here, so the callback can open a popup. CheckNextPopup comes
        // after it and must reckon with that.
        popupItem.closeCallback?.Invoke(param);
        return await CheckNextPopup(popupItem);
    }

    static int CloseBefore(PopupItem popupItem)
    {
        HotKeyHelper.RemoveKeyBindings(popupItem.popup);
        CheatManager.Instance.RemoveCheatButtons(popupItem.popup);
        return InvokeOnWillLeave(popupItem.popup);
    }

    static int CloseAfter(PopupItem popupItem)
    {
        Debugger.Verbose("PopupManager.CloseAfter START");
        var popup = popupItem.popup;
        // OnDidLeave comes before Hide, so the popup is still shown while it handles the call.
        InvokeOnDidLeave(popup);
        popup.ResetSortingOrder();
        popup.Hide();
        // One that lay below others leaves them the back key.
        var listeners = EscapeButtonHandler.Instance.Listeners.ToList();
        // LastIndexOf gives -1 for a popup that isn't listening, and then there is nothing to
        // remove.
        return listeners.LastIndexOf(popup) is >= 0 and var at ? EscapeButtonHandler.Instance.Remove(at) : ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    static async Task<int> CheckNextPopup(PopupItem popupItem)
    {
        // If the callback has just started another popup, the next one queues behind the top of
        // the stack instead of being dropped by ShowInternal. Its own chain moves along with it.
        if (popupItem.nextPopupItem is { } next)
            await (IsChanging ? QueueInternal(next) : ShowInternal(next));
        return ZelqConstants.Success;
    }

    public static int DestroyPopup(string popupName)
    {
        // The manager forgets the name only if the policy had made the popup. One registered by a
        // PopupParent stays known.
        if (MemoryPolicy.DestroyPopup(popupName))
            Remove(popupName);
        return ZelqConstants.Success;
    }
}
