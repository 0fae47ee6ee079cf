namespace Orbolo;

/// <summary>Tells who wants to join that the round is over: his page stood open past its end, or he came too late.</summary>
static class EndedNotice
{
    internal static void Show(EventLook look)
    {
        var text = LocalizedStringFormatter.Format(
            "{0} is ended. Please look forward to next event!", LocalizationHelper.GetString(look.Title));
        ToastPopup2.Instance.Live()?.Show(text, needLocalize: false);
    }
}
