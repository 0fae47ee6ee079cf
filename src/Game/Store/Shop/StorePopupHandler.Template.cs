/*
 * Builds the two forms of the store around one stall. Build makes the popup, with top bar, coin
 * counter and close button; BuildTab makes the lobby page without these, so its coinBar stays
 * null. BuildStall adds the wall, the table with its button cell and the sign for both, and sets
 * the fields the handler works with.
 */
namespace Orbolo;

public partial class StorePopupHandler
{
    /// <summary>
    /// The pitch is the height of one button's share of the last cell; SizeOfCell uses it too.
    /// </summary>
    const float ButtonPitch = 78.75f, TabBarHeight = 112;

    /// <summary>Also for those of a popup above the store.</summary>
    internal static CoinStatusBarHandler PlaceCoins(CoinStatusBarHandler coins) => coins.At(150, -48, ChildAlign.UpperLeft);

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.BuildBare<StorePopupHandler>((store, root) =>
    {
        // Comes first, so that bar, coins and close button are drawn over the stall.
        store.BuildStall(root, foot: 0);
        root.Picture("bar_top").FromTop(0, 0).IsRaycastTarget = true;
        store.coinBar = PlaceCoins(root.CoinCounter());
        root.RoundButton("close").At(-50, -48, ChildAlign.UpperRight).Named("Close").Add<PopupCloseButton>();
    });

    [Template("StoreTab")]
    static GameObject BuildTab()
    {
        var root = GameObject.Rect("StoreTab").rect.Fill();
        var store = root.Add<StorePopupHandler>();
        root.Add<ClipBox>();
        store.BuildStall(root, TabBarHeight);
        return root.gameObject;
    }

    /// <param name="foot">What is covered of the page's lower end.</param>
    void BuildStall(RectTransform root, float foot)
    {
        const float listTop = 242;
        var wall = root.Box("store_wall", 0, 0).Fill().Named("Wall");
        wall.Mode = ImageMode.Tiled;

        tableView = root.Table(720, 1280 - listTop - foot, spacing: 0).Upright(720);
        tableView.groupsAFrame = 1;
        var window = (RectTransform)tableView.transform;
        // The height is relative to the page. With a foot of 112 the window is 354 lower than the
        // page and its centre moves by -65, which leaves 242 free above and 112 below.
        window.SizeDelta = new(720, -listTop - foot);
        window.AnchoredPosition = new(0, (foot - listTop) / 2);
        tableView.Content!.SetWidth(StoreRowTemplates.LargeSize.X);

        var buttons = tableView.Content.Rect("Buttons", StoreRowTemplates.SmallSize.X, 2 * ButtonPitch).Off();
        bottomButtonsRoot = buttons.gameObject;
        btnShow = buttons.Button("Show more", Tone.Blue, 300, 66).FromTop(0, ButtonPitch / 2);
        // Lies in the lower half of the cell, the part that SizeOfCell cuts off when this button
        // is hidden.
        btnRestore = buttons.Button("Restore", Tone.Plain, 300, 56).FromTop(0, ButtonPitch * 1.45f);

        // Made after the table, so that it is drawn over rows scrolling beneath it.
        root.Picture("store_awning").FromTop(0, 90);
        root.Picture("store_sign").FromTop(0, 155).Words("Store", 50, KeyColour.Teal, 240).At(0, 1);
        root.Label("Prices are play money. No real money is charged.", TextLook.Label, 680).FromTop(0, 224);
    }
}
