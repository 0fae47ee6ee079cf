namespace Orbolo.Server;

/// <summary>How residents score in an event.</summary>
/// <param name="PointsPerClear">On average; a single clear gives up to a third more or less.</param>
/// <param name="Tempo">2 lets them clear twice as many levels as they usually do.</param>
public sealed record Scoring(int PointsPerClear = 1, double Tempo = 1);

/// <summary>A computed player.</summary>
/// <param name="Pace">Levels cleared on an average day.</param>
/// <param name="Dice">Its own chance, for whatever else it does.</param>
public sealed record Resident(int Number, string Name, string Country, int Level, double Pace, ResidentTeam Team, Dice Dice)
{
    const int SittingsPerDay = 3;
    const int FreeAvatars = 13;
    const int FreeFrames = 8;

    static readonly TimeSpan sittingSlot = TimeSpan.FromDays(1) / SittingsPerDay;
    static readonly TimeSpan firstSittingWithin = TimeSpan.FromMinutes(45);

    /// <summary>No account can have such an id.</summary>
    public string UserId { get; } = $"{Residents.IdPrefix}{Number}";

    /// <summary>Its common document; a new one each time.</summary>
    public Document Document()
    {
        var bestStreak = Dice.For("streak").Between(0, Math.Min(Level - 1, 40));
        var ints = new Dictionary<string, int>
        {
            [Server.Document.AvatarKey] = Dice.For("avatar").Between(2, FreeAvatars),
            [Server.Document.FrameKey] = Dice.For("frame").Between(1, FreeFrames),
            [Server.Document.LevelKey] = Level,
            [Server.Document.StarsKey] = Dice.For("stars").Between((Level - 1) * 2, (Level - 1) * 3),
            [Server.Document.FirstTriesKey] = Dice.For("first tries").Between(bestStreak, Level - 1),
            [Server.Document.StreakKey] = Dice.For("streak now").Between(0, bestStreak),
            [Server.Document.BestStreakKey] = bestStreak,
        };
        return new Document(ints, [], []);
    }

    /// <summary>Its score at a moment, and when that last rose. It never falls as the moment moves on.</summary>
    /// <param name="occasion">Any name for this run of the event: each gives another course.</param>
    /// <param name="goal">It stops there.</param>
    public (int Score, DateTime ScoredAt) ScoreIn(string occasion, Scoring scoring, DateTime began, DateTime moment, int? goal = null)
    {
        var reached = (Score: 0, ScoredAt: began);
        foreach (var (at, points) in Clears(occasion, scoring, began, moment))
        {
            reached = (reached.Score + points, at);
            if (reached.Score >= goal)
                return (goal.Value, at);
        }
        return reached;
    }

    /// <summary>The levels that it clears up to a moment, in order: a few sittings a day, the first soon after the beginning.</summary>
    public IEnumerable<(DateTime At, int Points)> Clears(string occasion, Scoring scoring, DateTime began, DateTime until)
    {
        var course = Dice.For(occasion);
        var spread = scoring.PointsPerClear / 3;
        for (var slot = 0; began + sittingSlot * slot <= until; slot++)
        {
            var sitting = course.For(slot);
            var clears = (int)(2 * sitting.For(-1).Fraction * Pace * scoring.Tempo / SittingsPerDay + sitting.For(-2).Fraction);
            var wait = (slot == 0 ? firstSittingWithin : sittingSlot * 0.75) * sitting.For(-3).Fraction;
            var at = began + sittingSlot * slot + TimeSpan.FromSeconds((int)wait.TotalSeconds);

            // However many they are, they fit into what is left of the slot.
            var longestLevel = Math.Clamp((int)sittingSlot.TotalSeconds / 4 / Math.Max(1, clears), 1, 300);
            for (var clear = 0; clear < clears; clear++)
            {
                at = at.AddSeconds(sitting.For(clear).Between(longestLevel / 3, longestLevel));
                if (at > until)
                    yield break;
                yield return (at, scoring.PointsPerClear + sitting.For(clear).For(0).Between(-spread, spread));
            }
        }
    }
}

/// <summary>A team of residents, as it is before any player has changed it.</summary>
/// <param name="IsOpen">Anybody may join without asking.</param>
/// <param name="Members">The first is the leader.</param>
public sealed record ResidentTeam(
    int Number, string Name, string Description, string Country, int BadgeIndex, bool IsOpen, DateTime Founded, List<Resident> Members)
{
    public string TeamId { get; } = $"{Residents.IdPrefix}team-{Number}";
}
