namespace ZelqModule.TimeUtility;

public enum ServerTimeState
{
    Invalid = 0,
    Valid = 1,

    /// <summary>A first time is being fetched.</summary>
    Receiving = 2,

    /// <summary>A newer time is being fetched; the one before still counts.</summary>
    Updating = 3,
}

/// <summary>
/// The true time, whatever the device's clock says: the last date that a server gave and the real time since. Until one has
/// answered it runs on from the device's own time at the start. A game without a time server goes by the device's clock.
/// </summary>
public sealed partial class ServerTime : Singleton<ServerTime>
{
    DateTime serverDate = Time.UtcNow;
    double realtimeSinceStartupSecWhenServerTimeFetched = Time.Real;
    bool hasNoServer;

    public delegate void ServerTimeChanged(ServerTimeState state);

    /// <summary>Raised with every fetch, also when the state stays the same.</summary>
    public static event ServerTimeChanged? onServerTimeStateChangedHandler;

    public ServerTime() => SwitchToQuennick();

    public ServerTimeState State { get; private set; }

    /// <summary>What a test server adds, in seconds; only for <see cref="IsCheater"/>.</summary>
    public double JumpSec { get; set; }

    public bool IsCheater { get; set; } = Profile.IsEnableCheat;

    public bool IsValidServerTime => State is ServerTimeState.Valid or ServerTimeState.Updating;

    /// <summary>In UTC.</summary>
    public DateTime GetServerTime(bool withoutJump = false)
    {
        if (hasNoServer)
            return Time.UtcNow;

        var elapsed = Time.Real - realtimeSinceStartupSecWhenServerTimeFetched;
        if (IsCheater && IsValidServerTime && !withoutJump)
            elapsed += JumpSec;
        return serverDate.AddSeconds(elapsed);
    }

    /// <summary>The time in any case; false when no server has confirmed it.</summary>
    public bool TryGetServerTime(out DateTime ret)
    {
        ret = GetServerTime();
        return IsValidServerTime;
    }

    public DateTime GetClientTime() => ClientTime.GetClientTime();

    void Enter(ServerTimeState state)
    {
        State = state;
        onServerTimeStateChangedHandler?.Invoke(state);
    }
}

/// <summary>The clock that the game reads.</summary>
public static class ClientTime
{
    static int? jumpSec;

    public static string JumpSecKey => "ClientTime_JumpSec";

    /// <summary>How far developers have moved the clock.</summary>
    public static int JumpSec
    {
        get => jumpSec ??= Preferences.GetInt(JumpSecKey);
        set
        {
            jumpSec = value;
            Preferences.SetInt(JumpSecKey, value);
        }
    }

    public static DateTime GetClientTime(bool ignoreServerJumpSec = false)
    {
        var server = ServerTime.Instance;
        var time = server.GetServerTime(ignoreServerJumpSec);
        return server.IsCheater ? time.AddSeconds(JumpSec) : time;
    }
}
