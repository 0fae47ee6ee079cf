namespace ZelqPlatform.Trovane;

public enum ATTrackingAuthorizationStatus { NOT_DETERMINED = 0, RESTRICTED = 1, DENIED = 2, AUTHORIZED = 3 }

/// <summary>Whether the system lets the player be tracked. Ours has no such question, and no identifier for it.</summary>
public static class ATTChecker
{
    public static ATTrackingAuthorizationStatus GetAuthorizationStatus() => ATTrackingAuthorizationStatus.AUTHORIZED;

    public static string? GetIdentifierForAdvertising()
    {
        ZelqLogger.Log("TrovaneFacebook :: Platform 'Android' not supported");
        return null;
    }
}
