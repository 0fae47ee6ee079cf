/*
 * Connects each live event's local progress to its cloud-save record, carrying the whole state as
 * one JSON document. A class hands its record key, and for some events timer keys, to the base
 * constructor, then supplies hooks: Export turns local state into text, Import passes text from a
 * record to the owner of that state, and Reset wipes the local copy. No progress is held here; it
 * stays in the managers or, for the team battle milestone, in a user data singleton. The traced
 * converters also supply Describe, which condenses a document into one line of text.
 */
using Newtonsoft.Json.Linq;

namespace Orbolo;

public sealed class SeasonPassDataConverter() : DocumentConverter("season_pass")
{
    protected override string Complaint => "SeasonPassDataConvert.SaveToClient :: data is null";

    protected override string? Export()
    {
        var state = SeasonPassManager.Instance.UserData;
        // Serialising has to sit between these two calls: the document must show the state as
        // PrepareForUpload leaves it, and the cleanup may run only once the text exists. Without
        // user data both calls are skipped and the serialiser is given null.
        state?.PrepareForUpload();
        var document = JsonWrapper.Serialize(state);
        state?.CleanupAfterUpload();
        return document;
    }

    protected override void Reset() => SeasonPassManager.Instance.ResetEvent(false);
    protected override void Import(string document) => SeasonPassManager.Instance.UpdateFromServer(document);
}

/// <summary>
/// Two timer keys go to the base constructor, where the other events here pass one or none. A
/// further timer for this event would have to be named here too, or the base would not know of it.
/// </summary>
public sealed class ToTheMoonDataConverter() : DocumentConverter("to_the_moon", TimerKeys.ToTheMoon, TimerKeys.ToTheMoonFail)
{
    protected override string? Export() => JsonWrapper.Serialize(ToTheMoonManager.Instance.UserData);
    protected override void Reset() => ToTheMoonManager.Instance.ResetEvent(false);
    protected override void Import(string document) => ToTheMoonManager.Instance.UpdateFromServer(document);
}

/// <summary>
/// Has no Reset of its own, unlike its neighbours, so clearing this record does just what the base
/// class does by default.
/// </summary>
public sealed class FirstPurchaseDataConverter() : DocumentConverter("first_purchase")
{
    protected override string? Export() => JsonWrapper.Serialize(FirstPurchaseManager.Instance.UserData);
    protected override void Import(string document) => FirstPurchaseManager.Instance.UpdateFromServer(document);
}

public sealed class GemDigDataConverter() : DocumentConverter("gem_dig", TimerKeys.GemDig)
{
    /// <summary>
    /// The upload holds the compact form, not the user data itself. A field added to the user data
    /// therefore reaches the cloud only if GemDigCompactData carries it as well, and
    /// UpdateFromServer has to understand the compact shape, since Import passes the text on
    /// unchanged.
    /// </summary>
    protected override string? Export() => JsonWrapper.Serialize(GemDigCompactData.FromUserData(GemDigManager.Instance.UserData));
    protected override void Reset() => GemDigManager.Instance.ResetEvent(false);
    protected override void Import(string document) => GemDigManager.Instance.UpdateFromServer(document);
}

public sealed class TidyMartDataConverter() : DocumentConverter("tidy_mart", TimerKeys.TidyMart)
{
    protected override string? Export() => JsonWrapper.Serialize(TidyMartCompactData.FromUserData(TidyMartManager.Instance.UserData));
    protected override void Reset() => TidyMartManager.Instance.ResetEvent(false);
    protected override void Import(string document) => TidyMartManager.Instance.UpdateFromServer(document);
}

public sealed class CarnivalMidwayDataConverter() : DocumentConverter("carnival_midway", TimerKeys.CarnivalMidway)
{
    protected override string Complaint => "CarnivalMidwayDataConverter.SaveToClient :: data is null";

    protected override string? Export() => JsonWrapper.Serialize(CarnivalMidwayManager.Instance.UserData);
    protected override void Reset() => CarnivalMidwayManager.Instance.ResetForSync();
    protected override void Import(string document) => CarnivalMidwayManager.Instance.UpdateFromServer(document);
}

public sealed class DailyQuestDataConverter() : DocumentConverter("daily_quest", TimerKeys.QuestSeason)
{
    /// <summary>
    /// The one converter here that replaces the base class's field name. Records saved under this
    /// name depend on it, so it must stay the same for writing and reading.
    /// </summary>
    protected override string Field => "quest_data";

    /// <summary>
    /// The manager hands over finished text, so nothing is serialised here and the document's shape
    /// is decided wholly in DailyQuestManager.
    /// </summary>
    protected override string? Export() => DailyQuestManager.LoadForSync();
    protected override void Reset() => DailyQuestManager.ClearForSync();
    protected override void Import(string document) => DailyQuestManager.SaveFromSync(document);
}

