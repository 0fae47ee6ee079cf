/*
 * Compares the names in backquotes in LICENSES.md with the packages in the program's .deps.json
 * and with the files in the licenses folder. Packages must be covered by the list, and the licence
 * files must agree with it in both directions.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Orbolo.Tests;

public partial class LicenceTests
{
    [Fact]
    public void The_list_names_every_library_of_the_program_and_every_licence()
    {
        var list = File.ReadAllText(Path.Combine(ContentSources.Folder, "LICENSES.md"));
        var named = Quoted().Matches(list).Select(static match => match.Groups[1].Value).ToList();

        using var program = JsonDocument.Parse(File.ReadAllText(Path.ChangeExtension(GameProcess.Program, ".deps.json")));
        var packages = program.RootElement.GetProperty("libraries").EnumerateObject()
            .Where(static library => library.Value.GetProperty("type").GetString() == "package")
            .Select(static library => library.Name)
            .ToList();
        Assert.NotEmpty(packages);
        // Library names in .deps.json have the form name/version, so a listed name has to match
        // just the beginning. A listed "A.B" thus covers "A.B/1.0" and "A.B.C/1.0".
        Assert.DoesNotContain(packages, package => !named.Exists(name => package.StartsWith(name, StringComparison.Ordinal)));

        var licences = Directory.GetFiles(Path.Combine(ContentSources.Folder, "licenses"))
            .Select(static file => $"licenses/{Path.GetFileName(file)}");
        // Several libraries may cite one licence, hence Distinct.
        Assert.Equal(
            licences.Order(), named.Where(static name => name.StartsWith("licenses/", StringComparison.Ordinal)).Distinct().Order());
    }

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Quoted();
}
