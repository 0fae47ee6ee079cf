/*
 * Tests AssemblyWeaver on real assemblies. Emit compiles a snippet to Sample.dll in a temporary
 * folder, and Weave then rewrites that file in place. Some tests look at the weaver's problems or
 * its summary; others go through Run, which loads the woven assembly and calls M to see what a
 * failing method returns.
 */
using System.Reflection;
using Microsoft.CodeAnalysis;
using Orbolo.Weaver;

namespace Orbolo.Tests;

public sealed class WeaverTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orbolo-weaver-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("[FailureValue(\"none\")] int M() => int.Parse(\"\");", "Sample::M: [FailureValue(none)] doesn't fit")]
    [InlineData("[FailureValue(Member = \"Absent\")] int M() => int.Parse(\"\");",
        "Sample::M: [FailureValue(Member = \"Absent\")] names no")]
    [InlineData("[FailureValue(Member = nameof(text))] int M(string text) => int.Parse(text);",
        "Sample::M: [FailureValue(Member = \"text\")] is of type String, not Int32")]
    [InlineData("[Template(\"T\")] GameObject M() => gameObject;", "Sample::M: must be static")]
    [InlineData("[Template(\"T\")] static GameObject A() => new(\"\"); [Template(\"T\")] static GameObject B() => new(\"\");",
        "\"T\" is taken by Sample::A")]
    public void What_cannot_be_woven_fails_the_build_by_name(string members, string problem)
    {
        var path = Emit(members);
        // Kept to show that a refused assembly is left as it was, byte for byte, and not half
        // woven.
        var before = File.ReadAllBytes(path);
        var fault = Assert.Throws<WeavingException>(() => AssemblyWeaver.Weave(path, Snippet.References));
        Assert.Contains(problem, Assert.Single(fault.Problems).Text);
        Assert.Equal(before, File.ReadAllBytes(path));
    }

    [Fact]
    public void An_assembly_is_woven_once()
    {
        var path = Emit("static int count = int.Parse(\"1\"); int M(string text) => int.Parse(text) + count;");
        Assert.StartsWith("1 boundaries, 1 classes", AssemblyWeaver.Weave(path, Snippet.References));
        // The second call gets the file that the first has just written, so the mark of being
        // woven must be in the assembly itself.
        Assert.Equal("already woven", AssemblyWeaver.Weave(path, Snippet.References));
    }

    /// <summary>Optimised code has forms that a test's own build doesn't have, such as a handler at its very end.</summary>
    [Theory]
    [InlineData(
        "int M(string text) { if (text == \"\") return 3; while (true) { try { text = text[1..]; } finally { count++; } } } int count;",
        -1)]
    [InlineData("Task[]? M(string text) => [Task.Delay(int.Parse(text))];", null)]
    [InlineData(
        "int M(string text) => Flag(false, null) ? 1 : 0; bool Flag(bool own, Sample? other) => (own ? this : other!).flag; bool flag;", 0)]
    [InlineData("int M(string text) => ((IComparer<string>)new Other()).Compare(text, text) - 1; "
        + "class Other : IComparer<string> { int IComparer<string>.Compare(string? x, string? y) => int.Parse(x!); }", -2)]
    [InlineData("string M(string text) => Cut(ref text); [FailureValue(Member = nameof(text))] string Cut(ref string text) => text[9..];",
        "text")]
    [InlineData("int M(string text) => Any().Count; [FailureValue(Neutral.Empty)] ISet<int> Any() => new HashSet<int> { int.Parse(\"\") };",
        0)]
    public void Optimised_code_fails_with_its_failure_value_too(string members, object? expected)
    {
        // Every M gets "text". In the first row the loop cuts it down to nothing in four rounds,
        // the fifth throws, and the failure value is -1. Where a called method fails, M carries on
        // with that method's value: the failed Compare gives -1, so M returns -1 - 1 = -2, and the
        // failed Flag gives false, so M returns 0. Cut can't take "text"[9..] and falls back on
        // its own argument.
        Assert.Equal(expected, Run(members));
    }

    /// <summary>
    /// M itself only hands its argument back. What counts is that the assembly can still be woven,
    /// loaded and run when both the hook and the nested class around it are hidden from other
    /// classes.
    /// </summary>
    [Theory]
    [InlineData("protected")]
    [InlineData("private protected")]
    [InlineData("private")]
    public void Tables_reach_hooks_of_every_visibility(string visibility) =>
        Assert.Equal("text",
            Run($"{visibility} class Inner {{ [Startup(StartupPhase.BeforeSplash)] {visibility} static void Hook() {{ }} }} "
                + "string M(string text) => text;"));

    object? Run(string members)
    {
        var path = Emit(members, OptimizationLevel.Release);
        AssemblyWeaver.Weave(path, Snippet.References);
        // Loads from bytes rather than from the path, so the file isn't held open and Dispose can
        // delete the folder.
        var type = Assembly.Load(File.ReadAllBytes(path)).GetType("Sample")!;
        // M has no modifier in the snippets and is therefore private, which is why the lookup
        // needs NonPublic. An exception that escaped from M would surface here as a
        // TargetInvocationException and fail the test.
        return type.GetMethod("M", BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(Activator.CreateInstance(type), ["text"]);
    }

    string Emit(string members, OptimizationLevel optimisation = OptimizationLevel.Debug)
    {
        var path = Path.Combine(folder, "Sample.dll");
        // Closed when the method returns, so the weaver can open the file afterwards. A second
        // call within the same test would overwrite the first assembly.
        using var file = File.Create(path);
        var compilation = Snippet.Compile(members);
        Assert.True(compilation.WithOptions(compilation.Options.WithOptimizationLevel(optimisation)).Emit(file).Success);
        return path;
    }
}
