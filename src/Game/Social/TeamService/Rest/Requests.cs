/*
 * Builds the bodies of the team service's calls, mostly from Band and the arguments of the
 * operation. Values of Band are copied when the struct is constructed, so a request kept across a
 * change of team, name or token goes out with the old ones. Flags and ranks become wire strings
 * through ZelqTeamDataConverter.
 */
using static ZelqPlatform.Band.Database.ZelquarServer.ZelqTeamDataConverter;

namespace ZelqPlatform.Band.Database.ZelquarServer;

// What goes to the team routes. A field's name is its key; "score1" is the level and "score2" the league medals.

public struct TeamListRequest
{
    /// <summary>
    /// ListJoinableTeams puts the player's locale here when its caller names no country.
    /// </summary>
    public string? country;

    /// <summary>Empty for a plain list.</summary>
    public string? search;
}

/// <summary>
/// Describes the team and its founder together. It has no team id, which comes back in
/// TeamCreateResponse.
/// </summary>
public struct TeamCreateRequest(
    Band band, string teamName, string teamDescription, bool isClosed, int requiredLevel, Dictionary<string, string>? metaData)
{
    public string userName = band.MyUserName;
    public string? country = band.CurrentLocale;
    public string name = teamName;
    public string description = teamDescription;
    public string type = GetTeamTypeString(isClosed);
    public int requiredLevel = requiredLevel;
    public int score1 = band.Level;
    public int score2 = band.Crown;
    public string? accessToken = band.AccessToken;
    public Dictionary<string, string>? metaData = metaData;
}

/// <summary>
/// Has no field for the name, so an edit can't rename the team. The id is that of the player's own
/// team, which is why EditTeamAsync checks first that he has one.
/// </summary>
public struct TeamUpdateRequest(Band band, string teamDescription, bool isClosed, int requiredLevel, Dictionary<string, string>? metaData)
{
    public string teamId = band.MyTeamId;
    public string description = teamDescription;
    public string type = GetTeamTypeString(isClosed);
    public int requiredLevel = requiredLevel;
    public string? accessToken = band.AccessToken;
    public Dictionary<string, string>? metaData = metaData;
}

public struct TeamReadInfoRequest(string teamId)
{
    public string teamId = teamId;
}

/// <summary>
/// The team id is an argument here, because the player isn't in that team yet and band.MyTeamId
/// can't supply it.
/// </summary>
public struct TeamMemberCreateRequest(Band band, string teamId)
{
    public string teamId = teamId;
    public string name = band.MyUserName;
    public int score1 = band.Level;
    public int score2 = band.Crown;
    public string? accessToken = band.AccessToken;
}

public struct TeamMemberScoreUpdateRequest(Band band, int score1, int score2)
{
    public string targetUserId = band.MyUserId;
    public string userName = band.MyUserName;
    public string teamId = band.MyTeamId;
    public int score1 = score1;
    public int score2 = score2;
    public string? accessToken = band.AccessToken;

    /// <summary>
    /// For a change of name: the primary constructor first fills in the current level, medals and
    /// old name, then the body overwrites userName with the new one.
    /// </summary>
    public TeamMemberScoreUpdateRequest(Band band, string userName) : this(band, band.Level, band.Crown) => this.userName = userName;
}

public struct TeamMemberRankUpdateRequest(Band band, string targetUserId, MemberRank rank)
{
    public string targetUserId = targetUserId;
    public string teamId = band.MyTeamId;
    /// <summary>
    /// A rank without a wire string goes out as an empty string.
    /// </summary>
    public string rank = ConvertMemberRankToRankString(rank);
    public string? accessToken = band.AccessToken;
}

public struct TeamMemberMetaDataUpdateRequest(Band band, Dictionary<string, string>? metaData)
{
    public string targetUserId = band.MyUserId;
    public string teamId = band.MyTeamId;
    public Dictionary<string, string>? metaData = metaData;
}

/// <summary>
/// Serves both leaving and kicking; only the target and deleteType differ.
/// </summary>
public struct TeamMemberDeleteRequest(Band band, string targetUserId, bool kicked)
{
    public string targetUserId = targetUserId;
    public string teamId = band.MyTeamId;
    public string deleteType = GetDeleteTypeString(kicked);
    public string? accessToken = band.AccessToken;

    /// <summary>
    /// Targets the player himself. LeaveTeamAsync passes kicked: false, which gives his own id and
    /// the type "Leave".
    /// </summary>
    public TeamMemberDeleteRequest(Band band, bool kicked) : this(band, band.MyUserId, kicked)
    {
    }
}

/// <summary>
/// Has no fields: IsOutOfTeam hands the access token to the connector as a separate argument.
/// </summary>
public struct MyTeamMemberReadRequest;

/// <summary>
/// Both arguments are strings, so swapping them still compiles. The team comes first.
/// </summary>
public struct RefuseJoinRequest(string teamId, string targetUserId)
{
    public string targetUserId = targetUserId;
    public string teamId = teamId;
}

public struct GetTeamByUIdRequest(string teamUId)
{
    public string TeamUId = teamUId;
}

/// <summary>
/// The team comes before the user here too, and the compiler won't notice a swap. The keys begin
/// with a capital, unlike teamId elsewhere.
/// </summary>
public struct TeamChangeLeaderRequest(string teamUId, string userUId)
{
    public string TeamUId = teamUId;
    public string UserUId = userUId;
}
