namespace Orbolo;

/// <summary>What the album's screens have in common. A medal is 220 across, and is scaled as a whole.</summary>
static class CollectionKit
{
    internal const float MedalSize = 220, NameY = -94;

    /// <summary>A margin that reaches past the edge of any window.</summary>
    internal const float Beyond = -2000;

    internal const string HintBubblePool = "NotiTextBubble";

    internal static readonly Tint WarmLight = Tint.Hex(0xFFB040), StageLight = Tint.Hex(0xFF6FAE);

    /// <summary>A part that has a template of its own name.</summary>
    [NonTryCatchable]
    internal static T Part<T>(this Component parent) where T : Component => Templates.Get(typeof(T).Name)!.Create<T>(parent.transform);

    internal static T Root<T>(float width, float height) where T : Component, new() =>
        GameObject.Rect(typeof(T).Name).rect.Sized(width, height).Add<T>();

    /// <summary>An image that code gives its picture.</summary>
    internal static Image Blank(this Component parent, string name, float width, float height)
    {
        var image = parent.Rect(name, width, height).Add<Image>();
        image.IsRaycastTarget = image.Enabled = false;
        return image;
    }

    internal static Image BadgeFace(this Component medal) => medal.Blank("Icon", 156, 156);

    /// <summary>The arches of one to five stars, of which one shows.</summary>
    internal static GameObject[] StarArches(this Component medal) =>
        [.. Enumerable.Range(1, 5).Select(count => medal.Picture("obj_star_" + count).At(0, 90).Off().gameObject)];

    internal static Image NameRibbon(this Component medal) => medal.Picture("obj_badge_ribbon").At(0, NameY - 2).Named("Ribbon");

    internal static Label BadgeName(this Component medal) =>
        medal.Label("", new(27, Pal.White, Outline: Tone.Blue), 188).At(0, NameY + 1).Named("Name");

    /// <returns>The label; its parent is the tag.</returns>
    internal static Label NewTag(this Component medal)
    {
        var label = medal.Pill("", Tone.Red);
        label.transform.Parent!.At(-72, -46).Named("New").LocalAngle = 12;
        return label;
    }

    /// <summary>A glint that runs over a picture now and then.</summary>
    internal static ButtonAlphaStreamController_Atlas Glint(this Image image) =>
        image.With<ButtonAlphaStreamController_Atlas>(static band =>
            (band.effectRotation, band.effectIntensity, band.scrollSpeed, band.scrollDelay) = (30, .7f, .9f, 2.2f));

    /// <summary>The purple night in which packs are opened. It reaches beyond any window.</summary>
    internal static RectTransform PackStage(this Component root)
    {
        var stage = root.Rect("Stage").Fill();
        stage.Rect("Night").Fill(Beyond, Beyond, Beyond, Beyond).Add<Image>().Tinted(Tint.Hex(0x1E1050));
        stage.Halo(2100, Tint.Hex(0x7A3CC4));
        stage.Rays(2000, Tint.Hex(0xC08BF5, .4f));
        stage.Halo(1000, StageLight with { A = .6f });
        stage.Twinkles(900, 1300, perSecond: 7);
        return stage;
    }

    /// <summary>The ribbon over a pack, and the line below it.</summary>
    internal static (Label Title, Label Subtitle) PackHeader(this Component root) =>
        (root.Ribbon("", width: 520).At(0, 490).titleText, root.Words("", 36, KeyColour.Grape).At(0, 404).Named("Subtitle"));

    /// <summary>Takes every tap, and shows nothing.</summary>
    internal static Button WholeScreenButton(this Component root, string name)
    {
        var button = root.Rect(name).Fill(Beyond, Beyond, Beyond, Beyond).Add<Image>().Tinted(Tint.Clear).Add<Button>();
        button.Look = ControlLook.None;
        return button;
    }

    /// <summary>Sparks where a star lands. It is copied for each.</summary>
    internal static GameObject StarSparks(this Component root) =>
        root.Rect("Star sparks").Off().Add<Particles>().Sparks(unit: 36, number: 10).Local().gameObject;

