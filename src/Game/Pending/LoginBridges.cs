/*
 * Refuses sign-in for Facebook and Google alike: AbsentLoginBridge holds the behaviour, and the
 * subclasses add only their Type.
 */
namespace Orbolo;

/// <summary>Nobody can sign in.</summary>
public abstract class AbsentLoginBridge : LoginBridge
{
    public override string BridgeName { get; set; } = "";
    public override bool IsReady => true;
    public override bool IsCurrentPlatformSupported => false;
    public override string? UniqueId => null;
    /// <summary>
    /// Replies with false before Login returns, so a caller waiting for the callback isn't left
    /// hanging; a null callback is skipped.
    /// </summary>
    public override void Login(Action<bool>? callback) => callback?.Invoke(false);
    public override void Logout() { }
    public override void Reset() { }
}

public sealed class FacebookLoginBridge : AbsentLoginBridge
{
    public override TYPE Type => TYPE.FACEBOOK;
}

public sealed class GoogleLoginBridge : AbsentLoginBridge
{
    public override TYPE Type => TYPE.GOOGLE;
}
