/*
 * Turns the server's member list into ranked rows, where the place in the list is the rank and
 * picks the rewards from the table passed in.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A member of the player's team.</summary>
public sealed class MemberInfo
{
    public string? userId, name;
    public int point, rank;
    public List<RewardInfo>? rankRewards;

    /// <summary>His points count in this battle.</summary>
    public bool canParticipate;

    public Dictionary<string, int>? commonInt;
    public Dictionary<string, float>? commonFloat;
    public Dictionary<string, string>? commonString;

    /// <summary>
    /// The list has to arrive sorted, because points aren't compared here: the first member gets
    /// rank 1, and two with equal points still get different ranks. A rank that the table lacks
    /// leaves rankRewards null.
    /// </summary>
    public static List<MemberInfo>? ConvertFrom(List<Member>? members, Dictionary<int, List<RewardInfo>>? rewardInfo) =>
    [
        .. members!.Select((member, index) => new MemberInfo
        {
            userId = member.userId,
            name = member.name,
            point = member.point,
            rank = index + 1,
            rankRewards = rewardInfo!.GetValueOrDefault(index + 1),
            canParticipate = member.eventStatus,
            commonInt = member.commonInt,
            commonFloat = member.commonFloat,
            commonString = member.commonString,
        }),
    ];
}
