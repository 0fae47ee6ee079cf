/*
 * Stores the player's lasting emblems and totals, and publishes the part others see. Save tidies
 * the profile, writes the full record through CollectionRecords, then copies the worn emblem and
 * the two totals to CommonDBPrefs under keys of their own. Load reads the record back, or starts
 * an empty one, and tidies it again, so that values out of range don't get past either step.
 */
using Newtonsoft.Json;

namespace Orbolo;

/// <summary>What stays of all seasons, and what other players see of it.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CollectionProfileData
{
    public const string SaveKey = "CollectionProfileData";
    public const string EquippedEmblemKey = "CollectionEmblem", CompletedRoundsKey = "CollectionRounds",
        CompletedSetsKey = "CollectionSets";

    /// <summary>
    /// The short names are the stored format; changing one makes existing records lose that value
    /// on loading.
    /// </summary>
    [JsonProperty("emb")] public List<string> ownedEmblems = [];
    [JsonProperty("eq")] public string equippedEmblem = "";
    [JsonProperty("cr")] public int completedRounds;
    [JsonProperty("cs")] public int completedSets;

    /// <summary>
    /// A stored null can replace the list until Normalize has run, hence the null checks here and
    /// below.
    /// </summary>
    public int OwnedEmblemCount => ownedEmblems?.Count ?? 0;

    public bool IsEmblemOwned(string? emblemId) => !string.IsNullOrEmpty(emblemId) && ownedEmblems?.Contains(emblemId) == true;

    public void AddEmblem(string? emblemId)
    {
        if (!string.IsNullOrEmpty(emblemId) && !IsEmblemOwned(emblemId))
            (ownedEmblems ??= []).Add(emblemId);
    }

    /// <summary>
    /// A refused emblem leaves the one worn before in place.
    /// </summary>
    public bool TryEquip(string? emblemId)
    {
        if (!IsEmblemOwned(emblemId))
            return false;
        equippedEmblem = emblemId!;
        return true;
    }

    public void AddCompletedSets(int count) => completedSets += Math.Max(count, 0);

    public void Normalize()
    {
        ownedEmblems ??= [];
        completedRounds = Math.Max(completedRounds, 0);
        completedSets = Math.Max(completedSets, 0);
        // Runs after the list is repaired, since it looks the emblem up there. An emblem no longer
        // owned is taken off.
        if (!IsEmblemOwned(equippedEmblem))
            equippedEmblem = "";
    }

    public ZelqResult Save()
    {
        Normalize();
        CollectionRecords.Write(SaveKey, this);
        // The record itself is already written, so this counts as success; the public values wait
        // for a later save.
        if (!CommonDBPrefs.IsReady)
            return ZelqResult.Success;
        CommonDBPrefs.SetString(EquippedEmblemKey, equippedEmblem);
        CommonDBPrefs.SetInt(CompletedRoundsKey, completedRounds);
        CommonDBPrefs.SetInt(CompletedSetsKey, completedSets);
        CommonDBPrefs.Save();
        return ZelqResult.Success;
    }

    public static CollectionProfileData Load()
    {
        var profile = CollectionRecords.Read<CollectionProfileData>(SaveKey) ?? new();
        profile.Normalize();
        return profile;
    }
}

/// <summary>How both records of the album are kept.</summary>
static class CollectionRecords
{
    /// <returns>Null when there is none, or none that can be read.</returns>
    internal static T? Read<T>(string key) where T : class
    {
        var json = Preferences.GetText(key);
        // The local text wins; CommonDBPrefs is asked only when there is none.
        if (json.Length == 0 && CommonDBPrefs.IsReady && CommonDBPrefs.HasKey(key))
            json = CommonDBPrefs.GetString(key);
        if (string.IsNullOrEmpty(json))
            return null;
        var record = JsonWrapper.Deserialize<T>(json);
        // Only text that was present but gave nothing is logged. A missing record is normal for a
        // new player.
        if (record is null)
            DebugWrapper.LogError($"{key}.Load :: deserialized to null");
        return record;
    }

    [NonTryCatchable]
    internal static void Write<T>(string key, T record)
    {
        Preferences.SetText(key, JsonWrapper.Serialize(record));
        Preferences.Save();
        // Comes after the local write. Both records upload under the one key, whichever has
        // changed.
        SorvanicWrapper.UploadClientData(CollectionManager.SorvanicKey);
    }
}
