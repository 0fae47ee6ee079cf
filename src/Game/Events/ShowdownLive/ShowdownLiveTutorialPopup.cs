/*
 * Builds the three help steps of Showdown Live and puts a live row of multipliers into the second.
 * When the popup enters, the row is set to the current win streak before it appears, while its
 * animated parent is briefly active and at full scale.
 */
namespace Orbolo;

/// <summary>The help, whose row of multipliers stands on the player's own streak.</summary>
public class ShowdownLiveTutorialPopup : SequentialTutorialPopup
{
    [Bound(Optional = true)] internal ShowdownLiveMultiplierView? multiplierView;

    public override ZelqResult OnWillEnter(object? param)
    {
        var result = base.OnWillEnter(param);
        // A failed entry leaves the row untouched, and so does a help without one.
        if (!result.HasError() && multiplierView != null)
            PrepareMultiplierBeforeAppear(multiplierView);
        return result;
    }

    [Template(nameof(ShowdownLiveTutorialPopup))]
    static GameObject Build() => EventFrame.Help<ShowdownLiveTutorialPopup>(ShowdownLiveLook.Look.Event,
    [
        new("showdown_ball", "Win levels to collect Showdown Balls!"),
        new("showdown_ball_pink", "Every win in a row multiplies them. A loss starts you over!"),
        new("event_cup", "Finish in the top ten to win ranking rewards!"),
    ], (popup, help) =>
    {
        var step = help.Steps[1];
        step.Picture!.At(0, 22);
        // Kept on the popup, since OnWillEnter needs the same row later to set the streak.
        popup.multiplierView = ShowdownLiveMultiplierView.Build(step.Plate).Scaled(.5f).At(-14, -86);
    });

    /// <summary>The frame can only find its slot while the row has a size.</summary>
    void PrepareMultiplierBeforeAppear(ShowdownLiveMultiplierView row)
    {
        // Activity and scale are changed on the object that the frame animates, not on the row
        // inside it, and are therefore saved from there.
        var root = FindAnimateRoot(row.transform).Live() ?? row.transform;
        var wasActive = root.gameObject.ActiveSelf;
        var scale = root.LocalScale;
        try
        {
            // SetWinStreak must run between this line and the finally block: earlier the row may
            // have no size, later it may be hidden again.
            root.Scaled(1).gameObject.SetActive(true);
            row.SetWinStreak(ShowdownLiveManager.Instance.CurrentWinStreak, immediate: true);
        }
        finally
        {
            root.LocalScale = scale;
            root.gameObject.SetActive(wasActive);
        }
    }

    /// <summary>
    /// A target counts if it is the row or contains it; the first in the list wins.
    /// </summary>
    Transform? FindAnimateRoot(Transform row) =>
        animateTargetInfos.Select(info => info.target).FirstOrDefault(target => target != null && (row == target || row.IsInside(target)));
}
