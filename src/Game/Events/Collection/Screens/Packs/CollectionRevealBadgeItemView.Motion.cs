using static Orbolo.CollectionPackLayout;

namespace Orbolo;

// The steps of a card's show. A cancelled one ends quietly, with its motion at its end.
public partial class CollectionRevealBadgeItemView
{
    /// <summary>The card has one motion at a time.</summary>
    /// <returns>Whether the caller should go on.</returns>
    [NonTryCatchable]
    public Task<bool> Run(Tween tween, CancellationToken ct)
    {
        Kill();
        return (running = tween.LinkTo(this)).Played(ct);
    }

    /// <summary>Flies out of the pack to its place, face down.</summary>
    [NonTryCatchable]
    public async Task AppearAsync(Transform landingParent, Vector2 home, CancellationToken ct)
    {
        appearing = true;
        try
        {
            await AppearCoreAsync(landingParent, home, ct);
        }
        finally
        {
            appearing = false;
        }
    }

    [NonTryCatchable]
    public async Task AppearCoreAsync(Transform landingParent, Vector2 home, CancellationToken ct)
    {
        SetFace(showFront: false);
        if (landingParent is not RectTransform grid || ct.IsCancellationRequested)
            return;
        CollectionFeedback.BadgeMove();
        var card = gameObject.rect;
        var start = card.Position;
        var startScale = card.WorldScale;
        var endScale = grid.WorldScale;
        var startAngle = card.Angle;
        var exit = card.Parent!.ToWorld(new(ExitPoint, 0));
        var landing = grid.Rect.Min + (card.AnchorMin + (card.AnchorMax - card.AnchorMin) * card.Pivot) * grid.Rect.Size + home;
        var to = grid.ToWorld(new(landing, 0));
        var control1 = start with { Y = Math.Max(start.Y, exit.Y) };
        var control2 = grid.ToWorld(new(landing.X, landing.Y + ArcLift, 0));
        var inGrid = false;

        if (!await Run(Tween.Value(0, 1, RiseDuration + FlyDuration, Fly).Ease(Ease.InOutSine), ct))
            return;
        card.SetParent(grid);
        card.AnchoredPosition = home;
        Straighten();

        void Fly(float t)
        {
            var point = Vector3.Lerp(Curve(start, control1, control2, t), Curve(control1, control2, to, t), t);
            if (!inGrid && (t >= .7f || point.Y >= exit.Y))
            {
                inGrid = true;
                card.SetParent(grid);
                card.SetAsLastSibling();
            }
            card.Position = point;
            var scale = Vector3.Lerp(startScale, endScale, Smooth((t - .4f) / .6f));
            var around = card.Parent!.WorldScale;
            card.LocalScale = new(Ratio(scale.X, around.X), Ratio(scale.Y, around.Y), 1);
            card.Angle = startAngle + MathF.IEEERemainder(grid.Angle - startAngle, 360) * Math.Min(t / .6f, 1);
        }
    }

    [NonTryCatchable]
    public async Task FlipAsync(CancellationToken ct, bool playSound = true)
    {
        if (ct.IsCancellationRequested)
            return;
        if (playSound)
            CollectionFeedback.BadgeFlip(isNew);
        if (await (HasClip ? FlipByClipAsync(ct) : FlipByScaleAsync(ct)))
            Reveal();
    }

    /// <summary>Swells and settles, as a new badge does.</summary>
    [NonTryCatchable]
    public async Task ImpactAsync(bool fromSmall, CancellationToken ct)
    {
        if (Anim.Live() is not { } animator || !animator.HasState(ImpactHash, BaseLayer))
            return;
        animator.Enabled = true;
        animator.IsUnscaled = false;
        animator.ResetTrigger(PlayHash);
        animator.ResetTrigger(DismissHash);
        var offset = fromSmall ? 0 : .09f;
        animator.Play(ImpactHash, offset / ClipLength(ImpactState, 2.1f), BaseLayer);
        SetFxActive(fxReveal, true);
        if (!await CollectionKit.Waited(ImpactGrowDuration - offset, ct))
            return;
        animator.Enabled = false;
        if (!await Run(Tween.Scale(this, 1, ImpactSettleDuration).Ease(Ease.OutSine), ct))
            return;
        Pose(PlayState, 1);
        face = Face.Front;
    }

