/*
 * Checks ObjectPoolManager, which keeps game objects under a pool's name and hands them out again.
 * The tests register a pool from a template or from a living object, take objects out under the
 * board and give them back, and look at what is reused, destroyed or left alone. The last test
 * also measures the pool of ZelqModule.QNPool, which has to be registered and warmed up
 * separately.
 */
namespace Orbolo.Tests.Core;

public class ObjectPoolTests : GameTest
{
    /// <summary>
    /// The maker calls its objects "any", so the name Bubble that a test expects can't come from
    /// the maker.
    /// </summary>
    readonly Template bubble = new("Game/Bubble", () => new GameObject("any"));
    readonly Transform board;

    public ObjectPoolTests() => board = new GameObject("Board").transform;

    static ObjectPoolManager Pools => ObjectPoolManager.Instance;

    [Fact]
    public void What_is_given_back_is_handed_out_again_oldest_first()
    {
        Assert.True(Pools.RegisterPool("Bubble", bubble, initialCount: 1));
        // A name that is taken is refused with false, and the first pool stays.
        Assert.False(Pools.RegisterPool("Bubble", bubble));
        var a = Take();
        // One object was prepared, so the second Take goes beyond the stock and still gets one.
        var b = Take();
        Assert.Equal(("Bubble", board, true), (a.Name, a.transform.Parent, a.ActiveInHierarchy));

        Pools.ReturnObject(b);
        Pools.ReturnObject(a);
        Pools.ReturnObject(a); // twice is once
        Assert.False(a.ActiveInHierarchy);
        // The objects come out in the order in which they were given back, b before a. Had the
        // second return of a counted, the next Take would hand out a once more while it is in use.
        Assert.Equal([b, a], [Take(), Take()]);
        Assert.NotSame(a, Take());
        Assert.Null(Pools.GetObject("Unknown", board));
    }

    [Fact]
    public void What_has_no_pool_is_destroyed_and_what_was_destroyed_is_passed_over()
    {
        Pools.RegisterPool("Bubble", bubble);
        var a = Take();
        var b = Take();
        var out_ = Take();
        Pools.ReturnObject(a);
        Pools.ReturnObject(b);
        // The destroyed a stands first in the queue, so Take has to step over it to reach b.
        EngineObject.DestroyNow(a);
        Assert.Same(b, Take());

        // Clearing takes away the pool itself and not just its stock, so an object that was out at
        // the time has no place to return to and is destroyed at once.
        Pools.ClearPool("Bubble");
        Pools.ReturnObject(out_);
        Assert.True(out_.IsDestroyed);
        var stranger = new GameObject("Stranger");
        Pools.ReturnObject(stranger);
        Assert.True(stranger.IsDestroyed);
        Assert.False(Pools.Contains("Bubble"));
    }

    [Fact]
    public void A_pool_keeps_a_copy_of_the_object_it_was_made_from()
    {
        var original = new GameObject("Cell");
        _ = new GameObject("Icon", original.transform);
        Pools.RegisterPool("Cell", original);
        // The original goes before anything is taken, so both the cell and its child Icon must
        // come from the pool's own copy.
        EngineObject.DestroyNow(original);

        Pools.PreparePool("Cell", 3);
        var cell = Pools.GetObject("Cell", board)!;
        Assert.NotNull(cell.transform.FindChild("Icon"));
        // Only objects that wait in the pool are cleared. The cell is in use and lives on, and the
        // frame gives a delayed destruction the time to show.
        Pools.ClearAllPooledObjects();
        Frame();
        Assert.False(cell.IsDestroyed);
        Assert.True(Pools.Contains("Cell"));
    }

    [Fact]
    public void Taking_and_giving_back_allocates_nothing()
    {
        Pools.RegisterPool("Bubble", bubble);
        Pools.PreparePool("Bubble", 2);
        ZelqModule.QNPool.Pool.RegisterPoolObject("Bubble", bubble);
        ZelqModule.QNPool.Pool.WarmUpObject("Bubble", 2);
        // Early rounds may still allocate, for instance while collections grow. The test ends with
        // the first round that allocates nothing; rounds 0 to 19 may fail to, round 20 may not.
        for (var round = 0; ; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
            {
                Pools.ReturnObject(Pools.GetObject("Bubble", board));
                // The name is in lower case on purpose: finding a pool in another letter case
                // mustn't create a string either.
                ZelqModule.QNPool.Pool.ReturnObject(ZelqModule.QNPool.Pool.GetObject("bubble", board));
            }
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            if (allocated == 0)
                break;
            Assert.True(round < 20, $"{allocated} bytes for 100 uses");
        }
    }

    GameObject Take() => Pools.GetObject("Bubble", board)!;
}
