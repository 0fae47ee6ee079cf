namespace Orbolo;

/// <summary>One stop of the climb. A golden one shows its pot until that is paid, and tells how far away it is when it is tapped.</summary>
public class ToTheMoonCloud : Component, IPointerClick
{
    /// <summary>The list stands with a stop's lower edge on its own, so that this is the room below a cloud, twice.</summary>
    public const float Height = 720;

    /// <summary>What the panel and a speech bubble take between a cloud and the top of the page.</summary>
    const float RoomAbove = 510;

    [Bound] internal Transform cloudTransform = null!, playerTransform = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;
    [Bound(Optional = true)] internal GameObject? glowParticle;
    [Bound(Optional = true)] internal GameObject[]? coinObjects;

    /// <summary>The wins of a golden stop; 0 for any other.</summary>
    internal int milestoneLevel;

    TextBubble? textBubble;

    public Transform CloudTransform => cloudTransform;

    /// <summary>Where the players stand.</summary>
    public Transform PlayerTransform => playerTransform;

    public static void RefreshMilestoneCoin(Transform cloud, int milestone)
    {
        if (ToTheMoonManager.Instance.MilestoneRewards.TryGetValue(milestone, out var pot))
            cloud.FindChild("SignBoard/Coin").Live()?.Get<Label>().Live()?.SetNumber(pot);
    }

    public ZelqResult RefreshMilestone(ToTheMoonUserData? userData)
    {
        if (DebugWrapper.CheckAssert(userData is not null, static () => "[ToTheMoonCloud] UserData is null."))
            return ZelqResult.Failure;
        if (milestoneLevel == 0)
            return ZelqResult.Success;

        RefreshMilestoneCoin(cloudTransform, milestoneLevel);
        if (DebugWrapper.CheckAssert(glowParticle != null, () => "[ToTheMoonCloud] glowParticle is not assigned in " + Name)
            || DebugWrapper.CheckAssert(coinObjects is not null, () => "[ToTheMoonCloud] coinObjects is not assigned in " + Name))
            return ZelqResult.Failure;

        foreach (var part in coinObjects.Append(glowParticle))
            part.SetActive(!userData.IsMilestoneReceived(milestoneLevel));
        return ZelqResult.Success;
    }

    public void SetVisible(bool isVisible)
    {
        canvasGroup.Alpha = isVisible ? 1 : 0;
        canvasGroup.BlocksInput = isVisible;
    }

    public void OnPointerClick(PointerEvent e)
    {
        var remaining = milestoneLevel - ToTheMoonManager.Instance.UserData.winingCount;
        if (remaining <= 0)
            return;
        var message = LocalizedStringFormatter.Format(
            remaining > 1 ? "Win {0} more levels to claim this reward!" : "Win {0} more level to claim this reward!", remaining);
        // On the page, as the panel above lies over the list.
        var page = (RectTransform)Canvas.Of(transform)!.Root.transform;
        var isHigh = page.Rect.Max.Y - page.ToLocal(cloudTransform.Position).Y < RoomAbove;
        ToTheMoonLook.Hint(
            ref textBubble, TextBubble.TextBubbleName, page, cloudTransform.Position + Vector3.UnitY * (isHigh ? -1.6f : 1), message,
            isHigh ? TextBubble.TailDirection.Up : TextBubble.TailDirection.Down);
    }

    /// <summary>A golden cloud with its sign and so many heaps of coins.</summary>
    internal static RectTransform Treasure(Component parent, int heaps)
    {
        var body = parent.Rect("Treasure", 380, 170);
        var sign = body.Picture("moon_sign").At(0, 126).Named("SignBoard");
        sign.Label("", new(38, Pal.Ink), 120).At(24, 61).Named("Coin");
        body.Picture("moon_cloud_gold").IsRaycastTarget = true;
        var coins = body.Rect("Coins").At(0, 62);
        float[] places = heaps switch { 1 => [0], 2 => [-52, 52], _ => [-92, 92, 0] };
        foreach (var x in places)
            coins.Picture("moon_coins").At(x, -Math.Abs(x) / 8).Scaled(x == 0 ? 1 : .85f);
        return body;
    }

    internal static ToTheMoonCloud Build(Component parent, int wins)
    {
        var cloud = parent.Rect($"Cloud {wins}", 380, Height).Add<ToTheMoonCloud>();
        cloud.canvasGroup = cloud.Add<CanvasGroup>();
        var heaps = ToTheMoonManager.MilestonesAt(wins);
        var isGolden = heaps > ToTheMoonManager.MilestonesAt(wins - 1);
        if (isGolden)
        {
            cloud.milestoneLevel = wins;
            cloud.glowParticle = cloud.Rays(560, KeyColour.Honey.Light with { A = .7f }).At(0, 70).gameObject;
            cloud.cloudTransform = Treasure(cloud, heaps);
            cloud.coinObjects = [cloud.cloudTransform.FindChild("Coins")!.gameObject];
        }
        else
        {
            cloud.cloudTransform = cloud.Picture("moon_cloud").transform;
        }

        var body = (RectTransform)cloud.cloudTransform;
        body.Picture(isGolden ? "moon_number_gold" : "moon_number").At(0, -62)
            .Words("", 26, isGolden ? KeyColour.Honey : KeyColour.Navy, 44).At(0, 3).SetNumber(wins);
        body.Add<CanvasGroup>();
        body.Add<Animator>().State("idle")
            .TriggerState("play", new Clip(.35f).Scale((0, 1), (.35f, 1.35f, Ease.OutCubic)).Alpha((0, 1), (.35f, 0)));
        cloud.playerTransform = cloud.Rect("Stand", 0, 0).At(0, 40);
        return cloud;
    }
}

/// <summary>One layer behind a list.</summary>
/// <param name="parallaxSpeed">The part of the list's way that it goes.</param>
public sealed record ParallaxLayer(RectTransform bg, float parallaxSpeed = .3f)
{
    public float initialBgY;
}

/// <summary>Lets layers follow a list downwards at their own speeds. None ever stands higher than at first.</summary>
public class ParallaxBackground : Component
{
    const float MinInitialContentY = 1440;

    [Bound] internal ScrollView scrollView = null!;
    [Bound] internal ParallaxLayer[] layers = null!;

    float initialContentY;
    bool isInitialized;

    float ContentY => scrollView.Content!.AnchoredPosition.Y;

    /// <summary>Takes the list's present place as the one in which the layers stand as they were built.</summary>
    public ZelqResult InitializeImmediate()
    {
        if (isInitialized)
            return ZelqResult.Success;
        isInitialized = true;
        initialContentY = Math.Max(ContentY, MinInitialContentY);
        foreach (var layer in layers)
            layer.initialBgY = layer.bg.AnchoredPosition.Y;
        scrollView.Scrolled.Add(Follow);
        Follow(default);
        return ZelqResult.Success;
    }

    public void Follow(Vector2 position)
    {
        var way = Math.Min(ContentY - initialContentY, 0);
        foreach (var layer in layers)
            layer.bg.AnchoredPosition = layer.bg.AnchoredPosition with { Y = layer.initialBgY + way * layer.parallaxSpeed };
    }

    protected override void OnStart() => InitializeImmediate();

    protected override void OnDestroy() => scrollView.Live()?.Scrolled.Remove(Follow);
}
