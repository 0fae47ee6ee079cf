/*
 * Ties a label to three keys, for its words, its font and its material, and writes into it what
 * LocalizationHelper answers for them. OnCreate fetches the label, which reloading needs. OnEnable
 * reloads and starts listening, and OnDisable stops, so a disabled text misses changes of language
 * and catches up when it is enabled again.
 */
namespace ZelqModule.Localization;

/// <summary>Keeps a text in the player's language. The kit adds it to every label that is made with words.</summary>
public class LocalizationText : Component, ILocalizationListener
{
    /// <summary>A key that means: never translate.</summary>
    public const string None = "__NONE__";

    const string InstanceMark = " (Instance)";

    [Bound(Optional = true)] internal bool skipChangeText;
    [Bound(Optional = true)] internal bool overrideAlignment;
    [Bound(Optional = true)] internal RtlAlignmentMode rtlAlignmentMode = RtlAlignmentMode.MatchDirection;
    [Bound(Optional = true)] internal string textKey = "";

    // Keys whose texts are the names of a font and of a material.
    [Bound(Optional = true)] internal string fontKey = "", fontMaterialKey = "";

    protected Label text = null!;

    public string Key => textKey;

    /// <summary>
    /// Null makes RtlTextHelper fall back to its DefaultAlignmentMode, so rtlAlignmentMode counts
    /// only with overrideAlignment set.
    /// </summary>
    public RtlAlignmentMode? AlignmentModeOverride => overrideAlignment ? rtlAlignmentMode : null;

    protected override void OnCreate()
    {
        text = Get<Label>()!;
        // Must read the label before a reload writes into it, or translated words would become the
        // key.
        if (LocalizationHelper.GlobalSetting.AutoInitializeComponent)
            CheckDefaultValue();
    }

    protected override void OnEnable()
    {
        ReloadAll();
        LocalizationHelper.AddListener(this);
    }

    protected override void OnDisable() => LocalizationHelper.RemoveListener(this);

    public virtual void OnChangeLanguage(SystemLanguage oldLanguage, SystemLanguage newLanguage) => ReloadAll();

    /// <summary>Takes the keys that are missing from what the text shows.</summary>
    public int CheckDefaultValue()
    {
        if (string.IsNullOrEmpty(textKey))
            textKey = text.Text;
        if (string.IsNullOrEmpty(fontKey))
            fontKey = text.ShownFont.Name;
        if (string.IsNullOrEmpty(fontMaterialKey))
            fontMaterialKey = MaterialName(text);
        return ZelqConstants.Success;
    }

    /// <summary>Takes all keys from what the text shows.</summary>
    public int Initialize()
    {
        if (Get<Label>().Live() is { } shown)
        {
            // Replaces keys that are already set, unlike CheckDefaultValue. "\r\n" goes first so
            // that no "\r" stays behind: "A\r\nB" becomes "A[newline]B".
            textKey = shown.Text.Replace("\r\n", "\n").Replace("\n", "[newline]");
            fontKey = shown.ShownFont.Name;
            fontMaterialKey = MaterialName(shown);
        }
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Without the mark, "Gold (Instance)" gives the key "Gold". A label without a material gives
    /// an empty key.
    /// </summary>
    static string MaterialName(Label text) => text.Material?.Name.Replace(InstanceMark, "") ?? "";

    public virtual int ReloadAll()
    {
        ChangeText();
        if (LocalizationHelper.GlobalSetting.EnableChangeFontByComponent)
            ChangeFont();
        if (LocalizationHelper.GlobalSetting.EnableChangeMaterialByComponent)
            ChangeFontMaterial();
        return ZelqConstants.Success;
    }

    public virtual int ChangeText()
    {
        // Holds back the words only; font and material still follow their own keys.
        if (textKey == None || skipChangeText)
            return ZelqConstants.Success;
        // An empty answer leaves the words that the label has.
        if (LocalizationHelper.GetString(textKey) is { Length: > 0 } localized)
            RtlTextHelper.SetText(text, localized, alignmentMode: AlignmentModeOverride);
        return ZelqConstants.Success;
    }

    public virtual int ChangeFont()
    {
        // The label stays untouched if no font is found or if it shows that font already.
        if (LocalizationHelper.GetOrAddFont(fontKey) is { } font && !ReferenceEquals(font, text.ShownFont))
            text.Font = font;
        return ZelqConstants.Success;
    }

    public virtual int ChangeFontMaterial()
    {
        if (LocalizationHelper.GetOrAddMaterial(fontMaterialKey) is { } material)
            text.Material = material;
        return ZelqConstants.Success;
    }
}
