namespace ZelqModule.Utility;

/// <summary>A reward as packages see it that don't know the game's items.</summary>
public interface IRewardInfo
{
    string Name { get; }

    /// <summary>How many, or for how many minutes.</summary>
    int CountOrMinutes { get; }
}
