/*
 * Compares two ways to get a cell of four objects under a list: from a pool and back, or created
 * from the template and destroyed. Both use the same template, so the difference is what the pool
 * saves.
 */
namespace Orbolo.Bench;

/// <summary>What it costs to use an object again, next to making it anew each time.</summary>
static class PoolFigures
{
    static GameObject Cell()
    {
        var cell = new GameObject("Cell");
        for (var i = 0; i < 3; i++)
            new GameObject("Part", cell.transform).Add<SpriteView>();
        return cell;
    }

    internal static void Print()
    {
        DrawingFigures.Start();
        var cell = new Template("Cell", Cell);
        var list = new GameObject("List").transform;
        var pools = ObjectPoolManager.Instance;
        pools.RegisterPool("Cell", cell, initialCount: 10);
        // Each call returns the cell it took, so one at most is out.
        Measure.Time("object taken from a warm pool and given back", () => pools.ReturnObject(pools.GetObject("Cell", list)), repeats: 100);
        Measure.Time("the same object made and destroyed", () => EngineObject.DestroyNow(cell.Create(list)), repeats: 100);
    }
}
