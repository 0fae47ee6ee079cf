namespace Orbolo;

/// <summary>Nobody is asked for a rating.</summary>
public static class StarRateHelper
{
    public static int SetRequester(StarRateAndroidRequester requester) => ZelqConstants.Success;
    public static int Open(int intervalMinutes, Action<object> callback, Component runner) => ZelqConstants.Success;
}

public sealed class StarRateAndroidRequester;
