/*
 * Reports success without noting any level number.
 */
namespace Orbolo;

public class LevelNavigatorController : Singleton<LevelNavigatorController>
{
    public ZelqResult UpdateLastCheckedLevelNumber() => ZelqResult.Success;
}
