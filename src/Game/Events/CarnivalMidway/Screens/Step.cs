/*
 * Draws one stool, passes taps on through Clicked and plays the stool's animations. Build hangs
 * the picture and the number on a Body child that the clips scale, while the root holds the
 * animator and the stand point. The owner sets number and state, and triggers the rest.
 */
namespace Orbolo.CarnivalMidway;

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

    public Vector3 PlayerStandPosition => playerStandPoint.Position;

    public void SetNumber(int stage, int number)
    {
        stepNumberText.SetNumber(number);
        stepImage.Sprite = Sprites.Get($"fair_stool{stage}");
        // The last stage has its stools at nine tenths. The 1 puts a stool back to full size when
        // it is used for another stage.
        this.Scaled(stage == CarnivalMidwayManager.StageCount ? .9f : 1);
    }

    public void SetState(StepState state)
    {
        animator.SetTrigger(IdleTrigger);
        // Only Cleared hides the stool; Idle and Active come out the same here.
        gameObject.SetActive(state != StepState.Cleared);
    }

    /// <summary>Throws the player off.</summary>
    public void PlayUpAnimation() => animator.SetTrigger(UpTrigger);

    public void PlayDisappearAnimation() => animator.SetTrigger(DisappearTrigger);

    /// <summary>
    /// The disappear clip calls this by name at its time 0, so PlayDisappearAnimation brings the
    /// sound with it.
    /// </summary>
    public void PlaySoundDisAppear() => SoundWrapper.Play("stoolexplode");

    public void OnPointerClick(PointerEvent e)
    {
        if (!Enabled)
            return;
        SoundWrapper.Play("common_button");
        Clicked?.Invoke();
    }

    internal static Step Build(Component parent)
    {
        var step = parent.Rect("Stool", 140, 110).Add<Step>();
        var body = step.Rect("Body", 140, 110).Pivot(.5f, 0).At(0, -55);
        body.Add<CanvasGroup>();
        step.stepImage = body.Picture("fair_stool1");
        step.stepImage.IsRaycastTarget = true;
        step.stepNumberText = body.Words("", 34, KeyColour.Navy, 70).At(0, -14);
        // It hangs on the root and not on Body, so the clips don't move it.
        step.playerStandPoint = step.Rect("Stand", 0, 0).At(0, 34);

        // Body has its pivot at its bottom edge, so the stretch to 1.9 grows upwards from the
        // foot.
        var spring = new Clip(.6f).Part("Body").ScaleY((0, .7f), (.1f, 1.9f, Ease.OutCubic), (.3f, .85f), (.45f, 1.15f), (.6f, 1));
        var puff = new Clip(.3f).Call(0, nameof(PlaySoundDisAppear)).Part("Body")
            .Scale((0, 1), (.3f, 1.4f, Ease.OutCubic)).Alpha((0, 1), (.3f, 0));
        step.animator = step.Add<Animator>().TriggerState(IdleTrigger).TriggerState(UpTrigger, spring).TriggerState(DisappearTrigger, puff);
        return step;
    }
}
