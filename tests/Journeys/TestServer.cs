using System.Net;
using System.Text;
using Orbolo.Server;
using Reply = Orbolo.Server.Reply;
using Request = Orbolo.Server.Request;
using WebRequest = Orbolo.Engine.WebRequest;

namespace Orbolo.Journeys;

/// <summary>
/// The real back end for a game under test: no socket, no thread, and mostly its database in memory. A request is answered inside the
/// call. Make it before the game first reads its configuration; it outlives restarts of the game.
/// </summary>
public sealed class TestServer : INearbyServer, IDisposable
{
    readonly StepClock clock;
    readonly List<string> repliesToLose = [], requestsToLose = [];
    readonly Dictionary<string, string> repliesToGarble = [];
    readonly Dictionary<string, double> repliesToDelay = [];
    readonly List<TestLine> lines = [];
    double lastTick;

    /// <param name="failed">Hears of a route that threw.</param>
    /// <param name="folder">Keeps the database for the next server, which has to have another seed, or it makes the same ids again.</param>
    public TestServer(
        StepClock clock, string contentFolder, Action<string> failed, int residents = ServerSettings.DefaultResidents,
        string? project = null, string? folder = null, int seed = 1)
    {
        this.clock = clock;
        Core = new ServerCore(new ServerSettings
        {
            ContentFolder = contentFolder,
            Clock = () => clock.UtcNow + ClockAhead,
            Folder = folder,
            Seed = seed,
            HasGuessableSecrets = true,
            Residents = residents,
            Country = "US",
            ProjectFolder = project,
            Log = failed,
        });
        clock.Advanced += Tick;
        ServerAddress.Url = new Uri("http://127.0.0.1:1");
        WebRequest.AnswerNearby(this);
        SocketLine.OpenNearby = Connect;
    }

    /// <summary>Reach into it inside <see cref="ServerCore.Transact(Action)"/>.</summary>
    public ServerCore Core { get; private set; }

    /// <summary>Connections are refused, and those that are open break.</summary>
    public bool IsDown { get; set; }

    /// <summary>How long the replies to later requests are on their way; infinity for a server that hangs.</summary>
    public double DelaySeconds { get; set; }

    /// <summary>How far the server's clock is ahead of the device's.</summary>
    public TimeSpan ClockAhead { get; set; }

    /// <summary>Seconds of the processor that it has taken to answer the game.</summary>
    public double BusySeconds { get; private set; }

    /// <summary>The memory that it has asked for meanwhile.</summary>
    public long BusyBytes { get; private set; }

    /// <summary>What the game has asked so far, and was answered.</summary>
    public List<(Request Request, Reply Reply)> Exchanges { get; } = [];

    /// <summary>Addresses beyond this machine that the game has asked for.</summary>
    public List<Uri> Strays { get; } = [];

    /// <summary>How often the game has called a route whose path ends so, or told the chat of an event: "/chat/receiveGift".</summary>
    public int Calls(string pathEnd) => Exchanges.Count(exchange => exchange.Request.Path.EndsWith(pathEnd, StringComparison.Ordinal));

    /// <summary>The values "v1", "v2" and so on of each record of this name that has reached the collector.</summary>
    public List<string[]> Events(string name) =>
    [
        .. from exchange in Exchanges
           let fields = Call.Pairs(exchange.Request.Query)
           where exchange.Request.Path.TrimEnd('/') == "/logs" && fields.Contains(("event", name))
           select fields.SkipWhile(field => field.Name != "v1").Select(field => field.Value).ToArray(),
    ];

    /// <summary>
    /// The next request whose path ends so is carried out, but the connection breaks before its reply. An event of the chat has a path too:
    /// "/chat/receiveGift".
    /// </summary>
    public void LoseNextReply(string pathEnd) => repliesToLose.Add(pathEnd);

    /// <summary>The connection breaks before the next request whose path ends so reaches the server.</summary>
    public void LoseNextRequest(string pathEnd) => requestsToLose.Add(pathEnd);

    /// <summary>Only the reply to the next request whose path ends so takes that long; infinity for one that never comes.</summary>
    public void DelayNextReply(string pathEnd, double seconds) => repliesToDelay[pathEnd] = seconds;

    /// <summary>The next request of some path will be lost, or its reply.</summary>
    public bool HasTroubleAhead => repliesToLose.Count + requestsToLose.Count > 0;

    /// <summary>The next request whose path ends so is carried out, but this text arrives in place of its reply.</summary>
    public void GarbleNextReply(string pathEnd, string text) => repliesToGarble[pathEnd] = text;

    /// <summary>A second player, with an account of its own.</summary>
    public TestPlayer NewPlayer() => new(request => Core.Handle(request).Text);

    /// <summary>One command of the operator, as after ./serve: <c>Operate("gift", "all", "coin", "100")</c>.</summary>
    public string Operate(params string[] words) => new Commands(Core).Run(new CommandLine(words));

