namespace System.SnsOpen.Scripts;

/// <summary>Keeps a red dot on the way to the community until the player has seen its current edition.</summary>
public static class SnsDataHelper
{
    internal const string BadgePath = "SeenSns";

    const string SnsOpenDataKey = "SNS_OPEN_DATA";
    const int SnsDataId = 2;

    static int SeenSnsDataId
    {
        get => Preferences.GetInt(SnsOpenDataKey);
        set => Preferences.SetInt(SnsOpenDataKey, value);
    }

    public static bool NeedToShowBadge => SeenSnsDataId != SnsDataId;

    public static void Init() => BadgeWrapper.SetDot(BadgePath, NeedToShowBadge);

    public static void MarkCurrentSnsAsSeen()
    {
        SeenSnsDataId = SnsDataId;
        Preferences.Save();
        BadgeWrapper.TryRemoveAndUpdate(BadgePath);
    }
}
