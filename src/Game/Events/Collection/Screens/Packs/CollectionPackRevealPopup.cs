namespace Orbolo;

/// <summary>The badges of a pack fly out and turn over; a tap puts them away. They are in the album already.</summary>
public class CollectionPackRevealPopup : CollectionShowPopup
{
    enum Phase { Playing = 0, Impact = 1, Revealed = 2, Closing = 3 }

    const float ClaimVanishDuration = .45f;

    [Bound] internal RectTransform grid = null!;
    [Bound] internal GridLayout gridLayout = null!;
    [Bound] internal Button tapButton = null!;
    [Bound] internal Label titleText = null!, subtitleText = null!;
    [Bound] internal GameObject starBoxHitFx = null!, openEffect = null!;

    /// <summary>With one, it stands for both hints.</summary>
    [Bound(Optional = true)] internal GameObject? tapToSkip;

    internal Vector2 spawnFrom = new(0, -320);
    internal float flipBeat = .35f, vanishStagger = .05f, starFlyDuration = .45f, starStagger = .08f;

    readonly List<CollectionRevealBadgeItemView> items = [];
    readonly List<Vector2> homes = [];
    CollectionRevealParam param = null!;
    CollectionBadgeGain[] displayGains = [];
    Phase phase;
    CollectionBadgePackView? packView;
    Label? hintText;

    public override string? PopupSoundEnter => "";
    public override string? PopupSoundLeave => "";

