namespace Orbolo.Journeys;

// What scrolling costs.
partial class Journey
{
    /// <summary>Moves a list from its top to its end, a step in each frame, and answers with the bytes that each step took.</summary>
    protected List<long> ScrollThrough(ScrollView list, float step)
    {
        List<long> bytes = [];
        var content = list.Content!;
        for (var y = 0f; y < content.Size.Y - list.Window.Size.Y; y += step)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            content.AnchoredPosition = content.AnchoredPosition with { Y = y };
            list.Scrolled.Raise(list.NormalizedPosition);
            Canvas.UpdateAll();
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            Frame();
        }
        return bytes;
    }
}
