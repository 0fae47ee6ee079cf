namespace Orbolo;

public static class TeamRoot
{
    public static Task<ZelqResult> UpdateMyScoreAsync() => Task.FromResult(ZelqResult.Success);
}
