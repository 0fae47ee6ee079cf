namespace Orbolo.Server;

/// <summary>
/// Values that replace the game's built-in ones: the table RemoteConfig.json,
/// or a file of that name in the server's folder.
/// </summary>
public sealed class RemoteConfiguration(ServerCore server) : Service(server)
{
    const string TableName = "RemoteConfig";

    public override string Prefix => "/config";

    public override IEnumerable<Route> Routes => [Post("/getConfig", GetConfig) with { Access = Access.Open }];

    /// <summary>The values of this run, by key. What isn't a text is sent as its JSON.</summary>
    public JsonObject Values { get; } = Load(server);

    Reply GetConfig(Call call) => Reply.Success(new { data = Values.Select(pair => new { name = pair.Key, value = TextOf(pair.Value) }) });

    static JsonObject Load(ServerCore server)
    {
        var own = server.Settings.Folder is { } folder ? Path.Combine(folder, TableName + ".json") : null;
        try
        {
            if (File.Exists(own))
                return Wire.Load<JsonObject>(File.ReadAllText(own));
        }
        catch (Exception exception)
        {
            server.Settings.Log($"{own} can't be read, so the built-in values serve: {exception.Message}");
        }
        return server.Tables.Get<JsonObject>(TableName);
    }

    static string TextOf(JsonNode? value) => value?.GetValueKind() == JsonValueKind.String ? (string)value! : value?.ToJsonString() ?? "";
}
