/*
 * Runs the game's texts from a single table that holds only the current language, and fits the
 * fonts to that language. Initialize and ChangeLanguage both load the table and the fonts first
 * and then let the base class tell the listeners, who read the new texts from here. LanguageInfos
 * decides which languages are spoken and which font each needs. LoadFontAsset also sets
 * LocalizedFontAsset, by which DynamicFontHelper sees that its own font is out of date.
 */
namespace Orbolo;

/// <summary>The game's languages: it starts in that of the device and keeps one table in memory.</summary>
public class CustomLocalizationManager : BaseLocalizationManager
{
    const string GoogleSheetName = "Orbolo_Localization";
    const SystemLanguage DefaultLanguage = SystemLanguage.English;

    readonly SingleLocalizationStringTable stringTable = new();

    /// <summary>
    /// The base constructor has just read the saved language; this replaces it with the device's,
    /// so a choice saved earlier has no say at the start.
    /// </summary>
    public CustomLocalizationManager() => currentLanguage = ResolveDeviceLanguage();

    public override int Initialize()
    {
        // A device set to Greek, say, isn't in LanguageInfos and starts in English. The base
        // method is called because the override would load the table and fonts, which the next
        // lines do anyway.
        if (!LanguageInfos.ContainsKey(LocalizationHelper.GetLanguage()))
            base.ChangeLanguage(DefaultLanguage);
        LoadTextAsset(LocalizationHelper.GetLanguage());
        LoadFontAsset(LocalizationHelper.GetLanguage());
        base.Initialize();
        return ZelqConstants.Success;
    }

    /// <summary>A language without a table leaves the texts empty: every key then stands for itself.</summary>
    public ZelqResult LoadTextAsset(SystemLanguage language)
    {
        var name = ReservedLanguage.GetName(language);
        var path = $"Localization/{name}/{GoogleSheetName}_{name}";
        var table = Assets.Load<TextAsset>(path);
        // Emptied before the check for a missing table, so that texts of the former language don't
        // linger under the new one.
        stringTable.ClearStringInfos();
        if (table is null)
        {
            ZelqLogger.LogError($"There is no table of texts \"{path}\".");
            return ZelqResult.Failure;
        }
        return stringTable.LoadStringInfosFromJson(table.Text) == ZelqConstants.Success ? ZelqResult.Success : ZelqResult.Failure;
    }

    public override int ChangeLanguage(SystemLanguage newLanguage)
    {
        // The base method makes the same check, but only after the table and the fonts would have
        // been loaded again.
        if (newLanguage == GetLanguage())
            return ZelqConstants.Success;
        // Has to come before the base call: the table knows no language, so listeners told earlier
        // would read the old texts again.
        LoadTextAsset(newLanguage);
        LoadFontAsset(newLanguage);
        base.ChangeLanguage(newLanguage);
        return ZelqConstants.Success;
    }

    internal string? Find(string key) => stringTable.Find(key);

    /// <summary>
    /// The key's line breaks are turned into real ones before the lookup, so "A[newline]B" finds
    /// the entry whose key has a true break between A and B. Find takes the key as it is.
    /// </summary>
    public override string? GetString(string key) => stringTable.GetString(WithLineBreaks(key)!);

    // Fonts

    const FontName DefaultFontName = FontName.MikadoBold_Normal;

