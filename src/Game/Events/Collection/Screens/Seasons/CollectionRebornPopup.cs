/*
 * Shows a small fan of badges from a full album, then claims the rebirth and turns the badges into
 * stars. OnWillEnter builds the fan at scale zero, OnDidEnter grows it, and the button is enabled
 * only when that has played out. OnClickContinue claims first and animates second, so the stars
 * that fly are the number Claim returned. The outer cards vanish while the middle one converts,
 * flies to the star box with its copies, and the popup closes.
 */
namespace Orbolo;

/// <summary>The duplicates of a full album turn into stars, and the next round begins.</summary>
public class CollectionRebornPopup : CollectionShowPopup
{
    const int FlyingStarCount = 5;

    [Bound] internal Label headline = null!;
    [Bound] internal RectTransform stackRoot = null!;
    [Bound] internal CustomButton continueButton = null!;
    [Bound] internal GameObject starBoxHitFx = null!;

    internal int stackCount = 3;
    internal Vector2 stackStep = new(46, 0);
    internal float stackTilt = 7, stackScale = .9f, appearDuration = .45f, vanishStagger = .06f, starFlyDuration = .45f, starStagger = .08f;

    readonly List<CollectionRevealBadgeItemView> items = [];
    int stars;
    bool claiming;

    public override float CurtainAlpha => .8f;

    /// <summary>
    /// The middle card, which lies on top and later becomes the stars. Three cards give index 1 and
    /// four give index 2; an empty stack gives null, which callers must handle.
    /// </summary>
    CollectionRevealBadgeItemView? Front => items.ElementAtOrDefault(items.Count / 2);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Only a preview: Claim overwrites this field with the number really paid.
        stars = CollectionRebornFlow.PreviewStars(CollectionManager.Data);
        // At least one badge is asked for, and never more than LargestStack, whatever stackCount
        // is set to.
        BuildStack(CollectionRebornFlow.StackBadges(CollectionManager.Data, Math.Clamp(stackCount, 1, CollectionRebornFlow.LargestStack)));
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        AppearAsync(CollectionKit.Renew(ref cts)).Forget();
        return base.OnDidEnter(param);
    }

    public void OnClickContinue()
    {
        // Stays set once a claim has begun, after a failure as well, since the popup closes either
        // way.
        if (claiming)
            return;
        claiming = true;
        continueButton.Interactable = false;
        if (!CollectionRebornFlow.Claim(out stars))
        {
            DebugWrapper.LogError("CollectionRebornPopup::환생 수령 실패 — 미수령으로 두고 닫는다");
            Scene.CloseImmediate();
            return;
        }
        var token = CollectionKit.Renew(ref cts);
        CloseAfter(ClaimAsync(token), token).Forget();
    }

    void BuildStack(List<int> badges)
    {
        foreach (var (index, badge) in badges.Index())
        {
            // Distance from the middle of the fan. Three badges give -1, 0 and 1, so with the
            // default values they sit at x -46, 0 and 46, tilted by 7, 0 and -7. Four give -1.5 to
            // 1.5, with no card at the exact centre.
            var step = index - (badges.Count - 1) / 2f;
            var holder = stackRoot.Rect("BadgeStackItem").At(step * stackStep.X, step * stackStep.Y).Scaled(stackScale);
            holder.LocalAngle = -step * stackTilt;
            var card = holder.Part<CollectionRevealBadgeItemView>();
            card.SetData(badge, isNewBadge: false);
            card.HoldFront();
            card.HideName();
            items.Add(card.Scaled(0));
        }
        // The holder is moved, not the card, because the holders are the siblings in the stack and
        // the last one is drawn on top.
        Front.Live()?.transform.Parent!.SetAsLastSibling();
    }

    async Task AppearAsync(CancellationToken ct)
    {
        var growing = Tween.Sequence().LinkTo(this);
        // Each card starts .045 seconds after the one before. With three cards and the default
        // duration the last ends at .09 + .45 = .54 seconds.
        foreach (var (index, card) in items.Index())
            _ = growing.Insert(index * .045f, Tween.Scale(card, 1, appearDuration).Ease(Ease.OutBack, 1.15f));
        if (await growing.Played(ct))
            continueButton.Shown(true).Interactable = true;
    }

    [NonTryCatchable]
    async Task ClaimAsync(CancellationToken ct)
    {
        continueButton.Off();
        // With no card to animate the task ends here. The claim has already been made, so nothing
        // is lost.
        if (Front.Live() is not { } front)
            return;
        CollectionFeedback.BadgeDisappear();
        List<Task> vanishes = [];
        foreach (var card in items.Where(card => card != front))
        {
            // Started without being awaited, so that the cards overlap; they are gathered at the
            // end, before the popup may close.
            vanishes.Add(card.VanishAsync(ct));
            await Wait.Seconds(vanishStagger, ct);
        }
        front.transform.Parent!.LocalAngle = 0;
        await front.ConvertToStarsAsync(stars, ct);
        ct.ThrowIfCancellationRequested();
        if (stars > 0)
            await FlyStarsAsync(front, ct);
        else
            front.Off();
        await Wait.All(vanishes);
        await Wait.Seconds(.15f, ct);
    }

    async Task FlyStarsAsync(CollectionRevealBadgeItemView front, CancellationToken ct)
    {
        await starBox.ShowAsync(AnimationRoot, CollectionStarBoxBanner.TabAnchor, ct);
        if (!ct.IsCancellationRequested)
            await starBox.CollectAsync([front, .. SpawnStarCopies(front)], starBoxHitFx, starFlyDuration, starStagger, ct);
    }

    [FailureValue(Neutral.Empty)]
    static List<CollectionRevealBadgeItemView> SpawnStarCopies(CollectionRevealBadgeItemView front)
    {
        List<CollectionRevealBadgeItemView> copies = [];
        // Starts at 1 because the front card is itself the first of the five stars, so four copies
        // are made.
        for (var i = 1; i < FlyingStarCount; i++)
        {
            var copy = front.gameObject.Copy(front.transform.Parent).Get<CollectionRevealBadgeItemView>()!;
            copy.AllInChildren<Label>(includeInactive: true).ForEach(static text => text.Off());
            copy.FxVanish.Off();
            copy.FxReveal.Off();
            // Spreads the copies to alternate sides, each further out and lower: (-8, -6), (16,
            // -12), (-24, -18), (32, -24).
            copy.transform.LocalPosition = front.transform.LocalPosition + new Vector3(i % 2 == 0 ? i * 8 : -i * 8, -i * 6, 0);
            copies.Add(copy);
        }
        return copies;
    }

    [Template(nameof(CollectionRebornPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionRebornPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.headline = root.Words(CollectionRebornFlow.TitleKey, 46, KeyColour.Navy, 560, lines: 3).At(0, 350);
        popup.stackRoot = root.Rect("Stack").Scaled(1.7f);
        popup.continueButton = root.ClaimButton("Continue").OnClick(popup.OnClickContinue).Off();
        popup.starBoxHitFx = root.StarSparks();
    });
}
