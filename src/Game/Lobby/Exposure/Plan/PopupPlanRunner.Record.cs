/*
 * Collects a PlanStep for each decision the runner reports and, when logging is on, writes it as a
 * line too. A row can have more than one step: a result that a pause kept from appearing is
 * recorded once for the attempt and again if a cut then skips it.
 */
namespace Orbolo.PopupExposure;

/// <summary>What became of one row on one entry.</summary>
/// <param name="State">None when the row wasn't asked.</param>
public readonly record struct PlanStep(string Key, PopupKind Kind, EntryDecision Decision, EvalState? State, string Result, bool WasShown);

// The plan's record, for developers: the runner never reads it, and no player does.
public partial class PopupPlanRunner
{
    public const string LogTag = "[PopupPlan]";

    /// <summary>
    /// Indexed by the number of the PopupKind, so the order must follow that enum. A kind numbered
    /// 7 or higher would throw in Record while logging is on.
    /// </summary>
    static readonly string[] KindNames = ["필수", "미수령 보상", "해금", "진척", "결과", "시작", "상품"];

    static class StepText
    {
        public const string
            Held = "넘김",
            Passed = "버림",
            NoService = "건너뜀 · 서버 점검 중",
            NotDue = "조건 없음",
            Unknown = "모름 · 이번 진입 제외",
            Handled = "이미 처리",
            Consumed = "소비",
            ConsumedUnmarked = "소비 · 시즌 모름(기록 없음)",
            Skipped = "생략",
            SkippedUnmarked = "생략 · 시즌 모름(기록 없음)",
            NotChosen = "선정 안 됨";
    }

    readonly List<PlanStep> steps = [];

    public static bool IsLogEnabled => ZelqLogger.CurrentLogLevel < LogLevel.Debug;

    public IReadOnlyList<PlanStep> Steps => steps;

    void Record(PopupRegistration row, EntryDecision decision, EvalState? state, string result, bool wasShown)
    {
        // Added whether or not logging is on, so Steps is complete either way.
        steps.Add(new(row.Key, row.Rule.Kind, decision, state, result, wasShown));
        if (IsLogEnabled)
            ZelqLogger.Log($"{LogTag} {context.Ordinal}번째 진입 · {KindNames[(int)row.Rule.Kind]} {row.Key} → {result}");
    }

    /// <summary>
    /// A popup that opened, was closed and had Play pressed gives "띄움 · 닫힘 · Play". An outcome
    /// without a text here falls back to its enum name.
    /// </summary>
    static string Describe(PresentResult result)
    {
        var outcome = result.Outcome switch
        {
            PopupOutcome.Shown => "표시",
            PopupOutcome.Closed => "닫힘",
            PopupOutcome.Aborted => "버려짐",
            PopupOutcome.Failed => "실패",
            var other => other.ToString(),
        };
        return (result.WasShown ? "띄움 · " : "안 뜸 · ") + outcome + (result.PlayPressed ? " · Play" : "");
    }
}
