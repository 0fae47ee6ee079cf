/*
 * Runs the server process: Main reads the options that both modes share, then hands over to
 * Operate when the line has words, otherwise to Serve. Operate runs one command on the database
 * that a server left in the data folder and prints the answer, while Serve keeps an HTTP host
 * alive until a signal ends it. The exit code is 0 on success, 2 for a refused request, which also
 * prints the usage, and 1 when the network, the files or the database fail.
 */
using System.Data.Common;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Orbolo.Server;

/// <summary>./serve: the server without a game, or one command of its operator.</summary>
static class ServeProgram
{
    const string DefaultAddress = "127.0.0.1:7420";
    const int MostResidents = 4200;

    static int Main(string[] args)
    {
        // Matches exactly three arguments, so that help is answered before an option is checked or
        // a folder looked up.
        if (args is ["--content", _, "help" or "--help"])
        {
            Console.WriteLine(Commands.Usage);
            return 0;
        }
        try
        {
            var line = new CommandLine(args);
            var settings = new ServerSettings
            {
                Folder = ServerSettings.FolderIn(line.Option("--data") ?? PlayersDataFolder()),
                ContentFolder = line.Option("--content") ?? throw new Refusal("--content is missing; ./serve sets it."),
                Log = static text => Console.Error.WriteLine($"{DateTime.UtcNow:u} {text}"),
            };
            return line.HasWords ? Operate(line, settings) : Serve(line, settings);
        }
        catch (Refusal refusal)
        {
            Console.Error.WriteLine($"{refusal.Reason}\n\n{Commands.Usage}");
            return 2;
        }
        catch (Exception exception)
            when (exception is SocketException or IOException or UnauthorizedAccessException or InvalidDataException or DbException)
        {
            Console.Error.WriteLine(exception.Message);
            return 1;
        }
    }

    static int Operate(CommandLine line, ServerSettings settings)
    {
        // FileNotFoundException is an IOException, so Main prints this message alone and returns
        // 1; no ServerCore is built over a folder without a database.
        if (!File.Exists(Path.Combine(settings.Folder!, Database.FileName)))
            throw new FileNotFoundException($"No server has run in {settings.Folder} yet.");

        using var server = new ServerCore(settings);
        Console.WriteLine(new Commands(server).Run(line));
        return 0;
    }

    static int Serve(CommandLine line, ServerSettings settings)
    {
        var address = line.Option("--listen") ?? DefaultAddress;
        // Takes a literal address only: localhost:7420 is refused, because TryParse looks up no
        // names.
        Refusal.Unless(IPEndPoint.TryParse(address, out var listen), $"An address looks like {DefaultAddress}.");
        var country = line.Option("--country")?.ToUpperInvariant() ?? settings.Country;
        Refusal.Unless(country.Length == 2 && country.All(char.IsAsciiLetter), "A country is two letters.");
        var residents = CommandLine.Number(line.Option("--residents") ?? $"{settings.Residents}", 0, MostResidents);
        var proxy = line.Option("--proxy") is { } named ? AddressOf(named) : null;
        line.End();

        // Declared first and so disposed last: a signal that arrives while the host shuts down
        // still finds the event.
        using var ended = new ManualResetEventSlim();
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var host = new HttpHost(listen, settings with { Country = country, Residents = residents, Proxy = proxy });
        if (!host.Started.Result)
            return 1;

        Console.WriteLine($"Listening on {host.Url}");
        ended.Wait();
        return 0;

        void End(PosixSignalContext signal)
        {
            // Without this the runtime would end the process at once. Cancelled, the signal only
            // wakes Serve, which returns and so disposes the host.
            signal.Cancel = true;
            ended.Set();
        }
    }

    static IPAddress AddressOf(string text) =>
        IPAddress.TryParse(text, out var address) ? Network.Plain(address) : throw new Refusal("A proxy is named by its IP address.");

    /// <summary>The game's own, so that commands reach the server that ./play starts.</summary>
    static string PlayersDataFolder() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Orbolo");
}
