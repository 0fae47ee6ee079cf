/*
 * Keeps settings in one static table that the getters and Set share. Each of them first refuses an
 * unsupported type, then loads the table if there is none, and then reads or writes it. Loading
 * takes the file's text, lets ServerAddress fill it in and parses it as JSON. Set changes memory
 * only, so its values last until the table is loaded again or the program ends.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace ZelqModule.Core;

/// <summary>
/// The table of simple settings, read from "zelqmodule.configuration" on first use. Only switches, whole numbers, decimals
/// and texts can be asked for. A setting that is missing keeps the first default it was asked with. Nothing is written back.
/// </summary>
[NonTryCatchable]
public static class Configuration
{
    public const string FileName = "zelqmodule.configuration";

    static Dictionary<string, object?>? table;

    public static T Get<T>(string key, T defaultValue)
    {
        if (!IsTypeValid<T>())
            return defaultValue;
        if (table is null)
            LoadOrCreate();
        return GetValueFromDictionary(key, defaultValue);
    }

    public static async Task<T> GetAsync<T>(string key, T defaultValue)
    {
        if (!IsTypeValid<T>())
            return defaultValue;

        var start = Time.Real;
        if (table is null)
            await LoadOrCreateAsync();
        // Logged on each call, also when the table was already there and nothing was loaded.
        Debugger.Verbose($"Configuration LoadTime : {(float)(Time.Real - start)}");
        return GetValueFromDictionary(key, defaultValue);
    }

    public static void Set<T>(string key, T value)
    {
        if (!IsTypeValid<T>())
            return;
        if (table is null)
            LoadOrCreate();
        table![key] = value;
    }

    /// <summary>
    /// Replaces the whole table, so values from Set and remembered defaults are gone. The
    /// assignment comes after parsing: if that throws, the former table stays, or a later read
    /// tries the file again.
    /// </summary>
    public static void LoadOrCreate() => table = Parse(LoadJson());

    public static async Task LoadOrCreateAsync() => table = Parse(await LoadJsonAsync());

    /// <summary>
    /// Without a text the empty object is parsed, and each setting then answers with its default.
    /// </summary>
    public static string LoadJson() => ServerAddress.FillIn(DataFile.Load(FileName)) ?? "{}";

    public static Task<string> LoadJsonAsync() => Workers.Run(LoadJson);

    static Dictionary<string, object?> Parse(string json)
    {
        try
        {
            return Json.Default.Read<Dictionary<string, object?>>(json) ?? [];
        }
        catch (JsonException)
        {
            EngineLog.Error(json + "을 json 역직렬화할 수 없습니다.");
            throw;
        }
    }

    /// <summary>
    /// Compares exact types, so long, double, enums and nullable numbers are refused, and the
    /// caller gets its default without the file being read.
    /// </summary>
    static bool IsTypeValid<T>()
    {
        if (typeof(T) == typeof(bool) || typeof(T) == typeof(int) || typeof(T) == typeof(float) || typeof(T) == typeof(string))
            return true;

        EngineLog.Error($"{typeof(T).Name}는 지원되지 않습니다! Dictionary의 기본 타입만 쓸 수 있습니다");
        return false;
    }

    static T GetValueFromDictionary<T>(string key, T defaultValue)
    {
        if (!table!.TryGetValue(key, out var value))
        {
            table[key] = defaultValue;
            return defaultValue;
        }

        try
        {
            // JSON numbers arrive as long or double, so a 3 asked for as int isn't a T yet and has
            // to be converted. The invariant culture makes the text "0.5" the same float on each
            // device.
            return value is T same ? same : (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture)!;
        }
        catch (InvalidCastException)
        {
            EngineLog.Info($"{typeof(T).Name}로 캐스팅에 실패했습니다 >> key : {key}, value : {value}");
            return defaultValue;
        }
    }
}
