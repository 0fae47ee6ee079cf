namespace Orbolo.Journeys;

static class SeenLuckyBox
{
    /// <summary>He knows the lucky box, and it doesn't open by itself on his first day.</summary>
    [SeenBefore]
    internal static void Popup(MadePlayer player)
    {
        BasePopupHandler.SetHaveEverSeen("LuckyBoxPopup", true);
        PlayerPrefsHelper.SetDidNow(LevelSceneHandler.ProductLuckyBoxShownKey, true);
    }
}
