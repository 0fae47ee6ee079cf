/*
 * Shows three illustrated help steps and a button that opens the probability popup. Build makes
 * the layout once as a template, with a row of gifts and empty labels under the last step.
 * OnWillEnter writes the labels anew on each entry, so their text isn't fixed in the template.
 */
namespace Orbolo.LuckyBox;

/// <summary>The help, which leads on to the chances.</summary>
public class LuckyBoxTutorialPopup : SimpleTutorialPopup
{
    [Bound] internal Label[] streakDayLabels = null!;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        LuckyBoxLook.WriteDays(streakDayLabels);
        return ZelqResult.Success;
    }

    [Template(nameof(LuckyBoxTutorialPopup))]
    static GameObject Build() => EventFrame.Help<LuckyBoxTutorialPopup>(LuckyBoxLook.Look,
    [
        new(LuckyBoxLook.Gift(1), "Choose a gift box you want to open!"),
        new(LuckyBoxLook.Gift(2), "Open up to 4 boxes a day, one every 4 hours!"),
        new(LuckyBoxLook.Gift(3), "Come back tomorrow to claim bigger rewards!"),
    ], (popup, help) =>
    {
        help.Body.Button("Probability Disclosure", Tone.Blue, 420, 72).At(0, 146, ChildAlign.LowerCentre).OnClick(popup.OnClickProbability);
        popup.streakDayLabels = BuildDays(help.Steps[^1]);
    });

    /// <summary>The gifts of the three days, below the sentence about them.</summary>
    static Label[] BuildDays(EventHelp.Step step)
    {
        const float rise = 64, pitch = 118;
        var middle = step.Text.Rect.AnchoredPosition.X;
        // Lifts the sentence to make room for the gifts at -38 and the labels at -98, and keeps
        // its x, around which they are centred.
        step.Text.At(middle, rise);
        return
        [
            .. Enumerable.Range(1, LuckyBoxManager.MAX_STAGE).Select(day =>
            {
                // Day 2 falls on the middle, day 1 lies 118 to its left and day 3 118 to its
                // right.
                var x = middle + (day - 2) * pitch;
                step.Root.Icon(LuckyBoxLook.Gift(day), 84).At(x, -38);
                return step.Root.Words("", 26, LuckyBoxLook.Look.Key, pitch).At(x, -98);
            }),
        ];
    }

    void OnClickProbability() => Scene.ShowPopup(nameof(LuckyBoxProbabilityPopup));
}
