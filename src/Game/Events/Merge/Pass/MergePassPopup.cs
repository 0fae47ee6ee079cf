/*
 * Presents the pass as a scrolling table of pooled tier rows under an offer panel. OnCreate
 * attaches the table's callbacks, OnWillEnter fills in theme, offer and rows, OnDidEnter starts
 * the reveal of new tiers or marks them seen, and OnDidLeave hands rows and decorations back. The
 * cells dictionary lets the flows reach the rows in view, and shownTier goes into each row's
 * refresh to decide which look reached. While busy is set, closing, buying and claiming are
 * refused.
 */
namespace Orbolo.Merge;

/// <summary>The pass: a free and a paid reward for each new crop.</summary>
public partial class MergePassPopup : BasePopupHandler
{
    const int CellCount = MergeUserData.PassTierCount;
    const float BottomPadding = 20, BuyPulseScale = 1.1f, BuyPulseHalfDuration = .12f;

    [Bound] internal Label txtTitle = null!, txtDesc = null!, txtPrice = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal TableView tableView = null!;
    [Bound] internal CustomButton btnBuy = null!;
    [Bound] internal GameObject activatedRoot = null!;
    [Bound] internal Image illust = null!, scenery = null!;
    [Bound] internal Transform decoFrontSlot = null!, decoBackSlot = null!;

    /// <summary>
    /// Used both for the table's layout and for each row's own size, so the two cannot drift apart.
    /// </summary>
    internal Vector2 cellSize = new(585, 148);

    /// <summary>The rows in view, by their index.</summary>
    internal readonly Dictionary<int, MergePassElement> cells = [];

    /// <summary>A purchase is under way.</summary>
    bool busy;

    /// <summary>Rows above it are shown as not reached, until they have been presented.</summary>
    int shownTier;

    /// <summary>
    /// Held from enter to leave, so that OnDidLeave can release what AttachTemplate returned.
    /// </summary>
    GameObject? decoFront, decoBack;

    static MergeManager Manager => MergeManager.Instance;

    static MergeUserData Record => Manager.UserData;

