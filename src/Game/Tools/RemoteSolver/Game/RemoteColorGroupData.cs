using Newtonsoft.Json.Linq;
using ZelqPlatform.RemoteSolver;

namespace Orbolo;

/// <summary>A branch's own table of colour clusters, which the level server serves as if it were a level.</summary>
[NonTryCatchable]
public static class RemoteColorGroupData
{
    public const int MappingLevelNumber = 999999;
    public const string AssetPath = "Assets/Script/99.Util/ColorGroup/ColorGroupPriorityData.asset";
    public const string JsonPath = "Assets/Script/99.Util/ColorGroup/ColorGroupPriorityData.json";
    public const string MappingPath = "program/" + JsonPath;

    /// <summary>The branch has no table.</summary>
    public const long NotInMappingResponseCode = 400;

    public const int RequiredAreaCount = 5;

    /// <summary>True when the run may go on: with the branch's table, or with the game's own where the branch has none.</summary>
    public static async Task<bool> TryApplyAsync(string repoId, string branch)
    {
        string response;
        try
        {
            response = await ApiClientFactory.CreateHttpClientWithRetry().FetchLevelAsync(repoId, branch, $"{MappingLevelNumber}");
        }
        catch (Exception exception) when (FindWebError(exception) is { ResponseCode: NotInMappingResponseCode } refusal)
        {
            EngineLog.Warning("[ColorGroup] " + branch + " 브랜치에 군집 값이 없어 빌드에 든 값을 씁니다: " + refusal.Text);
            return true;
        }
        catch (Exception exception)
        {
            EngineLog.Error($"[ColorGroup] {branch} 브랜치 군집 값을 받지 못했습니다: {exception}");
            return false;
        }

        try
        {
            ColorGroupPriorityCalculator.OverrideData = Parse(response);
        }
        catch (Exception exception)
        {
            EngineLog.Error("[ColorGroup] " + branch + " 브랜치 군집 값이 깨져 있습니다: " + exception.Message);
            return false;
        }
        EngineLog.Info("[ColorGroup] " + branch + " 브랜치 군집 값을 적용했습니다.");
        return true;
    }

    /// <exception cref="FormatException">There is no table that can be used.</exception>
    public static ColorGroupPriorityData Parse(string response)
    {
        var text = (JObject.Parse(response)["data"] as JObject)?[$"{MappingLevelNumber}"]?.ToString();
        if (string.IsNullOrEmpty(text))
            throw new FormatException("응답에 군집 값이 없습니다.");

        var table = Json.Fields.Read<ColorGroupPriorityData>(text)!;
        var areaCount = table.areaPriorities?.Count ?? 0;
        if (areaCount < RequiredAreaCount || JObject.Parse(text)[nameof(table.categories)] is not JArray)
            throw new FormatException($"구역 {areaCount}개(최소 {RequiredAreaCount}개) 또는 카테고리 없음");
        return table;
    }

    public static WebRequestException? FindWebError(Exception? e) =>
        e is null or WebRequestException ? (WebRequestException?)e : FindWebError(e.InnerException);
}
