/*
 * Builds a help popup from pairs of picture and text, in the order listed, and leaves the rest to
 * SimpleTutorialPopup except the blocker, which it turns off.
 */
namespace Orbolo;

/// <summary>How the pass works.</summary>
public class SeasonPassTutorialPopup : SimpleTutorialPopup
{
    public override bool UseBlocker => false;

    [Template(nameof(SeasonPassTutorialPopup))]
    static GameObject Build() => EventFrame.Help<SeasonPassTutorialPopup>(SeasonPassLook.Look,
    [
        new("pass_key", "Clear levels and collect keys for more rewards!"),
        new("obj_rewardbox_free_s", "Reach new tiers and claim their rewards!"),
        new("obj_rewardbox_purple_s", "Activate the Premium Pass for more and better rewards!"),
    ]);
}