    /// <summary>The languages that the game speaks, with their fonts.</summary>
    public static readonly IReadOnlyDictionary<SystemLanguage, FontName> LanguageInfos = new Dictionary<SystemLanguage, FontName>
    {
        [SystemLanguage.English] = FontName.MikadoBold_Normal,
        [SystemLanguage.French] = FontName.MikadoBold_Normal_French,
        [SystemLanguage.German] = FontName.MikadoBold_Normal_German,
        [SystemLanguage.Italian] = FontName.MikadoBold_Normal_Italian,
        [SystemLanguage.Spanish] = FontName.MikadoBold_Normal_Spanish,
        [SystemLanguage.Dutch] = FontName.MikadoBold_Normal_Dutch,
        [SystemLanguage.Portuguese] = FontName.MikadoBold_Normal_Portuguese,
        [SystemLanguage.Turkish] = FontName.NotoSans_Turkish,
        [SystemLanguage.Korean] = FontName.NotoSansKR,
        [SystemLanguage.Japanese] = FontName.NotoSansJP,
        [SystemLanguage.Arabic] = FontName.NotoSansArabic,
        [SystemLanguage.Catalan] = FontName.NotoSans_Catalan,
        [SystemLanguage.Czech] = FontName.NotoSans_Czech,
        [SystemLanguage.Danish] = FontName.NotoSans_Danish,
        [SystemLanguage.Finnish] = FontName.NotoSans_Finnish,
        [SystemLanguage.SerboCroatian] = FontName.NotoSans_SerboCroatian,
        [SystemLanguage.Hungarian] = FontName.NotoSans_Hungarian,
        [SystemLanguage.Indonesian] = FontName.NotoSans_Indonesian,
        [SystemLanguage.Norwegian] = FontName.NotoSans_Norwegian,
        [SystemLanguage.Polish] = FontName.NotoSans_Polish,
        [SystemLanguage.Romanian] = FontName.NotoSans_Romanian,
        [SystemLanguage.Russian] = FontName.NotoSans_Russian,
        [SystemLanguage.Slovak] = FontName.NotoSans_Slovak,
        [SystemLanguage.Swedish] = FontName.NotoSans_Swedish,
        [ReservedLanguage.Malay] = FontName.NotoSans_Malay,
        [SystemLanguage.Thai] = FontName.NotoSansThai,
        [SystemLanguage.Vietnamese] = FontName.NotoSans_Vietnamese,
        [SystemLanguage.ChineseSimplified] = FontName.NotoSansSC,
        [SystemLanguage.ChineseTraditional] = FontName.NotoSansTC,
    };

    /// <summary>The font of the current language; the default font when it needs none of its own.</summary>
    public static FontAsset? LocalizedFontAsset { get; set; }

    /// <summary>The default font keeps its place in all texts; what helps it out changes with the language.</summary>
    public ZelqResult LoadFontAsset(SystemLanguage language)
    {
        if (!LanguageInfos.ContainsKey(language))
            language = DefaultLanguage;
        // Without the default font nothing is changed: the fallbacks and LocalizedFontAsset stay
        // those of the former language.
        if (Assets.Load<FontAsset>($"Localization/{DefaultFontName}") is not { } standard)
        {
            ZelqLogger.LogError($"[Localization] 필수 에셋인 기본 폰트 '{DefaultFontName}'을 찾을 수 없습니다.");
            return ZelqResult.Failure;
        }

        var helpers = Assets.LoadFolder<FontAsset>("DefaultFallback");
        // English needs no helper, as the default font is its own. For Korean, NotoSansKR joins
        // the list after the shared fallbacks; if it can't be loaded, only a warning follows and
        // the shared ones have to do.
        var own = language == DefaultLanguage ? null : Assets.Load<FontAsset>($"Localization/{LanguageInfos[language]}");
        if (own is not null)
            helpers.Add(own);
        else if (language != DefaultLanguage)
            ZelqLogger.LogWarning($"[Localization] '{language}' 언어의 폰트 '{LanguageInfos[language]}'를 찾지 못했습니다. 일부 글자가 표시되지 않을 수 있습니다.");

        // Body text is the same face in a lighter weight.
        SetFallbacks(standard, helpers);
        SetFallbacks(FontAsset.Default, helpers);
        LocalizedFontAsset = own ?? standard;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Refills the list that the font already has, which drops the former language's font. Labels
    /// keep the same font object and need no new assignment.
    /// </summary>
    static void SetFallbacks(FontAsset font, List<FontAsset> helpers)
    {
        font.Fallbacks.Clear();
        foreach (var helper in helpers)
            font.Fallbacks.Add(helper);
    }
}
