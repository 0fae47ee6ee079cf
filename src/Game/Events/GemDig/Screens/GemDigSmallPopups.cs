namespace Orbolo;

/// <summary>Asks before the pickaxes of an ended round are given up.</summary>
public class GemDigExitConfirmPopup : TokenQuitPopup
{
    protected override TokenRoundManager Game => GemDigManager.Instance;

    [Template(nameof(GemDigExitConfirmPopup))]
    static GameObject Build() => Build<GemDigExitConfirmPopup>(
        GemDigPopup.Look, "You still have pickaxes to use! If you quit now, you'll lose them.", GemDigPopup.PickaxeIcon);
}

/// <summary>The rules, behind the page's info button.</summary>
public class GemDigTutorialPopup : SimpleTutorialPopup
{
    [Template(nameof(GemDigTutorialPopup))]
    static GameObject Build() => EventFrame.Help<GemDigTutorialPopup>(GemDigPopup.Look,
    [
        new(GemDigPopup.PickaxeIcon, "Clear levels to earn pickaxes!"),
        new("dig_hero", "Use pickaxes to break the ice and find hidden treasures!"),
        new("dig_chest_grand", "Complete expedition cases and win amazing rewards!"),
    ]);
}
