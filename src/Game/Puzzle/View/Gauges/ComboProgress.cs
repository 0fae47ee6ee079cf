using System.Globalization;

namespace Orbolo;

/// <summary>
/// The gauge of a booster that charges during a level. It knows nothing of what charges it: its callers name a goal and
/// how much of it is reached.
/// </summary>
public partial class ComboProgress : Component
{
    [Bound] internal Transform root = null!;
    [Bound] internal GameObject gaugeFull = null!;
    [Bound] internal Image gaugeLine = null!;
    [Bound] internal Image icon = null!;
    [Bound] internal GameObject arrow = null!;
    [Bound(Optional = true)] internal Label? comboText;

    /// <summary>Stands in for the icon while the gauge is full.</summary>
    [Bound] internal GameObject gaugeFullObj = null!;
    internal SuperBoosterIcon? superBoosterIcon;
    [Bound] internal BoosterHintBubble hintBubble = null!;

    bool isFullGauge;
    PlayBoosterAnimation? playBoosterAnimation;

    protected override void OnCreate()
    {
        playBoosterAnimation = Get<PlayBoosterAnimation>();
        DebugWrapper.CheckAssert(playBoosterAnimation != null, static () => "Item.Awake::can not find PlayBoosterAnimation component");
    }

    protected override void OnDisable() => InitializeAnimation();

    /// <summary>Empties it.</summary>
    /// <param name="isComboBroken">The player lost the charge, rather than using it.</param>
    public ZelqResult InitGauge(bool isComboBroken)
    {
        KillFill();
        if (comboText != null)
        {
            Tweens.Kill(comboText.transform);
            comboText.gameObject.SetActive(false);
        }
        InitializeAnimation();
        playBoosterAnimation.Live()?.PlayIdle();
        gaugeFull.SetActive(false);
        SwitchIcon(isDefault: true);
        gaugeLine.FillAmount = 0;

        isFullGauge = false;
        waitCount = -1;
        WasArrowActivatedLastTurn = false;
        hasShownHintThisGauge = false;
        resetCount = isComboBroken ? resetCount + 1 : 0;
        return ZelqResult.Success;
    }

    /// <summary>Answers how full it gets, up to 1. A full one stays as it is.</summary>
    /// <param name="comboCount">The goal.</param>
    /// <param name="onCompleteComboText">Runs when the combo text is gone, from the second step on.</param>
    [FailureValue(0f)]
    public float SetGauge(int comboCount, int popCombo, Action? onCompleteComboText, bool useText)
    {
        if (popCombo == 0 || isFullGauge)
            return 1;

        KillFill();
        if (popCombo >= comboCount)
        {
            SoundWrapper.Play("16_charging Booster max");
            gaugeFull.SetActive(true);
            playBoosterAnimation.Live()?.PlayMove();
            SwitchIcon(isDefault: false);
        }
        else
            SoundWrapper.Play("54_common fill_small", minimumInterval: 0.05f);

        var fill = Math.Min(popCombo / (float)comboCount, 1);
        isFullGauge |= fill >= 1;
        Tween.Fill(gaugeLine, fill, 0.3f);
        if (popCombo >= 2 && comboText != null)
            PlayComboText(popCombo, onCompleteComboText, useText);
        if (isSuper)
            superBoosterIcon.Live()?.StartWaveEffectOnce();
        return fill;
    }

    [NonTryCatchable]
    void PlayComboText(int popCombo, Action? onComplete, bool useText)
    {
        const float Low = -95;
        Tweens.Kill(comboText!.transform);
        if (useText)
        {
            var text = $"{LocalizationHelper.GetString("Combo")}\n x{popCombo.ToString(CultureInfo.InvariantCulture)}";
            RtlTextHelper.SetText(comboText, text, farsi: false, fixTags: true, preserveNumbers: true);
            comboText.Rect.AnchoredPosition = new(0, Low);
            comboText.gameObject.SetActive(true);
        }
        Tween.Sequence().Id(comboText.transform).LinkTo(this)
            .Append(Tween.MoveAnchoredY(comboText, 0, 0.5f))
            .Wait(0.5f)
            .Append(Tween.MoveAnchoredY(comboText, Low, 0.5f))
            .OnComplete(() =>
            {
                comboText.gameObject.SetActive(false);
                onComplete?.Invoke();
            });
    }

    [NonTryCatchable]
    public float GetGauge() => gaugeLine.FillAmount;

    /// <summary>For a level that is taken up again: at once, without sounds.</summary>
    public ZelqResult ApplyRestored(int comboCount, int chargedCount)
    {
        if (comboCount <= 0)
            return ZelqResult.Success;

        KillFill();
        gaugeLine.FillAmount = Math.Clamp(chargedCount / (float)comboCount, 0, 1);
        isFullGauge = gaugeLine.FillAmount >= 1;
        gaugeFull.SetActive(isFullGauge);
        SwitchIcon(!isFullGauge);
        if (isFullGauge)
            playBoosterAnimation.Live()?.PlayMove();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void KillFill() => Tweens.Kill(gaugeLine);

    public ZelqResult SwitchIcon(bool isDefault)
    {
        icon.gameObject.SetActive(isDefault);
        gaugeFullObj.SetActive(!isDefault);
        return ZelqResult.Success;
    }
}
