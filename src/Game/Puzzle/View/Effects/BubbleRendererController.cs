namespace Orbolo;

/// <summary>What changes in a bubble's decoration while a cover lies on the bubble.</summary>
public class BubbleRendererController : Component
{
    /// <summary>Switched off under a cover.</summary>
    [Bound] internal List<Graphic> renderersToInvisible = [];

    /// <summary>Drawn behind the others under a cover.</summary>
    [Bound] internal List<Graphic> renderersToSort = [];

    protected override void OnCreate()
    {
        Check(renderersToInvisible, nameof(renderersToInvisible));
        Check(renderersToSort, nameof(renderersToSort));
    }

    [NonTryCatchable]
    void Check(List<Graphic> renderers, string name) =>
        DebugWrapper.CheckAssert(renderers.TrueForAll(static renderer => renderer != null),
            () => $"{Name}::BubbleRendererController.Awake::{name} has null elements");

    public ZelqResult SetCoveredState(bool isCovered)
    {
        foreach (var renderer in renderersToInvisible)
            if (renderer != null)
                renderer.Enabled = !isCovered;
        foreach (var renderer in renderersToSort)
            if (renderer != null)
                renderer.Order = isCovered ? -1 : 0;
        return ZelqResult.Success;
    }
}
