namespace ZelqModule.PushCenter;

public enum PushTiming
{
    /// <summary>Scheduled when the game goes to the background, and withdrawn when it comes back.</summary>
    OnPause = 0,
    OnLoad = 1,
}

/// <summary>One local notification.</summary>
public record PushInfo
{
    public string key = "";

    /// <summary>Null for the game's name.</summary>
    public string? title;
    public string message = "";

    /// <summary>Local time.</summary>
    public DateTime date;

    /// <summary>It is delivered once for its key, ever.</summary>
    public bool onlyOnce;
}

/// <summary>Something that has notifications to offer.</summary>
public abstract class PushBase
{
    public List<PushInfo> RegisteredPushes { get; } = [];

    public virtual PushTiming PushTiming => PushTiming.OnPause;

    /// <summary>Its alarms are scheduled again after the next start.</summary>
    public virtual bool ShouldKeep => false;

    /// <summary>Asked anew each time, so that they tell how things stand then.</summary>
    public abstract IEnumerable<PushInfo> GetPushInfos();

    public void OnRegister(PushInfo info) => RegisteredPushes.Add(info);

    public void OnUnRegisterAll() => RegisteredPushes.Clear();
}

public sealed class DynamicPush(string key, string? title, string message, DateTime date) : PushBase
{
    readonly PushInfo info = new() { key = key, title = title, message = message, date = date };

    public override IEnumerable<PushInfo> GetPushInfos() => [info];
}

public interface IPushInitializer
{
    string? PushTitle { get; }

    int DoNotDisturbStartHour => 22;

    int DoNotDisturbEndHour => 9;

    IRecorder? RecordHandler { get; }

    DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(ClientTime.GetClientTime(), DateTimeKind.Utc), Time.Zone);
}

public interface IPushEvent : ISubjectEvent
{
    void OnRegister(PushInfo info);

    void OnUnregister(PushInfo info);

    void OnEnabled(bool isEnabled);
}

/// <summary>Remembers the player's switch, and when each once-only notification is due.</summary>
public sealed class RecordHandler(IRecorder recorder)
{
    const string EnabledKey = "PushCenterEnabled";

    public bool GetEnabled() => recorder.Get(EnabledKey, true);

    public int SetEnabled(bool isEnabled) => recorder.Set(EnabledKey, isEnabled) ? ZelqConstants.Success : ZelqConstants.Fail;

    public bool GetSent(string key, DateTime now) =>
        recorder.HasKey(GetSentKey(key)) && now >= recorder.Get(GetSentKey(key), DateTime.MinValue);

    public int RegisterSend(string key, DateTime registeredDate) =>
        recorder.Set(GetSentKey(key), registeredDate) ? ZelqConstants.Success : ZelqConstants.Fail;

    public int UnregisterSend(string key) => recorder.DeleteKey(GetSentKey(key));

    static string GetSentKey(string key) => "PushCenterSent_" + key;
}
