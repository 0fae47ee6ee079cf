namespace ZelqPlatform.AnalyticsBase;

/// <summary>For how long a counter may send.</summary>
public enum ActionEventType
{
    /// <summary>For its time limit after the installation.</summary>
    INST = 0,

    /// <summary>Always; its value starts over each day.</summary>
    DAILY = 1,
    D7 = 2,
    D10 = 3,

    /// <summary>For life.</summary>
    LT = 4,
}

/// <summary>Who feeds a counter.</summary>
public enum CallResponsibility { PLATFORM = 0, STUDIO = 1 }

/// <summary>
/// Counts something that advertisers want to know, and sends an event at each
/// threshold, once in the life of an installation.
/// </summary>
public abstract class ActionEventBase
{
    static readonly TimeSpan timeLimitForD7 = TimeSpan.FromDays(7), timeLimitForD10 = TimeSpan.FromDays(10),
        timeLimitForDefault = TimeSpan.FromDays(1);

    /// <summary>Each gets the key and the value.</summary>
    public event Action<string, int>? OnChangeValue, OnResetValue, OnSendEvent;

    public abstract ActionEventType Type { get; }

    public abstract CallResponsibility Responsibility { get; }

    public virtual string? Description => null;

    /// <summary>Its name in the registry, in the preferences and in its events.</summary>
    public abstract string Key { get; }

    public virtual ActionEventConfig? Config { get; set; }

    public virtual int FirstPostfixValue => AllowedPostfixes is [var first, ..] ? first : 0;

    public virtual bool IsSendable => !IsTimeout && !(Type == ActionEventType.INST && !UsePostfix && Value > 1);

    /// <summary>Every rise sends the new value too.</summary>
    public abstract bool UseSendWithOnChangeValue { get; }

    public virtual TimeSpan TimeLimit => timeLimitForDefault;

    /// <summary>Every threshold that was passed is sent.</summary>
    public abstract bool UseInterpolation { get; }

    /// <summary>Of several thresholds passed at once only the highest is sent. With neither, only one that is hit exactly.</summary>
    public abstract bool UseFitToAllowedPostfix { get; }

    /// <summary>False for a counter without thresholds, which sends its bare key.</summary>
    public abstract bool UsePostfix { get; }

    /// <summary>The thresholds, ascending.</summary>
    public abstract IReadOnlyList<int> AllowedPostfixes { get; }

    public virtual ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.ALL;

    public virtual ANALYTICS_TYPE AnalyticsTypeWithOnChange => Constants.DEFAULT_ANALYTICS_TYPE;

    public int Value { get => Preferences.GetInt(ValueKey); protected set => Store(ValueKey, value); }

    public bool IsTimeout => Type switch
    {
        ActionEventType.INST => SinceInstallTime() >= TimeLimit,
        ActionEventType.D7 => SinceInstallDate() >= timeLimitForD7,
        ActionEventType.D10 => SinceInstallDate() >= timeLimitForD10,
        _ => false,
    };

    public string CurrentEventName => UsePostfix ? $"{Key}_{SendValue}" : Key;

    /// <summary>Midnight of that day, on the device's clock.</summary>
    internal static DateTime InstallDate => TimeZoneInfo.ConvertTimeFromUtc(Profile.InstallTime.ToUniversalTime(), Time.Zone).Date;

    /// <summary>The index of the last threshold that was sent.</summary>
    protected int SentIndex { get => Math.Max(-1, Preferences.GetInt(Key + "_SentIndex", -1)); set => Store(Key + "_SentIndex", value); }

    protected int SendValue { get => Preferences.GetInt(Key + "_SendValue"); set => Store(Key + "_SendValue", value); }

    string ValueKey => field ??= Key + "_Value";

    public virtual int Start() => ZelqConstants.Success;

    /// <summary>What was sent stays sent.</summary>
    public virtual int Reset()
    {
        Preferences.SetInt(ValueKey, 0);
        OnResetValue?.Invoke(Key, 0);
        return ZelqConstants.Success;
    }

    /// <summary>Values only rise.</summary>
    public int SetValue(int value)
    {
        if (Value >= value)
            return ZelqConstants.Fail;

        Value = value;
        OnChangeValue?.Invoke(Key, value);
        if (UseSendWithOnChangeValue)
        {
            AnalyticsHelper.LogEvent(Key, AnalyticsTypeWithOnChange, value);
            ZelqLogger.Log($"OnChange SendEvent : {Key}, value: {value}");
        }
        CheckAndSend();
        return ZelqConstants.Success;
    }

    public int CheckAndSend()
    {
        if (!IsSendable)
            return ZelqConstants.Fail;

        if (!UsePostfix)
            Send("not use postfix and Send :: ");
        else
            foreach (var index in DueThresholds())
                SendWithAllowedPostfix(index);
        return ZelqConstants.Success;
    }

    protected int SendWithAllowedPostfix(int index)
    {
        SendValue = AllowedPostfixes[index];
        SentIndex = index;
        Send("SendWithAllowedPostfix :: ");
        return ZelqConstants.Success;
    }

    protected static TimeSpan SinceInstallTime() => Time.UtcNow - Profile.InstallTime;

    protected static TimeSpan SinceInstallDate() => Time.LocalNow - InstallDate;

    int[] DueThresholds()
    {
        var thresholds = AllowedPostfixes;
        var value = Value;
        var sent = SentIndex;
        var all = Enumerable.Range(0, thresholds.Count);
        var passed = all.Where(i => i > sent && thresholds[i] <= value);
        return [.. UseInterpolation
            ? passed
            : UseFitToAllowedPostfix ? passed.TakeLast(1) : all.Where(i => thresholds[i] == value).Take(1)];
    }

    void Send(string logPrefix)
    {
        AnalyticsHelper.LogEvent(CurrentEventName, AnalyticsType, 1);
        ZelqLogger.Log($"{logPrefix}{CurrentEventName}");
        OnSendEvent?.Invoke(Key, Value);
    }

    static void Store(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }
}
