/*
 * Uploads the badge album and its profile as two JSON texts, and restores them only as a pair.
 * Clearing empties the local album only if the server has none; otherwise SaveToClient replaces it
 * after checking the digits, and a bad record leaves it untouched.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Orbolo;

/// <summary>The badge album. Unopened packs and what its tutorial has shown stay on the device.</summary>
public sealed class CollectionDataConverter : BubbleDataConverter
{
    const int BadgeCount = 135, SetCount = 15;

    public override string Key => "badge_collection";

    /// <summary>
    /// A null has no length and fails. For length 3 and max '1', "101" passes and "102" doesn't.
    /// </summary>
    public static bool ValidDigits(string? value, int length, char max) =>
        value?.Length == length && value.All(digit => digit >= '0' && digit <= max);

    public override DataObjectBase? LoadFromClient(int index)
    {
        // Serialized and read back to get a copy, from which fields can be removed without
        // changing CollectionManager.Data.
        var album = JsonWrapper.Deserialize<JObject>(JsonWrapper.Serialize(CollectionManager.Data))!;
        album.Remove("ppk");
        album.Remove("tut");
        album.Remove("tsk");
        return new BubbleDataObject(new()
        {
            ["user_data"] = album.ToString(Formatting.None),
            ["profile_data"] = JsonWrapper.Serialize(CollectionManager.Profile),
        });
    }

    /// <summary>If the server has an album, the device's stays until that one has proved sound.</summary>
    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        // With null for the server's records it isn't known that the album is missing, so nothing
        // is emptied.
        if (serverDataObjects?.ContainsKey(Key) == false)
            CollectionManager.Restore(new(), new(), resetPresentation: true);
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (Read<CollectionUserData>(data, "user_data") is not { } album
            || Read<CollectionProfileData>(data, "profile_data") is not { } profile)
            return ZelqResult.Success;
        if (ValidDigits(album.badgeOwned, BadgeCount, '9') && ValidDigits(album.setRewardClaimed, SetCount, '1'))
            CollectionManager.Restore(album, profile, resetPresentation: true);
        else
            DebugWrapper.LogError("CollectionDataConverter: invalid badge or claim data; keeping local progress.");
        return ZelqResult.Success;
    }

    /// <summary>
    /// Data of another type, a missing field and a blank text all give null, which SaveToClient
    /// takes as nothing to restore.
    /// </summary>
    static T? Read<T>(DataObjectBase? data, string field) where T : class =>
        (data as BubbleDataObject)?.StringValue(field) is { } json && !string.IsNullOrWhiteSpace(json)
            ? JsonWrapper.Deserialize<T>(json)
            : null;
}
