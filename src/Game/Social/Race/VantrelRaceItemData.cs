/*
 * Describes one racer: the score and rank of its base class, plus the team, lane and own-player
 * facts found in its metadata. Create and SetData fill it from a leaderboard value, and the copy
 * constructor from another racer. Both ways end in ReadMetaData, which works from UserId and
 * MetaData, so those have to be set first.
 */
using System.Globalization;
using ZelqPlatform;
using TeamInfo = ZelqPlatform.Vantrel.TeamInfo;

namespace Orbolo;

/// <summary>A racer. One that was read back from the preferences has neither <see cref="TeamInfo"/> nor <see cref="Common"/>.</summary>
public class VantrelRaceItemData : VantrelItemData
{
    /// <summary>
    /// The rank given to a racer that has no leaderboard value.
    /// </summary>
    const int LastRank = 5;

    TeamInfo? teamInfo;
    CommonDBData? common;

    /// <summary>
    /// Also lets the JSON reader make a racer and set its properties. ReadMetaData doesn't run
    /// then, so team, lane and IsMe are as they were stored.
    /// </summary>
    public VantrelRaceItemData()
    {
    }

    /// <summary>
    /// A null source gives a blank racer. The team and lane aren't copied but read again from the
    /// copied metadata.
    /// </summary>
    public VantrelRaceItemData(VantrelRaceItemData? inOther)
    {
        if (inOther is null)
            return;
        UserId = inOther.UserId;
        Name = inOther.Name;
        Score = inOther.Score;
        Rank = inOther.Rank;
        common = inOther.common;
        // Cloneable values are cloned and others are shared with the source. The source's MetaData
        // must not be null, or ToDictionary throws.
        MetaData = inOther.MetaData!.ToDictionary(pair => pair.Key, pair => pair.Value is ICloneable value ? value.Clone() : pair.Value);
        ReadMetaData();
    }

    public string? TeamId { get; set; }

    public string? TeamName { get; set; }

    public int TeamBadgeIndex { get; set; }

    public bool HasTeam { get; set; }

    public bool IsMe { get; set; }

    /// <summary>From 0. It stays the same throughout a race.</summary>
    public int LaneNumber { get; set; }

    public override TeamInfo? TeamInfo => teamInfo;

    public override CommonDBData? Common => common;

    /// <summary>
    /// A null leaderboardValue still gives a racer, the "Unknown" one that SetData fills in. Null
    /// comes back only when SetData returns something other than Success.
    /// </summary>
    public static VantrelRaceItemData? Create(string name, LeaderboardValue? leaderboardValue, int rank)
    {
        var racer = new VantrelRaceItemData();
        return racer.SetData(name, leaderboardValue, rank) == ZelqConstants.Success ? racer : null;
    }

    [FailureValue(ZelqConstants.Fail)]
    public override int SetData(string name, LeaderboardValue? leaderboardValue, int rank)
    {
        ZelqLogger.Log($"VantrelRaceItemData :: SetData({name}, {leaderboardValue}, {rank})");
        if (Validator.Validate(leaderboardValue is not null, "VantrelRaceItemData :: SetData : leaderboardValue is null"))
        {
            base.SetData(name, leaderboardValue, rank);
            common = CommonDBData.Create(leaderboardValue.commonInt, leaderboardValue.commonFloat, leaderboardValue.commonString);
        }
        else
        {
            UserId = "";
            Name = "Unknown";
            Score = 0;
            Rank = LastRank;
        }
        // Runs after both branches, because IsMe is worked out from the UserId they set.
        ReadMetaData();
        ZelqLogger.Log($"VantrelRaceItemData :: SetData : this:{this}");
        return ZelqConstants.Success;
    }

    public ZelqResult SetScore(int scoreValue)
    {
        Score = scoreValue;
        return ZelqResult.Success;
    }

    public ZelqResult SetRank(int rankValue)
    {
        Rank = rankValue;
        return ZelqResult.Success;
    }

    public override string ToString() =>
        $"VantrelRaceItemData[laneNumber: {LaneNumber}, userId:{UserId}, name:{Name}, score:{Score}, rank:{Rank}, isMe:{IsMe}, " +
        $"hasTeam:{HasTeam}, teamId:{TeamId}, teamName:{TeamName}, teamBadge:{TeamBadgeIndex}]";

    [NonTryCatchable]
    void ReadMetaData()
    {
        // Without team facts the team properties keep their former values; nothing here clears
        // them.
        if (EntryTeam.FactsIn(MetaData) is { } facts)
        {
            teamInfo = new(facts);
            TeamId = teamInfo.teamId;
            TeamName = teamInfo.teamName;
            // A negative badge number becomes 0, so -1 gives badge 0.
            TeamBadgeIndex = Math.Max(0, teamInfo.teamBadge);
            HasTeam = !string.IsNullOrEmpty(TeamId);
        }
        // Text such as "3" gives lane 3. A missing or unreadable value leaves the lane as it was,
        // which is 0 for a new racer.
        if (int.TryParse(MetaData?.GetValueOrDefault("laneNumber")?.ToString(), CultureInfo.InvariantCulture, out var lane))
            LaneNumber = lane;
        // Settled at this moment, so a later change of UserId doesn't alter it until the metadata
        // is read again.
        IsMe = VantrelRaceDataHelper.IsMyItemData(this);
    }
}
