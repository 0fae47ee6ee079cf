/*
 * Offers one method for each team route, and each pairs an address with a table that turns the
 * server's reasons into error codes. Operations that return data go through Read with a converter,
 * and those that only succeed or fail mostly go through Send. The tables are matched by exact
 * text, so a row must keep the spelling of its own route even where another route says nearly the
 * same.
 */
using static ZelqPlatform.Band.Database.ZelquarServer.ZelqTeamDataConverter;
using static ZelqPlatform.Band.DBErrorCode;

namespace ZelqPlatform.Band.Database.ZelquarServer;

/// <summary>The calls of the team routes. Each has reasons of its own, which differ from the others' by a capital or a full stop.</summary>
static partial class ZelqTeamServerConnector
{
    /// <summary>
    /// The addresses are put together at each use, but ServerUrl is read from BandConfig once, when
    /// the class is initialised. A later change there doesn't reach them.
    /// </summary>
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

    /// <summary>
    /// The limit isn't added to the request here; it goes to the converter, which is why this
    /// lambda captures and can't be static. After a failure the data is a TeamList with an empty
    /// list, so it can be enumerated without a null check.
    /// </summary>
    public static async Task<DBResult<TeamList>> GetTeamListAsync(string? accessToken, TeamListRequest request, int maxCount) =>
        await Read(accessToken, TeamListURL, request,
            [("Invalid input", InvalidInput)],
            (TeamListResponse reply) => ConvertTeamListResponseToTeamList(reply, maxCount),
            new([]));

    /// <summary>
    /// After a failure the data is a TeamId whose value is null. The reason "Error Some teams have
    /// already joined", for example, gives AlreadyHasJoinedTeam and no id.
    /// </summary>
    public static async Task<DBResult<TeamId>> CreateTeamAsync(string? accessToken, TeamCreateRequest request) =>
        await Read(accessToken, TeamCreateURL, request,
            [
                ("Invalid input", InvalidInput),
                ("Error Some teams have already joined", AlreadyHasJoinedTeam),
                ("Error in Create New Team", ServerError),
            ],
            static (TeamCreateResponse reply) => new TeamId(reply.teamId));

    /// <summary>
    /// This one uses Call directly, because it needs only the error and writes the result line only
    /// after a success. A failure is returned through the conversion from DBErrorCode to DBResult,
    /// without passing Logged.
    /// </summary>
    public static async Task<DBResult> UpdateTeamAsync(string? accessToken, TeamUpdateRequest request)
    {
        var (error, _) = await Call<Response>(accessToken, TeamUpdateURL, request,
        [
            ("invalid input", InvalidInput),
            ("user not found", NotExistUserID),
            ("not authorized", NoAuthority),
            ("team id not matched", NotExistTeamID),
            ("Error updateTeam", ServerError),
        ]);
        return error == None ? Logged(new DBResult(error)) : error;
    }

    /// <summary>
    /// This route writes "Team Not Found" with capitals, unlike the member routes. After a failure
    /// the data is default(Team), whose strings are null, so the error has to be looked at first.
    /// </summary>
    public static async Task<DBResult<Team>> GetTeamInfoAsync(string? accessToken, TeamReadInfoRequest request) =>
        await Read(accessToken, TeamReadInfoURL, request,
            [("Invalid input", InvalidInput), ("Team Not Found", NotExistTeamID)],
            static (TeamReadInfoResponse reply) => ConvertTeamInfoResponseToTeam(reply));

    /// <summary>
    /// Two different reasons lead to InvalidInput, so a caller can't tell a wrong join type from
    /// other bad input. "already a registered member." means AlreadyExistUID here, but
    /// AlreadyHasJoinedTeam in UpdateTeamMemberRankAsync.
    /// </summary>
    public static async Task<DBResult> CreateTeamMemberAsync(string? accessToken, TeamMemberCreateRequest request) =>
        await Send(accessToken, TeamMemberCreateURL, request,
        [
            ("invalid input", InvalidInput),
            ("invalid type (Open or Private)", InvalidInput),
            ("team not found", NotExistTeamID),
            ("already a registered member.", AlreadyExistUID),
            ("x-consumer-username is null", NotExistUserID),
            ("There is a limit on the number of team members.", TeamIsFull),
            ("user is included in the blacklist.", KickedMemberID),
            ("user level smaller than the required level", LevelIsNotEnough),
            ("error in createMember", ServerError),
        ]);

    /// <summary>
    /// "user not found" has no full stop on this route, while DeleteTeamMemberAsync expects one.
    /// Sharing a row between the two would turn one of them into UnknownError.
    /// </summary>
    public static async Task<DBResult> UpdateTeamMemberScoreAsync(string? accessToken, TeamMemberScoreUpdateRequest request) =>
        await Send(accessToken, TeamMemberScoreUpdateURL, request,
        [
            ("invalid input", InvalidInput),
            ("team not found", NotExistTeamID),
            ("user not found", NotExistUserID),
            ("error in updateMemberScore", ServerError),
        ]);

