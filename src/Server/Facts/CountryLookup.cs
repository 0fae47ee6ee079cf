namespace Orbolo.Server;

/// <summary>Everybody is taken to live where the server stands.</summary>
public sealed class CountryLookup(ServerCore server) : Service(server)
{
    public override string Prefix => "/country";

    public override IEnumerable<Route> Routes => [Get("", _ => Reply.Json(new { Server.Settings.Country })) with { Access = Access.Open }];
}
