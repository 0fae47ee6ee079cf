using System.Diagnostics;
using Orbolo.Content;
using Orbolo.Content.Art;

// content [--out FOLDER]               brings FOLDER up to date (artifacts/content unless told otherwise)
// content sheet OUT.png [ATLAS...]     draws a labelled sheet of each atlas, or of the named ones
// content list                         writes the names of all pictures to content/pictures.md
var repository = FindRepository();
var source = Path.Combine(repository, "content");
try
{
    if (args is ["sheet", var picture, .. var names])
    {
        Sheet.Draw(Atlases.All(source).Where(atlas => names.Length == 0 || names.Contains(atlas.Name)), Path.Combine(source, "fonts", "Baloo2-Bold.ttf"), picture);
        return 0;
    }
    if (args is ["list"])
    {
        Sheet.WriteList(Atlases.All(source), Path.Combine(source, "pictures.md"));
        return 0;
    }
    if (args is not ([] or ["--out", _]))
    {
        Console.Error.WriteLine("usage: content [--out FOLDER]\n       content sheet OUT.png [ATLAS...]\n       content list");
        return 2;
    }
    var watch = Stopwatch.StartNew();
    var output = args is [_, var folder] ? Path.GetFullPath(folder) : Path.Combine(repository, "artifacts", "content");
    int changes = new ContentBuild(source, output, new StepCache(StepCache.UserFolder)).Run([.. Steps.All(source)]);
    Console.WriteLine($"content: {(changes == 0 ? "nothing changed" : $"{changes} parts made anew")}, {watch.ElapsedMilliseconds} ms");
    return 0;
}
catch (AggregateException faults)
{
    // Several steps may meet the same fault.
    foreach (var fault in faults.Flatten().InnerExceptions.Select(Tell).Distinct()) Console.Error.WriteLine(fault);
    return 1;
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
        if (File.Exists(Path.Combine(folder.FullName, "Orbolo.slnx"))) return folder.FullName;
    throw new DirectoryNotFoundException("The content build must run inside the repository.");
}
