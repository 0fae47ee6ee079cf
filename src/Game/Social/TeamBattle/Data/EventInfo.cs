/*
 * Copies the server's battle event into the form that the game reads, field by field. Only the
 * theme and the season are worked out, both from the event's metadata; the metadata dictionary
 * itself is shared with the response, so a change to one shows in the other.
 */
namespace ZelqPlatform.ZoziDedude.Template;

public enum RewardFrom { Team = 0, Contribution = 1 }

/// <summary>The battle that is open. Its times are in UTC.</summary>
public sealed class EventInfo
{
    public DateTime startTime, endTime, lastJoinTime;
    public TierInfo? tierInfo;
    public Dictionary<string, object?>? metaData;
    public TeamBattleTheme theme;
    public int season;
    public bool isAlive;
    public int tierGroupCapacity;
    public DateTime createdAt, updatedAt;

    public static EventInfo? ConvertFrom(BattleEvent battleEvent) => new()
    {
        startTime = battleEvent.startTime,
        endTime = battleEvent.endTime,
        lastJoinTime = battleEvent.lastJoinTime,
        tierInfo = TierInfo.ConvertFrom(battleEvent.tierInfo),
        metaData = battleEvent.metaData,
        theme = TeamBattleThemeExtension.Parse(battleEvent.metaData),
        season = ParseSeason(battleEvent.metaData),
        isAlive = battleEvent.isAlive,
        tierGroupCapacity = battleEvent.tierGroupCapacity,
        createdAt = battleEvent.createdAt,
        updatedAt = battleEvent.updatedAt,
    };

    /// <summary>
    /// A missing dictionary, a missing key and a null value all turn into empty text, which doesn't
    /// parse and gives 0. The number 7 and the text "7" both give 7.
    /// </summary>
    [FailureValue(0)]
    public static int ParseSeason(Dictionary<string, object?>? meta) =>
        int.TryParse($"{meta?.GetValueOrDefault("season")}", out var season) ? season : 0;
}
