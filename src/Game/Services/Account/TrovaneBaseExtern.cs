/*
 * Lets a module look up, log in, link and adopt accounts by a social type and id that it supplies
 * itself. The calls to the service share two steps: CanAsk turns away requests that can't be made,
 * and Accepted waits for the reply and turns errors and cancellation into null. Looking up or
 * logging in only returns a LoginInfo; the device changes its account when that is handed to
 * ReplaceCurrentUserInfoWithRequestedInfo.
 */
using ZelqPlatform.Trovane.DTO;

namespace ZelqPlatform.Trovane;

/// <summary>The account for modules that bring a social type and id of their own, without a bridge.</summary>
public static class TrovaneBaseExtern
{
    public sealed class LoginInfo
    {
        public string? userId = "";
        public string? password = "";
        public string? accessToken = "";

        public override string ToString() => $"userId:{userId}|password:{Secrets.Mask}|accessToken:{Secrets.Mask}";
    }

    /// <summary>Three empty texts before the first login.</summary>
    public static LoginInfo GetCurrentLoginInfo() => TrovaneHelper.Info is { } info
        ? new() { userId = info.userId, password = info.password, accessToken = TrovaneHelper.AccessToken }
        : new();

    /// <summary>Makes another account the device's.</summary>
    public static bool ReplaceCurrentUserInfoWithRequestedInfo(LoginInfo? info)
    {
        // The pattern also fails on null, so a missing or half-filled info leaves the current
        // account untouched.
        if (info is not { userId.Length: > 0, password.Length: > 0, accessToken.Length: > 0 })
            return false;
        TrovaneHelper.Info = new() { userId = info.userId, password = info.password };
        TrovaneHelper.AccessToken = info.accessToken;
        // Announced last, so that listeners find the new id and token already in place.
        TrovaneHelper.AnnounceAccountChange();
        return true;
    }

    /// <summary>The account that owns a social id, logged in; null when there is none.</summary>
    public static async Task<LoginInfo?> GetLinkedSocialInfoAsync(string socialType, string? socialId, CancellationToken token = default) =>
        (await FindLinkedSocialInfoAsync(socialType, socialId, token)).Owner;

    /// <summary>Tells "there is none" from "nobody has answered".</summary>
    internal static async Task<(LoginInfo? Owner, bool IsAnswered)> FindLinkedSocialInfoAsync(
        string socialType, string? socialId, CancellationToken token)
    {
        if (!CanAsk(socialId, token))
            return (null, false);
        var asked = Backend.GetSocialId(TrovaneHelper.AccessToken, new GetSocialIdParam(socialType, socialId));
        // The task is kept because Accepted gives null for a refusal, a network error and a
        // cancellation alike. Only a ServerError counts as the answer "there is none". After a
        // cancellation the call may still be running, so its completion is checked before Result
        // is read, which would block otherwise.
        if (await Accepted(asked, token) is not { } owner)
            return (null, asked.IsCompletedSuccessfully && asked.Result.error == KestromCommon.ErrorCode.ServerError);
        var login = await LoginWithRequestedInfoAsync(owner.userId, owner.password, token);
        // An owner was found but couldn't be logged in: this counts as unanswered, so that nobody
        // takes the social id for a free one.
        return (login, login is not null);
    }

    public static async Task<bool> LinkSocialInfoToServerAsync(string socialType, string? socialId, CancellationToken token = default) =>
        CanAsk(socialId, token)
        && await Accepted(
            Backend.LinkSocialId(TrovaneHelper.AccessToken, new LinkSocialIdParam(socialType, socialId, "")), token) is not null;

    /// <summary>Changes nothing on the device.</summary>
    public static async Task<LoginInfo?> LoginWithRequestedInfoAsync(string? userId, string? password, CancellationToken token = default)
    {
        // The password takes the place of the secret in CanAsk, so an empty one is turned away
        // without a request.
        if (string.IsNullOrEmpty(userId) || !CanAsk(password, token))
            return null;
        var reply = await Accepted(Backend.Login(new LoginParam(userId, password)), token);
        return reply is null ? null : new() { userId = userId, password = password, accessToken = reply.accessToken };
    }

    static bool CanAsk(string? secret, CancellationToken token) =>
        !string.IsNullOrEmpty(secret) && !token.IsCancellationRequested && TrovaneHelper.IsReady;

    /// <summary>The reply of a call that succeeded before the caller gave up.</summary>
    static async Task<T?> Accepted<T>(Task<KestromCommon.Result<T>> call, CancellationToken token) where T : class
    {
        try
        {
            // The token ends only the waiting. The call was started without it, so a link may
            // still be made on the server after the caller has got null.
            var result = await call.Until(token);
            return result.HasError() ? null : result.data;
        }
        catch (OperationCanceledException exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            return null;
        }
    }
}
