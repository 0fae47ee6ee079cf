/*
 * Explains the game in three illustrated steps on the shared help frame. Build lays out the steps
 * and keeps references to the parts that change with the season, which OnWillEnter then fills in.
 */
namespace Orbolo.Merge;

/// <summary>The rules, behind the info buttons.</summary>
public class MergeTutorialPopup : SimpleTutorialPopup
{
    [Bound] internal Image seedImage = null!, howItWorksImage = null!;
    [Bound] internal Label txtCollect = null!;
    [Bound] internal MergeTitle title = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        title.Apply(null);
        // A season without its own sprite keeps the picture that is already there.
        seedImage.Sprite = MergeSeasonInfo.SeedSprite ?? seedImage.Sprite;
        txtCollect.Write("Collect {0}!", MergeKit.Seeds);
        howItWorksImage.Sprite = MergeSeasonInfo.HowItWorksSprite ?? howItWorksImage.Sprite;
        return ZelqResult.Success;
    }

    [Template(nameof(MergeTutorialPopup))]
    static GameObject Build() => EventFrame.Help<MergeTutorialPopup>(MergeLooks.Look,
    [
        new(MergeLooks.Look.Hero, ""),
        new("merge_how", "Merge identical items to create a higher level item!"),
        new("obj_rewardbox_green_s", "Find new items and win amazing rewards!"),
    ], (popup, help) =>
    {
        help.Title.Off();
        popup.title = MergeTitle.Build(help.Body).FromTop(0, 110);
        // The first entry of PopsIn is replaced by the new title, as the frame's title has just
        // been switched off.
        help.PopsIn[0] = popup.title.gameObject.rect;
        // The indices follow the order of the steps above: 0 is the seeds and 1 the merging.
        // Moving a step means changing them too.
        popup.seedImage = help.Steps[0].Picture!;
        popup.txtCollect = help.Steps[0].Text;
        popup.howItWorksImage = help.Steps[1].Picture!;
    });
}
