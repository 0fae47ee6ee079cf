/*
 * Puts the dialogs' own translations into the labels below it whenever it is enabled, and again
 * when the language changes. Each label's object name is its key, so renaming an object changes or
 * loses its text. Labels without a translation fall back to English, and failing that keep what
 * the template wrote.
 */
namespace ZelqModule.QNConsent;

/// <summary>Gives each label below it the text that its object is named after, in the device's language or else in English.</summary>
public sealed class FindAndLocalizeAllText : Component, ILocalizationListener
{
    ConsentLocalizationManager? manager;

    protected override void OnEnable()
    {
        // Made on the first enabling and kept, so the table is loaded once for each component.
        manager ??= new();
        manager.AddListener(this);
        var language = manager.LanguageOfDevice;
        // OnChangeLanguage ignores a change to the same language, so in that case the labels have
        // to be filled from here.
        if (manager.GetLanguage() == language)
            ReloadAll(language);
        manager.ChangeLanguage(language);
    }

    protected override void OnDisable() => manager?.RemoveListener(this);

    public void OnChangeLanguage(SystemLanguage oldLanguage, SystemLanguage newLanguage)
    {
        if (oldLanguage != newLanguage)
            ReloadAll(newLanguage);
    }

    int ReloadAll(SystemLanguage language)
    {
        var labels = AllInChildren<Label>(includeInactive: true);
        Assertion.Check(labels.Count > 0, "FindAndLocalizeAllText.ReloadAll resource.Any() is false");
        try
        {
            // Blank labels are left alone, such as one whose text the popup sets itself.
            foreach (var label in labels.Where(static label => !string.IsNullOrWhiteSpace(label.Text)))
                Localize(label, language);
        }
        catch (Exception exception)
        {
            // The texts before it keep their new words.
            Debugger.Warning($"FindAndLocalizeAllText.ReloadAll Exception {exception}");
        }
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    void Localize(Label label, SystemLanguage language)
    {
        // A missing and an empty translation count alike: both lead on to English.
        var key = label.gameObject.Name;
        if (manager!.TryGetString(key, out var text) && !string.IsNullOrEmpty(text))
            Apply(label, FontOf(language), text);
        else if (manager.TryGetEnglishString(key, out text) && !string.IsNullOrEmpty(text))
            Apply(label, null, text);
        // Looks at the label's present text, so the company's name also goes into a template text
        // that had no translation.
        if (label.Text.Contains("{0}", StringComparison.Ordinal))
            label.Text = label.Text.Replace("{0}", QNConsentBehaviour.Instance.Setting.companyDisplayName, StringComparison.Ordinal);
    }

    [NonTryCatchable]
    static void Apply(Label label, FontAsset? font, string message)
    {
        // Without a font the label keeps the one it has, as for the English fallback.
        if (font is not null)
            label.Font = font;
        // The table may write a line break as a backslash and an n; here the two characters become
        // a real one.
        label.Text = message.Replace("\\n", "\n", StringComparison.Ordinal);
    }

    /// <summary>Null where the template's font has the letters.</summary>
    static FontAsset? FontOf(SystemLanguage language) => language switch
    {
        SystemLanguage.Korean => Assets.Load<FontAsset>($"Localization/{FontName.NotoSansKR}"),
        SystemLanguage.Japanese => Assets.Load<FontAsset>($"Localization/{FontName.NotoSansJP}"),
        SystemLanguage.Chinese => Assets.Load<FontAsset>($"Localization/{FontName.NotoSansSC}"),
        _ => null,
    };
}
