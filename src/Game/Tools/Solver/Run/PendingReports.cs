namespace ZelqModule.CheatPad;

/// <summary>Results on their way to a server. An unattended run waits for them before it quits, or its last ones would be lost.</summary>
static class PendingReports
{
    const float LongestWait = 10;

    static readonly List<Task> reports = [];

    internal static void Add(Task report)
    {
        reports.RemoveAll(static sent => sent.IsCompleted);
        reports.Add(report);
    }

    [SkipExecTimeCheck]
    internal static async Task QuitWhenSent()
    {
        var deadline = Time.Unscaled + LongestWait;
        while (reports.Exists(static report => !report.IsCompleted) && Time.Unscaled < deadline)
            await Wait.NextFrame();
        GameLoop.Quit();
    }
}
