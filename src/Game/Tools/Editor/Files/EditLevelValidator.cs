/*
 * Checks a level before it is saved and tells the designer by alerts what is wrong. IsValidLevel
 * first indexes the bubbles and covers by cell, then collects the board's colours and special
 * kinds, then merges the kinds that count as one, and only after that runs the checks. The
 * collections are fields that a call refills from its level, so the checks mean something only
 * after these three steps, in this order. A failed check goes through Refuse, which raises the
 * alert and gives false. The caution check comes last and can't change the answer.
 */
namespace Orbolo;

/// <summary>Decides whether the editor may save a level, and tells the designer why not.</summary>
public sealed class EditLevelValidator
{
    /// <summary>
    /// A board passes with up to 7 special kinds. Red and pink may meet only where the settings
    /// have more than 4 colours. A level needs exactly 3 star scores.
    /// </summary>
    const int MostKinds = 7, FewColors = 4, Stars = 3;

    /// <summary>The colours, and the kinds other than plain, in the order in which the board first has them.</summary>
    readonly List<int> colors = [], bubbleType = [];

    /// <summary>
    /// Keyed by cell, so that a cover finds the bubble in its own cell without a search.
    /// </summary>
    OrderedDictionary<Cell, Data.Rizuzi> bubbleMap = [], coverMap = [];

    /// <summary>A caution is shown, but doesn't stop the saving.</summary>
    public bool IsValidLevel(Data.Level saveLevel, EditClearType clearType)
    {
        InitializeValidator(saveLevel);
        GatherBoardInfo();
        RemoveDuplicateTypes();
        // The || skips the critical check when one of the validator's own checks has failed, so
        // LevelValidator only sees a level that passed those.
        if (!Validate(saveLevel, clearType) || !ValidateCritLevel(saveLevel))
            return false;
        // The result is dropped on purpose of the rule above: a caution raises its alert, and the
        // level still counts as valid.
        ValidateCautionLevel(saveLevel);
        return true;
    }

    [NonTryCatchable]
    void InitializeValidator(Data.Level saveLevel)
    {
        colors.Clear();
        bubbleType.Clear();
        // A missing list counts as an empty one. Two entries in the same cell make the
        // dictionary's constructor throw, so a cell may occur once among the bubbles and once
        // among the covers.
        bubbleMap = ByCell(saveLevel.bubbles);
        coverMap = ByCell(saveLevel.covers);

        static OrderedDictionary<Cell, Data.Rizuzi> ByCell(List<Data.Rizuzi>? entries) =>
            new((entries ?? []).Select(static entry => KeyValuePair.Create(new Cell(entry.x, entry.y), entry)));
    }

    [NonTryCatchable]
    void GatherBoardInfo()
    {
        // Plain bubbles are left out here, so they don't use up one of the 7 kinds.
        bubbleType.AddRange(bubbleMap.Values.Select(static bubble => bubble.t)
            .Where(static type => type != (int)BubbleType.Normal).Distinct());
        colors.AddRange(bubbleMap.Values.Select(ColorOf).Where(static color => color != EditCtrl.None).Distinct());

        // The random colour is tested before the kind, so such a bubble adds no colour even if it
        // is plain. A plain bubble's value from 10 up stands for a duo, of which the result of
        // DuoColor.Second is taken. Kinds not named here give None, which the caller filters out.
        static int ColorOf(Data.Rizuzi bubble) => bubble.Kind switch
        {
            _ when bubble.c == BubbleHandler.RandomColor => EditCtrl.None,
            BubbleType.Normal => bubble.c >= 10 ? DuoColor.Second(bubble.c) : bubble.c,
            BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.Paint or BubbleType.Butterfly => bubble.c,
            _ => EditCtrl.None,
        };
    }

