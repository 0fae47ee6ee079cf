namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>For each tier's name the least sum of the members' levels, and the fewest members.</summary>
public sealed class TierInfo
{
    public Dictionary<string, int>? levelTierMap, memberCountTierMap;

    public static TierInfo? ConvertFrom(ZoziDedude.TierInfo? tierInfo)
    {
        Assertion.Check(tierInfo is not null, "TierInfo :: ConvertFrom : tierInfo is null");
        Assertion.Check(tierInfo?.level is not null, "TierInfo :: ConvertFrom : tierInfo.level is null");
        Assertion.Check(tierInfo?.memberCount is not null, "TierInfo :: ConvertFrom : tierInfo.memberCount is null");
        return new() { levelTierMap = new(tierInfo!.level!), memberCountTierMap = new(tierInfo.memberCount!) };
    }
}
