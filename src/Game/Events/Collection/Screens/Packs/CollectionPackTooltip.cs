namespace Orbolo;

/// <summary>Stands on a reward's picture. While that is a pack, a tap tells how many badges it holds.</summary>
public class CollectionPackTooltip : Component
{
    const float TailReach = 20, TailEdgeInset = 60, BodyEdgeMargin = 15, TopRoom = 120;

    Button? button;
    [NotCopied] TextBubble? bubble;
    CollectionPackGrade grade;

    public static void Attach(Image? image, string? itemId)
    {
        if (image == null)
            return;
        var tooltip = CollectionPackItem.TryParse(itemId, out _)
            ? image.gameObject.GetOrAdd<CollectionPackTooltip>()
            : image.Get<CollectionPackTooltip>();
        tooltip.Live()?.Bind(image, itemId);
    }

    public void Bind(Image image, string? itemId)
    {
        var isPack = CollectionPackItem.TryParse(itemId, out grade);
        if (isPack && button == null)
        {
            button = image.Get<Button>().Live() ?? image.Add<CustomButtonNoTransition>();
            button.Look = ControlLook.None;
        }
        Enabled = image.IsRaycastTarget = isPack;
        if (button == null)
            return;
        button.Clicked.Remove(Show);
        if (isPack)
            button.Clicked.Add(Show);
        button.Enabled = isPack;
    }

    public void Show()
    {
        if (!IsActiveAndEnabled || Get<Image>().Live() is not { IsActiveAndEnabled: true } image
            || this.RootCanvasRect().Live() is not { } root)
            return;
        var parent = (GetInParents<BasePopupHandler>().Live()?.Canvas.Live()?.gameObject.rect).Live() ?? root;
        if (bubble == null)
            bubble = Templates.Create(CollectionKit.HintBubblePool, parent).Live()?.Get<TextBubble>();
        if (bubble == null)
            return;
        var area = parent.Rect;
        var middle = parent.ToLocal(transform.Position);
        var top = parent.ToLocal(transform.ToWorld(new(0, image.Rect.Rect.Max.Y, 0))).Y;
        bubble.Scaled(1).transform.SetAsLastSibling();
        bubble.transform.LocalPosition = new(
            Math.Clamp(middle.X, area.Min.X + TailEdgeInset, area.Max.X - TailEdgeInset), Math.Min(top + TailReach, area.Max.Y - TopRoom),
            middle.Z);
        bubble.ShowPackDescription(CollectionManager.Table.PackOf(grade).BadgeCount);
        bubble.KeepBodyInside(parent, BodyEdgeMargin);
    }

    protected override void OnDisable()
    {
        if (bubble != null)
        {
            bubble.KillAll();
            Destroy(bubble.gameObject);
        }
        bubble = null;
    }
}

/// <summary>A tooltip of the album is forced on the player once in each round.</summary>
public static class CollectionTooltip
{
    public static string KeyFor(CollectionUserData? data) => data is null ? "" : $"{data.seasonId}:{data.round}";

    public static bool ShouldForceShow(CollectionUserData? data) =>
        data is { seasonId.Length: > 0 } && data.tooltipShownKey != KeyFor(data);

    /// <summary>Saves nothing.</summary>
    public static void MarkShown(CollectionUserData? data) => data?.tooltipShownKey = KeyFor(data);
}

/// <summary>Leads to the page with the odds of the packs.</summary>
public class CollectionPackInfoPopup : BasePopupHandler
{
    const string TitleKey = "More Information", ButtonKey = "Learn More";
    const string MessageKey = "Visit our support page for more information about packs and badge probabilities.";

    [Bound] internal TitleHolder title = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CustomButton btn = null!;

    static string SupportUrl => Configuration.Get(nameof(SupportUrl), Pages.AddressOf("badges"));

    public static void Show() => Scene.ShowPopup(nameof(CollectionPackInfoPopup));

    public void OnClickLearnMore() => NativeInterface.OpenURL(SupportUrl);

    [Template(nameof(CollectionPackInfoPopup))]
    static GameObject Build() => PopupFrame.Build<CollectionPackInfoPopup>(TitleKey, new(620, 590), (popup, body) =>
    {
        popup.title = body.FrameTitle();
        foreach (var grade in Enum.GetValues<CollectionPackGrade>())
        {
            var step = (int)grade - 2;
            body.Icon(CollectionBadgeArt.PackIconSpriteName(grade), 160)
                .At(step * 96, 132 - step * step * 6).transform.LocalAngle = step * -8;
        }
        popup.messageText = body.Label(MessageKey, TextLook.Body with { Size = 28 }, lines: 4).At(0, -44);
        popup.btn = body.Button(ButtonKey, Tone.Blue, 320).At(0, -196).OnClick(popup.OnClickLearnMore);
    });
}
