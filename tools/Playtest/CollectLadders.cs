/*
 * Plays each level from the first after the unlock level to the last given, once for each theme,
 * and notes how much each yields. From every start it then adds up these yields until a step's
 * goal is reached, and prints how many levels that took. The manager, timer and player info it
 * sets are shared state, so the order of calls matters.
 */
using Orbolo.CollectEvent;

namespace Orbolo.Playtest;

/// <summary>How many levels the ladders of the collect event take, for a player who joins at any level.</summary>
static class CollectLadders
{
    /// <summary>Some steps, and the levels within which a player shall reach them.</summary>
    static readonly (int Step, int Levels)[] aims = [(1, 2), (7, 25), (20, 120)];

    internal static void Print(Shelf shelf, int lastLevel)
    {
        var data = Directory.CreateTempSubdirectory("orbolo-playtest-");
        var game = new Game(data.FullName);
        var manager = CollectEventManager.Instance;
        var first = CollectEventLegacyDefaults.UnlockLevel + 1;
        LocalTimerManager.SetTimer(TimerKeys.CollectEvent, DateTimeWrapper.Now.AddYears(10));
        foreach (var theme in Enum.GetValues<CollectEventTheme>())
        {
            manager.StoredTheme = theme;
            manager.CollectDataLoad();
            // ToArray plays the levels here, once and in order; a lazy sequence would play them
            // again at each use below. Average throws on an empty array, so lastLevel must be at
            // least first.
            var counts = Enumerable.Range(first, lastLevel - first + 1).Select(Collect).ToArray();
            Console.WriteLine($"{theme}: {counts.Average():0.0} a level; none in {counts.Count(count => count == 0)} of {counts.Length}");
            foreach (var (step, aim) in aims)
            {
                var goal = manager.collectEventData.stepInfos[step - 1].AccumulatedGoal;
                var levels = counts.Select((_, start) => LevelsTo(goal, counts, start)).ToArray();
                var needed = levels.Order().ToArray();
                var missed = levels.Index().Where(start => start.Item > aim).Select(start => first + start.Index);
                // With 100 starts these are the 51st, the 91st and the last of the sorted numbers.
                Console.WriteLine($"  step {step} ({goal}): {needed[needed.Length / 2]} levels from half of the starts, "
                    + $"{needed[needed.Length * 9 / 10]} from nine in ten, {needed[^1]} from all (aim {aim}){Sameness.Missed(missed)}");
            }
        }
        data.Delete(recursive: true);

        int Collect(int number)
        {
            // Makes this level the player's next one, before the manager is told of the start; the
            // count is read after the single play.
            PlayerInfo.HighestClearedLevelNumber = number - 1;
            manager.OnGameStart();
            game.Try(LevelText.Read(File.ReadAllText(shelf.PathOf(number)), number), plays: 1);
            return manager.CollectCountInGame;
        }
    }

    /// <summary>After the last level he goes on with the first.</summary>
    static int LevelsTo(int goal, int[] counts, int start)
    {
        var levels = 0;
        // With goal 10, counts 4, 0, 3 and start 1 it adds 0, 3, 4, 0, 3 and returns 5. Ten rounds
        // are the limit, or counts of nothing but 0 would never end.
        for (var sum = 0; sum < goal && levels < counts.Length * 10; levels++)
            sum += counts[(start + levels) % counts.Length];
        return levels;
    }
}
