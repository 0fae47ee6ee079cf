using System.Net;

namespace Orbolo.Tests;

/// <summary>What holds for every route, also for those that are added later.</summary>
public class RouteTableTests : CoreTest
{
    /// <summary>Who opens a route to all says so here, on purpose.</summary>
    static readonly string[] openPaths =
    [
        "/account", "/account/auth/CreateId", "/account/auth/Login", "/chat/socket",
        "/time/api/time.php", "/country", "/config/getConfig", "/control/api/v2/profile", "/control/api/v1/ecpm_cap",
        "/logs", "/logs/log.xlg", "/logs/log/orbolo/v1/files/upload", "/logs/log/orbolo/test/files/upload",
    ];

    /// <summary>The members of all bodies in one, so that each route gets further than its first check.</summary>
    static readonly string[] members =
    [
        "userId", "password", "socialType", "socialId", "previousId", "intDataMap", "floatDataMap", "stringDataMap", "repoId", "newData",
        "teamId", "targetUserId", "userName", "name", "type", "requiredLevel", "score1", "score2", "rank", "deleteType", "search",
        "purchaseItem", "purchaseSum", "itemId", "itemIds", "deviceId", "lastUpdatedAt", "keyCounts",
        "country", "score", "metaData", "userIds", "seasonId", "count", "rankingId", "rankingIds",
        "eventId", "tier", "point", "reward", "ranking", "transferIds", "description", "isLastSeason", "TeamUId", "UserUId",
    ];

    static readonly string[] oddValues =
    [
        "null", "\"\"", "\"x\"", "\"NaN\"", "-1", "1e999", "true", "[]", "[null]", "{}", """{"a":null}""", """{"a":1e39}""",
        """{"a":1,"a":2}""",
        """{"dataMap":{"a":1,"a":2}}""", """{"dataMap":{"a":"\ud800"}}""", """{"purchaseSum":1e39}""", "\"\\ud800\"", "\"\\u0000\"",
        "\"'; DROP TABLE accounts; --\"", new string('[', 40) + new string(']', 40), $"\"{new string('x', 3000)}\"",
    ];

    [Fact]
    public void A_route_needs_its_callers_token_unless_it_is_known_to_be_open()
    {
        var player = NewPlayer();
        var other = NewPlayer();
        var before = Dump();
        foreach (var route in Server.Routes.Where(route => !openPaths.Contains(route.Path)))
        {
            var request = player.Signed(route.Method, route.Path, "{}"u8.ToArray()) with { Peer = IPAddress.Parse("192.0.2.1") };
            if (route.Access == Access.Loopback)
            {
                AssertRefused(player.Send(request), "only for this machine");
                request = request with { Peer = IPAddress.Loopback };
                request.Headers["Host"] = "a-name-that-leads-here.invalid:7420";
                AssertRefused(player.Send(request), "only for this machine");
                continue;
            }

            request.Headers["Authorization"] = "Bearer " + other.Token;
            AssertRefused(player.Send(request), Call.WrongUser);
            request.Headers["Authorization"] = "Bearer " + player.Password;
            AssertRefused(player.Send(request), Wire.ExpiredPhrase);
            request.Headers.Remove("Authorization");
            AssertRefused(player.Send(request), "token required");
        }
        Assert.Equal(before, Dump());
    }

    [Fact]
    public void No_route_answers_a_page_or_takes_more_than_its_limit()
    {
        var player = NewPlayer();
        var before = Dump();
        foreach (var route in Server.Routes)
        {
            var fromPage = player.Signed(route.Method, route.Path, []);
            fromPage.Headers["Origin"] = "https://example.invalid";
            Assert.Equal(403, Server.Handle(fromPage).Status);
            AssertRefused(player.Send(player.Signed(route.Method, route.Path, new byte[route.BodyLimit + 1])), "too large");
        }
        Assert.Equal(before, Dump());
    }

    [Fact]
    public void Bad_bodies_break_no_route_and_a_refusal_changes_nothing()
    {
        var random = new Random(1);
        var bomb = TestPlayer.Pack(new byte[50 << 20]);
        foreach (var route in Server.Routes)
        {
            var player = NewPlayer();
            var before = Dump();
            foreach (var (body, isPacked) in BadBodies(random).Select(body => (body, false)).Append((bomb, true)).Append(([1, 2, 3], true)))
            {
                var query = "data=" + Convert.ToBase64String(body.Take(48).ToArray());
                var request = player.Signed(route.Method, route.Path, body) with { Query = query };
                request.Headers["Content-Type"] = "multipart/form-data; boundary=x";
                request.Headers["Content-Encoding"] = isPacked ? "gzip" : "identity";

                var reply = Server.Handle(request);
                Assert.True(reply.Status < 500, string.Join('\n', Logged));
                var after = Dump();
                if (reply.Text.StartsWith("{\"result\":\"failure\"", StringComparison.Ordinal))
                    Assert.Equal(before, after);
                before = after;
            }
        }
    }

    static IEnumerable<byte[]> BadBodies(Random random)
    {
        string Record(Func<string> value) => $"{{{string.Join(',', members.Select(name => $"\"{name}\":{value()}"))}}}";

        foreach (var value in oddValues)
        {
            yield return Encoding.UTF8.GetBytes(value);
            yield return Encoding.UTF8.GetBytes(Record(() => value));
            yield return Encoding.UTF8.GetBytes(
                $$"""{"repoId":"r","newData":{{value}},"intDataMap":null,"floatDataMap":{{value}},"stringDataMap":null}""");
        }
        for (var i = 0; i < 10; i++)
        {
            var whole = Encoding.UTF8.GetBytes(Record(() => oddValues[random.Next(oddValues.Length)]));
            yield return whole[..random.Next(whole.Length)];
            yield return random.GetItems<byte>([.. Enumerable.Range(0, 256).Select(number => (byte)number)], 64);
        }
    }
}
