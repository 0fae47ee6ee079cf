using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace ZelqModule.GoogleSpreadSheet;

// The one request that all orders make.
partial class GoogleSheetManager
{
    /// <summary>Writes every answer to the log.</summary>
    public static bool logResponse;

    /// <summary>Whoever knows it can use the service, so it is a setting.</summary>
    static string webappURL => Configuration.Get("SpreadsheetUrl", "");

    /// <summary>Null for an empty answer, or none.</summary>
    public async Task<GoogleData?> Post(IEnumerable<KeyValuePair<string, string>> form)
    {
        EngineLog.Info("sending request...");
        using var request = new WebRequest("POST", webappURL) { Body = new FormUrlEncodedContent(form) };
        await request.Send();
        EngineLog.Info($"done: {request.IsDone}");
        if (request.Error is { } error)
            EngineLog.Error(error);
        else if (logResponse)
            EngineLog.Info("respond: " + request.Text);

        try
        {
            return Json.Default.Read<GoogleData>(request.Text);
        }
        catch (JsonException exception)
        {
            EngineLog.Error($"json deserialize error: {exception}, respond text={request.Text}");
            return new() { result = "error", msg = GetErrorMsg(request.Text) };
        }
    }

    /// <summary>What an error page says, or the whole page.</summary>
    public string? GetErrorMsg(string fullHtmlString) =>
        Regex.Match(fullHtmlString, "Exception: ([^<]+)") is { Success: true } match ? match.Groups[1].Value.Trim() : fullHtmlString;
}
