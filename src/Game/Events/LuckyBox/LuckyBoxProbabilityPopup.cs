/*
 * Shows the reward tables of the three stages side by side. Build makes three captions and three
 * views, and each entry into the popup fills them anew, one view per stage.
 */
namespace Orbolo.LuckyBox;

/// <summary>Every reward of the three stages with its chance.</summary>
public class LuckyBoxProbabilityPopup : BasePopupHandler
{
    [Bound] internal Label[] streakDayLabels = null!;
    [Bound] internal LuckyBoxStageView[] stageViews = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        LuckyBoxLook.WriteDays(streakDayLabels);
        RenderStages();
        return ZelqResult.Success;
    }

    void RenderStages()
    {
        // Views run from 0 and stages from 1. The tables come from GetTable, so live-ops rewards
        // show here as well.
        foreach (var (index, view) in stageViews.Index())
            view.Render(LuckyBoxReward.GetTable(index + 1));
    }

    [Template(nameof(LuckyBoxProbabilityPopup))]
    static GameObject Build() => PopupFrame.Build<LuckyBoxProbabilityPopup>("Probability Disclosure", new(680, 1040), (popup, body) =>
    {
        // Captions and views share these positions, which keeps each caption above its own stage.
        float[] columns = [-204, 0, 204];
        popup.streakDayLabels = [.. columns.Select(x => body.Label("", TextLook.Heading, 180).FromTop(x, 134))];
        popup.stageViews = [.. columns.Select(x => LuckyBoxStageView.Build(body).FromTop(x, 570))];
    }, Tone.Purple);
}
