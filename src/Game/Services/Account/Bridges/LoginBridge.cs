namespace ZelqPlatform.Trovane;

/// <summary>The way to one social network's sign-in.</summary>
public abstract class LoginBridge
{
    public enum TYPE
    {
        NONE = 0,
        FACEBOOK = 1,
        APPLE = 2,
        GOOGLE = 3,
    }

    public abstract string BridgeName { get; set; }
    public abstract bool IsReady { get; }
    public abstract bool IsCurrentPlatformSupported { get; }
    public abstract TYPE Type { get; }

    /// <summary>Who is signed in. It opens the account, so it is as secret as a password.</summary>
    public abstract string? UniqueId { get; }

    /// <summary>How the account service calls this network.</summary>
    internal string SocialType => Type.ToString().ToUpperInvariant();

    /// <param name="callback">Called exactly once, with whether the player is signed in.</param>
    public abstract void Login(Action<bool>? callback);

    public abstract void Logout();

    /// <summary>Forgets the stored sign-in.</summary>
    public abstract void Reset();

    public virtual string GetDisplayName() => "Unknown";

    public virtual void GetFriends(Action<List<string>>? callback) => callback?.Invoke([]);

    public virtual string GetAccessToken() => "";

    public void SetCustomBridgeName(string name) => BridgeName = name;

    protected static void Forget(string infoKey, string logLine)
    {
        if (!Preferences.Has(infoKey))
            return;
        ZelqLogger.Log(logLine);
        Preferences.Delete(infoKey);
        Preferences.Save();
    }
}
