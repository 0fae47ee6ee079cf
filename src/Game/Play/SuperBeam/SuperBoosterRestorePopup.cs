/*
 * Plays the offer in, waits for one answer and passes it on. OnWillEnter grows the parts in two
 * steps and then lets the retry button pulse. The buttons and the escape key lead to Answer, which
 * records the choice in SuperBoosterManager, logs it and closes the popup with the state as its
 * result. Retry leaves HasGetRestoreChance set, which the manager reads at a later first shot.
 */
namespace Orbolo;

/// <summary>Offers the one chance to win the super beam back. Closes with a <see cref="CloseState"/>.</summary>
public class SuperBoosterRestorePopup : BasePopupHandler
{
    public enum CloseState { Later = 0, Retry = 1 }

    const string PopupName = nameof(SuperBoosterRestorePopup);

    [Bound] internal SuperBoosterIcon boosterIcon = null!;
    [Bound] internal GameObject topTextGobj = null!, bottomTextGobj = null!, btnGroup = null!;
    [Bound] internal CustomButton btnRetry = null!;

    /// <summary>
    /// Set by the first answer, so a second press while the popup is closing can't record, log or
    /// close again.
    /// </summary>
    bool isAnswered;
    Tween retrySequnce;

    /// <summary>
    /// Together with the close button left out in Build, this makes Later, Retry and escape the
    /// ways out that lead to an answer.
    /// </summary>
    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        boosterIcon.SetActiveEffectImmediately(true);
        // Grow sets its part to scale 0 as the sequence is built, so the four parts are hidden
        // from the start. The button begins to pulse after .2 + .3 + .2 + 2 = 2.7 seconds.
        Tween.Sequence().LinkTo(this)
            .Append(Grow(boosterIcon.gameObject))
            .Join(Grow(topTextGobj))
            .Wait(.3f)
            .Append(Grow(bottomTextGobj))
            .Join(Grow(btnGroup))
            .Wait(2)
            .OnComplete(SetRetryBtnAnimation);
        return ZelqResult.Success;

        static Tween Grow(GameObject part) => Tween.Scale(part.transform.Scaled(0), 1, .2f);
    }

    public override ZelqResult OnWillLeave()
    {
        // The pulse loops without end, so it is stopped here instead of running on while the popup
        // closes.
        retrySequnce.Kill();
        return base.OnWillLeave();
    }

    public override void OnClickEscape()
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (CanEscape())
            OnClickLater();
    }

    public void OnClickLater() => Answer(CloseState.Later);
    public void OnClickRetry() => Answer(CloseState.Retry);

    void SetRetryBtnAnimation() => retrySequnce = Tween.Scale(btnRetry, 1.1f, 1).Loops(-1, LoopMode.Yoyo).LinkTo(this);

    void Answer(CloseState state)
    {
        if (isAnswered)
            return;
        isAnswered = true;
        SuperBoosterManager.Instance.SetShownSuperBoosterRestore();
        if (state == CloseState.Retry)
            SuperBoosterManager.Instance.HasGetRestoreChance = true;
        SuperBoosterManager.Instance.SendRestoreCustomLog((int)state);
        Scene.CloseByNamePopup(PopupName, state);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<SuperBoosterRestorePopup>("Don't Lose It!", new(600, 740), (popup, body) =>
    {
        var window = body.PaperWindow("window_grape", 552, 400).At(0, 130);
        window.Rays(640, Tint.Hex(0xD9B0FF, .6f)).At(0, 10);
        popup.boosterIcon = SuperBoosterIcon.Fill(window.Rect("Icon").At(0, 10), 210);
        popup.topTextGobj = window.Label("Save your Super Beam!", new(38, Pal.White, Outline: Tone.Purple), 520).At(0, -150).gameObject;
        popup.bottomTextGobj = body.Label("Win on this attempt to keep your Super Beam active!", new(30, Pal.Ink), 500, lines: 2)
            .At(0, -140).gameObject;
        var buttons = body.Rect("Buttons").At(0, -270);
        buttons.Button("Later", Tone.Plain, 230, 96).At(-148, 0).OnClick(popup.OnClickLater);
        popup.btnRetry = buttons.Button("Retry Now", width: 260, height: 96).At(125, 0).OnClick(popup.OnClickRetry);
        popup.btnGroup = buttons.gameObject;
    }, Tone.Purple, hasClose: false);
}
