/*
 * Decides what the holder's label reads and writes it there. RefreshImmediate looks up the timer
 * and goes through OnTimerRunning to ShowTime, or to SetTimerFinished when no timer is running.
 * ShowTime either composes the text with TextOf, which keeps its last result in madeText for the
 * values in madeFor, or leaves the writing to LocalTimerManager.
 */
namespace Orbolo;

partial class TimerHolder
{
    (long Seconds, TimerFormat Format, string? Prefix, SystemLanguage Language)? madeFor;
    string? madeText;

    public ZelqResult RefreshImmediate()
    {
        if (IsTextPaused)
            return ZelqResult.Success;
        // A missing or finished timer changes only the text here; onTimerEnd isn't raised.
        if (LocalTimerManager.TryGetTimer(TimerKey, out var timer) && !timer.IsDone)
            OnTimerRunning(timer);
        else
            SetTimerFinished();
        return ZelqResult.Success;
    }

    /// <summary>Shows what its template says after the end.</summary>
    public ZelqResult SetTimerFinished() =>
        string.IsNullOrWhiteSpace(finishedText) ? SetTimerText("", localise: false) : SetTimerText(finishedText, localise: true);

    /// <param name="localise">The text is a key.</param>
    public ZelqResult SetTimerText(string text, bool localise)
    {
        Write(localise ? LocalizationHelper.GetString(text) : text);
        return ZelqResult.Success;
    }

    public ZelqResult SetFontMaterial(Material? material)
    {
        if (timerText != null && material is not null)
            timerText.Material = material;
        return ZelqResult.Success;
    }

    public ZelqResult SetTextColor(Tint color)
    {
        if (timerText != null)
            timerText.Color = color;
        return ZelqResult.Success;
    }

    /// <summary>What stands before the time.</summary>
    public ZelqResult SetPrefixData(string prefix, bool isUsePrefix)
    {
        this.prefix = prefix;
        this.isUsePrefix = isUsePrefix;
        return ZelqResult.Success;
    }

    void ShowTime(TimeSpan left)
    {
        if (isUsePrefix || LocalTimerManager.ShowsDays(left, format))
            Write(TextOf(left));
        else
            LocalTimerManager.Show(timerText, left, format);
    }

    /// <summary>Made anew only when it may read differently: a lobby asks three times a second for a dozen of them.</summary>
    string? TextOf(TimeSpan left)
    {
        // With a day or more left these formats show no minutes, so the time is cut to whole
        // hours: 1 day 05:20:00 gives 29 * 3600 = 104400 until the hour changes.
        var showsHours = format is TimerFormat.Event or TimerFormat.Bundle && left.Days > 0;
        var seconds = showsHours ? (long)left.TotalHours * TimeSpan.SecondsPerHour : left.Ticks / TimeSpan.TicksPerSecond;
        // An unused prefix counts as null and a used but missing one as "", so switching
        // isUsePrefix makes the text anew, as does another language.
        var wanted = (seconds, format, isUsePrefix ? prefix ?? "" : null, LocalizationHelper.GetLanguage());
        if (madeFor == wanted)
            return madeText;
        madeFor = wanted;
        var text = LocalTimerManager.ToString(left, format);
        return madeText = isUsePrefix ? $"{prefix} {text}" : text;
    }

    void Write(string? text) => RtlTextHelper.SetText(timerText, text);
}
