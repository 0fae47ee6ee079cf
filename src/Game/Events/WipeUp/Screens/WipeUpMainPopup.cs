using static Orbolo.WipeUpMotion;

namespace Orbolo;

/// <summary>The building of Wipe Up. Heights count from its foot.</summary>
public partial class WipeUpMainPopup : BasePopupHandler
{
    public sealed record Param(bool FromForcedPopup);

    public static readonly Param Forced = new(FromForcedPopup: true);

    const float GroundY = 60, StreetHeight = 300, RoofY = StreetHeight + WipeUpConfig.MaxStepNumber * WipeUpFloorArea.Height;
    const float BuildingHeight = RoofY + 620;

    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal RectTransform topUIRoot = null!, bottomArea = null!, scorePin = null!, progressFill = null!;
    [Bound] internal WipeUpFloorArea[] floorAreas = null!;
    [Bound] internal WipeUpLiftView liftView = null!;
    [Bound] internal WipeUpParallaxBackground parallax = null!;
    [Bound] internal Label scorePinText = null!;
    [Bound] internal Image backgroundImage = null!, foregroundImage = null!, roofImage = null!, streetImage = null!;
    [Bound] internal TextBubble claimAllBubble = null!;

    RewardBubble? stepRewardBubble;
    Tween topUITween;
    float autoScrollY, lastScrollY, idleSeconds, topUIGoal, topUIWaitSeconds;
    bool isOpen, topUIHeld;

    public override bool NeedSubCamera => true;

    static WipeUpManager Manager => WipeUpManager.Instance;

    static WipeUpUserData Data => Manager.UserData;

    static float ScoreY => GetLiftYFromPosition(WipeUpViewCalculator.GetLiftPosition(Data.tier, Data.score));

    float ScrollRange => Math.Max(BuildingHeight - scrollRect.Window.Size.Y, 1);

    public static float GetGoalLineY(int stepNumber) =>
        stepNumber < 1 ? GroundY : StreetHeight + (stepNumber - 1) * WipeUpFloorArea.Height + WipeUpFloorArea.GoalLineOffset;

    public static float GetLiftYFromPosition(float position) =>
        float.Lerp(GetGoalLineY((int)position), GetGoalLineY((int)position + 1), position % 1);

    public static int GetScoreByLiftY(float liftY)
    {
        var step = 1;
        while (step < WipeUpConfig.MaxStepNumber && liftY >= GetGoalLineY(step))
            step++;
        var part = WipeUpViewCalculator.Ratio(GetGoalLineY(step - 1), GetGoalLineY(step), liftY);
        return (int)MathF.Round(float.Lerp(WipeUpConfig.GetResetScore(Data.tier, step - 1), WipeUpConfig.GetStepGoal(Data.tier, step), part));
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        Manager.ConfirmJoin(param is Param { FromForcedPopup: true });
        ApplySeasonSkin(Manager.SeasonSkin);
        Refresh();
        CaptureReplay();
        isOpen = true;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        EnterAsync(replayCts!.Token).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        isOpen = false;
        replayCts?.Cancel();
        stepRewardBubble.Live()?.KillAll();
        Manager.UpdateLastSeen();
        return base.OnWillLeave();
    }

    internal void OnClickStepBox(int stepNumber)
    {
        stepRewardBubble = stepRewardBubble.Live() ?? Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(scrollRect.Content);
        stepRewardBubble.KillAll();
        stepRewardBubble.transform.Position = floorAreas[stepNumber - 1].boxIcon.transform.ToWorld(new(BubbleOffsetX, BubbleOffsetY, 0));
        stepRewardBubble.SetTransform(VerticalPosition.Above);
        stepRewardBubble.Show(WipeUpConfig.GetGrantableStepRewards(Data.tier, stepNumber));
    }

