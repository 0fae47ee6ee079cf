namespace Orbolo;

// What automatic play adds to the aim solver's search: sparks that a shot would set free, and shots that pop anything at all.
partial class PuzzleCtrl
{
    [FailureValue(0)]
    public static int GetExistingCsbCount(BubbleHandler? slot) => (BubbleType?)slot.Live()?.bubbleInfo?.t switch
    {
        BubbleType.ColorSparkBall1 => 1,
        BubbleType.ColorSparkBall2 => 2,
        BubbleType.ColorSparkBall3 => 3,
        _ => 0,
    };

    /// <summary>The colours that the launcher may get.</summary>
    public List<int> CheckShooterColors() =>
        keyLockController.IsExistKeyLock
        ? grid.GetColorsForKeyLockLevel(calculateColorLineCount)
        : grid.GetRemainColor(calculateColorLineCount);

    public Vector3 FindBestDirectionWithCsb(out bool success, out float score)
    {
        var sparks = GetExistingCsbCount(shooter);
        if (sparks == 0)
            return Glimmet.FindBestDirection(out success, out score);

        var samples = new List<(Vector3 Direction, Cell Landing, float Score)>();
        var direction = Listen((way, reached) => samples.Add((way, parkingStateInfo.destPoint, reached)), out success, out score);
        return success && samples.Count > 0 && TryPreferSparks(samples, sparks, ref score, out var better) ? better : direction;
    }

    /// <summary>Searches, and tells about each direction that is looked at. The landing cell is then that of the direction.</summary>
    [NonTryCatchable]
    static Vector3 Listen(Action<Vector3, float> onSample, out bool success, out float score)
    {
        Glimmet.OnFindSampleDirection += onSample;
        try
        {
            return Glimmet.FindBestDirection(out success, out score);
        }
        finally
        {
            Glimmet.OnFindSampleDirection -= onSample;
        }
    }

    /// <summary>Each spark that a landing sets free counts like a match.</summary>
    bool TryPreferSparks(List<(Vector3 Direction, Cell Landing, float Score)> samples, int sparks, ref float score, out Vector3 direction)
    {
        var bonus = sparks * GlimmetConfiguration.Instance!.priorityTable[shooter!.bubbleInfo.t].matchScoreByLife[0];
        var best = float.MinValue;
        var ties = new List<Vector3>();
        foreach (var (way, landing, reached) in samples)
        {
            var value = IsCsbTriggeredAt(landing, shooter) ? reached + bonus : reached;
            if (value > best)
            {
                ties.Clear();
                best = value;
            }
            else if (!value.Approximately(best))
                continue;
            ties.Add(way);
        }
        score = best;
        direction = ties[Rng.Range(0, ties.Count)];
        return true;
    }

    /// <param name="canPop">Some direction pops something.</param>
    /// <param name="pairSamples">Gets every direction that was looked at, where it lands, and where a lightning would strike.</param>
    public Vector3 FindBestDirectionCheckingPop(out bool success, out float score,
        out bool canPop, List<(Vector3 Direction, Cell Landing, Cell Center)>? pairSamples)
    {
        var hasSparks = GetExistingCsbCount(shooter) > 0;
        var found = false;
        void OnSample(Vector3 direction, float reached)
        {
            var landing = parkingStateInfo.destPoint;
            pairSamples?.Add((direction, landing, grid.lightningPoint == (-1, -1) ? landing : grid.lightningPoint));
            found = found || GetLandingMatchAreaPreview(landing, shooter!).Count > 0 || hasSparks && IsCsbTriggeredAt(landing, shooter!);
        }

        Glimmet.OnFindSampleDirection += OnSample;
        try
        {
            return FindBestDirectionWithCsb(out success, out score);
        }
        finally
        {
            Glimmet.OnFindSampleDirection -= OnSample;
            canPop = found;
        }
    }
}
