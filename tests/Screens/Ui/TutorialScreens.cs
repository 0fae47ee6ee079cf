/*
 * Opens the play tutorial above a button and a picture for it to point at. Both must stand before
 * the popup opens, and the picture is named Gift because FindChild looks it up by that name.
 */
namespace Orbolo.Screens;

/// <summary>What points at things.</summary>
static class TutorialScreens
{
    [Screen("tutorial-pointing", Seconds = 1)]
    internal static void Pointing()
    {
        var page = (RectTransform)UiScreens.Begin();
        var button = page.MainButton("Play on").At(0, 220, ChildAlign.LowerCentre);
        page.Picture("icon_gift").Scaled(2).At(0, 200).Named("Gift");
        Scene.ShowPopup("PlayTutorialPopup", new PlayTutorialPopup.Param
        {
            btn = button,
            targetObjs = [page.FindChild("Gift")!.gameObject],
            message = "Start this level with {0}!",
            isUseRibbon = true,
            isUseBgScaleUp = true,
        });
    }
}
