namespace Orbolo;

/// <summary>Lets all cells of the pass glint at once, whenever each came into view.</summary>
public class SeasonPassShineSynchronizer : Component
{
    /// <summary>The state of a cell's animator that is played from the common phase.</summary>
    internal const string ShineState = "NormalizedTime";

    const float ShineDuration = 5;

    static readonly int ShineHash = Animator.Hash(ShineState);

    readonly HashSet<Animator> animators = [];
    float startTime;

    public void Register(Animator? animator)
    {
        if (animator != null)
            animators.Add(animator);
    }

    public void Deregister(Animator? animator)
    {
        if (animator != null)
            animators.Remove(animator);
    }

    internal static Clip Shine(string part) =>
        Clip.Loop(ShineDuration).Part(part).Scale((0, 0), (1, 0), (1.3f, 1), (1.8f, 0)).Angle((1, 0), (1.8f, 90));

    protected override void OnEnable() => startTime = (float)Time.Now;

    protected override void OnUpdate()
    {
        var phase = (float)(Time.Now - startTime) % ShineDuration / ShineDuration;
        foreach (var animator in animators)
            if (animator != null && animator.gameObject.ActiveInHierarchy)
                animator.Play(ShineHash, phase);
    }
}
