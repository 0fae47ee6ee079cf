namespace ZelqModule.Gondrel;

/// <summary>
/// Knows all pages by name and changes from one to another: one change at a time, with the back key and the screen locked
/// for its whole length.
/// </summary>
public static partial class PageManager
{
    static readonly Dictionary<string, IPageHandler> pages = [];

    /// <summary>Used by changes that ask for one.</summary>
    public static IPageTransition? Transition { get; set; }

    public static bool IsChanging { get; set; }

    public static IPageHandler? CurrentPage { get; set; }

    public static int Add(string pageName, IPageHandler page)
    {
        pages.Add(pageName, page);
        return ZelqConstants.Success;
    }

    /// <summary>The current page stays current even so.</summary>
    public static int Remove(string pageName)
    {
        pages.Remove(pageName);
        return ZelqConstants.Success;
    }

    public static int GetPageCount() => pages.Count;

    /// <summary>Is dropped while another change runs.</summary>
    public static int Change(string name, object? param = null)
    {
        if (!IsChanging)
            ChangeAsync(name, param, enableTransition: true).Forget();
        return ZelqConstants.Success;
    }

    public static int ChangeImmediate(string name, object? param = null)
    {
        if (!IsChanging)
            ChangeAsync(name, param, enableTransition: false).Forget();
        return ZelqConstants.Success;
    }

    /// <summary>Says goodbye to the current page, which stays visible.</summary>
    public static int Clear()
    {
        if (CurrentPage.Live() is not null)
        {
            InvokeOnWillLeave();
            InvokeOnDidLeave();
        }
        CurrentPage = null;
        IsChanging = false;
        return ZelqConstants.Success;
    }

    // Each of these ends at the first step that fails. A change goes on regardless.

    public static int InvokeOnWillLeave()
    {
        var page = CurrentPage!;
        HotKeyHelper.RemoveKeyBindings(page);
        CheatManager.Instance.RemoveCheatButtons(page);
        page.OnWillLeave();
        GameSceneEvent.PublishOnWillLeave();
        return ZelqConstants.Success;
    }

    public static int InvokeOnDidLeave()
    {
        CurrentPage!.OnDidLeave();
        GameSceneEvent.PublishOnDidLeave();
        return ZelqConstants.Success;
    }

    public static int InvokeOnWillEnter(object? param)
    {
        var page = CurrentPage!;
        page.OnWillEnter(param);
        GameSceneEvent.PublishOnWillEnter();
        HotKeyHelper.AddKeyBindings(page);
        CheatManager.Instance.AddCheatButtons(page);
        return ZelqConstants.Success;
    }

    public static int InvokeOnDidEnter(object? param)
    {
        CurrentPage!.OnDidEnter(param);
        GameSceneEvent.PublishOnDidEnter();
        return ZelqConstants.Success;
    }
}
