/*
 * Shares one instance, while Clear and UpdateFromServer are static, change nothing and report
 * success.
 */
namespace Orbolo;

public sealed class TeamBattleMilestoneUserData
{
    public static TeamBattleMilestoneUserData Instance { get; } = new();
    public static ZelqResult Clear() => ZelqResult.Success;
    public static ZelqResult UpdateFromServer(string json) => ZelqResult.Success;
}
