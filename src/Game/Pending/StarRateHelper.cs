namespace Orbolo;

/// <summary>Nobody is asked for a rating.</summary>
public static class StarRateHelper
{
    public static int SetRequester(StarRateAndroidRequester requester) => ZelqConstants.Success;
}

public sealed class StarRateAndroidRequester;
