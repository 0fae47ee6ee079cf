using Orbolo.Life;

// The long runs: the whole game through its real screens, without a window. Each ends with 1 when it has found a fault.
if (Options.Read(args) is not { } options)
    return 2;
if (options.Command == "process-kills")
    return ProcessKills.Run(options) ? 0 : 1;

using Wanderer wanderer = options.Command switch
{
    "life" => new Life(options),
    "monkey" => new Monkey(options),
    _ => new Kills(options),
};
return wanderer.Run() ? 0 : 1;
