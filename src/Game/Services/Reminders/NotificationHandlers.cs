using Orbolo.Device.Notifications;

namespace ZelqPlatform.LocalNotification;

/// <summary>What a kind of device knows about its setting for notifications.</summary>
public interface INotificationHandler
{
    bool IsSupportedPlatform { get; }

    /// <param name="channelId">Null for the page of the whole game.</param>
    ZelqResult OpenNotificationSettings(string? channelId);

    ZelqResult<bool> GetNotificationSettingsEnabled();
}

public static class NotificationHandlerFactory
{
    public static INotificationHandler Create() =>
        DeviceInfo.Platform == DevicePlatform.Android ? new AndroidNotificationHandler() : new DefaultNotificationHandler();
}

public sealed class AndroidNotificationHandler : INotificationHandler
{
    public bool IsSupportedPlatform => true;

    public ZelqResult OpenNotificationSettings(string? channelId)
    {
        NotificationCenter.OpenSettings(channelId);
        return ZelqResult.Success;
    }

    public ZelqResult<bool> GetNotificationSettingsEnabled()
    {
        var permission = NotificationCenter.Permission;
        return new(ZelqResultType.Success, permission.ToString(), permission == NotificationPermission.Allowed);
    }
}

/// <summary>For a device without such a setting: each visit to it turns the answer round.</summary>
public sealed class DefaultNotificationHandler : INotificationHandler
{
    bool _localNotificationEnabled = true;

    public bool IsSupportedPlatform => false;

    public ZelqResult OpenNotificationSettings(string? channelId)
    {
        _localNotificationEnabled = !_localNotificationEnabled;
        return ZelqResult.Success;
    }

    public ZelqResult<bool> GetNotificationSettingsEnabled() => new(ZelqResultType.Success, "", _localNotificationEnabled);
}
