using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Request = Orbolo.Server.Request;

namespace Orbolo.Journeys;

/// <summary>Somebody with an account and without a game, who speaks to the server's routes directly.</summary>
public sealed class TestPlayer
{
    readonly Func<Request, string> send;

    /// <param name="send">Answers the text of the reply.</param>
    public TestPlayer(Func<Request, string> send, string device = "another device")
    {
        this.send = send;
        UserId = device;
        var account = Do("/account/auth/CreateId");
        UserId = (string)account["userId"]!;
        Password = (string)account["password"]!;
        Token = (string)account["accessToken"]!;
    }

    public string UserId { get; set; }
    public string Password { get; }
    public string? Token { get; set; }

    /// <param name="body">Sent as JSON; a text is sent as it is.</param>
    public JsonNode Post(string path, object? body = null) =>
        Send(Signed("POST", path, Encoding.UTF8.GetBytes(body is null or string ? $"{body}" : JsonSerializer.Serialize(body))));

    /// <summary>Posts what has to succeed.</summary>
    public JsonNode Do(string path, object? body = null)
    {
        var reply = Post(path, body);
        return (string?)reply["result"] == "success"
            ? reply
            : throw new InvalidOperationException($"{path} answered {reply.ToJsonString()}");
    }

    /// <summary>A packed form, as the cloud save sends it.</summary>
    public JsonNode PostForm(string path, params (string Name, string Value)[] pairs)
    {
        var form = string.Join('&', pairs.Select(pair => $"{pair.Name}={Uri.EscapeDataString(pair.Value)}"));
        var request = Signed("POST", path, Pack(Encoding.UTF8.GetBytes(form)));
        request.Headers["Content-Encoding"] = "gzip";
        return Send(request);
    }

    public Request Signed(string method, string path, byte[] body)
    {
        var request = new Request(method, path) { Body = body };
        request.Headers["userId"] = UserId;
        if (Token is not null)
            request.Headers["Authorization"] = "Bearer " + Token;
        return request;
    }

    public JsonNode Send(Request request) => JsonNode.Parse(send(request))!;

    public static byte[] Pack(byte[] bytes)
    {
        var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest))
            zip.Write(bytes);
        return packed.ToArray();
    }
}
