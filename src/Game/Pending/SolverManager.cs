namespace Orbolo;

public class SolverManager : Singleton<SolverManager>
{
    public bool IsActive => false;
}
