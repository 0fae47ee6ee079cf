/*
 * Fetches a level as JSON from the level-data server while testing. The answer is read in two
 * steps: first the envelope, SuccessResponse, then its data object as a level, which LevelCheck
 * has to pass. Each failure ends in null, which LoadLevelAsync hands on to its caller.
 */
using Newtonsoft.Json.Linq;

namespace LevelDataScripts;

// For developers: levels straight from the server that designers save to.
partial class LevelDataManager
{
    const int RemoteTimeout = 10;

    /// <summary>The answer of the level-data server.</summary>
    public class SuccessResponse
    {
        public string project_path = "";
        public string tag = "";
        public JObject? data;
    }

    /// <summary>Its address, without a path; empty in a game without a server.</summary>
    public static string RemoteLevelAddress =>
        Environment.GetEnvironmentVariable("ORBOLO_LEVEL_SERVER") ?? Configuration.Get("LevelServerUrl", "");

    async Task<Data.Level?> LoadLevelFromRemote(int levelNumber)
    {
        ZelqLogger.Log("LevelDataManager.LoadLevelFromRemote");
        // Outside testing no request is sent, even if the player's record asks for remote levels.
        if (!Orbolo.Define.IsTesting)
            return null;

        // Branch and set are free text, so they are escaped: a branch "a&b" is sent as "a%26b" and
        // can't start a parameter of its own.
        using var request = new WebRequest(
            "GET",
            $"{RemoteLevelAddress}/?repoid=orbolo&level={levelNumber}"
                + $"&branch={Uri.EscapeDataString(PlayerInfo.RemoteBranch)}&dataset={Uri.EscapeDataString(PlayerInfo.Prefix)}")
        {
            Timeout = RemoteTimeout,
        };
        await request.Send();
        if (request.Outcome != WebOutcome.Success)
        {
            DebugWrapper.LogWarning("Failed to download level from web: " + request.Error);
            return null;
        }
        Json.Default.TryRead<SuccessResponse>(request.Text, out var response);
        // Matches only an envelope without data. A null response doesn't match and goes on to the
        // check below.
        if (response is { data: null })
        {
            DebugWrapper.LogWarning($"Empty level data received from web for level {levelNumber}");
            return null;
        }
        // The data is turned back into text so that the level is read with its own serializer
        // settings. FindFault runs only after a successful read, which is why level can be taken
        // as not null there.
        if (!LevelSerializerSettings.TryRead<Data.Level>(response?.data?.ToString(), out var level)
            || LevelCheck.FindFault(level!, levelNumber) is not null)
        {
            DebugWrapper.LogError($"Exception while loading level from web: the answer is no playable level {levelNumber}");
            ToastPopup2.Instance.Live()?.ShowError();
            return null;
        }
        ZelqLogger.Log($"Successfully loaded level {levelNumber} from web");
        return level;
    }
}
