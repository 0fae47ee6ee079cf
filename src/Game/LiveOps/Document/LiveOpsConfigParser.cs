/*
 * Reads a live-ops document into accepted event models and a record of what was dropped. Parse
 * checks the root through TryReadDocumentEvents, then sends each element through TryParseToken,
 * which checks id and version on the raw JSON before TryParseEvent validates the converted event
 * and its schedule. A bad root fails the whole result, while a bad event costs only itself. Parse
 * keeps its own set of seen ids, because a repeated id must also remove the event accepted
 * earlier.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqModule.LiveOps;

/// <summary>Reads live-ops documents. Nothing is thrown: a wrong event is dropped with its reason, and the others stay.</summary>
[NonTryCatchable]
public static partial class LiveOpsConfigParser
{
    public const int SchemaVersion = 1;
    public const string StateActive = "active", StateDisabled = "disabled";

    /// <param name="schemaSupport">Whether this build reads an event's params in a version; null accepts all.</param>
    public static LiveOpsParseResult Parse(string? json, Func<string, string, bool>? schemaSupport = null)
    {
        var result = new LiveOpsParseResult();
        if (!TryReadDocumentEvents(json, out var events, out result.RootError))
            return result;

        result.Success = true;
        var seen = new HashSet<string>();
        foreach (var token in events)
        {
            var id = TextOf(token, "eventId");
            // An id counts as seen even if its event is refused later, so a second copy can't take
            // the place of a broken first one. Elements without a string id skip this check and
            // are refused by TryParseToken.
            if (id is not null && !seen.Add(id))
            {
                DropDuplicate(result, id);
            }
            else if (TryParseToken(token, schemaSupport, out var model, out var error, out var unsupportedSchema))
            {
                result.Events.Add(model);
            }
            else
            {
                result.DroppedEventErrors.Add(error);
                if (string.IsNullOrEmpty(id))
                    continue;
                result.DroppedEventIds.Add(id);
                if (unsupportedSchema)
                    result.UnsupportedSchemaEventIds.Add(id);
            }
        }
        return result;
    }

    static void DropDuplicate(LiveOpsParseResult result, string id)
    {
        // No copy of a repeated id survives, since nothing tells which one is meant. The second
        // copy removes the accepted first; for a third, or when the first was already dropped, Add
        // answers false and there is nothing left to remove.
        if (result.DroppedEventIds.Add(id))
            result.Events.RemoveAll(model => model.EventId == id);
        // The id now counts as dropped for being repeated, no longer only for its version.
        result.UnsupportedSchemaEventIds.Remove(id);
        result.DroppedEventErrors.Add($"[{id}] duplicate eventId");
    }

    public static bool TryReadDocumentEvents(string? json, out JArray events, [NotNullWhen(false)] out string? error)
    {
        events = [];
        JToken? root;
        try
        {
            root = Json.Verbatim.Parse(json ?? "");
        }
        catch (Exception exception)
        {
            return Refuse("json deserialize failed: " + exception.Message, out error);
        }

        // Json.NET holds whole numbers as long, so the pattern compares with a long; a version
        // written as "1" or 1.0 doesn't match.
        if (root is not JObject document || document["schemaVersion"] is not JValue { Value: (long)SchemaVersion })
            return Refuse("missing or mismatched document schemaVersion", out error);
        // A missing or null events key is a valid document with no events; any other value that
        // isn't an array refuses the document.
        if (document["events"] is JArray written)
            events = written;
        else if (document["events"] is { Type: not JTokenType.Null })
            return Refuse("events must be array", out error);
        error = null;
        return true;
    }

    public static bool TryParseSingleEvent(
        string? eventJson, [NotNullWhen(true)] out LiveOpsEventModel? model, Func<string, string, bool>? schemaSupport = null)
    {
        // Set first because the second call, which would assign it, is skipped when the text can't
        // be read.
        model = null;
        return Json.Verbatim.TryRead<JToken>(eventJson, out var token) && TryParseToken(token, schemaSupport, out model, out _, out _);
    }

    public static bool TryParseToken(JToken? token, Func<string, string, bool>? schemaSupport,
        [NotNullWhen(true)] out LiveOpsEventModel? model, [NotNullWhen(false)] out string? error, out bool unsupportedSchema)
    {
        model = null;
        unsupportedSchema = false;
        if (TextOf(token, "eventId") is not { } id || TextOf(token, "schemaVersion") is not { } version)
            return Refuse("event must be object with string eventId and schemaVersion", out error);
        if (!IsEventSchemaVersion(version))
            return Refuse($"[{id}] invalid event schemaVersion: {version}", out error);

        try
        {
            // Asked before the conversion, so that an event in an unknown shape is reported as
            // unsupported and not as a failed deserialization. Without a callback the comparison
            // with false fails and every version passes. The call is inside the try, so a callback
            // that throws drops just this event.
            unsupportedSchema = schemaSupport?.Invoke(id, version) == false;
            if (unsupportedSchema)
                return Refuse($"[{id}] unsupported event schemaVersion: {version}", out error);
            if (!TryParseEvent(Json.Verbatim.Convert<LiveOpsEventDto>(token!), null, out model, out error))
                return false;
            // Kept on the model so that the event can be stored or read again in the form it was
            // received.
            model.SourceJson = token!.ToString(Formatting.None);
            return true;
        }
        catch (Exception exception)
        {
            return Refuse($"[{id}] event deserialize failed: {exception.Message}", out error);
        }
    }

    /// <param name="seenEventIds">Ids that are taken, and gets this one; null when nobody counts.</param>
    public static bool TryParseEvent(LiveOpsEventDto? dto, HashSet<string>? seenEventIds,
        [NotNullWhen(true)] out LiveOpsEventModel? model, [NotNullWhen(false)] out string? error)
    {
        model = null;
        if (dto is null)
            return Refuse("event is null", out error);
        if (dto.eventId is not { Length: > 0 } id)
            return Refuse("eventId is null or empty", out error);
        // The id is taken before the remaining checks, so it stays taken even when this event
        // turns out to be invalid.
        if (seenEventIds?.Add(id) == false)
            return Refuse($"[{id}] duplicate eventId", out error);
        if (!Is(dto.state, StateActive) && !Is(dto.state, StateDisabled))
            return Refuse($"[{id}] unsupported state: {dto.state}", out error);
        // Presence counts here, not content: a null schedule next to a filled schedules is refused
        // too. With neither key, the event goes to TryParseSchedule and fails there as "schedule
        // is null".
        if (dto.HasSchedule && dto.HasSchedules)
            return Refuse($"[{id}] schedule and schedules are mutually exclusive", out error);

        LiveOpsSchedule? schedule;
        if (dto.HasSchedules
            ? !TryParseList(dto.schedules, id, out schedule, out error)
            : !TryParseSchedule(dto.schedule, id, out schedule, out error))
            return false;
        model = new()
        {
            EventId = id,
            SchemaVersion = dto.schemaVersion ?? "",
            State = Is(dto.state, StateActive) ? LiveOpsEventState.Active : LiveOpsEventState.Disabled,
            Schedule = schedule,
            Eligibility = dto.eligibility ?? new(),
            Params = dto.Params,
        };
        return true;
    }

    /// <summary>Three numbers without leading zeros, such as 2620.1.0.</summary>
    public static bool IsEventSchemaVersion(string? text) => text is not null && VersionPattern().IsMatch(text);

    /// <summary>
    /// \z refuses a trailing line break, which $ would let through, and [0-9] refuses the other
    /// Unicode digits that \d matches in .NET.
    /// </summary>
    [GeneratedRegex(@"\A(0|[1-9][0-9]*)\.(0|[1-9][0-9]*)\.(0|[1-9][0-9]*)\z")]
    private static partial Regex VersionPattern();

    /// <summary>
    /// Answers null for a token that isn't an object, a missing key and a value that isn't a
    /// string, so a numeric eventId is treated like an absent one.
    /// </summary>
    internal static string? TextOf(JToken? token, string key) =>
        token is JObject owner && owner[key] is JValue { Value: string text } ? text : null;

    static bool Is(string? text, string word) => string.Equals(text, word, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Always answers false, so a caller can set the reason and leave in one statement.
    /// </summary>
    static bool Refuse(string reason, out string error)
    {
        error = reason;
        return false;
    }
}
