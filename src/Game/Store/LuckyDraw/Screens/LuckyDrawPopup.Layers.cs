namespace Orbolo;

// What lies before what. Every order counts from that of the popup's own canvas.
public partial class LuckyDrawPopup
{
    const int SlotRootOrder = 1, BoardEffectOrder = 2, BingoScreenOrder = 40, ProgressBannerOrder = 50, GlitchOrder = 60;

    /// <summary>These count from the root of a resting tile, so the board's effects pass between its back and its rewards.</summary>
    const int SlotRewardOrder = 3, SlotCurtainOrder = 4;

    /// <summary>Raised tiles lie before all of that, each in a band of its own.</summary>
    const int BingoAnimOrder = 10, BingoBandStride = 3;

    const int Resting = -1;

    [Bound] internal Canvas effectCanvas = null!, progressBannerCanvas = null!, bingoScreenCanvas = null!;
    [Bound] internal GameObject progressRoot = null!;

    /// <summary>The tiles as they lay before the first was brought to the front.</summary>
    readonly List<Transform> tileOrder = [];

    Transform? ScreenFrontRoot => progressRoot.ActiveInHierarchy ? progressRoot.transform : null;

    Transform ProgressFxTarget => badge.transform;

    /// <summary>Gives a part a canvas with an order of its own.</summary>
    internal static Canvas OwnLayer(Component part)
    {
        var canvas = part.Get<Canvas>().Live() ?? part.Add<Canvas>();
        canvas.OverridesSorting = true;
        return canvas;
    }

    void SortCanvasOrder()
    {
        SetOrder(effectCanvas, BoardEffectOrder);
        SetOrder(progressBannerCanvas, ProgressBannerOrder);
        SetOrder(bingoScreenCanvas, BingoScreenOrder);
        foreach (var tile in slots)
            SetSlotCanvasOrder(tile, Resting);
    }

    void SetSlotCanvasOrder(LuckyDrawSlot tile, int raisedRank)
    {
        var isRaised = raisedRank >= 0;
        var root = isRaised ? BingoAnimOrder + BingoBandStride * raisedRank : SlotRootOrder;
        SetOrder(tile.rootCanvas, root);
        SetOrder(tile.slotRewardCanvas, root + (isRaised ? 1 : SlotRewardOrder));
        SetOrder(tile.slotCurtainCanvas, root + (isRaised ? 2 : SlotCurtainOrder));
    }

    void SetFxCanvasOrder(GameObject instance, int offset) => SetOrder(OwnLayer(instance.transform), offset);

    void SetOrder(Canvas? layer, int offset)
    {
        if (layer != null && Canvas.Live() is { } own)
        {
            layer.OverridesSorting = true;
            layer.SortingLayer = own.SortingLayer;
            layer.Order = own.Order + offset;
        }
    }

    /// <summary>Before its neighbours, which it covers while it swells.</summary>
    void BringTileToFront(LuckyDrawSlot tile)
    {
        if (tileOrder.Count == 0)
            tileOrder.AddRange(tile.transform.Parent!.Children);
        tile.transform.SetAsLastSibling();
    }

    void RestoreTileOrder()
    {
        foreach (var (index, tile) in tileOrder.Index())
            tile.Live()?.SiblingIndex = index;
        tileOrder.Clear();
    }

    Task PlayFx(LuckyDrawFxSlot effect, Transform target) => effect.PlayAsync(target, Token, Fx.motion);

    Task PlayTileFx(LuckyDrawFxSlot effect, LuckyDrawSlot tile)
    {
        BringTileToFront(tile);
        return effect.PlayAsync(tile.transform, Token, Fx.motion, tile.RewardRoot, ScreenFrontRoot);
    }
}
