namespace ZelqModule.Gondrel;

/// <summary>A wish to show a popup. Those that wait for it to close hang behind it as a chain.</summary>
public class PopupItem(IPopupHandler popup, object? param, Action<object?>? closeCallback)
{
    public readonly IPopupHandler popup = popup;
    public readonly object? param = param;
    public readonly Action<object?>? closeCallback = closeCallback;

    internal PopupItem? nextPopupItem;

    public int QueuePopup(PopupItem popupItem)
    {
        var last = this;
        while (last.nextPopupItem is { } next)
            last = next;
        last.nextPopupItem = popupItem;
        return ZelqConstants.Success;
    }

    /// <summary>Its own, and those of all that wait behind it.</summary>
    public int CallCloseCallback(object? callbackParam)
    {
        for (var item = this; item is not null; item = item.nextPopupItem)
            item.closeCallback?.Invoke(callbackParam);
        return ZelqConstants.Success;
    }
}