    /// <summary>
    /// The longer "invalid input : ..." needs a row of its own, since the lookup compares whole
    /// texts and not beginnings. Both rows give InvalidInput.
    /// </summary>
    public static async Task<DBResult> UpdateTeamMemberRankAsync(string? accessToken, TeamMemberRankUpdateRequest request) =>
        await Send(accessToken, TeamMemberRankUpdateURL, request,
        [
            ("invalid input", InvalidInput),
            ("invalid input : Only Member or Co-Leader can be entered in the rank field", InvalidInput),
            ("not authorized", NoAuthority),
            ("team not found", NotExistTeamID),
            ("user not found", NotExistUserID),
            ("There is a limit on the number of team members.", TeamIsFull),
            ("not a member of the team.", UserNotJoinTeam),
            ("already a registered member.", AlreadyHasJoinedTeam),
            ("error in updateMemberRank", ServerError),
        ]);

    /// <summary>
    /// Only three reasons are told apart. "team not found", known to the score and rank updates,
    /// would come out as UnknownError here.
    /// </summary>
    public static async Task<DBResult> UpdateTeamMemberMetaDataAsync(string? accessToken, TeamMemberMetaDataUpdateRequest request) =>
        await Send(accessToken, TeamMemberMetaDataUpdateURL, request,
        [
            ("invalid input", InvalidInput),
            ("user not found", NotExistUserID),
            ("error in updateMemberMetaData", ServerError),
        ]);

    /// <summary>
    /// The reply itself is the data, without conversion. After a failure it is a new, empty
    /// response and not null, so its members can be read, but they say nothing about the team.
    /// </summary>
    public static async Task<DBResult<TeamMemberDeleteResponse>> DeleteTeamMemberAsync(
        string? accessToken, TeamMemberDeleteRequest request) =>
        await Read(accessToken, TeamMemberDeleteURL, request,
            [
                ("invalid input", InvalidInput),
                ("not authorized", NoAuthority),
                ("user not found.", NotExistUserID),
                ("error in deleteMember", ServerError),
                ("error in getTeamScoreByMembers", ServerError),
            ],
            static (TeamMemberDeleteResponse reply) => reply,
            new());

    /// <summary>
    /// Only the member part of the reply is converted. After a failure the data is
    /// default(TeamMember), whose Rank is None (0) and thus below Member, as for someone without a
    /// team.
    /// </summary>
    public static async Task<DBResult<TeamMember>> GetMyTeamMemberInfoAsync(string? accessToken, MyTeamMemberReadRequest request) =>
        await Read(accessToken, TeamMemberReadInfoURL, request,
            [
                ("invalid input", InvalidInput),
                ("user not found.", NotExistUserID),
                ("error in readMember", ServerError),
            ],
            static (TeamMemberReadInfoResponse reply) => ConvertTeamMemberDataToTeamMember(reply.member));

    /// <summary>
    /// The table has the same rows as that of ChangeLeaderAsync, but they are separate: a text
    /// changed for one route leaves the other as it was.
    /// </summary>
    public static async Task<DBResult> RefuseJoinAsync(string? accessToken, RefuseJoinRequest request) =>
        await Send(accessToken, TeamMemberRefuseJoinURL, request,
        [
            ("invalid input", InvalidInput),
            ("not authorized", NoAuthority),
            ("not awaiting user", NotAwaitingUser),
            ("server error", ServerError),
        ]);

    /// <summary>
    /// "user in team" is a failure here, so a user who already has a team gets AlreadyHasJoinedTeam
    /// and a default Team. A missing team has its own code, FirebaseTeamNotFound, and not the
    /// NotExistTeamID of GetTeamInfoAsync.
    /// </summary>
    public static async Task<DBResult<Team>> GetTeamByUIdAsync(string? accessToken, GetTeamByUIdRequest request) =>
        await Read(accessToken, TeamGetTeamByUIdURL, request,
            [
                ("Invalid input", InvalidInput),
                ("firebase team not found", FirebaseTeamNotFound),
                ("user in team", AlreadyHasJoinedTeam),
            ],
            static (TeamResponse reply) => ConvertTeamDataToTeam(reply.team));

    /// <summary>
    /// "not awaiting user" is a possible answer here too, and gives NotAwaitingUser as it does when
    /// a join is refused.
    /// </summary>
    public static async Task<DBResult> ChangeLeaderAsync(string? accessToken, TeamChangeLeaderRequest request) =>
        await Send(accessToken, TeamChangeLeaderURL, request,
        [
            ("invalid input", InvalidInput),
            ("not authorized", NoAuthority),
            ("not awaiting user", NotAwaitingUser),
            ("server error", ServerError),
        ]);
}
