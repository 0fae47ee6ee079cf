/*
 * Picks, by the device's language, the wording a player sees while the server is under
 * maintenance. Current builds the whole set: a pattern for the time, a title, a button label and
 * two notices, one asking the player to try again later and one for screens that go on showing
 * saved data. Notice.Until then turns a notice into its final sentence, with or without the end
 * time. It takes a finished text and not a date, so the time has to be formatted before the call,
 * and TimeFormat holds the pattern that suits the same language.
 */
namespace ZelqPlatform.Trovane;

/// <summary>What the player reads of a maintenance, in the device's language: the game's own texts may not be loaded yet.</summary>
/// <param name="CachedData">For screens that show saved data meanwhile.</param>
sealed record MaintenanceTexts(
    string TimeFormat, string Title, string Button, MaintenanceTexts.Notice Message, MaintenanceTexts.Notice CachedData)
{
    /// <param name="Plain">For a maintenance whose end isn't known.</param>
    public sealed record Notice(string Plain, string Prefix, string Suffix)
    {
        /// <summary>
        /// Null or empty means the end is unknown, and the sentence without a time is used, as the
        /// other would break off in the middle. Otherwise the three pieces are joined as they are,
        /// so the spaces, line breaks and full stops around the time must stand in Prefix and
        /// Suffix. In English, Message with "May 3, 2:00 PM" ends in "Please try again after May 3,
        /// 2:00 PM."
        /// </summary>
        public string Until(string? untilText) => string.IsNullOrEmpty(untilText) ? Plain : Prefix + untilText + Suffix;
    }

    /// <summary>
    /// The language is read and a new record made at each access, so keep one result when several
    /// of its texts belong on the same screen. Languages without an arm of their own get the
    /// English texts of the last one. The order of the arguments matters: both notices have the
    /// same type, and swapped ones would still compile. With "d MMM HH:mm" the month's name comes
    /// from the culture used for formatting, not from this table.
    /// </summary>
    public static MaintenanceTexts Current => DeviceInfo.Language switch
    {
        SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => new("M/d HH:mm", "服务器维护中", "确定",
            new("服务器正在维护中。\n请稍后重试。",
                "服务器正在维护中。\n请在 ", " 之后重试。"),
            new("服务器正在维护中。\n当前显示的是最后保存的信息。",
                "服务器正在维护中。\n在 ", " 之前显示的是最后保存的信息。")),
        SystemLanguage.ChineseTraditional => new("M/d HH:mm", "伺服器維護中", "確定",
            new("伺服器正在維護中。\n請稍後重試。",
                "伺服器正在維護中。\n請於 ", " 之後重試。"),
            new("伺服器正在維護中。\n目前顯示的是最後儲存的資訊。",
                "伺服器正在維護中。\n在 ", " 之前顯示的是最後儲存的資訊。")),
        SystemLanguage.French => new("d MMM HH:mm", "Maintenance du serveur", "OK",
            new("Le serveur est en maintenance.\nVeuillez réessayer plus tard.",
                "Le serveur est en maintenance.\nVeuillez réessayer après ", "."),
            new("Le serveur est en maintenance.\nLes dernières données enregistrées sont affichées.",
                "Le serveur est en maintenance.\nLes dernières données enregistrées sont affichées jusqu'à ", ".")),
        SystemLanguage.German => new("d. MMM HH:mm", "Serverwartung", "OK",
            new("Der Server wird gerade gewartet.\nBitte versuche es später erneut.",
                "Der Server wird gerade gewartet.\nBitte versuche es nach ", " erneut."),
            new("Der Server wird gerade gewartet.\nEs werden die zuletzt gespeicherten Daten angezeigt.",
                "Der Server wird gerade gewartet.\nBis ", " werden die zuletzt gespeicherten Daten angezeigt.")),
        SystemLanguage.Italian => new("d MMM HH:mm", "Manutenzione del server", "OK",
            new("Il server è in manutenzione.\nRiprova più tardi.",
                "Il server è in manutenzione.\nRiprova dopo le ", "."),
            new("Il server è in manutenzione.\nVengono mostrati gli ultimi dati salvati.",
                "Il server è in manutenzione.\nFino alle ", " vengono mostrati gli ultimi dati salvati.")),
        SystemLanguage.Japanese => new("M/d HH:mm", "サーバーメンテナンス中", "確認",
            new("サーバーメンテナンス中です。\nしばらくしてから再度お試しください。",
                "サーバーメンテナンス中です。\n", " 以降に再度お試しください。"),
            new("サーバーメンテナンス中です。\n最後に保存された情報が表示されます。",
                "サーバーメンテナンス中です。\n", " までは最後に保存された情報が表示されます。")),
        SystemLanguage.Korean => new("M/d HH:mm", "서버 점검 중", "확인",
            new("서버 점검 중입니다.\n잠시 후 다시 시도해주세요.",
                "서버 점검 중입니다.\n", " 이후에 다시 시도해주세요."),
            new("서버 점검 중입니다.\n마지막으로 저장된 정보가 표시됩니다.",
                "서버 점검 중입니다.\n", " 까지는 마지막으로 저장된 정보가 표시됩니다.")),
        SystemLanguage.Portuguese => new("d MMM HH:mm", "Manutenção do servidor", "OK",
            new("O servidor está em manutenção.\nTente novamente mais tarde.",
                "O servidor está em manutenção.\nTente novamente após ", "."),
            new("O servidor está em manutenção.\nSão exibidos os últimos dados salvos.",
                "O servidor está em manutenção.\nAté ", " são exibidos os últimos dados salvos.")),
        SystemLanguage.Russian => new("d MMM HH:mm", "Технические работы", "OK",
            new("На сервере ведутся технические работы.\nПопробуйте позже.",
                "На сервере ведутся технические работы.\nПопробуйте снова после ", "."),
            new("На сервере ведутся технические работы.\nОтображаются последние сохранённые данные.",
                "На сервере ведутся технические работы.\nДо ", " отображаются последние сохранённые данные.")),
        SystemLanguage.Spanish => new("d MMM HH:mm", "Mantenimiento del servidor", "OK",
            new("El servidor está en mantenimiento.\nInténtalo de nuevo más tarde.",
                "El servidor está en mantenimiento.\nInténtalo de nuevo después de las ", "."),
            new("El servidor está en mantenimiento.\nSe muestran los últimos datos guardados.",
                "El servidor está en mantenimiento.\nHasta las ", " se muestran los últimos datos guardados.")),
        _ => new("MMM d, h:mm tt", "Server Maintenance", "OK",
            new("The server is under maintenance.\nPlease try again shortly.",
                "The server is under maintenance.\nPlease try again after ", "."),
            new("The server is under maintenance.\nThe last saved data is shown.",
                "The server is under maintenance.\nThe last saved data is shown until ", ".")),
    };
}
