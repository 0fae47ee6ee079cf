namespace Orbolo;

partial class TimerHolder
{
    public ZelqResult RefreshImmediate()
    {
        if (IsTextPaused)
            return ZelqResult.Success;
        if (LocalTimerManager.TryGetTimer(TimerKey, out var timer) && !timer.IsDone)
            OnTimerRunning(timer);
        else
            ShowFinished();
        return ZelqResult.Success;
    }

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
        (this.prefix, this.isUsePrefix) = (prefix, isUsePrefix);
        return ZelqResult.Success;
    }

    void ShowFinished() => Write(string.IsNullOrWhiteSpace(finishedText) ? "" : LocalizationHelper.GetString(finishedText));

    void Write(string? text) => RtlTextHelper.SetText(timerText, text);
}
