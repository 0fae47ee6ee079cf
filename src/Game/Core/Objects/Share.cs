namespace QNCommon;

/// <summary>Places of actions that this build doesn't have.</summary>
public static class Share
{
    [MustBeVoid]
    public static void SendFeedback()
    {
    }

    [MustBeVoid]
    public static void ShowPrivacyPolicyNotice()
    {
    }
}
