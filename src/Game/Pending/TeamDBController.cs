/*
 * Serves records with blank fields, created once per controller, from which TeamBattleHelper also
 * takes the user's id. A name change completes with DBErrorCode.None but leaves MyData as it was.
 */
namespace Orbolo;

/// <summary>The player has no team.</summary>
public class TeamDBController : Singleton<TeamDBController>
{
    public bool HasTeam() => false;
    public int Initialize(BandCustom band) => ZelqConstants.Success;

    public bool IsOpen => false;
    public TeamMyData MyData { get; } = new("", "", "");
    public TeamData TeamData { get; } = new("", "", 0, []);
    /// <summary>
    /// The index counts from 0 and the sprites from 1, with at least two digits: 0 gives
    /// img_teamBadge_01 and 9 gives img_teamBadge_10.
    /// </summary>
    public static string GetTeamBadgeSpriteKey(int badgeIndex) => $"img_teamBadge_{badgeIndex + 1:00}";
    public TeamDataChanged OnMyDataValueChanged { get; } = new();
    public Task<DBResult> ChangeNameAsync(string name) => Task.FromResult(new DBResult(DBErrorCode.None));
}

public sealed record TeamMyData(string UId, string Name, string TeamId, string Locale = "");

public sealed class TeamDataChanged
{
    /// <summary>
    /// The listener isn't kept, so RemoveListener has nothing to undo.
    /// </summary>
    public void AddListener(Action<TeamMyData, TeamData> listener) { }
    public void RemoveListener(Action<TeamMyData, TeamData> listener) { }
}

public sealed record TeamData(string UId, string Name, int BadgeIndex, Dictionary<string, TeamMember> Members);

public readonly record struct DBResult(DBErrorCode error);

public enum DBErrorCode { None, NoInternetConnection, ServerError, UnknownError }
