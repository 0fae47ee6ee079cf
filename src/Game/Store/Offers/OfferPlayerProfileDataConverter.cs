/*
 * Lets the offers' player profile take part in data sync. LoadFromClient wraps the profile that
 * OfferService holds, LoadFromJsonStr parses synced text into the same wrapper, and SaveToClient
 * hands an arriving profile to OfferService.UpdatePlayerProfile, which adopts and saves it.
 */
namespace Orbolo;

public sealed class OfferPlayerProfileData(OfferPlayerProfile? playerProfile) : DataObjectBase
{
    public readonly OfferPlayerProfile? PlayerProfile = playerProfile;

    public override string ToJsonStr() => PlayerProfile?.ToJsonStr() ?? "";
}

/// <summary>Lets the player's price tier and what he has bought follow him to another device.</summary>
public sealed class OfferPlayerProfileDataConverter : DataConverterBase
{
    public const string DataKey = "player_profile_data";

    public override string Key => DataKey;

    public override bool IsReadyToSync => true;

    /// <summary>A sync may come before the offers' session has begun.</summary>
    public override DataObjectBase LoadFromClient(int index)
    {
        if (OfferService.Instance.PlayerProfile is null)
            OfferService.Instance.LoadPlayerProfile();
        return new OfferPlayerProfileData(OfferService.Instance.PlayerProfile);
    }

    public override DataObjectBase LoadFromJsonStr(string jsonStr) =>
        new OfferPlayerProfileData(OfferPlayerProfile.LoadFromJsonStr(jsonStr));

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        // Data of another type, or a wrapper whose profile is null, is passed over and still
        // reported as success, so the local profile stays as it was.
        if (data is OfferPlayerProfileData { PlayerProfile: { } profile })
            OfferService.Instance.UpdatePlayerProfile(profile);
        return ZelqResult.Success;
    }
}
