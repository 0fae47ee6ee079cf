/*
 * Merges the built-in events with the server's and the cached ones, id by id, and returns one JSON
 * text. LoadRawJson leads: ReadBundle goes first and refills the table of built-in schema
 * versions, which SupportsSchema can consult while ReadLayer parses the two outer layers. Each
 * built-in id then takes the first layer that holds it, and Adopt sets the origin along with the
 * text. Origin, EventOrigins and the schema table are rewritten by each load, so they describe the
 * last one.
 */
namespace ZelqModule.LiveOps;

/// <summary>
/// Composes the document from three layers. The built-in one says which events exist; each of them is taken from the server's document,
/// else from the cache of the last good one, else as it is built in.
/// </summary>
public partial class LiveOpsRemoteConfigSource : ILiveOpsOriginConfigSource, ILiveOpsSchemaConfigSource
{
    public const string DefaultRemoteKey = "liveops_config";

    /// <summary>Letters. A longer layer would hold up the start, and is refused unread.</summary>
    const int LongestLayer = 4 << 20;

    /// <summary>
    /// Both the text in the log and the mark by which LogFallbacks picks the severity, so the two
    /// uses must share this constant.
    /// </summary>
    const string Unsupported = "unsupported schemaVersion";

    readonly Func<string?> _remoteJsonProvider;
    readonly ILiveOpsConfigSource _bundledSource;
    readonly Func<LiveOpsEventModel, bool>? _eventValidator;
    readonly Func<string, string, bool>? _schemaSupport;
    /// <summary>
    /// Event id to built-in schema version. It decides in SupportsSchema when the host gave no
    /// delegate of its own.
    /// </summary>
    readonly Dictionary<string, string> _bundleSchemas = [];

    sealed record Layer(string Origin, string Json, OrderedDictionary<string, LiveOpsEventModel> Events);

    /// <param name="eventValidator">Whether the game can run an event from outside.</param>
    public LiveOpsRemoteConfigSource(string remoteKey = DefaultRemoteKey, string? cacheFilePath = null,
        Func<string?>? remoteJsonProvider = null,
        ILiveOpsConfigSource? bundledSource = null, Func<LiveOpsEventModel, bool>? eventValidator = null,
        Func<string, string, bool>? schemaSupport = null)
    {
        RemoteKey = remoteKey;
        _cacheFilePath = cacheFilePath ?? Storage.PathOf(CacheFileName);
        _remoteJsonProvider = remoteJsonProvider ?? LoadRemoteJson;
        _bundledSource = bundledSource ?? new BuiltInTextConfigSource();
        _eventValidator = eventValidator;
        _schemaSupport = schemaSupport;
    }

    public string RemoteKey { get; }

    /// <summary>The highest layer that gave an event.</summary>
    public virtual string Origin { get; private set; } = LiveOps.SourceDefault;

    /// <summary>The layer of each event of the last document.</summary>
    public Dictionary<string, string> EventOrigins { get; } = [];

    /// <summary>
    /// With no valid built-in event there are no ids to look up, so the outer layers aren't even
    /// asked for and EventOrigins stays empty.
    /// </summary>
    public virtual string? LoadRawJson()
    {
        var bundle = ReadBundle();
        EventOrigins.Clear();
        if (bundle.Events.Count == 0)
        {
            ZelqLogger.LogError("LiveOpsRemoteConfigSource::LoadRawJson bundle has no valid events — using bundle only. key:" + RemoteKey);
            return Adopt(bundle.Json, LiveOps.SourceLocal);
        }

        var remote = ReadLayer(AskRemote(), LiveOps.SourceRemote, bundle);
        // Read even if the server's layer is complete, because SaveRemoteEvents takes both.
        var cache = ReadLayer(LoadCache(), LiveOps.SourceCache, bundle);
        SaveRemoteEvents(remote, cache);

        var layers = new[] { remote, cache, bundle }.OfType<Layer>().ToList();
        // First can't fail here: the ids come from the bundle, and the bundle is the last layer.
        var picks = bundle.Events.Keys.Select(id => (Id: id, Layer: layers.First(layer => layer.Events.ContainsKey(id)))).ToList();
        foreach (var (id, layer) in picks)
            EventOrigins[id] = layer.Origin;
        var top = layers.First(layer => EventOrigins.ContainsValue(layer.Origin));
        // The text of the top layer passes unchanged only if it gave each pick and lists nothing
        // else. With 3 built-in events, a server document that lists 4 is composed anew from the 3
        // picks.
        var isWhole = picks.All(pick => pick.Layer == top)
            && LiveOpsConfigParser.TryReadDocumentEvents(top.Json, out var written, out _) && written.Count == picks.Count;
        return Adopt(isWhole ? top.Json : Compose(picks.Select(pick => pick.Layer.Events[pick.Id].SourceJson)), top.Origin);
    }

