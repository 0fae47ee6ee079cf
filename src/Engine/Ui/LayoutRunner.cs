namespace Orbolo.Engine;

/// <summary>Brings the rectangles of the interface up to date, once a frame before drawing.</summary>
static class LayoutRunner
{
    static readonly List<RectTransform> marked = [], batch = [];
    static readonly HashSet<RectTransform> known = new(ReferenceEqualityComparer.Instance), tops = new(ReferenceEqualityComparer.Instance);

    internal static void Step()
    {
        Canvas.FitAll();
        Selectable.RefreshAll();
        Flush();
        Canvas.TellBeforeDraw();
        Flush();
    }

    /// <summary>Runs resize hooks and marked layouts in turn until nothing changes any more.</summary>
    internal static void Flush()
    {
        // A bound, so that two layouts that keep changing each other can't hold up the frame for ever.
        for (var round = 0; round < 20; round++)
        {
            RectChanges.Tell();
            if (marked.Count == 0)
                return;
            // A layout may ask for another flush, which works on what was marked since.
            var first = batch.Count;
            // Only now is it sure what stands in which group.
            foreach (var rect in marked)
                if (!rect.IsDestroyed && Layout.TopOf(rect) is var top && tops.Add(top))
                    batch.Add(top);
            marked.Clear();
            known.Clear();
            tops.Clear();
            for (var i = first; i < batch.Count; i++)
            {
                var rect = batch[i];
                if (rect.IsDestroyed || !rect.gameObject.ActiveInHierarchy)
                    continue;
                try
                {
                    Layout.Rebuild(rect);
                }
                catch (Exception exception)
                {
                    EngineLog.Exception(exception, rect);
                }
            }
            batch.RemoveRange(first, batch.Count - first);
        }
    }

    internal static void Add(RectTransform rect)
    {
        if (known.Add(rect))
            marked.Add(rect);
    }

    /// <summary>A child came, went, or changed its size: the group above has to look again.</summary>
    internal static void ChildChanged(Transform child)
    {
        if (child.Parent is RectTransform above && Layout.GroupOf(above) is not null)
            Layout.Mark(above);
    }

    internal static void Reset()
    {
        marked.Clear();
        batch.Clear();
        known.Clear();
    }
}