    /// <summary>Kinds that turn into each other count once, and so do the arrows.</summary>
    void RemoveDuplicateTypes()
    {
        // Of each pair the first kind goes if the second is there too; alone it stays. A board
        // with 8 kinds, among them both ghosts, therefore counts 7 and passes.
        RemoveBeside(BubbleType.GhostDisable, BubbleType.GhostEnable);
        RemoveBeside(BubbleType.BlackHoleEnable, BubbleType.BlackHoleDisable);
        RemoveBeside(BubbleType.Plus, BubbleType.Minus);
        // Slanted arrows are taken out and stand in the list as ArrowLeftRight, added once if it
        // isn't there yet. ArrowLeftUp, ArrowRightUp and ArrowLeftRight together thus count as 1.
        var hadSlantedArrow = bubbleType.RemoveAll(
            static type => (BubbleType)type is BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp) > 0;
        if (hadSlantedArrow && !bubbleType.Contains((int)BubbleType.ArrowLeftRight))
            bubbleType.Add((int)BubbleType.ArrowLeftRight);

        void RemoveBeside(BubbleType type, BubbleType twin)
        {
            if (bubbleType.Contains((int)twin))
                bubbleType.Remove((int)type);
        }
    }

    /// <summary>Every check runs, so that the designer hears of all faults at once.</summary>
    bool Validate(Data.Level saveLevel, EditClearType clearType) =>
        ValidateBubbleExistence()
        & ValidateBlockerCount(saveLevel)
        & ValidateBoardColorSettings(saveLevel)
        & ValidateBubbleColorsAgainstSettings(saveLevel)
        & ValidateBubbleCoverOverlap()
        & ValidateStarScores(saveLevel)
        & CheckClearTypeValidate(saveLevel, clearType);

    bool ValidateBubbleExistence() => bubbleMap.Count > 0 || Refuse("보드 오류", "보드에 버블이 존재하지 않습니다.");

    /// <summary>
    /// Counts after the merging, so 7 passes and 8 is refused. The message names the merged kinds,
    /// not all that lie on the board.
    /// </summary>
    bool ValidateBlockerCount(Data.Level saveLevel) => bubbleType.Count <= MostKinds || Refuse(
        $"{saveLevel.levelNumber}: 장치 갯수 초과 알림",
        "장치가 7개를 초과했습니다.\n " + string.Join(", ", bubbleType.Select(static type => (BubbleType)type)));

    /// <summary>
    /// Compares the count of different colours with the length: 1, 2, 2 has 2 different ones in 3
    /// places and is refused.
    /// </summary>
    [NonTryCatchable]
    static bool ValidateBoardColorSettings(Data.Level saveLevel) =>
        saveLevel.boardCondition.color.Distinct().Count() == saveLevel.boardCondition.color.Length
        || Refuse($"{saveLevel.levelNumber}: 컬러 중복", "설정에 컬러값 중복.");

    bool ValidateBubbleColorsAgainstSettings(Data.Level saveLevel)
    {
        var settings = saveLevel.boardCondition.color;
        // Except leaves the board's colours that the settings lack. Only the first of them is
        // named, so a second one shows up at the next try.
        if (colors.Except(settings).ToList() is [var missing, ..])
            return Refuse($"{saveLevel.levelNumber}: 색상 세팅 에러", $"세팅에는 없지만 보드에 {(BubbleColor)missing} 컬러가 존재.");
        // Looks at the colours found on the board, but at the number of colours in the settings:
        // with both on the board, 4 settings are refused and 5 pass.
        var hasRedAndPink = colors.Contains((int)BubbleColor.Red) && colors.Contains((int)BubbleColor.Pink);
        return !hasRedAndPink || settings.Length > FewColors
            || Refuse($"{saveLevel.levelNumber}: 색상 가독성 이슈", "4색 이하 레벨에서 Red와 Pink는 같이 사용할수 없습니다.");
    }

