namespace Orbolo.Event;

/// <summary>One change of an event's goal table.</summary>
/// <param name="TargetVersion">The version that brought the new table; null when the step is due until it is done.</param>
/// <param name="BaseSnapshot">The version whose table the saved progress was made with.</param>
public sealed record MigrationStep(string? TargetVersion, string DoneKey, string? BaseSnapshot, Func<bool> IsDone, Action MarkDone)
{
    /// <summary>A step that notes its version in the preferences when it is done.</summary>
    public static MigrationStep WithVersionKey(string targetVersion, string doneKey, string? baseSnapshot = null) =>
        new(targetVersion, doneKey, baseSnapshot, () => Preferences.GetText(doneKey) == targetVersion,
            () => Preferences.SetText(doneKey, targetVersion));
}

/// <summary>Carries saved progress over to a changed goal table. No step is ever completed by it. Errors are the caller's.</summary>
[NonTryCatchable]
public static class RequirementMigration
{
    /// <summary>How <see cref="Run"/> ends.</summary>
    public const int NothingDue = 0, NoData = 1, Migrated = 2, Deferred = 3;

    /// <summary>The step that a total stands in, and how far into it.</summary>
    public static (int Index, int Remainder) Split(int total, IReadOnlyList<int> needs)
    {
        var index = 0;
        while (index < needs.Count && total >= needs[index])
            total -= needs[index++];
        return (index, total);
    }

    public static int Rebase(int cleared, int remainder, IReadOnlyList<int> needs)
    {
        var sum = needs.Take(cleared).Sum();
        return cleared >= needs.Count ? sum : sum + Math.Clamp(remainder, 0, Math.Max(0, needs[cleared] - 1));
    }

    /// <summary>Keeps the step, and the amount inside it.</summary>
    public static int Convert(int total, IReadOnlyList<int> baseNeeds, IReadOnlyList<int> currentNeeds)
    {
        var (index, remainder) = Split(total, baseNeeds);
        return Rebase(index, remainder, currentNeeds);
    }

    /// <summary>Keeps the step, and the part of it that is done.</summary>
    public static int ConvertByRatio(int total, IReadOnlyList<int> baseNeeds, IReadOnlyList<int> currentNeeds)
    {
        var (index, remainder) = Split(total, baseNeeds);
        var isInside = index < baseNeeds.Count && index < currentNeeds.Count && baseNeeds[index] >= 1;
        return Rebase(index, isInside ? (int)((long)currentNeeds[index] * Math.Max(0, remainder) / baseNeeds[index]) : 0, currentNeeds);
    }

    /// <summary>For tables whose goals count from the start.</summary>
    public static int ConvertByClearedStep(int score, int clearedStep, IReadOnlyList<int> baseGoals, IReadOnlyList<int> currentGoals)
    {
        if (clearedStep >= currentGoals.Count)
            return currentGoals[^1];
        var cleared = Math.Max(0, clearedStep);
        var spent = cleared == 0 ? 0 : baseGoals[cleared - 1];
        return Rebase(cleared, Math.Max(0, score - spent), ToStepNeeds(currentGoals));
    }

    public static int[] ToStepNeeds(IReadOnlyList<int> cumulativeGoals) =>
        [.. cumulativeGoals.Select((goal, index) => index == 0 ? goal : goal - cumulativeGoals[index - 1])];

    /// <summary>False when the version that was installed first is needed and can't be read.</summary>
    /// <param name="index">-1 when no step is due.</param>
    public static bool TryFindStepToRun(string? installVersion, IReadOnlyList<MigrationStep> steps, out int index)
    {
        index = -1;
        for (var i = 0; i < steps.Count && index < 0; i++)
        {
            if (steps[i].IsDone())
                continue;
            if (steps[i].TargetVersion is null)
                index = i;
            else if (!Version.TryParse(installVersion, out var installed))
                return false;
            else if (Version.TryParse(steps[i].TargetVersion, out var target) && installed < target)
                index = i;
        }
        return true;
    }

    /// <summary>Runs the first step that is due. It converts to today's table, so the later ones are done with it.</summary>
    public static int Run(
        string label, string? installVersion, IReadOnlyList<MigrationStep> steps, Func<bool> hasData, Func<MigrationStep, bool> migrate,
        Action commit)
    {
        if (!TryFindStepToRun(installVersion, steps, out var index))
        {
            DebugWrapper.LogError($"[Migration] {label} 이관 보류 — 설치 버전을 해석할 수 없다: '{installVersion}'");
            return Deferred;
        }
        if (index < 0)
            return NothingDue;

        var hadData = hasData();
        if (hadData && !migrate(steps[index]))
            return Deferred;
        foreach (var step in steps.Skip(index))
            step.MarkDone();
        commit();
        return hadData ? Migrated : NoData;
    }
}
