/*
 * Keeps a player's album as a JSON record, with owned badges and claimed set rewards packed into
 * strings of digits. Readers treat a malformed string as nothing owned or claimed, while setters
 * first repair the string and then replace one digit in it. Load and Save both pass through
 * Normalize, which restores the rules that the public fields can't enforce and moves the older
 * pack list into the queue. Apart from Save, the methods change only memory.
 */
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>A pack that waits to be opened. Two of the same grade and place are still two.</summary>
public sealed class CollectionPendingPack
{
    [JsonProperty("g")] public int grade;
    [JsonProperty("p")] public string place = "";
}

/// <summary>A badge from a teammate that the server has handed over, and that isn't in the album yet.</summary>
public sealed class CollectionPendingReceive
{
    [JsonProperty("i")] public int badgeIndex;
    [JsonProperty("s")] public string senderId = "";
    [JsonProperty("sid")] public string seasonId = "";
}

/// <summary>The player's album in this round of this season. The short names are those of the saved record.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CollectionUserData
{
    /// <summary>
    /// These depend on each other: 15 sets of 9 make 135 badges, and set s holds the indices from s
    /// * 9 to s * 9 + 8. The ceiling of 9 copies is what one digit can hold.
    /// </summary>
    public const int SetCount = 15, BadgesPerSet = 9, TotalBadges = 135, MaxOwnedPerBadge = 9;
    public const string SaveKey = "CollectionUserData";

    /// <summary>A digit for each badge: how many he has.</summary>
    [JsonProperty("bo")] public string badgeOwned = new('0', TotalBadges);

    [JsonProperty("src")] public string setRewardClaimed = new('0', SetCount);
    [JsonProperty("sid")] public string seasonId = "";
    [JsonProperty("ssu")] public long seasonStartUtcTicks;
    [JsonProperty("seu")] public long seasonEndUtcTicks;

    /// <summary>The live-ops event as it was when the season began.</summary>
    [JsonProperty("loc")] public string? liveOpsConfig;

    [JsonProperty("les")] public string lastEndedSeasonId = "";
    [JsonProperty("rnd")] public int round = 1;
    [JsonProperty("star")] public int starCount;
    [JsonProperty("rrc")] public bool roundRewardClaimed;

    /// <summary>Deluxe packs in a row without a new badge.</summary>
    [JsonProperty("dms")] public int deluxeMissStreak;

    [JsonProperty("dsc")] public int dailySendCount;
    [JsonProperty("lsd")] public string lastSendDate = "";
    [JsonProperty("rcu")] public string requestCooldownUntil = "";
    [JsonProperty("sps")] public bool startPopupShown;
    [JsonProperty("enp")] public bool endNoticePending;
    [JsonProperty("cns")] public bool completionNoticeShown;
    [JsonProperty("enk")] public string endNoticeKey = "";
    [JsonProperty("jlg")] public bool joinLogged;
    [JsonProperty("psp")] public bool startPackPending;
    [JsonProperty("tut")] public bool tutorialCompleted;
    [JsonProperty("tsk")] public string tooltipShownKey = "";
    [JsonProperty("rcv")] public List<CollectionPendingReceive> pendingReceives = [];
    [JsonProperty("pkq")] public List<CollectionPendingPack> pendingPackQueue = [];

    /// <summary>The older form of the queue.</summary>
    [JsonProperty("ppk")] public List<int> pendingPacks = [];

    /// <summary>
    /// Counted afresh on each call by walking all badges, so keep the result instead of asking
    /// again in a loop.
    /// </summary>
    public int CollectedKinds => Enumerable.Range(0, TotalBadges).Count(IsOwned);
    public bool IsRoundComplete => CollectedKinds == TotalBadges;
    /// <summary>
    /// The first copy of a badge isn't a duplicate: counts of 3, 1 and 0 give 2 + 0 + 0 = 2. The
    /// Max keeps a missing badge from counting as -1.
    /// </summary>
    public int DuplicateTotal => ToOwnedCounts().Sum(static count => Math.Max(count - 1, 0));

    public static bool IsBadge(int badgeIndex) => badgeIndex is >= 0 and < TotalBadges;

    public static bool IsSet(int setIndex) => setIndex is >= 0 and < SetCount;

    public static bool IsValidDigits(string? s, int length, char min, char max) =>
        !string.IsNullOrEmpty(s) && s.Length == length && !s.AsSpan().ContainsAnyExceptInRange(min, max);

    /// <summary>
    /// Never throws: a bad index, a missing or wrongly sized string, or a character that isn't a
    /// digit all read as 0.
    /// </summary>
    public int GetOwned(int badgeIndex) =>
        IsBadge(badgeIndex) && badgeOwned?.Length == TotalBadges && char.IsAsciiDigit(badgeOwned[badgeIndex])
            ? badgeOwned[badgeIndex] - '0'
            : 0;

    public bool IsOwned(int badgeIndex) => GetOwned(badgeIndex) > 0;

    /// <summary>
    /// Ignores an index that is no badge. The string is repaired first because WithDigit slices it
    /// by position, and the clamp keeps the count to one character; a 10 would lengthen the string
    /// and make it invalid.
    /// </summary>
    public void SetOwned(int badgeIndex, int count)
    {
        if (!IsBadge(badgeIndex))
            return;
        NormalizeBadgeOwned();
        badgeOwned = WithDigit(badgeOwned, badgeIndex, Math.Clamp(count, 0, MaxOwnedPerBadge));
    }

    /// <returns>Whether the badge is new.</returns>
    public bool AddOwned(int badgeIndex)
    {
        // Read before the write, since afterwards a new badge would look owned. At 9 copies the
        // count stays at 9.
        var before = GetOwned(badgeIndex);
        SetOwned(badgeIndex, before + 1);
        return before == 0;
    }

    public int[] ToOwnedCounts() => [.. Enumerable.Range(0, TotalBadges).Select(GetOwned)];

    /// <summary>
    /// Set 2, for example, counts the owned badges from 18 to 26. An index that is no set gives 0,
    /// so it is never complete either.
    /// </summary>
    public int GetSetProgress(int setIndex) => IsSet(setIndex) ? Enumerable.Range(setIndex * BadgesPerSet, BadgesPerSet).Count(IsOwned) : 0;

    public bool IsSetComplete(int setIndex) => GetSetProgress(setIndex) == BadgesPerSet;

    public bool IsSetRewardClaimed(int setIndex) =>
        IsSet(setIndex) && setRewardClaimed?.Length == SetCount && setRewardClaimed[setIndex] == '1';

    public void SetSetRewardClaimed(int setIndex, bool claimed)
    {
        if (!IsSet(setIndex))
            return;
        NormalizeSetRewardClaimed();
        setRewardClaimed = WithDigit(setRewardClaimed, setIndex, claimed ? 1 : 0);
    }

    /// <summary>
    /// Clears what belongs to one round. Stars, season, queued packs and gifts stay.
    /// </summary>
    public void ClearBadges()
    {
        badgeOwned = new('0', TotalBadges);
        setRewardClaimed = new('0', SetCount);
        roundRewardClaimed = false;
        deluxeMissStreak = 0;
    }

    public void AdvanceRound()
    {
        ClearBadges();
        round++;
    }

    /// <summary>
    /// Can run any number of times with the same result. The lists are created before they are
    /// used, because a saved null would otherwise break the merge below.
    /// </summary>
    public void Normalize()
    {
        NormalizeBadgeOwned();
        NormalizeSetRewardClaimed();
        seasonId ??= "";
        pendingReceives ??= [];
        pendingPackQueue ??= [];
        pendingPacks ??= [];
        // Old entries hold only a grade, so they join the end of the queue with an empty place.
        // The old list is emptied right after; otherwise each further call would queue the same
        // packs again.
        pendingPackQueue.AddRange(pendingPacks.Select(static grade => new CollectionPendingPack { grade = grade }));
        pendingPacks.Clear();
        // A pack that can't be opened would stand at the head of the queue for good.
        pendingPackQueue.RemoveAll(static pack => pack is null || !Enum.IsDefined((CollectionPackGrade)pack.grade));
        round = Math.Max(round, 1);
        starCount = Math.Max(starCount, 0);
        dailySendCount = Math.Max(dailySendCount, 0);
    }

    public ZelqResult Save()
    {
        Normalize();
        CollectionRecords.Write(SaveKey, this);
        return ZelqResult.Success;
    }

    /// <summary>
    /// With no saved record the player starts with an empty album in round 1.
    /// </summary>
    public static CollectionUserData Load()
    {
        var data = CollectionRecords.Read<CollectionUserData>(SaveKey) ?? new();
        data.Normalize();
        return data;
    }

    void NormalizeBadgeOwned()
    {
        // One bad character or a wrong length resets the whole string, not just the digit
        // concerned.
        if (!IsValidDigits(badgeOwned, TotalBadges, '0', '9'))
            badgeOwned = new('0', TotalBadges);
    }

    void NormalizeSetRewardClaimed()
    {
        if (!IsValidDigits(setRewardClaimed, SetCount, '0', '1'))
            setRewardClaimed = new('0', SetCount);
    }

    /// <summary>
    /// Digits "000" with index 1 and value 2 become "0" + "2" + "0". The value must be a single
    /// digit, or the later positions shift.
    /// </summary>
    static string WithDigit(string digits, int index, int value) => $"{digits[..index]}{value}{digits[(index + 1)..]}";
}
