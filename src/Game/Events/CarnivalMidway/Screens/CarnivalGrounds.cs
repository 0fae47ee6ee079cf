/*
 * Holds the pieces of the way to the tent: stools, the player's picture, the tent and the hint
 * bubbles. The Build methods make the objects and their clips, and the other methods set pictures
 * or fire triggers; where and when anything moves is up to the caller. Some clips call back into
 * their component by method name. The bubbles alone keep state over time: one running tween, and a
 * flag that says when a tap may dismiss them.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>
/// SetState treats Idle and Active alike; just Cleared takes the stool away.
/// </summary>
public enum StepState { Idle = 0, Active = 1, Cleared = 2 }

/// <summary>A numbered stool on the way to the tent.</summary>
public class Step : Component, IPointerClick
{
    const string IdleTrigger = "idle", UpTrigger = "up", DisappearTrigger = "disappear";

    [Bound] internal Transform playerStandPoint = null!;
    [Bound] internal Label stepNumberText = null!;
    [Bound] internal Animator animator = null!;
    [Bound] internal Image stepImage = null!;

    public event Action? Clicked;

    /// <summary>
    /// The point hangs on the stool itself and not on its Body, so the spring and puff clips do not
    /// move it.
    /// </summary>
    public Vector3 PlayerStandPosition => playerStandPoint.Position;

    public void SetNumber(int stage, int number)
    {
        stepNumberText.SetNumber(number);
        stepImage.Sprite = Sprites.Get($"fair_stool{stage}");
        // The stools of the last stage are drawn at .9 of their size.
        this.Scaled(stage == CarnivalMidwayManager.StageCount ? .9f : 1);
    }

    /// <summary>
    /// Clears at once, without sound or puff; PlayDisappearAnimation is the animated way and does
    /// not switch the object off.
    /// </summary>
    public void SetState(StepState state)
    {
        animator.SetTrigger(IdleTrigger);
        gameObject.SetActive(state != StepState.Cleared);
    }

    /// <summary>Throws the player off.</summary>
    public void PlayUpAnimation() => animator.SetTrigger(UpTrigger);

    public void PlayDisappearAnimation() => animator.SetTrigger(DisappearTrigger);

    /// <summary>
    /// Called by name from the first moment of the puff clip, so sound and picture start together.
    /// </summary>
    public void PlaySoundDisAppear() => SoundWrapper.Play("stoolexplode");

    public void OnPointerClick(PointerEvent e)
    {
        // Setting Enabled to false silences the stool: neither sound nor event.
        if (!Enabled)
            return;
        SoundWrapper.Play("common_button");
        Clicked?.Invoke();
    }

    internal static Step Build(Component parent)
    {
        var step = parent.Rect("Stool", 140, 110).Add<Step>();
        // The pivot is at the foot, so the spring stretches the stool upwards from the ground.
        var body = step.Rect("Body", 140, 110).Pivot(.5f, 0).At(0, -55);
        body.Add<CanvasGroup>();
        step.stepImage = body.Picture("fair_stool1");
        step.stepImage.IsRaycastTarget = true;
        step.stepNumberText = body.Words("", 34, KeyColour.Navy, 70).At(0, -14);
        step.playerStandPoint = step.Rect("Stand", 0, 0).At(0, 34);

        var spring = new Clip(.6f).Part("Body").ScaleY((0, .7f), (.1f, 1.9f, Ease.OutCubic), (.3f, .85f), (.45f, 1.15f), (.6f, 1));
        var puff = new Clip(.3f).Call(0, nameof(PlaySoundDisAppear)).Part("Body").Scale((0, 1), (.3f, 1.4f, Ease.OutCubic)).Alpha((0, 1), (.3f, 0));
        step.animator = step.Add<Animator>().TriggerState(IdleTrigger).TriggerState(UpTrigger, spring).TriggerState(DisappearTrigger, puff);
        return step;
    }
}

/// <summary>The player's picture, which hops from stool to stool. Its place is that of its foot.</summary>
public class CarnivalUser : Component
{
    /// <summary>
    /// The jump clip lasts 1.333 seconds and is played 1.5 times as fast.
    /// </summary>
    public const float JumpSpeedMultiplier = 1.5f, JumpPower = 100;
    /// <summary>
    /// The three parts add up to the clip, .433 + .667 + .233 = 1.333. At the higher speed they
    /// last about .289, .445 and .155 seconds, .889 in all. A caller that moves the player by these
    /// times stays in step with the clip, so change them along with its keys.
    /// </summary>
    public const float JumpPreDelay = .433f / JumpSpeedMultiplier, JumpMoveDuration = .667f / JumpSpeedMultiplier,
        JumpPostDelay = .233f / JumpSpeedMultiplier;

    const string JumpTrigger = "jump";

    [Bound] internal ProfileCard card = null!;
    [Bound] internal Animator animator = null!;

    public void SetMyData() => card.SetMyData();

    /// <summary>
    /// The speed holds for the whole animator and stays until ResetAnimatorSpeed is called after
    /// the jump.
    /// </summary>
    public void PlayJump()
    {
        animator.Speed = JumpSpeedMultiplier;
        animator.SetTrigger(JumpTrigger);
    }

    public void ResetAnimatorSpeed() => animator.Speed = 1;

    internal static CarnivalUser Build(Component parent)
    {
        var user = parent.Rect("Player", 0, 0).Add<CarnivalUser>();
        var body = user.Rect("Body", 104, 104).Pivot(.5f, 0).At(0, -6);
        user.card = body.PlayerPicture(104);
        Vector2 crouched = new(1.18f, .78f), stretched = new(.9f, 1.14f);
        // Crouches until .4, stretches on take-off and crouches again at 1.17 on landing. No part
        // is named, because the animator sits on the body itself.
        var hop = new Clip(1.333f).Scale((0, Vector2.One), (.4f, crouched), (.55f, stretched), (1.05f, Vector2.One), (1.17f, crouched), (1.333f, Vector2.One));
        user.animator = body.Add<Animator>().State("idle").TriggerState(JumpTrigger, hop);
        return user;
    }
}

/// <summary>The tent at the end of the way, in the colours of a stage. Its place is that of its foot.</summary>
public class CarnivalMidwayTent : Component
{
    [Bound] internal Image tentImg = null!, flagImg = null!, curtainImg_L = null!, curtainImg_R = null!;

    public void SetStage(int stage)
    {
        // A stage out of range leaves the present pictures as they are.
        if (stage is < 1 or > CarnivalMidwayManager.StageCount)
            return;
        tentImg.Sprite = Sprites.Get($"fair_tent{stage}");
        flagImg.Sprite = Sprites.Get($"fair_flag{stage}");
        curtainImg_L.Sprite = Sprites.Get($"fair_curtain_l{stage}");
        curtainImg_R.Sprite = Sprites.Get($"fair_curtain_r{stage}");
    }

    internal static CarnivalMidwayTent Build(Component parent)
    {
        var tent = parent.Rect("Tent", 0, 0).Add<CarnivalMidwayTent>();
        tent.flagImg = tent.Picture("fair_flag1").At(0, 346);
        tent.tentImg = tent.Picture("fair_tent1").Pivot(.5f, 0).At(0, 0);
        // Each curtain is held at its outer edge, 76 to either side of the middle.
        tent.curtainImg_L = tent.Picture("fair_curtain_l1").Pivot(0, 0).At(-76, 0);
        tent.curtainImg_R = tent.Picture("fair_curtain_r1").Pivot(1, 0).At(76, 0);
        return tent;
    }
}

/// <summary>A hint that stays for three seconds, or until the player taps. Its place is the tip of its tail.</summary>
public class CarnivalSpeechBubble : Component
{
    const float FadeSeconds = .2f, StaySeconds = 3;

    [Bound] internal RectTransform scaleRoot = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CanvasGroup _canvasGroup = null!;

    /// <summary>
    /// Kept between taps and cleared before each search.
    /// </summary>
    readonly List<CanvasGraphic> _raycastResults = [];
    Tween _seq;
    /// <summary>
    /// True only from the end of the fade-in until the next fade starts.
    /// </summary>
    bool _showing;

    /// <param name="message">Null keeps what it says.</param>
    public void Show(string? message = null)
    {
        if (message is not null)
            RtlTextHelper.SetText(messageText, message);
        _canvasGroup.Alpha = 0;
        gameObject.SetActive(true);
        // Fades in for .2 seconds, opens the bubble to dismissal, waits 3 seconds by means of an
        // empty call and then hides, about 3.2 seconds after Show. A new Show kills this sequence
        // and starts the time afresh.
        Fade(1, punch: .05f).Append(Tween.Call(0, () => _showing = true))
            .Append(Tween.Call(StaySeconds, static () => { }))
            .OnComplete(Hide);
    }

    public void Hide()
    {
        // Does nothing when the bubble is already off. The object is switched off only after the
        // fade has run to its end.
        if (gameObject.ActiveSelf)
            Fade(0, punch: .1f).OnComplete(() => gameObject.SetActive(false));
    }

    protected override void OnUpdate()
    {
        // Taps during the fade-in do not count, so the tap that opened the bubble does not close
        // it at once.
        if (!_showing || !GamepadInput.PointerDown)
            return;
        _raycastResults.Clear();
        EventSystem.FindHits(GamepadInput.PointerPosition, _raycastResults);
        // A tap on the bubble itself is left alone here; CarnivalStepBubble handles that case in
        // OnPointerClick.
        if (!_raycastResults.Any(hit => hit.transform.IsInside(transform)))
            Hide();
    }

    /// <param name="isBelow">It hangs below what it speaks of.</param>
    internal static T Build<T>(Component parent, string message, bool isBelow = false) where T : CarnivalSpeechBubble, new()
    {
        var bubble = parent.Rect("Hint", 0, 0).Add<T>();
        // Mirrors the bubble: above, the arrow sits at 15 and the box at 62; below, they sit at
        // -15 and -62 and the arrow is turned round.
        var side = isBelow ? -1 : 1;
        bubble._canvasGroup = bubble.Add<CanvasGroup>();
        bubble.scaleRoot = bubble.Rect("Scale", 0, 0);
        bubble.scaleRoot.Picture("tip_arrow").At(0, side * 15).transform.LocalAngles = new(0, 0, isBelow ? 180 : 0);
        var body = bubble.scaleRoot.Box("tip", 300, 96).At(0, side * 62);
        // Lets FindHits see the box, which OnUpdate needs to tell a tap inside from one outside.
        body.IsRaycastTarget = true;
        bubble.messageText = body.Label(message, TextLook.Body with { Size = 24 }, 268, lines: 2).At(0, 2);
        return bubble.Off();
    }

    Tween Fade(float alpha, float punch)
    {
        // Both directions shut dismissal first. The old sequence is killed before a new one
        // starts, and the scale is reset because a punch cut short may leave it off 1.
        _showing = false;
        _seq.Kill();
        scaleRoot.LocalScale = Vector3.One;
        return _seq = Tween.Sequence().Append(Tween.PunchScale(scaleRoot, punch, FadeSeconds, vibrato: 1))
            .Join(Tween.Alpha(_canvasGroup, alpha, FadeSeconds)).Unscaled().LinkTo(this);
    }
}

/// <summary>The hint above a stool; a tap on it hides it too.</summary>
public class CarnivalStepBubble : CarnivalSpeechBubble, IPointerClick
{
    public void Show(Vector3 worldPosition)
    {
        transform.Position = worldPosition;
        // Passes no message, so the text given at Build stays.
        Show();
    }

    public void OnPointerClick(PointerEvent e) => Hide();
}
