using static ZelqPlatform.Band.Database.ZelquarServer.ZelqTeamDataConverter;
using static ZelqPlatform.Band.DBErrorCode;

namespace ZelqPlatform.Band.Database.ZelquarServer;

/// <summary>The calls of the team routes. Each has reasons of its own, which differ from the others' by a capital or a full stop.</summary>
static partial class ZelqTeamServerConnector
{
    static string TeamListURL => ServerUrl + "/teams/list";
    static string TeamCreateURL => ServerUrl + "/teams/create";
    static string TeamUpdateURL => ServerUrl + "/teams/update";
    static string TeamReadInfoURL => ServerUrl + "/teams/read";
    static string TeamMemberCreateURL => ServerUrl + "/teams/members/create";
    static string TeamMemberScoreUpdateURL => ServerUrl + "/teams/members/updateScore";
    static string TeamMemberRankUpdateURL => ServerUrl + "/teams/members/updateRank";
    static string TeamMemberMetaDataUpdateURL => ServerUrl + "/teams/members/updateMetaData";
    static string TeamMemberDeleteURL => ServerUrl + "/teams/members/delete";
    static string TeamMemberReadInfoURL => ServerUrl + "/teams/members/read";
    static string TeamMemberRefuseJoinURL => ServerUrl + "/teams/members/refuseJoin";
    static string TeamGetTeamByUIdURL => ServerUrl + "/teams/getTeamByUId";
    static string TeamChangeLeaderURL => ServerUrl + "/teams/changeLeader";

    public static async Task<DBResult<TeamList>> GetTeamListAsync(string? accessToken, TeamListRequest request, int maxCount)
    {
        var reply = await Call<TeamListResponse>(accessToken, TeamListURL, request);
        var error = ErrorOf(reply, ("Invalid input", InvalidInput));
        return Logged(new DBResult<TeamList>(error, error == None ? ConvertTeamListResponseToTeamList(reply, maxCount) : new TeamList([])));
    }

    public static async Task<DBResult<TeamId>> CreateTeamAsync(string? accessToken, TeamCreateRequest request)
    {
        var reply = await Call<TeamCreateResponse>(accessToken, TeamCreateURL, request);
        var error = ErrorOf(
            reply,
            ("Invalid input", InvalidInput),
            ("Error Some teams have already joined", AlreadyHasJoinedTeam),
            ("Error in Create New Team", ServerError));
        return Logged(new DBResult<TeamId>(error, error == None ? new TeamId(reply.teamId) : default));
    }

    public static async Task<DBResult> UpdateTeamAsync(string? accessToken, TeamUpdateRequest request)
    {
        var reply = await Call<Response>(accessToken, TeamUpdateURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("user not found", NotExistUserID),
            ("not authorized", NoAuthority),
            ("team id not matched", NotExistTeamID),
            ("Error updateTeam", ServerError));
        return error == None ? Logged(new DBResult(error)) : error;
    }

    public static async Task<DBResult<Team>> GetTeamInfoAsync(string? accessToken, TeamReadInfoRequest request)
    {
        var reply = await Call<TeamReadInfoResponse>(accessToken, TeamReadInfoURL, request);
        var error = ErrorOf(reply, ("Invalid input", InvalidInput), ("Team Not Found", NotExistTeamID));
        return Logged(new DBResult<Team>(error, error == None ? ConvertTeamInfoResponseToTeam(reply) : default));
    }

    public static async Task<DBResult> CreateTeamMemberAsync(string? accessToken, TeamMemberCreateRequest request)
    {
        var reply = await Call<Response>(accessToken, TeamMemberCreateURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("invalid type (Open or Private)", InvalidInput),
            ("team not found", NotExistTeamID),
            ("already a registered member.", AlreadyExistUID),
            ("x-consumer-username is null", NotExistUserID),
            ("There is a limit on the number of team members.", TeamIsFull),
            ("user is included in the blacklist.", KickedMemberID),
            ("user level smaller than the required level", LevelIsNotEnough),
            ("error in createMember", ServerError));
        return Logged(new DBResult(error));
    }

