namespace Orbolo.Server;

public enum Rank { Awaiting = 1, Member, CoLeader, Leader }

/// <summary>Somebody in a team, or somebody who waits at its door.</summary>
/// <param name="Crown">League medals.</param>
/// <param name="Since">When he joined, or asked to.</param>
public sealed record Member(string UserId, string Name, Rank Rank, int Level, int Crown, DateTime Since)
{
    public Dictionary<string, string> MetaData { get; init; } = [];

    internal bool IsResident => UserId.StartsWith(Residents.IdPrefix, StringComparison.Ordinal);
}

/// <param name="IsOpen">Anybody may join without asking.</param>
public sealed record Team(
    string Id, string Name, string Country, string Description, bool IsOpen, int RequiredLevel, Dictionary<string, string> MetaData,
    DateTime Founded)
{
    public const string BadgeKey = "badgeIndex";

    /// <summary>So many can be chosen from.</summary>
    public const int Badges = 94;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Member> Members { get; init; } = [];

    public int BadgeIndex => int.TryParse(MetaData.GetValueOrDefault(BadgeKey), out var index) ? index : 0;
    public Member Leader => Members.First(member => member.Rank == Rank.Leader);
    public bool IsFull => Members.Count >= Teams.Capacity;

    public Member? Find(string? userId) => Members.FirstOrDefault(member => member.UserId == userId);
}