    /// <summary>A picture of the season that runs.</summary>
    internal static Image SeasonArt(this Component parent, CollectionSeasonArtKind kind, float width, float height)
    {
        var image = parent.Blank(kind.ToString(), width, height);
        image.With<CollectionSeasonArtBinder>(binder => binder.kind = kind);
        return image;
    }

    /// <summary>A track and its filling, for <see cref="CollectionGauge"/>.</summary>
    internal static Image GaugeFilling(this Component parent, float width, float height)
    {
        const float edge = 4;
        return parent.Box("gauge", width, height).Named("Track")
            .Box("gauge_leaf", width - edge * 2, height - edge * 2).Pivot(0, .5f).At(edge, 0, ChildAlign.MiddleLeft).Named("Filling");
    }

    /// <summary>The cell is hidden for a set that pays nothing.</summary>
    internal static void DrawSetReward(this RewardDrawer cell, int setIndex, bool glow = false)
    {
        var reward = CollectionRewardTable.SetReward(setIndex);
        cell.Shown(reward is not null);
        if (reward is not null)
            cell.DrawNewReward(reward, glow);
    }

    internal static RectTransform? RootCanvasRect(this Component part) => Canvas.Of(part.transform).Live()?.Root.transform as RectTransform;

    /// <summary>The upright box that holds these points of the world, in another's space.</summary>
    internal static Box BoxAround(ReadOnlySpan<Vector3> points, Transform space)
    {
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var point in points)
        {
            var local = space.ToLocal(point).AsVector2();
            min = Vector2.Min(min, local);
            max = Vector2.Max(max, local);
        }
        return new(min, max - min);
    }

    /// <summary>A cancellation ends the wait, and no more.</summary>
    [NonTryCatchable]
    internal static async Task Quietly(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
    }

    /// <summary>Cancelled, the motion jumps to its end.</summary>
    /// <returns>Whether the caller should go on.</returns>
    [NonTryCatchable]
    internal static async Task<bool> Played(this Tween tween, CancellationToken ct)
    {
        await tween.WaitForCompletionAsync(ct, killWithCallback: true, reThrow: false);
        return !ct.IsCancellationRequested;
    }

    /// <returns>Whether the caller should go on.</returns>
    [NonTryCatchable]
    internal static async Task<bool> Waited(float seconds, CancellationToken ct)
    {
        await Wait.Seconds(seconds, ct).AsTask().Quietly();
        return !ct.IsCancellationRequested;
    }

    /// <summary>Ends what ran, and answers the token for what comes.</summary>
    internal static CancellationToken Renew(ref CancellationTokenSource? cts)
    {
        CtsHelper.ReAllocate(ref cts);
        return cts!.Token;
    }

    /// <summary>Shows a hint this far above something. The owner keeps the bubble for the next one.</summary>
    internal static void ShowHint(
        ref TextBubble? bubble, Transform owner, Transform anchor, float rise, string key, TextBubble.Side side, float seconds)
    {
        if (bubble == null)
            bubble = PoolWrapper.GetItem<TextBubble>(HintBubblePool, owner).Data;
        if (bubble == null)
            return;
        bubble.transform.SetAsLastSibling();
        bubble.transform.LocalScale = Vector3.One;
        bubble.transform.LocalPosition = owner.ToLocal(anchor.Position) + new Vector3(0, rise, 0);
        bubble.ShowNotification(LocalizationHelper.GetString(key) ?? key, side, seconds, autoFit: true);
    }

    internal static void ReleaseHint(ref TextBubble? bubble)
    {
        if (bubble != null)
        {
            bubble.KillAll();
            PoolWrapper.Abandon(bubble.gameObject);
        }
        bubble = null;
    }

    [Template(HintBubblePool)]
    static GameObject BuildBubble()
    {
        var bubble = GameObject.Rect(HintBubblePool).rect.Sized(280, 84).AsBubble();
        bubble.Add<Canvas>();
        return bubble.gameObject;
    }
}