    bool ValidateBubbleCoverOverlap()
    {
        foreach (var (cell, cover) in coverMap)
        {
            // A spark over an empty cell passes, because the lookup then gives null and the
            // pattern doesn't match. The first clash ends the loop, so one alert comes for all of
            // them.
            if (cover.Kind == BubbleType.Spark && bubbleMap.GetValueOrDefault(cell) is { Kind: not BubbleType.Normal } bubble)
                return Refuse("스파크(Fairy) 중첩 오류", $"일반 버블이 아닌 버블({bubble.Kind})은 스파크 위에 배치될 수 없습니다. ({cell.X},{cell.Y})");
        }
        return true;
    }

    static bool ValidateStarScores(Data.Level saveLevel)
    {
        var title = $"{saveLevel.levelNumber}: Start Count";
        var scores = saveLevel.boardCondition.starScore ?? [];
        // Missing scores became an empty array above and are refused here with a count of 0. This
        // has to come before Min, which throws on an empty array, and before the loop, which
        // indexes up to Stars - 1.
        if (scores.Length != Stars)
            return Refuse(title, $"별 점수(StarScore)는 반드시 3개가 존재해야 합니다. 현재 {scores.Length}개.");
        if (scores.Min() < 1)
            return Refuse(title, "별 점수(StarScore)는 0보다 커야 합니다.");
        // Scores must rise strictly: 100, 200, 200 fails at i = 1, since 200 >= 200.
        for (var i = 0; i + 1 < Stars; i++)
        {
            if (scores[i] >= scores[i + 1])
                return Refuse(title, $"별 점수는 오름차순이어야 합니다.\n[{i}] {scores[i]}점 < [{i + 1}] {scores[i + 1]}점");
        }
        return true;
    }

    bool CheckClearTypeValidate(Data.Level saveLevel, EditClearType clearType)
    {
        // Counts the butterflies on the board itself; covers aren't looked at.
        var onBoard = bubbleMap.Values.Count(static bubble => bubble.Kind == BubbleType.Butterfly);
        if (clearType == EditClearType.AllBurst)
            return onBoard == 0 || Refuse($"{saveLevel.levelNumber}: All Burst", $"{onBoard}개의 Butterfly가 존재한다.");
        // With both group values set, the count on the board needn't match the mission, so the
        // comparison below is passed over. If either is 0, butterflyCount must be above and equal
        // to what the board holds.
        if (saveLevel.butterflyLineGroupSize != 0 && saveLevel.butterfliesPerGroup != 0)
            return true;

        var title = $"{saveLevel.levelNumber}: Collect Butterfly";
        if (saveLevel.butterflyCount == 0)
            return Refuse(title, "미션 갯수가 0이고 ButterflyLineGroupSize/ButterfliesPerGroup도 설정되지 않았습니다.");
        return saveLevel.butterflyCount == onBoard
            || Refuse(title, $"보드에는 {onBoard}개의 Butterfly가 있지만, 클리어 조건에는 {saveLevel.butterflyCount}개로 되어있다.");
    }

    static bool ValidateCritLevel(Data.Level saveLevel) =>
        FirstFinding(saveLevel, ValidationGroupType.CritLevel) is not { } finding
        || Refuse($"{saveLevel.levelNumber}: Critical Level 검증 실패", finding);

    static bool ValidateCautionLevel(Data.Level saveLevel) =>
        FirstFinding(saveLevel, ValidationGroupType.CautionLevel) is not { } finding
        || Refuse($"{saveLevel.levelNumber}: Caution Level 검증 경고", "[경고] " + finding + "\n\n저장은 가능하지만 확인이 필요합니다.");

    [NonTryCatchable]
    static string? FirstFinding(Data.Level level, ValidationGroupType group)
    {
        // Works from the list of findings alone; the first one stands for the whole group, and
        // null means that there is none.
        LevelValidator.Validate(level, LevelValidator.GetValidationTypesByGroup(group), out var findings);
        return findings.FirstOrDefault();
    }

    /// <summary>Says so, and answers false.</summary>
    static bool Refuse(string title, string message)
    {
        EditAlerts.Tell(title, message);
        return false;
    }
}