    public override bool CanEscape() => base.CanEscape() && !busy;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var theme = MergeTheme.Current;
        MergeSeasonAssets.ApplyImage(illust, theme.passIllustImage);
        MergeSeasonAssets.ApplyImage(scenery, theme.topBgImage);
        decoFront = MergeSeasonAssets.AttachTemplate(decoFrontSlot, theme.passDecoFrontTemplate, decoFront);
        decoBack = MergeSeasonAssets.AttachTemplate(decoBackSlot, theme.passDecoBackTemplate, decoBack);
        // Must be set before RefreshAll, because OnGetCell draws rows with it. Seen 2 and highest
        // 5 gives 2, leaving 3 to 5 for the reveal. Seen 7 and highest 4 gives 4, so nothing is
        // revealed and MarkSeen writes 4 back.
        shownTier = Math.Min(Record.passSeenTier, Record.highestATier);
        txtTitle.Write(theme.passName);
        txtDesc.Write("Activate to unlock\n{0}!", $"<color=#FCE024>{MergeKit.Text(theme.passName)}");
        timer.ShowRound();
        RefreshBuy();
        Engine.Canvas.UpdateAll();
        tableView.RefreshAll();
        // Comes before FocusItem, so the scroll position is worked out with the extra 20 units
        // already in the content.
        tableView.Content!.SizeDelta += new Vector2(0, BottomPadding);
        tableView.FocusItem(FocusIndex(), posRate: .5f);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        // A highest tier of 1 gets no reveal and is just marked as seen.
        if (shownTier < Record.highestATier && Record.highestATier > 1)
            PlayTierUpAsync().Forget();
        else
            MarkSeen();
        return base.OnDidEnter(param);
    }

    public override ZelqResult OnDidLeave()
    {
        tableView.ClearAllCells();
        MergeSeasonAssets.ReleaseImage(illust);
        MergeSeasonAssets.ReleaseTemplate(decoFront);
        MergeSeasonAssets.ReleaseTemplate(decoBack);
        // Cleared so that the next OnWillEnter does not pass a released object to AttachTemplate.
        decoFront = null;
        decoBack = null;
        return base.OnDidLeave();
    }

    public override void OnClickClose()
    {
        if (!busy)
            Scene.CloseByNamePopup(nameof(MergePassPopup));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The table asks OnGetCell for rows and returns them through OnReleaseCell. Those two keep
        // the cells dictionary in step with it.
        tableView.Attach(
            static () => CellCount,
            _ => cellSize,
            OnGetCell,
            OnReleaseCell);
    }

    [Template(nameof(MergePassPopup))]
    static GameObject Build() => PopupFrame.Build<MergePassPopup>("", new(640, 1120), (popup, body) =>
    {
        var title = body.FrameTitle();
        popup.txtTitle = title.titleText;
        popup.decoBackSlot = body.Rect("Behind").FromTop(0, 4);
        popup.decoFrontSlot = title.Rect("Before");
        var window = body.SceneWindow(MergeLooks.Look.Scene, 600, 300).FromTop(0, 170);
        popup.scenery = window.FindDeep("Scene")!.Get<Image>()!;
        popup.illust = window.Icon("merge_harvest", 300).At(-146, -34);
        var offer = window.Rect("Offer").At(146, -30);
        offer.Box("card_lagoon", 276, 196);
        popup.txtDesc = offer.Label("", new(27, Pal.White), 250, lines: 2).At(0, 46);
        popup.btnBuy = offer.Button("", Tone.Green, 220, 72).At(0, -42).Named("Buy").OnClick(popup.OnClickBuy);
        popup.txtPrice = popup.btnBuy.GetInChildren<Label>(includeInactive: true)!;
        // Occupies the same spot as the buy button. It starts hidden, and RefreshBuy shows one or
        // the other depending on hasPaidPass.
        var activated = offer.Rect("Activated").At(0, -42).Off();
        activated.Icon("seal_chosen", 48).At(-96, 0);
        activated.Words("Activated", 32, KeyColour.Leaf, 180).At(24, 0);
        popup.activatedRoot = activated.gameObject;
        popup.timer = body.Countdown().FromTop(0, 320);
        popup.tableView = body.Table(600, 740, spacing: 0).FromTop(0, 718);
    }, Tone.Green);

    /// <summary>
    /// The clamp keeps the index valid when shownTier lies outside the pass: a value below the
    /// first tier focuses the first row, one above the last tier the last row.
    /// </summary>
    int FocusIndex() => MergeUserData.PassIndex(Math.Clamp(shownTier, MergeConfig.PassFirstTier, MergeConfig.PassLastTier));

    GameObject? OnGetCell(int index)
    {
        // When the pool yields no live row, null is returned and nothing is recorded in cells.
        if (PoolWrapper.GetItem<MergePassElement>(nameof(MergePassElement), tableView.Content).Data.Live() is not { } row)
            return null;
        row.Scaled(1).Sized(cellSize.X, cellSize.Y);
        // The tier has to be bound before Refresh reads it. Refresh is told not to pop, so a
        // claimable row that scrolls into view shows its button without animation or sound.
        row.Setup(index + MergeConfig.PassFirstTier, MergeTheme.Current, OnClaim, PulseBuy);
        row.Refresh(Manager, shownTier, popClaim: false);
        cells[index] = row;
        return row.gameObject;
    }

    void OnReleaseCell(GameObject row)
    {
        // The key comes from the row's own tier, undoing the index + PassFirstTier of OnGetCell.
        // It is read before the row returns to the pool, where another user may rebind it.
        cells.Remove(MergeUserData.PassIndex(row.Get<MergePassElement>()!.Tier));
        PoolWrapper.Abandon(row);
    }

    /// <summary>Answers whether a claim button has popped up.</summary>
    bool RefreshCells(bool popClaim) => cells.Values.Count(row => row.Refresh(Manager, shownTier, popClaim)) > 0;

    void RefreshBuy()
    {
        // The offer can be null, which leaves the price blank and the button disabled.
        var offer = MergeBundleOffer.GetPassOffer();
        btnBuy.Shown(!Record.hasPaidPass);
        btnBuy.Interactable = !Record.hasPaidPass && offer != null && (Manager.IsTimerRunning || Manager.IsExpiredWithRemaining);
        txtPrice.Text = offer?.Price ?? "";
        activatedRoot.SetActive(Record.hasPaidPass);
    }

    void PulseBuy()
    {
        if (!btnBuy.gameObject.ActiveSelf)
            return;
        // A pulse lasts .48 s, two loops of .12 up and .12 down, and taps on a lock can come
        // faster. Killing the old one and returning to scale 1 stops a new pulse from starting out
        // enlarged.
        Tweens.Kill(btnBuy.transform);
        btnBuy.Scaled(1);
        Tween.Sequence().Id(btnBuy.transform).LinkTo(btnBuy).Loops(2)
            .Append(Tween.Scale(btnBuy, BuyPulseScale, BuyPulseHalfDuration).Ease(Ease.OutQuad))
            .Append(Tween.Scale(btnBuy, 1, BuyPulseHalfDuration).Ease(Ease.InQuad));
    }

    /// <summary>
    /// Catches shownTier up with the record, and saves only when the seen tier really changes, so
    /// opening the popup with nothing new writes nothing.
    /// </summary>
    void MarkSeen()
    {
        shownTier = Record.highestATier;
        if (Record.passSeenTier == shownTier)
            return;
        Record.passSeenTier = shownTier;
        Record.Save(dataSync: true);
    }

    /// <summary>
    /// Refused during a purchase. ClaimAsync does not set busy itself, so claims on several rows
    /// may overlap.
    /// </summary>
    void OnClaim(int tier, bool paid)
    {
        if (!busy)
            ClaimAsync(tier, paid).Forget();
    }

    void OnClickBuy()
    {
        if (!busy)
            BuyAsync().Forget();
    }
}
