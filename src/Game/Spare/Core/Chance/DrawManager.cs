/*
 * Draws a number below the sum of the weights and walks their running sum until it passes that
 * number.
 */
namespace ZelqModule.Utility;

/// <summary>Draws an index, each as likely as its weight says.</summary>
public static class DrawManager
{
    const int DefaultDrawIndex = 0;

    public static bool TryDrawIndex(IReadOnlyList<int>? drawRatios, out int drawIndex)
    {
        // Every failure leaves 0 here, which is also a valid index, so callers must look at the
        // returned bool.
        drawIndex = DefaultDrawIndex;
        if (drawRatios is null)
        {
            ZelqLogger.LogError("DrawManager.TryDrawIndexImpl : drawRatios is null");
            return false;
        }

        var totalRatio = drawRatios.Sum();
        if (totalRatio < 1)
        {
            ZelqLogger.LogError($"DrawManager.TryDrawIndexImpl : Total ratio is 0 or less. Can't draw. (totalRatio: {totalRatio})");
            return false;
        }

        var drawn = Rng.Range(0, totalRatio);
        var sum = 0;
        for (var i = 0; i < drawRatios.Count; i++)
        {
            // With weights 2, 0, 3, a draw of 1 gives index 0, and a draw of 2 passes over the
            // zero weight to index 2.
            sum += drawRatios[i];
            if (sum <= drawn)
                continue;
            drawIndex = i;
            return true;
        }

        ZelqLogger.LogError($"DrawManager.TryDrawIndexImpl : Invalid drawRatio : {drawn}");
        return false;
    }
}
