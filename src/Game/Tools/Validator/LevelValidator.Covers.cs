/*
 * Checks where bubbles and covers lie, how many bubbles there are, and whether each cover sits on
 * a bubble that may carry it. Bubbles and covers are two lists over the same cells, matched by
 * position through CellOf and ByCell. The ValidateCoverBoard rules for single covers choose a set
 * of forbidden bubble types and leave the search to ValidateCoverBubbleType. Others make sure that
 * cover types stay out of the bubbles list and bubble types out of the covers list. Findings go
 * into the shared list of errors.
 */
namespace Orbolo;

// Each entry on a cell of its own and in its own list, and each cover over a bubble that can bear it.
partial class LevelValidator
{
    static bool IsOffGrid(int x, int y) => x < 0 || x >= Coordinate.width - (y & 1) || y is < 0 or >= LineCount;

    static void ValidateBubbleOutOfRange(Data.Level level, List<string> errors)
    {
        // Both lists go through one loop, each with the nouns its message needs. A list that is
        // null counts as empty.
        foreach (var (entries, title, name) in new[] { (level.bubbles, "버블", "버블이"), (level.covers, "커버", "커버가") })
            foreach (var entry in entries ?? [])
                if (IsOffGrid(entry.x, entry.y))
                    errors.Add($"[레벨 {level.levelNumber}] {title} 범위 초과: {name} 유효 범위를 벗어난 위치에 있습니다. (위치: ({entry.x},{entry.y}), 타입: "
                        + $"{entry.Kind})");
    }

    static void ValidateBubbleDuplication(Data.Level level, List<string> errors)
    {
        // The lists are grouped separately, so a cover on a bubble's cell is no duplicate. Three
        // bubbles on one cell give one message with the count 3.
        foreach (var (entries, title, name) in new[] { (level.bubbles, "버블", "버블이"), (level.covers, "커버", "커버가") })
            foreach (var cell in (entries ?? []).GroupBy(CellOf).Where(static cell => cell.Count() > 1))
                errors.Add(
                    $"[레벨 {level.levelNumber}] {title} 중복: 동일한 위치에 여러 {name} 있습니다. (위치: ({cell.Key.X},{cell.Key.Y}), 개수: {cell.Count()})");
    }

    static void ValidateBubbleBoard(Data.Level level, List<string> errors)
    {
        // Exactly 70 and exactly MaxBubbleCount still pass. The upper message writes its limit out
        // as 900, so it has to change along with the constant.
        var count = level.bubbles.Count;
        if (count < 70)
            errors.Add($"[레벨 {level.levelNumber}] 버블 개수 부족: 전체 버블이 {count}개로 70개 미만입니다.");
        else if (count > MaxBubbleCount)
            errors.Add($"[레벨 {level.levelNumber}] 버블 개수 초과: 전체 버블이 {count}개로 900개 이상입니다.");
    }

    static void ValidateCoverBoard(Data.Level level, List<string> errors)
    {
        if (level.covers is null or [])
            return;
        // A set of the occupied cells makes each cover's lookup cheap. All loose covers go into
        // one message with their total.
        var cells = level.bubbles.Select(CellOf).ToHashSet();
        var loose = level.covers.FindAll(cover => !cells.Contains(CellOf(cover)));
        if (loose.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 커버 보드 오류: 다음 커버 위치에 버블이 없습니다. 위치: "
                + $"{string.Join(", ", loose.Select(static cover => $"({cover.x},{cover.y})"))} (총 {loose.Count}개)");
    }

    static void ValidateCoverBoardBat(Data.Level level, List<string> errors) =>
        ValidateCoverBubbleType(level, errors, BubbleType.Wing, notUnderBats, "박쥐");
    /// <summary>
    /// Mud and webs share one rule: the unmatched types and fog are forbidden under them.
    /// </summary>
    static void ValidateCoverBoardMud(Data.Level level, List<string> errors) =>
        ValidateCoverBubbleType(level, errors, BubbleType.Mud, [.. unmatched, BubbleType.Fog], "진흙");
    static void ValidateCoverBoardWeb(Data.Level level, List<string> errors) =>
        ValidateCoverBubbleType(level, errors, BubbleType.SpiderWeb, [.. unmatched, BubbleType.Fog], "거미줄");
    /// <summary>
    /// Sparks and colour splashes may lie on Normal bubbles only, so what is forbidden is worked
    /// out from the level itself.
    /// </summary>
    static void ValidateCoverBoardSpark(Data.Level level, List<string> errors) =>
        ValidateCoverBubbleType(level, errors, BubbleType.Spark, AllButPlain(level), "스파크");
    static void ValidateCoverBoardColorSplash(Data.Level level, List<string> errors) =>
        ValidateCoverBubbleType(level, errors, BubbleType.ColorSplash, AllButPlain(level), "컬러스플래쉬");

