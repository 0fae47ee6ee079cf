/*
 * Builds the reward bubble's template: a column of text and reward row that fits itself to its
 * content, with body and tail drawn around it.
 */
namespace Orbolo;

public partial class TextBubbleWithRewardItem
{
    [Template(nameof(TextBubbleWithRewardItem))]
    static GameObject Build()
    {
        var bubble = GameObject.Rect(nameof(TextBubbleWithRewardItem)).Add<TextBubbleWithRewardItem>();
        // The pivot at the lower middle lets the column grow upwards from its tail.
        var column = bubble.Column(0, 300, 180).Named("Scale").Pivot(.5f, 0);
        column.Padding = new(16, 16, 10, 14);
        column.SetsWidths = column.SetsHeights = true;
        bubble.scaleRoot = column.transform;
        // Sizes the column by what its children prefer; ApplySize supplies the text's share
        // through messageLayout.
        bubble.bodyFitter = column.With<SizeFitter>(static fitter => fitter.Width = fitter.Height = Fit.Preferred);

        bubble.tailBg = column.Picture("tip_arrow").At(0, 1, ChildAlign.LowerCentre);
        bubble.bodyBg = column.Box("tip", 0, 0).Fill().Named("Body");
        // Tail and body are children of the column too, and would take up rows in it if the layout
        // counted them.
        bubble.tailBg.Add<LayoutElement>().IgnoresLayout = true;
        bubble.bodyBg.Add<LayoutElement>().IgnoresLayout = true;

        bubble.messageText = column.Label("", TextLook.Body with { Size = 24 }, 280, lines: 2);
        bubble.messageText.Margin = new(4, 4, 6, 6);
        bubble.messageLayout = bubble.messageText.Add<LayoutElement>();
        bubble.rewardHolder = column.RewardRow();
        bubble.rewardRoot = bubble.rewardHolder.gameObject;
        bubble.rewardFitter = bubble.rewardHolder.Get<SizeFitter>()!;
        return bubble.gameObject;
    }
}
