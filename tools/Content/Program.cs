using System.Diagnostics;
using Orbolo.Content;

// content [--out FOLDER]               brings FOLDER up to date (artifacts/content unless told otherwise)
// content sheet OUT.png [ATLAS...]     draws a labelled sheet of each atlas, or of the named ones
// content list [ATLAS...]              prints the names and sizes of their pictures
// content translated                   notes that all translations fit the English as it is now
// content export [--force]             writes the levels as the level editor's files, into Assets/Data/text
// content import                       takes the editor's files back into content/levels
var repository = FindRepository();
var source = Path.Combine(repository, "content");
try
{
    if (args is ["sheet", var picture, .. var names])
    {
        Sheet.Draw(Chosen(names), Path.Combine(source, "fonts", "Baloo2-Bold.ttf"), picture);
        return 0;
    }
    if (args is ["list", .. var listed])
    {
        Console.Write(Sheet.List(Chosen(listed)));
        return 0;
    }
    if (args is ["translated"])
    {
        Translations.MarkCurrent(Path.Combine(source, "texts"));
        return 0;
    }
    if (args is ["export"] or ["export", "--force"])
    {
        Console.WriteLine($"content: {new LevelExchange(repository).Export(force: args.Length > 1)} levels exported");
        return 0;
    }
    if (args is ["import"])
    {
        Console.WriteLine($"content: {new LevelExchange(repository).Import()} levels changed");
        return 0;
    }
    if (args is not ([] or ["--out", _]))
    {
        Console.Error.WriteLine("usage: content [--out FOLDER]\n       content sheet OUT.png [ATLAS...]\n       content list "
            + "[ATLAS...]\n       content translated\n       content export [--force]\n       content import");
        return 2;
    }
    var watch = Stopwatch.StartNew();
    var output = args is [_, var folder] ? Path.GetFullPath(folder) : Path.Combine(repository, "artifacts", "content");
    int changes = new ContentBuild(source, output, new StepCache(StepCache.UserFolder)).Run([.. Steps.All(source)]);
    foreach (var lack in Translations.Faults(Path.Combine(source, "texts")))
        Console.Error.WriteLine(lack.Tell("warning"));
    Console.WriteLine($"content: {(changes == 0 ? "nothing changed" : $"{changes} parts made anew")}, {watch.ElapsedMilliseconds} ms");
    return 0;
}
catch (AggregateException faults)
{
    // Several steps may meet the same fault.
    foreach (var fault in faults.Flatten().InnerExceptions.Select(Tell).Distinct())
        Console.Error.WriteLine(fault);
    return 1;
}
catch (ContentException fault)
{
    Console.Error.WriteLine(fault);
    return 1;
}
catch (ArgumentException fault) when (args is ["sheet" or "list", ..])
{
    Console.Error.WriteLine(fault.Message);
    return 2;
}

IEnumerable<Atlas> Chosen(string[] names)
{
    var all = AtlasSteps.FindAll(source).ToList();
    if (names.Length == 0)
        return all;
    if (names.Except(all.Select(atlas => atlas.Name)).FirstOrDefault() is { } missing)
        throw new ArgumentException($"There is no atlas \"{missing}\", only {string.Join(", ", all.Select(atlas => atlas.Name).Order())}.");
    return all.Where(atlas => names.Contains(atlas.Name));
}

static string Tell(Exception fault) => fault switch
{
    ContentException => fault.ToString(),
    IOException or UnauthorizedAccessException => $"error: {fault.Message}", // a full disk, or another user's folder
    _ => $"error: {fault}",
};

static string FindRepository()
{
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        if (File.Exists(Path.Combine(folder.FullName, "Orbolo.slnx")))
            return folder.FullName;
    throw new DirectoryNotFoundException("The content build must run inside the repository.");
}
