/*
 * Holds the addresses of the account service and turns its operations into typed calls. A method
 * of Backend joins a root address with a path, checks its input and hands over to Call, which
 * either refuses with InvalidInput or sends through one shared KestromBackend. Bad input thus
 * comes back as a Result, like a failure of the network. The configuration must be loaded before
 * the first call, because the addresses are read then and kept.
 */
using ZelqPlatform.KestromConfig;
using ZelqPlatform.Trovane.DTO;
using ZelqPlatform.Trovane.KestromCommon;

namespace ZelqPlatform.Trovane;

/// <summary>Where the two sides of the account service are.</summary>
public sealed class TrovaneConfig() : ServiceConfig<TrovaneConfig>(ConfigKey.Trovane)
{
    public string? loginUrl;
    public string? socialUrl;

    /// <summary>
    /// Null while there is no configuration.
    /// </summary>
    public static string? LoginUrl => Config?.loginUrl;
    public static string? SocialUrl => Config?.socialUrl;

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}

/// <summary>The calls of the account service. Addresses and time-out are taken at the first call and kept.</summary>
public static class Backend
{
    /// <summary>
    /// Checked turns null into an empty text, and that is kept too: a call made before the
    /// configuration is loaded fixes the empty address for the rest of the run.
    /// </summary>
    static string LoginApiRootUrl => field ??= Checked(TrovaneConfig.LoginUrl, "TrovaneHelper::Backend.LoginApiRootUrl is null or empty");
    static string SocialApiRootUrl =>
        field ??= Checked(TrovaneConfig.SocialUrl, "TrovaneHelper::Backend.SocialApiRootUrl is null or empty");
    static KestromBackend KestromBackend => field ??= new("TrovaneHelper", TrovaneConfig.TimeOutSec);

    /// <summary>
    /// Needs neither token nor body, so there is nothing to check and it skips Call.
    /// </summary>
    public static Task<Result<CreateIdResponse>> CreateId() =>
        KestromBackend.CallRestApi<CreateIdResponse>(LoginApiRootUrl + "/auth/CreateId", null, null);

    public static Task<Result<LoginResponse>> Login(LoginParam? param) =>
        Call<LoginResponse>(LoginApiRootUrl + "/auth/Login", param, null, NeedParam(param, "TrovaneHelper::Backend.Login param is null"));

    /// <summary>
    /// The empty text means a request without a body.
    /// </summary>
    public static Task<Result<DeleteIdResponse>> DeleteId(string? accessToken) =>
        Call<DeleteIdResponse>(LoginApiRootUrl + "/DeleteId", "", accessToken,
            NeedToken(accessToken, "TrovaneHelper::Backend.DeleteId accessToken is null or empty"));

    /// <summary>
    /// The token is checked first, and "??" skips the second check once the first has refused. With
    /// both missing, the caller reads "accessToken is null or empty" and one assertion is raised.
    /// </summary>
    public static Task<Result<GetSocialIdResponse>> GetSocialId(string? accessToken, GetSocialIdParam? param) =>
        Call<GetSocialIdResponse>(SocialApiRootUrl + "/GetSocialId", param, accessToken,
            NeedToken(accessToken, "TrovaneHelper::Backend.GetSocialId accessToken is null or empty")
            ?? NeedParam(param, "TrovaneHelper::Backend.GetSocialId param instance is null"));

    public static Task<Result<LinkSocialIdResponse>> LinkSocialId(string? accessToken, LinkSocialIdParam? param) =>
        Call<LinkSocialIdResponse>(SocialApiRootUrl + "/LinkSocialId", param, accessToken,
            NeedToken(accessToken, "TrovaneHelper::Backend.LinkSocialId accessToken is null or empty")
            ?? NeedParam(param, "TrovaneHelper::Backend.LinkSocialId param instance is null"));

    public static Task<Result<UnlinkSocialIdResponse>> UnlinkSocialId(string? accessToken, UnlinkSocialIdParam? param) =>
        Call<UnlinkSocialIdResponse>(SocialApiRootUrl + "/UnlinkSocialId", param, accessToken,
            NeedToken(accessToken, "TrovaneHelper::Backend.UnlinkSocialId accessToken is null or empty")
            ?? NeedParam(param, "TrovaneHelper::Backend.UnlinkSocialId param is null"));

    /// <summary>
    /// Reads address and time-out anew at each use, unlike the calls above, which keep theirs.
    /// </summary>
    public static Task<Result<bool>> CheckNetwork() => KestromBackend.CheckNetwork(TrovaneConfig.TimeOutSec);

    /// <param name="refusal">What is wrong with the input; nothing is sent then.</param>
    static async Task<Result<T>> Call<T>(string url, object? request, string? token, string? refusal) where T : KestromResponse, new() =>
        refusal is null ? await KestromBackend.CallRestApi<T>(url, request, token) : new(ErrorCode.InvalidInput, refusal, null);

    /// <summary>
    /// Null means that the input is good, which Call takes as leave to send. The assertion names
    /// the method for the developer; the returned text goes to the caller in the Result.
    /// </summary>
    static string? NeedToken(string? accessToken, string assertion) =>
        Assertion.Check(!string.IsNullOrEmpty(accessToken), assertion) == ZelqConstants.Success ? null : "accessToken is null or empty";

    static string? NeedParam(object? param, string assertion) =>
        Assertion.Check(param is not null, assertion) == ZelqConstants.Success ? null : "param is null";

    static string Checked(string? url, string assertion)
    {
        Assertion.Check(!string.IsNullOrEmpty(url), assertion);
        return url ?? "";
    }
}
