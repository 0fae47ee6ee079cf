namespace Orbolo;

/// <summary>Stands beside the animation of the lightning's birth, and passes its calls on to the machine.</summary>
public class BubbleRecyclerBirthEvents : Component
{
    BubbleRecyclerView? owner;

    public void Bind(BubbleRecyclerView view) => owner = view;

    public void OnPowerOn() => owner.Live()?.OnBirthPowerOn();

    public void OnBeamStart(float duration) => owner.Live()?.OnBirthBeamStart(duration);

    public void OnBirth() => owner.Live()?.OnBirthOrb();

    public void OnEnd() => owner.Live()?.OnBirthEnd();
}
