namespace Orbolo.Screens;

/// <summary>A popup whose texts are in other scripts and longer than the English ones.</summary>
static class LanguageUiScreens
{
    [Screen("popup-chinese", Seconds = 1)]
    internal static void Chinese() => Show(SystemLanguage.ChineseSimplified, "直线关卡", "消除所有泡泡，即可过关！骨直");

    [Screen("popup-arabic", Seconds = 1)]
    internal static void Arabic() => Show(SystemLanguage.Arabic, "انتبه!", "التذاكر المزدوجة تكلف 100 عملة. هل تريد المتابعة؟");

    static void Show(SystemLanguage language, string title, string message)
    {
        UiScreens.Begin();
        LocalizationHelper.ChangeLanguage(language);
        CommonTwoButtonPopup.Show(title, message, "No", "Yes", needLocalize: false);
    }
}
