namespace Orbolo;

/// <summary>The pictures and styles that any text can name in a tag.</summary>
static class TextSheet
{
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void Register()
    {
        TextTags.Pictures[0] = "coin";
        TextTags.Pictures[7] = "list_medal_01";
        TextTags.Pictures[8] = "list_medal_02";
        TextTags.Pictures[9] = "list_medal_03";
        TextTags.Pictures[10] = "text_infinity";
        TextTags.Pictures[11] = "ticket";
        TextTags.Colours["M_CoinCountGradient"] = KeyColour.Honey.Light;
        TextTags.Colours["RedWarning"] = Tint.Hex(0xC22F3C);
    }
}
