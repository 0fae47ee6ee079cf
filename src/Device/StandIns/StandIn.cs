namespace Orbolo.Device;

/// <summary>How a stand-in answers. A player only ever meets the first.</summary>
public enum Manner { Answers, Fails, Silent, Twice }

/// <summary>What the game asked of a service.</summary>
public sealed record ServiceCall(string Name, object?[] Arguments);

/// <summary>
/// What all stand-ins for outside services share: they remember their last calls, and answer on the main thread in a later
/// frame. A test says how: <c>StandInShop.StandIn.Manner = Manner.Fails</c>.
/// </summary>
public sealed class StandIn
{
    const int KeptCalls = 1000;

    readonly Queue<ServiceCall> calls = new();

    public Manner Manner { get; set; }

    /// <summary>Seconds by which every answer is late.</summary>
    public float Delay { get; set; }

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<ServiceCall> Calls
    {
        get
        {
            lock (calls)
                return [.. calls];
        }
    }

    internal bool Fails => Manner == Manner.Fails;

    public IReadOnlyList<ServiceCall> CallsOf(string name) => [.. Calls.Where(call => call.Name == name)];

    internal void Record(string name, params object?[] arguments)
    {
        lock (calls)
        {
            if (calls.Count == KeptCalls)
                calls.Dequeue();
            calls.Enqueue(new(name, arguments));
        }
    }

    internal void Answer(Action answer) => AnswerLater(answer).Forget();

    /// <summary>The task fails where the stand-in is told to.</summary>
    internal Task<T> Promise<T>(Func<T> result)
    {
        var promise = new Completion<T>();
        Answer(() =>
        {
            if (Fails)
                promise.TrySetException(new IOException("The service failed."));
            else
                promise.TrySetResult(result());
        });
        return promise.Task;
    }

    async Task AnswerLater(Action answer)
    {
        var manner = Manner;
        await MainThread.Switch();
        await Wait.NextFrame();
        if (Delay > 0)
            await Wait.UnscaledSeconds(Delay);
        if (manner == Manner.Silent)
            return;
        answer();
        if (manner == Manner.Twice)
            answer();
    }
}
