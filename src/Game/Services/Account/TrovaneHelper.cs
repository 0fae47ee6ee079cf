namespace ZelqPlatform.Trovane;

/// <summary>
/// The player's account. The game logs in by itself at every start, and makes the account at the first.
/// Back-end clients await <see cref="WaitReady"/>, or test <see cref="IsReady"/>, before they ask anything.
/// </summary>
public static partial class TrovaneHelper
{
    public const string TROVANE_USER_ID_KEY = "trovane_user_id";
    public const string TROVANE_FAIL_USER_ID_KEY = "trovane_fail_user_id";

    internal const string LoginInfoKey = "TROVANE_LOGIN_INFO";
    const string LoggedInTypeKey = "LH_LOGGEDIN_TYPE", LeftAccountKey = "TROVANE_LEFT_ACCOUNT", LeftSignInKey = "TROVANE_LEFT_SIGN_IN";

    static readonly Dictionary<LoginBridge.TYPE, LoginBridge> loginBridges = [];
    static IDuplicateLoginResolver? duplicateLoginResolver;
    static LoginState currentState = LoginState.TryConnect;
    static LoginInfo? info;

    /// <summary>What the service gave to log in with.</summary>
    public sealed class LoginInfo
    {
        public string? userId;
        public string? password;
    }

    public static event Action? OnBeforeInit;

    /// <summary>The login of a start has ended, well or not.</summary>
    public static event Action<LoginResult, LoginBridge.TYPE>? OnCompleteInit;

    public static event Action<LoginResult, LoginBridge.TYPE>? OnCompleteSocialLogin;
    public static event Action? OnCompleteSocialLogout;
    public static event Action? OnSessionExpired;
    public static event Action<bool, ResolveDuplicateLoginResult>? OnCompleteResolveDuplicateLogin;

    public static string? OnCompleteInitFailReason { get; private set; }
    public static string? OnCompleteSocialLoginFailReason { get; private set; }
    public static string? OnCompleteResolveDuplicateLoginFailReason { get; private set; }

    /// <summary>Never stored.</summary>
    public static string? AccessToken { get; set; }

    public static bool IsInitFinished { get; set; }
    public static bool IsInitFailedByServiceUnavailable { get; set; }

    /// <summary>The other account of a duplicate login.</summary>
    public static LoginInfo? ServerInfo { get; set; }

    public static string? ServerAccessToken { get; set; }

    /// <summary>As the last login told them, expired or not.</summary>
    public static BanRestriction[] BanInfos { get; set; } = [];

    public static bool IsBanned => BanInfos.Length > 0;
    public static bool IsReady => currentState == LoginState.Connected && !string.IsNullOrEmpty(AccessToken);
    public static bool IsReadyToSocialLogin => IsReady && !IsSocialLoggedIn;
    public static bool IsSocialLoggedIn => LoggedInType != LoginBridge.TYPE.NONE;

    public static string IsReadyFalseReason =>
        currentState != LoginState.Connected ? $"CurrentState ( {currentState} ) is not connected"
        : string.IsNullOrEmpty(AccessToken) ? "AccessToken is null or empty"
        : "";

    /// <summary>A server is under maintenance.</summary>
    public static bool IsServiceUnavailable => WebRequestHelper.IsServiceUnavailable();

    public static DateTime? ServiceUnavailableUntilUtc => WebRequestHelper.GetServiceUnavailableUntilUtc();
    public static bool IsDisconnectedByServiceUnavailable => IsServiceUnavailable || IsInitFailedByServiceUnavailable;

    /// <summary>Null until the first login.</summary>
    public static string? UserId => Info?.userId;

    /// <summary>That of the device's own account also while another one is about to take its place.</summary>
    internal static string? StoredUserId => LoadInfo()?.userId;

    /// <summary>The account that a guest had until the server refused his login. Until he syncs again, what he has here is its.</summary>
    internal static string? LeftUserId =>
        !SorvanicHelper.UseAlwaysSync && Preferences.Has(LeftAccountKey) ? Preferences.GetText(LeftAccountKey) : null;

    /// <summary>The account to which the purchases of a guest belong who signs in. Null if he has had none before.</summary>
    internal static string? OwnerOfGuest { get; private set; }

    public static LoginState CurrentState
    {
        get => currentState;
        set
        {
            if (value == LoginState.SessionExpired && currentState != value)
                OnSessionExpired?.Invoke();
            currentState = value;
        }
    }

