/*
 * Turns the parameters of the link into a level number and a version, and fetches that version of
 * the level from the server. SetLevel and SetVersion copy the parameters into static fields. Level
 * and IsCurrentVersion run them again on reading, so neither needs Initialize first.
 * GetLevelDataFromServer sends a request only for a version other than the game's own and keeps
 * the answer in LevelData. MarkUsed ends HasLevelParam for the rest of the run.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.DeepLink;

public class SuccessResponse
{
    public string? project_path;
    public string? tag;
    public JObject? data;
}

public class ErrorResponse
{
    public string? detail;
}

/// <summary>The level that the link asks for: one of the game's own, or another version of it from the level server.</summary>
public static class DeepLinkLevelHelper
{
    public const string CURRENT_VERSION_STRING = "current";
    public const string LEVEL_KEY_STRING = "level";
    public const string VERSION_KEY_STRING = "version";

    const int Forbidden = 403;

    /// <summary>
    /// Stands until a link names a version, so a link with a level alone means the game's own
    /// level.
    /// </summary>
    static string version = CURRENT_VERSION_STRING;
    static int level;
    static bool isUsed;

    /// <summary>The JSON of the level that was downloaded last.</summary>
    public static string LevelData { get; private set; } = "";

    public static bool IsCurrentVersion
    {
        get
        {
            SetVersion();
            return version is CURRENT_VERSION_STRING or "";
        }
    }

    public static int Level
    {
        get
        {
            SetLevel();
            return level;
        }
    }

    /// <summary>
    /// Without a link the dictionary is null, and the comparison with true makes that a plain
    /// false.
    /// </summary>
    static bool NamesLevel => DeepLinkReceiver.UrlParamDict?.ContainsKey(LEVEL_KEY_STRING) == true;

    /// <summary>A level waits to be opened.</summary>
    public static bool HasLevelParam() => !isUsed && NamesLevel && MayPlay(Level);

    /// <summary>A link is no way past the levels that a player hasn't cleared yet.</summary>
    public static bool MayPlay(int levelNumber) =>
        !Orbolo.Define.IsDeployBuild || levelNumber - 1 <= PlayerInfo.HighestClearedLevelNumber;

    /// <summary>A link leads to its level once.</summary>
    public static void MarkUsed() => isUsed = true;

    /// <summary>
    /// Returns Success even when no level came; whether there is one shows in LevelData.
    /// </summary>
    public static async Task<int> Initialize()
    {
        SetLevel();
        SetVersion();
        await GetLevelDataFromServer();
        return ZelqConstants.Success;
    }

    internal static int SetVersion()
    {
        if (!NamesLevel)
            return ZelqConstants.Fail;
        // With "level=12" the version stays "current"; with "level=12&version=" it becomes empty,
        // which IsCurrentVersion also takes as current.
        version = DeepLinkReceiver.UrlParamDict!.GetValueOrDefault(VERSION_KEY_STRING, version);
        return ZelqConstants.Success;
    }

    internal static int SetLevel()
    {
        if (!NamesLevel)
            return ZelqConstants.Fail;
        // Text that is no number leaves the earlier level, 0 at first. Success says only that the
        // link names a level.
        if (int.TryParse(DeepLinkReceiver.UrlParamDict![LEVEL_KEY_STRING], CultureInfo.InvariantCulture, out var number))
            level = number;
        return ZelqConstants.Success;
    }

    /// <summary>Empty when nothing came.</summary>
    public static async Task<string?> GetLevelDataFromServer()
    {
        // IsCurrentVersion refreshes the version but not the level, which the query below reads
        // from its field.
        SetLevel();
        if (IsCurrentVersion)
            return "";

        // RepoId is filled by now: a version other than the current one can only come from a
        // parsed link, and parsing reads CurrentAppUrl. Version "b 2" is sent as "b%202".
        var query = "repoid=" + DeepLinkConstant.RepoId + "&" + $"{LEVEL_KEY_STRING}={level}&" + "version=" + Uri.EscapeDataString(version);
        using var request = new WebRequest("GET", LevelDataManager.RemoteLevelAddress + "/?" + query);
        await request.Send();
        // Comes before the JSON check, so the player gets the hint about the VPN settings whatever
        // the body holds.
        if (request.Status == Forbidden)
        {
            ShowAlert("서버 에러", "VPN 설정을 확인해주세요.");
            return "";
        }
        if (!JsonValidator.Validate(request.Text))
            return "";
        if (request.Outcome == WebOutcome.Success)
        {
            var reply = Read<SuccessResponse>(request.Text, "Deserialize Exception. 플랫폼팀에 문의해주세요");
            // Stores and returns the text in one step. On the paths that return an empty string,
            // LevelData keeps the level from before.
            return reply is null ? "" : LevelData = Json.Default.Write(reply.data);
        }
        if (Read<ErrorResponse>(request.Text, "Deserialize Exception. 플랫폼 팀에 문의해주세요") is { } refusal)
            ShowAlert("서버 에러", refusal.detail ?? "");
        return "";
    }

    /// <summary>
    /// Null stands for text that doesn't fit T, after an alert with the caller's complaint.
    /// Exceptions of other kinds pass on to the caller.
    /// </summary>
    [NonTryCatchable]
    static T? Read<T>(string text, string complaint) where T : class
    {
        try
        {
            return Json.Default.Read<T>(text);
        }
        catch (Exception exception) when (exception is JsonException or InvalidCastException or ArgumentException)
        {
            ShowAlert(complaint, "");
            ZelqLogger.Log(exception.Message);
            return null;
        }
    }

    internal static int ShowAlert(string title, string message) => Platform.SystemAlert(title, message, "OK", null, static _ => { });
}
