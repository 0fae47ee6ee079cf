/*
 * Build turns config and seed into the full list of rivals: it shuffles their kinds, picks
 * nicknames, draws frames and avatars, plans when each is revealed, and ends with golden names and
 * decorations. All steps but the nicknames draw from one SeededRandom, so a draw more or less in
 * one step changes whatever is drawn after it. The same list therefore needs the same config,
 * minutes of joining and profile counts as well as the same seed.
 */
namespace Orbolo;

/// <summary>
/// Makes the rivals of a board from its seed. A restored board makes them again and lays its scores over them, so the order
/// of the draws must never change.
/// </summary>
[NonTryCatchable]
public static class DummyTableGenerator
{
    /// <summary>Gives the names a stream of chance of their own.</summary>
    public const int NicknameSeedSalt = 0x4E49434B;

    public static List<DummyState> Build(LocalDummyConfig config, int seed, IDummyProfileProvider profiles, int joinAfterMinutes)
    {
        var rng = new SeededRandom(seed);
        var types = BuildTypeList(config);
        Shuffle(types, rng);
        // PickNicknameIndices redraws repeats, so how many draws it takes varies; with a generator
        // of its own this doesn't move the main stream.
        var nicknames = PickNicknameIndices(types.Count, NicknameCount(profiles), seed);
        var frameCount = Math.Max(1, profiles.FrameCount);
        var avatarCount = Math.Max(1, profiles.AvatarCount);

        var dummies = new List<DummyState>(types.Count);
        for (var i = 0; i < types.Count; i++)
        {
            // The initializers run in the order written, so the frame is drawn before the avatar;
            // swapping the two lines would change both.
            dummies.Add(new()
            {
                id = i,
                type = types[i],
                frameIdx = profiles.GetFrameId(rng.Next(frameCount)),
                avatarIdx = profiles.GetAvatarId(rng.Next(avatarCount)),
                nicknameIdx = nicknames[i],
                nickname = ResolveNickname(profiles, nicknames[i]),
            });
        }
        AssignRevealSchedule(config, dummies, rng, joinAfterMinutes);

        // These draws depend on what the provider offers and so stand last: golden names shift the
        // decorations, but nothing drawn earlier.
        if (profiles.GoldenNameCount is > 0 and var goldenCount)
            dummies.ForEach(dummy => dummy.goldenName = profiles.GetGoldenName(rng.Next(goldenCount)));
        if (profiles.NameDecoCount is > 0 and var decoCount)
            dummies.ForEach(dummy => dummy.nameDeco = profiles.GetNameDeco(rng.Next(decoCount)));
        return dummies;
    }

    /// <summary>
    /// Has to choose between provider and pool by the same test as NicknameCount, or an index drawn
    /// for one would be looked up in the other.
    /// </summary>
    public static string ResolveNickname(IDummyProfileProvider profiles, int nicknameIdx) =>
        profiles.NicknameCount >= 1 ? profiles.GetNickname(nicknameIdx) : LocalDummyNicknamePool.Get(nicknameIdx);

    static int NicknameCount(IDummyProfileProvider profiles) =>
        profiles.NicknameCount >= 1 ? profiles.NicknameCount : LocalDummyNicknamePool.Count;

    /// <summary>No two alike, where there are enough.</summary>
    static List<int> PickNicknameIndices(int count, int poolCount, int seed)
    {
        var rng = new SeededRandom(seed ^ NicknameSeedSalt);
        var choices = Math.Max(1, poolCount);
        var indices = new List<int>(count);
        while (indices.Count < count)
        {
            var index = rng.Next(choices);
            // For 30 rivals and 100 names a repeated index is drawn again; with 20 names repeats
            // stand, as the loop could otherwise never end.
            if (count >= choices || !indices.Contains(index))
                indices.Add(index);
        }
        return indices;
    }

    /// <summary>Where the counts don't add up, the last kind makes up for it.</summary>
    static List<DummyType> BuildTypeList(LocalDummyConfig config)
    {
        var types = (config.types ?? []).SelectMany(entry => Enumerable.Repeat(entry.type, Math.Max(0, entry.count)))
            .Take(config.dummyCount)
            .ToList();
        // Five rivals from counts of 2 and 1 become A A B B B; counts of 4 and 4 are cut to A A A
        // A B. An empty table gives ACE throughout.
        while (types.Count < config.dummyCount)
            types.Add(types.Count > 0 ? types[^1] : DummyType.ACE);
        return types;
    }

    static void Shuffle<T>(List<T> list, SeededRandom rng)
    {
        // Swaps each place, from the last down, with one at or before it, which takes one draw for
        // each place but the first.
        for (var i = list.Count - 1; i >= 1; i--)
        {
            var j = rng.Next(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>Some are there at once; the others come in groups, some minutes apart.</summary>
    static void AssignRevealSchedule(LocalDummyConfig config, List<DummyState> dummies, SeededRandom rng, int joinAfterMinutes)
    {
        if (config.exposure is not { } exposure)
            return;
        var priorities = BuildPriorityMap(config);
        // HoistRequiredTypes stops at the first rival that isn't Required, so it relies on this
        // sort. Ids were given after the shuffle, so kinds of equal priority stay mixed.
        var order = dummies.OrderBy(dummy => GetPriority(priorities, dummy.type)).ThenBy(dummy => dummy.id).ToList();
        HoistRequiredTypes(order, priorities);

        var row = exposure.GetBucket(joinAfterMinutes);
        // The first ones are just skipped and keep the offset they have. Without a row the count
        // is 0, but a draw is still taken.
        var placed = Math.Max(0, RandRange(rng, row?.firstRevealCount ?? (0, 0)));
        var minutes = 0;
        while (placed < order.Count)
        {
            // Offsets add up: steps of 5 and then 7 minutes reveal one group at 5 and the next at
            // 12. A group has at least one rival, so the loop ends.
            minutes += RandRange(rng, exposure.revealCadenceMinutes);
            var group = Math.Max(1, RandRange(rng, row?.stepRevealCount ?? (1, 1)));
            for (; group > 0 && placed < order.Count; group--)
                order[placed++].revealOffsetMinutes = minutes;
        }
    }

    static Dictionary<DummyType, FirstExposurePriority> BuildPriorityMap(LocalDummyConfig config)
    {
        var priorities = new Dictionary<DummyType, FirstExposurePriority>();
        foreach (var entry in config.types ?? [])
            priorities[entry.type] = entry.priority;
        return priorities;
    }

    /// <summary>One of each required kind comes before a second of any.</summary>
    static void HoistRequiredTypes(List<DummyState> order, Dictionary<DummyType, FirstExposurePriority> priorities)
    {
        var met = new HashSet<DummyType>();
        for (var i = 0; i < order.Count && GetPriority(priorities, order[i].type) == FirstExposurePriority.Required; i++)
        {
            var dummy = order[i];
            if (!met.Add(dummy.type))
                continue;
            // A1 A2 B3 becomes A1 B3 A2. The rival moves to the front part, behind the kinds
            // already met, which shifts only places the loop has passed, so none is missed.
            order.RemoveAt(i);
            order.Insert(met.Count - 1, dummy);
        }
    }

    static FirstExposurePriority GetPriority(Dictionary<DummyType, FirstExposurePriority> map, DummyType type) =>
        map.GetValueOrDefault(type, FirstExposurePriority.Optional);

    /// <summary>
    /// Next leaves out its upper bound, hence the + 1; a range of (0, 0) gives 0.
    /// </summary>
    static int RandRange(SeededRandom rng, IntRange range) => rng.Next(range.x, range.Max + 1);
}