    /// <summary>Writes a backup, as an operator does.</summary>
    public void BackUp(string file) => Core.Db.Run($"VACUUM INTO {file}");

    /// <summary>Starts anew on a backup. No game may be connected.</summary>
    /// <param name="folder">Holds the database from now on.</param>
    public void PutBack(string file, string folder)
    {
        Core.Dispose();
        File.Copy(file, Path.Combine(folder, Database.FileName));
        Core = new ServerCore(Core.Settings with { Folder = folder, Seed = Core.Settings.Seed + 1 });
    }

    /// <summary>A value of the remote configuration.</summary>
    public void Configure(string key, string value) => Core.Get<RemoteConfiguration>().Values[key] = value;

    public void Dispose()
    {
        WebRequest.AnswerNearby(null);
        SocketLine.OpenNearby = null;
        lines.ForEach(line => line.Dispose());
        ServerAddress.Url = null;
        clock.Advanced -= Tick;
        Core.Dispose();
    }

    Func<HttpResponseMessage?> INearbyServer.Take(HttpRequestMessage message)
    {
        if (message.RequestUri is { IsAbsoluteUri: true, IsLoopback: false } stray)
            Strays.Add(stray);
        if (IsDown || message.RequestUri is not { IsAbsoluteUri: true, IsLoopback: true })
            throw new HttpRequestException("Connection refused");

        var request = Read(message);
        if (LosesRequest(request))
            throw new HttpRequestException("Connection reset");
        Reply reply;
        using (OwnTurn())
            reply = Core.Handle(request);
        lock (Exchanges)
            Exchanges.Add((request, reply));

        var isLost = LosesReply(request);
        var garbled = TakeOut(repliesToGarble, request);
        var arrival = ArrivalOf(request);
        return () =>
        {
            if (isLost || IsDown)
                throw new HttpRequestException("Connection reset");
            if (garbled is not null)
                return new(HttpStatusCode.OK) { Content = new StringContent(garbled) };
            return !HasArrived(arrival) || reply.Held is { IsCompleted: false } ? null : Write(reply.Held?.Result ?? reply);
        };
    }

    internal bool LosesRequest(Request request) => TakeOut(requestsToLose, request);

    internal bool LosesReply(Request request) => TakeOut(repliesToLose, request);

    /// <summary>When something arrives that leaves the server now; of a reply, the request that it answers.</summary>
    internal double ArrivalOf(Request? request = null) =>
        clock.Elapsed + Math.Max(DelaySeconds, request is null ? 0 : TakeOut(repliesToDelay, request));

    internal bool HasArrived(double arrival) => clock.Elapsed >= arrival;

    static bool TakeOut(List<string> pathEnds, Request request) =>
        pathEnds.Find(end => request.Path.EndsWith(end, StringComparison.Ordinal)) is { } found && pathEnds.Remove(found);

    static T? TakeOut<T>(Dictionary<string, T> byPathEnd, Request request)
    {
        T? found = default;
        if (byPathEnd.Keys.FirstOrDefault(end => request.Path.EndsWith(end, StringComparison.Ordinal)) is { } end)
            byPathEnd.Remove(end, out found);
        return found;
    }

    TestLine Connect(Uri address)
    {
        lines.Add(new TestLine(this, address));
        return lines[^1];
    }

    /// <summary>Until it is disposed, what happens is the server's doing.</summary>
    internal Turn OwnTurn() => new(this);

    void Tick()
    {
        if (IsDown || clock.Elapsed - lastTick < 1)
            return;
        lastTick = clock.Elapsed;
        using (OwnTurn())
            Core.Tick();
    }

    static Request Read(HttpRequestMessage message)
    {
        var body = new MemoryStream();
        message.Content?.CopyTo(body, null, CancellationToken.None);
        var address = message.RequestUri!;
        var request = new Request(
            message.Method.Method, address.AbsolutePath) { Query = address.Query.TrimStart('?'), Body = body.ToArray() };
        foreach (var (name, values) in message.Content is { } content ? message.Headers.Concat(content.Headers) : message.Headers)
            request.Headers[name] = string.Join(", ", values);
        return request;
    }

    static HttpResponseMessage Write(Reply reply)
    {
        var content = new ByteArrayContent(Encoding.UTF8.GetBytes(reply.Text));
        var answer = new HttpResponseMessage((HttpStatusCode)reply.Status) { Content = content };
        answer.Content.Headers.TryAddWithoutValidation("Content-Type", reply.ContentType);
        foreach (var (name, value) in reply.Headers)
            answer.Headers.TryAddWithoutValidation(name, value);
        return answer;
    }

    internal readonly ref struct Turn(TestServer server)
    {
        readonly double start = ThreadClock.Seconds;
        readonly long bytes = GC.GetAllocatedBytesForCurrentThread();

        public void Dispose()
        {
            server.BusySeconds += ThreadClock.Seconds - start;
            server.BusyBytes += GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
    }
}
