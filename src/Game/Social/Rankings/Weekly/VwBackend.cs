/*
 * Turns each call of the weekly derby into one JSON POST, and its reply into a Result. The public
 * methods build a request record and hand it to Call, directly or through CallForGroup; Call adds
 * the address and the device id, and CallRestApi posts the request and sorts the reply into an
 * error or data. Read decodes the body and then looks at the service's own verdict. The object
 * holds only the address and the timeout, both fixed at construction.
 */
namespace ZelqPlatform.VantrelWeekly;

/// <summary>
/// The calls of the derby's service. Nothing is checked or tried again here; what is thrown reaches the helper's boundary.
/// </summary>
[NonTryCatchable]
sealed class VwBackend(string url, float timeout)
{
    const int ServiceUnavailableStatus = 503;

    readonly string serverUrl = url;
    readonly float timeoutSec = timeout;

    static string DeviceId
    {
        get
        {
            // PrepareDeviceId has to run before DeviceId is read; doing both here keeps that order
            // for each request.
            VantrelHelper.PrepareDeviceId();
            return VantrelHelper.DeviceId;
        }
    }

    public Task<Result<VantrelWeeklyGroupData>> RegisterAsync(string rankingId, string name) =>
        CallForGroup<VwRegisterResponse>("/register", new VwRegisterRequest(rankingId, name));

    public async Task<Result<VantrelWeeklyRankingAndGroupData>> GetRankingAndUserGroupAsync(bool isLastSeason)
    {
        var request = new VwGetRankingAndUserGroupRequest(isLastSeason);
        var result = await Call<VwGetRankingAndUserGroupResponse>("/GetRankingAndUserGroup", request);
        // A failed call has null data, so both parts are null then, though the object around them
        // is not.
        return result.ChangeType(new VantrelWeeklyRankingAndGroupData
        {
            rankingData = result.data?.ranking,
            groupData = result.data?.group,
        });
    }

    public Task<Result<VantrelWeeklyGroupData>> UpdateGroupLeaderBoardAsync(
        string rankingId, string? name, int score, Dictionary<string, string>? metaData) =>
        CallForGroup<VwUpdateGroupLeaderBoardResponse>(
            "/updateGroupLeaderBoard", new VwUpdateGroupLeaderBoardRequest(rankingId, score, metaData, name));

    public Task<Result<VantrelWeeklyGroupData>> GetMyGroupAsync(string rankingId) =>
        CallForGroup<VwGetMyGroupResponse>("/GetMyGroup", new VwGetMyGroupRequest(rankingId));

    public async Task<Result<VantrelWeeklyRankingResultData>> GetRewardsAsync()
    {
        var result = await Call<VwGetRewardsResponse>("/GetRewards", new VwGetRewardsRequest());
        return result.ChangeType(new VantrelWeeklyRankingResultData
        {
            rewardDataList = result.data?.rewards,
            groupDataList = result.data?.groups,
        });
    }

    public async Task<Result> ReceiveRewardsAsync(List<string> rankingIds) =>
        await Call<VwReceiveRewardsResponse>("/ReceiveRewards", new VwReceiveRewardsRequest(rankingIds));

    public async Task<Result> UpdateDeviceIdAsync() =>
        await Call<VwUpdateDeviceIdResponse>("/UpdateDeviceId", new VwUpdateDeviceIdRequest());

    async Task<Result<VantrelWeeklyGroupData>> CallForGroup<T>(string path, VwRequest request) where T : VwGroupResponse
    {
        var result = await Call<T>(path, request);
        return result.ChangeType(result.data?.group);
    }

    /// <summary>
    /// The path is appended as it stands, so the address must not end in a slash. The copy keeps
    /// the record's runtime type, and with it the members of the derived request; the instance
    /// passed in stays unchanged.
    /// </summary>
    Task<Result<T>> Call<T>(string path, VwRequest request) where T : VwResponse =>
        CallRestApi<T>(serverUrl + path, request with { deviceId = DeviceId });

    async Task<Result<T>> CallRestApi<T>(string apiUrl, VwRequest request) where T : VwResponse
    {
        VwLogger.Log($"VwBackend.CallRestApi::Called/url:{apiUrl}");
        var reply = await RestReply.Post(
            apiUrl, Json.Default.Write(request), timeoutSec, new BackendRequestHeader(TrovaneHelper.AccessToken).Headers);
        var hasError = !string.IsNullOrEmpty(reply.Error.text);
        VwLogger.Log($"VwBackend.CallRestApi::Respond/hasError:{hasError}");
        // Tested before the error text, so that a 503 which also carries a text is reported as
        // ServiceUnavailable, not as NetworkError.
        if (reply.Error.responseCode == ServiceUnavailableStatus)
        {
            VwLogger.Log($"VwBackend.CallRestApi::ServiceUnavailable/url:{apiUrl}");
            return new(ErrorCode.ServiceUnavailable, "service unavailable", null);
        }
        if (hasError)
            return new(ErrorCode.NetworkError, reply.Error.text, null);
        if (string.IsNullOrEmpty(reply.Text))
            return new(ErrorCode.NetworkError, "result string is empty", null);
        if (!reply.SaysSessionExpired)
            return Read<T>(reply.Text);
        TrovaneHelper.SetSessionExpire();
        return new(ErrorCode.ServerError, "session expired", null);
    }

    /// <summary>
    /// A body that fails validation is never parsed, and a single noted error rejects the whole
    /// reply even if an object came back. An unreadable group entry is no such error: the converter
    /// catches its exception and leaves a null in its place.
    /// </summary>
    internal static Result<T> Read<T>(string body) where T : VwResponse
    {
        List<string> errors = [];
        var response = JsonValidator.Validate(body) ? Json.Verbatim.ReadOn<T>(body, errors, new VwLeaderboardDataConverter()) : null;
        if (response is null || errors.Count > 0)
            return new(ErrorCode.DeserializeFailed, string.Join('\n', errors), null);
        // A well-formed reply can still be a refusal; the service's reason then becomes the
        // message.
        return IsSuccess(response) ? new(response) : new(ErrorCode.ServerError, response.reason, null);
    }

    static bool IsSuccess(VwResponse reply) => reply.result == ServiceReply.Success;
}
