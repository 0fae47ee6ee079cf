using static Orbolo.WipeUpMotion;

namespace Orbolo;

public class WipeUpBadgeInitializer() : RedDotInitializer(WipeUpManager.RewardBadgePath, showsCount: true);

/// <summary>Wipe Up in the lobby: the ropes, and a ring that fills towards the next floor.</summary>
public class WipeUpBanner : BaseOverlayPack
{
    [Bound] internal BannerView view = null!;
    [Bound] internal WipeUpIcon icon = null!;
    [Bound] internal WipeUpBannerFailBubble failBubble = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;

    public bool IsLockedPreview { get; private set; }

    static WipeUpManager Manager => WipeUpManager.Instance;

    static WipeUpUserData Data => Manager.UserData;

    public static int GetPendingBeforeScore(WipeUpUserData data) => Math.Max(0, data.score - Manager.AddedScoreCount);

    public static float ToFill(float ratio) => float.Lerp(GaugeFillMin, GaugeFillMax, Math.Clamp(ratio, 0, 1));

    public override void Redraw()
    {
        Manager.RefreshRewardBadges();
        if (!Manager.IsEventAvailable)
        {
            ShowLockedPreviewOrHide();
            return;
        }

        IsLockedPreview = false;
        gameObject.SetActive(true);
        if (Manager.HasUnclaimedAfterEnd)
            view.ShowFinished();
        else
            view.ShowTimer(TimerKeys.WipeUp);
        RefreshRopes(Data.lifeRope);
        view.Progress = FillAt(GetPendingBeforeScore(Data));
    }

    public override void OnClickBtn()
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (Manager.IsAvailableLevel && Data.joined)
            OpenMainPopup();
        else
            Scene.ShowPopup(nameof(WipeUpStartPopup), null, OnPopupClosed);
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var (added, before) = (Manager.AddedScoreCount, GetPendingBeforeScore(Data));
        if (added < 1)
            return ZelqResult.Success;
        Manager.AddedScoreCount = 0;
        view.Progress = FillAt(before);
        await collectEffectHandler.ShowEffect(added, null, multiplier);
        if (this != null && WipeUpConfig.GetClearedStepByScore(Data.tier, before) < Data.clearedStep)
        {
            await view.AnimateProgress(GaugeFillMax, GaugeFillDuration);
            if (this != null)
                view.Progress = GaugeFillMin;
        }
        if (this != null)
            await view.AnimateProgress(FillAt(Data.score), GaugeFillDuration);
        this.Live()?.Redraw();
        return ZelqResult.Success;
    }

    public bool ShowRopeBreakGuidanceIfNeeded()
    {
        if (!gameObject.ActiveInHierarchy || !Manager.IsEventAvailable || Manager.RopeBreakScore is not (>= 0 and var before))
            return false;
        if (DebugWrapper.CheckAssert(failBubble != null, static () => "WipeUpBanner::failBubble is null"))
            return false;
        Manager.RopeBreakScore = WipeUpManager.NoRopeBreak;
        failBubble!.ShowRopeBreak(
            WipeUpConfig.GetResetScore(Data.tier, Data.clearedStep), WipeUpConfig.GetStepGoal(Data.tier, Data.CurrentStep), before, hideDelay: 2);
        return true;
    }

    protected override void OnEnable() => Redraw();

    [Template(nameof(WipeUpBanner))]
    static GameObject Build() =>
        BannerKit.Build<WipeUpBanner>(new(BannerShape.Disc, KeyColour.Sky, WipeUpStartPopup.Look.Hero, HasRing: true), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            banner.icon = WipeUpIcon.Build(view.Body).At(-34, 30).Scaled(.6f);
            banner.collectEffectHandler = view.Body.CollectEffect(WipeUpStartPopup.Look.Hero);
            banner.failBubble = WipeUpBannerFailBubble.Build(view);
            view.RedDot<WipeUpBadgeInitializer>();
            view.Timer.onTimerEnd.Add(banner.Redraw);
        });

    static float FillAt(int score) => ToFill(WipeUpViewCalculator.GetStepProgressRatio(Data.tier, score));

    void ShowLockedPreviewOrHide()
    {
        IsLockedPreview = Manager is { IsEnabled: true, IsCompleted: false } && (Manager.IsTimerRunning || Manager.HasUnclaimedAfterEnd)
            && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(IsLockedPreview);
        icon.gameObject.SetActive(false);
        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
    }

    void RefreshRopes(int lifeRope)
    {
        icon.gameObject.SetActive(true);
        icon.SetRopeCount(Math.Clamp(lifeRope, 1, WipeUpConfig.MaxLifeRope));
    }

    void OpenMainPopup() => Scene.ShowPopup(nameof(WipeUpMainPopup), new WipeUpMainPopup.Param(FromForcedPopup: false), OnPopupClosed);

    void OnPopupClosed(object? answer)
    {
        if (answer is true)
            this.Live()?.OpenMainPopup();
        else
            this.Live()?.Redraw();
    }
}

