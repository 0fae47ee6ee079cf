namespace Orbolo;

/// <summary>
/// Gives its text the font of the language that the game speaks when
/// the text is made. The material stays: its figures fit every font.
/// </summary>
public class LocalizationFontChanger : Component
{
    Label text = null!;

    protected override void OnCreate()
    {
        text = Get<Label>()!;
        text.Font = CustomLocalizationManager.LocalizedFontAsset;
    }
}
