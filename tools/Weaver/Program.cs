using System.Diagnostics;
using Orbolo.Weaver;

// weaver ASSEMBLY REFERENCES: weaves the assembly in place; REFERENCES is a file with one reference path a line.
if (args is not [var assembly, var references])
{
    Console.Error.WriteLine("usage: weaver ASSEMBLY REFERENCES");
    return 2;
}

try
{
    var watch = Stopwatch.StartNew();
    var summary = AssemblyWeaver.Weave(assembly, File.ReadAllLines(references));
    Console.WriteLine($"{Path.GetFileName(assembly)}: {summary} in {watch.ElapsedMilliseconds} ms");
    return 0;
}
catch (WeavingException exception)
{
    // The form in which MSBuild recognises an error.
    foreach (var problem in exception.Problems)
        Console.WriteLine($"{problem.Place}: error WEAVE01: {problem.Text}");
    return 1;
}
catch (Exception exception)
{
    Console.WriteLine($"weaver: error WEAVE02: {assembly} can't be woven: {exception}".ReplaceLineEndings(" "));
    return 1;
}
