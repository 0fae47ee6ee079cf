/*
 * Shows the difficulty coefficient of the level in play, the rules that change it and the
 * predicted effect of clearing, running out of moves, giving up or leaving. Lines needs a live
 * puzzle with a level, then joins Facts, Prediction, Cutoff and ColourGroups, the middle two only
 * where dynamic difficulty applies. Building the text is not a pure read: a coefficient that
 * differs from the cached one makes the puzzle recalculate its colour groups. The limits and steps
 * come from DynamicDifficultyManager through the static using.
 */
using static Orbolo.DebugText;
using static Orbolo.DynamicDifficultyManager;

namespace Orbolo;

/// <summary>The difficulty of the level in play, the rules that move it, and what each end of this play would do to it.</summary>
[NonTryCatchable]
public class DynamicDifficultyDebugGUI : DebugWindow<DynamicDifficultyDebugGUI>
{
    /// <summary>
    /// Number of areas that ColourGroups asks the calculator about, as 0 to 4, printed as 1 to 5.
    /// </summary>
    const int Areas = 5;
    const string Lowered = "-1, 카운트 0";

    /// <summary>
    /// The coefficient last passed to RecalculateColorGroup. It starts at 0, so a first coefficient
    /// of 0 triggers no recalculation.
    /// </summary>
    int cachedDifficultyCoefficient;

    /// <summary>
    /// Belongs to the instance, unlike the static flag of SwitchedDebugWindow, and changes through
    /// ToggleVisibility alone. It starts as false.
    /// </summary>
    public bool IsVisible { get; private set; }

    protected override GuiStyle BoxStyle { get; } = new(28, TextAlign.TopLeft, new(Edge, Edge, 50, Edge));

    static bool HasSuperBeam => SuperBoosterManager.Instance.SuperBoosterActive;

    public void ToggleVisibility() => IsVisible = !IsVisible;

    /// <summary>
    /// No button is drawn here, so showing the window depends on a call of ToggleVisibility.
    /// </summary>
    protected override void Draw()
    {
        if (IsVisible)
            DrawBox(Edge);
    }

    protected override string ErrorLine(string message) => "오류: " + message;

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>📈 동적 난이도 상태</b>";
        if (FixedDifficultyCoefficientForTest is { } fixedOne)
            yield return $"\n<b><color=cyan>⚙️ 테스트 고정 난이도 계수: {fixedOne}</color></b>";
        // Without a live puzzle and its level the text ends here, before the cached coefficient is
        // touched. The fixed test coefficient above is reported even then.
        if (PuzzleCtrl.Instance.Live() is not { currentLevel: { } level } puzzle)
            yield break;

