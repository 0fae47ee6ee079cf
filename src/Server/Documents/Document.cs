namespace Orbolo.Server;

/// <summary>What other players see of somebody: picture, frame, level and the like. No map is ever null.</summary>
public sealed record Document(Dictionary<string, int> Ints, Dictionary<string, float> Floats, Dictionary<string, string?> Strings)
{
    public const string AvatarKey = "PROFILE_AVATAR_KEY";
    public const string FrameKey = "PROFILE_FRAME_KEY";
    public const string LevelKey = "PROFILE_LEVEL_KEY";
    public const string StarsKey = "PROFILE_COLLECTSTAR_KEY";
    public const string FirstTriesKey = "PROFILE_FIRST_TRY_KEY";
    public const string StreakKey = "PROFILE_CURRENT_STREAK_KEY";
    public const string BestStreakKey = "PROFILE_BEST_STREAK_KEY";

    public static Document Empty() => new([], [], []);

    public int Level() => Math.Max(1, Ints.GetValueOrDefault(LevelKey));
}
