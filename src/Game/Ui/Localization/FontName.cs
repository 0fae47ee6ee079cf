namespace Orbolo;

/// <summary>
/// The fonts of the languages. Each is an asset of this name in the
/// folder "Localization"; which face it shows is up to the content.
/// </summary>
public enum FontName
{
    MikadoBold_Normal,
    MikadoBold_Normal_French,
    MikadoBold_Normal_German,
    MikadoBold_Normal_Italian,
    MikadoBold_Normal_Spanish,
    MikadoBold_Normal_Dutch,
    MikadoBold_Normal_Portuguese,
    NotoSans_Turkish,
    NotoSansJP,
    NotoSansKR,
    NotoSansArabic,
    NotoSans_Catalan,
    NotoSans_Czech,
    NotoSans_Danish,
    NotoSans_Finnish,
    NotoSans_SerboCroatian,
    NotoSans_Hungarian,
    NotoSans_Indonesian,
    NotoSans_Norwegian,
    NotoSans_Polish,
    NotoSans_Romanian,
    NotoSans_Russian,
    NotoSans_Slovak,
    NotoSans_Swedish,
    NotoSans_Malay,
    NotoSansThai,
    NotoSans_Vietnamese,
    NotoSansSC,
    NotoSansTC,
}