    public static async Task<DBResult> UpdateTeamMemberScoreAsync(string? accessToken, TeamMemberScoreUpdateRequest request)
    {
        var reply = await Call<Response>(accessToken, TeamMemberScoreUpdateURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("team not found", NotExistTeamID),
            ("user not found", NotExistUserID),
            ("error in updateMemberScore", ServerError));
        return Logged(new DBResult(error));
    }

    public static async Task<DBResult> UpdateTeamMemberRankAsync(string? accessToken, TeamMemberRankUpdateRequest request)
    {
        var reply = await Call<Response>(accessToken, TeamMemberRankUpdateURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("invalid input : Only Member or Co-Leader can be entered in the rank field", InvalidInput),
            ("not authorized", NoAuthority),
            ("team not found", NotExistTeamID),
            ("user not found", NotExistUserID),
            ("There is a limit on the number of team members.", TeamIsFull),
            ("not a member of the team.", UserNotJoinTeam),
            ("already a registered member.", AlreadyHasJoinedTeam),
            ("error in updateMemberRank", ServerError));
        return Logged(new DBResult(error));
    }

    public static async Task<DBResult> UpdateTeamMemberMetaDataAsync(string? accessToken, TeamMemberMetaDataUpdateRequest request)
    {
        var reply = await Call<Response>(accessToken, TeamMemberMetaDataUpdateURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("user not found", NotExistUserID),
            ("error in updateMemberMetaData", ServerError));
        return Logged(new DBResult(error));
    }

    public static async Task<DBResult<TeamMemberDeleteResponse>> DeleteTeamMemberAsync(string? accessToken, TeamMemberDeleteRequest request)
    {
        var reply = await Call<TeamMemberDeleteResponse>(accessToken, TeamMemberDeleteURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("not authorized", NoAuthority),
            ("user not found.", NotExistUserID),
            ("error in deleteMember", ServerError),
            ("error in getTeamScoreByMembers", ServerError));
        return Logged(new DBResult<TeamMemberDeleteResponse>(error, error == None ? reply : new TeamMemberDeleteResponse()));
    }

    public static async Task<DBResult<TeamMember>> GetMyTeamMemberInfoAsync(string? accessToken, MyTeamMemberReadRequest request)
    {
        var reply = await Call<TeamMemberReadInfoResponse>(accessToken, TeamMemberReadInfoURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("user not found.", NotExistUserID),
            ("error in readMember", ServerError));
        return Logged(new DBResult<TeamMember>(error, error == None ? ConvertTeamMemberDataToTeamMember(reply.member) : default));
    }

    public static async Task<DBResult> RefuseJoinAsync(string? accessToken, RefuseJoinRequest request)
    {
        var reply = await Call<Response>(accessToken, TeamMemberRefuseJoinURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("not authorized", NoAuthority),
            ("not awaiting user", NotAwaitingUser),
            ("server error", ServerError));
        return Logged(new DBResult(error));
    }

    public static async Task<DBResult<Team>> GetTeamByUIdAsync(string? accessToken, GetTeamByUIdRequest request)
    {
        var reply = await Call<TeamResponse>(accessToken, TeamGetTeamByUIdURL, request);
        var error = ErrorOf(
            reply,
            ("Invalid input", InvalidInput),
            ("firebase team not found", FirebaseTeamNotFound),
            ("user in team", AlreadyHasJoinedTeam));
        return Logged(new DBResult<Team>(error, error == None ? ConvertTeamDataToTeam(reply.team) : default));
    }

    public static async Task<DBResult> ChangeLeaderAsync(string? accessToken, TeamChangeLeaderRequest request)
    {
        var reply = await Call<Response>(accessToken, TeamChangeLeaderURL, request);
        var error = ErrorOf(
            reply,
            ("invalid input", InvalidInput),
            ("not authorized", NoAuthority),
            ("not awaiting user", NotAwaitingUser),
            ("server error", ServerError));
        return Logged(new DBResult(error));
    }

    /// <param name="known">What the call's reasons mean. Any other is an unknown error.</param>
    [NonTryCatchable]
    static DBErrorCode ErrorOf(Response reply, params (string Reason, DBErrorCode Error)[] known)
    {
        if (reply.result == ResponseSuccess)
            return None;
        foreach (var (reason, error) in known)
            if (reply.reason == reason)
                return error;
        return UnknownError;
    }
}
