namespace Orbolo;

/// <summary>
/// A speech bubble next to what the player touched. It stays for a while, or until he touches anything else. Its tail
/// points down to what it speaks of, or up.
/// </summary>
public partial class TextBubble : Component
{
    /// <summary>Where the body stands, seen from the tail.</summary>
    public enum Side { Left = -1, Middle = 0, Right = 1 }

    public enum TailDirection { Down = 0, Up = 1 }

    /// <summary>The one that several features take from its pool. It stands in a holder.</summary>
    public const string TextBubbleName = "CommonTextBubble";

    protected const float SideOffsetX = 60;
    const float TailTextOffsetY = 5, MaxAutoFitWidth = 281, MaxAutoFitHeight = 100;
    const float DefaultDelay = 2;
    const string NotiBodyBgSprite = "obj_balloon_body_blue", NotiTailBgSprite = "obj_balloon_tail_bottom_blue";
    const string WarnBodyBgSprite = "obj_balloon_body_red", WarnTailBgSprite = "obj_balloon_tail_red";

    static readonly Tint NotiTextColor = Tint.Bytes(0, 27, 105), WarnTextColor = Tint.Bytes(145, 0, 0);

    /// <summary>What grows and shrinks; as a rectangle it is also what gets a size.</summary>
    [Bound] internal Transform scaleRoot = null!;
    [Bound] internal Label messageText = null!;
    [Bound(Optional = true)] internal Image? bodyBg, tailBg;

    Action<int>? onButtonClickedCallback;
    float bodySizeMultiplier = 1, autoFitMaxWidth = MaxAutoFitWidth;
    float? templateFontSizeMax;

    public Label MessageText => messageText;
    public Transform ScaleRoot => scaleRoot;
    public RectTransform? TailRect => tailBg.Live()?.Rect;
    public RectTransform? BodyRect => bodyBg.Live()?.Rect;

    public float BodySizeMultiplier { get => bodySizeMultiplier; set => bodySizeMultiplier = value > .01f ? value : 1; }

    public float AutoFitMaxWidth { get => autoFitMaxWidth; set => autoFitMaxWidth = value > 0 ? value : MaxAutoFitWidth; }

    /// <summary>0 takes the template's again.</summary>
    public float FontSizeMax
    {
        get => messageText.Live()?.FontSizeMax ?? 0;
        set
        {
            if (messageText == null)
                return;
            var own = templateFontSizeMax ??= messageText.FontSizeMax;
            messageText.FontSizeMax = value > 0 ? value : own;
        }
    }

    public ZelqResult Show(string message, float hideDelay = DefaultDelay,
        TailDirection direction = TailDirection.Down, bool alignTextToTail = false, bool autoFit = false) =>
        Show(message, hideDelay, null, direction, alignTextToTail, autoFit);

    /// <summary>With a callback it stays until the button in it, or something else, is touched.</summary>
    public ZelqResult Show(string message, Action<int>? onButtonClicked,
        TailDirection direction = TailDirection.Down, bool alignTextToTail = false, bool autoFit = false) =>
        Show(message, DefaultDelay, onButtonClicked, direction, alignTextToTail, autoFit);

    public ZelqResult Show(string message, float hideDelay, Action<int>? onButtonClicked,
        TailDirection direction = TailDirection.Down, bool alignTextToTail = false, bool autoFit = false)
    {
        InitInternal(message, 1, direction, alignTextToTail, autoFit);
        onButtonClickedCallback = onButtonClicked;
        AnimateShow(hideDelay);
        return ZelqResult.Success;
    }

    public ZelqResult ShowWithData(string message, Side side, string bodyBgSprite, string tailBgSprite, Tint textColor,
        TailDirection direction = TailDirection.Down, bool alignTextToTail = false, float hideDelay = DefaultDelay, bool autoFit = false)
    {
        TakeFlipCache();
        if (bodyBg.Live() is { } body && tailBg.Live() is { } tail)
        {
            Draw(body, bodyBgSprite);
            Draw(tail, tailBgSprite);
            messageText.Color = textColor;
            ApplySideOffset(side);
        }
        return Show(message, hideDelay, direction, alignTextToTail, autoFit);
    }

    public ZelqResult ShowNotification(string message, Side side, float hideDelay = DefaultDelay,
        TailDirection direction = TailDirection.Down, bool alignTextToTail = false, bool autoFit = false) =>
        ShowWithData(message, side, NotiBodyBgSprite, NotiTailBgSprite, NotiTextColor, direction, alignTextToTail, hideDelay, autoFit);

    public ZelqResult ShowWarning(string message, Side side, float hideDelay = DefaultDelay,
        TailDirection direction = TailDirection.Down, bool alignTextToTail = false, bool autoFit = false) =>
        ShowWithData(message, side, WarnBodyBgSprite, WarnTailBgSprite, WarnTextColor, direction, alignTextToTail, hideDelay, autoFit);

    internal static GameObject BuildInHolder(string name)
    {
        var holder = GameObject.Rect(name);
        holder.rect.Bubble(340, 96);
        return holder;
    }

    [Template(TextBubbleName)]
    static GameObject BuildCommon() => BuildInHolder(TextBubbleName);

    /// <summary>A picture that isn't there leaves the one before.</summary>
    static void Draw(Image image, string picture)
    {
        var found = SpriteCacheWrapper.Get(picture);
        if (!found.HasError())
            image.Sprite = found.Data;
    }

    /// <summary>For the template of a bubble with one button.</summary>
    public void OnClickFirstButton() => OnClickButton(0);

    public void OnClickButton(int index)
    {
        onButtonClickedCallback?.Invoke(index);
        KillAll();
    }
}
