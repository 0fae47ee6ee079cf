using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

/// <summary>A journey that keeps the plan of every entry, and fails when the popups of two rows are open at once.</summary>
public abstract class PlanJourney : Journey
{
    readonly Dictionary<BasePopupHandler, int> turnOf = new(ReferenceEqualityComparer.Instance);

    protected static LevelSceneHandler Lobby => (LevelSceneHandler)Scene.CurrentScene()!;

    protected List<PopupPlanRunner> Plans { get; } = [];

    protected static List<PlanStep> Shown(PopupPlanRunner plan) => [.. plan.Steps.Where(step => step.WasShown)];

    /// <summary>The next entry of today will be this one.</summary>
    protected static void MakeNextEntry(int ordinal)
    {
        var ledger = ExposureLedgerStore.Load();
        ledger.AdvanceEntry(todayKey: 0);
        for (var entry = 1; entry < ordinal; entry++)
            ledger.AdvanceEntry(ExposureLedgerStore.TodayKey);
        ExposureLedgerStore.Save(ledger);
    }

    protected override void RunFrame()
    {
        base.RunFrame();
        if (Scene.CurrentScene().Live() is not LevelSceneHandler { HasExposureSession: true, LastExposureRunner: { } plan })
            return;
        if (!Plans.Contains(plan))
        {
            Plans.Add(plan);
            turnOf.Clear();
        }
        // What opens before the plan has noted another step belongs to the same row.
        var open = PopupUtility.GetPopupStack();
        foreach (var popup in open)
            turnOf.TryAdd(popup, plan.Steps.Count);
        if (open.DistinctBy(popup => turnOf[popup]).Count() > 1)
            throw GiveUp("the popups of two rows are open");
    }
}
