/*
 * Reports notifications as unsupported and switched off; opening the settings reports success
 * without opening anything.
 */
namespace Orbolo;

public static class NotificationHelper
{
    public static bool IsSupportedPlatform => false;
    public static ZelqResult<bool> GetNotificationSettingsEnabled() => new(false);
    public static ZelqResult OpenNotificationSettings() => ZelqResult.Success;
}
