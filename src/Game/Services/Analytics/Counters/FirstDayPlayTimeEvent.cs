namespace ZelqPlatform.AnalyticsBase;

/// <summary>The play time of the first day as a number up to 63: a step for each of the first ten minutes, then ever slower.</summary>
public sealed class FirstDayPlayTimeEvent : ActionEventBase
{
    internal const string SessionTimeKey = "24SessionTime";
    const int HighestValue = 63, EvenMinutes = 10, Hours = 24;

    readonly int[] allowedPostfixes = [.. Enumerable.Range(1, HighestValue)];
    readonly PlayClock clock = new(SessionTimeKey);
    Func<int, int>? send;

    public override ActionEventType Type => ActionEventType.INST;

    public override CallResponsibility Responsibility => CallResponsibility.PLATFORM;

    public override string Key => Constants.AEO_Events.FIRSTDAY_PLAY_TIME;

    public override bool UseSendWithOnChangeValue => false;

    public override bool UseInterpolation => true;

    public override bool UseFitToAllowedPostfix => false;

    public override bool UsePostfix => true;

    public override IReadOnlyList<int> AllowedPostfixes => allowedPostfixes;

    public static int GetPlayConversionValue(float totalSeconds)
    {
        var minutes = (int)MathF.Floor(totalSeconds / 60);
        return minutes <= EvenMinutes ? minutes : (int)MathF.Floor((float)Math.Log(minutes, 1.1f) - 14);
    }

    public override int Start() => clock.Start(CheckPlayTime);

    public float GetTotalSeconds() => clock.TotalSeconds;

    /// <summary>
    /// Sends each value from <paramref name="next"/> up to the one that the time is worth. False when none can come any more.
    /// </summary>
    internal static bool CatchUp(int next, float seconds, Func<int, int> send)
    {
        var hours = SinceInstallTime().TotalHours;
        if (hours > Hours)
            ZelqLogger.Log($"ConversionValue: {hours} : {Hours}");
        if (hours > Hours || next > HighestValue)
            return false;

        var reached = GetPlayConversionValue(seconds);
        for (var value = Math.Max(1, next); value <= Math.Min(reached, HighestValue); value++)
        {
            ZelqLogger.Log($"SendConversionValue: {value}, {reached}, {seconds}");
            send(value);
        }
        return true;
    }

    bool CheckPlayTime() => CatchUp(Value + 1, GetTotalSeconds(), send ??= SetValue);
}

/// <summary>The same without a counter. Only one of the two may run: they share the stored time.</summary>
public sealed class Skan
{
    const string NextValueKey = "ConversionValue";

    readonly PlayClock clock = new(FirstDayPlayTimeEvent.SessionTimeKey);

    Skan()
    {
        ZelqLogger.Log("ConversionValue: Begin");
        if (!Preferences.Has(NextValueKey))
            SendConversionValue(0);
        clock.Start(CheckPlayTime);
    }

    public static int Begin()
    {
        _ = new Skan();
        return ZelqConstants.Success;
    }

    public static int SendConversionValue(int value)
    {
        var eventName = $"AEO_SKAN_{value}";
        ZelqLogger.Log($"ConversionValue: {eventName}");
        AnalyticsHelper.LogEvent(eventName, ANALYTICS_TYPE.ALL, 1);
        return ZelqConstants.Success;
    }

    bool CheckPlayTime() => FirstDayPlayTimeEvent.CatchUp(Preferences.GetInt(NextValueKey, 1), clock.TotalSeconds, static value =>
    {
        Preferences.SetInt(NextValueKey, value + 1);
        return SendConversionValue(value);
    });
}
