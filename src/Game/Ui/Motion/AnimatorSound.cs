namespace Orbolo;

/// <summary>Lets clips of the animator on its object play sounds.</summary>
public class AnimatorSound : Component
{
    public ZelqResult PlaySound(string clipName) => SoundWrapper.Play(clipName);
}