    /// <summary>New ones first, then the rarest.</summary>
    public static CollectionBadgeGain[] OrderGains(IEnumerable<CollectionBadgeGain> gains, CollectionTable table) =>
        [.. gains.OrderByDescending(static gain => gain.IsNew).ThenByDescending(gain => table.GradeOf(gain.BadgeIndex))];

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not CollectionRevealParam { Gains: { } gains } wish)
        {
            DebugWrapper.LogError("CollectionPackRevealPopup::param 이 없다");
            CollectionPackPopups.CloseWhenCurrentAsync(this).Forget();
            return ZelqResult.Failure;
        }
        this.param = wish;
        CollectionPackHeader.Apply(titleText, subtitleText, wish.Place);
        displayGains = OrderGains(gains, CollectionManager.Table);
        BuildItems();
        CaptureHomes();
        phase = Phase.Playing;
        ShowHint("Tap to skip");
        if (wish.SkipAnimation)
        {
            Skip();
            return ZelqResult.Success;
        }
        PlaceInsidePack(SpawnPack());
        PlayAsync(CollectionKit.Renew(ref cts)).Forget();
        return ZelqResult.Success;
    }

    public void OnTap()
    {
        if (Scene.CurrentPopup != this || phase == Phase.Closing)
            return;
        if (phase != Phase.Revealed)
        {
            Skip();
            return;
        }
        phase = Phase.Closing;
        var token = CollectionKit.Renew(ref cts);
        CloseAfter(ClaimAsync(token), token).Forget();
    }

    void BuildItems()
    {
        foreach (var gain in displayGains)
        {
            items.Add(grid.Part<CollectionRevealBadgeItemView>());
            items[^1].SetData(gain.BadgeIndex, gain.IsNew);
        }
        gridLayout.LimitCount = Math.Max(1, CollectionBadgeLayout.ColumnsFor(items.Count));
    }

    /// <summary>The layout gives each card its place, and then lets go of them.</summary>
    void CaptureHomes()
    {
        Layout.Rebuild(grid);
        gridLayout.Enabled = false;
        foreach (var item in items)
        {
            var home = item.transform.LocalPosition.AsVector2();
            item.At(home.X, home.Y);
            homes.Add(home);
        }
    }

    CollectionBadgePackView SpawnPack()
    {
        packView = grid.Parent!.Part<CollectionBadgePackView>().At(spawnFrom.X, spawnFrom.Y);
        packView.SetGrade(param.Grade);
        packView.PresentationRoot.SiblingIndex = grid.SiblingIndex;
        packView.ShowOpened();
        return packView;
    }

    /// <summary>The first lies on top.</summary>
    void PlaceInsidePack(CollectionBadgePackView pack)
    {
        for (var i = items.Count - 1; i >= 0; i--)
        {
            items[i].transform.SetParent(pack.ContentRoot, keepWorld: false);
            items[i].PlaceInside(
                CollectionPackLayout.ContentOffset(i, items.Count), CollectionPackLayout.ContentAngle(i, items.Count),
                CollectionPackLayout.ContentSize);
        }
    }

    void ShowHint(string key)
    {
        if (tapToSkip != null)
        {
            tapToSkip.SetActive(true);
            return;
        }
        if (hintText == null)
        {
            hintText = subtitleText.gameObject.Copy(subtitleText.transform.Parent).Get<Label>()!.Named("TapHint")
                .At(0, 120, ChildAlign.LowerCentre);
            hintText.FontSize = 49;
            hintText.FontSizeMax = 49;
            hintText.FontSizeMin = 28;
            hintText.Rect.SetHeight(80);
        }
        hintText.Shown(true).Write(key);
    }

    void HideHint()
    {
        tapToSkip.Live()?.SetActive(false);
        hintText.Live()?.Off();
    }

    [SkipExecTimeCheck]
    async Task PlayAsync(CancellationToken token)
    {
        await Wait.NextFrame(token);
        List<Task> flights = [];
        for (var i = 0; i < items.Count; i++)
        {
            if (i > 0)
                await Wait.Seconds(CollectionPackLayout.Stagger, token);
            flights.Add(AppearAndFlipAsync(items[i], homes[i], token));
        }
        await Wait.All(flights);
        token.ThrowIfCancellationRequested();
        await Wait.All(HidePackAsync(token), RevealNewAsync(token));
        token.ThrowIfCancellationRequested();
        ShowRevealAllEffect();
        MarkRevealed();
    }

    /// <summary>Duplicates turn as they land; new ones wait.</summary>
    async Task AppearAndFlipAsync(CollectionRevealBadgeItemView item, Vector2 home, CancellationToken token)
    {
        await item.AppearAsync(grid, home, token);
        if (!item.IsNew)
            await item.FlipAsync(token);
    }

    async Task HidePackAsync(CancellationToken token)
    {
        packView!.PlayDismiss();
        await packView.WaitForStateEndAsync(CollectionBadgePackView.DismissState, null, token);
        packView.Off();
    }

    async Task RevealNewAsync(CancellationToken token)
    {
        if (items.Exists(static item => item.IsNew) && await CollectionKit.Waited(flipBeat, token))
            await FlipNewTogetherAsync(token);
    }

    Task FlipNewTogetherAsync(CancellationToken token)
    {
        CollectionFeedback.BadgeFlip(isNew: true);
        return Wait.All(items.Where(static item => item.IsNew).Select(item => FlipNewAsync(item, token)));
    }

    static async Task FlipNewAsync(CollectionRevealBadgeItemView item, CancellationToken token)
    {
        await item.FlipAsync(token, playSound: false);
        if (!token.IsCancellationRequested)
            await item.ImpactAsync(fromSmall: false, token);
    }

    void ShowRevealAllEffect()
    {
        phase = Phase.Impact;
        CollectionFeedback.RevealAll();
        openEffect.SetActive(true);
    }

    void MarkRevealed()
    {
        phase = Phase.Revealed;
        ShowHint("Tap to Claim");
    }

    void Skip()
    {
        // Stopped first: a cancelled flight would go to its end a frame later, and move the card once more.
        items.ForEach(static item => item.Kill());
        CollectionKit.Renew(ref cts);
        CollectionFeedback.SkipBadges();
        foreach (var (item, home) in items.Zip(homes))
        {
            item.transform.SetParent(grid, keepWorld: false);
            item.At(home.X, home.Y).ShowFront();
        }
        packView.Live()?.Off();
        MarkRevealed();
    }

    [NonTryCatchable]
    async Task ClaimAsync(CancellationToken token)
    {
        HideHint();
        CollectionFeedback.ClaimBadges();
        if (items.Count > 0)
            CollectionFeedback.BadgeDisappear();
        var banner = displayGains.Any(PaysStars)
            ? starBox.ShowAsync(grid.Parent, CollectionStarBoxBanner.TabAnchor, token, fromDuplicates: true)
            : Task.CompletedTask;

        List<Task> vanishes = [], conversions = [];
        List<CollectionRevealBadgeItemView> starItems = [];
        foreach (var (item, gain) in items.Zip(displayGains))
        {
            if (item != items[0])
                await Wait.Seconds(vanishStagger, token);
            if (PaysStars(gain))
            {
                conversions.Add(item.ConvertToStarsAsync(gain.Stars, token));
                starItems.Add(item);
            }
            else
                vanishes.Add(item.VanishAsync(token, ClaimVanishDuration));
        }
        await Wait.All([.. conversions, banner]);
        if (starItems.Count > 0)
            await starBox.CollectAsync(starItems, starBoxHitFx, starFlyDuration, starStagger, token);
        await Wait.All(vanishes);

        static bool PaysStars(CollectionBadgeGain gain) => gain is { IsNew: false, Stars: > 0 };
    }

    [Template(nameof(CollectionPackRevealPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionPackRevealPopup>((popup, root) =>
    {
        root.PackStage();
        popup.openEffect = root.ConfettiShower().Off().gameObject;
        (popup.titleText, popup.subtitleText) = root.PackHeader();
        popup.gridLayout = root.Grid(3, CollectionKit.MedalSize, CollectionKit.MedalSize, width: 700, height: 640).At(0, 10);
        popup.gridLayout.Spacing = new(8, 84);
        popup.grid = popup.gridLayout.gameObject.rect;
        // Where the pack of the popup before has come to rest.
        popup.spawnFrom = new(0, CollectionPackRewardPopup.PackY);
        popup.starBoxHitFx = root.StarSparks();
        popup.tapButton = root.WholeScreenButton("Tap").OnClick(popup.OnTap);
    });
}
