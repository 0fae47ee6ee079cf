/*
 * Takes a request to its route and answers it within one transaction. Handle looks the route up by
 * method and path, then runs the maintenance notice, Admit's checks and the route's answer under
 * the core's lock. A check says no by throwing a Refusal, which rolls the database back and
 * carries the reply that Handle returns. The rate windows live in memory, so a rollback doesn't
 * take back their counts.
 */
namespace Orbolo.Server;

// The way of a request to its route, and the checks that hold for all routes.
public sealed partial class ServerCore
{
    const string BearerPrefix = "Bearer ";

    readonly Dictionary<(string Method, string Path), Route> routes;
    readonly Dictionary<string, RateWindow> windows = [];

    /// <summary>With their full paths.</summary>
    public IReadOnlyCollection<Route> Routes => routes.Values;

    public Route? FindRoute(string method, string path) => routes.GetValueOrDefault((method, path.TrimEnd('/')));

    /// <summary>Never throws. A request that is refused or fails changes nothing.</summary>
    public Reply Handle(Request request)
    {
        if (FindRoute(request.Method, request.Path) is not { } route)
            return Reply.Failure("no such route") with { Status = 404 };
        if (request.Header("Origin") is not null)
            return Reply.Failure("pages may not call this server") with { Status = 403 };

        try
        {
            // A notice ends the request before Admit, so it needs no token and uses up no limit.
            return Transact(() => (route.IgnoresMaintenance ? null : Get<Maintenance>().Notice()) ?? route.Answer(Admit(route, request)));
        }
        catch (Refusal refusal)
        {
            return refusal.Reply;
        }
        catch (Exception exception)
        {
            Settings.Log($"{route.Method} {route.Path} failed: {exception}");
            return Reply.Failure("internal error") with { Status = 500 };
        }
    }

    /// <summary>Counts one more use by the request's address, and refuses it when there were too many.</summary>
    public void Limit(Request request, RateLimit limit, int amount = 1)
    {
        // The first limit seen under a name sets the count and span for others that share it.
        if (!windows.TryGetValue(limit.Name, out var window))
            windows[limit.Name] = window = new RateWindow(limit);
        Refusal.Unless(window.Allows(request, Now, amount), "too many requests");
    }

    Call Admit(Route route, Request request)
    {
        Refusal.Unless(request.Body.Length <= route.BodyLimit, "too large");
        Refusal.Unless(route.Access != Access.Loopback || request.IsFromLoopback && request.IsForLoopback, "only for this machine");
        // Counted before the token is looked up, so calls with a bad token use up the limit too.
        if (route.Limit is { } limit)
            Limit(request, limit);
        return new Call(request, route, route.Access == Access.Player ? Caller(route, request) : null);
    }

    string Caller(Route route, Request request)
    {
        var authorization = request.Header("Authorization") ?? "";
        Refusal.Unless(authorization.StartsWith(BearerPrefix, StringComparison.Ordinal), "token required");
        var userId = Get<Accounts>().OwnerOfToken(authorization[BearerPrefix.Length..]) ?? throw new Refusal(Reply.SessionExpired);
        // Without a userId header the token's owner stands in, and the check passes.
        Refusal.Unless((request.Header("userId") ?? userId) == userId, Call.WrongUser);
        Refusal.Unless(route.AdmitsBanned || !Get<Bans>().IsInForce(userId, Bans.Login), "banned");
        return userId;
    }

    /// <summary>
    /// Trimmed as in FindRoute: prefix "/gifts" with path "/" is kept as "/gifts", and a request
    /// for "/gifts/" finds it.
    /// </summary>
    static IEnumerable<Route> RoutesOf(Service service) =>
        service.Routes.Select(route => route with { Path = (service.Prefix + route.Path).TrimEnd('/') });
}
