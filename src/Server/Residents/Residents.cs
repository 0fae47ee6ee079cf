namespace Orbolo.Server;

/// <summary>
/// The computed players who fill lists, teams and races, so that nobody is alone. They follow from the database's seed and
/// their number; nothing of them is stored, and nothing runs in the background.
/// </summary>
public sealed class Residents
{
    internal const string IdPrefix = "resident-";

    const double HomeShare = 0.2;
    const double OpenShare = 0.8;

    /// <summary>Clears a day. Most residents are nearer to idle: one in twenty-five makes more than ten.</summary>
    const double IdlePace = 0.3, KeenPace = 11.3;

    sealed record Table(string[] Countries, string[] TeamNames, string[] TeamDescriptions);

    readonly List<Resident> all = [];
    readonly List<ResidentTeam> teams = [];
    readonly ServerCore server;
    readonly Dice world;

    internal Residents(ServerCore server)
    {
        this.server = server;
        world = new Dice(server.Seed);
        var table = server.Tables.Get<Table>(nameof(Residents));
        string[] nicknames = [.. world.For("names").Shuffle(server.Tables.Get<string[]>("Nicknames"))];
        string[] teamNames = [.. world.For("team names").Shuffle(table.TeamNames)];

        while (all.Count < server.Settings.Residents)
        {
            var team = NewTeam(teams.Count, table, teamNames);
            teams.Add(team);
            var size = Math.Min(SizeOf(team.Number), server.Settings.Residents - all.Count);
            for (var i = 0; i < size; i++)
            {
                all.Add(NewResident(all.Count, team, table, nicknames));
                team.Members.Add(all[^1]);
            }
        }
    }

    /// <summary>By number.</summary>
    public IReadOnlyList<Resident> All => all;

    public IReadOnlyList<ResidentTeam> Teams => teams;

    public Resident? Find(string userId) => all.ElementAtOrDefault(NumberIn(userId)) is { } found && found.UserId == userId ? found : null;

    public ResidentTeam? FindTeam(string teamId) => teams.Find(team => team.TeamId == teamId);

    /// <summary>So many residents of about that level, or all if there are fewer.</summary>
    public IEnumerable<Resident> Near(int level, int count, Dice dice) =>
        dice.Shuffle(all.OrderBy(resident => Math.Abs((long)resident.Level - level)).Take(Math.Max(count * 3, 60))).Take(count);

    ResidentTeam NewTeam(int number, Table table, string[] names)
    {
        var dice = world.For("team").For(number);
        var (round, index) = Math.DivRem(number, names.Length);
        return new ResidentTeam(
            number,
            Name: round == 0 ? names[index] : $"{names[index]} {round + 1}",
            Description: dice.For("description").Pick(table.TeamDescriptions),
            Country: number % 5 == 0 ? server.Settings.Country : ForeignCountry(dice, table),
            BadgeIndex: dice.For("badge").Below(Team.Badges),
            IsOpen: dice.For("open").Chance(OpenShare),
            Founded: Schedule.Epoch.AddDays(dice.For("founded").Below(365)),
            Members: []);
    }

    Resident NewResident(int number, ResidentTeam team, Table table, string[] nicknames)
    {
        var dice = world.For("resident").For(number);
        return new Resident(
            number,
            Name: nicknames[number % nicknames.Length],
            Country: dice.For("home").Chance(HomeShare) ? server.Settings.Country : ForeignCountry(dice, table),
            Level: dice.For("level").Between(1, server.Tables.LevelCount),
            Pace: IdlePace + (KeenPace - IdlePace) * Math.Pow(dice.For("pace").Fraction, 3),
            team,
            dice);
    }

    string ForeignCountry(Dice dice, Table table) => dice.For("country").Pick([.. table.Countries.Except([server.Settings.Country])]);

    /// <summary>From 10 to 30. Each four teams have 90 members: a small one, and three that share the rest.</summary>
    int SizeOf(int team)
    {
        var dice = world.For("sizes").For(team / 4);
        var small = dice.For(0).Between(10, 19);
        var third = (90 - small) / 3;
        var swing = dice.For(1).Between(0, 4);
        return (team % 4) switch
        {
            0 => third + swing,
            1 => small,
            2 => third - swing,
            _ => 90 - small - 2 * third,
        };
    }

    static int NumberIn(string userId) =>
        userId.StartsWith(IdPrefix, StringComparison.Ordinal) && int.TryParse(userId.AsSpan(IdPrefix.Length), out var number) ? number : -1;
}
