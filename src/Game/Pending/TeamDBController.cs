namespace Orbolo;

/// <summary>The player has no team.</summary>
public class TeamDBController : Singleton<TeamDBController>
{
    public bool HasTeam() => false;
    public int Initialize(BandCustom band) => ZelqConstants.Success;
}
