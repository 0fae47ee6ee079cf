/*
 * Keeps the notification permission in one settable property and records what the game asks of the
 * system. Initialize can be made to fail through StandIn, and OpenSettings shows a page of text.
 */
namespace Orbolo.Device.Notifications;

public enum NotificationPermission { NotRequested, Allowed, Denied, DeniedDontAskAgain, RequestPending, NotificationsBlockedForApp }

[Flags]
public enum NotificationPresentation { None = 0, Alert = 1, Badge = 2, Sound = 4 }

public sealed record NotificationChannel(string Id, string Name, string Description);

/// <summary>The system's side of notifications. They are allowed, so nobody is ever asked.</summary>
public static class NotificationCenter
{
    public static StandIn StandIn { get; } = new();

    /// <summary>
    /// LocalNotification.TakeDue reads this too: with any other value, due reminders are still
    /// removed but not reported.
    /// </summary>
    public static NotificationPermission Permission { get; set; } = NotificationPermission.Allowed;

    public static void Initialize(NotificationPresentation presentation, NotificationChannel channel)
    {
        StandIn.Record(nameof(Initialize), presentation, channel);
        // Thrown after recording, so a failed attempt is on record as well.
        if (StandIn.Fails)
            throw new InvalidOperationException("The notification service failed.");
    }

    /// <summary>
    /// The answer is the same whichever permission is named.
    /// </summary>
    public static bool HasPermission(string permission) => Permission == NotificationPermission.Allowed;

    /// <summary>
    /// Leaves Permission as it is, so a caller that waits for a change here sees none.
    /// </summary>
    public static void RequestPermission(string permission) => StandIn.Record(nameof(RequestPermission), permission);

    public static void OpenSettings(string? channelId)
    {
        StandIn.Record(nameof(OpenSettings), channelId);
        Outside.Ask(Pages.Read("notifications")).Forget();
    }
}