    /// <summary>
    /// The host's delegate has the last word, also when it says no. Without one, an event must have
    /// exactly the version that is built in.
    /// </summary>
    public virtual bool SupportsSchema(string eventId, string schemaVersion) =>
        _schemaSupport?.Invoke(eventId, schemaVersion) ?? _bundleSchemas.GetValueOrDefault(eventId) == schemaVersion;

    public string? Adopt(string? json, string origin)
    {
        Origin = origin;
        return json;
    }

    /// <summary>Only what the server has sent; never a default of the remote configuration.</summary>
    public string? LoadRemoteJson() =>
        KestromRemoteConfig.GetInstance.GetValue(RemoteKey) is { Source: ValueSource.RemoteValue, StringValue: { Length: > 0 } text }
            ? text
            : null;

    string? AskRemote() => _remoteJsonProvider();

    bool HostAccepts(LiveOpsEventModel model) => _eventValidator?.Invoke(model) ?? true;

    /// <summary>
    /// Joins the events' own JSON texts as they stand, without writing them anew, in the order of
    /// the bundle.
    /// </summary>
    static string Compose(IEnumerable<string> events) =>
        $"{{\"schemaVersion\":{LiveOpsConfigParser.SchemaVersion},\"events\":[{string.Join(",", events)}]}}";

    [NonTryCatchable]
    Layer ReadBundle()
    {
        var bundle = new Layer(LiveOps.SourceLocal, _bundledSource.LoadRawJson() ?? "", []);
        _bundleSchemas.Clear();
        // Takes the host's delegate, not SupportsSchema, which would compare with the table that
        // has just been emptied. HostAccepts isn't asked about built-in events either.
        foreach (var model in LiveOpsConfigParser.Parse(bundle.Json, _schemaSupport).Events)
        {
            bundle.Events[model.EventId] = model;
            _bundleSchemas[model.EventId] = model.SchemaVersion;
        }
        return bundle;
    }

    Layer? ReadLayer(string? json, string origin, Layer bundle)
    {
        if (string.IsNullOrEmpty(json))
            return null;
        // A text of exactly 4,194,304 letters is still parsed; one more and it is refused.
        var result = json.Length > LongestLayer
            ? new() { RootError = "document too long" }
            : LiveOpsConfigParser.Parse(json, SupportsSchema);
        if (!result.Success)
        {
            ZelqLogger.LogError($"LiveOpsRemoteConfigSource::ReadLayer {origin} rejected. key:{RemoteKey}, reason:{result.RootError}");
            return null;
        }

        var layer = new Layer(origin, json, []);
        var notes = new List<(string Id, string Note)>();
        // Walks the built-in ids, so an event that only the outer document knows is passed over
        // without a note. An absent one is noted for the server's layer alone; a cache may lack
        // events silently.
        foreach (var id in bundle.Events.Keys)
        {
            var model = result.Events.Find(model => model.EventId == id);
            if (model is not null && HostAccepts(model))
                layer.Events[id] = model;
            else if (model is not null)
                notes.Add((id, "host rejected"));
            else if (result.DroppedEventIds.Contains(id))
                notes.Add((id, result.UnsupportedSchemaEventIds.Contains(id) ? Unsupported : "dropped"));
            else if (origin == LiveOps.SourceRemote)
                notes.Add((id, "missing"));
        }
        if (notes.Count > 0)
            LogFallbacks(origin, notes, result.DroppedEventErrors);
        return layer;
    }

    /// <summary>
    /// Writes one line for the whole layer. A single note of another kind among the unsupported
    /// ones makes it an error.
    /// </summary>
    void LogFallbacks(string origin, List<(string Id, string Note)> notes, List<string> reasons)
    {
        var events = string.Join(", ", notes.Select(note => $"{note.Id}({note.Note})"));
        var message = $"LiveOpsRemoteConfigSource::ReadLayer {origin} events fall back to lower layer. key:{RemoteKey}"
            + $", events:{events}, dropped:{string.Join(" | ", reasons)}";
        // Versions for newer builds are to be expected.
        if (notes.All(note => note.Note == Unsupported))
            ZelqLogger.LogWarning(message);
        else
            ZelqLogger.LogError(message);
    }
}
