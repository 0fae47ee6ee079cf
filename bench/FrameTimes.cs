/*
 * Collects the frame times of one player: Add files each under what stands on the screen, and
 * Print gives the totals and the ten slowest places.
 */
namespace Orbolo.Bench;

/// <summary>How long the game's own code took for the frames of a player, by what stood on the screen.</summary>
sealed class FrameTimes(string player)
{
    const double Budget = 8;

    readonly Dictionary<string, double> slowest = [];
    int frames, slowFrames;

    /// <summary>
    /// Needs at least one Add before it, as Max throws on an empty sequence.
    /// </summary>
    internal double Slowest => slowest.Values.Max();

    internal void Add(double milliseconds)
    {
        // The order decides: a change of pages hides the popup, and a popup hides its page.
        var place = Scene.IsChanging ? "a change of pages" : Scene.CurrentPopup.Live()?.GetName() ?? Scene.CurrentSceneName ?? "no page";
        FrameCauses.Asked?.End(place, milliseconds);
        slowest[place] = Math.Max(slowest.GetValueOrDefault(place), milliseconds);
        frames++;
        slowFrames += milliseconds > Budget ? 1 : 0;
    }

    internal void Print()
    {
        Measure.Print($"{player}, frames", frames, "");
        Measure.Print($"{player}, frames over {Budget} ms", slowFrames, "");
        foreach (var (place, milliseconds) in slowest.OrderByDescending(static frame => frame.Value).Take(10))
            Measure.Print($"{player}, slowest frame of {place}", milliseconds, "ms");
    }
}
