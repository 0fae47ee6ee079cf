namespace Orbolo;

// What the team screens show of the battle; none runs.

public enum TeamBattleScreenState { Hidden }

public static class TeamBattleFsm
{
    public static bool IsVisible(TeamBattleScreenState state) => false;
    public static bool IsEnded(TeamBattleScreenState state) => false;
}

public static class TeamBattleTitleHelper
{
    public static event Action? OnTitlesUpdated { add { } remove { } }

    public static Task EnsureLoadedAsync(string? teamId) => Task.CompletedTask;
}

public class TeamBattleTitleView : Component
{
    public void Apply(string teamId, string userId) => gameObject.SetActive(false);

    /// <summary>28 high, beside a name in the chat and in a row that sets widths under a member's name.</summary>
    public static TeamBattleTitleView Build(Component parent) => parent.Rect("Title", 140, 28).Add<TeamBattleTitleView>();
}

public static class TeamBattleEntry
{
    public static void Open(string entryPoint) { }
}

public static class LeaveTeamWarningPopup
{
    public static bool TryShow(Action<object?> callback) => false;
}
