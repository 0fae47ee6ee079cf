/*
 * Builds an object with the icon component on it, so that code which creates the template has
 * something to hold and call. The effect calls report success and change nothing, whatever their
 * flags.
 */
namespace Orbolo;

/// <summary>Marks a strengthened beam. It can't be seen yet.</summary>
public class SuperBoosterIcon : Component
{
    public ZelqResult DisableIcon() => ZelqResult.Success;
    public ZelqResult SetActiveShineEffect(bool isActive) => ZelqResult.Success;
    public ZelqResult SetActiveWaveEffect(bool isActive, bool waveLoop) => ZelqResult.Success;
    public ZelqResult StartWaveEffectOnce() => ZelqResult.Success;

    [Template("SuperBeamIcon")]
    static GameObject Build()
    {
        var icon = GameObject.Rect("SuperBeamIcon");
        icon.Add<SuperBoosterIcon>();
        return icon;
    }
}
