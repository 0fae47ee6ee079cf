using Orbolo.Screens;

// screens --list | --templates | NAME... [--size 720x1280] [--language de-DE] [--out DIR] [--keep]
// Draws screens, or templates of the game, to PNG files; without a name all screens. Where References/NAME.png exists, the picture
// has to look like it; --keep makes new references.

var names = new List<string>();
var (width, height, folder, keep) = (720, 1280, "", false);
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--list":
            foreach (var screen in ScreenList.All) Console.WriteLine(screen.Name);
            return 0;
        case "--templates":
            foreach (var template in ScreenList.GameTemplates) Console.WriteLine(template.Name);
            return 0;
        case "--size" when args.ElementAtOrDefault(++i)?.Split('x') is [var w, var h] && int.TryParse(w, out width)
            && int.TryParse(h, out height):
            break;
        case "--out" when ++i < args.Length:
            folder = args[i];
            break;
        case "--language" when ++i < args.Length:
            Journey.UsualLanguage = args[i];
            break;
        case "--keep":
            keep = true;
            break;
        case ['-', ..]:
            Console.Error.WriteLine(
                "Usage: screens --list | --templates | [NAME...] [--size 720x1280] [--language de-DE] [--out DIR] [--keep]");
            return 2;
        default:
            names.Add(args[i]);
            break;
    }
}

var unknown = names.Where(name => ScreenList.Get(name) is null).ToList();
if (unknown.Count > 0)
{
    Console.Error.WriteLine($"No such screen: {string.Join(", ", unknown)}. See --list and --templates.");
    return 2;
}

try
{
    _ = ScreenList.GameTemplates; // fills the game's tables of start-up hooks too
    using var window = new GameWindow(new() { Size = (64, 64), IsHidden = true });
    var failed = 0;
    var usualSize = (width, height);
    foreach (var screen in names.Count == 0 ? ScreenList.All : names.Select(name => ScreenList.Get(name)!))
    {
        var failures = new List<string>();
        (width, height) = screen.Size ?? usualSize;
        var pixels = ScreenDrawer.Draw(screen, width, height, failures);
        ScreenDrawer.Others.Add((screen.Name, pixels));
        if (folder != "")
            foreach (var (name, shown) in ScreenDrawer.Others) Storage.Write(
                Path.Combine(folder, name + ".png"), Snapshot.ToPng(shown, width, height));
        ScreenDrawer.Others.Clear();
        if (keep) Reference.Keep(screen.Name, pixels, width, height);
        else if (Reference.Compare(screen.Name, pixels, width, height) is { } difference) failures.Add(difference);
        Console.WriteLine($"{screen.Name}: {(failures.Count == 0 ? "ok" : string.Join(Environment.NewLine, failures))}");
        if (failures.Count > 0) failed++;
        // A texture leaves the graphics card when it is collected.
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
    return failed == 0 ? 0 : 1;
}
catch (WindowException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 3;
}
