/*
 * Runs the base class's pointing tutorial, and on request mirrors the hand that points.
 */
namespace Orbolo;

/// <summary>Points at one button of the screen below.</summary>
public class SeasonPassPlayTutorialPopup : PlayTutorialPopup
{
    public new class Param : PlayTutorialPopup.Param
    {
        public bool tutorialIndicatorFlipX;
    }

    public override string CloseName => nameof(SeasonPassPlayTutorialPopup);

    public override ZelqResult OnWillEnter(object? param)
    {
        // This is the nested Param, so a plain PlayTutorialPopup.Param is refused.
        if (param is not Param pointing)
            return Refuse(ZelqResult.Success);
        var result = base.OnWillEnter(param);
        // Done after the base call, and skipped if the button is gone.
        if (pointing.tutorialIndicatorFlipX)
            pointing.btn.Live()?.SetHandScale(-1);
        return result;
    }

    [Template(nameof(SeasonPassPlayTutorialPopup))]
    static GameObject Build() => TutorialTemplates.Pointing<SeasonPassPlayTutorialPopup>();
}
