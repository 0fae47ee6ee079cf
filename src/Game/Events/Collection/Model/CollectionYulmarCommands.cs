/*
 * Turns delivered item ids into commands on the badge album and applies a delivery as a whole or
 * not at all. TryPrepare reads each item that concerns the album and lets Add run it through
 * TryApply on the copies in one PreparedBatch, so later items see what earlier ones did. The first
 * item that fails drops the batch. Commit then puts the copies in place of the live records, and
 * only after that writes logs and marks new badges. Applicable uses the same steps as a trial and
 * throws its batch away.
 */
using ZelqPlatform.Yulmar;

namespace Orbolo;

/// <summary>
/// Gifts of the operator that command the album. All of a delivery are tried on copies of the records, and stored together
/// once the server has confirmed it.
/// </summary>
public static class CollectionYulmarCommands
{
    public const string ResetId = "collection_reset", CompleteId = "collection_complete";
    public const string CompleteSetId = "collection_set_complete", BadgeId = "collection_badge";
    public const int MaxPackCount = 1000;

    public enum Kind { Pack = 0, Reset = 1, Complete = 2, CompleteSet = 3, Badge = 4, Emblem = 5 }

    /// <param name="Value">How many packs, or which set or badge.</param>
    public readonly record struct Request(Kind Action, int Value, CollectionPackGrade PackGrade = default, string? EmblemId = null);

    public sealed class PreparedBatch
    {
        /// <summary>
        /// Taken when the batch is created. The trip through JSON gives records with lists of their
        /// own, so trying a command can't touch the live ones.
        /// </summary>
        public CollectionUserData Data = Copy(CollectionManager.Data);
        public CollectionProfileData Profile = Copy(CollectionManager.Profile);
        public bool ResetPresentation;
        public readonly List<CollectionBadgeGain> Gains = [];
        /// <summary>
        /// Each entry carries the album as it stood right after its pack, since later commands go
        /// on changing Data.
        /// </summary>
        public readonly List<(CollectionUserData Snapshot, CollectionPackGrade Grade, CollectionPackOutcome Outcome)> PackLogs = [];

        /// <summary>
        /// The restore comes first: if it fails, nothing is logged or marked for badges that the
        /// player didn't get.
        /// </summary>
        public bool Commit()
        {
            if (!CollectionManager.Restore(Data, Profile, ResetPresentation))
            {
                DebugWrapper.LogError("CollectionYulmarCommands::save failed after Yulmar receipt");
                return false;
            }
            foreach (var (snapshot, grade, outcome) in PackLogs)
                CollectionPackFlow.WriteLogs(snapshot, ItemInfo.Where, grade, outcome);
            // Only the gains matter here, so the result is filled with no stars, no completed sets
            // and no completed round.
            CollectionBadgeMark.MarkGains(new([.. Gains], 0, [], false));
            return true;
        }

        [NonTryCatchable]
        static T Copy<T>(T record) => JsonWrapper.Deserialize<T>(JsonWrapper.Serialize(record))!;
    }

    /// <summary>
    /// The prefix alone is enough. An id that begins so but can't be parsed therefore makes the
    /// delivery fail instead of being passed over.
    /// </summary>
    public static bool Handles(string? itemId) =>
        itemId?.StartsWith("collection_", StringComparison.Ordinal) == true || CollectionPackItem.IsPack(itemId);

    /// <summary>
    /// The amount means different things. For a set or a badge it is an index, so 0 is valid: a
    /// badge command with 0 gives the first badge, and 135 is refused. For packs it is a count from
    /// 0 to 1000. Reset, complete and emblem take exactly 1.
    /// </summary>
    public static bool TryParse(string? itemId, int amount, out Request request)
    {
        Request? parsed = itemId switch
        {
            ResetId when amount == 1 => new(Kind.Reset, 1),
            CompleteId when amount == 1 => new(Kind.Complete, 1),
            CompleteSetId when CollectionUserData.IsSet(amount) => new(Kind.CompleteSet, amount),
            BadgeId when CollectionUserData.IsBadge(amount) => new(Kind.Badge, amount),
            _ when amount is >= 0 and <= MaxPackCount && CollectionPackItem.TryParse(itemId, out var grade) =>
                new(Kind.Pack, amount, grade),
            _ when amount == 1 && EmblemOf(itemId) is { Length: > 0 } emblemId => new(Kind.Emblem, 1, EmblemId: emblemId),
            _ => null,
        };
        request = parsed ?? default;
        return parsed is not null;
    }

