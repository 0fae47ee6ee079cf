using Orbolo.Device.Notifications;

namespace ZelqPlatform.LocalNotification;

/// <summary>
/// Whether the device lets the game post notifications, and the way to that setting. Both fail before <see cref="Init"/>.
/// </summary>
public static class NotificationHelper
{
    static bool _initialized;
    static INotificationHandler? _handler;

    public static INotificationHandler Handler => _handler ??= NotificationHandlerFactory.Create();

    public static bool IsSupportedPlatform => Handler.IsSupportedPlatform;

    public static bool Init()
    {
        if (_initialized || !IsSupportedPlatform)
            return _initialized;
        var name = AppInfo.ProductName;
        NotificationCenter.Initialize(NotificationPresentation.Badge | NotificationPresentation.Sound, new(name, name, name));
        return _initialized = true;
    }

    /// <param name="channelId">Null for the page of the whole game.</param>
    public static ZelqResult OpenNotificationSettings(string? channelId = null) =>
        _initialized ? Handler.OpenNotificationSettings(channelId) : ZelqResult.Failure;

    public static ZelqResult<bool> GetNotificationSettingsEnabled() =>
        _initialized ? Handler.GetNotificationSettingsEnabled() : new(ZelqResultType.Fail, null, false);
}
