/*
 * Stores the choice whether notifications are on in the player preferences and answers the other
 * push calls with success, though nothing is registered. The flag is the one thing that outlasts a
 * call.
 */
namespace Orbolo;

/// <summary>Local notifications; none is scheduled.</summary>
public static class PushHelper
{
    /// <summary>
    /// The key must match the one in SetEnabled. Before anything is stored under it the default of
    /// true applies, so a new player counts as having notifications on.
    /// </summary>
    public static bool GetEnabled() => PlayerPrefsHelper.GetBool("PushCenterEnabled", true);
    public static void SetEnabled(bool isEnabled) => PlayerPrefsHelper.SetBool("PushCenterEnabled", isEnabled);
    public static int InitializeWithReload(PushManager manager) => ZelqConstants.Success;
    public static int AddPush(object push) => ZelqConstants.Success;
    public static int RegisterOnLoadPush() => ZelqConstants.Success;
}

public sealed record PushManager(PushInitializer initializer, PushLogger[] events);

public sealed class PushInitializer;

public sealed class PushLogger;

public sealed class SeasonalDashPush;

public sealed class TieredAggregatePush
{
    /// <summary>
    /// The flag has no effect on the result, and each call gives a new object.
    /// </summary>
    public static TieredAggregatePush Create(bool includeEventPushes) => new();
}

public static class RetiredPushKeys
{
    public static ZelqResult UnregisterAll() => ZelqResult.Success;
}

public static class TodayAlarmCleaner
{
    public static ZelqResult UnregisterAllOnVersionChange() => ZelqResult.Success;
    public static ZelqResult UnregisterToday() => ZelqResult.Success;
}
