/*
 * Keeps a document of named numbers and texts for each account and returns it to its owner. Each
 * route starts from the stored document or an empty one. Update and Replace merge the body into it
 * in Change; Store then checks the size, saves it and replies with the whole result through Show.
 */
namespace Orbolo.Server;

/// <summary>The common document of each account.</summary>
public sealed class Documents(ServerCore server) : Service(server)
{
    /// <summary>
    /// A map that the body leaves out is null, which Merge takes as no changes.
    /// </summary>
    sealed record Maps(
        Dictionary<string, int>? IntDataMap, Dictionary<string, float>? FloatDataMap, Dictionary<string, string?>? StringDataMap);

    public override string Prefix => "/documents";

    /// <summary>
    /// Create keeps a document that is already there. Replace starts from an empty one, so keys
    /// missing from the call are gone afterwards, while Update keeps them.
    /// </summary>
    public override IEnumerable<Route> Routes =>
    [
        Post("/Create", call => Store(call.UserId, Find(call.UserId) ?? Document.Empty())),
        // An empty document would replace the one that the device has.
        Post("/Read", call => Show(call.UserId, Find(call.UserId) ?? throw new Refusal("not found"))),
        Post("/Update", call => Change(call, Find(call.UserId) ?? Document.Empty())),
        Post("/Replace", call => Change(call, Document.Empty())),
    ];

    public override string[] Migrations =>
        ["CREATE TABLE documents (user TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, json TEXT NOT NULL)"];

    public Document? Find(string userId) => Db.First($"SELECT json FROM documents WHERE user = {userId}", row => row.Json<Document>(0));

    /// <summary>
    /// The limits apply to the merged document, so a small update can be refused for the keys
    /// already stored. Until Store runs, only the object in memory has changed.
    /// </summary>
    Reply Change(Call call, Document document)
    {
        var maps = call.Body<Maps>();
        Merge(maps.IntDataMap, document.Ints);
        Merge(maps.FloatDataMap, document.Floats);
        Merge(maps.StringDataMap, document.Strings);
        // A number too large for a float, such as 1e40, can be read as infinity, which JSON can't
        // express when Store writes it.
        Refusal.Unless(document.Floats.Values.All(float.IsFinite), Call.InvalidInput);
        Refusal.Unless(document.Ints.Count + document.Floats.Count + document.Strings.Count <= Limits.DocumentKeys, "too many keys");
        return Store(call.UserId, document);
    }

    Reply Store(string userId, Document document)
    {
        var json = Wire.Write(document);
        Refusal.Unless(json.Length <= Limits.Document, "too large");
        Db.Run($"INSERT OR REPLACE INTO documents VALUES ({userId}, {json})");
        return Show(userId, document);
    }

    /// <summary>
    /// Adds and overwrites but removes nothing: {a: 1, b: 2} with the change {b: 3} becomes {a: 1,
    /// b: 3}.
    /// </summary>
    static void Merge<T>(Dictionary<string, T>? changes, Dictionary<string, T> into)
    {
        foreach (var (key, value) in changes ?? [])
            into[Limits.Text(key, Limits.Key, "key")] = value;
    }

    static Reply Show(string userId, Document document) => Reply.Success(new
    {
        common = new { userId, intDataMap = document.Ints, floatDataMap = document.Floats, stringDataMap = document.Strings },
    });
}
