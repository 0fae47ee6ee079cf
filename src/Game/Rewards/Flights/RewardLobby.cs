namespace Orbolo;

/// <summary>What reward screens need of the lobby, when it is the page behind them.</summary>
static class RewardLobby
{
    public static LevelSceneHandler? Page => (Scene.CurrentScene() as LevelSceneHandler).Live();

    public static Transform? CollectionButton => Page.Live()?.bottomMenu.Live()?.Collection;

    /// <summary>The player wears something new: a tick on the popup's picture of him, and the lobby's is drawn anew.</summary>
    public static void ShowProfileChanged(ProfileBanner banner)
    {
        if (EffectHandler.CreateEffect("CheckEffect", banner.transform).Live() is { } effect)
        {
            effect.transform.LocalPosition = Vector3.Zero;
            effect.transform.LocalScale = new(2);
        }
        Page.Live()?.overlayHandler.Live()?.RedrawProfileBanner();
    }
}
