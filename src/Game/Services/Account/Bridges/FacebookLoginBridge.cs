/*
 * Signs the player in with Facebook and keeps token, user id and picture in Secrets, from where a
 * later Login answers without the network. Login takes one of two ways, depending on the tracking
 * status; the callbacks of both pass IsLoginResultError, fetch the picture or the profile, and end
 * in Finish. When the app resumes during a sign-in, HandleAppPause starts a wait that can fail it
 * first. OnCompleteWithResult is where these paths meet: it hands the result to the stored
 * callback and closes the sign-in.
 */
using System.Globalization;
using Orbolo.Device.SignIn;
using SignInAnswer = Orbolo.Device.SignIn.LoginResult;

namespace ZelqPlatform.Trovane;

/// <summary>A sign-in ends once: by the network's answer, or three seconds after the player came back without one.</summary>
public sealed class FacebookLoginBridge : LoginBridge, IApplicationEventListener
{
    public sealed class LoginInfo
    {
        public string? token, userId, picture;
    }

    const string InfoKey = "FB_LB_INFO", PictureQuery = "me/picture?type=normal&redirect=false",
        FriendsQuery = "/me/friends?fields=id,name";
    const int ChecksAfterResume = 3;

    static readonly string[] permissions = ["public_profile", "email"];

    LoginInfo? info;
    /// <summary>
    /// The first flag is true from Login until a result is handed out; the second is false from the
    /// request until the network's sign-in answer. Between that answer and the profile's, both are
    /// true.
    /// </summary>
    bool isProcessingLogin, isCompleteFacebookLoginCallback = true;
    ATTrackingAuthorizationStatus authorizingStatus;
    Action<bool>? OnCompleteLogin;

    /// <summary>
    /// Without this registration HandleAppPause wouldn't be called, and a sign-in left without an
    /// answer would stay open.
    /// </summary>
    public FacebookLoginBridge() => ApplicationEventHelper.AddListener(this);

    public override string BridgeName { get; set; } = "FACEBOOK";
    public override bool IsReady => FB.IsInitialized;
    public override bool IsCurrentPlatformSupported => true;
    public override TYPE Type => TYPE.FACEBOOK;
    public int callbackOrder => 0;

    public override string? UniqueId
    {
        get
        {
            if (Info is null)
                Log("FacebookLoginBridge's Info is null !!");
            return Info?.userId;
        }
    }

    /// <summary>
    /// Read from the store at first use, then kept. While nothing is found, the next use looks
    /// again.
    /// </summary>
    LoginInfo? Info => info ??= Secrets.Load<LoginInfo>(InfoKey);

    public override void Login(Action<bool>? callback)
    {
        OnCompleteLogin = callback;
        isProcessingLogin = true;
        if (Info is not null)
        {
            // A stored sign-in counts as success: the callback runs before Login returns, and
            // Facebook isn't asked.
            OnCompleteWithResult(true);
            return;
        }
        // Must come before the request, because the answer sets it back to true.
        isCompleteFacebookLoginCallback = false;
        // Kept in a field because GetFriends chooses between the same two ways by it.
        authorizingStatus = ATTChecker.GetAuthorizationStatus();
        if (authorizingStatus == ATTrackingAuthorizationStatus.AUTHORIZED)
            FB.LogInWithReadPermissions(permissions, FacebookLoginCallbackWithATT);
        else
            FB.Mobile.LoginWithTrackingPreference(LoginTracking.LIMITED, permissions, nonce: null, FacebookLoginCallbackWithoutATT);
        Log("Users AdvertisingID :: " + ATTChecker.GetIdentifierForAdvertising());
    }

    public override void Logout()
    {
        ZelqLogger.Log("FacebookLoginBridge :: Logout !!");
        Reset();
        FB.LogOut();
    }

    public override void Reset()
    {
        ZelqLogger.Log("FacebookLoginBridge :: Reset");
        // Field and store must both be emptied; with either left, Info would still find the old
        // sign-in and Login would answer true.
        info = null;
        Forget(InfoKey, "Remove FacebookLoginBridge Info");
    }

    /// <summary>Calls back once, after the answer, with an entry "key : value" for each fact about each friend.</summary>
    public override void GetFriends(Action<List<string>>? callback)
    {
        // Without a session the callback gets an empty list at once, and nothing is sent.
        if (!FB.IsLoggedIn)
            callback?.Invoke([]);
        else if (authorizingStatus == ATTrackingAuthorizationStatus.AUTHORIZED)
            FB.API(FriendsQuery, answer => callback?.Invoke(ReadFriends(answer, $"FB.API :: {FriendsQuery}")));
        else
            FB.Mobile.CurrentProfile(answer => callback?.Invoke(ReadFriends(answer, "FB.CurrentProfile")));
    }

    public void HandleAppPause(bool paused)
    {
        // Leaving the app starts nothing; coming back with a sign-in open starts the countdown.
        if (!paused && isProcessingLogin)
            WaitAndHandleLoginResult().Forget();
    }

