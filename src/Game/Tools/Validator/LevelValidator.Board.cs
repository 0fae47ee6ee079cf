/*
 * Checks a level's board as a whole: its size, what its bubbles hang from, its move count, its
 * star scores and kinds of bubble that are used just once. Each rule takes the level and the
 * shared list of errors, and adds a message for what it finds instead of throwing, so one level
 * can gather many. The rules keep no state between levels. Some rules skip an empty board, because
 * ValidateEmptyBubbleBoard already reports it.
 */
namespace Orbolo;

// The board as a whole, the moves and the stars.
partial class LevelValidator
{
    static void ValidateDuplicateColor(Data.Level level, List<string> errors)
    {
        var colors = level.boardCondition.color;
        // Distinct drops repeats, so a smaller count proves one: [1, 3, 3] has 3 entries but 2
        // distinct colours.
        if (colors.Distinct().Count() < colors.Length)
            errors.Add($"[레벨 {level.levelNumber}] 중복 색상 오류: boardCondition.color에 중복된 색상이 있습니다. (색상: [{Names(colors)}])");
    }

    static void ValidateEmptyBubbleBoard(Data.Level level, List<string> errors)
    {
        if (level.bubbles is null or [])
            errors.Add($"[레벨 {level.levelNumber}] 버블 보드 비어있음: 보드에 버블이 하나도 없습니다.");
    }

    static void ValidateEmptyFixedBoard(Data.Level level, List<string> errors)
    {
        if (level.boardCondition.startColor is null or [])
            errors.Add($"[레벨 {level.levelNumber}] Fixed 보드 비어있음: startColor 배열에 Fixed Bubble이 하나도 없습니다.");
    }

    /// <summary>Every bubble hangs from the top line or from a cloud.</summary>
    static void ValidateBlockerDropCloud(Data.Level level, List<string> errors)
    {
        if (level.bubbles is null or [])
            return;
        var open = new Queue<Cell>(level.bubbles.Where(static bubble => bubble.y == 0)
            .Concat(level.bubbles.Where(static bubble => bubble.Kind == BubbleType.Cloud)).Select(CellOf));
        // Cells are marked when they are queued, not when they are taken out. So a cell reached
        // from two sides is queued once by the loop, and the search ends.
        var linked = open.ToHashSet();
        var bubbles = ByCell(level.bubbles);
        while (open.TryDequeue(out var cell))
            foreach (var neighbor in NeighborCells.Around(cell.X, cell.Y))
                if (bubbles.ContainsKey(neighbor) && linked.Add(neighbor))
                    open.Enqueue(neighbor);
        // Linked cells are all occupied ones, so comparing the counts is enough: 78 linked of 80
        // occupied cells means that 2 hang from nothing.
        if (linked.Count < bubbles.Count)
            errors.Add($"[레벨 {level.levelNumber}] 드롭 클라우드 오류: 최상단 버블이나 Cloud와 연결되지 않은 버블들이 있습니다.");
    }

    /// <summary>On the top line nobody could match a bubble between two black holes.</summary>
    static void ValidateBlockerBlackholeBetween(Data.Level level, List<string> errors)
    {
        // Sorting by x puts possible neighbours next to each other, so a window of three finds the
        // pattern. With fewer than three bubbles on the line the loop doesn't run.
        var top = level.bubbles.Where(static bubble => bubble.y == 0).OrderBy(static bubble => bubble.x).ToList();
        for (var i = 2; i < top.Count; i++)
        {
            var left = top[i - 2];
            var middle = top[i - 1];
            var right = top[i];
            // Neighbours in the list may have a gap between them on the board, hence the tests of
            // x: 3, 4, 5 fits, 3, 4, 6 doesn't. The right one is known as a black hole by having
            // the left one's t.
            if (left.Kind == BubbleType.BlackHole && right.t == left.t && middle.x == left.x + 1
                && right.x == middle.x + 1 && PuzzleCtrl.IsColorType(middle.t, ignoreMirror: false))
                errors.Add(
                    $"[레벨 {level.levelNumber}] 블랙홀 사이 버블 오류: 최상단에 블랙홀({left.x},{left.y})-매칭버블({middle.x},{middle.y})-블랙홀({right.x},"
                        + $"{right.y}) 패턴이 있습니다.");
        }
    }

