using System.Diagnostics;
using System.Net.Http.Headers;
using Orbolo.Server;

namespace Orbolo.Tests;

/// <summary>The server as ./serve runs it: a process of its own, reached over real HTTP.</summary>
sealed class ServeProcess : IDisposable
{
    readonly Process process;

    /// <param name="mostFiles">What the system lets it open; null for as many as usual.</param>
    public ServeProcess(string dataFolder, int? mostFiles = null)
    {
        process = Start(dataFolder, mostFiles, "--listen", "127.0.0.1:0", "--country", "nz");
        var greeting = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server didn't start.");
        Http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new Uri(greeting.Split(' ')[^1]) };
    }

    public HttpClient Http { get; }
    public int Id => process.Id;

    /// <summary>One command of the operator, in a second process. Answers its exit code.</summary>
    public static int Operate(string dataFolder, params string[] words)
    {
        using var command = Start(dataFolder, mostFiles: null, words);
        command.WaitForExit();
        return command.ExitCode;
    }

    public string Send(Request request)
    {
        using var message = new HttpRequestMessage(new HttpMethod(request.Method), $"{request.Path}?{request.Query}");
        message.Content = new ByteArrayContent(request.Body);
        foreach (var (name, value) in request.Headers)
        {
            HttpHeaders headers = name.StartsWith("Content-", StringComparison.Ordinal) ? message.Content.Headers : message.Headers;
            headers.TryAddWithoutValidation(name, value);
        }
        using var answer = Http.Send(message).EnsureSuccessStatusCode();
        return new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
    }

    /// <summary>The exit code; null when it still runs after that time.</summary>
    public int? WaitForEnd(TimeSpan patience) => process.WaitForExit(patience) ? process.ExitCode : null;

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
        Http.Dispose();
    }

    static Process Start(string dataFolder, int? mostFiles, params string[] words)
    {
        var program = typeof(ServerCore).Assembly.Location;
        string[] arguments = [program, "--content", ContentSources.Folder, "--data", dataFolder, .. words];
        var start = mostFiles is null
            ? new ProcessStartInfo("dotnet", arguments)
            : new("sh", ["-c", $"ulimit -n {mostFiles} && exec dotnet \"$@\"", "sh", .. arguments]);
        start.RedirectStandardOutput = true;
        return Process.Start(start)!;
    }
}
