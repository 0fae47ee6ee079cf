/*
 * Puts a debug window over the game, with the profile below and, when there is something to try, a
 * trial view above it. Initialize adds the window to a new object, and OnCreate keeps the first
 * one across scenes and listens for retrieved offers. An offer, a package or a list is held in one
 * of three fields, which ShowOfferAsPopup, Retrieve and Close switch between. Draw picks the
 * layout from these fields, and View runs each content method with the shared y starting at zero.
 */
namespace Orbolo;

/// <summary>A developer's window that shows the offer profile and tries offers by hand. F12 or its button hides it.</summary>
public partial class OfferDebugGUI : DebugGui
{
    const string Icons = "Retrieved Icons";
    const float Margin = 10, ButtonHeight = 60;

    static readonly GuiStyle headerStyle = new(28, TextAlign.Left), boxStyle = new(24, TextAlign.Left),
        titleStyle = new(28, TextAlign.Centre);
    static OfferDebugGUI? _instance;

    OfferService? offerService;
    FinalOffer? currentTestOffer;
    FinalPackageBundle? currentTestPackageBundle;
    List<FinalOffer>? retrievedOfferList;
    string? retrievedListTitle;
    bool showGUI = true;

    /// <summary>How far down the view that is being drawn is filled.</summary>
    float y;

    public static bool IsDevMode => Profile.IsEnableCheat;

    /// <summary>
    /// The window leaves one margin at each side of the screen, and its content one more. A screen
    /// 1000 wide gives 960.
    /// </summary>
    float LineWidth => ScreenSize.X - 4 * Margin;

    public static void Initialize()
    {
        if (!IsDevMode)
            return;

        if (_instance != null)
        {
            ZelqLogger.Log("OfferDebugGUI is already initialized.");
            return;
        }
        new GameObject("OfferDebugGUI (Runtime)").Add<OfferDebugGUI>();
        ZelqLogger.Log("<color=cyan>[OfferDebugGUI] Initialized manually via menu.</color>");
    }

    protected override void OnCreate()
    {
        // The checks of Initialize are repeated here, so a copy that was added in another way
        // destroys itself before it subscribes.
        if (!IsDevMode || _instance != null)
        {
            Destroy(gameObject);
            return;
        }
        _instance = this;
        // Read only once, so the service should be ready when the window is made. While the field
        // is null, DrawProfile shows only a message.
        offerService = OfferService.Instance;
        gameObject.KeepAcrossScenes();
        OfferService.OnOffersRetrieved += OnOffersRetrieved;
    }

    /// <summary>
    /// The event is static and would keep calling a destroyed window. Removing a handler that was
    /// never added does nothing, so this also suits a rejected copy.
    /// </summary>
    protected override void OnDestroy() => OfferService.OnOffersRetrieved -= OnOffersRetrieved;

    protected override void OnUpdate() => showGUI ^= Keyboard.Down(KeyCode.F12);

    protected override void Draw()
    {
        // The exclusive or flips the flag only on a click. The rest of this pass already uses the
        // new value, so a click on Hide draws nothing more.
        showGUI ^= Button(new(Margin, Margin, 300, ButtonHeight), showGUI ? "Hide Offer Debug" : "Show Offer Debug");
        if (!showGUI)
            return;

        // The 80 at the top makes room for the toggle button: 10 above it, 60 for its height and
        // 10 below.
        var window = new Box(Margin, 80, ScreenSize.X - 2 * Margin, ScreenSize.Y - 80 - Margin);
        Fill(window, new(.1f, .1f, .1f, .85f));
        Text(new(window.X, window.Y, window.Width, 44), $"Offer Debug (F12 to hide) - Scale: {UnitPixels:F2}", titleStyle);
        var top = window.Y + 50;
        var height = window.Height - 50;
        // On a screen 1000 high, top is 130 and height 860, which is halved to 430. The trial view
        // then takes 130 to 470, the Close button 480 to 540, and the profile starts at 560.
        if (currentTestOffer is not null || currentTestPackageBundle is not null || retrievedOfferList is not null)
        {
            height /= 2;
            Fill(new(window.X, top, window.Width, height - Margin), Shade);
            View(top, height - ButtonHeight - 3 * Margin, DrawTrial);
            if (Button(new(2 * Margin, top + height - ButtonHeight - 2 * Margin, 150, ButtonHeight), "Close"))
                Close();
            top += height;
        }
        View(top, height, DrawProfile);
    }

    internal void ShowOfferAsPopup(FinalOffer offer, bool isAutomatic)
    {
        var id = offer.Template.ProductId;
        var isPackage = offer.Template.BundleType == BundleType.Package;
        // Only the field is cleared. DrawList may be calling this from inside its loop, and it
        // still holds the list itself.
        retrievedOfferList = null;
        if (!isPackage)
        {
            currentTestOffer = offer;
            currentTestPackageBundle = null;
        }
        else if (offerService!.GetFinalPackageBundle(id, checkValidity: false) is { } package)
        {
            currentTestOffer = null;
            currentTestPackageBundle = package;
        }
        else
            return;

        var how = isAutomatic ? "Automatically" : "Manually";
        var what = isPackage ? "package bundle" : "offer";
        ZelqLogger.Log($"<color=cyan>[OfferDebugGUI] {how} showing test popup for {what} '{id}'.</color>");
    }

    /// <summary>
    /// Only popup offers open a trial, and just the first of them. Retrieve asks for icons or store
    /// items, which this lets pass.
    /// </summary>
    void OnOffersRetrieved(DisplayMethodType method, List<FinalOffer> offers)
    {
        if (method == DisplayMethodType.Popup && offers is [var first, ..])
            ShowOfferAsPopup(first, isAutomatic: true);
    }

