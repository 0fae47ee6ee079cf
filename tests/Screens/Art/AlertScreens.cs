/*
 * Shows the device's own questions, with buttons, with links and with a date, each over an empty
 * page.
 */
namespace Orbolo.Screens;

/// <summary>What the device asks over the game.</summary>
static class AlertScreens
{
    [Screen("alert", Seconds = 1)]
    internal static void Alert() =>
        Ask(new(QuestionKind.Buttons, "Leave the game?", "Your level is kept, and you can go on with it later.", ["Leave", "Stay"], []));

    [Screen("alert-links", Seconds = 1)]
    internal static void Links() =>
        Ask(new(QuestionKind.Buttons, "Welcome!", "Please read how we look after your data before you start.", ["Agree"],
        [("Terms of service", "https://game.test/terms"), ("Privacy policy", "https://game.test/privacy")]));

    [Screen("alert-date", Seconds = 1)]
    internal static void Date() => Ask(new(QuestionKind.Date, "When were you born?", "", ["Done"], []));

    /// <summary>
    /// The page comes first, as the ground behind the question. Nobody answers here, so the result
    /// is let go with Forget instead of being awaited.
    /// </summary>
    static void Ask(Question question)
    {
        TextScreens.Page(TextScreens.Cream);
        new Desk().Ask(question).Forget();
    }
}