public sealed class ShowdownLiveDataConverter() : TracedDocumentConverter("showdown_live", "ShowdownLive")
{
    /// <summary>
    /// A property missing from the state gives null, which prints as nothing instead of throwing: a
    /// state with just a score of 120 reads "season= score=120 streak= tier= mask=". The names must
    /// match the JSON that the manager exports; after a renaming there, the value would silently
    /// vanish from this line.
    /// </summary>
    protected override string Describe(JObject state) =>
        $"season={state["seasonKey"]} score={state["score"]} streak={state["winStreak"]}"
            + $" tier={state["tier"]} mask={state["claimedStageMask"]}";

    protected override string? Export() => ShowdownLiveManager.Instance.ExportUserDataJson();
    protected override void Reset() => ShowdownLiveManager.Instance.ResetLocalData();
    protected override void Import(string document) => ShowdownLiveManager.Instance.ImportUserDataJson(document);
}

public sealed class MoonlitHarvestDataConverter() : TracedDocumentConverter("moonlit_harvest", "MoonlitHarvest")
{
    protected override string Describe(JObject state) =>
        $"season={state["seasonKey"]} score={state["score"]} tier={state["tier"]} mask={state["claimedStageMask"]}";

    protected override string? Export() => MoonlitHarvestManager.Instance.ExportUserDataJson();
    protected override void Reset() => MoonlitHarvestManager.Instance.ResetLocalData();
    protected override void Import(string document) => MoonlitHarvestManager.Instance.ImportUserDataJson(document);
}

public sealed class TeamBattleMilestoneDataConverter() : DocumentConverter("team_battle_milestone")
{
    /// <summary>
    /// This state has no manager: the singleton is serialised directly, and its class's static
    /// methods do the clearing and importing.
    /// </summary>
    protected override string? Export() => JsonWrapper.Serialize(TeamBattleMilestoneUserData.Instance);
    protected override void Reset() => TeamBattleMilestoneUserData.Clear();
    protected override void Import(string document) => TeamBattleMilestoneUserData.UpdateFromServer(document);
}

public sealed class BlastMineDataConverter() : TracedDocumentConverter("blast_mine", "BlastMine")
{
    /// <summary>
    /// The three tiers are joined in one bracket, so 2, 1 and 0 read "tier=(2/1/0)". As each value
    /// is looked up by name, a missing one leaves its place empty and the rest still print.
    /// </summary>
    protected override string Describe(JObject state) =>
        $"round={state["roundKey"]} score={state["score"]} stage={state["currentStage"]} attempt={state["attemptNo"]} "
        + $"tier=({state["tierS1"]}/{state["tierS2"]}/{state["tierS3"]}) finished={state["todayFinished"]}";

    protected override string? Export() => BlastMineManager.Instance.ExportUserDataJson();
    protected override void Reset() => BlastMineManager.Instance.ResetLocalData();
    protected override void Import(string document) => BlastMineManager.Instance.ImportUserDataJson(document);
}

public sealed class AncientPulseDataConverter() : DocumentConverter("ancient_pulse", TimerKeys.AncientPulse)
{
    /// <summary>The tier is kept only if the server has something to say about the event.</summary>
    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        // This class replaces the whole clearing step instead of Reset, so it has to remove the
        // timers itself.
        RemoveTimers();
        var manager = AncientPulseManager.Instance;
        // The current tier is read as an argument, before the reset can touch it. With a local
        // tier of 3, a server record for this key gives ResetLocalData(3); a missing key or no
        // dictionary at all gives ResetLocalData(1).
        manager.ResetLocalData(serverDataObjects?.ContainsKey(Key) == true ? manager.UserData.SeasonTier : 1);
    }

    protected override string? Export() =>
        JsonWrapper.Serialize(AncientPulseCompactData.FromUserData(AncientPulseManager.Instance.UserData));
    protected override void Import(string document) => AncientPulseManager.Instance.UpdateFromServer(document);
}

public sealed class WipeUpDataConverter() : DocumentConverter("wipe_up", TimerKeys.WipeUp)
{
    protected override string? Export() => JsonWrapper.Serialize(WipeUpCompactData.FromUserData(WipeUpManager.Instance.UserData));
    protected override void Reset() => WipeUpManager.Instance.ResetEvent(false);
    protected override void Import(string document) => WipeUpManager.Instance.UpdateFromServer(document);
}

public sealed class MergeDataConverter() : DocumentConverter("merge", TimerKeys.Merge)
{
    protected override string? Export() => JsonWrapper.Serialize(MergeCompactData.FromUserData(MergeManager.Instance.UserData));
    protected override void Reset() => MergeManager.Instance.ResetEvent(false);
    protected override void Import(string document) => MergeManager.Instance.UpdateFromServer(document);
}