    void Retrieve(DisplayMethodType method, string title)
    {
        // DrawTrial prefers an offer or a package to a list, so an open trial must be cleared or
        // it would hide the new list.
        Close();
        // Null becomes an empty list, so the upper view still opens and says that nothing was
        // found.
        retrievedOfferList = offerService!.GetOffers(method) ?? [];
        retrievedListTitle = title;
    }

    void Close() => (currentTestOffer, currentTestPackageBundle, retrievedOfferList) = (null, null, null);

    /// <summary>
    /// Draw calls this only if one of the three fields is set, so the list can't be null in the
    /// last branch.
    /// </summary>
    void DrawTrial()
    {
        if (currentTestOffer is { } offer)
            DrawOffer(offer);
        else if (currentTestPackageBundle is { } package)
            DrawPackage(package);
        else
            DrawList(retrievedOfferList!);
    }

    void DrawOffer(FinalOffer offer)
    {
        Line($"--- Test Offer Popup ---\n<b>{offer.Template.ProductName}</b>", titleStyle);
        if (offer.Template.ProductType == ProductType.Dynamic)
            Line(Tiers(offer));
        Line($"<b>Description:</b>\n{offer.Template.ProductDescription}");
        DrawExpiry(offer.ExpirationDate);
        if (Sell("<b>Rewards:</b>", offer, "Purchase"))
            Close();
    }

    void DrawPackage(FinalPackageBundle package)
    {
        Line($"--- Test Package Bundle Popup ---\n<b>{package.Template.ProductName}</b>", titleStyle);
        DrawExpiry(package.ExpirationDate);
        Line("<b>Individual Items:</b>");
        // The result is ignored here, so the package stays open after a single item and others can
        // be tried. Only the bundle offer closes it.
        foreach (var item in package.IndividualItems)
            Sell(Tiers(item), item, "Purchase");
        if (package.BundleOffer is { } all && Sell("<b>Bundle Offer (All Items):</b>", all, "Purchase All"))
            Close();
    }

    void DrawList(List<FinalOffer> offers)
    {
        Line($"--- {retrievedListTitle} ---", titleStyle);
        if (offers is [])
            Line("No offers found.");
        foreach (var offer in offers)
        {
            var text = $"<b>ProductId:</b> {offer.Template.ProductId}"
                + (offer.Template.ProductType == ProductType.Dynamic
                    ? $"\n<b>Price Tier:</b> {offer.ShopId}, <b>Reward Tier:</b> {offer.RewardId}"
                    : "")
                + $"\n<b>Price:</b> {offer.Price}\n<b>RewardId:</b> {offer.RewardId}"
                + (offer.ExpirationDate is { } end ? $"\n<b>Expires:</b> {Local(end):yyyy-MM-dd HH:mm:ss}" : "");
            // Icon entries become buttons as tall as their text plus a margin, and a click opens
            // that offer as a trial. Other lists are plain text.
            if (retrievedListTitle != Icons)
                Line(text);
            else if (Button(Take(HeightOf(text, LineWidth, boxStyle) + Margin), text, boxStyle.Size))
                ShowOfferAsPopup(offer, isAutomatic: false);
        }
    }

    void DrawExpiry(DateTime? expiry)
    {
        // Subtracting from a null expiry gives null, so an offer without an end draws no clock.
        if (expiry - OfferService.CurrentTimeProvider() is not { } left)
            return;

        // Whole hours are counted across days: 1 day, 2 hours, 3 minutes and 4 seconds give
        // "26:03:04".
        var clock = $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";
        Line(left > TimeSpan.Zero ? $"<color=yellow>Expires in: {clock}</color>" : "<color=red>Expired!</color>", titleStyle);
    }

    /// <returns>Whether its purchase was begun.</returns>
    bool Sell(string heading, FinalOffer offer, string verb)
    {
        Line(heading + string.Concat(offer.Rewards.Select(static reward => $"\n- {reward.ItemId}: {reward.ItemCount}")));
        var isClicked = Button(Take(ButtonHeight), $"{verb} ({offer.Price})");
        // The purchase runs on without being awaited, so true means that the button was clicked,
        // not that the payment succeeded.
        if (isClicked)
            offerService!.PurchaseOffer(offer).Forget();
        return isClicked;
    }

    static string Tiers(FinalOffer offer) =>
        $"<color=#a9d1ff>Price Tier:</color> <b>{offer.ShopId}</b>, <color=#a9d1ff>Reward Tier:</color> <b>{offer.RewardId}</b>";

    /// <summary>
    /// Both views share y, so it must start at zero for each. What the content has filled is
    /// returned to Scrolling as its height.
    /// </summary>
    void View(float top, float height, Action draw) => Scrolling(new(2 * Margin, top, LineWidth, height), () =>
    {
        y = 0;
        draw();
        return y;
    });

    /// <summary>
    /// Arguments are evaluated from left to right, so the default style set inside HeightOf is also
    /// the one that Text receives.
    /// </summary>
    void Line(string text, GuiStyle? style = null) => Text(Take(HeightOf(text, LineWidth, style ??= boxStyle)), text, style);

    /// <summary>
    /// Reserves the next row and moves y past it. From 0, a height of 60 gives a box from 0 to 60
    /// and leaves y at 70. A row drawn without it would be overlapped by the next.
    /// </summary>
    Box Take(float height)
    {
        var area = new Box(0, y, LineWidth, height);
        y += height + Margin;
        return area;
    }
}
