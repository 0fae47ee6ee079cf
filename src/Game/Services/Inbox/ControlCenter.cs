/*
 * Fetches the player's level flag and messages from the control centre and passes each new message
 * to the listeners or, without any, to the alert. GetControlCenterInfo sends the request,
 * ParseControlCenterInfo reads the reply and drops used messages, and InvokeMessageCallback checks
 * the id before handing over. Pushes skip the fetch and join at InvokeMessageCallback; a deep link
 * only sets the level. BeforeSceneLoad ties all this to the platform's events, and
 * isDataDownLoading keeps two fetches from overlapping.
 */
using System.Diagnostics;

namespace Quennick;

/// <summary>
/// Asks the operators' control centre, at the start and after each pause, for the player's flags and for messages to him.
/// </summary>
public static partial class ControlCenter
{
    public sealed class Data
    {
        public string? protocolVer;
        public int userLv;
        public Msg[]? message;
    }

    /// <summary>Title and text are URL-encoded; the amount is a number as a text.</summary>
    public sealed class Msg
    {
        public string? idx, title, desc, source, item, amount, needAck, url;

        internal bool IsEmpty => string.IsNullOrEmpty(item) && string.IsNullOrEmpty(desc);

        /// <summary>The id becomes the key of a preference, so any other one could set any of the game's own.</summary>
        internal bool HasSafeId => idx == PushId || idx is { Length: > 0 } && idx.All(char.IsAsciiDigit);

        public override string ToString() => $"{idx}_{title} : {desc} ({source}:{item} {amount}EA)";
    }

    const string protocolVersion = "2.1", PushId = "fbmessage";
    const int UserLvWithoutConsent = 1024;

    /// <summary>
    /// True from just before the request until its finally block.
    /// </summary>
    static bool isDataDownLoading;

    /// <summary>A listener gets the messages in place of the alert.</summary>
    public static event Action<Msg>? OnMessageArrived;

    /// <summary>
    /// Gives Fail when no request could be started: offline, one already running, or no host. An
    /// empty or unreadable reply still counts as Success but leaves the level as it was.
    /// </summary>
    public static async Task<int> GetControlCenterInfo()
    {
        var host = Configuration.Get("ControlCenterHost", "");
        if (!Reachability.IsOnline)
            return ZelqConstants.Fail;
        // The start and the end of a pause can both ask. Two fetches at once could deliver the
        // same message twice, as neither would find it marked yet.
        if (isDataDownLoading)
        {
            ZelqLogger.Log("ControlCenter.GetControlCenterInfo::isDataDownLoading");
            return ZelqConstants.Fail;
        }
        // While the consent question is open nothing is requested and the fixed level is used.
        // This stands before the host check, so it holds without a host too.
        if (Platform.IsNeedTargetingAdsAgree())
        {
            Profile.SetUserLv(UserLvWithoutConsent);
            ZelqLogger.Log("ControlCenter.GetControlCenterInfo::set default profile for eu");
            return ZelqConstants.Success;
        }
        if (host.Length == 0)
            return ZelqConstants.Fail;

        // No await lies between the check above and this line, so calls on one thread can't both
        // get past it.
        isDataDownLoading = true;
        try
        {
            var reply = await QuennickRequest.GetAsync(host + "/api/v2/profile?data=", CreateRequestParam());
            if (string.IsNullOrEmpty(reply) || ParseControlCenterInfo(reply) is not { } data)
                return ZelqConstants.Success;
            Profile.SetUserLv(data.userLv);
            foreach (var msg in data.message ?? [])
                InvokeMessageCallback(msg);
            return ZelqConstants.Success;
        }
        finally
        {
            // Runs also when the request throws; otherwise every later fetch would be refused.
            isDataDownLoading = false;
        }
    }

