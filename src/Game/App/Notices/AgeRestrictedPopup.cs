/*
 * Shows one of two explanations, chosen by the restriction type in its parameter. Build fills the
 * list of descriptions; OnWillEnter copies it into a map, looks up the type and writes the text.
 * The type is kept in curType because ClosePopup, which the button calls, needs it for the
 * analytics event. Clicks outside and the escape key are both refused, so that event isn't passed
 * by.
 */
namespace Orbolo;

/// <summary>Says why a supervised player can't buy or chat. Only its own button closes it.</summary>
public class AgeRestrictedPopup : BasePopupHandler
{
    const string BuyLogKey = "ecaconfirm";
    const string ChatLogKey = "chatban";

    public enum RestrictTypes { BUY = 0, CHAT = 1 }

    public sealed record Param(RestrictTypes type);

    internal sealed record RestrictDescPair(RestrictTypes type, string desc);

    [Bound] internal Label desc = null!;
    [Bound] internal List<RestrictDescPair> restrictDescriptions = [];
    readonly Dictionary<RestrictTypes, string> _restrictDescMap = [];
    RestrictTypes curType;

    public override bool HandleClickOutside => false;

    public override bool HandleEscapeKey => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without a Param there is no type to explain, so entering fails before the map or curType
        // is touched.
        if (param is not Param restriction)
        {
            DebugWrapper.LogError("[AgeRestrictPopup] Invalid Params was provided");
            return ZelqResult.Failure;
        }
        // Writing through the indexer lets this run again when the popup is entered again; Add
        // would throw on the second pass. If a type is listed twice, the later text wins.
        foreach (var pair in restrictDescriptions)
            _restrictDescMap[pair.type] = pair.desc;
        curType = restriction.type;
        // A type without a description is logged, but the popup still opens, with whatever text
        // the label had.
        if (_restrictDescMap.TryGetValue(curType, out var text))
            desc.Text = text;
        else
            DebugWrapper.LogError($"[AgeRestrictedPopup] Description for type '{curType}' not found.");
        return ZelqResult.Success;
    }

    public void ClosePopup()
    {
        // Logged before closing, with the key for chat or, for any other type, the one for buying.
        AnalyticsHelper.LogEvent("AgeSignals", "OnSupervised", curType == RestrictTypes.CHAT ? ChatLogKey : BuyLogKey);
        OnClickClose();
    }

    [Template(nameof(AgeRestrictedPopup))]
    static GameObject Build() => NoticeFrame.Build<AgeRestrictedPopup>("Notice", "notice_shield", (popup, body) =>
    {
        popup.desc = body.NoticeText("");
        // One entry for each value of RestrictTypes. A new value needs an entry here and its own
        // case in ClosePopup.
        popup.restrictDescriptions =
        [
            new(RestrictTypes.BUY, LocalizationHelper.GetString(
                "Purchases are switched off for this account. Please ask a parent or guardian.")!),
            new(RestrictTypes.CHAT, LocalizationHelper.GetString(
                "Chat is switched off for this account. You can still play with your team.")!),
        ];
        body.NoticeButton("OK").OnClick(popup.ClosePopup);
    }, Tone.Blue, hasClose: false);
}
