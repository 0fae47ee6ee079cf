using Orbolo.Bench;

// Prints the speed figures. Arguments choose areas by name; without any all of them run.
(string Name, Action Run)[] areas =
[
    ("core", CoreFigures.Run),
];

foreach (var (name, run) in areas)
    if (args.Length == 0 || args.Contains(name))
        run();
