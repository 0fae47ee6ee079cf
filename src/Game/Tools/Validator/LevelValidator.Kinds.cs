/*
 * Checks how many kinds a level mixes and where some of them stand, and adds what it finds as text
 * to the errors list passed in, leaving the level unchanged. The three count checks hand a filter,
 * a limit and a title to CheckKinds, which works on the distinct kinds from GetUsedBubbleTypes. In
 * the placement checks y grows downward: row 0 is the top, and the largest y in a column is its
 * lowest bubble. IsTutorialOf lifts the top row and lava rules in a level that introduces the
 * kind.
 */
namespace Orbolo;

// How many kinds a level mixes, and where some of them may stand.
partial class LevelValidator
{
    static void ValidateTypeMax(Data.Level level, List<string> errors) => CheckKinds(level, errors, static _ => true, 8, "장치 종류 과다");

    static void ValidateHelpBubbleCount(Data.Level level, List<string> errors) =>
        CheckKinds(level, errors, helpers.Contains, 5, "도움 장치 과다");

    static void ValidateObstacleBubbleCount(Data.Level level, List<string> errors)
    {
        // Without bubbles the check is skipped, covers included, so GetUsedBubbleTypes gets no
        // null list from here.
        if (level.bubbles is { Count: > 0 })
            CheckKinds(level, errors, obstacles.Contains, 6, "방해 장치 과다");
    }

    /// <summary>
    /// The limit itself already fails: with a limit of 8, seven names pass and eight are reported.
    /// </summary>
    static void CheckKinds(Data.Level level, List<string> errors, Func<BubbleType, bool> counts, int limit, string title)
    {
        // Types that share a group name count once, and OfType drops those for which
        // GetBlockerGroup gives null. The ordinal sort keeps the message the same whatever order
        // the set yields.
        var names = GetUsedBubbleTypes(level).Where(counts).Select(GetBlockerGroup).OfType<string>().Distinct()
            .Order(StringComparer.Ordinal).ToList();
        if (names.Count >= limit)
            errors.Add($"[레벨 {level.levelNumber}] {title}: {names.Count}개 종류 사용. 장치 목록: [{string.Join(", ", names)}]");
    }

    static HashSet<BubbleType> GetUsedBubbleTypes(Data.Level level) =>
    [
        .. level.bubbles.Concat(level.covers ?? []).Select(static entry => entry.Kind),
    ];

    /// <summary>One of the two lowest bubbles of some column takes a colour.</summary>
    static void ValidateFirstShootingMatch(Data.Level level, List<string> errors)
    {
        // A column with bubbles at y 3, 7 and 9 gives those at 9 and 7. A column with one bubble
        // gives just that one.
        var lowest = level.bubbles.GroupBy(static bubble => bubble.x)
            .SelectMany(static column => column.OrderByDescending(static bubble => bubble.y).Take(2));
        if (!lowest.Any(static bubble => PuzzleCtrl.IsColorType(bubble.t, ignoreMirror: false)))
            errors.Add($"[레벨 {level.levelNumber}] 첫 발사 매치 불가: 최하단에 색상 버블이 없습니다.");
    }

    static void ValidatePinkWithBalloon(Data.Level level, List<string> errors)
    {
        // The pattern matches a colour list with Pink as its single element, so Pink beside a
        // second colour passes.
        if (level.boardCondition.color is [(int)BubbleColor.Pink]
            && level.bubbles.Exists(static bubble => bubble.Kind == BubbleType.Balloon))
            errors.Add($"[레벨 {level.levelNumber}] 색상-장치 조합 오류: 1색 Pink 레벨에서 풍선을 동시 사용");
    }

