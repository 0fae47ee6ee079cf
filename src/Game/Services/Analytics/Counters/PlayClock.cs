namespace ZelqPlatform.AnalyticsBase;

/// <summary>The seconds that the game has been in front, over all runs. They are stored at each pause.</summary>
sealed class PlayClock(string key) : IApplicationEventListener
{
    const float CheckSeconds = 1;

    /// <summary>Null while the game is paused.</summary>
    double? runsSince;

    public int callbackOrder => 0;

    internal float Stored => Preferences.GetFloat(key);

    internal float TotalSeconds => Stored + (float)(Time.Real - runsSince ?? 0);

    /// <param name="check">Called once a second until it answers false.</param>
    internal int Start(Func<bool> check)
    {
        ApplicationEventHelper.AddListener(this);
        runsSince = Time.Real;
        Repeat(check).Forget();
        return ZelqConstants.Success;
    }

    public void HandleAppPause(bool paused)
    {
        if (paused)
        {
            Preferences.SetFloat(key, TotalSeconds);
            Preferences.Save();
        }
        runsSince = paused ? null : Time.Real;
    }

    [SkipExecTimeCheck]
    static async Task Repeat(Func<bool> check)
    {
        while (check())
            await Wait.Seconds(CheckSeconds);
    }
}

/// <summary>Minutes of play, in steps of ten.</summary>
public sealed class PlayTimeEvent()
    : LifetimeEvent(Constants.AEO_Events.PLAY_TIME, CallResponsibility.PLATFORM, [10, 20, 30, 40, 50, 60, 70, 80, 90, 100])
{
    const int StepMinutes = 10;

    readonly PlayClock clock = new(Constants.AEO_Events.PLAY_TIME + "_Accumultated");

    /// <summary>Seconds up to the last pause.</summary>
    public float AccumulatedPlayTime => clock.Stored;

    public override int Start() => clock.Start(() =>
    {
        UpdateValue();
        return true;
    });

    void UpdateValue() => SetValue(StepMinutes * (int)(clock.TotalSeconds / (StepMinutes * 60)));
}
