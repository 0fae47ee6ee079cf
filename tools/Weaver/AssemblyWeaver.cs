/*
 * Reads one assembly into memory, edits its IL and puts the result in its place. The outer Weave
 * handles the files: it skips a module that holds the marker type already, and writes to a woven
 * subfolder before it moves symbols and assembly over the old ones. The inner Weave edits only the
 * module in memory: boundaries first, then tables, then static state. Problems gathered on the way
 * make it throw before anything is written, so the input files stay as they were.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Orbolo.Weaver;

/// <summary>Weaves one assembly in place: boundaries, static state, tables.</summary>
static class AssemblyWeaver
{
    const string Marker = "<Woven>";

    public static string Weave(string path, IEnumerable<string> references)
    {
        using var resolver = new References(references);
        string summary;
        // Under its own name, since the assembly keeps the name of its symbol file.
        var wovenPath = Path.Combine(Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(path)!, "woven")).FullName,
            Path.GetFileName(path));
        var pdbPath = Path.ChangeExtension(path, ".pdb");
        var wovenPdbPath = Path.ChangeExtension(wovenPath, ".pdb");
        var hasSymbols = File.Exists(pdbPath);

        // Read fully into memory, so that no open handle on path stands in the way of the move at
        // the end.
        using (var module = ModuleDefinition.ReadModule(path, new ReaderParameters
        {
            AssemblyResolver = resolver,
            ReadSymbols = hasSymbols,
            InMemory = true,
        }))
        {
            // A second pass would put another try block around bodies that have theirs.
            if (module.GetType(Marker) is not null)
                return "already woven";

            summary = Weave(module, resolver);
            module.Types.Add(
                new TypeDefinition("", Marker, TypeAttributes.NotPublic | TypeAttributes.Abstract | TypeAttributes.Sealed,
                    module.TypeSystem.Object));
            module.Write(wovenPath, new WriterParameters
            {
                WriteSymbols = hasSymbols,
                SymbolWriterProvider = hasSymbols ? new PortablePdbWriterProvider() : null,
            });
        }

        // Only a whole result takes the compiler's place.
        if (hasSymbols)
            File.Move(wovenPdbPath, pdbPath, overwrite: true);
        File.Move(wovenPath, path, overwrite: true);
        return summary;
    }

    static string Weave(ModuleDefinition module, References references)
    {
        // Fixed before the edits and with nested types included, so boundaries, tables and static
        // state work on the same set.
        var types = AllTypes(module.Types).ToList();
        var problems = new List<Problem>();
        var boundaries = 0;

        if (BoundaryCalls.Find(module, references) is { } calls)
        {
            var weaver = new BoundaryWeaver(calls);
            foreach (var method in types.SelectMany(type => type.Methods).ToList())
            {
                try
                {
                    if (weaver.Weave(method))
                        boundaries++;
                }
                catch (WeavingException exception)
                {
                    problems.AddRange(exception.Problems);
                }
                catch (Exception exception)
                {
                    // One failing method doesn't stop the loop: its error becomes a one-line
                    // problem and the next method is tried.
                    problems.Add(new(method,
                        $"the weaver can't place the boundary ([NonTryCatchable] leaves the method alone): {exception}".ReplaceLineEndings(
                            " ")));
                }
            }
        }

        var tables = new TableWeaver(module, references).Weave(types, problems);
        var statics = new StaticStateWeaver(module, references).Weave(types);

        // Thrown only now, so that one run names the problems of boundaries and tables together.
        if (problems.Count > 0)
            throw new WeavingException(problems);
        return $"{boundaries} boundaries, {statics} classes with static state, {tables} templates and hooks";
    }

    /// <summary>
    /// A type comes before those nested in it: A holding B holding C gives A, B, C.
    /// </summary>
    static IEnumerable<TypeDefinition> AllTypes(IEnumerable<TypeDefinition> types) =>
        types.SelectMany(type => AllTypes(type.NestedTypes).Prepend(type));
}