        var applies = CanApplyDynamicDifficulty(level.levelNumber);
        if (!applies)
            yield return "\n<color=orange>현재 동적 난이도 시스템이 적용되지 않습니다.</color>";
        var coefficient = GetCurrentDifficultyCoefficient(level);
        // The comparison keeps this from running again in each frame with an unchanged
        // coefficient. It stands before ColourGroups is enumerated, so the recalculation is
        // requested before the group data is read.
        if (coefficient != cachedDifficultyCoefficient)
            puzzle.RecalculateColorGroup(cachedDifficultyCoefficient = coefficient);
        yield return $"\n<b>📊 난이도 계수 ({(IsNormal(level) ? "노말" : "하드")}): {Tint(coefficient, "yellow")}</b>";
        yield return $"  - 상승: 하드/슈퍼하드 클리어 시 +{HardLevelClearIncrease}";
        yield return $"  - 상승: 노말 {NormalLevelStreakToIncrease}회 연속 클리어 시 +{NormalLevelClearIncrease}";
        yield return "  - 하락: 노말 무브 소진마다 -1 (슈퍼빔 켜짐: 포기·이어하기 후 나가기 때 1회)";
        yield return $"  - 하락: 하드/슈퍼하드 {HardLevelFailRetriesToDecrease}회 실패 시 -1";
        yield return "  - 유지: 이미 깬 레벨 재도전 (리그 제외)";
        foreach (var line in Facts(puzzle).Concat(applies ? Prediction(puzzle).Concat(Cutoff(level)) : []).Concat(ColourGroups(puzzle)))
            yield return line;
    }

    static IEnumerable<string> Facts(PuzzleCtrl puzzle)
    {
        var number = puzzle.currentLevel.levelNumber;
        yield return $"\n<b>ℹ️ 현재 플레이 정보 (Lv.{number})</b>";
        yield return "  - 슈퍼빔: " + (HasSuperBeam ? Strong("켜짐") : "꺼짐");
        yield return "  - 이미 깬 레벨 재도전: " + YesNo(!IsFresh(puzzle));
        yield return "  - 유료 아이템 사용: " + YesNo(puzzle.UsedPaidItem);
        yield return "  - 이어하기 사용: " + YesNo(puzzle.tryCount > 0);
        yield return $"  - 노말 레벨 연속 클리어 횟수: {NormalLevelWinStreak}회";
        yield return $"  - 현재 레벨 실패 횟수: {UserLevelData.GetReTryCount(number)}회";
    }

    /// <summary>
    /// Predicts the effect of this play on the normal coefficient. A replay or a level that is not
    /// normal gets one explanatory line and no outcomes.
    /// </summary>
    static IEnumerable<string> Prediction(PuzzleCtrl puzzle)
    {
        yield return "\n<b>🧮 이 판 예상 결과 (노말 계수)</b>";
        if (!IsFresh(puzzle) || !IsNormal(puzzle.currentLevel))
        {
            // Being fresh here implies that the level is not normal, as one of the two conditions
            // must have failed.
            yield return IsFresh(puzzle) ? "  - 하드 계수 규칙 적용 (노말 계수 변화 없음)" : "  - 계수·카운트 변화 없음 (재도전)";
            yield break;
        }
        var hasContinued = puzzle.tryCount > 0;
        // The streak as it would be after this clear. With a streak of 2 and a need of 3 it
        // becomes 3, and the clear shows +1 and a count of 0.
        var streak = NormalLevelWinStreak + 1;
        // The order decides: a continued play resets the count even if a paid item was used, and a
        // paid item is looked at before the streak.
        yield return "  - 클리어: " + (hasContinued ? "계수 유지, 카운트 0"
            : puzzle.UsedPaidItem ? "변화 없음"
            : streak >= NormalLevelStreakToIncrease ? "<color=yellow>+1</color>, 카운트 0"
            : $"카운트 {streak}");
        // The super beam moves the loss from running out of moves to giving up, or to leaving
        // after a continue, so the three lines must be kept in step.
        yield return "  - 무브 소진: " + (HasSuperBeam ? "변화 없음 (포기 시로 미룸)" : Lowered);
        yield return "  - 포기: " + (HasSuperBeam ? Lowered : "추가 변화 없음");
        yield return "  - 지금 나가기: " + (HasSuperBeam && hasContinued ? Lowered : "변화 없음");
    }

    static IEnumerable<string> Cutoff(Data.Level level)
    {
        // A group size of zero or less leaves nothing to adjust, so the section is left out.
        if (level.sparkLineGroupSize <= 0)
            yield break;
        var adjusted = GetAdjustedSparkLineGroupSize(level);
        var threshold = (int)level.difficultyType switch
        {
            0 => CutoffThresholdNormal,
            1 => CutoffThresholdHard,
            2 => CutoffThresholdSuperhard,
            _ => int.MaxValue,
        };
        yield return $"\n<b>🛡️ 컷오프 방지 (Lv.{level.levelNumber})</b>";
        yield return $"  - 스파크 라인: {level.sparkLineGroupSize} -> {Strong(adjusted)}";
        // Failures still missing until the threshold: 5 with 3 retries leaves 2. The line is
        // dropped once the threshold is reached or the adjusted size is down to zero.
        var left = threshold - UserLevelData.GetReTryCount(level.levelNumber);
        if (left > 0 && adjusted > 0)
            yield return $"  - 다음 감소까지: {left}회 실패 필요";
    }

    static IEnumerable<string> ColourGroups(PuzzleCtrl puzzle)
    {
        if (puzzle.colorPriorityCalculator.Live() is not { } groups)
            yield break;
        yield return $"\n<b>🎨 색상 군집화 결과 (Lv.{puzzle.currentLevel.levelNumber})</b>";
        yield return "  <color=grey>구역 | 선택버블수 | 반경 | 변경확률</color>";
        // Rates are divided by ten to give a percentage, so 250 reads 25.0%.
        for (var area = 0; area < Areas; area++)
            yield return $"  - {area + 1} | {groups.GetCountDataWithAreaNumber(area)}개 | {groups.GetArrangeDataWithAreaNumber(area)}칸"
                + $" | {groups.GetRateDataWithAreaNumber(area) / 10:F1}%";
    }

    /// <summary>
    /// Difficulty type 0 counts as normal; 1 and 2, which Cutoff maps to the hard and superhard
    /// thresholds, do not.
    /// </summary>
    static bool IsNormal(Data.Level level) => (int)level.difficultyType < 1;

    static bool IsFresh(PuzzleCtrl puzzle) => Common.IsUnclearedOrLeague(puzzle.currentLevel.levelNumber, puzzle.GameMode);

    static string YesNo(bool holds) => holds ? Strong("예") : "아니요";
}
