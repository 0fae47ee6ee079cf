namespace Orbolo.Bench;

/// <summary>A player whose slowest frame is the figure.</summary>
abstract class SlowestFrames : Journey
{
    /// <summary>The first rounds compile the code; the last is the figure.</summary>
    const int Rounds = 3;

    /// <summary>In milliseconds. Who prepares something before what counts sets it back to 0.</summary>
    protected double Slowest { get; set; }

    protected override void RunFrame()
    {
        var time = new OwnTime(Server);
        base.RunFrame();
        Slowest = Math.Max(Slowest, time.Milliseconds);
    }

    /// <param name="work">Gets the number of the round.</param>
    protected void PrintSlowest(string name, Action<int> work)
    {
        for (var round = 0; round < Rounds; round++)
        {
            Dismiss();
            Slowest = 0;
            work(round);
        }
        Measure.Print($"{name}, slowest frame", Slowest, "ms");
    }
}
