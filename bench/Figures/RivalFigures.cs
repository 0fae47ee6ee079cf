using Orbolo.Tests.Rivals;

namespace Orbolo.Bench;

/// <summary>What a player waits for who comes back to an event after a week.</summary>
static class RivalFigures
{
    internal static void Print()
    {
        var round = new TestEvent { PlayerScore = 400 };
        round.Config.dummyCount = 49;
        round.Config.types![1].count = 47;
        Measure.Time("a week of 49 rivals caught up", () =>
        {
            round.Saved = null;
            var board = round.Board();
            board.Join(TestEvent.Start);
            board.Tick(round.EventEndUtc);
        });
    }
}
