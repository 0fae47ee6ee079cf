using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using ZelqPlatform.Band.Database.ZelquarServer.CustomConverter;

namespace ZelqPlatform.Band.Database.ZelquarServer;

// The way of every call. Without a usable reply it gives an empty one, whose reason fits nothing.
static partial class ZelqTeamServerConnector
{
    const string ResponseSuccess = "success";
    const string TokenMask = "***";

    static readonly float TimeoutSec = BandConfig.TimeOutSecond;
    static readonly string? ServerUrl = BandConfig.BandUrl;
    static readonly JsonSerializerSettings SerializerSettings = Json.Verbatim.Settings(new TeamMemberDeleteResponseConverter());

    static async Task<T> Call<T>(string? accessToken, string apiUrl, object request, [CallerMemberName] string operation = "")
        where T : Response, new()
    {
        try
        {
            return await CallRestApi<T>(accessToken, apiUrl, request) ?? new();
        }
        catch (OperationCanceledException exception)
        {
            ZelqLogger.LogWarning($"ZelqTeamServerConnector :: {operation} :: error:{exception.Message}");
            return new();
        }
    }

    static async Task<T?> CallRestApi<T>(string? accessToken, string apiUrl, object requestObject) where T : Response
    {
        if (!TrovaneHelper.IsReady)
            return null;
        Assertion.Check(!string.IsNullOrEmpty(accessToken), "ZelqTeamServerConnector :: CallRestApi :: accessToken is null or empty");
        var body = Json.Default.Write(requestObject);
        await MainThread.Switch();

        var prefix = "ZelqTeamServerConnector :: CallRestApi :: apiUrl:" + apiUrl;
        ZelqLogger.Log($"{prefix}, request: {(string.IsNullOrEmpty(accessToken) ? body : body.Replace(accessToken, TokenMask))}");
        var reply = await RestReply.Post(apiUrl, body, TimeoutSec, new BackendRequestHeader(accessToken).Headers);
        ZelqLogger.Log($"{prefix}, response: {reply.Text}");
        if (reply.EndSessionIfExpired())
            return null;
        if (!string.IsNullOrWhiteSpace(reply.Error.text) || string.IsNullOrWhiteSpace(reply.Text))
        {
            ZelqLogger.LogWarning($"{prefix}, error.text : {reply.Error.text}");
            ZelqLogger.LogWarning($"{prefix}, resultString : {reply.Text}");
            return null;
        }

        try
        {
            var record = JsonConvert.DeserializeObject<T>(reply.Text, SerializerSettings);
            ZelqLogger.Log($"{prefix}, deserialize success : {record}");
            return record;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning($"{prefix}, deserialize fail : {exception.Message}");
            return null;
        }
    }

    static T Logged<T>(T result, [CallerMemberName] string operation = "")
    {
        ZelqLogger.Log($"ZelqTeamServerConnector :: {operation} :: result:{result}");
        return result;
    }
}
