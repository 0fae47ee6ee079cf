/*
 * Keeps the lucky box shut through constants: the unlock level is int.MaxValue and the
 * availability flags are false. The two counters still read stored values.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public class LuckyBoxManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static LuckyBoxManager Instance { get; } = new();

    /// <summary>
    /// Subscribers are discarded, so handlers added here don't run and aren't kept alive by the
    /// manager.
    /// </summary>
    public event Action? OnLuckyBoxStateChanged { add { } remove { } }
    public int ConsecutiveDay => Preferences.GetInt("LUCKY_BOX_CONSECUTIVE_DAY_KEY");
    public int TodayOpenCount => PlayerPrefsHelper.GetCountToday("LUCKY_BOX_TODAY_COUNT_KEY", 0);
    public ZelqResult NotifyStateChanged() => ZelqResult.Success;

    public bool IsAvailable => false;
    public bool IsOpenPopupTime => false;
    public bool IsDoneToday => false;
    public bool IsInCooldown => false;
    public static TimeSpan Cooldown => TimeSpan.FromHours(4);
    public DateTime NextAvailableTime => DateTime.MaxValue;
}

public static class LuckyBoxPopup
{
    public sealed record Param(How How, bool IsFirst);
}
