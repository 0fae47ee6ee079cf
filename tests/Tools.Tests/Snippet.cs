/*
 * Turns class members given as text into a Roslyn compilation, for tests that analyse, weave or
 * run them.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Orbolo.Tests;

/// <summary>A few lines of game code, compiled against the engine and the game.</summary>
static class Snippet
{
    /// <summary>
    /// The runtime's list of the assemblies that the test process can load, which includes the
    /// project's own, so snippets see the same engine and game as the tests.
    /// </summary>
    public static readonly string[] References = [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
        .Split(Path.PathSeparator)];

    public static CSharpCompilation Compile(string members)
    {
        var source = $$"""
            #nullable enable
            using System; using System.Collections.Generic; using System.Threading.Tasks; using Orbolo; using Orbolo.Engine;
            public class Sample : Component { {{members}} }
            """;
        var compilation = CSharpCompilation.Create("Sample", [CSharpSyntaxTree.ParseText(source)],
            References.Select(path => MetadataReference.CreateFromFile(path)), new(OutputKind.DynamicallyLinkedLibrary));
        // Stops at a snippet that doesn't compile, so a typo in a test's data can't pass for a
        // result. Warnings are let through.
        Assert.Empty(compilation.GetDiagnostics().Where(diagnostic => diagnostic.Severity == DiagnosticSeverity.Error));
        return compilation;
    }
}
