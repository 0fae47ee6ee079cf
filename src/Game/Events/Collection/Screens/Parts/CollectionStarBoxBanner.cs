/*
 * Runs the star chest from its entrance to its exit. ShowAsync builds the chest and a layer for
 * flying stars on first use, then slides the chest in; CollectAsync sends the stars, and Punch
 * answers each landing. HideAsync slides the chest out, whereas Kill switches everything off at
 * once. Both keep the objects for the next ShowAsync, and both slides share the motion tween, so
 * starting one ends the other.
 */
namespace Orbolo;

/// <summary>The little chest that slides into a popup's corner and takes the stars of duplicates.</summary>
[NonTryCatchable]
public sealed class CollectionStarBoxBanner
{
    public const float TabScale = 1.2f;

    const float ShortestFlight = .56f;

    public static readonly Vector2 TabAnchor = new(-71, -79.5f), DuplicateChestPosition = new(3.5f, -1);

    RectTransform? root;
    RectTransform flightRoot = null!, chest = null!;
    Image flash = null!;
    Tween motion, impact;
    Vector2 home, chestHome;
    float outsideX;

    public bool Exists => root != null;
    /// <summary>
    /// A point 8 units above the chest's origin, in world space, at which stars aim and sparks
    /// appear.
    /// </summary>
    public Vector3 Position => Exists ? chest.ToWorld(new(0, 8, 0)) : Vector3.Zero;

    /// <param name="anchor">From the parent's upper right corner.</param>
    public async Task ShowAsync(Transform? parent, Vector2 anchor, CancellationToken ct, bool fromDuplicates = false)
    {
        // TryCreate runs only while there is no root, so a later call with another parent reuses
        // the chest where it is.
        if (parent == null || ct.IsCancellationRequested || !Exists && !TryCreate(parent))
            return;
        home = anchor;
        chest.AnchoredPosition = fromDuplicates ? DuplicateChestPosition : chestHome;
        // Half the scaled width plus a gap: a chest 96 wide gives 96 * 1.2 * .5 + 32 = 89.6 to the
        // right of the corner.
        outsideX = root!.Size.X * TabScale * .5f + 32;
        root.Shown(true).Scaled(TabScale).SetAsLastSibling();
        // Made the last sibling after the chest, so that the stars fly in front of it.
        flightRoot.Shown(true).SetAsLastSibling();
        root.AnchoredPosition = new(outsideX, home.Y);
        motion.Kill();
        await (motion = Tween.MoveAnchored(root, home, .36f).Ease(Ease.OutCubic)).Played(ct);
    }

    /// <summary>Flies the cards' stars in, and goes.</summary>
    public async Task CollectAsync(
        IReadOnlyList<CollectionRevealBadgeItemView> stars, GameObject? hitFx, float duration, float stagger, CancellationToken ct)
    {
        if (!Exists || !await CollectionKit.Waited(.12f, ct))
            return;
        List<Task> flights = [];
        foreach (var star in stars)
        {
            // The first star leaves at once and the others wait their turn. A cancellation stops
            // further launches, but flights already under way are still awaited below.
            if (flights.Count > 0 && stagger > 0 && !await CollectionKit.Waited(stagger, ct))
                break;
            // Three stars with a stagger of .1 and a duration of .4 leave at .12, .22 and .32
            // seconds. The duration is raised to .56, so the last lands at .88, and the chest
            // starts to leave at 1.16.
            flights.Add(CollectOneAsync(star, hitFx, Math.Max(duration, ShortestFlight), ct));
        }
        await Wait.All(flights);
        if (await CollectionKit.Waited(.28f, ct))
            await HideAsync(ct);
    }

    public async Task CollectOneAsync(CollectionRevealBadgeItemView? item, GameObject? hitFx, float duration, CancellationToken ct)
    {
        // The chest's place is read once, when the flight starts, and a flight that answers false
        // gives no punch.
        if (item != null && await item.FlyToAsync(Position, duration, ct, flightRoot))
            Punch(hitFx);
    }

    public void Punch(GameObject? hitFx)
    {
        if (root == null)
            return;
        CollectionFeedback.StarArrive();
        // Stars can land faster than the pulse ends. Stopping the old pulse and going back to 1.2
        // makes each one peak at 1.344 instead of growing on the last.
        impact.Kill();
        root.Scaled(TabScale);
        flash.Color = Tint.White with { A = .5f };
        impact = Tween.Sequence().LinkTo(root)
            .Append(Tween.Scale(root, TabScale * 1.12f, .08f).Ease(Ease.OutQuad))
            .Append(Tween.Scale(root, TabScale, .2f).Ease(Ease.OutSine))
            .Join(Tween.Alpha(flash, 0, .2f));
        EffectHandler.CreateEffect("CheckEffect", root).Live()?.Scaled(1.8f).transform.Position = flash.transform.Position;
        if (hitFx == null)
            return;
        // The caller's sparks serve as a pattern; the copy is switched on here and destroyed after
        // two seconds.
        var sparks = hitFx.Copy(flightRoot);
        sparks.transform.Scaled(1.62f).Position = Position;
        sparks.SetActive(true);
        EngineObject.Destroy(sparks, 2);
    }

    public async Task HideAsync(CancellationToken ct)
    {
        if (root == null || ct.IsCancellationRequested)
            return;
        motion.Kill();
        // Cancelled, the slide jumps to its end and the root stays switched on; Kill is what
        // switches it off.
        if (await (motion = Tween.MoveAnchoredX(root, outsideX, .3f).Ease(Ease.InCubic)).Played(ct))
            root.Off();
    }

    public void Kill()
    {
        motion.Kill();
        impact.Kill();
        root.Live()?.Off();
        flightRoot.Live()?.Off();
    }

    bool TryCreate(Transform parent)
    {
        if (Templates.Create(nameof(CollectionStarBoxBanner), parent).Live() is not { } banner)
            return false;
        // No field is set until the chest picture is found, so a failure leaves Exists false and
        // the next ShowAsync tries again.
        if (banner.transform.FindDeep("Chest").Live()?.Get<Image>().Live() is not { } picture)
        {
            DebugWrapper.LogError("CollectionStarBoxBanner chest image is missing");
            EngineObject.Destroy(banner);
            return false;
        }
        root = banner.rect.At(0, 0, ChildAlign.UpperRight);
        root.Add<TopSafeArea>();
        chest = picture.Rect;
        chestHome = picture.Rect.AnchoredPosition;
        var ring = root.FindDeep("RingBg").Live()?.Get<Image>().Live() ?? picture;
        flash = ring.Blank("ArrivalGlow", ring.Rect.Size.X, ring.Rect.Size.Y).Tinted(Tint.White with { A = 0 });
        flash.Sprite = ring.Sprite;
        // Blank hands out a disabled image. The glow is enabled but fully transparent, and Punch
        // lights it by raising its alpha.
        flash.Enabled = true;
        flightRoot = parent.Rect("StarFlights").Fill();
        return true;
    }

    /// <summary>The chest on its disc, as the album shows it too.</summary>
    internal static Image Dress(Component parent)
    {
        // TryCreate finds the ring and the chest by these names, and takes the chest's place here
        // as chestHome.
        var ring = parent.Icon("round_plain", 96).Named("RingBg");
        parent.Icon(CollectionBadgeArt.StarBoxSpriteName, 74).Pivot(.5f, .5f).At(0, 5).Named("Chest");
        return ring;
    }

    [Template(nameof(CollectionStarBoxBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(CollectionStarBoxBanner));
        Dress(banner.rect.Sized(96, 96));
        return banner;
    }
}
