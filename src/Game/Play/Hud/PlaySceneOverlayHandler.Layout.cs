namespace Orbolo;

// Where the bars stand on screens of different shapes.
partial class PlaySceneOverlayHandler
{
    /// <summary>Width over height from which on the top bar stands at its highest.</summary>
    const float WideAspect = 32 / 53f;

    /// <summary>For the coins of a popup.</summary>
    internal CoinStatusBarHandler PlaceOverGoal(CoinStatusBarHandler coins) =>
        coins.At(-212, PlayTopBar.Top + topUIRectTr.AnchoredPosition.Y + PlayTopBar.GoalY);

    public ZelqResult SetTopUI()
    {
        var isLong = AspectRatioChecker.IsLongScreen();
        if (isLong)
        {
            var offset = AspectRatioChecker.IsExtraLongScreen() ? 50 : 0;
            // A window that is only just tall has less room than phones have.
            var room = Screen.LayoutWidth / CameraController.MainCamera!.Aspect / 2 - Screen.LayoutHeight / 2;
            SetTopY(Math.Min(offset + 10, room - PlayTopBar.Rise));
            maskTop.AnchoredPosition = new(0, offset + 1020);
        }
        else
            SetTopY(Math.Max(WideAspect - CameraController.MainCamera!.Aspect, 0) * -700 + 6);
        maskTop.gameObject.SetActive(isLong);
        PlaceBottom();
        foreach (var coins in PopupUtility.PopupParent.AllInChildren<CoinStatusBarHandler>(includeInactive: true))
            if (coins.isOverGoal)
                PlaceOverGoal(coins);
        return ZelqResult.Success;
    }

    void SetTopY(float y)
    {
        topUIRectTr.AnchoredPosition = topUIRectTr.AnchoredPosition with { Y = y };
        topQuestUIRectTr.AnchoredPosition = topQuestUIRectTr.AnchoredPosition with { Y = y };
    }

    void PlaceBottom()
    {
        if (!hasInitialBottomPosition)
        {
            initialBottomPosition = bottomRoot.AnchoredPosition;
            hasInitialBottomPosition = true;
        }
        bottomRoot.AnchoredPosition = initialBottomPosition;
        float lowest = bottomUIMinYMarker.Position.Y, highest = bottomUIMaxYMarker.Position.Y;
        var y = bottomRoot.Position.Y;
        if (y < lowest)
            bottomRoot.Position = bottomRoot.Position with { Y = lowest };
        else if (y > highest)
            bottomRoot.Position = bottomRoot.Position with { Y = highest };
    }
}