    /// <param name="maxDuration">With a limit, a card that has an animator is left to it and stays switched on.</param>
    [NonTryCatchable]
    public async Task VanishAsync(CancellationToken ct, float maxDuration = float.PositiveInfinity)
    {
        if (ct.IsCancellationRequested)
            return;
        FadeNewGlow();
        SetFxActive(fxVanish.Shown(true), true);
        if (!HasClip)
        {
            if (await Run(Tween.Scale(this, 0, VanishDuration).Ease(VanishEase), ct))
                this.Off();
            return;
        }
        var animator = Anim!;
        if (!animator.Enabled)
            Pose(PlayState, 1);
        animator.IsUnscaled = false;
        animator.ResetTrigger(PlayHash);
        animator.Play(DismissHash, 0, BaseLayer);
        if (await CollectionKit.Waited(Math.Min(ClipLength(DismissState, 2.333333f), maxDuration), ct)
            && float.IsPositiveInfinity(maxDuration))
            this.Off();
    }

    [NonTryCatchable]
    public async Task FadeVanishAsync(float duration, CancellationToken ct)
    {
        if (!ct.IsCancellationRequested)
            await Run(Tween.Alpha(vanishGroup, 0, duration), ct);
    }

    /// <summary>The face shrinks away, and a star with the number takes its place.</summary>
    [NonTryCatchable]
    public async Task ConvertToStarsAsync(int stars, CancellationToken ct)
    {
        const float starY = 12, starScale = .9f, seconds = .2f;
        if (ct.IsCancellationRequested)
            return;
        Anim.Live()?.Enabled = false;
        FadeNewGlow();
        SetFxActive(fxVanish.Shown(true), true);
        if (!await Run(Tween.Scale(front, 0, VanishDuration).Ease(VanishEase), ct))
            return;

        CollectionFeedback.ConvertStars();
        face = Face.Unknown;
        front.SetActive(false);
        ribbonAllowed = nameHidden = false;
        nameBackground.Off();
        ShowStars(0);
        CollectionBadgeArt.ApplySprite(star, CollectionBadgeArt.CurrencyStarSpriteName);
        star.SetNativeSize();
        star.At(0, starY).Scaled(0).Shown(true);
        nameText.Text = $"+{stars}";
        nameText.At(0, starY - (star.Rect.Size.Y * starScale / 2 + 22)).Scaled(0).Shown(true);
        await Run(Tween.Sequence()
            .Append(Tween.Scale(star, starScale, seconds).Ease(Ease.OutBack))
            .Join(Tween.Scale(nameText, 1.15f, seconds).Ease(Ease.OutBack)), ct);
    }

    /// <summary>The card's star flies off; the card stays.</summary>
    /// <returns>Whether it has arrived.</returns>
    [NonTryCatchable]
    public async Task<bool> FlyToAsync(Vector3 worldTarget, float duration, CancellationToken ct, Transform? flightParent = null)
    {
        if (ct.IsCancellationRequested)
            return false;
        var parent = flightParent.Live() ?? transform.Parent!;
        var flying = parent.Blank("FlyingStar", star.Rect.Size.X, star.Rect.Size.Y);
        flying.Sprite = star.Sprite;
        flying.Enabled = true;
        star.Enabled = false;
        var start = flying.transform.Position = star.transform.Position;
        var scale = flying.transform.LocalScale = star.transform.WorldScale / parent.WorldScale with { Z = 1 };
        var control = Vector3.Lerp(start, worldTarget, .45f) + parent.ToWorld(new(-48, 50, 0)) - parent.Position;
        float progress = 0;
        var flight = Tween.Sequence().Append(Tween.Alpha(nameText, 0, .15f)).Join(Tween.Value(0, 1, duration, Fly).Ease(Ease.InBack));
        return await Run(flight, ct) && progress >= .999f;

        void Fly(float t)
        {
            progress = t;
            flying.transform.Position = Curve(start, control, worldTarget, t);
            flying.transform.LocalScale = scale * (1 - .92f * Smooth((t - .82f) / .18f));
            flying.Alpha = 1 - Math.Clamp((t - .9f) / .1f, 0, 1);
        }
    }

    [NonTryCatchable]
    async Task<bool> FlipByClipAsync(CancellationToken ct)
    {
        Anim!.Enabled = true;
        Anim.ResetTrigger(DismissHash);
        Anim.SetTrigger(PlayHash);
        if (!await CollectionKit.Waited(FlipDuration, ct))
            return false;
        face = Face.Front;
        return true;
    }

    [NonTryCatchable]
    async Task<bool> FlipByScaleAsync(CancellationToken ct)
    {
        if (!await Run(Tween.ScaleX(this, 0, FlipDuration / 2).Ease(FlipInEase), ct))
            return false;
        SetFace(showFront: true);
        return await Run(Tween.ScaleX(this, 1, FlipDuration / 2).Ease(FlipOutEase), ct);
    }

    static Vector3 Curve(Vector3 from, Vector3 control, Vector3 to, float t) =>
        Vector3.Lerp(Vector3.Lerp(from, control, t), Vector3.Lerp(control, to, t), t);

    static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    static float Ratio(float value, float unit) => Math.Abs(unit) < 1e-6f ? 1 : value / unit;
}
