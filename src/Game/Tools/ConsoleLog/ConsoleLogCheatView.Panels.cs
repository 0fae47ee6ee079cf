/*
 * Drives the two panels that cover the log list. DrawDetailLog fills and opens the panel for one
 * record, whose text can then be copied or recoloured. OpenOption loads the logger's settings into
 * the widgets, whose change handlers write straight back to ConsoleLogger. Handlers that can alter
 * the number of records refresh the count text, and those that clear records also query the list
 * again.
 */
using static ZelqModule.CheatPadConsoleLogExtension.ConsoleLogger;

namespace ZelqModule.CheatPadConsoleLogExtension;

// The two panels over the list: one record in full, and the logger's options.
partial class ConsoleLogCheatView
{
    static readonly Tint ColorBlack = new(.2f, .2f, .2f);

    [Bound] internal GameObject detailLoggerRoot = null!, optionRoot = null!;
    [Bound] internal Label detailLogDesc = null!;
    [Bound] internal RoundBox detailLogBg = null!;
    [Bound] internal Toggle onOffToggle = null!;
    [Bound] internal Slider maxLogCountSlider = null!, maxErrorLogCountSlider = null!;
    [Bound] internal Label onOffText = null!, maxLogCountText = null!, maxErrorLogCountText = null!, logCountText = null!;

    bool isDarkMode = true;

    public int DrawDetailLog(LogInfo logInfo)
    {
        detailLoggerRoot.SetActive(true);
        detailLogDesc.Text = $"[{logInfo.LogTime}]\n"
            + $"Elapsed Time: {logInfo.ElapsedSecondSinceStartUp:0.0}s ({logInfo.FrameCount} Frame) from StartUp\n"
            + $"Log Level: {logInfo.Type}\n\n{logInfo.Title}\n\nStack Trace... \n{logInfo.StackTrace}";
        return ZelqConstants.Success;
    }

    public void CopyDetailLog()
    {
        // Nothing is copied while the panel is closed, so the text of a record viewed earlier
        // can't replace the clipboard.
        if (detailLoggerRoot.ActiveSelf && detailLogDesc.Text != "")
            Clipboard.Text = detailLogDesc.Text;
    }

    public void ChangeDetailLogColorMode()
    {
        isDarkMode = !isDarkMode;
        SetColorByMode();
    }

    /// <summary>
    /// Background and text are swapped together, which keeps them in contrast; also called on
    /// enabling, to apply the current mode.
    /// </summary>
    void SetColorByMode() => (detailLogBg.Color, detailLogDesc.Color) = isDarkMode ? (ColorBlack, Tint.White) : (Tint.White, ColorBlack);

    public void OpenOption()
    {
        optionRoot.SetActive(true);
        // The widgets are loaded before UpdateDebugText, which takes the running state from the
        // toggle and not from the logger.
        onOffToggle.IsChecked = IsRunning;
        maxLogCountSlider.Value = MaxSaveCount;
        maxErrorLogCountSlider.Value = MaxSaveCountForErrorLog;
        UpdateDebugText();
    }

    public void OnChangeOnOffToggle()
    {
        if (onOffToggle.IsChecked)
            Activate();
        else
            Stop();
        UpdateDebugText();
    }

    public void OnChangeMaxLogCount()
    {
        // Read first, because SetMaxCount overwrites it. Only a lower limit can evict records, so
        // going from 2000 to 1500 refreshes the count and going up doesn't.
        var before = MaxSaveCount;
        SetMaxCount((int)maxLogCountSlider.Value);
        maxLogCountText.Text = $"{MaxSaveCount}";
        if (maxLogCountSlider.Value < before)
            UpdateDebugText();
    }

    public void OnChangeErrorLogCount()
    {
        SetMaxErrorCount((int)maxErrorLogCountSlider.Value);
        // Shows what the logger now holds, not the slider's own value, which may have a fraction.
        maxErrorLogCountText.Text = $"{MaxSaveCountForErrorLog}";
    }

    public void ClearNormalLog()
    {
        ClearExceptError();
        // The view holds its own copies of the query result, so cleared records would stay listed
        // without a new query.
        ReQueryLogs();
        UpdateDebugText();
    }

    public void ClearAllLog()
    {
        ClearAll();
        ReQueryLogs();
        UpdateDebugText();
    }

    void UpdateDebugText()
    {
        onOffText.Text = onOffToggle.IsChecked ? "<color=blue>로그 수집 중...</color>" : "<color=red>로그 수집 중단됨</color>";
        logCountText.Text = $"현재 저장된 로그: {CurrentLogCount}개 (에러 로그 {CurrentErrorLogCount}개)";
    }
}
