namespace Orbolo;

/// <summary>What the events share that count wins in a row within daily windows.</summary>
[NonTryCatchable]
public static class StreakEvents
{
    /// <summary>Seconds for which a banner's bubble tells of a win or a loss.</summary>
    public const float GuidanceSeconds = 2;

    public static bool IsOpenNow(LiveOpsSchedule schedule) =>
        LiveOpsScheduleMath.IsActivePeriod(schedule, LiveOpsContentSchedule.InScheduleTime(schedule, DateTimeWrapper.NowUtc));

    /// <summary>Saved ticks, or 0 for such as can be no date of the game.</summary>
    public static long DateOrNone(long ticks) => ticks > 0 && ticks < DateTime.MaxValue.AddYears(-1).Ticks ? ticks : 0;

    /// <summary>The start is due once a day, until the player has seen it.</summary>
    public static PopupEvaluation EvaluateStart(bool canJoinNow, bool hasSeenStart, long dayKey, long endUtcTicks) =>
        PopupEvaluation.ReadyIf(canJoinNow && !hasSeenStart, $"{dayKey}", 0, endUtcTicks);

    public static async Task HoldInput(float seconds, CancellationToken alive)
    {
        using var _ = new ScreenMultiLock();
        await Wait.Seconds(seconds, alive);
    }

    /// <summary>The bubble that slides out of a left banner with the stage, and one more win or a cross.</summary>
    public static WinStreakTextBubble StreakBubble(this BannerView view)
    {
        var streak = view.Add<WinStreakTextBubble>();
        streak.bubble = view.SpeechBubble(BannerSide.Left, out var room, 150, 80);
        streak.stageText = room.Label("", TextLook.Label, 126).At(0, 18);
        streak.progressText = room.Label("", TextLook.Heading, 126).At(0, -13);
        streak.failMark = room.Icon("icon_cross", 36).At(0, -13).Off().gameObject;
        return streak;
    }

    /// <summary>A clear layer that takes taps anywhere: the hint at the foot says what they do.</summary>
    public static CustomButton TapAnywhere(this Component parent, string hint, KeyColour key)
    {
        var layer = parent.Rect("Tap anywhere").Fill().Add<Image>().Tinted(Tint.Clear);
        layer.Words(hint, 32, key).At(0, 56, ChildAlign.LowerCentre);
        var button = layer.Add<CustomButtonNoTween>();
        button.Look = ControlLook.None;
        return button;
    }
}
