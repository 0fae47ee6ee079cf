namespace Orbolo.Tests;

/// <summary>A game with the real back end beside it. The server outlives <see cref="GameTest.Restart"/>.</summary>
public abstract class OnlineTest : GameTest
{
    protected OnlineTest()
    {
        Server = new TestServer(Clock, Content, Failed);
        Restart(); // with the server's address in its configuration
    }

    protected TestServer Server { get; }

    /// <summary>Steps frames until it holds.</summary>
    protected void Until(Func<bool> condition, float withinSeconds = 60)
    {
        for (var end = Clock.Elapsed + withinSeconds; !condition() && Clock.Elapsed < end;)
            Frame();
        Assert.True(condition(), $"It didn't happen within {withinSeconds} s.");
    }

    protected T Result<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    public override void Dispose()
    {
        Server.Dispose();
        base.Dispose();
    }
}
