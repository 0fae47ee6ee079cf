/*
 * Fills a dropdown with the languages that have localization info and switches the game to the one
 * picked. A row's position is its index in the languages list, so Init builds that list and the
 * options together, and lookups both ways rely on their shared order. Enabling the object selects
 * the current language again, so a change made elsewhere shows up.
 */
using static Orbolo.Device.SystemLanguage;

namespace Orbolo;

/// <summary>Changes the game's language.</summary>
public class LanguageDropdown : Component
{
    /// <summary>
    /// Only labels come from here: a language without an entry is shown by its plain name and can
    /// still be picked.
    /// </summary>
    static readonly Dictionary<SystemLanguage, string> KoreanNames = new()
    {
        [English] = "영어", [French] = "프랑스어", [German] = "독일어", [Italian] = "이탈리아어", [Spanish] = "스페인어",
        [Dutch] = "네덜란드어", [Portuguese] = "포르투갈어", [Turkish] = "터키어", [Korean] = "한국어", [Japanese] = "일본어",
        [Arabic] = "아랍어", [Catalan] = "카탈루냐어", [Czech] = "체코어", [Danish] = "덴마크어", [Finnish] = "핀란드어",
        [SerboCroatian] = "세르보크로아트어", [Hungarian] = "헝가리어", [Indonesian] = "인도네시아어", [Norwegian] = "노르웨이어",
        [Polish] = "폴란드어", [Romanian] = "루마니아어", [Russian] = "러시아어", [Slovak] = "슬로바키아어", [Swedish] = "스웨덴어",
        [ReservedLanguage.Malay] = "말레이어", [Thai] = "태국어", [Vietnamese] = "베트남어",
        [ChineseSimplified] = "중국어(간체)", [ChineseTraditional] = "중국어(번체)",
    };

    Dropdown dropdown = null!;
    List<SystemLanguage> languages = [];

    public static List<SystemLanguage> SupportedLanguages => [.. CustomLocalizationManager.LanguageInfos.Keys];

    public static string GetDisplayName(SystemLanguage language)
    {
        var name = ReservedLanguage.GetName(language);
        return KoreanNames.TryGetValue(language, out var korean) ? $"{korean} ({name})" : name;
    }

    protected override void OnCreate()
    {
        dropdown = Get<Dropdown>()!;
        Init();
        // Subscribed after Init, so filling the list can't reach the handler.
        dropdown.Changed.Add(OnValueChanged);
    }

    protected override void OnEnable() => ShowCurrent();

    public ZelqResult Init()
    {
        languages = SupportedLanguages;
        dropdown.SetOptions(languages.Select(GetDisplayName));
        ShowCurrent();
        return ZelqResult.Success;
    }

    public void OnValueChanged(int index)
    {
        // Checked against languages before use, so -1 or a position past the end changes nothing.
        if (index < 0 || index >= languages.Count)
            return;
        dropdown.SetWithoutEvent(index);
        LocalizationHelper.ChangeLanguage(languages[index]);
        Cheats.RefreshLobby();
    }

    /// <summary>
    /// Set without the event, or merely showing the language would count as choosing it.
    /// </summary>
    void ShowCurrent() => dropdown.SetWithoutEvent(languages.IndexOf(LocalizationHelper.GetLanguage()));
}