    public static LoginBridge.TYPE LoggedInType
    {
        get => (LoginBridge.TYPE)Preferences.GetInt(LoggedInTypeKey);
        set
        {
            ZelqLogger.Log($"------------------- TrovaneHelper :: set LoggedInType : {value}");
            Preferences.SetInt(LoggedInTypeKey, (int)value);
            Preferences.Save();
        }
    }

    /// <summary>Writing null only forgets what was read.</summary>
    public static LoginInfo? Info
    {
        get => info ??= LoadInfo();
        set
        {
            info = value;
            if (value is not null)
                StoreInfo(value);
        }
    }

    public static int SetSessionExpire()
    {
        ZelqLogger.Log("--------------------------------- call SetSessionExpire !!");
        CurrentState = LoginState.SessionExpired;
        return ZelqConstants.Success;
    }

    /// <summary>The first bridge of a type stays.</summary>
    public static void AddLoginBridge(LoginBridge loginBridge)
    {
        Assertion.Check(loginBridge is not null, "TrovaneHelper.AddLoginBridge loginBridge is null");
        loginBridges.Add(loginBridge!.Type, loginBridge);
    }

    public static LoginBridge? GetLoginBridge(LoginBridge.TYPE type) =>
        type == LoginBridge.TYPE.NONE ? null : loginBridges.GetValueOrDefault(type);

    public static bool IsCurrentPlatformSupported(LoginBridge.TYPE type) => GetLoginBridge(type)?.IsCurrentPlatformSupported == true;

    public static void SetDuplicateLoginResolver(IDuplicateLoginResolver? resolver)
    {
        Assertion.Check(resolver is not null, "TrovaneHelper.SetDuplicateLoginResolver resolver is null");
        if (resolver is not null && (duplicateLoginResolver is null || resolver.executeOrder < duplicateLoginResolver.executeOrder))
            duplicateLoginResolver = resolver;
    }

    /// <summary>Credentials that can't be read are dropped: the next login makes a new account.</summary>
    static LoginInfo? LoadInfo()
    {
        if (!Preferences.Has(LoginInfoKey))
            return null;
        if (!Json.Default.TryRead<LoginInfo>(Preferences.GetText(LoginInfoKey), out var stored)
            || Secrets.Open(stored!.password) is not { } password)
        {
            ZelqLogger.LogWarning("TrovaneHelper :: the stored login can't be read");
            Preferences.Delete(LoginInfoKey);
            return null;
        }

        var opened = new LoginInfo { userId = stored.userId, password = password };
        if (!Secrets.IsSealed(stored.password))
            StoreInfo(opened);
        return opened;
    }

    /// <summary>Makes the account that the device uses the one of its next start too. One that a guest had left is forgotten.</summary>
    internal static void StoreAccount()
    {
        Preferences.Delete(LeftAccountKey);
        StoreInfo(info!);
    }

    /// <summary>The server no longer lets this device in. The next login makes a guest of the player, who can sign in again.</summary>
    static void LeaveAccount()
    {
        using var step = Preferences.Together();
        Preferences.SetText(LeftAccountKey, UserId);
        Preferences.SetText(LeftSignInKey, MarkOfSignIn(LoggedInType));
        GetLoginBridge(LoggedInType)?.Reset(); // a guest who is killed before he is signed out would follow it into another account
        Preferences.Delete(LoginInfoKey);
        info = null;
        SorvanicHelper.UseAlwaysSync = false;
        SorvanicHelper.IsChoiceOpen = false;
    }

    /// <summary>His sign-in may lead to another account by now: his other computer has taken it along.</summary>
    static void FollowLeftAccount(LoginBridge.TYPE type, string userId) =>
        OwnerOfGuest = LeftUserId is not null && Preferences.GetText(LeftSignInKey) == MarkOfSignIn(type) ? userId : LeftUserId;

    static string MarkOfSignIn(LoginBridge.TYPE type) => Secrets.Derive($"{type} {GetLoginBridge(type)?.UniqueId}");

    /// <summary>The id stays plain: log records read it.</summary>
    static void StoreInfo(LoginInfo value)
    {
        var sealedInfo = new LoginInfo { userId = value.userId, password = Secrets.Seal(value.password ?? "") };
        Preferences.SetText(LoginInfoKey, Json.Default.Write(sealedInfo));
        Preferences.Save();
    }
}
