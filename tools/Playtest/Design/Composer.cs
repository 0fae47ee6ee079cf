namespace Orbolo.Playtest;

/// <summary>Makes a level of the plan: many sketches, and the first that passes the rules and plays as it should is kept.</summary>
sealed class Composer(Shelf shelf, Dictionary<string, Picture> pictures, Game game)
{
    const int MostSketches = 300, MostPlayed = 16, MostMeasured = 4, QuickPlays = 6, TriesOfHeight = 40;

    /// <summary>A board has an even number of these lines, or its mosaic would be cut at an odd place.</summary>
    public const int LeastCornice = 2, MostCornice = 12;

    /// <summary>An event collects them, see the plan.</summary>
    const int LeastOrange = 22;

    /// <summary>A board that is further off its aim isn't kept.</summary>
    const double MostMiss = .1;

    string? fault;

    /// <summary>Keeps the first board that passes the rules, and doesn't play it.</summary>
    public void Draw(LevelPlan plan, int seed)
    {
        var chance = new Random(plan.Number * 1000 + seed);
        for (var i = 0; i < MostSketches; i++)
            if (Sketch(plan, LeastCornice + 2 * (i / TriesOfHeight), SizeOf(plan, i), chance) is { } level)
            {
                Write(plan, level.Text);
                return;
            }
        throw NoneSuits(plan);
    }

    public string Compose(LevelPlan plan, int seed, int plays)
    {
        shelf.Refresh();
        var chance = new Random(plan.Number * 1000 + seed);
        var cornice = LeastCornice;
        var played = 0;
        var measured = 0;
        (string Text, Tries Tries)? best = null;
        for (var i = 0; i < MostSketches && played < MostPlayed && measured < MostMeasured; i++)
        {
            if (Sketch(plan, cornice, SizeOf(plan, i), chance) is not var (text, level) || !shelf.LooksNew(plan.Number, new(level)))
            {
                fault ??= "it looks like another level's";
                // A taller board has more room.
                if (i % TriesOfHeight == TriesOfHeight - 1)
                    cornice = Math.Min(cornice + 2, MostCornice);
                continue;
            }
            played++;
            if (game.Try(level, QuickPlays).LengthAgainstWish is not 0 and var miss)
            {
                cornice = Math.Clamp(cornice - 2 * miss, LeastCornice, MostCornice);
                if (played < MostPlayed || best != null)
                    continue;
            }
            measured++;
            fault = "the best one misses its aim";
            var tries = game.Try(level, plays);
            if (best == null || tries.Miss < best.Value.Tries.Miss)
                best = (text, tries);
            if (tries.Miss == 0)
                break;
        }
        if (best is not var (kept, result) || result.Miss > MostMiss)
            throw NoneSuits(plan);
        Write(plan, Tries.WithMoves(kept, result.Aim));
        return PlayTable.ToRow(result, result.Aim);
    }

    /// <summary>Many colours need large patches to be seen, and one needs room between its seams.</summary>
    static int SizeOf(LevelPlan plan, int sketch)
    {
        var usual = plan.Colours.Length is 1 or > 4 ? 3 : 2;
        return sketch % 8 < 6 ? usual : 5 - usual;
    }

    (string Text, Data.Level Level)? Sketch(LevelPlan plan, int cornice, int size, Random chance)
    {
        if (new Sketch(plan, new(plan, pictures, cornice, size, chance), chance).Write() is not { } text)
        {
            fault = "a kind finds no place";
            return null;
        }
        var level = LevelText.Read(text, plan.Number);
        fault = plan.Colours.Contains('O') && OrangeIn(level) < LeastOrange ? "too few orange bubbles" : FindFault(level);
        return fault == null ? (text, level) : null;
    }

    static int OrangeIn(Data.Level level) =>
        level.bubbles.Count(bubble => bubble is { Kind: BubbleType.Normal, c: (int)BubbleColor.Orange });

    static string? FindFault(Data.Level level)
    {
        foreach (var group in new[] { ValidationGroupType.CritLevel, ValidationGroupType.CautionLevel })
            if (!LevelValidator.Validate(level, LevelValidator.GetValidationTypesByGroup(group), out var faults))
                return faults[0];
        return null;
    }

    InvalidOperationException NoneSuits(LevelPlan plan) =>
        new($"No board suits level {plan.Number}: change its line of the plan. The last one's fault: {fault}");

    void Write(LevelPlan plan, string text) => Storage.Write(shelf.PathOf(plan.Number), System.Text.Encoding.UTF8.GetBytes(text));
}