    public static void OnDeepLink(string host, IReadOnlyDictionary<string, string> queryParams)
    {
        // A missing or unreadable number leaves the level untouched.
        if (!queryParams.TryGetValue("UserLv", out var text) || !int.TryParse(text, out var userLv))
            return;
        Profile.SetUserLv(userLv);
        ZelqLogger.Log($"ControlCenter.OnDeepLink userLv:{userLv}");
    }

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void BeforeSceneLoad()
    {
        DeepLinkReceiver.CallIfActivated(OnDeepLink);
        Platform.OnCompleteInitialize += OnCompleteInitialize;
        Platform.OnEnterFromApplicationPause += static () => GetControlCenterInfo().Forget();
        // The handler may end in an alert, so it is moved to the main thread, whichever thread the
        // push arrives on.
        FirebaseInitializer.OnMessageReceived += static (_, push) => TaskManager.ExecuteOnMainThread(() => OnFIRMessageReceived(push));
    }

    static Task OnCompleteInitialize(IProgress<float>? progress)
    {
        var start = Stopwatch.GetTimestamp();
        // Not awaited, so the start doesn't wait for the server. The time logged below therefore
        // covers only the part up to the first real wait.
        GetControlCenterInfo().Forget();
        ZelqLogger.Log($"ControlCenter.OnCompleteInitialize: END {Stopwatch.GetElapsedTime(start)}");
        progress?.Report(1);
        return Task.CompletedTask;
    }

    static Dictionary<string, string> CreateRequestParam() => new() { ["protocolVer"] = protocolVersion, ["vid"] = Profile.VID };

    static Data? ParseControlCenterInfo(string json)
    {
        if (!JsonValidator.Validate(json))
            return null;
        try
        {
            var data = Json.Default.Read<Data>(json);
            Assertion.Check(data is not null, "ControlCenter.ParseControlCenterInfo json parse fail : " + json);
            // Filtered before anyone sees the list, so listeners don't get used messages either. A
            // missing list stays null.
            data?.message = data.message?.Where(IsNew).ToArray();
            return data;
        }
        catch (Newtonsoft.Json.JsonException error)
        {
            ZelqLogger.LogWarning("ControlCenter.ParseControlCenterInfo - JsonDeserializationException - " + error.Message);
            return null;
        }
    }

    static bool IsNew(Msg? msg)
    {
        Assertion.Check(msg is { IsEmpty: false }, "ControlCenter.ValidateMessage item or desc is null");
        if (msg is not { IsEmpty: false })
            return false;
        // A message with an unfit id passes as new without its id being looked up as a preference;
        // InvokeMessageCallback then refuses it with a warning.
        if (!msg.HasSafeId || !Preferences.Has(msg.idx!))
            return true;
        ZelqLogger.Log("ControlCenter.ValidateMessage already use message - " + msg.idx);
        return false;
    }

    /// <summary>
    /// Fetched messages and pushes both pass here, so this one check guards whatever later uses the
    /// id as a key.
    /// </summary>
    static int InvokeMessageCallback(Msg msg)
    {
        if (!msg.HasSafeId)
        {
            ZelqLogger.LogWarning("ControlCenter refuses the message id " + msg.idx);
            return ZelqConstants.Fail;
        }
        (OnMessageArrived ?? ShowMessage)(msg);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// A push without data is shown from its notification's title and body, if both have text. One
    /// with data needs "title" and "desc" there, else it is dropped and its notification isn't used
    /// instead.
    /// </summary>
    static void OnFIRMessageReceived(FirebaseMessageArgs push)
    {
        ZelqLogger.Log("ControlCenter::OnFIRMessageReceived - Message Received !!");
        if (push.Data.Count == 0)
        {
            if (push is { NotificationTitle.Length: > 0, NotificationBody.Length: > 0 })
                InvokeMessageCallback(new() { idx = PushId, title = push.NotificationTitle, desc = push.NotificationBody });
        }
        else if (Read("title") is { } title && Read("desc") is { } desc)
        {
            InvokeMessageCallback(new()
            {
                idx = Read("idx") ?? PushId, title = title, desc = desc,
                source = Read("source"), item = Read("item"), amount = Read("amount"), url = Read("url"),
            });
        }

        string? Read(string key) => push.Data.GetValueOrDefault(key);
    }
}
