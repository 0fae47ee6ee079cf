using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>Slides down a copy of each mission that has become ready, one after another.</summary>
public static class DailyQuestFloatingHelper
{
    const float SLIDE_TIME = .4f, HOLD_SEC = 1.5f, REST_Y = -40, HIDDEN_Y = 500;

    static readonly Queue<(int Slot, int Group)> queue = [];
    static bool running;

    public static void ShowPending(bool coinOnly)
    {
        var due = GetPendingFloats()
            .Where(pair => FindSlotDef(GetActiveSeasonSO(), pair.SlotIndex)?.missionType == DailyQuestType.EarnCoin == coinOnly).ToList();
        RemovePendingFloats(due);
        due.ForEach(queue.Enqueue);
        if (!running)
            RunAsync().Forget();
    }

    [SkipExecTimeCheck]
    static async Task RunAsync()
    {
        running = true;
        while (queue.TryDequeue(out var next))
            await ShowOne(next.Slot, next.Group);
        running = false;
    }

    [SkipExecTimeCheck]
    static async Task ShowOne(int slotIndex, int groupIndex)
    {
        var item = DailyQuestTabItem.Build(Scene.FloatingBannerParent).Pivot(.5f, 1).At(0, HIDDEN_Y, ChildAlign.UpperCentre);
        item.Show(slotIndex, groupIndex, isFloating: true);
        await Tween.Sequence().LinkTo(item).Unscaled()
            .Append(Tween.MoveAnchoredY(item, REST_Y, SLIDE_TIME).Ease(Ease.OutBack))
            .Wait(HOLD_SEC)
            .Append(Tween.MoveAnchoredY(item, HIDDEN_Y, SLIDE_TIME).Ease(Ease.InBack));
        EngineObject.Destroy(item.Live()?.gameObject);
    }
}
