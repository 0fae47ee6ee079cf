/*
 * Takes the first band that fits the player's rank and the rival's kind, measures the player's gap
 * in points, and returns the factor of the first step that covers it.
 */
namespace Orbolo;

/// <summary>The factor by which a rival's pace bends, by the player's rank and his distance from the tenth place.</summary>
[NonTryCatchable]
public static class RubberBandResolver
{
    public static float Resolve(
        RubberBandConfig? cfg, DummyType dummyType, int playerRank, int playerScore, int rank10Score, int rank11Score, bool offline)
    {
        foreach (var band in cfg?.bands ?? [])
        {
            if (band is null || playerRank < band.rankMinInclusive || playerRank > band.rankMaxInclusive || !band.Matches(dummyType))
                continue;
            var gap = ReferenceGap(band.reference, playerScore, rank10Score, rank11Score);
            foreach (var step in band.steps ?? [])
                if (step.Covers(gap))
                    return offline ? step.offline : step.online;
            // Later bands aren't tried once one has fitted, even if none of its steps covers the
            // gap; the factor is then 1.
            break;
        }
        return 1;
    }

    /// <summary>
    /// A player at 500 with the tenth at 620 has a gap of 120; past the tenth it turns negative.
    /// </summary>
    static int ReferenceGap(RubberRef reference, int playerScore, int rank10Score, int rank11Score) => reference switch
    {
        RubberRef.BehindRank10 => rank10Score - playerScore,
        RubberRef.AheadOfRank11 => playerScore - rank11Score,
        _ => 0,
    };
}
