/*
 * Reports one play as a GET request whose query string carries the data. SendLog builds the
 * address from the parameter and hands the running request to PendingReports. It returns before
 * the answer comes, and an unattended run can still wait for the request before it quits.
 */
using System.Text;

namespace ZelqModule.CheatPad;

public interface ISolverWebRequestParameter
{
    string? RunGroup { get; }
    int LevelIndex { get; }
    TimeSpan ExecutionTime { get; }
    string? EndResult { get; }
    int InitialMoveCount { get; }
    int UsedMoveCount { get; }
    string[]? Values { get; }
}

public class DefaultSolverWebRequestParameter : ISolverWebRequestParameter
{
    public string? RunGroup { get; set; }
    public int LevelIndex { get; set; }
    public TimeSpan ExecutionTime { get; set; }
    public string? EndResult { get; set; }
    public int InitialMoveCount { get; set; }
    public int UsedMoveCount { get; set; }
    public string[]? Values { get; set; }
}

/// <summary>Tells the log collector of one play. Nobody reads its answer.</summary>
public static class SolverWebRequest
{
    static string logUrl => Configuration.Get("SolverLogUrl", "");

    public static int SendLog(ISolverWebRequestParameter parameter)
    {
        var url = new StringBuilder(logUrl)
            .Append("?AppId=" + Escaped(PlatformContext.AppID))
            .Append("&AppVersion=" + Escaped(AppInfo.Version))
            .Append("&RunGroup=" + Escaped(parameter.RunGroup))
            .Append($"&LevelIndex={parameter.LevelIndex}")
            .Append($"&ExecutionTime={parameter.ExecutionTime}")
            .Append("&EndResult=" + Escaped(parameter.EndResult))
            .Append($"&InitialMoveCount={parameter.InitialMoveCount}")
            .Append($"&UsedMoveCount={parameter.UsedMoveCount}");
        // Numbered from 1: the values "a" and "b" become &v1=a&v2=b, and null adds nothing.
        foreach (var (index, value) in (parameter.Values ?? []).Index())
            url.Append($"&v{index + 1}={Escaped(value)}");
        PendingReports.Add(Send(url.ToString()));
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Keeps characters such as &amp; and # from cutting a value short; null becomes an empty
    /// value.
    /// </summary>
    static string Escaped(string? value) => Uri.EscapeDataString(value ?? "");

    /// <summary>
    /// A failure stays in the task, which then counts as completed, so it doesn't hold up the
    /// quitting.
    /// </summary>
    static async Task Send(string url)
    {
        using var request = new WebRequest("GET", url);
        await request.Send();
    }
}