    static void ValidateBubbleRowBoard(Data.Level level, List<string> errors)
    {
        if (level.bubbles is null or [])
            return;
        // Lines without a bubble don't count, wherever they lie: bubbles on y 0, 1, 2 and 5 make 4
        // lines.
        var lines = level.bubbles.Select(static bubble => bubble.y).Distinct().Order().ToList();
        if (lines.Count < 7)
            errors.Add($"[레벨 {level.levelNumber}] 버블 줄 수 부족: 빈칸을 제외한 버블 줄 수가 {lines.Count}줄로 7줄 미만입니다.");
        // The list is sorted, so its last entry is the largest y. The message writes the bound out
        // as 110, so it has to change along with LineCount.
        if (lines[^1] >= LineCount)
            errors.Add($"[레벨 {level.levelNumber}] 버블 줄 수 초과: y 값이 110 이상인 버블이 있습니다. (y 좌표: "
                + $"{string.Join(", ", lines.Where(static y => y >= LineCount))})");
    }

    static void ValidateMoveSetting(Data.Level level, List<string> errors)
    {
        var moves = level.boardCondition.moveCount;
        // From 6 to 40 moves are fine. Outside that range one bubble that changes the move count
        // is enough to excuse the level.
        if (moves is > 5 and < 41
            || level.bubbles.Exists(static bubble => bubble.Kind is BubbleType.Plus or BubbleType.Minus or BubbleType.BonusMove))
            return;
        errors.Add(
            $"[레벨 {level.levelNumber}] 무브 설정 오류: Plus/Minus/BonusMove 버블이 없으면서 무브수가 {moves}으로 {(moves <= 5 ? "5 이하" : "40 초과")}입니다.");
    }

    static void ValidateStarScoreEmpty(Data.Level level, List<string> errors)
    {
        var stars = level.boardCondition.starScore;
        // Stops after one message, because the loop below reads three entries. With [500, 0, 900]
        // the loop reports star2 alone.
        if (stars.Length < 3)
        {
            errors.Add($"[레벨 {level.levelNumber}] 별점수 비어있음");
            return;
        }
        for (var i = 0; i < 3; i++)
            if (stars[i] < 1)
                errors.Add($"[레벨 {level.levelNumber}] 별점수 비어있음: star{i + 1} 값이 입력되지 않았습니다. (현재값: {stars[i]})");
    }

    /// <summary>
    /// Needs at least three scores, whose presence ValidateStarScoreEmpty checks. They must rise
    /// strictly: 1000, 1000, 2000 is an error for the first pair only.
    /// </summary>
    static void ValidateStarScoreSetting(Data.Level level, List<string> errors)
    {
        var stars = level.boardCondition.starScore;
        var first = stars[0];
        var second = stars[1];
        var third = stars[2];
        if (first >= second)
            errors.Add($"[레벨 {level.levelNumber}] 별점수 순서 오류: star1({first})이 star2({second})보다 크거나 같습니다.");
        if (second >= third)
            errors.Add($"[레벨 {level.levelNumber}] 별점수 순서 오류: star2({second})가 star3({third})보다 크거나 같습니다.");
    }

    /// <summary>What is used at all is used twice, except what is strong alone.</summary>
    static void ValidateBlockerLow(Data.Level level, List<string> errors)
    {
        // A shutter kind is counted under its own name, other kinds under their group's, and kinds
        // without a group together as Normal. Unused kinds form no group, so a count below 2 means
        // exactly one. The ordinal sort keeps the message the same whatever the order of the
        // bubbles.
        var rare = level.bubbles
            .Where(static bubble => bubble.Kind is not (BubbleType.Lightning or BubbleType.Orb or BubbleType.Key or BubbleType.LockPlate))
            .GroupBy(static bubble => ShutterTypes.Contains(bubble.Kind)
                ? $"{bubble.Kind}"
                : GetBlockerGroup(bubble.Kind) ?? nameof(BubbleType.Normal))
            .Where(static group => group.Count() < 2)
            .Select(static group => $"{group.Key}({group.Count()}개)")
            .Order(StringComparer.Ordinal).ToList();
        if (rare.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 장치 개수 부족: 다음 장치들이 2개 미만으로 사용되었습니다. {string.Join(", ", rare)}");
    }
}
