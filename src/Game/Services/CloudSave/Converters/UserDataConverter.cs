/*
 * Copies profile choices, popup flags and tutorial state between the device and one cloud record.
 * SaveToClient goes field by field and writes only what the record holds, so records saved before
 * a field existed can still be restored. There is no clearing step of its own here, which is why
 * local values survive where the record is silent.
 */
namespace Orbolo;

/// <summary>The player's own choices and one-time flags. A field that the server's record lacks stays as it is.</summary>
public sealed class UserDataConverter : BubbleDataConverter
{
    public override string Key => "personal_user_data";

    public override DataObjectBase? LoadFromClient(int index)
    {
        var flags = Root.Data.userdata.record;
        var profile = ProfileManager.Instance;
        return new BubbleDataObject(new()
        {
            ["free_continue"] = flags.isFirstShowContinuePopup,
            ["profile_name"] = profile.CachedName,
            ["profile_avatar"] = profile.MyAvaterIdx,
            ["profile_frame"] = profile.MyFrameIdx,
            ["profile_namedeco"] = profile.MyNameDecoIdx,
            ["profile_namedeco_golden_season"] = profile.GoldenNameAutoEquipSeason,
            ["tuto_rb"] = ReadyBooster.TutorialPrefs,
            ["superbeam_continue"] = flags.isFirstShowSuperBeamActiveContinuePopup,
            ["welcome_back"] = WelcomeBackHelper.NotConnectedDay,
        });
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "UserDataConverter.SaveToClient::bubbleDataObject is null", out var record))
            return ZelqResult.Failure;
        var flags = Root.Data.userdata.record;
        var profile = ProfileManager.Instance;
        // A missing flag falls back to the current value, so false in the record is applied while
        // absence changes nothing.
        flags.isFirstShowContinuePopup = record.BoolValue("free_continue") ?? flags.isFirstShowContinuePopup;
        flags.isFirstShowSuperBeamActiveContinuePopup = record.BoolValue("superbeam_continue")
            ?? flags.isFirstShowSuperBeamActiveContinuePopup;
        // The two flags live in a shared record object, and assigning them does not store them;
        // this call does, so it must follow both. The values below go through their own properties
        // instead.
        Root.Data.userdata.SaveContext();
        // Only an absent name is skipped.
        if (record.StringValue("profile_name") is { } name)
            profile.CachedName = name;
        // Tested for presence and not for a positive number, so that 0 is restored like any other
        // index. The same holds for the numbers below.
        if (record.IntValue("profile_avatar") is { } avatar)
            profile.MyAvaterIdx = avatar;
        if (record.IntValue("profile_frame") is { } frame)
            profile.MyFrameIdx = frame;
        if (record.IntValue("profile_namedeco") is { } nameDeco)
            profile.MyNameDecoIdx = nameDeco;
        if (record.IntValue("profile_namedeco_golden_season") is { } season)
            profile.GoldenNameAutoEquipSeason = season;
        if (record.IntValue("tuto_rb") is { } tutorial)
            ReadyBooster.TutorialPrefs = tutorial;
        if (record.IntValue("welcome_back") is { } days)
            WelcomeBackHelper.NotConnectedDay = days;
        return ZelqResult.Success;
    }
}
