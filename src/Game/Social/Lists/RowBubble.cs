namespace Orbolo;

/// <summary>
/// A bubble that hovers beside the row of a list that was clicked. It goes after two seconds, or with a press beside it.
/// A list's own class says what its button does; <see cref="ListKit.Bubble"/> makes one.
/// </summary>
public abstract class RowBubble : CustomUIBehaviour
{
    const float FadeSeconds = .2f, ShownSeconds = 2;
    const float AppearPunch = .05f, DisappearPunch = .1f;

    /// <summary>The one button. A menu of several has none here.</summary>
    [Bound(Optional = true)] internal Button? btn;
    [Bound(Optional = true)] internal Label? btn_Text;

    [Bound] internal Transform scaleRoot = null!;

    /// <summary>The body, which stands on the place or hangs below it.</summary>
    [Bound] internal RectTransform anchorRoot = null!;

    /// <summary>The ground of a bubble above its place, and of one below it.</summary>
    [Bound] internal GameObject bgUpper = null!, bgLower = null!;

    [Bound(Optional = true)] internal CanvasGroup? canvasGroup;

    [NotCopied] Tween _appearTween, _hideTween;

    /// <summary>The press that has closed it is still held: its click must not open it again.</summary>
    bool invokedHideOnUpdate;

    int shownInFrame;

    /// <summary>What the row shows that it was opened for.</summary>
    [NotCopied] public object? Data { get; set; }

    [NotCopied] public List<CanvasGraphic> RaycastResults { get; } = [];

    /// <summary>A press on this leaves the bubble open.</summary>
    protected virtual GameObject? InsideArea => btn.Live()?.gameObject;

    /// <summary>False where a press beside it leaves it open too.</summary>
    protected virtual bool ClosesOnPressBeside => true;

    protected override void OnCreate() => btn.Live()?.Clicked.Add(OnClickBubbleInternal);

    public ZelqResult SetViewProfile(bool isProfile)
    {
        btn_Text!.Write(isProfile ? "View Profile" : "View Team");
        return ZelqResult.Success;
    }

    /// <param name="inverseY">Below the place instead of above it.</param>
    public ZelqResult ShowWithData(Vector3 pos, bool inverseY, object? data)
    {
        if (invokedHideOnUpdate)
        {
            invokedHideOnUpdate = false;
            return ZelqResult.Success;
        }
        SoundWrapper.Play("common_button");
        Data = data;
        Init(pos, inverseY);
        return DoAppear();
    }

    /// <summary>Opens towards the middle of the list, at the row's upper or lower anchor.</summary>
    public ZelqResult ShowBeside(TableView table, Transform row, Transform upper, Transform lower, object? data)
    {
        var inverseY = table.IsInUpperHalf(row.Position);
        return ShowWithData((inverseY ? lower : upper).Position, inverseY, data);
    }

    public ZelqResult Hide() => DoDisappear();

    /// <summary>The button was clicked, and the bubble is leaving.</summary>
    protected virtual void OnChosen(object? data) { }

    /// <summary>Opens the profile of another player.</summary>
    /// <param name="level">-1 for the one that his document names.</param>
    protected static void ShowProfile(
        CommonDBData? common, string? name, string? teamId, string? teamName, int teamBadgeIndex, int level = -1)
    {
        if (ProfileManager.Instance.GetUserProfileInfo(common, name, teamId, teamName, teamBadgeIndex, level) is { } profile)
            Scene.ShowPopup(nameof(ProfilePopup), new ProfilePopup.Param(profile, isMe: false));
    }

    /// <summary>A menu extends this to choose its buttons for <see cref="Data"/>.</summary>
    protected virtual ZelqResult Init(Vector3 pos, bool inverseY)
    {
        canvasGroup = canvasGroup.Live() ?? gameObject.GetOrAdd<CanvasGroup>();
        canvasGroup.Alpha = 0;
        transform.Position = pos;
        scaleRoot.LocalScale = Vector3.One;
        bgUpper.SetActive(!inverseY);
        bgLower.SetActive(inverseY);
        anchorRoot.Pivot = anchorRoot.AnchorMax = anchorRoot.AnchorMin = new(anchorRoot.AnchorMin.X, inverseY ? 1 : 0);
        anchorRoot.LocalPosition = Vector3.Zero;
        return ZelqResult.Success;
    }

    ZelqResult DoAppear()
    {
        invokedHideOnUpdate = false;
        shownInFrame = Time.Frame;
        _hideTween.Kill();
        _appearTween.Kill();
        gameObject.SetActive(true);
        _appearTween = PunchAndFade(AppearPunch, 1).Wait(ShownSeconds).OnUpdate(OnUpdateTween).OnComplete(() => Hide());
        return ZelqResult.Success;
    }

    ZelqResult DoDisappear()
    {
        _appearTween.Kill();
        _hideTween.Kill();
        _hideTween = PunchAndFade(DisappearPunch, 0).Call(() =>
        {
            Data = null;
            gameObject.SetActive(false);
        });
        return ZelqResult.Success;
    }

    Tween PunchAndFade(float punch, float alpha) => Tween.Sequence().LinkTo(this)
        .Append(Tween.PunchScale(scaleRoot, punch, FadeSeconds, vibrato: 1))
        .Join(Tween.Alpha(canvasGroup, alpha, FadeSeconds));

    [CalledPerFrame]
    void OnUpdateTween()
    {
        // A click that is over within one frame is the one that opened it.
        if (!ClosesOnPressBeside || !GamepadInput.PointerDown || _hideTween.IsPlaying || Time.Frame == shownInFrame)
            return;
        RaycastResults.Clear();
        EventSystem.FindHits(GamepadInput.PointerPosition, RaycastResults);
        foreach (var hit in RaycastResults)
            if (hit.gameObject == InsideArea)
                return;
        Hide();
        IgnoreClickOfThisPress().Forget();
    }

    /// <summary>Clicks are handed out before tasks go on, so the flag outlasts the click of this press, and no other.</summary>
    [SkipExecTimeCheck]
    async Task IgnoreClickOfThisPress()
    {
        invokedHideOnUpdate = true;
        await Wait.Until(static () => !EventSystem.Source.IsHeld(0), Alive);
        invokedHideOnUpdate = false;
    }

    void OnClickBubbleInternal()
    {
        Hide();
        OnChosen(Data);
        Data = null;
    }
}
