/*
 * Drives the shoot and multiplier buttons of the slot view and picks which of the two gauges is in
 * play. A released press goes to OnClickShoot, which starts a swing, starts a bonus swing or
 * fires, depending on the state held by minigame. The refresh methods read that state anew and
 * paint sprites, lettering and segment values, so they have to run after the rules have changed.
 * InitMinigame must run first, since it wires the handlers and records the resting poses. The
 * isBusy flag holds off both buttons.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static Define;

// The two buttons below the gauge: what they show, and why they refuse.
public sealed partial class AncientPulsePopup
{
    const string ShootLabelStart = "Start", ShootLabelFire = "Fire", ShootLabelBonus = "Bonus";
    const string SpendBlockedBonusMessage = "You cannot change the multiplier\nduring the Bonus Shot!";
    const string SpendBlockedMovingMessage = "You cannot change the multiplier\nwhile the pointer is moving!";
    const string SpendTooHighMessage = "Decrease the multiplier to keep playing!", NoTokensMessage = "Clear levels to earn energy balls!";

    [Bound] internal AncientPulseGaugeArrow gaugeNormal = null!, gaugeBonus = null!;
    [Bound] internal RectTransform shooterElevateRoot = null!;
    [Bound] internal Button btnShoot = null!;

    /// <summary>Covers the shoot button while a shot is shown.</summary>
    [Bound] internal Image btnShootGray = null!;
    [Bound] internal Image imgShoot = null!, imgSpend = null!;
    [Bound] internal Label txtShoot = null!, txtShootGray = null!, txtSpend = null!;
    [Bound] internal Sprite shootStartSprite = null!, shootFireSprite = null!, shootBonusSprite = null!, shootBonusFireSprite = null!;
    [Bound] internal CustomButton btnSpend = null!;
    [Bound] internal Sprite spendEnabledSprite = null!, spendDisabledSprite = null!;

    /// <summary>Where the last shot stopped the pointer; the next swing goes on from there.</summary>
    float gaugeResumePhase;
    /// <summary>
    /// Counts taps refused for lack of tokens: 1 gives the bubble, 2 and above give the popup.
    /// </summary>
    int noTokenHintCount;
    bool minigameInitialized;

    /// <summary>
    /// Worked out at each read, so it can switch as soon as the rules enter or leave a bonus round.
    /// Code that must stay with one gauge over such a change has to keep it in a local, as
    /// FireAsync does.
    /// </summary>
    internal AncientPulseGaugeArrow ActiveGauge => IsBonusPending ? gaugeBonus : gaugeNormal;

    /// <summary>
    /// False while minigame is null, which makes the normal gauge the default.
    /// </summary>
    bool IsBonusPending => minigame is { IsBonusRound: true };

    Transform ShooterAnchor => btnShoot.transform;

    /// <summary>
    /// Steps through SpendMultipliers and wraps: with three entries, index 2 gives (2 + 1) % 3 = 0.
    /// A value that isn't in the array has index -1 and so also yields the first entry.
    /// </summary>
    public static SpendMultiplier NextSpend(SpendMultiplier current) =>
        SpendMultipliers[(Array.IndexOf(SpendMultipliers, current) + 1) % SpendMultipliers.Length];

    static string LettersOf(string colour) => $"MikadoBold_Normal_{colour}_Outline_Shadow_Thick";

    /// <summary>
    /// A material that can't be found leaves the label with the one it has.
    /// </summary>
    static void SetLetters(Label label, string materialName) => label.Material = MaterialCacheHelper.Get(materialName) ?? label.Material;

    void InitMinigame()
    {
        // A second pass would subscribe the handlers again, so one tap would act twice, and could
        // record a pose in mid-animation as the home pose.
        if (minigameInitialized)
            return;
        minigameInitialized = true;
        megaBonusHome = megaBonusText.LocalPosition;
        megaBonusHomeScale = megaBonusText.LocalScale;
        gaugeNormalHomeScale = gaugeNormal.transform.LocalScale;
        gaugeBonusHomeScale = gaugeBonus.transform.LocalScale;

        // Shooting hangs on the relay's Released event, not on a click handler of btnShoot itself.
        var relay = btnShoot.gameObject.GetOrAdd<AncientPulsePressRelay>();
        relay.PlayClickFeedback = true;
        relay.Released += OnClickShoot;
        btnSpend.OnClick(OnClickSpend);
        zoomInProgress.SetStepRewardHandler(OnClickStepReward);
    }

    void OnClickShoot()
    {
        if (isBusy || minigame is null)
            return;
        // The order decides: idle first, then a bonus that waits for its start. What remains goes
        // to OnClickFire, which itself checks that the pointer is moving.
        if (minigame.State == ShooterState.Idle)
            OnClickStart(minigame);
        else if (minigame.IsBonusReady)
            OnClickBonusStart(minigame);
        else
            OnClickFire();
    }

    void OnClickStart(MiniGameController rules)
    {
        switch (rules.GetStartBlockReason())
        {
            // TryStart runs only when nothing blocks the start. Should it still return false, no
            // other case matches and the tap has no effect.
            case StartBlockReason.None when rules.TryStart():
                StartSwing();
                RefreshSpendButtons();
                RefreshTokenCount(allowFree: true);
                NotifyTutorialStep(TutorialTrigger.ShootStarted);
                break;
            case StartBlockReason.NoTokens:
                HandleNoTokens();
                break;
            case StartBlockReason.NotAffordable:
                ShowSpendBlockedBubble(SpendTooHighMessage);
                break;
            case StartBlockReason.SeasonFinished:
                RefuseForSeasonEnd();
                break;
        }
    }

    void OnClickBonusStart(MiniGameController rules)
    {
        if (!rules.TryStartBonus())
            return;
        StartSwing();
        NotifyTutorialStep(TutorialTrigger.BonusReady);
    }

    void StartSwing()
    {
        SoundWrapper.Play(Sound.GaugeStart);
        // The swing starts before the refresh, because RefreshShootButton sets the phase of a
        // gauge that isn't swinging.
        ActiveGauge.StartSwing(gaugeResumePhase);
        RefreshShootButton();
    }

    /// <summary>The first tap explains; later ones offer a level.</summary>
    void HandleNoTokens()
    {
        if (++noTokenHintCount < 2)
        {
            ShowTokenCountBubble(NoTokensMessage);
            return;
        }

        // What the tutorial has raised would stand above the popup, and there is nothing to shoot with.
        StopTutorial();
        Scene.ShowPopup(nameof(AncientPulseNoBallsPopup));
    }

    void OnClickSpend()
    {
        if (isBusy || minigame is null)
            return;
        // The rules decide whether the change is allowed; a refusal only picks the message that
        // fits the round.
        if (!minigame.TrySelectSpend(NextSpend(minigame.SelectedSpend)))
        {
            ShowSpendBlockedBubble(IsBonusPending ? SpendBlockedBonusMessage : SpendBlockedMovingMessage);
            return;
        }
        RefreshSpendButtons();
        NotifyTutorialStep(TutorialTrigger.SpendSelected);
    }

    void ShowSpendBlockedBubble(string message) => bubblePresenter.ShowText(
        message, btnSpend.transform, tail: TextBubble.TailDirection.Down, placement: MultiplierBubble, side: TextBubble.Side.Left);

    void RefreshSpendButtons()
    {
        if (minigame is null)
            return;
        // Only the look depends on this. The button still takes taps when grey, so a player can
        // step on to a multiplier he can afford or be told why he can't.
        var isUsable = minigame.State == ShooterState.Idle
            && MiniGameController.IsAffordable(minigame.SelectedSpend, minigame.DisplayTokenCount);
        // The enum's number is the multiplier itself: a member of value 2 reads "x2".
        txtSpend.Text = $"x{(int)minigame.SelectedSpend}";
        imgSpend.Sprite = isUsable ? spendEnabledSprite : spendDisabledSprite;
        SetLetters(txtSpend, LettersOf(isUsable ? "Blue" : "Gray"));
        RefreshSegmentValues();
    }

    (Sprite Sprite, string Material, string Label) GetShootFace(ShooterState state) => state switch
    {
        ShooterState.BonusMoving => (shootBonusFireSprite, LettersOf("Yellow"), ShootLabelFire),
        ShooterState.Bonus => (shootBonusSprite, LettersOf("Purple"), ShootLabelBonus),
        ShooterState.Moving => (shootFireSprite, LettersOf("Red"), ShootLabelFire),
        _ => (shootStartSprite, LettersOf("Green"), ShootLabelStart),
    };

    void RefreshShootButton()
    {
        if (minigame is null)
            return;
        var face = GetShootFace(minigame.State);
        imgShoot.Sprite = face.Sprite;
        SetLetters(txtShoot, face.Material);
        txtShoot.Write(face.Label);
        // The grey cover carries the same word, so the label doesn't change when the cover comes
        // on.
        txtShootGray.Write(face.Label);

        // Both gauges stand on the same spot, so exactly one may be active.
        gaugeNormal.gameObject.SetActive(!IsBonusPending);
        gaugeBonus.gameObject.SetActive(IsBonusPending);
        if (!ActiveGauge.IsSwinging)
            ActiveGauge.SetPhase(gaugeResumePhase);
        RefreshSegmentValues();
    }

    void RefreshSegmentValues()
    {
        // A selected spend of 2 gives 2 on the normal gauge and 2 * BonusSpendFactor on the bonus
        // gauge.
        if (minigame is not null)
            ActiveGauge.RefreshSegmentValues((int)minigame.SelectedSpend * (IsBonusPending ? BonusSpendFactor : 1));
    }
}
