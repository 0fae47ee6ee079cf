/*
 * Draws a card with the origin, level and item counts of one progress copy, and a badge if that
 * copy is recommended. Build creates the card and fills the bound fields; DrawProgress then writes
 * the data into them, so it needs a drawer that is already built.
 */
namespace Orbolo;

/// <summary>Shows one copy of the player's progress.</summary>
public class ProgressDrawer : Component
{
    internal const float Width = 272, Height = 470;

    [Bound] internal Label whereText = null!, levelText = null!;
    [Bound] internal ItemCountsHolder itemCountsHolder = null!;
    [Bound] internal GameObject recommendEffect = null!;

    public ZelqResult DrawProgress(SyncInProgressParameter param, bool isRecommend)
    {
        DrawWhere(param);
        DrawLevel(param.lastClearedLevelIndex);
        DrawItemTexts(param);
        DrawRecommend(isRecommend);
        return ZelqResult.Success;
    }

    void DrawWhere(SyncInProgressParameter param) => whereText.Write(param.GetWhereString());

    /// <summary>
    /// The number is shown as it comes, with nothing added: 12 reads "Lv. 12".
    /// </summary>
    void DrawLevel(int level) => levelText.Text = $"Lv. {level}";

    void DrawItemTexts(SyncInProgressParameter param) => itemCountsHolder.SetData(param.Counts);

    void DrawRecommend(bool isRecommend) => recommendEffect.SetActive(isRecommend);

    internal static ProgressDrawer Build(Component parent)
    {
        var card = parent.Card(Width, Height);
        var drawer = card.Add<ProgressDrawer>();
        // Starts switched off; DrawRecommend alone decides whether it shows, and switches it off
        // again when a card is redrawn without the recommendation.
        var mark = card.Box("card_mine", Width, Height).Named("Recommended").Off();
        // Moves the parent of what Pill returns, not the returned element itself.
        mark.Pill("Further along", Tone.Green).transform.Parent!.At(0, 0, ChildAlign.UpperCentre);
        drawer.recommendEffect = mark.gameObject;
        drawer.whereText = card.Label("", TextLook.Label with { Size = 26 }, Width - 32).At(0, 186);
        drawer.levelText = card.Label("", TextLook.Number with { Size = 48 }, Width - 32).At(0, 134);
        drawer.itemCountsHolder = card.Add<ItemCountsHolder>();
        string[] icons = ["coin", "icon_bomb", "icon_lightning", "icon_rainbow", "icon_beam"];
        foreach (var (row, icon) in icons.Index())
        {
            // Rows step down by 60 from 64, so the five icons stand at 64, 4, -56, -116 and -176.
            // A sixth would land at -236, beyond half the card's height of 470.
            var count = card.Rect("Count", 0, 0).At(0, 64 - row * 60).Add<ItemCountHandler>();
            count.iconTransform = count.Icon(icon, 50).At(-72, 0).transform;
            count.countText = count.Label("", TextLook.Heading with { Size = 30 }, 140).At(42, 0).Aligned(TextAlign.Left);
        }
        return drawer;
    }
}
