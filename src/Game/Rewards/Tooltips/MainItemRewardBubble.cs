/*
 * Takes one reward out of the list and draws it enlarged in a row of its own, leaving the others
 * to the base bubble. Show stores the id first, because the base Show it then calls ends up in
 * DrawRewards, where the id is looked up. The id stays stored, so a later call to the base Show,
 * which takes no id, still uses the last one.
 */
namespace Orbolo;

/// <summary>A reward tooltip in which one reward stands large before the others.</summary>
public class MainItemRewardBubble : RewardBubble
{
    /// <summary>
    /// The floor that ApplyMainScale puts under mainScale, so that a scale of zero or less doesn't
    /// collapse or mirror the reward.
    /// </summary>
    const float SmallestScale = .01f;

    [Bound(Optional = true)] internal GameObject? mainRoot;
    [Bound(Optional = true)] internal RewardDrawerHolder? mainHolder;
    [Bound(Optional = true)] internal GameObject? mainPlus;
    [Bound(Optional = true)] internal RectTransform? mainScaleRoot;
    internal float mainScale = 1.6f;
    internal int restRowMax = 3;

    string? mainItemId;

    public float MainScale
    {
        get => mainScale;
        set
        {
            mainScale = value;
            ApplyMainScale();
        }
    }

    /// <summary>
    /// With the default of 3, three remaining rewards stay in one row and four make two rows of
    /// two. A setting of zero or less counts as 1.
    /// </summary>
    protected override int RowMax => Math.Max(1, restRowMax);

    public ZelqResult Show(IReadOnlyList<RewardInfo>? rewardInfos, string? mainItemId)
    {
        this.mainItemId = mainItemId;
        return Show(rewardInfos, packInfo: true);
    }

    protected override void DrawRewards(IReadOnlyList<RewardInfo>? rewardInfos)
    {
        // A new list, because the main reward is removed from it below and the caller's must stay
        // whole.
        List<RewardInfo> rest = [.. rewardInfos ?? []];
        var main = string.IsNullOrEmpty(mainItemId) ? null : rest.Find(reward => reward?.ItemId == mainItemId);
        mainRoot.Live()?.SetActive(main is not null);
        if (main is not null)
        {
            mainHolder.Live()?.gameObject.SetActive(true);
            DrawRow(mainHolder, [main]);
            ApplyMainScale();
            // Only one entry goes, so a second reward with the same id is drawn among the others.
            rest.Remove(main);
            mainPlus.Live()?.SetActive(rest.Count > 0);
        }
        base.DrawRewards(rest);
    }

    void ApplyMainScale() => mainScaleRoot.Live()?.LocalScale = new(Math.Max(mainScale, SmallestScale));

    [Template(nameof(MainItemRewardBubble))]
    static GameObject BuildWithMain()
    {
        var bubble = GameObject.Rect(nameof(MainItemRewardBubble)).Add<MainItemRewardBubble>();
        var box = bubble.BuildBox();
        // Read before the main row is added, while the column of rows is still the last child.
        var rows = box.transform.Children[^1];
        var main = box.Row(0, 100, 100).Named("Main");
        main.CountsScale = true;
        bubble.mainHolder = BuildRow(main, 1).Holder;
        bubble.mainScaleRoot = (RectTransform)bubble.mainHolder.transform;
        bubble.mainRoot = main.gameObject;
        bubble.mainPlus = PlusSign(main).gameObject;
        // Moves the column behind the main row, which was added after it, so that the main reward
        // comes first in the box.
        rows.SetAsLastSibling();
        return bubble.gameObject;
    }
}