    static void ValidateCoverBoardShutter(Data.Level level, List<string> errors)
    {
        // Open and closed shutters are two cover types under the same rule, hence two calls and up
        // to two messages.
        HashSet<BubbleType> wrong = [.. unmatched, .. PlusMinusTypes];
        ValidateCoverBubbleType(level, errors, BubbleType.ShutterOpen, wrong, "셔터(Open)");
        ValidateCoverBubbleType(level, errors, BubbleType.ShutterClose, wrong, "셔터(Close)");
    }

    /// <summary>
    /// Collects just the types that occur in this level. That is enough for the check, and a type
    /// newly added to the enum is refused without a list to maintain.
    /// </summary>
    static HashSet<BubbleType> AllButPlain(Data.Level level) =>
    [
        .. level.bubbles.Select(static bubble => bubble.Kind).Where(static type => type != BubbleType.Normal),
    ];

    static void ValidateCoverBubbleType(Data.Level level, List<string> errors, BubbleType coverType,
        HashSet<BubbleType> invalidBubbleTypes, string coverName)
    {
        // Levels without this cover leave before the bubbles are indexed by cell.
        if (CoversOf(level, coverType) is not { Count: > 0 } covers)
            return;
        var bubbles = ByCell(level.bubbles);
        // A cover with no bubble beneath it is passed over here, because ValidateCoverBoard
        // reports it. So the entries of wrong all have a bubble, and the message can look it up
        // again without missing.
        var wrong = covers.FindAll(cover => bubbles.TryGetValue(CellOf(cover), out var bubble)
            && invalidBubbleTypes.Contains(bubble.Kind));
        if (wrong.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] {coverName} 커버 오류: {coverName}이 사용할 수 없는 버블 타입에 적용되었습니다. 위치: "
                + $"{string.Join(", ", wrong.Select(cover => $"({cover.x},{cover.y}):{bubbles[CellOf(cover)].Kind}"))} (총 "
                + $"{wrong.Count}개)");
    }

    /// <summary>The number of a bat marks one that a booster brought.</summary>
    static void ValidateCoverBatColor(Data.Level level, List<string> errors)
    {
        // A bat placed in a level must have 0 as its c; any other value is reported.
        var wrong = CoversOf(level, BubbleType.Wing).FindAll(static cover => cover.c != 0);
        if (wrong.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 박쥐 색상 오류: 박쥐(Wing)에 레디부스터 컬러값이(1) 사용되었습니다. 위치: "
                + $"[{string.Join(", ", wrong.Select(static cover => $"({cover.x},{cover.y})"))}]");
    }

    static void ValidateCoverTypesInBubbles(Data.Level level, List<string> errors)
    {
        // Together with ValidateBubbleTypesInCovers this splits the types by IsCoverType: true
        // belongs in covers, false in bubbles. An entry in the wrong list is reported by one of
        // the two.
        var wrong = level.bubbles.FindAll(static bubble => PuzzleCtrl.IsCoverType(bubble.Kind));
        if (wrong.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 버블 데이터 오류: 'bubbles' 배열에 커버 전용 타입이 사용되었습니다. 위치: [{NameEntries(wrong)}]");
    }

    static void ValidateBubbleTypesInCovers(Data.Level level, List<string> errors)
    {
        // No covers list means nothing to report, so null becomes an empty result.
        var wrong = level.covers?.FindAll(static cover => !PuzzleCtrl.IsCoverType(cover.Kind)) ?? [];
        if (wrong.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 커버 데이터 오류: 'covers' 배열에 버블 전용 타입이 사용되었습니다. 위치: [{NameEntries(wrong)}]");
    }

    static string NameEntries(List<Data.Rizuzi> entries) =>
        string.Join(", ", entries.Select(static entry => $"({entry.x},{entry.y}: {entry.Kind})"));
}
