/*
 * Fills a row of reward cells for a list of rewards. DrawDrawers resolves the list through
 * CollectionRewardGate, sorts it with ItemIdComparer, lets AddCells copy cells until there are
 * enough, hides the surplus and then draws reward by reward in cell order. The found cells stay in
 * one cached list, which AddCells extends, so that list and not the hierarchy decides which cells
 * are drawn.
 */
namespace Orbolo;

/// <summary>A row of rewards in their usual order. It copies its first cell when it needs more: <c>parent.RewardRow()</c>.</summary>
public class RewardDrawerHolder : Component
{
    public static readonly ItemIdComparer RewardInfoComparer = new();

    [Bound] internal Transform drawerRoot = null!;

    /// <summary>Copied between the cells that are added.</summary>
    [Bound(Optional = true)] internal GameObject? plusIcon;

    /// <summary>
    /// Null until first use. The search under drawerRoot runs once; AddCells has to append its
    /// copies here, because they would otherwise never be drawn.
    /// </summary>
    List<RewardDrawer>? rewardDrawers;

    /// <summary>
    /// Hidden cells are included, since a shorter draw switches cells off and a longer one later
    /// needs them again.
    /// </summary>
    public List<RewardDrawer> RewardDrawers => rewardDrawers ??= drawerRoot.AllInChildren<RewardDrawer>(includeInactive: true);

    public List<RewardDrawer> GetDrawers() => RewardDrawers;

