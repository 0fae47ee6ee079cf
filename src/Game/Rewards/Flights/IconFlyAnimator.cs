namespace Orbolo;

/// <summary>Flies copies of any icon to a target, one after the other, along a curve that dips.</summary>
public static class IconFlyAnimator
{
    /// <summary>In world units.</summary>
    const float Dip = 2;

    /// <param name="flyLayer">Holds the copies, which stay there switched off; the source's parent without one.</param>
    /// <param name="onArrived">Called for each copy.</param>
    [SkipExecTimeCheck]
    public static async Task PlayAsync(
        Transform? source, Transform? target, Transform? flyLayer = null, int count = 5, Action? onArrived = null,
        CancellationToken ct = default,
        float stagger = .1f, float popDur = .18f, float flyDur = .7f, float popScaleMul = 1.3f,
        string popSound = "token_fly", string arriveSound = "icon_add")
    {
        if (source == null || target == null || count < 1 || (flyLayer.Live() ?? source.Parent).Live() is not { } layer)
            return;
        flyLayer.Live()?.SetAsLastSibling();

        var from = source.Position;
        var to = target.Position;
        Vector3[] way = [new((from.X + to.X) / 2, (from.Y + to.Y) / 2 - Dip, 0), to];
        var scale = LocalScaleFor(layer, source.WorldScale);
        List<Transform> copies = [];
        var all = Tween.Sequence();
        for (var i = 0; i < count; i++)
        {
            var copy = source.gameObject.Copy(layer).transform;
            copy.Position = from;
            copy.LocalScale = scale;
            copies.Add(copy);
            _ = all.Insert(stagger * i, Tween.Sequence()
                .Append(Tween.Scale(copy, scale * popScaleMul, popDur).Ease(Ease.OutBack))
                .Call(() => SoundWrapper.Play(popSound))
                .Append(Tween.Path(copy, way, flyDur).Ease(Ease.OutQuad))
                .Join(Tween.Scale(copy, target.LocalScale, flyDur).Ease(Ease.Linear))
                .Call(() => Arrive(copy)));
        }

        // The first covers the others while they pop, the last while they fly.
        Stack(Enumerable.Reverse(copies));
        _ = all.InsertCall(popDur + stagger * (count - 1), () => Stack(copies));
        await all.WaitForCompletionAsync(ct, killWithCallback: false, reThrow: false);

        void Arrive(Transform copy)
        {
            SoundWrapper.Play(arriveSound);
            copy.Live()?.gameObject.SetActive(false);
            onArrived?.Invoke();
        }
    }

    /// <summary>The scale below a parent that gives this scale in the world.</summary>
    [NonTryCatchable]
    public static Vector3 LocalScaleFor(Transform parent, Vector3 worldScale)
    {
        var around = parent.WorldScale;
        return worldScale / new Vector3(OrOne(around.X), OrOne(around.Y), OrOne(around.Z));

        static float OrOne(float scale) => scale == 0 ? 1 : scale;
    }

    static void Stack(IEnumerable<Transform> copies)
    {
        foreach (var copy in copies)
            copy.Live()?.SetAsLastSibling();
    }
}
