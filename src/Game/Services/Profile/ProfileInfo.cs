namespace Orbolo;

/// <summary>What the profile popup shows of a player.</summary>
/// <param name="highestLevel">The level that he plays: one above the highest cleared.</param>
public sealed record ProfileInfo(
    string? name, string? teamId, string? teamName, int teamBadgeIdx, int avatarIdx, int frameIdx, int highestLevel, int collectStarCnt,
    int nameDecoIdx, int leagueTotalMedalCount, int leagueWonCount, int firstTryClearCount, int collectionsCompleted, int setsCompleted,
    string? equippedEmblem, int bestStreak)
{
    public string equippedEmblem { get; } = equippedEmblem ?? "";
}
