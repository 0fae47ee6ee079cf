/*
 * Runs the BlindNullTests analyser over single members and compares what it reports with the form
 * each row names. Snippet.Compile wraps the member in a component class and insists that it
 * compiles, so a row can't pass merely because its code is broken. A row with a null expectation
 * must yield no diagnostic; the others must yield a single one whose message opens with the quoted
 * form.
 */
using Microsoft.CodeAnalysis.Diagnostics;
using Orbolo.Analyser;

namespace Orbolo.Tests;

public class BlindNullTestsTests
{
    /// <summary>
    /// The quoted form isn't always the source text: "x is not { }" is reported as "is { }", and a
    /// null arm of a switch as "is null". The static type counts as well: "x is Sample" is refused
    /// for a Sample but accepted for a plain object, and so is "is null" on a string.
    /// </summary>
    [Theory]
    [InlineData("bool M(GameObject? x) => x is null;", "is null")]
    [InlineData("bool M(Sample? x) => x is not null;", "is not null")]
    [InlineData("bool M(Sample? x) => x is { };", "is { }")]
    [InlineData("bool M(Sample? x) => x is not { };", "is { }")]
    [InlineData("bool M(Sample? x) => x is Sample y && y.Enabled;", "is Sample")]
    [InlineData("int M(Sample? x) => x switch { null => 1, _ => 2 };", "is null")]
    [InlineData("string? M(Sample? x) => x?.Name;", "?.")]
    [InlineData("Sample M(Sample? x) => x ?? this;", "??")]
    [InlineData("Sample? x; Sample M() => x ??= this;", "??=")]
    [InlineData("bool M<T>(T? x) where T : Component => x is null;", "is null")]
    [InlineData("bool M(Sample? x) => x == null && x.Live() is null && (x.Live() ?? this) != null;", null)]
    [InlineData("string? M(Sample? x) => x.Live()?.Name ?? \"none\";", null)]
    [InlineData("bool M(object x, string? y) => x is Sample && y is null && x is GameObject { ActiveSelf: true };", null)]
    public async Task Null_tests_that_miss_destroyed_objects_are_refused(string members, string? refused)
    {
        var found = await Snippet.Compile(members).WithAnalyzers([new BlindNullTests()]).GetAnalyzerDiagnosticsAsync();
        if (refused is null)
            Assert.Empty(found);
        else
            Assert.StartsWith($"'{refused}' doesn't see", Assert.Single(found).GetMessage());
    }
}
