namespace ZelqPlatform.VantrelRush.Template;

/// <summary>A card that unfolds beside the rush's banner, with a message or the time until the next round.</summary>
public class SeasonalRushTextBubble : Component
{
    const float FoldSeconds = .2f;
    const string descTimerKey = "Next round in";

    [Bound] internal Transform scaleRoot = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal HueSaturationController bodyHueColor = null!;
    [Bound] internal TimerHolder waitTimer = null!;

    [NotCopied] Tween bubbleSequence;

    protected override void OnDisable() => bubbleSequence.Kill();

    public ZelqResult Show(string message, float hideDelay)
    {
        if (SetBg().HasError())
            return ZelqResult.Failure;
        waitTimer.Enabled = false;
        RtlTextHelper.SetText(messageText, message);
        return AnimateShow(hideDelay);
    }

    public ZelqResult ShowWithTimer(float hideDelay)
    {
        if (SetBg().HasError())
            return ZelqResult.Failure;
        waitTimer.Enabled = true;
        waitTimer.SetPrefixData(LocalizationHelper.GetString(descTimerKey) + "\n", isUsePrefix: true);
        waitTimer.SetTimer(TimerKeys.SeasonalRushNextRoundWait);
        return AnimateShow(hideDelay);
    }

    ZelqResult SetBg()
    {
        var isBroken = DebugWrapper.CheckAssert(bodyHueColor != null, static () => "message box HueSaturationController is null");
        gameObject.SetActive(!isBroken);
        if (isBroken)
            return ZelqResult.Failure;
        SeasonalRushThemeHandler.CurrentTheme?.Recolour(bodyHueColor);
        return ZelqResult.Success;
    }

    ZelqResult AnimateShow(float hideDelay)
    {
        SoundWrapper.Play("banner_slide");
        bubbleSequence.Kill();
        scaleRoot.LocalScale = new(0, 1, 1);
        bubbleSequence = Tween.Sequence().LinkTo(this)
            .Append(Tween.ScaleX(scaleRoot, 1, FoldSeconds).Ease(Ease.OutQuad))
            .Wait(hideDelay)
            .Append(Tween.ScaleX(scaleRoot, 0, FoldSeconds).Ease(Ease.InQuad))
            .OnComplete(() => gameObject.SetActive(false));
        return ZelqResult.Success;
    }

    /// <summary>For templates. It unfolds to the right of its place.</summary>
    internal static SeasonalRushTextBubble Build(Component parent)
    {
        var bubble = parent.Rect("Bubble", 0, 0).Off().Add<SeasonalRushTextBubble>();
        var card = bubble.Card(216, 76).Pivot(0, .5f);
        card.IsRaycastTarget = false;
        bubble.scaleRoot = card.transform;
        bubble.bodyHueColor = card.Add<HueSaturationController>();
        bubble.messageText = card.Label("", TextLook.Small with { Size = 22 }, 196, lines: 2).At(0, 2);
        bubble.waitTimer = bubble.Add<TimerHolder>();
        bubble.waitTimer.timerText = bubble.messageText;
        bubble.waitTimer.format = TimerFormat.Event;
        return bubble;
    }
}
