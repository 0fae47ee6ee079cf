/*
 * Asks whether to collect a reward object from the board now or leave it there, and only reports
 * the answer: the opener does the collecting when the result is true. OnWillEnter picks one of two
 * prebuilt layouts by the object's tier, and fills it with the object's picture and a rich-text
 * description of the reward.
 */
namespace Orbolo.Merge;

/// <summary>Asks whether coins or tickets on the board are to be collected now. Closes with true when they are.</summary>
public class MergeUsePopup : BasePopupHandler
{
    const string IconCoin = "<sprite name=\"coin\">", IconTicket = "<sprite name=\"ticket\">";
    /// <summary>
    /// The two formats differ only in colour and material. The number goes into {0}, and the result
    /// is wrapped once more with icon and size.
    /// </summary>
    const string CoinCountFormat =
        "<gradient=\"M_CoinCountGradient\"><material=\"MikadoBold_Normal_Yellow_Outline_Shadow_Thin\">{0}</material></gradient>";
    const string TicketCountFormat = "<color=#FFFFFF><material=\"MikadoBold_Normal_Blue_Outline_Shadow_Thin\">{0}</material></color>";
    const int RewardSizePercent = 110;

    [Bound] internal Label txtTitle = null!;
    [Bound] internal Image scenery = null!;

    /// <summary>For an object that can still grow, and for the last of its chain.</summary>
    [Bound] internal Layout layoutBase = null!, layoutFinal = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Both the Param and its reward are required. Without them opening fails before anything
        // is drawn.
        if (param is not Param { Id: var id, Reward: { } reward })
            return ZelqResult.Failure;
        MergeSeasonAssets.ApplyImage(scenery, MergeTheme.Current.topBgImage);
        // There are just two cases, so anything that isn't the coin item is presented as tickets.
        var isCoin = reward.ItemId == Common.ITEM_COIN;
        var count = string.Format(isCoin ? CoinCountFormat : TicketCountFormat, reward.Count);
        // For 5 tickets this gives the ticket icon followed by a white 5, both at 110 percent of
        // the surrounding text size. The finished piece then fills {0} in the description below.
        var worth = string.Format("<size={0}%>{1}{2}</size>", RewardSizePercent, isCoin ? IconCoin : IconTicket, count);
        var layout = id.IsMaxTier ? layoutFinal : layoutBase;
        // Both roots are set at each opening, because the previous object may have used the other
        // layout.
        layoutBase.root.SetActive(!id.IsMaxTier);
        layoutFinal.root.SetActive(id.IsMaxTier);
        txtTitle.Write(isCoin ? "Coins" : "Multiplier Tickets");
        layout.txtDesc.Write(id.IsMaxTier ? "Collect {0} now!\nMax level reached!" : "Collect {0} now, or\nMERGE to get even more!", worth);
        DrawObject(layout.objectImage, MergeTheme.Current.GetSprite(id));
        return ZelqResult.Success;
    }

    /// <summary>
    /// Closing gives false, so the object stays uncollected unless Collect is pressed.
    /// </summary>
    public override void OnClickClose() => Scene.CloseByNamePopup(nameof(MergeUsePopup), false);

    static void DrawObject(Image objectImage, Sprite? sprite)
    {
        // With no sprite for the object, the picture already in the layout is left alone.
        if (sprite != null)
            objectImage.SetNative(sprite);
    }

    [Template(nameof(MergeUsePopup))]
    static GameObject Build() => PopupFrame.Build<MergeUsePopup>("", new(600, 640), (popup, body) =>
    {
        popup.txtTitle = body.FrameTitle().titleText;
        var window = body.SceneWindow(MergeLooks.Look.Scene, 520, 260).At(0, 122);
        window.Halo(320, Pal.White);
        popup.scenery = window.FindDeep("Scene")!.Get<Image>()!;
        popup.layoutBase = BuildLayout(body, isFinal: false);
        popup.layoutFinal = BuildLayout(body, isFinal: true);
        body.MainButton("Collect").At(0, -222).OnClick(popup.OnClickCollect);
    }, Tone.Green);

    /// <summary>
    /// Called once for each layout. Both have the same parts in the same places, so OnWillEnter can
    /// fill either one through Layout, and the final one adds a crown. The growing layout starts
    /// visible and the final one hidden.
    /// </summary>
    static Layout BuildLayout(RectTransform body, bool isFinal)
    {
        var root = body.Rect(isFinal ? "Final" : "Growing");
        var image = root.Picture("merge_c3").At(0, 116).Scaled(1.8f);
        if (isFinal)
            root.Picture("merge_crown").At(76, 188).Scaled(1.8f);
        root.Shown(!isFinal);
        return new()
        {
            root = root.gameObject,
            objectImage = image,
            txtDesc = root.Label("", TextLook.Body with { Size = 32 }, 520, lines: 3).At(0, -80),
        };
    }

    void OnClickCollect() => Scene.CloseByNamePopup(nameof(MergeUsePopup), true);

    /// <summary>
    /// Reward may be null so that an opener can pass on what it has, but the popup then refuses to
    /// open.
    /// </summary>
    public sealed record Param(MergeObjectId Id, RewardInfo? Reward);

    internal sealed class Layout : ICopiedWithObject
    {
        internal GameObject root = null!;
        internal Label txtDesc = null!;
        internal Image objectImage = null!;
    }
}
