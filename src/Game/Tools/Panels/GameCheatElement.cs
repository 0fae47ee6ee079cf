namespace Orbolo;

/// <summary>A panel of one of the game's features. Its template has the name of its class.</summary>
public abstract class GameCheatElement(string title, int groupFlag) : CheatElementBase(title, groupFlag)
{
    public override string GetPathUnderResourcesFolder => GetType().Name;

    /// <summary>Changes the lobby's banners, when the lobby is the page.</summary>
    protected static void OnBanners(Action<LevelSceneOverlayHandler> redraw)
    {
        if (Cheats.Lobby.Live() is { } lobby)
            redraw(lobby.OverlayHandler);
    }

    /// <summary>Speaks to the top popup, when it is of this class.</summary>
    protected static void OnTop<T>(Action<T> act) where T : BasePopupHandler
    {
        if (Scene.CurrentPopup.Live() is T popup)
            act(popup);
    }

    /// <summary>A text that is no whole number changes nothing.</summary>
    protected static void WithNumber(string text, Action<int> act)
    {
        if (int.TryParse(text, out var number))
            act(number);
    }
}

/// <summary>A panel whose cheats change a manager, after which the feature's screens catch up.</summary>
public abstract class RefreshingCheatElement<TManager>(string title, int groupFlag) : GameCheatElement(title, groupFlag)
{
    protected abstract TManager Manager { get; }

    protected abstract void Refresh();

    protected void Run(Action<TManager> cheat)
    {
        cheat(Manager);
        Refresh();
    }

    /// <summary>With the number that was typed, if it is one.</summary>
    protected void Run(string text, Action<TManager, int> cheat) => WithNumber(text, number => Run(manager => cheat(manager, number)));
}
