/*
 * Lists one stage's rewards as a column of rows, one for each entry that isn't null. Render
 * destroys the rows it made before and creates new ones from two templates, which BuildItem
 * assembles with either one or three reward cells. Each row then fills itself in SetData, where
 * cells without a reward are hidden, so the template sets how many rewards a row can show.
 */
namespace Orbolo.LuckyBox;

/// <summary>The column of one stage's rewards with their chances.</summary>
public class LuckyBoxStageView : Component
{
    const string EntryTemplate = "LuckyBoxStageItem", JackpotTemplate = "LuckyBoxStageItem_Jackpot";
    const float Pitch = 86;

    [Bound] internal Transform itemContainer = null!;

    internal readonly List<LuckyBoxStageItem> spawnedItems = [];

    public ZelqResult Render(IEnumerable<LuckyBoxRewardEntry?>? table)
    {
        foreach (var item in spawnedItems)
            Destroy(item.gameObject);
        spawnedItems.Clear();
        foreach (var entry in (table ?? []).OfType<LuckyBoxRewardEntry>())
        {
            // The entry's own reward count picks the template: none or one gives the single cell,
            // two or more the row with three.
            var item = Templates.Get(entry.Rewards.Length > 1 ? JackpotTemplate : EntryTemplate)!.Create<LuckyBoxStageItem>(itemContainer);
            // The row joins the list only afterwards, so Count is still its index and the offsets
            // run 51, 137, 223.
            item.FromTop(0, 8 + Pitch * (spawnedItems.Count + .5f)).SetData(entry);
            spawnedItems.Add(item);
        }
        return ZelqResult.Success;
    }

    internal static LuckyBoxStageView Build(Component parent)
    {
        var view = parent.Well(196, 790).Add<LuckyBoxStageView>();
        view.itemContainer = view.transform;
        return view;
    }

    [Template(EntryTemplate)]
    static GameObject BuildEntry() => BuildItem(EntryTemplate, "card", .7f, [new(0, 0)]);

    [Template(JackpotTemplate)]
    static GameObject BuildJackpot() => BuildItem(JackpotTemplate, "card_honey", .44f, [new(-34, 0), new(2, 0), new(38, 0)]);

    static GameObject BuildItem(string name, string card, float scale, Vector2[] places)
    {
        var item = GameObject.Rect(name).rect.Sized(184, 82).Add<LuckyBoxStageItem>();
        item.Box(card, 184, 82);
        // Every cell is shifted by -34 and 3, so the three places of the jackpot row end up at x
        // -68, -32 and 4.
        item.rewardDrawers = [.. places.Select(place => item.RewardCell().At(place.X - 34, place.Y + 3).Scaled(scale))];
        item.percentText = item.Label("", new(25, Pal.Ink), 62).At(54, 3);
        return item.gameObject;
    }
}

/// <summary>One entry of a stage's table.</summary>
public class LuckyBoxStageItem : Component
{
    [Bound] internal RewardDrawer[] rewardDrawers = null!;
    [Bound] internal Label percentText = null!;

    public ZelqResult SetData(LuckyBoxRewardEntry? entry)
    {
        if (entry is null)
            return ZelqResult.Failure;
        var rewards = CollectionRewardGate.Resolve(entry.Rewards) ?? [];
        // Two rewards in a three-cell row leave the third cell switched off; rewards beyond the
        // last cell aren't drawn.
        foreach (var (index, drawer) in rewardDrawers.Index())
        {
            drawer.gameObject.SetActive(index < rewards.Count);
            if (index < rewards.Count)
                drawer.DrawNewReward(rewards[index]);
        }
        percentText.Text = $"{entry.Weight}%";
        return ZelqResult.Success;
    }
}
