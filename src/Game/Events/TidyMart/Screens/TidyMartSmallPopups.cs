/*
 * Defines the event's small popups, each made by a shared builder from the event's look and its
 * own texts. The popup for spent gloves closes itself by its class name and hands back a bool,
 * which is how its opener learns the player's choice. The other two leave their behaviour to their
 * base classes.
 */
namespace Orbolo.TidyMart;

/// <summary>The gloves are spent. It closes with true when the player goes to earn more.</summary>
public class TidyMartNoTokenPopup : BasePopupHandler
{
    /// <summary>
    /// Hands back false, so that leaving is told apart from the true of OnClickPlay.
    /// </summary>
    public override void OnClickClose() => Scene.CloseByNamePopup(nameof(TidyMartNoTokenPopup), false);

    [Template(nameof(TidyMartNoTokenPopup))]
    static GameObject Build() => EventFrame.Start<TidyMartNoTokenPopup>(
        TidyMartPopup.Look with { Title = "No Gloves Left!", Hero = "mart_glove" },
        "Clear levels to earn gloves!",
        (popup, start) =>
        {
            start.Timer(nameof(TimerKeys.TidyMart));
            start.Button.OnClick(popup.OnClickPlay);
            start.Info().OnClick(popup.OnClickInfo);
            start.TakeClose().OnClick(popup.OnClickClose);
        });

    void OnClickPlay() => Scene.CloseByNamePopup(nameof(TidyMartNoTokenPopup), true);

    /// <summary>
    /// Shows the rules without closing this popup, so its answer is still open afterwards.
    /// </summary>
    void OnClickInfo() => Scene.ShowPopup(nameof(TidyMartTutorialPopup));
}

/// <summary>Asks before the gloves of an ended round are given up.</summary>
public class TidyMartQuitConfirmPopup : TokenQuitPopup
{
    /// <summary>
    /// Read from the manager at each use, not kept, so the popup holds no round of its own.
    /// </summary>
    protected override TokenRoundManager Game => TidyMartManager.Instance;

    [Template(nameof(TidyMartQuitConfirmPopup))]
    static GameObject Build() => Build<TidyMartQuitConfirmPopup>(
        TidyMartPopup.Look with { Title = "Are you Sure?" },
        "You still have gloves to use! If you quit now, you'll lose them.",
        TidyMartPopup.GloveIcon);
}

/// <summary>The rules, behind the info buttons.</summary>
public class TidyMartTutorialPopup : SimpleTutorialPopup
{
    [Template(nameof(TidyMartTutorialPopup))]
    static GameObject Build() => EventFrame.Help<TidyMartTutorialPopup>(TidyMartPopup.Look,
    [
        new("mart_glove", "Clear levels to earn gloves!"),
        new("mart_three", "Place goods in empty slots to match 3 identical items!"),
        new("mart_chest_grand", "Complete the stages and win amazing rewards!"),
    ]);
}
