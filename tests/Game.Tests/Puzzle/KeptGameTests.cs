using System.Text;

namespace Orbolo.Tests;

/// <summary>
/// Whole games that are written down turn by turn: the shot, the score after it, and the phases that it led through. They
/// show what a change of the rules changes. With ORBOLO_KEEP_GAMES=1 the test writes them anew.
/// </summary>
public class KeptGameTests : PuzzleTest
{
    static readonly string folder = Path.Combine(ContentSources.Folder, "../tests/Game.Tests/Puzzle/Games");

    [Theory]
    [InlineData(11)]
    [InlineData(50)]
    [InlineData(145)]
    public void A_game_goes_as_it_went(int seed)
    {
        var path = Path.Combine(folder, $"{seed}.txt");
        var game = Play(seed);
        if (Environment.GetEnvironmentVariable("ORBOLO_KEEP_GAMES") is not null)
            File.WriteAllText(path, game);
        Assert.Equal(File.ReadAllText(path), game);
    }

    string Play(int seed)
    {
        Rng.Seed(seed);
        using var level = TestLevel.Of(RandomLevel.Create(seed));
        var game = new StringBuilder();
        var phases = new List<PUMP_STATE>();
        void Look()
        {
            if (level.Puzzle.Pump!.State is var phase and not PUMP_STATE.IDLE && (phases.Count == 0 || phases[^1] != phase))
                phases.Add(phase);
        }
        void EndTurn()
        {
            game.Append($"{level.Puzzle.ShotLogEntries[^1]} {string.Join(' ', phases)} {level.Puzzle.scoreInfo.score}\n");
            phases.Clear();
        }
        Start(level);
        PlayByItself(level, EndTurn, Look);
        EndTurn();
        return game.ToString();
    }
}
