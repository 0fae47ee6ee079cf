namespace Orbolo;

public class TeamInfoHolder : Component
{
    public ZelqResult Setup(TeamData team) => ZelqResult.Success;
}