    /// <summary>A press hurries the sweep or the climb; after a while without one the buttons nudge.</summary>
    protected override void OnUpdate()
    {
        if (topUIWaitSeconds > 0 && (topUIWaitSeconds -= Time.UnscaledDelta) <= 0)
            ShowTopUI();

        var isPressed = EventSystem.Source.IsDown(0);
        if (isPressed && introTween.IsActive)
            introTween.Speed(IntroSpeedUpScale);
        else if (isPressed && liftSpeedUpAllowed)
            liftView.SpeedUpMove(IntroSpeedUpScale);

        idleSeconds = isPressed || bottomHeld || !scrollRect.Enabled ? 0 : idleSeconds + Time.UnscaledDelta;
        foreach (var floor in floorAreas)
        {
            if (idleSeconds >= ClaimNudgeIdleDelay)
                floor.PlayClaimNudge();
            else
                floor.StopClaimNudge();
        }
    }

    void ApplySeasonSkin(WipeUpSeasonSkin? skin)
    {
        backgroundImage.Sprite = WipeUpSeasonSchedule.LoadImage(skin?.backgroundPath, WipeUpSeasonSchedule.DefaultBackgroundPath);
        foregroundImage.Sprite = WipeUpSeasonSchedule.LoadImage(skin?.foregroundPath, WipeUpSeasonSchedule.DefaultForegroundPath);
        liftView.ApplyHat(skin);
        var tint = skin is { useBuildingColor: true } && Tint.TryParse(skin.buildingColor, out var colour) ? colour : Tint.White;
        roofImage.Color = streetImage.Color = tint;
        foreach (var floor in floorAreas)
            floor.ApplySeasonSkin(skin, tint);
    }

    void Refresh()
    {
        foreach (var floor in floorAreas)
        {
            var step = floor.StepNumber;
            var state = Data.IsStepClaimed(step) ? WipeUpFloorState.Claimed
                : step > Data.clearedStep ? WipeUpFloorState.Locked : WipeUpFloorState.Claimable;
            floor.Bind(WipeUpConfig.GetStepGoal(Data.tier, step), state);
        }
        RefreshBottomArea();
        ShowLift(ScoreY, Data.score, Data.lifeRope);
        liftView.SetSwayEnabled(!Manager.IsAtCheckpoint);
        liftView.SetFace(CharacterFace.Idle);
    }

    void ShowLift(float y, int score, int ropes)
    {
        liftView.SetLiftY(y);
        liftView.SetRopeCount(ropes);
        SetPin(y, score);
    }

    void SetPin(float y, int score)
    {
        scorePin.AnchoredPosition = scorePin.AnchoredPosition with { Y = y };
        scorePinText.SetNumber(score);
        progressFill.SetHeight(y - GroundY);
    }

    float PositionFor(float y, float anchor) => Math.Clamp((y - anchor * scrollRect.Window.Size.Y) / ScrollRange, 0, 1);

    void ScrollToY(float liftY) => ScrollTo(PositionFor(liftY, LiftViewAnchor));

    void ScrollTo(float position)
    {
        autoScrollY = -position * ScrollRange;
        scrollRect.StopMovement();
        scrollRect.Content!.AnchoredPosition = new(0, autoScrollY);
        parallax.Apply();
    }

    void OnScroll(Vector2 position)
    {
        parallax.Apply();
        var y = scrollRect.Content!.AnchoredPosition.Y;
        var way = Math.Abs(y - lastScrollY);
        lastScrollY = y;
        if (Math.Abs(y - autoScrollY) < TopUIHideScrollGap)
            return;
        idleSeconds = 0;
        if (way >= TopUIHideScrollGap)
            HideTopUI();
    }

    void HideTopUI()
    {
        MoveTopUI(TopUIHideOffset);
        topUIWaitSeconds = topUIHeld ? 0 : TopUIShowDelay;
    }

    void ShowTopUI() => MoveTopUI(0);

    void MoveTopUI(float y)
    {
        topUIWaitSeconds = 0;
        if (y == topUIGoal)
            return;
        topUIGoal = y;
        topUITween.Kill();
        topUITween = Tween.MoveAnchoredY(topUIRoot, y, TopUIMoveDuration).Ease(Ease.OutCubic);
    }

    void OnClickInfo() => Scene.ShowPopup(nameof(WipeUpTutorialPopup));
}
