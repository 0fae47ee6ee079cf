namespace Orbolo.PopupExposure;

/// <summary>Brings one feature up to date when the player arrives in the lobby. It opens no popup.</summary>
public interface IEntryStep
{
    string Name { get; }

    void Run(EntryContext context, ExposureLedger ledger);
}

/// <summary>What happens on every entry before its popups are planned: new unlocks are queued, and the entry steps run.</summary>
[NonTryCatchable]
public class AutoJoinService(IReadOnlyList<IEntryStep>? steps, IReadOnlyList<UnlockRule>? unlockRules)
{
    readonly IReadOnlyList<IEntryStep> steps = steps ?? [];
    readonly IReadOnlyList<UnlockRule> unlockRules = unlockRules ?? [];

    /// <returns>Whether the ledger has to be saved.</returns>
    public bool Run(EntryContext context, ExposureLedger ledger, int highestClearedLevel)
    {
        var changed = DetectUnlocks(ledger, highestClearedLevel, unlockRules);
        foreach (var step in steps)
        {
            try
            {
                step.Run(context, ledger);
            }
            catch (Exception error)
            {
                DebugWrapper.LogError($"AutoJoinService::{step.Name}/{error}");
            }
        }
        return changed;
    }

    /// <summary>Queues the unlocks that the player has reached and not seen.</summary>
    /// <returns>Whether the ledger changed.</returns>
    public static bool DetectUnlocks(ExposureLedger ledger, int highestClearedLevel, IReadOnlyList<UnlockRule> rules)
    {
        var changed = !ledger.IsUnlockSeeded;
        if (changed)
            Seed(ledger, rules);
        foreach (var rule in rules)
            if (rule.UnlockLevel <= highestClearedLevel && !ledger.IsUnlockDone(rule.PopupKey))
                changed |= ledger.AddUnlock(rule.PopupKey);
        if (ledger.Level >= highestClearedLevel)
            return changed;
        ledger.SetLevel(highestClearedLevel);
        return true;
    }

    /// <summary>A new ledger takes what lies behind the player as seen.</summary>
    static void Seed(ExposureLedger ledger, IReadOnlyList<UnlockRule> rules)
    {
        var lastPassed = ledger.SeedsUpToLevel ? ledger.Level : ledger.Level - 1;
        foreach (var rule in rules)
            if ((rule.SeenBeforeLedger?.Invoke() ?? rule.UnlockLevel <= lastPassed) && !ledger.IsUnlockQueued(rule.PopupKey))
                ledger.MarkUnlockDone(rule.PopupKey);
        ledger.MarkUnlockSeeded();
    }
}

[NonTryCatchable]
public static class EntryRecorder
{
    /// <summary>Counts and saves an entry.</summary>
    /// <returns>Which entry of the day it is.</returns>
    public static int RecordEntry(ExposureLedger ledger, int todayKey)
    {
        ArgumentNullException.ThrowIfNull(ledger);
        var ordinal = ledger.AdvanceEntry(todayKey);
        ExposureLedgerStore.Save(ledger);
        ForcePopupManager.AddEnterCountToday();
        return ordinal;
    }
}
