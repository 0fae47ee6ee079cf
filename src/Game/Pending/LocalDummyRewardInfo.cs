namespace Orbolo;

/// <summary>A prize of a race against simulated rivals.</summary>
public readonly record struct LocalDummyRewardInfo(string rewardId, int count);
