/*
 * Checks that hats, assists, keys, locks and plates stand in valid combinations, and reports
 * breaches into the errors list. Cells are matched between two layers: hats, locks and plates are
 * covers, while assists and keys are bubbles. CoversOf picks one kind of cover, and ByCell gives a
 * lookup by position. The two chain checks share FollowPlates, which walks from locks across
 * neighbouring plates.
 */
namespace Orbolo;

// Kinds that only work together: assists under hats, keys with locks, plates on a chain from their lock.
partial class LevelValidator
{
    /// <summary>
    /// Without covers the result is an empty list, so callers can count and loop without a null
    /// check.
    /// </summary>
    static List<Data.Rizuzi> CoversOf(Data.Level level, BubbleType type) => level.covers?.FindAll(cover => cover.t == (int)type) ?? [];

    static void ValidateRandomAssistWithoutMysteryHat(Data.Level level, List<string> errors)
    {
        var hats = CoversOf(level, BubbleType.MysteryHat).Select(CellOf).ToHashSet();
        foreach (var bubble in level.bubbles)
            if (bubble.Kind == BubbleType.RandomAssists && !hats.Contains(CellOf(bubble)))
                errors.Add($"[레벨 {level.levelNumber}] 랜덤어시스트 단독 사용 오류: 미스터리모자 없이 랜덤어시스트 버블이 사용되었습니다. (위치: {bubble.x},{bubble.y})");
    }

    /// <summary>
    /// Looks from the hat to the bubble, the other way round from the assist check. A hat over an
    /// empty cell fails too, since the lookup finds nothing there.
    /// </summary>
    static void ValidateMysteryHatInvalidPair(Data.Level level, List<string> errors)
    {
        if (CoversOf(level, BubbleType.MysteryHat) is not { Count: > 0 } hats)
            return;
        var bubbles = ByCell(level.bubbles);
        foreach (var hat in hats)
            if (!bubbles.TryGetValue(CellOf(hat), out var bubble) || !hatBubbles.Contains(bubble.Kind))
                errors.Add($"[레벨 {level.levelNumber}] 미스터리모자 잘못된 조합: 허용되지 않는 버블 위치에 미스터리모자가 사용되었습니다. (위치: {hat.x},{hat.y})");
    }

    static void ValidateKeyLockPairs(Data.Level level, List<string> errors)
    {
        var keys = level.bubbles.FindAll(static bubble => bubble.Kind == BubbleType.Key);
        var locks = CoversOf(level, BubbleType.Lock);
        // Numbers come from both sides, so a key without a lock shows up as (1, 0) and a lock
        // without a key as (0, 1). Two keys and one lock of number 3 give (2, 1) and one error.
        foreach (var number in keys.Concat(locks).Select(static entry => entry.c).Distinct())
        {
            var keyCount = keys.Count(key => key.c == number);
            var lockCount = locks.Count(item => item.c == number);
            if ((keyCount, lockCount) != (1, 1))
                errors.Add($"[레벨 {level.levelNumber}] Key-Lock 페어 오류: {number}번 Key와 Lock은 반드시 1개씩만 존재해야 합니다. (현재 Key: {keyCount}개, "
                    + $"Lock: {lockCount}개)");
        }
    }

    static void ValidateLockCoveredKey(Data.Level level, List<string> errors)
    {
        if (level.covers is null or [])
            return;
        var bubbles = ByCell(level.bubbles);
        // The numbers don't matter here: a lock on a key of another pair is reported as well.
        var covered = CoversOf(level, BubbleType.Lock).FindAll(cover => bubbles.GetValueOrDefault(CellOf(cover))?.Kind == BubbleType.Key);
        if (covered.Count > 0)
            errors.Add(
                $"[레벨 {level.levelNumber}] Lock 커버 오류: Lock이 Key 버블 위에 있습니다. 위치: "
                    + $"[{string.Join(", ", covered.Select(static cover => $"({cover.x},{cover.y})"))}]");
    }

    /// <summary>No plate hangs on two locks of different numbers.</summary>
    static void ValidateSharedKeyLockChains(Data.Level level, List<string> errors)
    {
        if (CoversOf(level, BubbleType.Lock) is not { Count: > 1 } locks)
            return;
        var covers = ByCell(level.covers);
        var owners = new Dictionary<Cell, int>();
        // Each lock is followed on its own, and the first to reach a plate leaves its number
        // there. If lock 1 has claimed a plate and lock 2 reaches it, TryAdd fails and 1 differs
        // from 2. A second lock with number 1 would pass.
        foreach (var start in locks)
            foreach (var plate in FollowPlates(covers, [CellOf(start)]))
                if (!owners.TryAdd(plate, start.c) && owners[plate] != start.c)
                {
                    errors.Add($"[레벨 {level.levelNumber}] Key-Lock 체인 공유 오류: 2개 이상의 Lock이 LockPlate를 공유하고 있습니다.");
                    return;
                }
    }

    static void ValidateLockChainConnectivity(Data.Level level, List<string> errors)
    {
        if (CoversOf(level, BubbleType.LockPlate) is not { Count: > 0 } plates)
            return;
        // The walk starts from all locks at once, so a plate missing from the result hangs on
        // none. With plates but no locks it starts from nothing, and the first plate is reported.
        var chained = FollowPlates(ByCell(level.covers), CoversOf(level, BubbleType.Lock).Select(CellOf));
        if (plates.Find(plate => !chained.Contains(CellOf(plate))) is { } loose)
            errors.Add($"[레벨 {level.levelNumber}] LockChain 연결 오류: Lock에 연결되지 않은 독립된 LockChain이 존재합니다. (예: {loose.x},{loose.y})");
    }

    /// <summary>The plates that can be reached from the locks over plates alone.</summary>
    static HashSet<Cell> FollowPlates(Dictionary<Cell, Data.Rizuzi> covers, IEnumerable<Cell> locks)
    {
        var plates = new HashSet<Cell>();
        var open = new Queue<Cell>(locks);
        // Add both tests and marks a plate, so a plate is queued once and a ring of plates comes
        // to an end. Cells of another kind stop the walk.
        while (open.TryDequeue(out var cell))
            foreach (var neighbor in NeighborCells.Around(cell.X, cell.Y))
                if (covers.GetValueOrDefault(neighbor)?.Kind == BubbleType.LockPlate && plates.Add(neighbor))
                    open.Enqueue(neighbor);
        return plates;
    }
}