    static void ValidateTopRowBlockers(Data.Level level, List<string> errors)
    {
        HashSet<BubbleType> types = [BubbleType.Wing, BubbleType.Orb, BubbleType.Mud];
        // The tutorial level of one of the three kinds frees the level from the rule for the other
        // two as well.
        if (types.Any(type => IsTutorialOf(level, type)))
            return;
        var wrong = (level.bubbles ?? []).Concat(level.covers ?? [])
            .Where(entry => entry.y == 0 && types.Contains(entry.Kind)).ToList();
        if (wrong.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 최상단 장치 배치 오류: 튜토리얼이 아닌 레벨의 최상단에 박쥐, 반딧불, 진흙을 배치할 수 없습니다. 위반 항목: "
                + $"[{string.Join(", ", wrong.Select(static entry => $"{entry.Kind} at ({entry.x},{entry.y})"))}]");
    }

    /// <summary>
    /// A kind without an entry in the settings has no tutorial level, so the answer is false for
    /// it.
    /// </summary>
    static bool IsTutorialOf(Data.Level level, BubbleType type) =>
        TutorialLevelSettings.Instance!.TryGetLevelIndex(type, out var tutorial) && level.levelNumber == tutorial;

    /// <summary>Lava with nothing below would melt nothing.</summary>
    static void ValidateBottomRowLava(Data.Level level, List<string> errors)
    {
        if (IsTutorialOf(level, BubbleType.Lava))
            return;
        var bubbles = ByCell(level.bubbles);
        var covered = (level.covers ?? []).Select(CellOf).ToHashSet();
        // This takes the lowest bubble of each column, so a bubble that HasBubbleBelow finds
        // stands in another column. Such a neighbour, or a cover on the lava's own cell, is enough
        // to pass.
        var wrong = level.bubbles.GroupBy(static bubble => bubble.x).Select(static column => column.MaxBy(static bubble => bubble.y)!)
            .Where(bubble => bubble.Kind == BubbleType.Lava && !covered.Contains(CellOf(bubble))
                && !HasBubbleBelow(bubble, bubbles)).ToList();
        if (wrong.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 최하단 라바 배치 오류: 튜토리얼이 아닌 레벨의 최하단에 커버가 없는 라바를 배치할 수 없습니다. 위반 위치: "
                + $"[{string.Join(", ", wrong.Select(static bubble => $"({bubble.x},{bubble.y})"))}]");
    }

    static bool HasBubbleBelow(Data.Rizuzi bubble, Dictionary<Cell, Data.Rizuzi> bubbles)
    {
        foreach (var neighbor in NeighborCells.Around(bubble.x, bubble.y))
            if (neighbor.Y > bubble.y && bubbles.ContainsKey(neighbor))
                return true;
        return false;
    }

    /// <summary>Two ducks that foam in the same turn don't reach the same cell.</summary>
    static void ValidateRubberDuckOverlap(Data.Level level, List<string> errors)
    {
        var ducks = level.bubbles.FindAll(static bubble => bubble.Kind == BubbleType.RubberDuck);
        // Ducks are compared only with those of the same c, and j starts after i so that a pair is
        // tested once. Three alike ducks that all overlap give three errors.
        foreach (var alike in ducks.GroupBy(static duck => duck.c).Select(static group => group.ToList()))
            for (var i = 0; i < alike.Count; i++)
                for (var j = i + 1; j < alike.Count; j++)
                    if (AreaOf(alike[i]).Overlaps(AreaOf(alike[j])))
                        errors.Add($"[레벨 {level.levelNumber}] 러버덕 중복 오류: 같은 상태({(alike[i].c != 0 ? "ON" : "OFF")})의 러버덕 효과 범위가 겹칩니다. "
                            + $"(위치: ({alike[i].x},{alike[i].y}), ({alike[j].x},{alike[j].y}))");
    }

    /// <summary>
    /// The duck's own cell is part of its area, and one common cell is enough for two areas to
    /// overlap.
    /// </summary>
    static HashSet<Cell> AreaOf(Data.Rizuzi duck) => [CellOf(duck), .. Coordinate.GetNeighborPoints(duck.x, duck.y)];
}
