namespace Orbolo;

public static class ServerUnavailableNotice
{
    /// <summary>Empty while the service is there.</summary>
    public static string GetServiceUnavailableMessage() => "";
}
