/*
 * Jumps to stage 10 of two mini-games in turn and times how their boards are rebuilt. Measured
 * prepares each game's data before Open shows its popup, and Build then repeats the rebuilding on
 * that open popup.
 */
using Orbolo.TidyMart;

namespace Orbolo.Bench;

/// <summary>Building the largest boards of the mini-games.</summary>
sealed class MinigameFigures : Journey
{
    internal static void Print()
    {
        using var player = new MinigameFigures();
        player.Measured();
    }

    void Measured()
    {
        EngineLog.Output = null;
        Begin(new() { Level = 55, Date = "2027-03-13 12:00" });
        var mart = TidyMartManager.Instance;
        mart.UserData.tutorialCompleted = mart.UserData.stage3TutorialShown = true;
        mart.CheatJumpToStage(10, grantRewards: false);
        var shelves = Open<TidyMartPopup>();
        Measure.Print("Tidy Mart, building stage 10", Build(shelves.RebuildBoard), "ms");

        // Moves on to the days of the second game. The restart lets the game begin again at the
        // new time, and whatever pops up is dismissed.
        Pass(days: 3);
        Restart();
        Dismiss();
        var dig = GemDigManager.Instance;
        dig.UserData.tutorialCompleted = true;
        dig.CheatJumpToStage(10, grantRewards: false);
        Measure.Print("Gem Dig, building case 10", Build(Open<GemDigPopup>().RefreshBoard), "ms");
    }

    T Open<T>() where T : BasePopupHandler
    {
        Scene.CloseImmediate();
        Scene.ShowPopup(typeof(T).Name);
        Seconds(3);
        return Find<T>();
    }

    /// <summary>
    /// The median of 21 runs, each with the frame that follows the rebuilding. It comes in
    /// microseconds, so 4,000 become 4 ms.
    /// </summary>
    double Build(Action build) => Measure.Median(21, () =>
    {
        build();
        Frame();
    }) / 1000;
}
