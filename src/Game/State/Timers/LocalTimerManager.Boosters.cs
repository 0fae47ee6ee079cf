namespace Orbolo;

// Boosters that are free to use for a while. Their items are called like the booster with "inf_" before it, and so are their timers.
public static partial class LocalTimerManager
{
    public static string GetInfiniteKey(string boosterId) => "inf_" + boosterId;

    /// <param name="itemId">With "inf_".</param>
    /// <param name="minutes">Negative ones take a gift back.</param>
    public static ZelqResult SetInfiniteItemTimerMin(string itemId, int minutes) => InfAddTimerSecond(itemId, minutes * 60);

    /// <summary>After what is left of the timer, or from now.</summary>
    public static ZelqResult InfAddTimerSecond(string key, int seconds)
    {
        var from = DateTimeWrapper.NowUtc;
        if (TryGetTimer(key, out var timer) && timer.DestTime > from)
            from = timer.DestTime;
        return SetTimer(key, from.AddSeconds(seconds));
    }

    /// <summary>Minutes begun.</summary>
    /// <param name="boosterId">Without "inf_".</param>
    [FailureValue(0)]
    public static int GetInfiniteItemTimerMin(string boosterId)
    {
        var key = GetInfiniteKey(boosterId);
        return IsRunning(key) ? (int)Math.Ceiling((GetEndTime(key) - ServerTime.Instance.GetServerTime()).TotalMinutes) : 0;
    }
}
