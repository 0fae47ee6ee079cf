namespace Orbolo.AncientPulse.UI;

/// <summary>The motions and waits that the event's screens repeat.</summary>
[NonTryCatchable]
static class AncientPulseMotion
{
    /// <summary>Holds all input back, without a curtain, until it is disposed.</summary>
    internal static ScreenMultiLock LockInput() => new(enableCurtain: false);

    /// <summary>No time costs no frame.</summary>
    internal static async Task Pause(float seconds, CancellationToken alive)
    {
        if (seconds > 0)
            await Wait.Seconds(seconds, alive);
    }

    /// <summary>Grows beyond a scale and settles on it.</summary>
    internal static Tween Pop(Transform part, Vector3 scale, float overshoot, float popSeconds, float settleSeconds) =>
        Tween.Sequence().Id(part).LinkTo(part)
            .Append(Tween.Scale(part, scale * overshoot, popSeconds).Ease(Ease.OutQuad))
            .Append(Tween.Scale(part, scale, settleSeconds).Ease(Ease.InOutSine));

    /// <summary>Switches an effect on from its beginning.</summary>
    internal static void Replay(GameObject effect)
    {
        effect.SetActive(false);
        effect.SetActive(true);
    }

    /// <summary>Until the last of its particles has gone.</summary>
    internal static float SecondsOf(IEnumerable<Particles> systems, bool countsDelay = true) => systems
        .Select(system => ((countsDelay ? system.StartDelay : 0) + system.Duration + system.StartLife.Max) / SpeedOf(system))
        .DefaultIfEmpty().Max();

    internal static float SpeedOf(Particles system) => system.SimulationSpeed > 0 ? system.SimulationSpeed : 1;

    /// <summary>Draws something so many steps above a canvas.</summary>
    internal static Canvas Lift(GameObject part, Canvas above, int steps)
    {
        var canvas = part.GetOrAdd<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingLayer = above.SortingLayer;
        canvas.Order = above.Order + steps;
        return canvas;
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    internal static Vector3[] CornersOf(RectTransform rect)
    {
        var corners = new Vector3[4];
        rect.GetWorldCorners(corners);
        return corners;
    }
}
