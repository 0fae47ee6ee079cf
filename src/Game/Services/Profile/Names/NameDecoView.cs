/*
 * Shows player names in labels, with or without a decoration. NameDecoView writes the text and
 * hands the look to PremiumTextHelper; SetData sets up both, while SetUserName changes the text
 * alone and keeps the decoration. PlayerNameDisplay fetches its label in OnCreate and fills it in
 * OnStart.
 */
using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>A player's name with its decoration. Templates make one with <see cref="ProfileKit.PlayerName"/>.</summary>
public class NameDecoView : Component
{
    [Bound] internal Label nameText = null!;
    [Bound] internal PremiumTextHelper decoHelper = null!;

    public NameDecoType NameDeco { get; private set; }

    public ZelqResult SetData(string? userName, NameDecoType type, bool shortName = false)
    {
        if (DebugWrapper.CheckAssert(
            nameText != null && decoHelper != null, static () => "NameDecoView.SetData::serialize fields are not assigned"))
            return ZelqResult.Failure;
        nameText.Text = userName ?? "";
        NameDeco = type;
        // Comes before ApplyNameDeco, which hooks into the label's text only if shortening is on
        // or the decoration has an icon.
        decoHelper.SetShortenName(shortName);
        return decoHelper.ApplyNameDeco(nameText, type);
    }

    public ZelqResult SetUserName(string? userName)
    {
        if (DebugWrapper.CheckAssert(nameText != null, static () => "NameDecoView.SetUserName::nameText is not assigned"))
            return ZelqResult.Failure;
        nameText.Text = userName ?? "";
        // The styler in use has to redraw for the new text; with no live helper there is nothing
        // to redraw, which counts as success.
        return decoHelper.Live()?.Refresh() ?? ZelqResult.Success;
    }

    /// <summary>Of what is drawn, icon included.</summary>
    [FailureValue(0)]
    public float GetRenderedWidth() => nameText == null || nameText.Text.Length == 0 ? 0 : Math.Max(0, nameText.TextBounds.Width);

    public void Clear()
    {
        // The text stays; only its look goes.
        NameDeco = NameDecoType.NONE;
        decoHelper.Live()?.ClearNameDeco();
    }
}

/// <summary>Writes the player's own name into the label on its object, once.</summary>
public class PlayerNameDisplay : Component
{
    internal string defaultName = "Player";

    Label? textComponent;
    PremiumTextHelper? premiumTextHelper;

    protected override void OnCreate()
    {
        textComponent = Get<Label>();
        premiumTextHelper = Get<PremiumTextHelper>();
    }

    protected override void OnStart()
    {
        textComponent!.Text = Instance.CachedName is { Length: > 0 } name ? name : defaultName;
        premiumTextHelper.Live()?.Refresh();
    }
}
