/*
 * Makes sure that code outside the game's Spare folder uses nothing declared inside it. Compile
 * builds the game's sources in memory, NameOf collects the names that the spare files declare, and
 * Uses finds where those names are used and really refer to a spare declaration. The uses are then
 * split by whether they occur in a spare file themselves.
 */
using System.Xml.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Orbolo.Tests;

public class SparePartsTests
{
    static readonly string Game = Path.GetFullPath(Path.Combine(ContentSources.Folder, "../src/Game"));

    [Fact]
    public void Only_spare_parts_use_spare_parts()
    {
        var sources = Compile();
        // Nodes that declare nothing of interest add a null to the set, which does no harm, as no
        // identifier's text is null.
        var names = sources.SyntaxTrees.Where(IsSpare).SelectMany(tree => tree.GetRoot().DescendantNodes()).Select(NameOf).ToHashSet();
        var uses = sources.SyntaxTrees.AsParallel().SelectMany(tree => Uses(sources, tree, names)).ToLookup(use => IsSpare(use.SyntaxTree));
        // Guards the next assertion: if the folder were renamed or symbols no longer resolved, no
        // use would be found anywhere and the test would pass without having checked a thing.
        Assert.NotEmpty(uses[true]);
        Assert.Empty(uses[false].Select(use => $"{Path.GetRelativePath(Game, use.SyntaxTree.FilePath)} uses {use}").Distinct());
    }

    static CSharpCompilation Compile()
    {
        // Repeats the project's own Using items as code, since no build reads the project file
        // here. An item with the alias A for N.T becomes "global using A = N.T;", one without just
        // "global using N.T;".
        var usings = XDocument.Load(Path.Combine(Game, "Orbolo.Game.csproj")).Descendants("Using").Select(item =>
            $"global using {(item.Attribute("Alias") is { } alias ? alias.Value + " = " : "")}{item.Attribute("Include")!.Value};");
        // Namespaces that the SDK would import by itself, written as what follows "System": the
        // empty entry gives "global using System;" and ".Linq" gives "global using System.Linq;".
        string[] implied = ["", ".Collections.Generic", ".IO", ".Linq", ".Threading", ".Threading.Tasks"];
        var files = Directory.GetFiles(Game, "*.cs", SearchOption.AllDirectories);
        // The built Orbolo.Game.dll is left out of the references, because its types would
        // otherwise exist twice, once from source and once from the assembly.
        return CSharpCompilation.Create("Game",
            [
                CSharpSyntaxTree.ParseText(string.Concat(implied.Select(name => $"global using System{name};").Concat(usings))),
                .. files.AsParallel().Select(path => CSharpSyntaxTree.ParseText(File.ReadAllText(path), path: path)),
            ],
            Snippet.References.Where(path => Path.GetFileName(path) != "Orbolo.Game.dll")
                .Select(path => MetadataReference.CreateFromFile(path)),
            new(OutputKind.DynamicallyLinkedLibrary, allowUnsafe: true));
    }

    /// <summary>
    /// The tree with the global usings has no path and so counts as not spare.
    /// </summary>
    static bool IsSpare(SyntaxTree tree) => tree.FilePath.StartsWith(Path.Combine(Game, "Spare"), StringComparison.Ordinal);

    /// <summary>What can be used from another file: a type, or a method that extends another type.</summary>
    static string? NameOf(SyntaxNode node) => node switch
    {
        BaseTypeDeclarationSyntax type => type.Identifier.Text,
        DelegateDeclarationSyntax type => type.Identifier.Text,
        MethodDeclarationSyntax { ParameterList.Parameters: [var first, ..] } method when first.Modifiers.Any(SyntaxKind.ThisKeyword) =>
            method.Identifier.Text,
        _ => null,
    };

    static IEnumerable<SimpleNameSyntax> Uses(CSharpCompilation sources, SyntaxTree tree, HashSet<string?> names)
    {
        var model = sources.GetSemanticModel(tree);
        // The text is compared first because it is cheap, and only matches are looked up in the
        // semantic model, which tells a spare type from another one of the same name.
        // OriginalDefinition leads from a constructed generic type back to its declaration. A
        // partial type counts as spare if any of its parts lies in Spare.
        return tree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>().Where(name => names.Contains(name.Identifier.Text)
            && model.GetSymbolInfo(name).Symbol is { } symbol
            && symbol.OriginalDefinition.DeclaringSyntaxReferences.Any(declared => IsSpare(declared.SyntaxTree)));
    }
}
