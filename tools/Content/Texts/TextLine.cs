using System.Text.Json;

namespace Orbolo.Content;

/// <summary>A key, its wording, and where they stand.</summary>
sealed record TextLine(string Key, string Text, string File, int Number)
{
    /// <summary>The comment after a translation that is the same as the English on purpose.</summary>
    public const string MeantMark = "// meant";

    public bool IsMeant => System.IO.File.ReadLines(File).ElementAt(Number - 1).EndsWith(MeantMark, StringComparison.Ordinal);

    public ContentException Fault(string message) => new(File, Number, message);

    /// <summary>A text file is one object of keys and texts, and may hold comments.</summary>
    public static List<TextLine> ReadAll(string file)
    {
        var bytes = System.IO.File.ReadAllBytes(file);
        var reader = new Utf8JsonReader(bytes, new JsonReaderOptions
        {
            CommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
        });
        var lines = new List<TextLine>();
        try
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
                throw new ContentException(file, LineOf(ref reader), "a text file is one object of keys and texts");
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var key = reader.GetString()!;
                reader.Read();
                if (reader.TokenType != JsonTokenType.String)
                    throw new ContentException(file, LineOf(ref reader), $"the text of \"{key}\" must be in quotes");
                lines.Add(new(key, reader.GetString()!, file, LineOf(ref reader)));
            }
            while (reader.Read()) { } // what follows must be valid too
        }
        catch (JsonException fault)
        {
            throw new ContentException(file, (fault.LineNumber ?? 0) + 1, fault.Message);
        }
        catch (InvalidOperationException)
        {
            throw new ContentException(file, LineOf(ref reader), "this is no UTF-8 text");
        }
        return lines;

        int LineOf(ref Utf8JsonReader at) => 1 + bytes.AsSpan(0, (int)at.TokenStartIndex).Count((byte)'\n');
    }
}
