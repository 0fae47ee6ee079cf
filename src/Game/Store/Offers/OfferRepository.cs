/*
 * Holds the offer settings, templates and reward lists that the offer service reads, and fills
 * them from remote JSON or from local data files. LoadFromJsonStrings adopts the remote pair only
 * when both texts parse and pass IsWhole; otherwise it turns to LoadFromLocal. Both ways end in
 * Adopt, which puts empty objects in place of missing ones, so the three properties are set after
 * a load.
 */
using Newtonsoft.Json;

namespace ZelqModule.DynamicMonetization;

/// <summary>The offers and their rewards. Both come from the remote configuration, or both from the game's own tables.</summary>
public sealed class OfferRepository
{
    /// <summary>All three are null until the first load.</summary>
    public OfferSettings? Settings { get; set; }

    public List<OfferTemplate>? OfferTemplates { get; set; }

    public OfferRewardsData? OfferRewards { get; set; }

    public void LoadFromJsonStrings(string? offerJson, string? rewardsJson, string localFallbackPath)
    {
        try
        {
            var table = Json.Default.Read<OfferTable>(offerJson ?? "");
            var rewards = Json.Default.Read<OfferRewardsData>(rewardsJson ?? "");
            // One bad table rejects both, since templates name their rewards by id and a mix of
            // remote and local tables could leave an id without its entry.
            if (IsWhole(table) && IsWhole(rewards))
            {
                Adopt(table, rewards);
                return;
            }
            ZelqLogger.LogWarning(
                $"[OfferRepository] Validation failed (Offer valid: {IsWhole(table)}, Rewards valid: {IsWhole(rewards)}). "
                    + "Fallback to local.");
        }
        catch (JsonException exception)
        {
            ZelqLogger.LogWarning("[OfferRepository] Remote Config JSON Parsing failed. Fallback to Local. Error: " + exception.Message);
        }
        LoadFromLocal(localFallbackPath);
    }

    /// <param name="basePath">A folder with "/" at its end. Without offers in it, the master folder serves.</param>
    public void LoadFromLocal(string basePath)
    {
        var table = LoadJson<OfferTable>(basePath + CustomPath.Offer);
        if (table is null)
        {
            // The changed path also serves for the rewards below, so a rewards file lying beside
            // the missing offers isn't used.
            basePath = CustomPath.baseDic;
            table = LoadJson<OfferTable>(basePath + CustomPath.Offer);
        }
        Adopt(table, LoadJson<OfferRewardsData>(basePath + CustomPath.OfferRewards));
    }

    public static T? LoadJson<T>(string path) where T : class
    {
        if (DataFile.Load(path) is not { } text)
        {
            EngineLog.Error($"[OfferRepository] JSON file not found at Resources/{path}.json");
            return null;
        }

        try
        {
            return Json.Default.Read<T>(text);
        }
        catch (JsonException exception)
        {
            EngineLog.Error($"[OfferRepository] Failed to parse {path}.json. Error: {exception.Message}");
            return null;
        }
    }

    /// <summary>One hole in a list would stop every look-up in it.</summary>
    static bool IsWhole(OfferTable? table) =>
        table is not null && (table.OfferTemplates ?? []).TrueForAll(static row => row?.ProductId is not null);

    /// <summary>
    /// A missing Rewards list fails here, because null == true is false, while a missing list of
    /// offers passes as empty. A row may lack Items, but each item present needs an ItemId.
    /// </summary>
    static bool IsWhole(OfferRewardsData? table) =>
        table?.Rewards?.TrueForAll(static row => row is not null
            && (row.Items ?? []).TrueForAll(static item => item?.ItemId is not null)) == true;

    void Adopt(OfferTable? table, OfferRewardsData? rewards)
    {
        Settings = table?.Settings ?? new();
        OfferTemplates = table?.OfferTemplates ?? [];
        OfferRewards = rewards ?? new();
    }
}
