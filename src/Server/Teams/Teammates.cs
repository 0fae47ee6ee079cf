namespace Orbolo.Server;

/// <param name="Greetings">{0} is the newcomer's name.</param>
public sealed record TeamTable(int GiftCoins, string[] Greetings, string[] Lines);

/// <summary>
/// What residents do in a team with real players. Each deed has its moment, which follows from the seed; a tick catches up on
/// all since the last one that was done.
/// </summary>
public sealed class Teammates(ServerCore server) : Service(server), ITicking
{
    /// <summary>A player's own team fills up to so many.</summary>
    const int LivelySize = 12;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(5), recruitGap = TimeSpan.FromMinutes(5);
    static readonly TimeSpan firstLookBack = TimeSpan.FromDays(1), longestLookBack = TimeSpan.FromDays(14);

    /// <param name="Do">Gets the team as it is by then.</param>
    sealed record Deed(DateTime At, Action<Team, DateTime> Do);

    DateTime lastTick;

    public override string[] Migrations =>
        ["CREATE TABLE team_lives (team TEXT PRIMARY KEY REFERENCES teams ON DELETE CASCADE, lived_until INTEGER NOT NULL)"];

    Teams Teams => Server.Get<Teams>();
    TeamChat Chat => Server.Get<TeamChat>();
    TeamTable Table => Server.Tables.Get<TeamTable>(nameof(Teams));

    public void Tick()
    {
        if ((Now - lastTick).Duration() < pause)
            return;
        lastTick = Now;
        foreach (var team in Teams.WithPlayers())
            Live(team);
    }

    void Live(Team team)
    {
        var livedUntil = Db.Rows($"SELECT lived_until FROM team_lives WHERE team = {team.Id}", row => row.DateOrNull(0)).FirstOrDefault();
        if (livedUntil > Now)
        {
            // The clock was ahead for a while. What they did by it stands, and they go on from now.
            livedUntil = Now;
            Db.Run($"UPDATE team_lives SET lived_until = {Now} WHERE team = {team.Id}");
        }
        var from = livedUntil ?? (team.Founded > Now - longestLookBack ? team.Founded : Now - firstLookBack);
        var dice = new Dice(Server.Seed).For(team.Id);

        // However long the server was off, the recruits of a team's first hour still come.
        var days = Days(dice, from > Now - longestLookBack ? from : Now - longestLookBack);
        IEnumerable<Deed> all = [.. Recruits(team, dice), .. Greetings(team, dice), .. days];

        // These end by being done, so they need no window.
        IEnumerable<Deed> owed = [.. Acceptances(team, dice), .. Answers(team, dice)];
        var due = all.Where(deed => deed.At > from).Concat(owed).Where(deed => deed.At <= Now).OrderBy(deed => deed.At).ToList();
        foreach (var deed in due)
            deed.Do(Teams.Find(team.Id)!, deed.At);
        if (due.Count > 0 || livedUntil is null)
            Db.Run($"INSERT OR REPLACE INTO team_lives VALUES ({team.Id}, {Now})");
    }

    IEnumerable<Deed> Acceptances(Team team, Dice dice) =>
        from applicant in team.Leader.IsResident && !team.IsFull ? Teams.Applicants(team.Id) : []
        select new Deed(applicant.Since.AddSeconds(dice.For(applicant.UserId).Between(15, 45)), (current, _) => Accept(current, applicant));

    void Accept(Team team, Member applicant)
    {
        if (team.IsFull || !applicant.IsResident && Teams.TeamOf(applicant.UserId) is not null)
            return;
        Teams.Admit(team, applicant with { Since = Now });
        team = Teams.Find(team.Id)!;
        Chat.Withdraw(team, applicant.UserId, Message.Knock);

        // Only by a notice in his own name does the newcomer's game learn of it.
        Notice(team, applicant, "accept", $"[{applicant.Name}] was accepted to the team!", Now);
        Notice(team, team.Leader, "join", $"[{applicant.Name}] joined the team!", Now);
    }

    IEnumerable<Deed> Recruits(Team team, Dice dice) =>
        from number in Enumerable.Range(0, Server.Residents.FindTeam(team.Id) is null ? LivelySize - 1 : 0)
        let own = dice.For("recruit").For(number)
        select new Deed(
            team.Founded + recruitGap * number + TimeSpan.FromSeconds(own.Between(40, 200)), (current, at) => Recruit(current, own, at));

