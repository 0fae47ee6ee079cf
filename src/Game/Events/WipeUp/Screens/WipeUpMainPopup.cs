/*
 * Runs the building page: it shows the lift, the floors and the score pin as the user data has
 * them, and turns scores into heights and back. OnWillEnter joins the event, sets listeners and
 * skin, and draws through Refresh; OnDidEnter then plays the intro on the first visit or the
 * replay on later ones. OnWillLeave stops what still runs and notes what was seen. isOpen holds
 * from the end of OnWillEnter to the start of OnWillLeave.
 */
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
    bool isOpen;

    public override bool NeedSubCamera => true;

    static WipeUpManager Manager => WipeUpManager.Instance;

    static WipeUpUserData Data => Manager.UserData;

    public static float GetGoalLineY(int stepNumber) =>
        stepNumber < 1 ? GroundY : StreetHeight + (stepNumber - 1) * WipeUpFloorArea.Height + WipeUpFloorArea.GoalLineOffset;

    public static float GetLiftYFromPosition(float position) =>
        float.Lerp(GetGoalLineY((int)position), GetGoalLineY((int)position + 1), position % 1);

    public static float GetLiftY(int tier, int score) => GetLiftYFromPosition(WipeUpViewCalculator.GetLiftPosition(tier, score));

    public static int GetScoreByLiftY(float liftY)
    {
        var step = 1;
        while (step < WipeUpConfig.MaxStepNumber && liftY >= GetGoalLineY(step))
            step++;
        var part = WipeUpViewCalculator.GetRatio(GetGoalLineY(step - 1), GetGoalLineY(step), liftY);
        return (int)MathF.Round(
            float.Lerp(WipeUpConfig.GetResetScore(Data.tier, step - 1), WipeUpConfig.GetStepGoal(Data.tier, step), part));
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A null or foreign param joins as not forced.
        Manager.ConfirmJoin(param is Param { FromForcedPopup: true });
        SetupFloors();
        ApplySeasonSkin(Manager.SeasonSkin);
        Refresh();
        CaptureReplay();
        isOpen = true;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        if (Data.firstViewVfxPlayed)
        {
            PlayReplayAsync().Forget();
            return ZelqResult.Success;
        }
        // The flag is set and saved as the sweep starts, so a sweep cut short isn't played again.
        Data.firstViewVfxPlayed = true;
        PlayIntroSweep();
        return Data.Save(dataSync: true);
    }

    public override ZelqResult OnWillLeave()
    {
        isOpen = false;
        StopIntroSweep();
        StopReplay();
        KillClaimAllCts();
        ReleaseClaimAllBubble();
        HideStepRewardBubble();
        KillBottomTween();
        ResetTopUI();
        StopClaimNudge();
        Manager.UpdateLastSeen();
        return base.OnWillLeave();
    }

    /// <summary>
    /// May follow OnWillLeave, so both stops must bear a second call.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        StopIntroSweep();
        StopReplay();
    }

    void SetupFloors()
    {
        liftView.SetGroundRange(GroundY, GetGoalLineY(1));
        foreach (var floor in floorAreas)
        {
            floor.SetBoxClickListener(OnClickStepBox);
            floor.SetClaimClickListener(OnClickStepClaim);
        }
    }

    void OnClickStepBox(int stepNumber) => ShowStepRewardBubble(stepNumber, WipeUpConfig.GetGrantableStepRewards(Data.tier, stepNumber));

    /// <summary>It hangs in the building, and so scrolls with its floor.</summary>
    void ShowStepRewardBubble(int stepNumber, RewardInfo[] rewards)
    {
        HideStepRewardBubble();
        // Reuses the bubble while it lives and makes a new one otherwise.
        stepRewardBubble = stepRewardBubble.Live() ?? Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(scrollRect.Content);
        stepRewardBubble.ShowFor(
            floorAreas[stepNumber - 1].BubbleAnchor, new(BubbleOffsetX, BubbleOffsetY, 0), VerticalPosition.Above, rewards);
    }

    void HideStepRewardBubble() => stepRewardBubble.Live()?.KillAll();

    void ApplySeasonSkin(WipeUpSeasonSkin? skin)
    {
        backgroundImage.Sprite = WipeUpSeasonSchedule.LoadImage(skin?.backgroundPath, WipeUpSeasonSchedule.DefaultBackgroundPath);
        foregroundImage.Sprite = WipeUpSeasonSchedule.LoadImage(skin?.foregroundPath, WipeUpSeasonSchedule.DefaultForegroundPath);
        ApplyHat(skin);
        // White, which leaves the pictures as drawn, unless the skin asks for a colour and its
        // text can be read.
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
            // Claimed is tested first. With clearedStep 3 and only step 2 claimed, step 2 is
            // Claimed, 3 Claimable and 4 Locked.
            var state = Data.IsStepClaimed(step) ? WipeUpFloorState.Claimed
                : step > Data.clearedStep ? WipeUpFloorState.Locked : WipeUpFloorState.Claimable;
            floor.Bind(WipeUpConfig.GetStepGoal(Data.tier, step), state);
            // Hides the button only where claimRevealed exists and holds false; with null no
            // button is hidden.
            floor.SetClaimHidden(claimRevealed?[step - 1] == false);
        }
        RefreshBottomArea();
        ShowLift(GetLiftY(Data.tier, Data.score), Data.score, Data.lifeRope);
        liftView.SetSwayEnabled(!Manager.IsAtCheckpoint);
        SetFace(CharacterFace.Idle);
    }

    void ShowLift(float y, int score, int ropes)
    {
        liftView.SetLiftY(y);
        liftView.SetRopeCount(ropes);
        SetPin(y, score);
    }

    void SetPin(float y, int score)
    {
        SetPinY(y);
        SetPinScore(score);
        SetFloorProgressByLiftY(y);
    }

    void SetPinY(float y) => scorePin.AnchoredPosition = scorePin.AnchoredPosition with { Y = y };

    void SetPinScore(int score) => scorePinText.SetNumber(score);

    /// <summary>The floors share one bar, so that it has no seams.</summary>
    void SetFloorProgressByLiftY(float liftY) => progressFill.SetHeight(liftY - GroundY);

    void OnClickInfo() => Scene.ShowPopup(nameof(WipeUpTutorialPopup));
}
