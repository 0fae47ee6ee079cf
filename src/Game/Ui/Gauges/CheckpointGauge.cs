namespace Orbolo;

/// <summary>
/// A progress bar with checkpoints along it. The filling reaches a checkpoint exactly when the value reaches what it asks for.
/// </summary>
public partial class CheckpointGauge : AnchorGauge
{
    /// <param name="Position">Where its icon stands along the track, from 0 to 1.</param>
    /// <param name="RequirementRatio">The part of the maximum that it asks for.</param>
    /// <param name="FillStart">Where the part of the bar that leads to it begins.</param>
    /// <param name="FillEnd">Where that part ends.</param>
    public readonly record struct Checkpoint(float Position, float RequirementRatio = 0, RectTransform? Icon = null,
        float FillStart = 0, float FillEnd = 0);

    /// <summary>A second picture of the filling, as wide as the whole way.</summary>
    [Bound(Optional = true)] internal RectTransform? maskedFill;
    [Bound(Optional = true)] internal Checkpoint[]? checkpoints = [];

    /// <summary>Requirements come from <see cref="Checkpoint.RequirementRatio"/> instead of the position.</summary>
    internal bool useRequirementRatio;

    /// <summary>The bar has gaps between its parts.</summary>
    internal bool useFillRange;

    readonly List<CheckpointFillMap.Point> points = [];
    readonly List<float> checkpointFills = [], checkpointProgresses = [], checkpointStarts = [];
    List<int> checkpointAmounts = [];
    bool isMapDirty = true;
    int mappedMaxValue;

    /// <summary>Counts updates: what an older one still wants to do is out of date.</summary>
    int drawSerial;

    public Checkpoint[] Checkpoints => checkpoints ?? [];

    public RectTransform? Track => fillRect.Parent as RectTransform;

    /// <summary>Requirements as amounts, in place of the template's.</summary>
    public void SetCheckpointAmounts(IReadOnlyList<int>? amounts)
    {
        if (checkpointAmounts.SequenceEqual(amounts ?? []))
            return;
        checkpointAmounts = [.. amounts ?? []];
        isMapDirty = true;
    }

    /// <summary>Never tells of passed checkpoints.</summary>
    public ZelqResult UpdateGaugeImmediate(int value, int maxValue)
    {
        drawSerial++;
        Tweens.Kill(fillRect);
        MaxValue = Math.Max(0, maxValue);
        current = value;
        SyncMaskedFill();
        if (maxValue < 1)
        {
            SetFill(startAnchorX);
            return UpdateText(0, 0);
        }
        SetFill(AnchorOf(FillOf(value, maxValue)));
        return UpdateText(value, maxValue);
    }

    [SkipExecTimeCheck]
    public Task<ZelqResult> UpdateGaugeAsync(int value, int maxValue, float duration, CancellationToken cancellation = default)
    {
        if (maxValue < 1)
            return Task.FromResult(UpdateGaugeImmediate(0, 0));
        var serial = ++drawSerial;
        Tweens.Kill(fillRect);
        MaxValue = maxValue;
        SyncMaskedFill();
        var target = AnchorOf(FillOf(value, maxValue));
        var from = fillRect.AnchorMax.X;
        var previousFill = FillOfAnchor(from);
        notified = new bool[checkpointFills.Count];
        SoundWrapper.Play(ProgressSound);
        if (duration <= 0)
        {
            End();
            ReportPassed(serial, previousFill, FillOfAnchor(target));
            return Task.FromResult(ZelqResult.Success);
        }

        var motion = Tween.Value(from, target, duration, anchorX =>
        {
            if (serial != drawSerial)
                return;
            SetFill(anchorX);
            var fill = FillOfAnchor(anchorX);
            current = CheckpointFillMap.ToProgress(points, fill) * maxValue;
            UpdateText();
            var before = previousFill;
            previousFill = fill;
            ReportPassed(serial, before, fill);
        }).Id(fillRect).LinkTo(this).OnComplete(() =>
        {
            if (serial == drawSerial)
                End();
        });
        return Finish(motion, fillRect, cancellation);

        void End()
        {
            current = value;
            SetFill(target);
            UpdateText(value, maxValue);
        }
    }

    float FillOf(int value, int maxValue)
    {
        EnsureMap(maxValue);
        return CheckpointFillMap.ToFill(points, (float)value / maxValue);
    }

    void EnsureMap(int maxValue)
    {
        if (!isMapDirty && (checkpointAmounts.Count == 0 || maxValue == mappedMaxValue))
            return;
        isMapDirty = false;
        mappedMaxValue = maxValue;
        checkpointFills.Clear();
        checkpointProgresses.Clear();
        checkpointStarts.Clear();
        foreach (var checkpoint in Checkpoints)
        {
            checkpointFills.Add(useFillRange ? checkpoint.FillEnd : checkpoint.Position);
            checkpointProgresses.Add(useRequirementRatio ? checkpoint.RequirementRatio : checkpoint.Position);
            checkpointStarts.Add(checkpoint.FillStart);
        }
        if (checkpointAmounts.Count > 0)
        {
            checkpointProgresses.Clear();
            checkpointProgresses.AddRange(checkpointAmounts.Select(amount => (float)amount / maxValue));
        }
        if (CheckpointFillMap.Build(checkpointFills, checkpointProgresses, points, useFillRange ? checkpointStarts : null) is { } error)
            DebugWrapper.LogError($"CheckpointGauge({gameObject.Name})::{error} — 선형으로 채운다");
    }
}
