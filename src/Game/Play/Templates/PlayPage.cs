namespace Orbolo;

/// <summary>The page around a level: its world behind, the board in front of it, and the bars over both.</summary>
static class PlayPage
{
    /// <summary>The board's canvas lies behind all bubbles.</summary>
    const int BackgroundOrder = -100;

    /// <summary>The bars lie over the board. What stands in the launcher lies over them.</summary>
    internal const float BarsDepth = -5, LauncherDepth = -8;

    [Template("Scenes/PlayScene")]
    static GameObject Build()
    {
        var page = new GameObject("PlayScene").Add<PlaySceneHandler>();
        BuildBackground(page);
        page.puzzleCtrl = PlayBoard.Build(page);
        BuildBars(page);
        page.subCamera = new GameObject("SubCamera", page.transform).Add<Camera>().Off();
        return page.gameObject;
    }

    static void BuildBackground(PlaySceneHandler page)
    {
        page.playCanvas = page.CanvasBelow("PlayCanvas");
        page.playCanvas.Order = BackgroundOrder;
        // As large as the widest page. On tall screens the bars cover what is above and below it.
        page.scenery = page.playCanvas.Rect("Column").Fill().Picture("bg_play");
        // One unit in it is one cell.
        page.form = page.playCanvas.Rect("Form", 0, 0).Scaled(Sprite.LayoutUnitsPerWorldUnit);
    }

    static void BuildBars(PlaySceneHandler page)
    {
        page.overlayCanvas = page.CanvasBelow("OverlayCanvas");
        page.overlayCanvas.Depth = BarsDepth;
        var bars = page.overlayHandler = page.overlayCanvas.Add<PlaySceneOverlayHandler>();
        PlayDeck.Build(page, bars);
        PlayTopBar.Build(page, bars);
        PlayNotices.Build(page, bars);
        PlaySceneCheatUI.Build(bars);
    }
}