    void Recruit(Team team, Dice dice, DateTime at)
    {
        var barred = Teams.Barred(team.Id);
        var resident = Server.Residents.Near(team.Leader.Level, 60, dice).FirstOrDefault(candidate =>
            candidate.Level >= team.RequiredLevel && Teams.IsFree(candidate) && !barred.Contains(candidate.UserId));
        if (resident is null || team.Members.Count + Teams.Applicants(team.Id).Count >= LivelySize)
            return;

        var recruit = new Member(resident.UserId, resident.Name, Rank.Member, resident.Level, Crown: 0, at);
        if (team.IsOpen)
        {
            Teams.Admit(team, recruit);
            Notice(team, recruit, "join", $"[{recruit.Name}] joined the team!", at);
        }
        else
        {
            Teams.Apply(team, recruit);
            Chat.Knock(team, recruit, at);
        }
    }

    IEnumerable<Deed> Greetings(Team team, Dice dice) =>
        from member in team.Members
        where !member.IsResident
        let own = dice.For("greeting").For(UnixTime.Of(member.Since))
        let text = string.Format(CultureInfo.InvariantCulture, own.For(0).Pick(Table.Greetings), member.Name)
        select ByResident(member.Since.AddSeconds(own.Between(8, 25)), own, (current, speaker, at) => Talk(current, speaker, text, at));

    IEnumerable<Deed> Answers(Team team, Dice dice) =>
        from request in Chat.Log(team.Id)
        where request.Wanted is { CurrentCount: 0 } && team.Find(request.UserId) is { IsResident: false }
        let own = dice.For(request.Id)
        select ByResident(request.SentAt.AddSeconds(own.Between(90, 540)), own, (current, giver, _) => Chat.Fill(current, request, giver));

    /// <summary>A few lines a day, a request every other day, and a gift a week.</summary>
    IEnumerable<Deed> Days(Dice dice, DateTime from)
    {
        const int MostLines = 5;
        // They go round in one order: nobody says what still stands on the screen.
        var lines = dice.For("lines").Shuffle(Table.Lines).ToList();
        for (var day = from.Date; day <= Now; day = day.AddDays(1))
        {
            var number = (day - Schedule.Epoch).Days;
            var today = dice.For("day").For(number);
            for (var index = 0; index < today.For("lines").Between(3, MostLines); index++)
            {
                var line = lines[(number * MostLines + index) % lines.Count];
                yield return Sometime(day, today.For("line").For(index), (team, speaker, at) => Talk(team, speaker, line, at));
            }
            if (number % 2 == 0)
                yield return Sometime(day, today.For("request"), (team, asker, at) => Ask(team, asker, today.For("badge"), at));
            if (number % 7 == dice.For("gift day").For(number / 7).Below(7))
                yield return Sometime(day, today.For("gift"), Give);
        }
    }

    void Talk(Team team, Member speaker, string text, DateTime at) =>
        Chat.Post(team, new Message(team.Id, Message.Talk, speaker.UserId, speaker.Name, text, at));

    void Notice(Team team, Member sender, string subType, string text, DateTime at) =>
        Chat.Post(team, new Message(team.Id, Message.Notice, sender.UserId, sender.Name, text, at) { SubType = subType });

    void Ask(Team team, Member asker, Dice dice, DateTime at)
    {
        if (Server.Get<BadgeTransfers>().Wish(dice, at) is { } wanted)
            Chat.PostRequest(team, asker, wanted, at);
    }

    /// <summary>Not before there is a player who could claim it.</summary>
    void Give(Team team, Member giver, DateTime at)
    {
        if (team.Members.Any(member => !member.IsResident && member.Since <= at))
            Chat.PostGift(team, giver, at);
    }

    static Deed Sometime(DateTime day, Dice dice, Action<Team, Member, DateTime> act) =>
        ByResident(day.AddSeconds(dice.Below(86_400)), dice, act);

    /// <summary>It stays undone in a team that had no resident by then.</summary>
    static Deed ByResident(DateTime moment, Dice dice, Action<Team, Member, DateTime> act) => new(moment, (team, at) =>
    {
        if (team.Members.Where(member => member.IsResident && member.Since <= at).ToArray() is { Length: > 0 } residents)
            act(team, dice.For("who").Pick(residents), at);
    });
}
