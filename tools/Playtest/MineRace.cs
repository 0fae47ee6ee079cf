/*
 * Estimates how often the automatic player would win a round of Blast Mine in each stage. Print
 * first plays each level a few times through Game and keeps the scores, then Wins simulates
 * thousands of rounds that only draw from those stored scores, so that no round needs more play.
 * The rivals' gains come from BlastMineScoreModel, minute by minute.
 */
namespace Orbolo.Playtest;

/// <summary>The automatic player tries a level every two minutes against Blast Mine's rivals at a newcomer's tier.</summary>
static class MineRace
{
    const int FirstLevel = 32, LevelCount = 120, Plays = 4, Rounds = 4000, RoundMinutes = 20, LevelMinutes = 2, Tier = 2;

    public static void Print(Game game, Shelf shelf)
    {
        int[][] scores =
        [
            .. from number in Enumerable.Range(FirstLevel, LevelCount)
            let level = LevelText.Read(File.ReadAllText(shelf.PathOf(number)), number)
            select Enumerable.Range(1, Plays).Select(seed => game.MineScore(level, seed)).ToArray(),
        ];
        var won = scores.SelectMany(tries => tries).Where(score => score >= 0).ToList();
        Console.WriteLine($"{won.Count} of {LevelCount * Plays} tries won, with {won.Average():F1} points each");
        for (var stage = 1; stage <= BlastMineManager.StageMax; stage++)
        {
            var config = LocalDummyConfig.Load($"BlastMineConfig_S{stage}")!;
            var wins = Enumerable.Range(1, Rounds).Count(seed => Wins(config, scores, seed));
            Console.WriteLine($"stage {stage}: {100.0 * wins / Rounds:F0} of 100 rounds");
        }
    }

    /// <summary>
    /// One simulated round. The seed fixes both the player's draws and the rivals, so each stage
    /// meets the same seeds and differs only by its config.
    /// </summary>
    static bool Wins(LocalDummyConfig config, int[][] scores, int seed)
    {
        var chance = new Random(seed);
        var model = new BlastMineScoreModel(new());
        var start = DateTime.UnixEpoch;
        // The start leaves room for a whole round: at most 109, and with tries at minutes 2, 4 to
        // 18 the last index read is 109 + 8 = 117, below 120.
        var level = chance.Next(LevelCount - RoundMinutes / LevelMinutes);
        var mine = 0;
        var rivals = new int[config.types!.Count()];
        for (var minute = 0; minute < RoundMinutes; minute++)
        {
            // A lost try (-1) scores nothing and leaves the level as it is, so two minutes later
            // the same level is drawn again.
            if (minute > 0 && minute % LevelMinutes == 0 && scores[level][chance.Next(Plays)] is >= 0 and var score)
            {
                mine += score;
                level += 1;
            }
            foreach (var (i, kind) in config.types!.Index())
            {
                rivals[i] += model.GetSlotDelta(new(
                    seed, i, kind.type, kind, Tier, config.tier!.Get(Tier, config.tierBase), rivals[i], mine, 1, minute, 1,
                    start.AddMinutes(minute), start.AddMinutes(minute + 1), start, start.AddMinutes(RoundMinutes), false, false));
            }
        }
        // A tie with the best rival counts as lost.
        return mine > rivals.Max();
    }
}
