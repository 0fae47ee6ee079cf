namespace Orbolo.Device.SignIn;

public enum LoginTracking { ENABLED, LIMITED }

public sealed record AccessToken(string TokenString, DateTime ExpirationTime, string UserId);

public sealed record AuthenticationToken(string TokenString, string? Nonce);

public sealed record SocialProfile(string UserID, string? ImageURL);

/// <summary>An answer of the social network.</summary>
public record SocialResult
{
    public string? Error { get; init; }

    public string RawResult { get; init; } = "{}";

    /// <summary>Objects in it are dictionaries like this one, arrays are lists of objects.</summary>
    public IDictionary<string, object> ResultDictionary { get; init; } = new Dictionary<string, object>();
}

/// <summary>Without tokens when the player has cancelled.</summary>
public sealed record LoginResult(AccessToken? AccessToken, AuthenticationToken? AuthenticationToken) : SocialResult;

public sealed record ProfileResult(SocialProfile? CurrentProfile) : SocialResult;

/// <summary>The social network. Its players have no pictures and no friends. Tests steer it through <see cref="SocialSignIn"/>.</summary>
public static class FB
{
    const string Service = "FACEBOOK", NotSignedIn = "Nobody is signed in.";

    static SignedIn? account;

    public static bool IsInitialized { get; private set; }

    public static bool IsLoggedIn => account is not null;

    static StandIn StandIn => SocialSignIn.StandIn;

    public static void Init(Action? onInitComplete = null, Action<bool>? onHide = null, string? authResponse = null)
    {
        StandIn.Record(nameof(Init));
        StandIn.Answer(() =>
        {
            IsInitialized = true;
            onInitComplete?.Invoke();
        });
    }

    public static void ActivateApp() => StandIn.Record(nameof(ActivateApp));

    public static void LogInWithReadPermissions(IEnumerable<string> permissions, Action<LoginResult?> callback)
    {
        StandIn.Record(nameof(LogInWithReadPermissions), permissions);
        LogIn(callback, id => new(new(NewToken(), Time.UtcNow.AddDays(60), id), null));
    }

    public static void LogOut()
    {
        StandIn.Record(nameof(LogOut));
        // Takes effect at once, so a query that is still waiting for its answer gets the error.
        account = null;
    }

    /// <summary>Gets the player's picture or friends.</summary>
    public static void API(string query, Action<SocialResult> callback)
    {
        StandIn.Record(nameof(API), query);
        // Every query without this word counts as one for friends and gets an empty list.
        var isPicture = query.Contains("picture");
        object data = isPicture ? new Dictionary<string, object> { ["url"] = "" } : new List<object>();
        StandIn.Answer(() => callback(!IsLoggedIn || StandIn.Fails ? new() { Error = NotSignedIn } : new()
        {
            RawResult = isPicture ? """{"data":{"url":""}}""" : """{"data":[]}""",
            ResultDictionary = new Dictionary<string, object> { ["data"] = data },
        }));
    }

    static void LogIn(Action<LoginResult?> callback, Func<string, LoginResult> success) => SocialSignIn.Ask(Service, (signedIn, error) =>
    {
        // Stored before the callback, so IsLoggedIn is already right inside it. Cancelling or
        // failing stores null and so ends an earlier sign-in too; Error is null after a cancel and
        // set after a failure.
        account = signedIn;
        callback(signedIn is null ? new(null, null) { Error = error } : success(signedIn.Id));
    }).Forget();

    /// <summary>
    /// Random at each call, unlike the account's id, which stays the same for the same name and
    /// pass phrase.
    /// </summary>
    static string NewToken() => Guid.NewGuid().ToString("N");

    public static class Mobile
    {
        public static void SetDataProcessingOptions(IEnumerable<string> options, int country, int state) =>
            StandIn.Record(nameof(SetDataProcessingOptions), options, country, state);

        public static void LoginWithTrackingPreference(LoginTracking tracking, IEnumerable<string> permissions, string? nonce,
            Action<LoginResult?> callback)
        {
            StandIn.Record(nameof(LoginWithTrackingPreference), tracking, permissions);
            // The result has no user id and no access token, so the caller learns the id from
            // CurrentProfile. The nonce returns unchanged inside the token.
            LogIn(callback, _ => new(null, new(NewToken(), nonce)));
        }

        public static void CurrentProfile(Action<ProfileResult> callback)
        {
            StandIn.Record(nameof(CurrentProfile));
            StandIn.Answer(() => callback(account is null || StandIn.Fails
                ? new(null) { Error = NotSignedIn }
                : new(new SocialProfile(account.Id, ""))));
        }
    }
}
