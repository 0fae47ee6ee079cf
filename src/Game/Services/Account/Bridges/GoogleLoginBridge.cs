/*
 * Signs the player in with Google and keeps the e-mail and id in Secrets, so that a later Login
 * answers without asking Google. Login parks its callback in loginCallback and starts GoogleAuth;
 * OnSignIn stores the user and then calls back. Reset drops the stored sign-in, and Logout revokes
 * the access as well.
 */
using Orbolo.Device.SignIn;

namespace ZelqPlatform.Trovane;

public sealed class GoogleLoginBridge : LoginBridge
{
    public sealed class LoginInfo
    {
        public string? email, id, idToken, serverAuthCode, displayName;
    }

    const string InfoKey = "GO_LB_INFO";

    readonly GoogleAuth GoogleAuth = new();
    Action<bool>? loginCallback;
    LoginInfo? info;

    public override string BridgeName { get; set; } = "GOOGLE";
    public override bool IsReady => true;
    public override bool IsCurrentPlatformSupported => true;
    public override TYPE Type => TYPE.GOOGLE;

    public override string? UniqueId
    {
        get
        {
            if (Info is null)
                ZelqLogger.Log("GoogleLoginBridge's Info is null !!");
            return Info?.id;
        }
    }

    /// <summary>
    /// Loaded at first use and kept, so Reset must empty both the field and the store.
    /// </summary>
    LoginInfo? Info => info ??= Secrets.Load<LoginInfo>(InfoKey);

    public override void Login(Action<bool>? callback)
    {
        Assertion.Check(callback is not null, "callback is null");
        // With a stored sign-in the callback runs before Login returns.
        if (Info is not null)
        {
            callback?.Invoke(true);
            return;
        }
        loginCallback = callback;
        GoogleAuth.SignIn(OnSignIn, caching: true);
    }

    public override void Logout()
    {
        ZelqLogger.Log("GoogleLoginBridge :: Logout !!");
        Reset();
        GoogleAuth.SignOut(revokeAccessToken: true);
    }

    public override void Reset()
    {
        ZelqLogger.Log("GoogleLoginBridge :: Reset");
        info = null;
        Forget(InfoKey, "Remove GoogleLoginBridge Info");
    }

    void OnSignIn(bool success, string? error, OpenIdUserInfo? userInfo)
    {
        if (success && userInfo is not null)
        {
            // The name is half of what the id is made of.
            ZelqLogger.Log("GoogleSignIn::UserInfo::sub " + Secrets.Mask);
            ZelqLogger.Log("GoogleSignIn::UserInfo::email " + Secrets.Mask);
            ZelqLogger.Log("GoogleSignIn::UserInfo::picture " + userInfo.picture);
            ZelqLogger.Log("GoogleSignIn::UserInfo::name " + Secrets.Mask);
            ZelqLogger.Log($"GoogleSignIn::UserInfo::email_verified {userInfo.email_verified}");
            ZelqLogger.Log("GoogleSignIn::UserInfo::locale " + userInfo.locale);
            // Stored before the callback runs, so UniqueId is ready for it. The other fields of
            // LoginInfo stay null.
            Secrets.Store(InfoKey, info = new() { email = userInfo.email, id = userInfo.sub });
        }
        // Taken out before the call, so that a callback which starts a new Login doesn't lose its
        // own.
        var callback = loginCallback;
        loginCallback = null;
        // Success without user info is reported as false, since there is no id to store.
        callback?.Invoke(success && userInfo is not null);
    }
}
