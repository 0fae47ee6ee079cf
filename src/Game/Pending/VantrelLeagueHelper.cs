namespace Orbolo;

public static class VantrelLeagueHelper
{
    public static int CurStageNumber => 0;
    public static int CachedSeasonNumber => 0;
}
