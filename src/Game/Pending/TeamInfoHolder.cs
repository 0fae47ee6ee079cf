/*
 * Accepts a team and reports success without keeping or showing it.
 */
namespace Orbolo;

public class TeamInfoHolder : Component
{
    public ZelqResult Setup(Team team) => ZelqResult.Success;
}
