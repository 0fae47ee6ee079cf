/*
 * Gives the team tab a blank template and accepts its calls without effect; RefreshAsync completes
 * at once and doesn't call onDone. isMyInfoValid is static, hence shared by all instances.
 */
namespace Orbolo;

public class TeamRoot : CustomUIBehaviour
{
    public static Task<ZelqResult> UpdateMyScoreAsync() => Task.FromResult(ZelqResult.Success);

    public static bool isMyInfoValid;
    public bool isOnTeamTab;

    public void Init()
    {
    }

    public void Redraw()
    {
    }

    public void UpdateTutorialBadge()
    {
    }

    public void SetUIDisconnect()
    {
    }

    public Task RefreshAsync(bool onlyData, Action? onDone) => Task.CompletedTask;

    [Template("TeamTab")]
    static GameObject BuildTab() => AbsentBanner.Blank<TeamRoot>();
}