    /// <param name="iconScales">By item id; only for the older look.</param>
    /// <param name="useNewDrawer">The large pictures, as nearly all screens show them.</param>
    public ZelqResult DrawDrawers(
        IReadOnlyList<RewardInfo>? infos, bool setNativeSize = false, bool glow = false,
        IReadOnlyDictionary<string, float>? iconScales = null, bool useNewDrawer = false, bool shortNameDeco = false)
    {
        if (DebugWrapper.CheckAssert(infos is { Count: > 0 }, static () => "Reward info list must not be null or empty."))
            return ZelqResult.Failure;

        // The count is taken after Resolve, so cells are made for the resolved list and not for
        // the one passed in.
        var rewards = InDisplayOrder(CollectionRewardGate.Resolve(infos));
        if (RewardDrawers.Count < rewards.Count)
            AddCells(rewards.Count);
        // Cells left over from a longer draw are switched off, not destroyed: with five cells and
        // three rewards, the last two go dark and can be used again.
        for (var i = 0; i < RewardDrawers.Count; i++)
            RewardDrawers[i].gameObject.SetActive(i < rewards.Count);

        foreach (var (cell, reward) in RewardDrawers.Zip(rewards))
        {
            // Only the older look uses setNativeSize and iconScales. Its scale is -1 both when
            // there is no dictionary and when the dictionary lacks the item.
            if (useNewDrawer)
                cell.DrawNewReward(reward, glow, shortNameDeco: shortNameDeco);
            else
                cell.DrawReward(reward, setNativeSize, glow, iconScales?.GetValueOrDefault(reward.ItemId, -1) ?? -1);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// The sort is stable, so rewards of equal rank, such as two unknown items, keep the order in
    /// which they came.
    /// </summary>
    [NonTryCatchable]
    public static List<RewardInfo> InDisplayOrder(IEnumerable<RewardInfo> rewards) =>
        [.. rewards.OrderBy(static reward => reward.ItemId, RewardInfoComparer)];

    [NonTryCatchable]
    void AddCells(int wanted)
    {
        // The row can't build a cell from nothing: both an empty root and one without any
        // RewardDrawer throw here instead of drawing an empty row.
        if (drawerRoot.ChildCount == 0)
            throw new InvalidOperationException("At least one child object must be placed under drawerRoot.");
        var template = drawerRoot.Children.FirstOrDefault(static child => child.GetInChildren<RewardDrawer>(includeInactive: true) != null)
            .Live()
            ?? throw new InvalidOperationException("At least one child with a RewardDrawer must be placed under drawerRoot.");
        // Done before the first copy, so that each copy is taken from the template in its released
        // state.
        template.GetInChildren<RewardDrawer>(includeInactive: true)!.ReleaseProfileViews();

        // Numbers continue from the cells already there. With one cell and three wanted, this adds
        // Item02, a plus icon and Item03; no plus follows the last one.
        for (var number = RewardDrawers.Count + 1; number <= wanted; number++)
        {
            var copy = template.gameObject.Copy(drawerRoot);
            copy.Name = $"Item{number:D2}";
            copy.transform.LocalScale = Vector3.One;
            if (copy.GetInChildren<RewardDrawer>(includeInactive: true).Live() is not { } cell)
            {
                DebugWrapper.LogError("The first child of drawerRoot has no RewardDrawer.");
                return;
            }
            RewardDrawers.Add(cell);
            if (number < wanted)
                plusIcon.Live()?.Copy(drawerRoot).SetActive(true);
        }
    }

    /// <summary>The order in which items are shown. What it doesn't know comes last.</summary>
    public sealed class ItemIdComparer : IComparer<string?>
    {
        /// <summary>
        /// Ranks after the table. Its 67 entries take 0 to 66, so it can grow to 90 entries before
        /// one shares a rank with the first emblem.
        /// </summary>
        const int FirstEmblem = 90, FirstPack = 100;

        /// <summary>
        /// The position in this table is the rank, so inserting an entry moves all later ones back
        /// by one.
        /// </summary>
        static readonly string[] items =
        [
            "coin", "inf_magicbomb", "inf_waterballoon", "inf_tripleswap", "fire", "rainbow", "lightning", "beam", "magicbomb",
            "waterballoon", "tripleswap", "frame_gold", "frame_spring", "frame_western", "frame_4thofjuly", "frame_summer",
            "frame_music", "frame_arcade", "frame_halloween", "frame_thanksgiving", "frame_christmas", "frame_valentine",
            "frame_patrick", "frame_easter", "frame_starlight", "frame_halloween2", "frame_thanksgiving2", "frame_christmas2",
            "avatar_christmas", "frame_newyear", "avatar_newyear", "frame_valentine1", "avatar_valentine1", "frame_patrick1",
            "avatar_patrick1", "frame_easter1", "avatar_easter1", "frame_spring1", "avatar_spring1", "frame_milestone10000",
            "pickaxe", "frame_western1", "avatar_western1", "doubleTicket", "frame_4thofjuly1", "avatar_4thofjuly", "frame_summer1",
            "avatar_summer1", "glove", "passKey", "frame_music1", "avatar_music1", "frame_football", "avatar_football",
            "frame_champions", "frame_halloween2026_1", "frame_halloween2026_2", "avatar_halloween2026_1", "energyball",
            "frame_ancientpulse1", "seed", "namedeco_journey1", "namedeco_holiday1", "frame_ancientpulse2",
            "frame_thanksgiving2026_1", "frame_thanksgiving2026_2", "avatar_thanksgiving2026_1",
        ];

        readonly Dictionary<string, int> itemDrawOrder = [];

        public ItemIdComparer()
        {
            for (var i = 0; i < items.Length; i++)
                itemDrawOrder[items[i]] = i;
            // Both ids share one rank, 4, so neither is put before the other.
            itemDrawOrder["bomb"] = itemDrawOrder["fire"];
            itemDrawOrder[CollectionEmblemItem.ItemIdOf(CollectionEmblemGrade.Gold)] = FirstEmblem;
            itemDrawOrder[CollectionEmblemItem.ItemIdOf(CollectionEmblemGrade.Diamond)] = FirstEmblem + 1;
            // Packs follow in the numeric order of their grades, so renumbering the enum would
            // also change the display order.
            foreach (var grade in Enum.GetValues<CollectionPackGrade>())
                itemDrawOrder[CollectionPackItem.ItemIdOf(grade)] = FirstPack + (int)grade;
        }

        public int Compare(string? x, string? y) => OrderOf(x).CompareTo(OrderOf(y));

        /// <summary>
        /// Null and unknown ids get the largest rank, so they end up behind the packs.
        /// </summary>
        public int OrderOf(string? itemId) => itemId is not null && itemDrawOrder.TryGetValue(itemId, out var order) ? order : int.MaxValue;
    }
}
