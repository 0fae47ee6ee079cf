/*
 * Draws the super beam's state on a strip and plays its animations. OnCreate wires the button and
 * writes the fixed texts; Redraw then copies the manager's gauge and picks the lit, charging or
 * locked look, while the two methods for the continue popup set a lit look without asking the
 * manager. ShowLit and ShowLock hold the switches that these looks share. The animations for the
 * first showing, the loss and the restore prepare their own starting look before they run.
 */
namespace Orbolo;

/// <summary>The strip that shows how far the super beam is charged. It keeps no state: every look follows from the manager's.</summary>
public partial class SuperBoosterPopupBanner : Component
{
    const string lockShakeSoundKey = "sfx/00.common/common_locked";
    const string shineEffectForOutLineKey = "BoxCheckEffect", shineSoundKey = "common_getitem";
    const string unlockSuperBoosterKey = "Clear level {0}\nto unlock!";
    const string alreadyClearedLevelKey = "Streak won’t break\non this level!";
    const string restoreBoosterKey = "Win this level\nto restore!";
    const float DimAlpha = .7f, IconRestScale = .6f;

    [Bound] internal IntGauge gauge = null!;
    [Bound] internal SuperBoosterIcon icon = null!;
    [Bound] internal Image iconImg = null!;
    [Bound] internal Label descText = null!, alreadyClearedText = null!, restoreTextObj = null!;
    [Bound] internal GameObject fullGaugeImage = null!, lockIcon = null!, infoBtn = null!, titleObj = null!, iconGroup = null!;
    [Bound] internal RectTransform effectRect = null!, restoreShineEffect = null!, progressGroupParent = null!;
    [Bound(Optional = true)] internal CustomButton? superBeamIconBtn;

    static SuperBoosterManager Booster => SuperBoosterManager.Instance;

    protected override void OnCreate()
    {
        if (superBeamIconBtn != null)
        {
            superBeamIconBtn.Enabled = true;
            // The choice is made once, at creation: an unlocked strip opens the info popup and a
            // locked one shakes its lock. Redraw doesn't change the handler.
            superBeamIconBtn.Clicked.Add(Booster.IsAvailableLevel ? OnClickBanner : LockShakeAnimation);
        }
        descText.Write(unlockSuperBoosterKey, Booster.UnlockLevel);
        alreadyClearedText.Write(alreadyClearedLevelKey);
    }

    protected override void OnDestroy() => superBeamIconBtn.Live()?.Clicked.Clear();

    /// <param name="isHighestLevel">Losing the level at hand would break the streak.</param>
    public ZelqResult Redraw(bool isHighestLevel)
    {
        gauge.UpdateGaugeImmediate(Booster.SuperBoosterGauge, SuperBoosterManager.MaxGauge);
        icon.SetActiveShineEffect(false);
        if (Booster.SuperBoosterActive)
            return SetUIActiveState(isHighestLevel);
        fullGaugeImage.SetActive(false);
        icon.SetActiveEffectImmediately(false);
        return SetUIInactiveState();
    }

    public ZelqResult SetUIActiveState(bool isHighestLevel)
    {
        // When the level at hand doesn't count, the full gauge is hidden and the text that the
        // streak won't break takes its place.
        ShowLit(hasGauge: isHighestLevel, hasInfo: true);
        alreadyClearedText.Shown(!isHighestLevel);
        return ZelqResult.Success;
    }

    public ZelqResult SetUIInactiveState()
    {
        var isOpen = Booster.IsAvailableLevel;
        ShowLock(!isOpen);
        gauge.Shown(isOpen);
        infoBtn.SetActive(isOpen);
        alreadyClearedText.Shown(false);
        // A locked strip ends here: ShowLock has put up the lock and the unlock text, which lies
        // where the gauge would be.
        if (!isOpen)
            return ZelqResult.Success;
        icon.SetActiveShineEffect(true);
        // With a maximum of 10 this is a gauge of 9, one point short of full.
        return Booster.SuperBoosterGauge == SuperBoosterManager.MaxGauge - 1 ? icon.PlayAlmostActiveAnim() : ZelqResult.Success;
    }

    public ZelqResult SetStateInContinuePopup()
    {
        // Draws 10 of 10 whatever the manager holds, so the strip looks charged even if the stored
        // gauge is already 0.
        gauge.UpdateGaugeImmediate(SuperBoosterManager.MaxGauge, SuperBoosterManager.MaxGauge);
        return ShowLit(hasGauge: true, hasInfo: false);
    }

    public ZelqResult SetRestoreInContinuePopup()
    {
        // With title, gauge and info mark gone, the icon moves from its built place at x -180 to
        // the middle.
        alreadyClearedText.Shown(false);
        titleObj.SetActive(false);
        iconGroup.transform.LocalPosition = Vector3.Zero;
        return ShowLit(hasGauge: false, hasInfo: false);
    }

