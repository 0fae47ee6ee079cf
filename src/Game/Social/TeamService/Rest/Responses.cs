/*
 * Receives the team service's answers before ZelqTeamDataConverter turns their records into those
 * of the game. The reply classes derive from Response, which prints the inherited result and
 * reason and lets a subclass add its own text through Details. TeamData and TeamMemberData are the
 * records nested in these replies.
 */
namespace ZelqPlatform.Band.Database.ZelquarServer;

// What the team routes answer. A field's name is its key.

public class Response : ServiceReply
{
    /// <summary>
    /// Is appended directly after the reason, so an override starts with a comma, as in
    /// "TeamCreateResponse[result:ok, reason:, teamID:42]".
    /// </summary>
    protected virtual string Details => "";

    public override string ToString() => $"{GetType().Name}[result:{result}, reason:{reason}{Details}]";
}

public sealed class TeamMemberDeleteResponse : Response
{
    /// <summary>Empty when the leader stays.</summary>
    public string? newLeaderName;

    protected override string Details => $", newLeaderName:{newLeaderName}";
}

public sealed class TeamListResponse : Response
{
    /// <summary>
    /// Belongs to the reply, not to a team, so the converter copies it to each team of the list.
    /// </summary>
    public int capacity;
    public List<TeamData>? teams;
}

public sealed class TeamCreateResponse : Response
{
    public string? teamId;

    protected override string Details => $", teamID:{teamId}";
}

public sealed class TeamReadInfoResponse : Response
{
    public int capacity;
    public TeamData team;
    /// <summary>
    /// Full records, while the members of TeamData are only ids.
    /// </summary>
    public List<TeamMemberData>? members;
}

public sealed class TeamResponse : Response
{
    public int capacity;
    public TeamData team;
}

public sealed class TeamMemberReadInfoResponse : Response
{
    public TeamMemberData member;
}

public struct TeamData
{
    public string _id;
    public string name;
    public string country;
    public int score;
    public int requiredLevel;
    /// <summary>
    /// Only the exact text "Private" makes the team closed in the game.
    /// </summary>
    public string type;

    /// <summary>User ids.</summary>
    public List<string> members;

    public List<string>? blacklist;
    public DateTime createdAt;
    public DateTime updatedAt;
    public Dictionary<string, string>? metaData;
    public int memberCount;
    public string description;

    public override readonly string ToString() => $"Team[_id:{_id}, name:{name}]";
}

public struct TeamMemberData
{
    public string _id;
    public string teamId;
    public string userID;
    public string name;
    public string rank;
    public int score1;
    public int score2;
    public Dictionary<string, string>? metaData;
    public Dictionary<string, int>? commonInt;
    public Dictionary<string, float>? commonFloat;
    public Dictionary<string, string>? commonString;
    public DateTime createdAt;
    public DateTime updatedAt;
    /// <summary>
    /// Null is read as an empty list by the converter.
    /// </summary>
    public List<string>? waitingTeams;

    public override readonly string ToString() => $"TeamMember[name:{name}, rank:{rank}, teamId:{teamId}]";
}
