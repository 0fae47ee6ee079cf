namespace Orbolo;

/// <summary>
/// A speech bubble beside what was tapped. It goes after two seconds, or with a press elsewhere. Templates make one with
/// <see cref="BubbleKit.HoverBubble"/>; that of a list is a <see cref="RowBubble"/>.
/// </summary>
public class ProfileHoverBubble : CustomUIBehaviour
{
    protected const float ShownSeconds = 2;
    const float FadeSeconds = .2f;

    /// <summary>Where the body hangs, from the place that is pointed at.</summary>
    internal static readonly Vector3 BodyOffset = new(-5, -80, 0);

    /// <summary>A tap on the bubble itself.</summary>
    [Bound(Optional = true)] internal Button? btn;

    [Bound] internal Transform scaleRoot = null!;
    [Bound] internal RectTransform anchorRoot = null!;

    /// <summary>The body above the place, and the one below it.</summary>
    [Bound] internal GameObject bgUpper = null!, bgLower = null!;

    [Bound(Optional = true)] internal Label? descriptionText;
    [Bound(Optional = true)] internal CanvasGroup? canvasGroup;

    [NotCopied] protected Tween _appearTween, _hideTween;

    /// <summary>The press that has closed it is still held: its click must not open it again.</summary>
    protected bool invokedHideOnUpdate;

    int shownInFrame;

    /// <summary>What this showing is about; a text is the id of a team.</summary>
    [NotCopied] public object? Data { get; protected set; }

    [NotCopied] List<CanvasGraphic> RaycastResults { get; } = [];

    /// <summary>A press on this leaves the bubble open.</summary>
    protected virtual GameObject? InsideArea => btn.Live()?.gameObject;

    /// <summary>False where a press beside it leaves it open too.</summary>
    protected virtual bool ClosesOnPressBeside => true;

    protected override void OnCreate() => btn.Live()?.Clicked.Add(OnClickBubble);

    /// <param name="inverseY">Below the place instead of above it.</param>
    public ZelqResult ShowWithData(Vector3 position, bool inverseY, string? text, bool needLocalizing = false, object? data = null)
    {
        if (TakeClosingTap())
            return ZelqResult.Success;
        SoundWrapper.Play("common_button");
        Data = data;
        Init(position, inverseY, text, needLocalizing);
        DoAppear();
        return ZelqResult.Success;
    }

    /// <summary>Where it stands already, and without a sound.</summary>
    public ZelqResult ShowInPlace(bool inverseY, string? text, bool needLocalizing = false)
    {
        if (TakeClosingTap())
            return ZelqResult.Success;
        Prepare(inverseY, text, needLocalizing);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        DoAppear();
        return ZelqResult.Success;
    }

    public ZelqResult Hide() => DoDisappear();

    public virtual ZelqResult Init(Vector3 position, bool inverseY, string? text, bool needLocalizing)
    {
        transform.Position = position;
        anchorRoot.Pivot = anchorRoot.AnchorMin = anchorRoot.AnchorMax = new(anchorRoot.AnchorMin.X, inverseY ? 1 : 0);
        anchorRoot.LocalPosition = BodyOffset;
        Prepare(inverseY, text, needLocalizing);
        return ZelqResult.Success;
    }

    public virtual ZelqResult DoAppear() => Appear(() => Tween.Sequence()
        .Append(Tween.PunchScale(scaleRoot, .05f, FadeSeconds, vibrato: 1))
        .Join(Tween.Alpha(canvasGroup, 1, FadeSeconds)));

    public virtual ZelqResult DoDisappear() => Disappear(() => Tween.Sequence()
        .Append(Tween.PunchScale(scaleRoot, .1f, FadeSeconds, vibrato: 1))
        .Join(Tween.Alpha(canvasGroup, 0, FadeSeconds)));

    /// <summary>Comes with this motion, stays, and hides.</summary>
    protected ZelqResult Appear(Func<Tween> entrance)
    {
        invokedHideOnUpdate = false;
        shownInFrame = Time.Frame;
        _hideTween.Kill();
        _appearTween.Kill();
        gameObject.SetActive(true);
        _appearTween = entrance().Wait(ShownSeconds).OnUpdate(OnUpdateTween).OnComplete(() => Hide()).LinkTo(this);
        return ZelqResult.Success;
    }

    protected ZelqResult Disappear(Func<Tween> exit)
    {
        _appearTween.Kill();
        _hideTween.Kill();
        _hideTween = exit().Call(OnHidden).LinkTo(this);
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    public void OnUpdateTween()
    {
        // A click that is over within one frame is the one that opened it.
        if (!GamepadInput.ClosesBubbles || _hideTween.IsPlaying || Time.Frame == shownInFrame)
            return;
        if (GamepadInput.PointerDown && !ClosesOnPressBeside)
            return;
        RaycastResults.Clear();
        EventSystem.FindHits(GamepadInput.PointerPosition, RaycastResults);
        if (RaycastResults.Exists(hit => hit.gameObject == InsideArea))
            return;
        Hide();
        IgnoreClickOfThisPress().Forget();
    }

    public void OnClickBubbleInternal()
    {
        Hide();
        if (!Validator.Validate(Data is string, $"{gameObject.Name}.OnClickBubbleInternal :: Data is null"))
            return;
        TeamInfoPopup.OpenPopup((string)Data, "ByLeaderboard", null).Forget();
        Data = null;
    }

    /// <summary>One that only says something, or was clicked already, leads nowhere.</summary>
    protected virtual void OnClickBubble()
    {
        if (Data is null)
            Hide();
        else
            OnClickBubbleInternal();
    }

    /// <summary>Clicks are handed out before tasks go on, so the flag outlasts the click of this press, and no other.</summary>
    [SkipExecTimeCheck]
    async Task IgnoreClickOfThisPress()
    {
        invokedHideOnUpdate = true;
        await Wait.Until(static () => !EventSystem.Source.IsHeld(0), Alive);
        invokedHideOnUpdate = false;
    }

    bool TakeClosingTap()
    {
        var wasClosing = invokedHideOnUpdate;
        invokedHideOnUpdate = false;
        return wasClosing;
    }

    void Prepare(bool inverseY, string? text, bool needLocalizing)
    {
        canvasGroup = canvasGroup.Live() ?? gameObject.GetOrAdd<CanvasGroup>();
        canvasGroup.Alpha = 0;
        scaleRoot.LocalScale = Vector3.One;
        bgUpper.SetActive(!inverseY);
        bgLower.SetActive(inverseY);
        if (descriptionText != null)
            RtlTextHelper.SetText(descriptionText, needLocalizing && text is not null ? LocalizationHelper.GetString(text) : text);
    }

    void OnHidden()
    {
        Data = null;
        gameObject.SetActive(false);
    }
}
