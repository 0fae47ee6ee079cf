using System.Globalization;

namespace Orbolo.Device.Notifications;

/// <param name="Due">On the device's own clock.</param>
public sealed record ScheduledNotification(int Index, string Title, string Message, DateTime Due);

/// <summary>
/// The phone's reminders, called by name. One that falls due while the window is minimised flashes it; nothing fires after
/// the game has ended. Told to fail, it refuses to schedule and to cancel.
/// </summary>
public sealed class LocalNotification
{
    static readonly DeviceFile<ScheduledNotification> file = new("notifications");

    public static StandIn StandIn { get; } = new();

    public static IReadOnlyList<ScheduledNotification> Scheduled => file.Items;

    public static LocalNotification instance() => new();

    public bool registNotification(string message, string title, string date,
        bool isSoundEnabled, int index, bool bigText, string? pictureName, string? background)
    {
        StandIn.Record(nameof(registNotification), message, title, date, isSoundEnabled, index, bigText, pictureName, background);
        if (StandIn.Fails || !DateTime.TryParseExact(date, "MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture,
            DateTimeStyles.None, out var due))
            return false;
        file.Items.RemoveAll(one => one.Index == index);
        file.Items.Add(new(index, title, message, due));
        file.Jot();
        return true;
    }

    public bool unregistNotification(int index)
    {
        StandIn.Record(nameof(unregistNotification), index);
        if (StandIn.Fails)
            return false;
        if (file.Items.RemoveAll(one => one.Index == index) > 0)
            file.Jot();
        return true;
    }

    /// <summary>Whether one has fallen due since the last call, and may be shown.</summary>
    public static bool TakeDue()
    {
        var now = Time.LocalNow;
        if (file.Items.RemoveAll(one => one.Due <= now) == 0)
            return false;
        file.Jot();
        return NotificationCenter.Permission == NotificationPermission.Allowed;
    }
}
