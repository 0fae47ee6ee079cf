/*
 * Runs the popup for a super beam that was gained or lost, from the first animation to the flight
 * into the button. OnWillEnter takes the Param and SetUI writes the texts and starts one of two
 * sequences. The gained one ends with a button and a floating beam, the lost one with a tap area
 * over the screen. Both lead to OnClickBtn, which plays the flight once, calls OnBoosterArrived
 * and closes the popup. Build makes the objects and the animator states that these steps refer to
 * by name.
 */
namespace Orbolo;

/// <summary>Tells that the super beam is charged, or lost. A tap sends it down to the button.</summary>
public class SuperBoosterApplyPopup : BasePopupHandler
{
    public enum State { Active = 0, Inactive = 1 }

    /// <summary>
    /// OnBoosterArrived is called when the beam has reached the button, shortly before the popup is
    /// closed; it may be null.
    /// </summary>
    public sealed record Param(State State, Action? OnBoosterArrived = null);

    const string PopupName = nameof(SuperBoosterApplyPopup);
    const string moveId = "move", appearId = "appear", idleNormalId = "idle_normal", appearNormalId = "appear_normal";
    const string soundKey = "superbeam_active", itemSoundName = "common_getitem", deactiveSoundName = "deactivate2";
    const string titleKey = "ActivateOnSuperBeam";
    const string titleInActiveKey = "Deactivated";
    const string desc1Key = "Maximum power!";
    const string desc2Key = "Keep winning to stay powered up!";
    const string descInActiveKey = "Win streak broken!\nClear 10 levels to power up again!";

    [Bound] internal CustomButton btn = null!;
    [Bound] internal Label superBoosterDesc = null!, superBoosterText = null!, subTitleText = null!;
    [Bound] internal Transform superBooster = null!;
    [Bound] internal GameObject applyEffect = null!, boosterImgParent = null!, lightGroupObj = null!, tapToContinueObj = null!;
    [Bound] internal Animator applyAnim = null!;

    /// <summary>The height to which the beam and its light float.</summary>
    internal float upperPos = 24;

    Param applyParam = null!;
    /// <summary>
    /// Set by the first tap. It blocks a second claim, and also the floating if that is still
    /// waiting to start.
    /// </summary>
    bool isTap;
    Tween floatingSeq;

