/*
 * Wraps the service's records as rows that the game's lists can show. SetData keeps the record
 * first and then derives the values that need a fallback, such as the badge; most other properties
 * read through to the record. Player and friend rows share one base and differ in the record type
 * they keep, while team rows hold their own record and read the badge from its metadata.
 */
using System.Globalization;

namespace ZelqPlatform.Marquel;

public sealed class TeamInfo(Dictionary<string, object?>? dict) : EntryTeam("Marquel", dict);

/// <summary>A row that stands for a person: a player of the list, or a friend.</summary>
public abstract class MarquelUserItemDataBase : MarquelItemData
{
    /// <summary>
    /// Both are made on the first read that finds something and then kept; a null result is worked
    /// out again next time. SetData doesn't clear them, so a row should serve one record, as in the
    /// collections, which make a new row for each.
    /// </summary>
    TeamInfo? _teamInfo;
    CommonDBData? _common;

    public override int Rank { get; protected set; }

    public string Name { get; protected set; } = "";

    /// <summary>0 without a team, -1 for a team without a badge.</summary>
    public int TeamBadgeIndex { get; protected set; }

    public bool HasTeam { get; protected set; }

    public string? UserId => ItemData?.userId;

    /// <summary>
    /// Needs a kept record, like the other members that use ItemData!: without one they throw,
    /// whereas UserId gives null.
    /// </summary>
    public int Score1 => ItemData!.score1;

    public int Score2 => ItemData!.score2;

    public string? Country => ItemData!.country;

    public string? TeamId => teamInfo?.teamId;

    public string? TeamName => teamInfo?.teamName;

    public TeamInfo? teamInfo => _teamInfo ??= EntryTeam.FactsIn(ItemData!.metaData) is { } facts ? new(facts) : null;

    /// <summary>His picture and figures; null unless the record has all three maps.</summary>
    public CommonDBData? Common => _common ??= ItemData is { commonInt: { } ints, commonFloat: { } floats, commonString: { } strings }
        ? CommonDBData.Create(ints, floats, strings)
        : null;

    /// <summary>It shows the player himself.</summary>
    public bool IsMe => ItemData is not null && UserId == TrovaneHelper.UserId;

    protected abstract UserItemData? ItemData { get; }

    public override int SetData(IResponseItemData? responseItemData, int rank)
    {
        CheckArguments(responseItemData, rank);
        // Must come before the rest, which reads ItemData and so sees what this call stores.
        SetItemData(responseItemData);
        Rank = rank;
        // A row without a record still has its rank, but a new one then keeps its empty name and
        // has no team.
        if (ItemData is null)
            return ZelqConstants.Fail;
        Name = string.IsNullOrEmpty(ItemData.name) ? "AnonymousPlayer" : ItemData.name;
        TeamBadgeIndex = teamInfo?.teamBadge ?? 0;
        HasTeam = !string.IsNullOrWhiteSpace(TeamId);
        return ZelqConstants.Success;
    }

    protected abstract void SetItemData(IResponseItemData? responseItemData);
}

public class MarquelPlayerItemData : MarquelUserItemDataBase
{
    PlayerItemData? data;

    protected override UserItemData? ItemData => data;

    protected override void SetItemData(IResponseItemData? responseItemData) => data = Keep<PlayerItemData>(responseItemData);
}

public class MarquelFriendItemData : MarquelUserItemDataBase
{
    FriendItemData? data;

    protected override UserItemData? ItemData => data;

    protected override void SetItemData(IResponseItemData? responseItemData) => data = Keep<FriendItemData>(responseItemData);
}

public class MarquelTeamItemData : MarquelItemData
{
    TeamItemData? data;

    public override int Rank { get; protected set; }

    public int TeamBadgeIndex { get; protected set; }

    public string? TeamId => data!.teamId;

    public string? Name => data!.name;

    public int Score => data!.score;

    public int MemberCount => data!.memberCount;

    public string? Country => data!.country;

    /// <summary>No team is, until the game has said which.</summary>
    public bool IsMyTeam => data is not null && MarquelHelper.ExFunctions is { } game && data.teamId == game.MyTeamId;

    public override int SetData(IResponseItemData? responseItemData, int rank)
    {
        CheckArguments(responseItemData, rank);
        data = Keep<TeamItemData>(responseItemData);
        Rank = rank;
        TeamBadgeIndex = GetMetaDataToIntSafely("badgeIndex", 0);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Metadata values are plain objects, so the number may be a long or a text: 7L and "7" both
    /// give 7, whatever the device's culture. A missing record, map or key gives defaultValue, but
    /// a key stored with null gives 0, as Convert does.
    /// </summary>
    [FailureValue(Member = nameof(defaultValue))]
    protected int GetMetaDataToIntSafely(string key, int defaultValue) =>
        data?.metaData is { } values && values.TryGetValue(key, out var value)
            ? Convert.ToInt32(value, CultureInfo.InvariantCulture)
            : defaultValue;
}
