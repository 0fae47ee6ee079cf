using System.Diagnostics.CodeAnalysis;

namespace ZelqModule.Gondrel;

/// <summary>
/// Shows popups by their names: one above the other with <see cref="Show(string, object?, Action{object?}?)"/>, or one after
/// the other with <see cref="Queue"/>. The game's own screens use <see cref="Scene"/> instead.
/// </summary>
public static partial class PopupManager
{
    static readonly Dictionary<string, IPopupHandler> popups = [];
    static readonly LinkedList<PopupItem> popupStack = [];
    static IPopupMemoryPolicy? memoryPolicy;

    public static IGlobalPopupAnimation? GlobalAnimation { get; set; }

    /// <summary>A popup comes or goes; other wishes to show one are dropped meanwhile.</summary>
    public static bool IsChanging { get; set; }

    [AllowNull]
    public static IPopupMemoryPolicy MemoryPolicy
    {
        get => memoryPolicy ??= new PopupInstantiatePolicy(willUseExistingParent: false);
        set => memoryPolicy = value;
    }

    public static IPopupHandler? CurrentPopup => popupStack.Last?.Value.popup;

    /// <summary>From the lowest to the one in front.</summary>
    public static IEnumerable<IPopupHandler> GetOpenedPopups => popupStack.Select(static item => item.popup);

    public static int Add(string popupName, IPopupHandler popup)
    {
        popups.Add(popupName, popup);
        return ZelqConstants.Success;
    }

    public static int Remove(string popupName)
    {
        popups.Remove(popupName);
        return ZelqConstants.Success;
    }

    [FailureValue(false)]
    public static bool Contains(string popupName) => popups.ContainsKey(popupName);

    public static int GetPopupCount() => popups.Count;

    public static int GetPopupStackCount() => popupStack.Count;

    public static int ClearPopups()
    {
        popups.Clear();
        return ZelqConstants.Success;
    }

    /// <summary>Forgets all open popups without closing them. Everybody who waits for one gets null.</summary>
    public static int Clear()
    {
        if (CurrentPopup is { } current)
        {
            InvokeOnWillLeave(current);
            InvokeOnDidLeave(current);
        }
        var forgotten = popupStack.ToArray();
        popupStack.Clear();
        IsChanging = false;
        foreach (var item in forgotten)
            item.CallCloseCallback(null);
        return ZelqConstants.Success;
    }

    public static async Task<int> LoadOrCreatePopup(string popupName)
    {
        if (popups.ContainsKey(popupName))
            return ZelqConstants.Success;
        if (await MemoryPolicy.LoadPopup(popupName) is { } popup)
            Add(popupName, popup);
        else
            Debugger.Error("LoadOrCreatePopup: PopupHandler == null");
        return ZelqConstants.Success;
    }

    // What a popup hears, and what others hear of it

    static int InvokeOnWillEnter(PopupItem item)
    {
        item.popup.OnWillEnter(item.param);
        return PopupEvent.PublishOnWillEnter();
    }

    static int InvokeOnDidEnter(PopupItem item)
    {
        item.popup.OnDidEnter(item.param);
        return PopupEvent.PublishOnDidEnter();
    }

    static int InvokeOnWillLeave(IPopupHandler popup)
    {
        popup.OnWillLeave();
        return PopupEvent.PublishOnWillLeave();
    }

    static int InvokeOnDidLeave(IPopupHandler popup)
    {
        popup.OnDidLeave();
        return PopupEvent.PublishOnDidLeave();
    }
}
