namespace Orbolo;

/// <summary>The wins in a row on the player's profile.</summary>
public static class ProfileStreak
{
    public static ZelqResult RecordResult(bool won) => ZelqResult.Success;
}
