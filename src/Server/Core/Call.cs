using System.IO.Compression;
using System.Net;

namespace Orbolo.Server;

/// <summary>A request that was let in. What can't be read in it refuses it.</summary>
public sealed class Call(Request request, Route route, string? userId)
{
    public const string InvalidInput = "Invalid input";
    public const string WrongUser = "wrong user";

    const byte FieldEnd = (byte)'&';

    public Request Request => request;

    /// <summary>Whom the token names.</summary>
    public string UserId => userId ?? throw new InvalidOperationException($"{route.Path} is open, so nobody knows who calls it.");

    /// <summary>Refuses a body that names somebody other than the caller.</summary>
    public void MustBe(string? namedId) => Refusal.Unless(namedId == UserId, WrongUser);

    /// <summary>The JSON body. A parameter of the record that has no default must be there, and only one with "?" may be null.</summary>
    public T Body<T>() where T : class => Wire.Read<T>(Bytes());

    /// <summary>The pairs of a form body, in their order.</summary>
    public List<(string Name, string Value)> Form()
    {
        var bytes = Bytes(Limits.FormFields);
        Refusal.Unless(bytes.AsSpan().Count(FieldEnd) < Limits.FormFields, InvalidInput);
        return Pairs(Encoding.UTF8.GetString(bytes));
    }

    public string? Query(string name) => Pairs(request.Query).Find(pair => pair.Name == name).Value;

    /// <summary>The body, unpacked.</summary>
    /// <param name="mostFields">Of a form. One with more is refused before all of it is unpacked.</param>
    public byte[] Bytes(int mostFields = int.MaxValue) => request.Header("Content-Encoding") == "gzip" ? Unpack(mostFields) : request.Body;

    public static List<(string Name, string Value)> Pairs(string form) =>
    [
        .. form.Split('&', StringSplitOptions.RemoveEmptyEntries)
            .Select(pair => pair.Split('=', 2))
            .Select(parts => (WebUtility.UrlDecode(parts[0]), WebUtility.UrlDecode(parts.ElementAtOrDefault(1) ?? ""))),
    ];

    byte[] Unpack(int mostFields)
    {
        var unpacked = new MemoryStream();
        var fields = 0;
        try
        {
            using var packed = new GZipStream(new MemoryStream(request.Body), CompressionMode.Decompress);
            Span<byte> buffer = stackalloc byte[8 << 10];
            for (int count; (count = packed.Read(buffer)) > 0;)
            {
                Refusal.Unless(unpacked.Length + count <= route.BodyLimit, "too large");
                unpacked.Write(buffer[..count]);
                fields += buffer[..count].Count(FieldEnd);
                Refusal.Unless(fields < mostFields, InvalidInput);
            }
        }
        catch (InvalidDataException)
        {
            throw new Refusal(InvalidInput);
        }

        // A stream that was cut off just ends early. A whole one names its length in its last four bytes.
        var isWhole = request.Body.Length > 4 && BitConverter.ToUInt32(request.Body.AsSpan(^4)) == unpacked.Length;
        Refusal.Unless(isWhole, InvalidInput);
        return unpacked.ToArray();
    }
}
