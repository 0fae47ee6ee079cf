using System.Text;
using ZelqModule.TimeUtility.Implements;

namespace ZelqModule.TimeUtility;

// The time is fetched when its server can be reached for the first time, and again whenever the network has come back
// or the computer has slept.
public sealed partial class ServerTime
{
    const int MostRetries = 3;
    const float RetrySeconds = 1;

    // The checker of the source: so many failed looks in a row, a second apart, mean that it can't be reached.
    const byte FailedChecks = 5;
    const float CheckSeconds = 1;
    const float ReachableCheckSeconds = 300;
    const int NoChecker = -1;

    /// <summary>The device's two clocks may part by this many seconds without a sleep, as when it corrects its date.</summary>
    const double ClockSlack = 5;

    bool isWatchingForSleep;
    int prevCheckerKey = NoChecker;
    BaseTimeGetter? timeGetter;

    /// <summary>The maker's own time server, from which the game starts.</summary>
    public int SwitchToQuennick() => SwitchTo(new QuennickTimeGetter());

    internal int SwitchToGoogle() => SwitchTo(new GoogleNTPTimeGetter());

    /// <summary>Any address that answers with a JSON record of "now" and "diff" in milliseconds.</summary>
    public int SwitchToCustomAPI(string url) => SwitchTo(new CustomTimeGetter(url));

    public int SwitchToFirebaseAPI(string databaseUrl, string testDBName = "")
    {
        Debugger.Assert(!string.IsNullOrWhiteSpace(databaseUrl), "ServerTime:: use firebaseAPI must need database url!!");
        var query = new StringBuilder("dbUrl=", 128).Append(databaseUrl).Append("&bundleId=").Append(GetBundleId());
        if (testDBName is not null)
            query.Append("&dbName=").Append(testDBName);
        return SwitchToCustomAPI(
            new UriBuilder("https", Configuration.Get("CloudFunctionHost", ""), 443,
                "getTime") { Query = query.ToString() }.Uri.ToString());
    }

    static string GetBundleId() => AppInfo.Identifier.Split('.')[^1];

    int SwitchTo(BaseTimeGetter next)
    {
        if (prevCheckerKey != NoChecker)
            NetworkChecker.RemoveChecker(prevCheckerKey);
        prevCheckerKey = NoChecker;
        timeGetter?.Dispose();
        timeGetter = next;

        hasNoServer = next is QuennickTimeGetter && QuennickTimeGetter.Url is "";
        if (hasNoServer)
            Enter(ServerTimeState.Valid);
        else if (next is QuennickTimeGetter)
            prevCheckerKey = NetworkChecker.AddCheckerWithHttpHead(QuennickTimeGetter.Url,
                FailedChecks, CheckSeconds, ReachableCheckSeconds, NetworkStateChanged);
        else
            prevCheckerKey = NetworkChecker.AddCheckerWithEngineDefault(FailedChecks, CheckSeconds, ReachableCheckSeconds,
                NetworkStateChanged);
        return ZelqConstants.Success;
    }

    void NetworkStateChanged(bool reachable)
    {
        if (reachable)
            RunGetServerTime(0).Forget();
        else
            Enter(ServerTimeState.Invalid);
    }

    /// <summary>The clock that the estimate runs on stands still while a laptop sleeps; the wall clock doesn't.</summary>
    [SkipExecTimeCheck]
    async Task WatchForSleep()
    {
        isWatchingForSleep = true;
        var startByWallClock = Time.UtcNow.AddSeconds(-Time.Real);
        while (true)
        {
            await Wait.NextFrame();
            var start = Time.UtcNow.AddSeconds(-Time.Real);
            if (Math.Abs((start - startByWallClock).TotalSeconds) < ClockSlack)
                continue;
            startByWallClock = start;
            if (!hasNoServer && State == ServerTimeState.Valid)
                RunGetServerTime(0).Forget();
        }
    }

    [SkipExecTimeCheck]
    async Task<bool> AskAgain()
    {
        if (State == ServerTimeState.Invalid)
            await RunGetServerTime(MostRetries);
        return IsValidServerTime;
    }

    [SkipExecTimeCheck]
    async Task<int> RunGetServerTime(int retryCount)
    {
        Enter(IsValidServerTime ? ServerTimeState.Updating : ServerTimeState.Receiving);
        Debugger.Log("Get ServerTime!");
        var (isSuccess, time, jump) = await timeGetter!.GetTime();
        Debugger.Log($"Received ServerTime >> {time}");

        if (isSuccess)
        {
            Debugger.Log($"Success! >> {retryCount}");
            realtimeSinceStartupSecWhenServerTimeFetched = Time.Real;
            serverDate = DateTime.SpecifyKind(time, DateTimeKind.Utc);
            Enter(ServerTimeState.Valid);
            JumpSec = jump;
            if (!isWatchingForSleep)
                WatchForSleep().Forget();
            return ZelqConstants.Success;
        }

        Debugger.Log($"Fail! >> {retryCount}");
        if (retryCount >= MostRetries)
        {
            Enter(ServerTimeState.Invalid);
            // The network is there, so its return won't ask again.
            Retries.GoOnAsync(nameof(ServerTime), AskAgain).Forget();
            return ZelqConstants.Success;
        }
        await Wait.Seconds(RetrySeconds);
        RunGetServerTime(retryCount + 1).Forget();
        return ZelqConstants.Success;
    }
}
