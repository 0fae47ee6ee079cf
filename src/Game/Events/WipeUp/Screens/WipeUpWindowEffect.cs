/*
 * Plays the sounds and the flare of a window's cleaning, timed by an animation clip. Build adds
 * the effect and an animator to the window; the clean state moves the mud's Wipe from 0 to 1 and
 * calls the two play methods on the way.
 */
namespace Orbolo;

/// <summary>The sounds and the flare of a window that is cleaned. Windows that are cleaned together sound once.</summary>
public class WipeUpWindowEffect : Component
{
    internal const string IdleState = "idle", CleanState = "clean";

    const string WipeSound = "Window_cleaning", ShineSound = "Window_shine", ShineEffectName = "Fx_Window_Clear_Flare";
    /// <summary>
    /// Wipe runs evenly, so at two thirds it is .667, and times the mud's WipeSpeed of 1.5 that
    /// makes a clean window: about 1.07 s into the clip.
    /// </summary>
    const float CleanSeconds = 1.6f, ShineAt = CleanSeconds * 2 / 3;

    static int lastWipeFrame = -1, lastShineFrame = -1;

    public void PlayWipeSound() => PlayOncePerFrame(WipeSound, ref lastWipeFrame);

    /// <summary>
    /// Each window gets its flare; just the sound is limited to one per frame.
    /// </summary>
    public void PlayShineEffect()
    {
        EffectHandler.CreateEffect(ShineEffectName, transform);
        PlayOncePerFrame(ShineSound, ref lastShineFrame);
    }

    /// <param name="window">Has the mud as its child.</param>
    internal static Animator Build(Component window)
    {
        window.Add<WipeUpWindowEffect>();
        return window.Add<Animator>().State(IdleState).State(CleanState, new Clip(CleanSeconds)
            .Call(0, nameof(PlayWipeSound))
            .Call(ShineAt, nameof(PlayShineEffect))
            .Part("Mud").Set<WipeUpMudSlideWipe>(mud => mud.Wipe, (mud, wipe) => mud.Wipe = wipe, (0, 0), (CleanSeconds, 1, Ease.Linear)));
    }

    [Template(ShineEffectName)]
    static GameObject BuildFlare()
    {
        var root = GameObject.Rect(ShineEffectName).rect;
        root.Add<EffectHandler>().particle = root.Rect("Sparks").Add<Particles>().Sparks(200).Local();
        return root.gameObject;
    }

    static void PlayOncePerFrame(string sound, ref int lastFrame)
    {
        if (lastFrame == Time.Frame)
            return;
        lastFrame = Time.Frame;
        SoundWrapper.Play(sound);
    }
}
