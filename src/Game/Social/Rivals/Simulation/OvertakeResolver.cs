namespace Orbolo;

/// <summary>A rival whose gain in a slot would carry it past the player.</summary>
[NonTryCatchable]
public class OvertakeCandidate
{
    public int dummyId, preScore, delta;
    public bool blocked, active;

    /// <summary>The part of its gain that it needs to reach the player.</summary>
    public double CrossingKey(int playerScore) => delta < 1 ? double.MaxValue : (double)(playerScore - preScore) / delta;
}

[NonTryCatchable]
public static class OvertakeResolver
{
    /// <summary>Lets those pass who reach the player first. The others gain nothing in this slot.</summary>
    public static void Apply(List<OvertakeCandidate>? candidates, int allowed, int playerScore)
    {
        if (candidates is null || allowed >= candidates.Count)
            return;
        candidates.Sort((a, b) => a.CrossingKey(playerScore).CompareTo(b.CrossingKey(playerScore)) is not 0 and var order
            ? order
            : a.dummyId - b.dummyId);
        for (var i = Math.Max(0, allowed); i < candidates.Count; i++)
            candidates[i].blocked = true;
    }
}
