using System.Text;

namespace ZelqModule.Core;

// One row a line, fields separated by commas. A field with a comma or a quote stands in quotes, its own quotes doubled;
// a line feed inside a field is written as a backslash and an n.

/// <summary>The fields of one line. The reader uses the same row again and again.</summary>
public class CsvRow : List<string>
{
    /// <summary>The line as last read or written.</summary>
    public string LineText { get; set; } = "";
}

public class CsvFileWriter : StreamWriter
{
    public CsvFileWriter(Stream stream) : base(stream)
    {
    }

    public CsvFileWriter(string filename) : base(filename)
    {
    }

    public int WriteRow(CsvRow row)
    {
        row.LineText = string.Join(',', row.Select(Quoted)).Replace("\n", "\\n");
        WriteLine(row.LineText);
        return ZelqConstants.Success;
    }

    static string Quoted(string field) => field.AsSpan().ContainsAny('"', ',') ? $"\"{field.Replace("\"", "\"\"")}\"" : field;
}

public class CsvFileReader : StreamReader
{
    public CsvFileReader(Stream stream) : base(stream)
    {
    }

    public CsvFileReader(string filename) : base(filename)
    {
    }

    /// <returns>False at the end and for an empty line, which leave the row's fields alone.</returns>
    public bool ReadRow(CsvRow row)
    {
        row.LineText = ReadLine() ?? "";
        if (row.LineText == "")
            return false;

        var line = row.LineText = row.LineText.Replace("\\n", "\n");
        var count = 0;
        for (var position = 0; position < line.Length; position++)
        {
            var field = line[position] == '"' ? ReadQuoted(line, ref position) : line[position..CommaAfter(line, position)];
            if (count < row.Count)
                row[count] = field;
            else
                row.Add(field);
            count++;
            position = CommaAfter(line, position);
        }
        row.RemoveRange(count, row.Count - count);
        return row.Count > 0;
    }

    static int CommaAfter(string line, int position) => line.IndexOf(',', position) is >= 0 and var comma ? comma : line.Length;

    /// <summary>From the quote at the position to its partner, or to the end of the line; leaves the position behind it.</summary>
    static string ReadQuoted(string line, ref int position)
    {
        var text = new StringBuilder();
        for (position++; position < line.Length; position++)
        {
            if (line[position] == '"' && (++position >= line.Length || line[position] != '"'))
                break;
            text.Append(line[position]);
        }
        return text.ToString();
    }
}
