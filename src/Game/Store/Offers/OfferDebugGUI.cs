namespace Orbolo;

/// <summary>A developer's window that shows the offer profile and tries offers by hand. F12 or its button hides it.</summary>
public partial class OfferDebugGUI : Component
{
    const float Width = 680, LineHeight = 28;

    static OfferDebugGUI? instance;

    OfferService offerService = null!;
    GameObject window = null!;
    ScrollView trial = null!;
    Label toggle = null!, profile = null!;
    Label? timer;
    DateTime? expiry;
    double nextRefresh;

    public static bool IsDevMode => Profile.IsEnableCheat;

    public static void Initialize()
    {
        if (!IsDevMode)
            return;

        if (instance != null)
        {
            ZelqLogger.Log("OfferDebugGUI is already initialized.");
            return;
        }
        instance = Create();
        ZelqLogger.Log("<color=cyan>[OfferDebugGUI] Initialized manually via menu.</color>");
    }

    internal static OfferDebugGUI Create()
    {
        var root = GameObject.Rect("OfferDebugGUI (Runtime)");
        root.KeepAcrossScenes();
        var canvas = root.Add<Canvas>();
        (canvas.Mode, canvas.Order) = (CanvasMode.Overlay, Flat.WindowOrder);
        root.Add<UiRaycaster>();
        var gui = root.Add<OfferDebugGUI>();
        gui.Build();
        return gui;
    }

    void Build()
    {
        offerService = OfferService.Instance;
        OfferService.OnOffersRetrieved += OnOffersRetrieved;
        toggle = Button(this, "Hide Offer Debug", Toggle, 300).FromTop(-190, 40).GetInChildren<Label>()!;
        var panel = this.Panel(Width + 30, 1190).FromTop(0, 675);
        window = panel.gameObject;
        Button(panel, "Get ShopItems", () => Retrieve(DisplayMethodType.StoreItem, "Retrieved ShopItems"), 220).FromTop(-228, 50);
        Button(panel, "Get Icons", () => Retrieve(DisplayMethodType.Icon, "Retrieved Icons"), 220).FromTop(0, 50);
        Button(panel, "Reset FailStreak", () => offerService.PlayerProfile?.FailStreak = 0, 220).FromTop(228, 50);
        trial = panel.List(Width, 500).FromTop(0, 345);
        profile = Text(panel.List(Width, 550).FromTop(0, 885).Content!, "");
    }

    protected override void OnDestroy() => OfferService.OnOffersRetrieved -= OnOffersRetrieved;

    protected override void OnUpdate()
    {
        if (Keyboard.Down(KeyCode.F12))
            Toggle();
        if (!window.ActiveSelf || Time.Unscaled < nextRefresh)
            return;

        nextRefresh = Time.Unscaled + .2f;
        SetText(profile, DescribeProfile());
        if (timer != null && expiry - OfferService.CurrentTimeProvider() is { } left)
            timer.Text = left > TimeSpan.Zero ? $"Expires in: {(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}" : "Expired!";
    }

    void Toggle()
    {
        window.SetActive(!window.ActiveSelf);
        toggle.Text = window.ActiveSelf ? "Hide Offer Debug" : "Show Offer Debug";
    }

    void OnOffersRetrieved(DisplayMethodType method, List<FinalOffer> offers)
    {
        if (method == DisplayMethodType.Popup && offers is [var first, ..])
            ShowOfferAsPopup(first, isAutomatic: true);
    }

    void Retrieve(DisplayMethodType method, string title)
    {
        var offers = offerService.GetOffers(method) ?? [];
        var view = BeginTrial($"--- {title} ---", expires: null);
        if (offers is [])
            Text(view, "No offers found.");
        foreach (var offer in offers)
        {
            var expires = offer.ExpirationDate is null ? "" : $"\nExpires: {Date(offer.ExpirationDate)}";
            Text(view, $"ProductId: {offer.Template.ProductId}, Price: {offer.Price}\n{Tiers(offer)}{expires}");
            if (method == DisplayMethodType.Icon)
                Button(view, "Open", () => ShowOfferAsPopup(offer, isAutomatic: false));
        }
        Button(view, "Close", CloseTrial);
    }

    internal void ShowOfferAsPopup(FinalOffer offer, bool isAutomatic)
    {
        var (id, isPackage) = (offer.Template.ProductId, offer.Template.BundleType == BundleType.Package);
        if (!isPackage)
        {
            var view = BeginTrial($"--- Test Offer Popup ---\n{offer.Template.ProductName}\n{offer.Template.ProductDescription}", offer.ExpirationDate);
            Sell(view, offer, "Purchase", closes: true);
        }
        else if (offerService.GetFinalPackageBundle(id, checkValidity: false) is { } package)
        {
            var view = BeginTrial($"--- Test Package Bundle Popup ---\n{package.Template.ProductName}", package.ExpirationDate);
            package.IndividualItems.ForEach(item => Sell(view, item, "Purchase", closes: false));
            if (package.BundleOffer is { } all)
                Sell(view, all, "Purchase All", closes: true);
        }
        else
        {
            CloseTrial();
            return;
        }
        Button(trial.Content!, "Close", CloseTrial);
        var (how, what) = (isAutomatic ? "Automatically" : "Manually", isPackage ? "package bundle" : "offer");
        ZelqLogger.Log($"<color=cyan>[OfferDebugGUI] {how} showing test popup for {what} '{id}'.</color>");
    }

    void Sell(Component view, FinalOffer offer, string verb, bool closes)
    {
        Text(view, Tiers(offer) + string.Concat(offer.Rewards.Select(static reward => $"\n- {reward.ItemId}: {reward.ItemCount}")));
        Button(view, $"{verb} ({offer.Price})", () =>
        {
            offerService.PurchaseOffer(offer).Forget();
            if (closes)
                CloseTrial();
        });
    }

    Component BeginTrial(string title, DateTime? expires)
    {
        CloseTrial();
        Text(trial.Content!, title.TrimEnd());
        (expiry, timer) = (expires, expires is null ? null : Text(trial.Content!, ""));
        return trial.Content!;
    }

    void CloseTrial()
    {
        foreach (var part in trial.Content!.Children.ToList())
            Destroy(part.gameObject);
    }

    static string Tiers(FinalOffer offer) => $"Price Tier: {offer.ShopId}, Reward Tier: {offer.RewardId}";

    static CustomButton Button(Component parent, string text, Action onClick, float width = 360)
    {
        // Its text isn't looked up in the table.
        var button = parent.Button("", Tone.Green, width, 56).Named(text).OnClick(onClick);
        button.GetInChildren<Label>(includeInactive: true)!.Text = text;
        return button;
    }

    static Label Text(Component parent, string text) =>
        SetText(parent.Label("", TextLook.Body with { Size = TextLook.Smallest }, Width - 20, lines: 2).Aligned(TextAlign.Left), text);

    static Label SetText(Label label, string text)
    {
        label.Text = text;
        return label.Sized(Width - 20, (text.Count('\n') + 1) * LineHeight);
    }
}