    void FacebookLoginCallbackWithATT(SignInAnswer? answer)
    {
        Log("call FacebookLoginCallbackWithATT !!");
        var token = answer?.AccessToken;
        if (IsLoginResultError(answer, token, token?.ExpirationTime.ToString(CultureInfo.InvariantCulture)))
            return;
        FB.API(PictureQuery, picture =>
        {
            // A missing address leaves the picture null and doesn't fail the sign-in. An error in
            // the answer does, as Finish checks it.
            picture.ResultDictionary.TryGetValue("data", out var data);
            var url = data is IDictionary<string, object> fields && fields.TryGetValue("url", out var value) ? value as string : null;
            Finish(picture, $"FB.API :: {PictureQuery}", new() { token = token!.TokenString, userId = token.UserId, picture = url });
        });
    }

    void FacebookLoginCallbackWithoutATT(SignInAnswer? answer)
    {
        Log("call FacebookLoginCallbackWithoutATT !!");
        var token = answer?.AuthenticationToken;
        if (IsLoginResultError(answer, token, token?.Nonce))
            return;
        FB.Mobile.CurrentProfile(profile => Finish(
            profile, "CurrentProfile", new()
            {
                token = token!.TokenString,
                userId = profile.CurrentProfile?.UserID,
                picture = profile.CurrentProfile?.ImageURL,
            }));
    }

    /// <summary>
    /// True means that the caller must stop: either the sign-in was already closed, or it is closed
    /// here with false. False guarantees a token, on which the callers' "token!" relies.
    /// </summary>
    bool IsLoginResultError<T>(SignInAnswer? answer, T? token, string? details) where T : class
    {
        isCompleteFacebookLoginCallback = true;
        // After a time-out the caller has had its false, so a late answer is dropped and nothing
        // of it is stored.
        if (!isProcessingLogin)
        {
            Log("FacebookLoginCallback :: has already failed by timeout");
            return true;
        }
        if (token is not null)
            Log($"{typeof(T).Name} : {details}");
        if (token is not null && FB.IsLoggedIn)
            return false;
        OnCompleteWithResult(false);
        // An answer without a token is logged as such; a null answer, or a token without a
        // session, is logged as cancelled.
        Log(answer is not null && token is null ? $"result.{typeof(T).Name} is NULL" : "User cancelled login");
        return true;
    }

    void Finish(SocialResult answer, string question, LoginInfo signedIn)
    {
        var isGood = !HasError(answer, question);
        if (isGood)
        {
            Log("FacebookLoginBridge _ UserId : " + Secrets.Mask);
            // Stored before the callback runs, so that the callback can already read UniqueId.
            Secrets.Store(InfoKey, info = signedIn);
        }
        OnCompleteWithResult(isGood);
    }

    int OnCompleteWithResult(bool result)
    {
        Log($"OnCompleteWithResult !! : {result}");
        // The state is cleared before the call, because the callback may start another Login,
        // whose callback and flag would otherwise be wiped.
        var callback = OnCompleteLogin;
        OnCompleteLogin = null;
        isProcessingLogin = false;
        callback?.Invoke(result);
        return ZelqConstants.Success;
    }

    async Task<int> WaitAndHandleLoginResult()
    {
        Log("WaitAndHandleLoginResult");
        // Looks once a second. An answer after 1.5 seconds is seen at second 2 and ends the loop
        // quietly; with none, the third wait ends in failure.
        for (var checks = 1; !isCompleteFacebookLoginCallback; checks++)
        {
            await Wait.Seconds(1);
            if (checks < ChecksAfterResume)
                continue;
            ZelqLogger.Log("--------------------- TrovaneFacebook :: WaitAndHandleLoginResult : timeout !! call fail callback");
            OnCompleteWithResult(false);
            break;
        }
        Log("WaitAndHandleLoginResult :: wait complete");
        return ZelqConstants.Success;
    }

    /// <summary>Friends' ids open their accounts, so the answer stays out of the log.</summary>
    static List<string> ReadFriends(SocialResult answer, string question)
    {
        // An error, a missing "data" or one of another shape gives an empty list, not null.
        if (HasError(answer, question) || !answer.ResultDictionary.TryGetValue("data", out var data)
            || data is not IEnumerable<object> friends)
            return [];
        // The entries are flat: a friend with id 7 and name Ann becomes "id : 7" and "name : Ann",
        // with nothing to mark where the next friend begins.
        return [.. friends.OfType<IDictionary<string, object>>()
            .SelectMany(static friend => friend)
            .Select(static fact => $"{fact.Key} : {fact.Value}")];
    }

    static bool HasError(SocialResult answer, string question)
    {
        if (string.IsNullOrEmpty(answer.Error))
            return false;
        ZelqLogger.LogWarning($"TrovaneFacebook :: {question} error : {answer.Error}");
        return true;
    }

    static void Log(string line) => ZelqLogger.Log("TrovaneFacebook :: " + line);
}
