using System.Runtime.InteropServices;
using Orbolo.Life;

// The long runs: the whole game through its real screens, without a window. Each ends with 1 when it has found a fault.
// Who is told to stop still prints what he has so far.
if (Options.Read(args) is not { } options)
    return 2;
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, options.Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, options.Stop);
if (options.Command == "process-kills")
    return ProcessKills.Run(options) ? 0 : 1;
if (options is { Command: "life", Folder: null })
    return Weeks.Run(args, options) ? 0 : 1;

NativeHeap.ReturnLargeBlocks(); // as the window does
using Wanderer wanderer = options.Command switch
{
    "life" => new Life(options, options.Folder!),
    "monkey" => new Monkey(options),
    "endings" => new Endings(options),
    _ => new Kills(options),
};
return wanderer.Run() ? 0 : 1;
