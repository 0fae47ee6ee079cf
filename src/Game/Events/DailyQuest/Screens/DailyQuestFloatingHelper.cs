/*
 * Turns the pending floats of DailyQuestManager into notices. ShowPending moves the due ones into
 * a queue, and a single RunAsync waits until no reward popup or pack is in the way, then shows
 * them in turn. The running flag keeps a second loop from starting, while the current one also
 * takes what is queued meanwhile.
 */
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>Slides down a copy of each mission that has become ready, one after another.</summary>
public static class DailyQuestFloatingHelper
{
    public const string FLOAT_TEMPLATE = "QuestSlotFloating", DIMD_NAME = "Dimd";
    const float SLIDE_TIME = .4f, HOLD_SEC = 1.5f, REST_Y = -40, HIDDEN_Y = 500;

    static readonly Queue<(int Slot, int Group)> queue = [];
    static bool running;

    public static void ShowPending(bool coinOnly)
    {
        // Takes either the coin missions or the others; the rest stay pending for a call with the
        // opposite value.
        var due = GetPendingFloats().Where(pair => IsCoinSlot(GetActiveSeasonSO(), pair.SlotIndex) == coinOnly).ToList();
        if (due.Count == 0)
            return;
        // Taken off the pending list first, so that another call can't queue the same notice
        // twice.
        RemovePendingFloats(due);
        due.ForEach(queue.Enqueue);
        if (!running)
            RunAsync().Forget();
    }

    /// <summary>
    /// An unknown slot or a null asset counts as not a coin mission.
    /// </summary>
    public static bool IsCoinSlot(DailyQuestSeasonSO? asset, int slotIndex) =>
        FindSlotDef(asset, slotIndex)?.missionType == DailyQuestType.EarnCoin;

    static GameObject? FindDimd(Transform bannerRoot) =>
        (bannerRoot.FindChild(DIMD_NAME).Live() ?? bannerRoot.Parent.Live()?.FindChild(DIMD_NAME)).Live()?.gameObject;

    [SkipExecTimeCheck]
    static async Task RunAsync()
    {
        var dimd = FindDimd(Scene.FloatingBannerParent);
        // Set before the first await, so a ShowPending right after this call already sees it.
        running = true;
        try
        {
            // A reward that completes a mission opens its page right after, and may bring packs: the notice would lie over their titles.
            await Wait.NextFrame();
            await Wait.Until(static () => Scene.CurrentPopup is not RewardChestNewPopup && !PopupUtility.IsClosingPopup
                && !CollectionPackPopups.IsPresenting && !CollectionPackInbox.IsWaitingToShow);
            dimd.Live()?.SetActive(true);
            while (queue.TryDequeue(out var next))
                await ShowOne(next.Slot, next.Group);
        }
        finally
        {
            // Cleared on failure too, or no later notice would start a loop.
            running = false;
            dimd.Live()?.SetActive(false);
        }
    }

    [SkipExecTimeCheck]
    static async Task ShowOne(int slotIndex, int groupIndex)
    {
        if (PoolWrapper.GetItem<DailyQuestTabItem>(FLOAT_TEMPLATE, Scene.FloatingBannerParent).Data.Live() is not { } item)
            return;
        item.SetFloatingView(slotIndex, groupIndex);
        // The pivot is the top edge: the item starts 500 above its anchor and comes to rest 40
        // below it.
        item.Scaled(1).Pivot(.5f, 1).At(0, HIDDEN_Y, ChildAlign.UpperCentre);
        // One notice takes .4 + 1.5 + .4 = 2.3 seconds.
        await Tween.Sequence().LinkTo(item).Unscaled()
            .Append(Tween.MoveAnchoredY(item, REST_Y, SLIDE_TIME).Ease(Ease.OutBack))
            .Call(item.PlayFloatingEffect)
            .Wait(HOLD_SEC)
            .Append(Tween.MoveAnchoredY(item, HIDDEN_Y, SLIDE_TIME).Ease(Ease.InBack));
        if (item != null)
            PoolWrapper.Abandon(item.gameObject);
    }
}
