/*
 * Looks up texts by key in the language of the device. The first use of the class loads both
 * tables into one dictionary, keeping only the row of the current language. Loading asks for the
 * language's name, so the language is settled at that moment.
 */
namespace Orbolo;

public enum LocaleType { EN = 0, SE = 1, DK = 2, NO = 3, DE = 4, MAX_LOCALE = 5 }

/// <summary>Texts in five fixed languages from two tables: a row a language, a column a key.</summary>
public static class Locale
{
    /// <summary>
    /// MAX_LOCALE means that the language has not been determined yet.
    /// </summary>
    static LocaleType _current = LocaleType.MAX_LOCALE;
    static readonly Dictionary<string, string> stringTable = [];

    static Locale()
    {
        LoadStringTable("platformCommonText");
        // Loaded second, so its text wins where both tables have the same key.
        LoadStringTable("StringTable");
    }

    /// <summary>Chosen by the device, once in a run.</summary>
    public static LocaleType current
    {
        get
        {
            if (_current == LocaleType.MAX_LOCALE)
                _current = DeviceInfo.Language switch
                {
                    SystemLanguage.Danish => LocaleType.DK,
                    SystemLanguage.German => LocaleType.DE,
                    SystemLanguage.Norwegian => LocaleType.NO,
                    SystemLanguage.Swedish => LocaleType.SE,
                    _ => LocaleType.EN,
                };
            return _current;
        }
    }

    /// <summary>
    /// Compared with the first cell of each row, so the enum's names must match those in the
    /// tables.
    /// </summary>
    public static string name => current.ToString();

    [FailureValue(false)]
    public static bool LoadStringTable(string resName)
    {
        if (Storage.Read(Path.Combine(Storage.ContentFolder, "texts", resName + ".csv")) is not { } bytes)
        {
            EngineLog.Warning($"stringTable [{resName}] not found");
            return false;
        }

        using var reader = new CsvFileReader(new MemoryStream(bytes));
        CsvRow header = [], row = [];
        reader.ReadRow(header);
        while (reader.ReadRow(row) && row[0] != name) { }

        // Only columns that have both a key and a text are taken. If the row is shorter than the
        // header, the error below names the first key left without a text.
        for (var column = 1; column < Math.Min(row.Count, header.Count); column++)
            stringTable[header[column]] = row[column];
        if (row.Count != header.Count)
            EngineLog.Error("Miss match Locale String Table : " + header.ElementAtOrDefault(row.Count));
        return true;
    }

    /// <summary>
    /// A key without a text is returned itself, and null gives null.
    /// </summary>
    [FailureValue(Member = nameof(key))]
    public static string? GetString(string? key) => key is not null && stringTable.TryGetValue(key, out var text) ? text : key;
}
