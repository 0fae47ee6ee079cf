namespace Orbolo;

/// <summary>
/// Owns every open popup. A request is shown at once over whatever is open, or queued until nothing is.
/// Other code comes here through <see cref="Scene"/>.
/// </summary>
public static partial class PopupUtility
{
    const string IsRunningADKey = "IsRunningPopupAdKey";

    static GameObject? popupParent;

    /// <summary>The open popups; the one on top stands in front.</summary>
    public static Stack<PopupItem> PopupStack { get; private set; } = new();

    public static BasePopupHandler? CurrentPopup => PopupStack.TryPeek(out var top) ? top.popupInstance : null;

    public static int GetPopupStackCount() => PopupStack.Count;

    /// <summary>The front one first.</summary>
    public static BasePopupHandler[] GetPopupStack() => [.. PopupStack.Select(static item => item.popupInstance)];

    /// <summary>1 for the lowest of the open popups.</summary>
    internal static int PlaceOf(BasePopupHandler popup) => PopupStack.Count - Math.Max(0, Array.IndexOf(GetPopupStack(), popup));

    public static GameObject PopupParent
    {
        get
        {
            if (popupParent.Live() is { } known)
                return known;
            popupParent = new GameObject("Popup Parent");
            popupParent.KeepAcrossScenes();
            return popupParent;
        }
    }

    /// <summary>The player saw the first ad between popups coming. Once in the life of an installation.</summary>
    public static bool IsRunningAD
    {
        get => PlayerPrefsHelper.GetBool(IsRunningADKey);
        set => PlayerPrefsHelper.SetBool(IsRunningADKey, value);
    }

    /// <summary>Takes one popup out from wherever it stands; the others keep their order.</summary>
    static void RemoveFromStack(PopupItem gone) => PopupStack = new(PopupStack.Where(item => item != gone).Reverse());
}

public sealed class PopupItem(BasePopupHandler popupInstance, Action<object?>? closeCallback, object? param)
{
    internal PopupRequest? Request { get; init; }

    public readonly BasePopupHandler popupInstance = popupInstance;
    public readonly Action<object?>? closeCallback = closeCallback;
    public readonly object? param = param;
}
