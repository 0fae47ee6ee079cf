/*
 * Maps the paths under the prefix to their handlers and answers the calls about a team as a whole:
 * listing, founding, showing and editing. What a player writes passes Fits, AreSound or IsSound
 * before it is stored, and the handlers for members share these checks. Bad input is refused in
 * two wordings, so a handler takes either Body, which throws this class's InvalidInput, or
 * call.Body together with the reason from Call.
 */
namespace Orbolo.Server;

// Finding, founding and editing teams. Games know each reason letter by letter, and route by route.
public sealed partial class Teams
{
    const int LongestName = 16, LongestDescription = 150, LongestList = 100, MostDataKeys = 16, HighestScore = 10_000_000;
    const string Open = "Open", Closed = "Private";
    const string InvalidInput = "invalid input", NotAuthorized = "not authorized";

    sealed record Listing(string? Country = null, string? Search = null);
    sealed record OneTeam(string TeamId);
    sealed record Founding(
        string UserName, string Name, string Type, int RequiredLevel, int Score1, int Score2,
        string? Country = null, string? Description = null, Dictionary<string, string>? MetaData = null);
    sealed record Edit(
        string TeamId, string Type, int RequiredLevel, string? Description = null, Dictionary<string, string>? MetaData = null);

    public override string Prefix => "/band/teams";

    public override IEnumerable<Route> Routes =>
    [
        Post("/list", List),
        Post("/create", Create),
        Post("/update", Update),
        Post("/read", Read),
        Post("/getTeamByUId", ReadByUId),
        Post("/changeLeader", ChangeLeader),
        Post("/members/create", Join),
        Post("/members/read", ReadMember),
        Post("/members/updateScore", UpdateScore),
        Post("/members/updateRank", UpdateRank),
        Post("/members/updateMetaData", UpdateMetaData),
        Post("/members/delete", DeleteMember),
        Post("/members/refuseJoin", RefuseJoin),
    ];

    /// <summary>First come the teams that he can join at once, among them first those with real players and those of his country.</summary>
    Reply List(Call call)
    {
        var (country, search) = call.Body<Listing>();
        var level = Server.Players.Card(call.UserId).Level;
        var lockedOut = Server.Get<Bans>().LockedOut();
        // Without a search only teams with room are offered; a search also finds full ones, by a
        // part of the name in upper or lower case, or by the exact id.
        var found = All().Where(team => string.IsNullOrEmpty(search)
            ? !team.IsFull
            : team.Name.Contains(search.Trim(), StringComparison.OrdinalIgnoreCase) || team.Id == search.Trim());
        // Teams whose members are all locked out stay hidden, while an empty one is kept, since
        // its first joiner becomes leader. In the sort keys false comes before true: at level 80,
        // a team that requires 50 precedes one that requires 100.
        var ordered = found
            .Where(team => team.Members.Count == 0 || team.Members.Any(member => !lockedOut.Contains(member.UserId)))
            .OrderBy(team => team.RequiredLevel > level)
            .ThenBy(team => !team.IsOpen)
            .ThenBy(team => team.Members.All(member => member.IsResident))
            .ThenBy(team => team.Country != country)
            .ThenByDescending(team => team.Members.Count);
        // Take comes before Show, so the blacklist is queried for at most 100 teams.
        return Reply.Success(new { capacity = Capacity, teams = ordered.Take(LongestList).Select(Show) });
    }

    Reply Create(Call call)
    {
        var wish = call.Body<Founding>();
        var isSound = Fits(wish.Name, 3, LongestName) && Fits(wish.Country ?? "", 0, Limits.Name)
            && AreSound(wish.Description, wish.Type, wish.RequiredLevel, wish.MetaData);
        Refusal.Unless(isSound && Fits(wish.UserName, 1, Limits.Name), Call.InvalidInput);
        Refusal.Unless(TeamOf(call.UserId) is null, "Error Some teams have already joined");

        var data = wish.MetaData ?? [];
        data.TryAdd(Team.BadgeKey, "0");
        var country = wish.Country ?? Server.Settings.Country;
        var team = new Team(
            Server.NewSecret()[..12], wish.Name, country, wish.Description ?? "", wish.Type == Open, wish.RequiredLevel, data, Now);
        // The team has no members yet, so Admit first writes its row and then makes the founder
        // its leader. It also drops his requests to other teams.
        Admit(team, Newcomer(call.UserId, wish.UserName, wish.Score1, wish.Score2));
        return Reply.Success(new { teamId = team.Id });
    }

