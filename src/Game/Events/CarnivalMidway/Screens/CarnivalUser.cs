/*
 * Shows the player's picture and plays its hop. Build gives the body an idle state and a jump
 * clip; PlayJump speeds the animator up and fires the trigger, and the speed stays up until
 * ResetAnimatorSpeed is called.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>The player's picture, which hops from stool to stool. Its place is that of its foot.</summary>
public class CarnivalUser : Component
{
    public const float JumpSpeedMultiplier = 1.5f, JumpPower = 100;
    /// <summary>
    /// Undivided, the three add up to 1.333, the length of the hop in Build; at 1.5 times the speed
    /// that is about .289 + .445 + .155 = .889 seconds. Change them together with the clip.
    /// </summary>
    public const float JumpPreDelay = .433f / JumpSpeedMultiplier, JumpMoveDuration = .667f / JumpSpeedMultiplier,
        JumpPostDelay = .233f / JumpSpeedMultiplier;

    const string JumpTrigger = "jump";

    [Bound] internal ProfileCard card = null!;
    [Bound] internal Animator animator = null!;

    public void SetMyData() => card.SetMyData();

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
        var hop = new Clip(1.333f)
            .Scale((0, Vector2.One), (.4f, crouched), (.55f, stretched), (1.05f, Vector2.One), (1.17f, crouched), (1.333f, Vector2.One));
        user.animator = body.Add<Animator>().State("idle").TriggerState(JumpTrigger, hop);
        return user;
    }
}
