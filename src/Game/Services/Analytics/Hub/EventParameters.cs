/*
 * Holds an event's named values in a dictionary and its positional ones in an array, both inside
 * Data, which is also what gets backed up. Callers fill it through Add, SetValues or a factory
 * method, and most methods return the object itself for chaining.
 * SafeDictToAlphaNumericOrUnderscore cleans the names in place. Build then makes the version for
 * one sender, in which the positional values have moved into the dictionary under that sender's
 * names.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.AnalyticsBase;

/// <summary>The values of one event: named ones, and positional ones that each sender names in its own way.</summary>
public sealed class EventParameters
{
    /// <summary>The form in which an event is backed up.</summary>
    public sealed class Data
    {
        public Dictionary<string, object?> dict;
        public object?[] array;

        public Data() : this([])
        {
        }

        /// <summary>
        /// A missing array becomes an empty one, so null can come in only through a later
        /// assignment.
        /// </summary>
        public Data(Dictionary<string, object?> dictData, object?[]? arrayData = null) => (dict, array) = (dictData, arrayData ?? []);
    }

    internal readonly Data data;

    public EventParameters() => data = new();

    /// <summary>
    /// The new Data refers to the same dictionary and array, so adding a value here changes the
    /// given data as well. Clone first where that matters.
    /// </summary>
    internal EventParameters(Data data) => this.data = new(data.dict, data.array);

    public Dictionary<string, object?> dict { get => data.dict; set => data.dict = value; }

    public object?[] array { get => data.array; set => data.array = value; }

    /// <summary>Names them "v1", "v2" and so on.</summary>
    public static EventParameters CreateDictFromValues(object?[] values)
    {
        var parameters = new EventParameters();
        // Numbers start at 1, so the value at index 0 is "v1". The invariant culture writes 1.5
        // with a point everywhere, and null becomes an empty text.
        for (var i = 0; i < values.Length; i++)
            parameters.dict.Add($"v{i + 1}", Convert.ToString(values[i], CultureInfo.InvariantCulture) ?? "");
        return parameters;
    }

    public static EventParameters CreateFromStringDict(IEnumerable<KeyValuePair<string, string>> paramDict)
    {
        var parameters = new EventParameters();
        // The entry is added inside the check's argument, so removing the check would lose the
        // values. For a repeated key the first value stays.
        foreach (var (key, value) in paramDict)
            Assertion.Check(
                key is not null && parameters.dict.TryAdd(key, value ?? ""), "EventParameters.CreateFromStringDict entry.Key is null");
        return parameters;
    }

    /// <summary>From a flat object, or one in the form of <see cref="Data"/>. Null for anything else.</summary>
    public static EventParameters? FromJson(string json)
    {
        try
        {
            // Thrown inside the try, so bad input ends in the catch below and the caller gets
            // null.
            if (!JsonValidator.Validate(json))
                throw new FormatException("EventParameters FromJson JSON validation Failed " + json);
            var members = Json.Default.Read<Dictionary<string, object?>>(json)
                ?? throw new FormatException("EventParameters FromJson Failed " + json);
            // The form is told by "dict": if it holds an object, the text is read as Data, with
            // its array. If it is absent or holds, say, a text, the members themselves become the
            // named values.
            return new(members.GetValueOrDefault(nameof(dict)) is JObject ? Json.Default.Read<Data>(json)! : new(members));
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            return null;
        }
    }

    /// <summary>
    /// The cast selects the object overload. Without it the method would call itself without end.
    /// </summary>
    public EventParameters Add(string key, string? value) => Add(key, (object?)value);

    /// <summary>
    /// An int argument lands here as well and is stored as a double.
    /// </summary>
    public EventParameters Add(string key, double value) => Add(key, (object)value);

    /// <summary>A key that is there already is an error.</summary>
    public EventParameters Add(string key, object? value)
    {
        dict.Add(key, value);
        return this;
    }

    public EventParameters AddDict(Dictionary<string, object?> paramDict)
    {
        AddDictInternal(paramDict);
        return this;
    }

    /// <summary>
    /// Copied entry by entry, because a dictionary of strings can't be passed as one of objects.
    /// </summary>
    public EventParameters AddDict(Dictionary<string, string> paramDict) =>
        AddDict(paramDict.ToDictionary(entry => entry.Key, entry => (object?)entry.Value));

    public EventParameters Remove(string key)
    {
        dict.Remove(key);
        return this;
    }

    /// <summary>
    /// Replaces earlier positional values and keeps the given array itself, not a copy.
    /// </summary>
    public EventParameters SetValues(object?[] values)
    {
        array = values;
        return this;
    }

    /// <summary>The event's own values stay.</summary>
    public void AddUserProperties(Dictionary<string, string?> userPropertyDict)
    {
        foreach (var (key, value) in userPropertyDict)
            if (!dict.TryAdd(key, value))
                ZelqLogger.LogWarning($"UserProperty Key {key}가 이미 존재합니다. 기존에 값을 유지합니다.");
    }

    /// <summary>
    /// Adding to or removing from the copy leaves the event as it is, but the values themselves are
    /// shared.
    /// </summary>
    public Dictionary<string, object?> GetDict() => new(dict);

    public string GetString(string key) => dict.GetValueOrDefault(key)?.ToString() ?? "";

    public Dictionary<string, string> ToStringDictionary()
    {
        var texts = new Dictionary<string, string>(dict.Count);
        foreach (var (key, value) in dict)
        {
            Assertion.Check(value is not null, "EventParameters.ToStringDictionary param.Value is null");
            texts[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        }
        return texts;
    }

    /// <summary>The named values only.</summary>
    public string ToJson()
    {
        try
        {
            return Json.Default.Write(dict);
        }
        catch (Exception exception)
        {
            ZelqLogger.Log($"EventParameters ToJson Failed {exception}");
            return "";
        }
    }

    /// <summary>
    /// Takes the detour over JSON, so the names of the values have to match the members of T. Null
    /// if the JSON is invalid or can't be read.
    /// </summary>
    public T? DeserializeFromDict<T>() where T : class
    {
        try
        {
            var json = ToJson();
            return JsonValidator.Validate(json) ? Json.Default.Read<T>(json) : null;
        }
        catch (Exception exception)
        {
            ZelqLogger.Log($"EventParameters DeserializeFromDict Failed {exception}");
            return null;
        }
    }

    /// <summary>Cleans the keys, and makes empty texts of missing values.</summary>
    public EventParameters SafeDictToAlphaNumericOrUnderscore()
    {
        // Loops over a snapshot, because adding to a dictionary breaks a running loop over it.
        foreach (var (key, value) in dict.ToArray())
        {
            if (AnalyticsUtils.IsAlphanumericOrUnderscore(key))
            {
                dict[key] = value ?? "";
                continue;
            }
            dict.Remove(key);
            // Throws if the cleaned name is taken, as when "a b" and "a_b" are both there.
            // AnalyticsManager.LogEvent catches that and answers false.
            dict.Add(AnalyticsUtils.Convert2AlphanumericOrUnderscore(key)!, value ?? "");
        }
        return this;
    }

    /// <summary>A copy for one sender, in which the positional values have its names.</summary>
    public EventParameters Build(IAnalyticsSender sender)
    {
        var built = this;
        // An empty array goes this way too, so the sender is asked even without positional values.
        // With null there is nothing to name, and this very object is returned instead of a copy.
        if (array is not null)
        {
            // Works on a clone, so the next sender finds the positional values still unnamed.
            built = Clone();
            built.AddDictInternal(sender.MakeParamsFromValues(built.array).dict);
            // Emptied because the values are in the dictionary now and would otherwise be there
            // twice.
            built.array = [];
        }
        ZelqLogger.Log($"EventParameters Build. sender: {sender.AnalyticsType}, value:{built.ToJson()}");
        return built;
    }

    /// <summary>
    /// The dictionary and the array are new, the values in them shared. A null array stays null,
    /// which Build relies on.
    /// </summary>
    public EventParameters Clone() => new() { dict = new(dict), array = (object?[])array?.Clone()! };

    [NonTryCatchable]
    void AddDictInternal(Dictionary<string, object?> more)
    {
        dict.EnsureCapacity(dict.Count + more.Count);
        // Throws at a key that exists already, and the entries before it stay added.
        foreach (var (key, value) in more)
            dict.Add(key, value);
    }
}
