namespace Orbolo;

public class SuperBoosterIcon : Component
{
    public ZelqResult DisableIcon() => ZelqResult.Success;
    public ZelqResult SetActiveShineEffect(bool isActive) => ZelqResult.Success;
    public ZelqResult SetActiveWaveEffect(bool isActive, bool waveLoop) => ZelqResult.Success;
    public ZelqResult StartWaveEffectOnce() => ZelqResult.Success;
}
