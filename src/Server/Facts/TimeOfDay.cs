namespace Orbolo.Server;

/// <summary>The time that events go by, whatever a device's clock says.</summary>
public sealed class TimeOfDay(ServerCore server) : Service(server)
{
    public override string Prefix => "/time/api/time.php";

    public override IEnumerable<Route> Routes =>
    [
        Head(""),
        Get("", _ => Reply.Plain(Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture))) with { Access = Access.Open },
    ];
}