    public override bool HandleClickOutside => false;
    public override float CurtainAlpha => 240f / 255;
    public override string? PopupSoundEnter => "";
    public override string? PopupSoundLeave => "";
    public override bool NeedSubCamera => true;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without a Param there is no state to show, so the popup refuses to open.
        if (param is not Param given)
            return Refuse(ZelqResult.Failure, "SuperBoosterApplyPopup is null!");
        applyParam = given;
        // The button stays hidden until SetActive shows it; in the lost state it is never shown,
        // but still marks where the beam flies to.
        btn.Enabled = false;
        btn.Shown(false);
        return SetUI(given.State);
    }

    public ZelqResult SetUI(State curState)
    {
        superBoosterText.Write("Super Beam");
        if (curState == State.Inactive)
        {
            subTitleText.Write(titleInActiveKey);
            superBoosterDesc.Write(descInActiveKey);
            return SetInactive();
        }
        subTitleText.Write(titleKey);
        // The two sentences are translated separately and then joined, so each of them is a key of
        // its own.
        var first = LocalizationHelper.GetString(desc1Key);
        var second = LocalizationHelper.GetString(desc2Key);
        RtlTextHelper.SetText(superBoosterDesc, $"{first}\n{second}");
        return SetActive();
    }

    public ZelqResult SetActive()
    {
        SoundWrapper.Play(soundKey);
        applyAnim.Play(appearId);
        // The appear clip takes 1.6 seconds, so the button comes 0.4 seconds after its end. The
        // method itself returns at once, and the link ties the call to the popup's life.
        Tween.Call(2, () =>
        {
            btn.Shown(true).Enabled = true;
            Tween.Scale(btn, 0, 1, .3f);
            SetFloatingAsync().Forget();
        }).LinkTo(this);
        return ZelqResult.Success;
    }

    public ZelqResult SetInactive()
    {
        applyAnim.Play(idleNormalId);
        // The idle state keeps the words invisible until appear_normal fades them in. That starts
        // at 0.5 seconds and takes 0.6; the tap area comes at 2.5, so the message can be read
        // before it is tapped away.
        Tween.Sequence().LinkTo(this)
            .Wait(.5f)
            .Call(() =>
            {
                SoundWrapper.Play(deactiveSoundName);
                applyAnim.Play(appearNormalId);
            })
            .Wait(2)
            .Call(() => tapToContinueObj.SetActive(true));
        return ZelqResult.Success;
    }

    public Task<ZelqResult> SetFloatingAsync() => Quietly.Run(async () =>
    {
        floatingSeq.Kill(complete: true);
        // The wait matches the 0.3 seconds in which the button grows. The button can be tapped in
        // that time, so isTap is checked after the wait and not before.
        await Wait.Seconds(.3f, Alive);
        if (!isTap)
            floatingSeq = Tween.Sequence().LinkTo(this)
                .Append(Tween.MoveLocalY(superBooster, upperPos, 1.5f).Ease(Ease.InOutSine))
                .Join(Tween.MoveLocalY(lightGroupObj, upperPos, 1.5f).Ease(Ease.InOutSine))
                .Loops(-1, LoopMode.Yoyo);
    });

    /// <summary>
    /// Both the button and the tap area call this, so the flight and the callback also happen in
    /// the lost state.
    /// </summary>
    public void OnClickBtn()
    {
        if (isTap)
            return;
        isTap = true;
        // The floating moves the same transform as the flight to the button, so it has to end
        // first.
        floatingSeq.Kill();
        btn.Enabled = false;
        applyAnim.Play(moveId);
        RunClaimAnimationAsync().Forget();
    }

    public Task<ZelqResult> RunClaimAnimationAsync() => Quietly.Run(async () =>
    {
        await Wait.NextFrame(Alive);
        // The beam shrinks to 0.35 on the way: its picture of 320 lands at 112. The steps below
        // wait for the landing.
        await Tween.Sequence()
            .Append(Tween.Move(superBooster, btn.transform.Position, .7f))
            .Join(Tween.Scale(superBooster, .35f, .7f))
            .Ease(Ease.InExpo)
            .Await(Alive);
        TellArrival();
        _ = Tween.PunchScale(btn, btn.transform.LocalScale * -.1f, .3f);
        // This is the parent of the flown beam, so the beam vanishes in the same moment as the
        // sparks appear in its place.
        boosterImgParent.SetActive(false);
        applyEffect.SetActive(true);
        SoundWrapper.Play(itemSoundName, .04f);
        // Unscaled time lets the popup close even when the game's time is stopped.
        await Wait.UnscaledSeconds(.2f, Alive);
        Scene.CloseByNamePopup(PopupName);
    });

    [FailureText("SuperBoosterApplyPopup.TapToContinue::OnBoosterArrived occured/{0}")]
    void TellArrival()
    {
        applyParam.OnBoosterArrived?.Invoke();
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.BuildBare<SuperBoosterApplyPopup>((popup, root) =>
    {
        var stage = root.Rect("Stage", 0, 0).At(0, 50);
        var light = stage.Rect("Light", 0, 0);
        // The group lets the clips fade the whole light by one alpha; the words below get one for
        // the same reason.
        light.Add<CanvasGroup>();
        light.Halo(900, Tint.Hex(0x9A54E0));
        light.Rays(820, Tint.Hex(0xFFD75A, .7f));
        light.Twinkles(520, 520, perSecond: 8);
        popup.lightGroupObj = light.gameObject;
        popup.btn = root.MainButton("Claim").At(0, -450).OnClick(popup.OnClickBtn);
        popup.boosterImgParent = root.Rect("Booster", 0, 0).At(0, 50).gameObject;
        // Code moves and scales this outer object, while the clips animate the picture "Beam"
        // inside it, so the two don't overwrite each other.
        popup.superBooster = popup.boosterImgParent.transform.Rect("Float", 0, 0);
        popup.superBooster.Icon("icon_superbeam_l", 320).Named("Beam");
        // The sparks lie at the same place as the button, where the beam lands, and stay off until
        // then.
        popup.applyEffect = root.Rect("Arrival").At(0, -450).Off().Add<Particles>().Sparks(160, 24).gameObject;

        var words = root.Rect("Words").Add<CanvasGroup>();
        popup.superBoosterText = words.Label("", TextLook.Hero with { Outline = Tone.Purple }, 660).At(0, 430);
        popup.subTitleText = words.Label("", new(48, Tint.Hex(0xFFD75A)), 640).At(0, 345);
        popup.superBoosterDesc = words.Label("", new(34, Pal.White), 640, lines: 3).At(0, -260);
        // Off until SetInactive turns it on, so a gained beam can be claimed by the button alone.
        var tap = root.TapArea("Tap to continue", 0, 0).Fill().OnClick(popup.OnClickBtn).Off();
        tap.Label("Tap to continue", new(32, Pal.Mint), 600).At(0, -404);
        popup.tapToContinueObj = tap.gameObject;

        var grey = new Tint(.5f, .55f, .6f);
        // The clips find their targets by the names "Words", "Beam" and "Light" given above;
        // rename them together.
        popup.applyAnim = root.Add<Animator>()
            .State(idleNormalId, new Clip().Part("Words").Alpha((0, 0)))
            .State(appearId, new Clip(1.6f)
                .Part("Beam").Scale((0, 0), (.5f, .7f, Ease.OutBack), (1.1f, .6f), (1.3f, 1.25f), (1.6f, 1))
                .Angle((.5f, 0), (.65f, 9), (.8f, -9), (.95f, 12), (1.1f, -12), (1.3f, 0))
                .Part("Light").Scale((0, 0), (1.1f, .35f), (1.4f, 1, Ease.OutBack))
                .Part("Words").Alpha((0, 0), (1.2f, 0), (1.6f, 1)))
            .State(appearNormalId, new Clip(.6f)
                .Part("Beam").Color((0, Tint.White), (.6f, grey)).Scale((0, 1), (.15f, 1.1f), (.6f, .85f))
                .Part("Light").Alpha((0, 1), (.6f, 0))
                .Part("Words").Alpha((0, 0), (.6f, 1)))
            .State(moveId, new Clip(.4f).Part("Light").Scale((0, 1), (.4f, 0)).Part("Words").Alpha((0, 1), (.3f, 0)));
    });
}
