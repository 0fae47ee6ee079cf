namespace Orbolo;

/// <summary>Hands the moments of the birth animation on to the machine.</summary>
public class BubbleRecyclerBirthEvents : Component
{
    BubbleRecyclerView? owner;

    public void Bind(BubbleRecyclerView view) => owner = view;

    public void OnPowerOn() => owner.Live()?.OnBirthPowerOn();

    public void OnBeamStart(float duration) => owner.Live()?.OnBirthBeamStart(duration);

    public void OnBirth() => owner.Live()?.OnBirthOrb();

    public void OnEnd() => owner.Live()?.OnBirthEnd();
}
