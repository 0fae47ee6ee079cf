using Orbolo.Device.Notifications;

namespace ZelqPlatform.LocalNotification;

/// <summary>Whether the device lets the game post notifications, and the way to that setting. Both fail before <see cref="Init"/>.</summary>
public static class NotificationHelper
{
    static bool _initialized;

    public static bool IsSupportedPlatform => DeviceInfo.Platform == DevicePlatform.Android;

    public static bool Init()
    {
        if (_initialized || !IsSupportedPlatform)
            return _initialized;
        var name = AppInfo.ProductName;
        NotificationCenter.Initialize(NotificationPresentation.Badge | NotificationPresentation.Sound, new(name, name, name));
        return _initialized = true;
    }

    /// <param name="channelId">Null for the page of the whole game.</param>
    public static ZelqResult OpenNotificationSettings(string? channelId = null)
    {
        if (!_initialized)
            return ZelqResult.Failure;
        NotificationCenter.OpenSettings(channelId);
        return ZelqResult.Success;
    }

    public static ZelqResult<bool> GetNotificationSettingsEnabled()
    {
        var permission = NotificationCenter.Permission;
        return _initialized
            ? new(ZelqResultType.Success, permission.ToString(), permission == NotificationPermission.Allowed)
            : new(ZelqResultType.Fail, null, false);
    }
}
