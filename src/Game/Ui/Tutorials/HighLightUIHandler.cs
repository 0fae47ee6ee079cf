/*
 * Puts a mask over the screen while chosen objects stand in front of it. HighlightObjects sets
 * curSortingOrder, gives the targets temporary canvases through SetupTargetObjects, shows the
 * mask, waits and cleans up. SetupTargetObjects reads curSortingOrder, so that must be set first,
 * and it records its canvases in addedCanvases, from which Cleanup destroys them.
 */
namespace Orbolo;

/// <summary>Lifts parts of the interface above a mask for a while.</summary>
public class HighLightUIHandler : Component
{
    const int BASE_SORTING_ORDER = 20000;

    [Bound] internal SpriteView maskSprite = null!;
    internal Tint destColor = Pal.LagoonDark with { A = .74f };

    readonly List<Canvas> addedCanvases = [];
    int curSortingOrder;

    /// <param name="startOrder">The order below the mask; 0 for the usual one.</param>
    /// <param name="targetUpperObjs">Stand above the others.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> HighlightObjects(GameObject?[]? targetObjs, float duration,
        int startOrder = 0, GameObject?[]? targetUpperObjs = null, Action? callback = null)
    {
        if (targetObjs is not { Length: > 0 })
            return ZelqResult.Success;
        try
        {
            maskSprite.Color = destColor;
            // With startOrder 500 the mask gets 501, plain targets 502 and upper ones 503.
            curSortingOrder = startOrder == 0 ? BASE_SORTING_ORDER : startOrder + 1;
            SetupTargetObjects(targetObjs, isUpper: false);
            SetupTargetObjects(targetUpperObjs ?? [], isUpper: true);
            maskSprite.gameObject.SetActive(true);
            maskSprite.Order = curSortingOrder;
            // A cancelled wait skips the callback, yet the finally block still cleans up and the
            // result is Success.
            await Wait.Seconds(duration, Alive);
            callback?.Invoke();
        }
        catch (OperationCanceledException)
        {
        }
        finally
        {
            Cleanup();
        }
        return ZelqResult.Success;
    }

    /// <summary>What has a canvas of its own stays as it is.</summary>
    public ZelqResult SetupTargetObjects(GameObject?[] targets, bool isUpper)
    {
        foreach (var target in targets)
        {
            // A target named twice is skipped the second time, as it has a canvas by then; one in
            // both lists stays at the lower order.
            if (target == null || target.Get<Canvas>() != null)
                continue;
            var canvas = target.Add<Canvas>();
            canvas.OverridesSorting = true;
            canvas.SortingLayer = "Default";
            canvas.Order = curSortingOrder + (isUpper ? 2 : 1);
            addedCanvases.Add(canvas);
        }
        return ZelqResult.Success;
    }

    public ZelqResult Cleanup()
    {
        foreach (var canvas in addedCanvases)
            EngineObject.Destroy(canvas.Live());
        addedCanvases.Clear();
        maskSprite.Live()?.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Being disabled in mid-wait puts things back at once; a later Cleanup then finds an empty
    /// list.
    /// </summary>
    protected override void OnDisable() => Cleanup();
}
