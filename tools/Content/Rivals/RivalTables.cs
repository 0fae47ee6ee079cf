namespace Orbolo.Content;

/// <summary>Refuses an event's table of simulated rivals that the game would only warn of, or couldn't run on.</summary>
static class RivalTables
{
    [Found]
    public static Step Check(string root)
    {
        var folder = Path.Combine(root, "data", LocalDummyConfig.Folder);
        string[] files = Directory.Exists(folder)
            ? [.. Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)]
            : [];
        return new Step("rival tables", files, _ => Array.ForEach(files, CheckFile));
    }

    static void CheckFile(string path)
    {
        try
        {
            if (!LocalDummyConfig.Parse(File.ReadAllText(path)).Validate(out var fault))
                throw new FormatException(fault);
        }
        catch (FormatException fault)
        {
            throw new ContentException(path, 1, fault.Message);
        }
    }
}
