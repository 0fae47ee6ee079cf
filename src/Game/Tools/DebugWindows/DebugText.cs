namespace Orbolo;

/// <summary>The colours and marks of the debug windows' texts.</summary>
static class DebugText
{
    public static string Tint(object? text, string colour) => $"<color={colour}>{text}</color>";

    public static string Strong(object? text, string colour = "yellow") => Tint($"<b>{text}</b>", colour);

    public static string Tick(bool isDone) => isDone ? Tint("✓", "lime") : Tint("✗", "grey");

    /// <summary>T in a colour, or a plain F.</summary>
    public static string Flag(bool holds, string colour = "lime") => holds ? Tint("T", colour) : "F";

    /// <summary>What the minigame with its rounds needs to be open.</summary>
    public static string Conditions(bool isAvailable, bool hasLevel, bool isTimerRunning) =>
        $"<b>📡 조건:</b> 활성={(isAvailable ? Tint("T", "lime") : Tint("F", "red"))} | 레벨={Ok(hasLevel)} | 타이머={Ok(isTimerRunning)}";

    public static string TimerLine(string timerKey)
    {
        var end = LocalTimerManager.GetEndTime(timerKey);
        var left = end - DateTimeWrapper.Now;
        return left > TimeSpan.Zero
            ? $@"<b>⏱ 타이머:</b> <color=cyan>{left.Days}d {left:hh\:mm\:ss}</color> (~{end:MM/dd HH:mm})"
            : "<b>⏱ 타이머:</b> <color=orange>만료됨</color>";
    }

    /// <summary>A mark for each stage: claimed, current or still to come.</summary>
    public static string StageMarks(IEnumerable<bool>? claimed, int currentStage) => string.Concat((claimed ?? []).Select((isClaimed, k) =>
        (isClaimed ? Tint("✓", "grey") : currentStage == k + 1 ? Tint("●", "cyan") : "○") + " "));

    static string Ok(bool holds) => holds ? Tint("OK", "lime") : Tint("NG", "orange");
}
