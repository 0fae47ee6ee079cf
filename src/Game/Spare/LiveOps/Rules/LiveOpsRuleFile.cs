/*
 * Turns rule sets into sealed JSON and back, and reports the first fault as text. TryRead parses
 * strictly, runs Validate and compares the stored hash with a fresh one before it converts.
 * TryWrite serializes, validates and hashes, then adds the hash and prints everything sorted. Both
 * rest on Hash, which orders the document with Normalize and spells it out with WriteCanonical, so
 * a change to either's output makes files sealed earlier unreadable. Exceptions on both ways are
 * logged and become the error.
 */
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqModule.LiveOps;

/// <summary>Reads and writes rule files. A hash seals them; the order of keys, events and rules doesn't count for it.</summary>
[NonTryCatchable]
public static class LiveOpsRuleFile
{
    const string HashKey = "rulesHash", FeaturesKey = "scheduleFeatures", Mismatch = "rulesHash mismatch";

    public static bool TryRead(string? json, [NotNullWhen(true)] out LiveOpsRuleSet? rules, out string? error)
    {
        rules = null;
        try
        {
            // Text that looks like a date must stay a string: as a date it would fail Text and be
            // spelled differently in the hash. Null is read as empty text, which Load rejects with
            // an exception.
            using var reader = new JsonTextReader(new StringReader(json ?? "")) { DateParseHandling = DateParseHandling.None };
            // By default the last of two equal keys would win silently; here the file is refused.
            var document = JObject.Load(reader, new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });
            // Lets Read return true at a second value instead of throwing, so that it gets a
            // message of its own. White space at the end passes.
            reader.SupportMultipleContent = true;
            if (reader.Read())
                return Fail("trailing JSON content", out error);
            // The hash is compared only once the fields are known to fit. Hash gives lower-case
            // hex, so the same digits in capitals don't match.
            error = Validate(document, requireHash: true) ?? ((string?)document[HashKey] == Hash(document) ? null : Mismatch);
            rules = error is null ? Json.Verbatim.Convert<LiveOpsRuleSet>(document) : null;
            return rules is not null;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError(exception);
            return Fail(exception.Message, out error);
        }
    }

    public static bool TryWrite(LiveOpsRuleSet? rules, [NotNullWhen(true)] out string? json, out string? error)
    {
        json = null;
        if (rules is null)
            return Fail("rules are null", out error);
        try
        {
            // Goes through text, so that Validate and Hash meet a parsed document here as they do
            // in TryRead.
            var document = (JObject)Json.Verbatim.Parse(Json.Sparse.Write(rules))!;
            // A set that has not been sealed yet has no hash, so none is asked for.
            error = Validate(document, requireHash: false);
            if (error is not null)
                return false;
            var hash = Hash(document);
            // A set that still carries a hash must match it. One that was read and then changed is
            // refused until its RulesHash is null.
            if (rules.RulesHash is not null && rules.RulesHash != hash)
                return Fail(Mismatch, out error);
            document[HashKey] = hash;
            // Sorts once more, so that the hash just added takes its place among the keys.
            json = Normalize(document, null).ToString(Formatting.Indented);
            return true;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogError(exception);
            return Fail(exception.Message, out error);
        }
    }

    /// <summary>The first thing that is wrong, or null.</summary>
    public static string? Validate(JObject document, bool requireHash)
    {
        // Unknown keys are faults too, so a new field has to be named here before files may hold
        // it.
        if (!Keys(document, "gameId appVersion buildId schemaVersion ruleFormatVersion events", "rulesHash scheduleFeatures"))
            return "invalid rule-file fields";
        if (Array.Find(["gameId", "appVersion", "buildId"], (string key) => !Text(document[key])) is { } blank)
            return "missing text: " + blank;
        // The parser reads whole numbers as long. The text "1" and the number 1.0 are therefore
        // both refused.
        if (document["schemaVersion"] is not JValue { Value: 1L } || document["ruleFormatVersion"] is not JValue { Value: 1L })
            return "unsupported schemaVersion or ruleFormatVersion";
        // Without requireHash the key may be absent, but a hash that is there can't be blank.
        if ((requireHash || document.ContainsKey(HashKey)) && !Text(document[HashKey]))
            return "rulesHash required";
        if (document[FeaturesKey] is { } features && !AreFeatures(features))
            return "invalid scheduleFeatures";
        if (document["events"] is not JArray events)
            return "events must be array";

        // Shared by all events to catch repeated ids. Select is lazy, so checking stops at the
        // first fault; an empty array has none.
        var seen = new HashSet<string>();
        return events.Select(declaration => FaultOf(declaration, seen)).FirstOrDefault(fault => fault is not null);
    }

    /// <summary>
    /// Each name may stand once, and an empty list passes.
    /// </summary>
    static bool AreFeatures(JToken token) =>
        token is JArray list && list.All(entry => entry is JValue { Value: "schedule-list" or "monthly" })
        && list.Values<string>().Distinct().Count() == list.Count;

    static string? FaultOf(JToken token, HashSet<string> seen)
    {
        // Add returns false for an id already seen, which makes the second of two equal events the
        // faulty one. The order matters: Text has to approve the id before it is cast and added.
        if (token is not JObject entry || !Keys(entry, "eventId rules additionalChecks", "schemaVersion")
            || !Text(entry["eventId"]) || !seen.Add((string)entry["eventId"]!)
            || entry["rules"] is not JArray rules || entry["additionalChecks"] is not JArray checks)
            return "invalid or duplicate event declaration";
        if (entry.ContainsKey("schemaVersion")
            && !LiveOpsConfigParser.IsEventSchemaVersion(LiveOpsConfigParser.TextOf(entry, "schemaVersion")))
            return "invalid event schemaVersion";
        if (!rules.All(rule => HoldsTexts(rule, "id", "value")))
            return "invalid rule fields";
        if (!checks.All(check => HoldsTexts(check, "id description", "")))
            return "invalid additional check fields";
        // Comes last, since the conversion relies on the shape checked above.
        return LiveOpsValidationRules.DeclarationError(Json.Verbatim.Convert<LiveOpsEventRules>(entry));
    }

    /// <summary>
    /// Optional fields may be left out but not left blank: a rule with only an id passes, one whose
    /// value is "" doesn't.
    /// </summary>
    static bool HoldsTexts(JToken token, string required, string optional) =>
        token is JObject record && Keys(record, required, optional) && record.PropertyValues().All(Text);

    /// <summary>It has all required keys and no unknown one. Both lists are names with spaces between them.</summary>
    public static bool Keys(JObject obj, string required, string optional)
    {
        // With "id" and "value" as the lists, {id} and {id, value} pass, while {value} lacks a key
        // and {id, note} has a strange one.
        var known = $"{required} {optional}".Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return required.Split(' ', StringSplitOptions.RemoveEmptyEntries).All(obj.ContainsKey)
            && obj.Properties().All(key => known.Contains(key.Name));
    }

    public static bool Text(JToken? token) => token is JValue { Value: string text } && !string.IsNullOrWhiteSpace(text);

    public static string Hash(JObject document)
    {
        // A copy, because the hash can't cover itself and the caller's document must keep its key.
        var unsealed = (JObject)document.DeepClone();
        unsealed.Remove(HashKey);
        var builder = new StringBuilder();
        // Keys are sorted by name, events by eventId, scheduleFeatures by their text and other
        // lists by id. Rules b, a and rules a, b thus give the same hash.
        WriteCanonical(Normalize(unsealed, null), builder);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(builder.ToString())));
    }

    /// <summary>A copy with everything in its one order.</summary>
    /// <param name="field">The key that the token stands under.</param>
    public static JToken Normalize(JToken token, string? field) => token switch
    {
        JObject record => new JObject(record.Properties()
            .OrderBy(property => property.Name, StringComparer.Ordinal)
            .Select(property => new JProperty(property.Name, Normalize(property.Value, property.Name)))),
        JArray list when field == FeaturesKey => new JArray(list.Values<string>().Order(StringComparer.Ordinal)),
        JArray list => new JArray(list
            .OrderBy(entry => LiveOpsConfigParser.TextOf(entry, field == "events" ? "eventId" : "id"), StringComparer.Ordinal)
            .Select(entry => Normalize(entry, null))),
        _ => token.DeepClone(),
    };

    /// <summary>
    /// Writes compact JSON without spaces. The hash is taken over exactly these characters, so
    /// their form must stay as it is.
    /// </summary>
    public static void WriteCanonical(JToken token, StringBuilder builder)
    {
        switch (token)
        {
            // Has to stand before JContainer, which JProperty derives from; otherwise a property
            // would be written as an array.
            case JProperty property:
                WriteString(property.Name, builder);
                WriteCanonical(property.Value, builder.Append(':'));
                break;
            case JContainer container:
                builder.Append(container is JObject ? '{' : '[');
                // Only the first child has no Previous, so a comma goes before each of the others.
                foreach (var child in container.Children())
                    WriteCanonical(child, child.Previous is null ? builder : builder.Append(','));
                builder.Append(container is JObject ? '}' : ']');
                break;
            case JValue { Value: string text }:
                WriteString(text, builder);
                break;
            // Numbers, booleans and null are left to the library's own spelling.
            default:
                builder.Append(token.ToString(Formatting.None));
                break;
        }
    }

    public static void WriteString(string text, StringBuilder builder)
    {
        // The two strings match place by place: a tab is at index 1 in the first, where the second
        // has t, which gives \t.
        const string special = "\b\t\n\f\r\"\\", escaped = "btnfr\"\\";
        builder.Append('"');
        foreach (var letter in text)
        {
            if (special.IndexOf(letter) is var index and >= 0)
                builder.Append('\\').Append(escaped[index]);
            else if (letter < ' ')
                builder.Append($"\\u{(int)letter:x4}");
            else
                builder.Append(letter);
        }
        builder.Append('"');
    }

    /// <summary>
    /// Sets the error and returns false in one, so that both Try methods can leave with a single
    /// return.
    /// </summary>
    public static bool Fail(string reason, out string? error)
    {
        error = reason;
        return false;
    }
}