/// <summary>Tells beside the banner how much a drop has cost.</summary>
public class WipeUpBannerFailBubble : Component
{
    const string DrainSound = "banner_slide";

    [Bound] internal BannerTextBubble bubble = null!;
    [Bound] internal MaskedGauge gauge = null!;
    [Bound] internal Label startText = null!, goalText = null!;

    public ZelqResult ShowRopeBreak(int stepStart, int stepGoal, int scoreBefore, float hideDelay)
    {
        if (DebugWrapper.CheckAssert(bubble != null, static () => "WipeUpBannerFailBubble::BannerTextBubble is null"))
            return ZelqResult.Failure;
        var ratio = WipeUpViewCalculator.GetRatio(stepStart, stepGoal, scoreBefore);
        startText.SetNumber(stepStart);
        goalText.SetNumber(stepGoal);
        gauge.SetRatio(ratio);
        return bubble!.Show(hideDelay, () => PlayDrain(ratio));
    }

    internal static WipeUpBannerFailBubble Build(BannerView view)
    {
        var fail = view.Add<WipeUpBannerFailBubble>();
        fail.bubble = view.SpeechBubble(BannerSide.Left, out var room, 190, 80);
        fail.gauge = room.PartGauge(156, Tone.Red).At(0, -14);
        fail.startText = room.Label("", TextLook.Label, 60).At(-56, 18);
        fail.goalText = room.Label("", TextLook.Label, 60).At(56, 18);
        return fail;
    }

    void PlayDrain(float from)
    {
        SoundWrapper.Play(DrainSound);
        Tween.Value(from, 0, BannerGaugeDrainDuration, gauge.SetRatio).Delay(BannerGaugeDrainDelay).Ease(Ease.Linear).LinkTo(this);
    }
}

/// <summary>Three ropes. Behind each stands what is left of it once it is lost.</summary>
public class WipeUpIcon : Component
{
    const float SwingSeconds = .6f;

    /// <summary>The animator's state for each number of ropes.</summary>
    static readonly string[] LifeStates = ["Life1", "Life2", "Life3"];

    [Bound] internal Animator ropeAnimator = null!;
    [Bound] internal GameObject[] ropes = null!;
    [Bound] internal GameObject failMark = null!;

    int ropeCount = WipeUpConfig.MaxLifeRope;
    bool showFailMark;

    public void SetRopeCount(int lifeRope) => Show(lifeRope, hasFailed: false);

    /// <summary>After the last rope come three new ones, and the drop.</summary>
    public void ShowLossPreview(int currentRope)
    {
        var isLast = currentRope < 2;
        Show(isLast ? WipeUpConfig.MaxLifeRope : currentRope - 1, isLast);
    }

    internal static WipeUpIcon Build(Component parent)
    {
        var picture = parent.Picture("wipeup_icon");
        var animator = picture.Add<Animator>();
        var icon = picture.Add<WipeUpIcon>();
        icon.ropeAnimator = animator;
        icon.ropes = [.. Enumerable.Range(0, WipeUpConfig.MaxLifeRope).Select(i => BuildRope(icon, i))];
        icon.failMark = icon.Icon("icon_cross", 34).At(20, -20).Off().gameObject;
        for (var count = 1; count <= LifeStates.Length; count++)
            animator.State(LifeStates[count - 1], LifeClip(count));
        return icon;
    }

    protected override void OnEnable() => Apply();

    static GameObject BuildRope(WipeUpIcon icon, int index)
    {
        var place = icon.Rect($"Rope {index}", 0, 0).At((index - 1) * 14, 23);
        place.Picture("wipeup_icon_torn").Pivot(.5f, 1).At(0, 0);
        return place.Picture("wipeup_icon_rope").Named(RopeName(index)).Pivot(.5f, 1).At(0, 0).gameObject;
    }

    static string RopeName(int index) => $"Whole rope {index}";

    /// <summary>The ropes that hold swing out.</summary>
    static Clip LifeClip(int count)
    {
        var clip = new Clip(SwingSeconds);
        for (var i = 0; i < WipeUpConfig.MaxLifeRope; i++)
        {
            var holds = i >= WipeUpConfig.MaxLifeRope - count;
            clip.Part(RopeName(i)).Active((0, holds));
            if (holds)
                clip.Angle((0, 0), (.12f, 7), (.3f, -5), (.45f, 2), (SwingSeconds, 0));
        }
        return clip;
    }

    void Show(int count, bool hasFailed)
    {
        (ropeCount, showFailMark) = (Math.Clamp(count, 0, WipeUpConfig.MaxLifeRope), hasFailed);
        Apply();
    }

    void Apply()
    {
        failMark.SetActive(showFailMark);
        if (CanPlayAnimator())
            ropeAnimator.Play(LifeStates[ropeCount - 1]);
        else
            SetRopeObjects(ropeCount);
    }

    bool CanPlayAnimator() => ropeCount >= 1 && ropeAnimator.IsActiveAndEnabled;

    void SetRopeObjects(int lifeRope)
    {
        for (var i = 0; i < ropes.Length; i++)
            ropes[i].SetActive(i >= ropes.Length - lifeRope);
    }
}
