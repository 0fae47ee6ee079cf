namespace Orbolo;

/// <summary>How many opponents survive when at least this many coins were spent in the run.</summary>
public readonly record struct TierDetail(int MinCoin, int MinDummy, int MaxDummy);

/// <summary>The six tiers at a number of wins.</summary>
public readonly record struct MilestoneData(int Step, TierDetail[] Tiers);

// How many opponents are left after a win, and what they look like.
public sealed partial class ToTheMoonManager
{
    const int TopTier = 5;

    readonly MilestoneData[] milestones =
    [
        new(3, [new(0, 67, 94), new(100, 63, 79), new(200, 59, 74), new(400, 54, 63), new(700, 40, 44), new(1000, 29, 37)]),
        new(10, [new(0, 65, 83), new(100, 59, 64), new(200, 47, 59), new(400, 24, 53), new(700, 20, 23), new(1000, 15, 17)]),
        new(20, [new(0, 30, 39), new(100, 25, 32), new(200, 12, 25), new(400, 7, 12), new(700, 5, 7), new(1000, 2, 5)]),
    ];

    /// <summary>A value of the tables between their numbers of wins.</summary>
    [NonTryCatchable]
    public float GetInterpolatedValue(int step, Func<MilestoneData, int> selector)
    {
        var above = Array.FindIndex(milestones, 1, table => table.Step >= step);
        var upper = above < 0 ? milestones[^1] : milestones[above];
        var lower = above < 0 ? milestones[^2] : milestones[above - 1];
        var part = Math.Clamp((float)(step - lower.Step) / (upper.Step - lower.Step), 0, 1);
        return selector(lower) + part * (selector(upper) - selector(lower));
    }

    /// <summary>By the coins spent; a jackpot raises it.</summary>
    [FailureValue(0)]
    public int GetTier()
    {
        var wins = UserData.winingCount;
        var tier = TopTier;
        while (tier > 0 && GetInterpolatedValue(wins, table => table.Tiers[tier].MinCoin) > UserData.usedContinueCoin)
            tier--;
        return UserData.IsJackpotActive ? Math.Max(tier, wins switch { <= 3 => 2, <= 10 => 3, _ => 4 }) : tier;
    }

    /// <summary>A new draw each time. Every win removes at least one opponent while there is one.</summary>
    [FailureValue(0)]
    public int GetAliveExceptMeByTier()
    {
        var tier = GetTier();
        var least = (int)MathF.Round(GetInterpolatedValue(UserData.winingCount, table => table.Tiers[tier].MinDummy));
        var most = (int)MathF.Round(GetInterpolatedValue(UserData.winingCount, table => table.Tiers[tier].MaxDummy));
        return Math.Min(Rng.Range(least, most + 1), Math.Max(UserData.leftPlayers - 2, 0));
    }

    /// <summary>Once the player knows the pass, a third of them wear what the seasons brought.</summary>
    public ZelqResult RandomizeAllPlayerProfiles()
    {
        var frames = SeasonHelper.GetAvailableFrameIndices();
        var avatars = SeasonHelper.GetAvailableAvatarsIndices();
        UserData.opponentsFrameList = [];
        UserData.opponentsAvatarList = [];
        for (var i = 0; i < otherPlayersCount; i++)
        {
            var isSeasonal = i < otherPlayersCount / 3f && SeasonPassManager.Instance.IsAvailableLevel;
            UserData.opponentsFrameList.Add(isSeasonal ? frames[Rng.Range(0, frames.Count)] : Rng.Range(1, 8));
            UserData.opponentsAvatarList.Add(isSeasonal ? avatars[Rng.Range(0, avatars.Count)] : Rng.Range(1, 14));
        }
        return UserData.Save(dataSync: true);
    }

    public void EnsureOpponents()
    {
        if (UserData.opponentsFrameList.Count == 0)
            RandomizeAllPlayerProfiles();
    }

    public ZelqResult SetOpponentsProfiles(ProfileCard[]? opponents)
    {
        const string operation = "ToTheMoonManager.SetOpponentsProfiles:: ";
        if (DebugWrapper.CheckAssert(opponents is { Length: > 0 }, static () => operation + "input argument(otherPlayers) is null or empty")
            || DebugWrapper.CheckAssert(
                opponents.Length <= otherPlayersCount, static () => operation + "otherPlayers.Length > otherPlayersCount"))
            return ZelqResult.Failure;

        foreach (var (idx, opponent) in opponents.Index())
            SetOpponentProfile(opponent, idx);
        return ZelqResult.Success;
    }

    public ZelqResult SetOpponentProfile(ProfileCard? opponent, int idx)
    {
        const string operation = "ToTheMoonManager.SetOpponentProfile:: ";
        if (DebugWrapper.CheckAssert(opponent != null, static () => operation + "input argument(otherPlayer) is null")
            || DebugWrapper.CheckAssert(idx >= 0 && idx < UserData.opponentsFrameList.Count, static () => operation + "idx out of range"))
            return ZelqResult.Failure;
        return opponent.SetData(UserData.opponentsAvatarList[idx], UserData.opponentsFrameList[idx]);
    }
}