    /// <param name="batch">Null when nothing in the delivery concerns the album.</param>
    public static bool TryPrepare(IReadOnlyList<ItemInfo?>? items, out PreparedBatch? batch)
    {
        // Stays null on every failure, so a caller can't get half a delivery. True with a null
        // batch means that there was nothing to do for the album.
        batch = null;
        if (items is null)
            return false;
        PreparedBatch? prepared = null;
        foreach (var item in items.OfType<ItemInfo>().Where(static item => Handles(item.itemId)))
        {
            if (!TryRead(item, out var request))
                return false;
            if (Add(prepared ??= new(), item, request) is { } hindrance)
                return Refuse(hindrance);
        }
        batch = prepared;
        return true;
    }

    /// <summary>The items without those that the album can't take now: it isn't open yet, or its round is complete.</summary>
    public static List<ItemInfo> Applicable(IEnumerable<ItemInfo> items)
    {
        // Shared by the whole list, so each item is judged after those accepted before it: a pack
        // that follows a complete command is left out, as the round is then claimed. A refused
        // item leaves the trial records as they were, because TryApply checks before it changes
        // anything.
        PreparedBatch? tried = null;
        return [.. items.Where(item => !Handles(item.itemId) || CanApply(item))];

        bool CanApply(ItemInfo item) => TryRead(item, out var request) && Add(tried ??= new(), item, request) is null;
    }

    /// <summary>
    /// Changes the records it is given and saves nothing. The order of the checks matters: an
    /// emblem needs no season, and a reset must come before the test for a claimed round, or a
    /// finished album could not be reset. The album is passed by reference because a reset replaces
    /// the object.
    /// </summary>
    [NonTryCatchable]
    public static bool TryApply(
        Request request, ref CollectionUserData data, CollectionProfileData? profile, CollectionBadgeCatalogSeason? catalog,
        CollectionTable? table,
        out CollectionGainResult gain, ICollectionRandom? random = null, Action<CollectionPackOutcome>? onPack = null)
    {
        gain = default;
        if (data is null || profile is null)
            return false;
        if (request.Action == Kind.Emblem)
        {
            profile.AddEmblem(request.EmblemId);
            return true;
        }
        // The album's digits only make sense against a full catalog of the same season.
        if (catalog is not { Count: CollectionUserData.TotalBadges } || catalog.Code != data.seasonId)
            return false;
        if (request.Action == Kind.Reset)
        {
            // What isn't listed falls back to its default: round 1, no stars, empty queues.
            // Keeping joinLogged stops the new start pack from logging a second join.
            data =
                new()
                {
                    seasonId = data.seasonId,
                    seasonStartUtcTicks = data.seasonStartUtcTicks,
                    seasonEndUtcTicks = data.seasonEndUtcTicks,
                    liveOpsConfig = data.liveOpsConfig,
                    tutorialCompleted = data.tutorialCompleted,
                    joinLogged = data.joinLogged,
                    startPackPending = true,
                };
            return true;
        }
        // A missing table fails here too, since its badge count is null.
        if (data.roundRewardClaimed || table?.BadgeCount != catalog.Count)
            return false;
        if (request.Action == Kind.Pack)
        {
            gain = ApplyPacks(request, data, profile, table, random ?? new CollectionRandom(), onPack);
            return true;
        }

        // CollectMissingBadges runs before Apply, as an argument, so the rewards of the given sets
        // are already marked as claimed when progress is worked out.
        gain = CollectionProgress.Apply(
            data, table, request.Action == Kind.Badge ? [request.Value] : CollectMissingBadges(request, data, catalog));
        profile.AddCompletedSets(gain.CompletedSets.Length);
        // Completing a set or the album by command also settles the round at once. A single badge
        // that happens to finish the album doesn't, so that round's reward stays unclaimed.
        if (request.Action != Kind.Badge && data.IsRoundComplete)
        {
            data.roundRewardClaimed = true;
            profile.completedRounds++;
        }
        return true;
    }

    /// <summary>
    /// Opens the packs one after another on the same album, so each draw sees the badges and the
    /// miss streak that the last one left. The results are merged into one; a count of 0 gives an
    /// empty result.
    /// </summary>
    [NonTryCatchable]
    public static CollectionGainResult ApplyPacks(
        Request request, CollectionUserData data, CollectionProfileData profile, CollectionTable table, ICollectionRandom random,
        Action<CollectionPackOutcome>? onPack)
    {
        List<CollectionGainResult> packs = [];
        for (var i = 0; i < request.Value; i++)
        {
            var outcome = CollectionPackFlow.Apply(data, profile, table, request.PackGrade, random);
            // Called before the next pack is opened, while the album still shows what this one
            // left.
            onPack?.Invoke(outcome);
            packs.Add(outcome.Gain);
        }
        return new(
            [.. packs.SelectMany(static pack => pack.Gains)], packs.Sum(static pack => pack.TotalStars),
            [.. packs.SelectMany(static pack => pack.CompletedSets)], packs.Exists(static pack => pack.RoundCompleted));
    }

