/*
 * Sets the contract for team screens: a subclass must supply Leave and Abandon, while Activate and
 * Redraw succeed unless overridden.
 */
namespace Orbolo;

public abstract class TeamUIBase : Component
{
    public static readonly Vector2 TeamTableCellSize = new(648, 112);

    public virtual ZelqResult Activate() => ZelqResult.Success;
    public virtual ZelqResult Redraw() => ZelqResult.Success;
    public abstract ZelqResult Leave();
    public abstract ZelqResult Abandon();
}
