namespace ZelqModule.Gondrel;

/// <summary>What pages, overlays and popups hear when they come and go.</summary>
public interface IHandler
{
    void OnWillEnter(object? param);
    void OnDidEnter(object? param);
    void OnWillLeave();
    void OnDidLeave();
}

/// <summary>A page that fills the screen. One is current at a time.</summary>
public interface IPageHandler : IHandler, IEscapeListener
{
    int Show();
    int Hide();
    string? GetName();
}

/// <summary>Covers the screen while pages change.</summary>
public interface IPageTransition
{
    Task<int> TransitionIn(IPageHandler page);
    Task<int> TransitionOut(IPageHandler outPage);
}

/// <summary>A page that is shown and hidden with its object, whose name is the page's.</summary>
public class PageHandler : Component, IPageHandler
{
    public int Show()
    {
        gameObject.SetActive(true);
        return ZelqConstants.Success;
    }

    public int Hide()
    {
        gameObject.SetActive(false);
        return ZelqConstants.Success;
    }

    public string? GetName() => gameObject.Name;

    public virtual void OnWillEnter(object? param)
    {
    }

    public virtual void OnDidEnter(object? param)
    {
    }

    public virtual void OnWillLeave()
    {
    }

    public virtual void OnDidLeave()
    {
    }

    public virtual void OnEscape()
    {
    }
}