    /// <summary>Also marks these sets' rewards as claimed: a set that is given pays none.</summary>
    [NonTryCatchable]
    public static List<int> CollectMissingBadges(Request request, CollectionUserData data, CollectionBadgeCatalogSeason catalog)
    {
        // If a set of 9 has 7 owned badges, its other 2 indices are returned. A full set adds none
        // but is marked as claimed all the same. For the whole album the request's value isn't
        // used.
        List<int> missing = [];
        foreach (var set in request.Action == Kind.Complete ? Enumerable.Range(0, CollectionUserData.SetCount) : [request.Value])
        {
            var badges = Enumerable.Range(0, CollectionUserData.BadgesPerSet).Select(slot => catalog.BadgeIndexAt(set, slot));
            missing.AddRange(badges.Where(index => !data.IsOwned(index)));
            data.SetSetRewardClaimed(set, true);
        }
        return missing;
    }

    [NonTryCatchable]
    static bool TryRead(ItemInfo item, out Request request)
    {
        // Needed because TryParse is skipped when the item is of another type, and the out value
        // must be set even then.
        request = default;
        return item.type == ItemInfo.Inventory && TryParse(item.itemId, item.itemCount, out request)
            || Refuse($"invalid command/{item.itemId}/{item.itemCount}/{item.type}");
    }

    /// <summary>Null when it was added; otherwise why the album can't take it.</summary>
    [NonTryCatchable]
    static string? Add(PreparedBatch batch, ItemInfo item, Request request)
    {
        // Both stay null for an emblem, which TryApply handles before it looks at them.
        CollectionBadgeCatalogSeason? catalog = null;
        CollectionTable? table = null;
        if (request.Action != Kind.Emblem)
        {
            if (!CollectionShare.IsCurrentSeason(batch.Data))
                return "no active saved season/" + item.itemId;
            // Must come before the catalog is read, so that the catalog is looked up for the
            // season of the saved album.
            CollectionSeasonContext.Apply(batch.Data.seasonId);
            catalog = CollectionSeasonContext.Catalog;
            table = CollectionTable.CreateDefault(useLiveOps: false);
        }
        if (!TryApply(request, ref batch.Data, batch.Profile, catalog, table, out var gain, onPack: NotePack))
            return $"cannot apply/{item.itemId}/{item.itemCount}";
        // Gains and pack logs of earlier items belong to the album that the reset has just thrown
        // away.
        if (request.Action == Kind.Reset)
        {
            batch.ResetPresentation = true;
            batch.Gains.Clear();
            batch.PackLogs.Clear();
        }
        // Emblems and resets leave the gain at its default, whose list is null.
        batch.Gains.AddRange(gain.Gains ?? []);
        return null;

        // Copies only the season and the badge digits. Strings don't change, so the snapshot stays
        // as it was.
        void NotePack(CollectionPackOutcome outcome) =>
            batch.PackLogs.Add((new() { seasonId = batch.Data.seasonId, badgeOwned = batch.Data.badgeOwned }, request.PackGrade, outcome));
    }

    /// <summary>From "collection_emblem_S1_gold".</summary>
    static string EmblemOf(string? itemId)
    {
        // Without the prefix, "S1_gold" splits into "S1" and "gold". Any other number of parts
        // gives an empty id, which TryParse refuses, as does a season code that isn't registered.
        if (!CollectionEmblemItem.IsEmblem(itemId) || itemId![CollectionEmblemItem.Prefix.Length..].Split('_') is not [var code, var word])
            return "";
        var grade = word switch
        {
            "gold" => CollectionEmblemGrade.Gold,
            "diamond" => CollectionEmblemGrade.Diamond,
            _ => CollectionEmblemGrade.None,
        };
        return CollectionBadgeCatalog.IsRegistered(code) ? CollectionEmblem.Id(code, grade) : "";
    }

    /// <summary>
    /// Returns false so that callers can log and fail in one expression.
    /// </summary>
    static bool Refuse(string reason)
    {
        DebugWrapper.LogError("CollectionYulmarCommands::" + reason);
        return false;
    }
}