    Reply Update(Call call)
    {
        var edit = Body<Edit>(call);
        var team = Of(call.UserId) ?? throw new Refusal("user not found");
        Refusal.Unless(team.Id == edit.TeamId, "team id not matched");
        Refusal.Unless(team.Find(call.UserId)!.Rank >= Rank.CoLeader, NotAuthorized);

        // An edit brings only the badge.
        foreach (var (key, value) in edit.MetaData ?? [])
            team.MetaData[key] = value;
        // The check comes after the merge because the limit holds for the sum: ten stored keys and
        // seven new ones make 17 and are refused. Only the loaded copy has changed by then, so a
        // refusal leaves the stored team as it was.
        Refusal.Unless(AreSound(edit.Description, edit.Type, edit.RequiredLevel, team.MetaData), InvalidInput);
        // These fields are overwritten each time, so an edit without a description empties the
        // stored one. Name and country stay.
        Db.Run($"""
            UPDATE teams SET description = {edit.Description ?? ""}, is_open = {edit.Type == Open}, required_level = {edit.RequiredLevel},
                data = {Wire.Write(team.MetaData)} WHERE id = {team.Id}
            """);
        return Reply.Success();
    }

    Reply Read(Call call)
    {
        var team = Find(call.Body<OneTeam>().TeamId) ?? throw new Refusal("Team Not Found");
        var members = team.Members.OrderByDescending(member => member.Level + member.Crown).Select(member => Show(member, team.Id));
        return Reply.Success(new { capacity = Capacity, team = Show(team), members });
    }

    Reply ReadByUId(Call call)
    {
        var team = Find(TextIn(call, "TeamUId", Call.InvalidInput)) ?? throw new Refusal("firebase team not found");
        // Refuses whoever is in a team, even if he asks for that very one.
        Refusal.Unless(TeamOf(call.UserId) is null, "user in team");
        return Reply.Success(new { capacity = Capacity, team = Show(team) });
    }

    /// <summary>
    /// With level and crown both at 10,000,000, fifty members make a score of 1,000,000,000, which
    /// still fits an int.
    /// </summary>
    object Show(Team team) => new
    {
        _id = team.Id,
        team.Name,
        team.Country,
        score = team.Members.Sum(member => member.Level + member.Crown),
        team.RequiredLevel,
        type = team.IsOpen ? Open : Closed,
        members = team.Members.Select(member => member.UserId),
        blacklist = Barred(team.Id),
        createdAt = team.Founded,
        team.MetaData,
        memberCount = team.Members.Count,
        team.Description,
    };

    /// <summary>For the routes whose reason has no capital.</summary>
    static T Body<T>(Call call) where T : class
    {
        try
        {
            return call.Body<T>();
        }
        catch (Refusal)
        {
            throw new Refusal(InvalidInput);
        }
    }

    /// <summary>A member whose name begins with a capital.</summary>
    static string TextIn(Call call, string name, string reason) =>
        call.Body<Dictionary<string, string?>>().GetValueOrDefault(name) ?? throw new Refusal(reason);

    /// <summary>
    /// Both bounds are included. Null never fits, so callers turn an optional text into an empty
    /// one first.
    /// </summary>
    static bool Fits(string? text, int shortest, int longest) =>
        text is not null && text.Length >= shortest && text.Length <= longest && Limits.IsLine(text);

    /// <summary>
    /// The type must be exactly one of the two words. The badge may be missing, but if it is there
    /// it must be a whole number from 0 to 93: "94" and "x" are refused.
    /// </summary>
    static bool AreSound(string? description, string type, int requiredLevel, Dictionary<string, string>? data) =>
        Fits(description ?? "", 0, LongestDescription) && type is Open or Closed
        && requiredLevel is >= 0 and <= HighestScore && IsSound(data)
        && (data?.GetValueOrDefault(Team.BadgeKey) is not { } badge
            || int.TryParse(badge, out var index) && index is >= 0 and < Team.Badges);

    /// <summary>
    /// Missing data counts as sound. Otherwise up to 16 entries may come; a key needs at least one
    /// character, while a value may be empty.
    /// </summary>
    static bool IsSound(Dictionary<string, string>? data) =>
        data is null || data.Count <= MostDataKeys && data.All(entry => Fits(entry.Key, 1, Limits.Key) && Fits(entry.Value, 0, Limits.Key));
}
