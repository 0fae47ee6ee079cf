using Orbolo.Weaver;

namespace Orbolo.Tests;

public sealed class WeaverTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orbolo-weaver-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("[FailureValue(\"none\")] int M() => int.Parse(\"\");", "Sample::M: [FailureValue(none)] doesn't fit")]
    [InlineData("[FailureValue(Member = \"Absent\")] int M() => int.Parse(\"\");", "Sample::M: [FailureValue(Member = \"Absent\")] names no")]
    [InlineData("[Template(\"T\")] GameObject M() => gameObject;", "Sample::M: must be static")]
    [InlineData("[Template(\"T\")] static GameObject A() => new(\"\"); [Template(\"T\")] static GameObject B() => new(\"\");", "\"T\" is taken by Sample::A")]
    public void What_cannot_be_woven_fails_the_build_by_name(string members, string problem)
    {
        var path = Emit(members);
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
        Assert.Equal("already woven", AssemblyWeaver.Weave(path, Snippet.References));
    }

    string Emit(string members)
    {
        var path = Path.Combine(folder, "Sample.dll");
        using var file = File.Create(path);
        Assert.True(Snippet.Compile(members).Emit(file).Success);
        return path;
    }
}
