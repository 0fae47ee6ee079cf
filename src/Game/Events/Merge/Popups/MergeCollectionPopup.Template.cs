/*
 * Lays out the collection popup and binds its parts to the popup's fields: an overall goal with
 * gauge and prize on top, then two sets with a title, a prize and a grid of slots each. The sets
 * share the helpers below and differ in slot count, columns and height on the page.
 */
namespace Orbolo.Merge;

public partial class MergeCollectionPopup
{
    const int Columns = 4, FowlColumns = 3;
    const float EntrySize = 108, EntryGap = 14;

    [Template(nameof(MergeCollectionPopup))]
    static GameObject Build() => PopupFrame.Build<MergeCollectionPopup>("Collections", new(620, 1040), (popup, body) =>
    {
        var goal = body.Well(550, 116).FromTop(0, 126);
        popup.collectionIcon = goal.Picture("merge_book").At(-220, 0);
        popup.progressGauge = goal.PartGauge(330, Tone.Yellow, 40).At(-6, 0);
        popup.txtProgress = goal.Words("", 26, KeyColour.Honey, 200).At(-6, 1);
        (popup.completeRewardDrawer, popup.completeRewardClaimedMark) = Prize(goal.Rect("Prize").At(216, 0));

        popup.txtSetTitleA = SetTitle(body, 232);
        (popup.setRewardDrawerA, popup.setRewardClaimedMarkA) = Prize(body.Rect("Prize").FromTop(226, 228).Scaled(.74f));
        popup.slotsA = Entries(body, MergeConfig.MaxTierA, Columns, top: 278);
        popup.txtSetTitleB = SetTitle(body, 696);
        (popup.setRewardDrawerB, popup.setRewardClaimedMarkB) = Prize(body.Rect("Prize").FromTop(226, 692).Scaled(.74f));
        popup.slotsB = Entries(body, MergeConfig.MaxTierB, FowlColumns, top: 742);

        // Two levels above the body, so effects, coin bar and tutorial area are not children of
        // the content area.
        var root = body.Parent!.Parent!;
        popup.effectRoot = root.Rect("Effects").Fill();
        popup.coins = MergeCoinBar.Build(root);
        popup.hintArea = MergeTutorialArea.Build(root);
    }, Tone.Green);

    static Label SetTitle(RectTransform body, float y) => body.Label("", TextLook.Heading, 420).FromTop(-52, y).Aligned(TextAlign.Left);

    /// <summary>
    /// The mark starts hidden and is returned with its cell, so the popup can show it later.
    /// </summary>
    static (RewardDrawer Cell, GameObject ClaimedMark) Prize(RectTransform place) =>
        (place.RewardCell(), place.Icon("seal_chosen", 72).Off().gameObject);

    static MergeCollectionSlotView[] Entries(RectTransform body, int count, int columns, float top)
    {
        // Integer division counts full rows only. Twelve entries in four columns would give 3 *
        // (108 + 14) = 366.
        var height = count / columns * (EntrySize + EntryGap);
        // FromTop is given the grid's middle, hence half the height: a top of 278 and a height of
        // 366 give 461.
        var grid = body.Grid(columns, EntrySize + 10, EntrySize, EntryGap, 550, height).FromTop(0, top + height / 2);
        return [.. Enumerable.Range(0, count).Select(_ => MergeCollectionSlotView.Build(grid))];
    }
}
