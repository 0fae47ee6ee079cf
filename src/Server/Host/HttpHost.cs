using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Orbolo.Server;

/// <summary>
/// A server on the network. Its port is open when the constructor returns, and requests wait there while the rest starts
/// on a worker. Signals are left to the program that owns it.
/// </summary>
public sealed class HttpHost : IDisposable
{
    static readonly TimeSpan longestStop = TimeSpan.FromSeconds(2);

    readonly Socket listener;
    readonly CancellationTokenSource stop = new();
    readonly TaskCompletionSource<bool> started = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly Task running;

    /// <param name="listen">Port 0 takes a free one.</param>
    /// <param name="begin">The rest starts when this has ended.</param>
    /// <exception cref="SocketException">The address can't be had.</exception>
    public HttpHost(IPEndPoint listen, ServerSettings settings, Task? begin = null)
    {
        listener = new Socket(listen.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            listener.Bind(listen);
            listener.Listen();
        }
        catch
        {
            listener.Dispose();
            throw;
        }
        Url = $"http://{listener.LocalEndPoint}";
        running = Task.Run(() => Run(settings, begin ?? Task.CompletedTask));
    }

    public string Url { get; }

    /// <summary>False when it couldn't start: the log says why, and the port is closed again.</summary>
    public Task<bool> Started => started.Task;

    /// <summary>Whatever was answered is on the disk already, so it doesn't wait long.</summary>
    public void Dispose()
    {
        // On a worker: what goes on from here must not wait for the frames of a game that has ended.
        stop.CancelAsync();
        running.Wait(longestStop * 2);
    }

    async Task Run(ServerSettings settings, Task begin)
    {
        try
        {
            await Task.WhenAny(begin, Task.Delay(Timeout.Infinite, stop.Token));
            if (stop.IsCancellationRequested)
                return;
            await Task.Yield(); // who ended the wait has other work
            using var core = new ServerCore(settings);
            await using var app = Build(core);
            await app.StartAsync();
            started.SetResult(true);

            using var seconds = new PeriodicTimer(TimeSpan.FromSeconds(1));
            using (stop.Token.Register(seconds.Dispose))
                while (await seconds.WaitForNextTickAsync())
                    core.Tick();

            using var patience = new CancellationTokenSource(longestStop);
            await app.StopAsync(patience.Token);
        }
        catch (Exception exception)
        {
            settings.Log($"The server can't run: {exception.Message}");
        }
        finally
        {
            listener.Dispose();
            started.TrySetResult(false);
        }
    }

    /// <summary>The empty builder reads no environment variable, opens no other port and watches no file.</summary>
    WebApplication Build(ServerCore core)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        builder.WebHost.UseKestrelCore().UseSockets(Listen).ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestLineSize = 32 << 10;
            kestrel.Listen(listener.LocalEndPoint!, listen => new ConnectionLimits(core.Settings).Set(kestrel, listen));
        });

        var app = builder.Build();
        app.UseWebSockets();
        app.Run(new HttpShell(core, stop.Token).Serve);
        return app;
    }

    void Listen(SocketTransportOptions sockets)
    {
        sockets.CreateBoundListenSocket = _ => listener;
        sockets.MaxReadBufferSize = 32 << 10; // of a body that nobody reads yet
    }

    /// <summary>The usual one swallows SIGTERM, and the game would live on.</summary>
    sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
