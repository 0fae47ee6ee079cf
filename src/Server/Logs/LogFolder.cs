namespace Orbolo.Server;

/// <summary>
/// Numbered files of records and of archives. Neither kind ever takes more than 10 MB: its own oldest go. No name comes from outside.
/// </summary>
sealed class LogFolder(string path)
{
    const long Room = 10 << 20;
    const long TextFileSize = 1 << 20;

    string? textFile;
    long textLength;

    public void AddLine(string line)
    {
        var bytes = Encoding.UTF8.GetBytes(line + "\n");
        if (textFile is null || textLength + bytes.Length > TextFileSize || !File.Exists(textFile))
        {
            textFile = NextFile(".log", TextFileSize);
            textLength = 0;
        }
        File.AppendAllBytes(textFile, bytes);
        textLength += bytes.Length;
    }

    /// <summary>Answers the name that it got.</summary>
    public string AddArchive(byte[] bytes)
    {
        var file = NextFile(".zip", bytes.Length);
        File.WriteAllBytes(file, bytes);
        return Path.GetFileName(file);
    }

    string NextFile(string ending, long roomNeeded)
    {
        var files = Directory.CreateDirectory(path).GetFiles("*" + ending).Where(file => NumberOf(file) > 0).OrderBy(NumberOf).ToList();
        var number = files is [.., var newest] ? NumberOf(newest) + 1 : 1;
        var taken = files.Sum(file => file.Length);
        foreach (var oldest in files)
        {
            if (taken + roomNeeded <= Room)
                break;
            taken -= oldest.Length;
            oldest.Delete();
        }
        return Path.Combine(path, $"{number:D6}{ending}");
    }

    static long NumberOf(FileInfo file) => long.TryParse(Path.GetFileNameWithoutExtension(file.Name), out var number) ? number : 0;
}