    ZelqResult ShowLit(bool hasGauge, bool hasInfo)
    {
        ShowLock(false);
        fullGaugeImage.SetActive(hasGauge);
        gauge.Shown(hasGauge);
        infoBtn.SetActive(hasInfo);
        return icon.SetActiveEffectImmediately(true);
    }

    void ShowLock(bool isLocked)
    {
        lockIcon.SetActive(isLocked);
        descText.Shown(isLocked);
        iconImg.Color = Tint.White with { A = isLocked ? DimAlpha : 1 };
    }

    /// <summary>Introduces the beam, still locked, once.</summary>
    public Task<ZelqResult> PlayFirstShowAnimationAsync()
    {
        // Set before the animation, so CanFirstShowInReadyPopup is false from now on even if the
        // strip goes away halfway.
        Booster.FirstShowSuperBeamLockInReadyPopup = 1;
        fullGaugeImage.SetActive(false);
        infoBtn.SetActive(false);
        gauge.Shown(false);
        icon.SetActiveEffectImmediately(false);
        ShowLock(true);

        var coming = Tween.Sequence().LinkTo(this).Wait(.2f).Call(() => ShowShineEffect());
        // Scaled(0) takes effect while the sequence is being built, so the parts are invisible
        // during the first wait. The icon grows to its rest scale of .6 and the joined parts to 1
        // in the same .3 seconds; the lock shakes .2 later.
        coming.Append(Tween.Scale(icon.Scaled(0), IconRestScale, .3f).Ease(Ease.OutBack));
        foreach (var part in (Transform[])[lockIcon.transform, titleObj.transform, descText.transform])
            coming.Join(Tween.Scale(part.Scaled(0), 1, .3f).Ease(Ease.OutBack));
        return Quietly.Run(() => coming.Wait(.2f).OnComplete(LockShakeAnimation).Await(Alive));
    }

    /// <summary>The full gauge runs empty.</summary>
    public async Task<ZelqResult> PlayLoseAnimationAsync()
    {
        ShowLock(false);
        fullGaugeImage.SetActive(false);
        alreadyClearedText.Shown(false);
        icon.SetActiveEffectImmediately(true);
        SoundWrapper.Play("tothemoon_fall");
        await gauge.UpdateGaugeReverseAsync(SuperBoosterManager.MaxGauge, 1, Alive);
        // The strip can be destroyed while the gauge runs down, and its icon must not be touched
        // then.
        if (this == null)
            return ZelqResult.Success;
        icon.SetActiveEffect(false);
        return icon.SetActiveShineEffect(true);
    }

    /// <summary>The gauge gives way to the promise that one win brings the beam back.</summary>
    public Task<ZelqResult> ShowAnimationForRestore(CancellationToken cancellationToken)
    {
        lockIcon.SetActive(false);
        RtlTextHelper.SetText(restoreTextObj, Common.HighLight(LocalizationHelper.GetString(restoreBoosterKey)!, isHardMode: true));
        icon.SetActiveEffectImmediately(true);
        // Takes .6 seconds: .1 wait, .2 for the gauge to shrink, .1 wait, .2 for the text to grow
        // on the same spot. Shrinking the parent takes the twinkles away along with the gauge.
        return Quietly.Run(() => Tween.Sequence().LinkTo(this)
            .Wait(.1f)
            .Append(Tween.Scale(progressGroupParent, 0, .2f))
            .Wait(.1f)
            .Call(() => ShowShineEffectForRestore())
            .Append(Tween.Scale(restoreTextObj, 1, .2f))
            .Await(cancellationToken));
    }

    public ZelqResult ToggleButton(bool flag)
    {
        if (superBeamIconBtn == null)
            return ZelqResult.Failure;
        superBeamIconBtn.Enabled = flag;
        return ZelqResult.Success;
    }

    public void OnClickBanner() => Scene.ShowPopup(nameof(SuperBoosterInfoPopup));

    public void LockShakeAnimation()
    {
        if (superBeamIconBtn == null)
            return;
        SoundWrapper.Play(lockShakeSoundKey);
        var shake = Tween.Sequence().LinkTo(this);
        // Five turns of .1 seconds; the last goes to 0 so that the lock ends upright.
        foreach (var angle in (float[])[15, -15, 15, -15, 0])
            shake.Append(Tween.Rotate(lockIcon, angle, .1f));
    }

    public ZelqResult ShowShineEffect()
    {
        var taken = PoolWrapper.GetItem<CommonEffectHandler>(shineEffectForOutLineKey, effectRect);
        // When the pool returns an error, it goes back to the caller and no sound is played.
        if (taken.HasError())
            return taken;
        // The template is built at 100 by 100, so the effect is set to the size of effectRect, 520
        // by 152 as built, to run along the strip's edges.
        var shine = taken.Data.At(0, 0).Sized(effectRect.Size.X, effectRect.Size.Y);
        shine.transform.SetAsFirstSibling();
        shine.PlayAndAbandon(2);
        return SoundWrapper.Play(shineSoundKey);
    }

    public ZelqResult ShowShineEffectForRestore() => LevelKit.PlayCheckEffect(restoreShineEffect, Vector3.Zero);
}
