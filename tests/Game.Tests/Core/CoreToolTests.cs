/*
 * Covers small tools that have little to do with each other: an object pool, texture merging, a
 * ring mesh, the screen fader, a bounded queue and components found through a static Instance.
 * Each test builds its own objects and compares the results with values worked out by hand.
 */
namespace Orbolo.Tests;

public class CoreToolTests : GameTest
{
    [Fact]
    public void A_recycler_reuses_the_oldest_free_copy()
    {
        List<(int, int)> told = [];
        var recycler = new ObjectRecycler(new GameObject("Star"), 2);
        recycler.onObjectRecyclerChanged += (available, total) => told.Add((available, total));
        var first = recycler.nextFree;
        var second = recycler.nextFree;
        var third = recycler.nextFree;
        recycler.freeObject(second);
        Assert.Same(second, recycler.nextFree);
        // Pairs are free copies and total copies. The third request finds none free, so the pool
        // grows from 2 to 3 instead of failing; freeing and taking the second copy then gives (1,
        // 3) and (0, 3).
        Assert.Equal([(1, 2), (0, 2), (0, 3), (1, 3), (0, 3)], told);
        recycler.freeAll();
        Assert.Equal([false, false, false], new[] { first, second, third }.Select(star => star.ActiveSelf));
    }

    [Fact]
    public void Merged_textures_stand_in_their_cells()
    {
        Tint[] colours = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), Tint.White];
        var merged = new Texture("merged", 5, 5);
        merged.MergeTexture2D([.. colours.Select(colour => QNTool.CreateDummyTexture(3, 3, colour))], 2, 2);

        Assert.Equal(0u, Pixel(merged, 0, 0));
        // The expected pixels fit cells of 5 / 2 = 2 pixels, with row 0 and column 4 left empty by
        // the rounding.
        Assert.Equal(colours.Select(Vertex.Pack), [Pixel(merged, 0, 1), Pixel(merged, 3, 2), Pixel(merged, 1, 3), Pixel(merged, 2, 4)]);
        Assert.Equal(0u, Pixel(merged, 4, 4));
        Assert.Equal((3, 3), (merged.Trim().Width, merged.Trim().Height));
    }

    /// <summary>
    /// Four bytes a pixel, row by row: in a texture 5 wide, pixel (3, 2) starts at (2 * 5 + 3) * 4
    /// = 52.
    /// </summary>
    static uint Pixel(Texture texture, int x, int y) => BitConverter.ToUInt32(texture.Read()[((y * texture.Width + x) * 4)..]);

    [Fact]
    public void A_ring_closes()
    {
        var spot = new GameObject("Spot").Add<PlaneRoundSpotObject>();
        spot.innerRadius = 0.5f;
        spot.divideCount = 4;
        spot.colorOuterBlur = new Tint(1, 0, 0);
        // Four divisions give 8 vertices and 24 indices. The last six join vertices 6 and 7 back
        // to 0 and 1, without which the ring would have a gap.
        Assert.Equal([6, 7, 1, 6, 1, 0], spot.Mesh!.Triangles[18..]);
        Assert.Equal((8, 0f), (spot.Mesh.Vertices.Length, spot.Mesh.Colors![1].A));
        Assert.Equal(0.5f, spot.Mesh.Vertices[0].Length(), 0.001f);
    }

    [Fact]
    public void A_fade_ends_at_its_target()
    {
        GUISceneFader.Instance.FadeOut(0.5f, 1);
        Frame(15);
        Assert.InRange(GUISceneFader.Instance.fadeColor.A, 0.5f, 0.8f);
        // By now the fade has run past its end, and the alpha must rest at exactly 1 without
        // overshooting.
        Frame(20);
        Assert.Equal(1, GUISceneFader.Instance.fadeColor.A);
    }

    [Fact]
    public void A_circular_queue_drops_the_oldest()
    {
        var queue = new CircularQuene<int>(3);
        foreach (var number in Enumerable.Range(1, 4))
            queue.Add(number);
        Assert.Equal([2, 3, 4], queue);
        // Enumeration runs from oldest to newest, but Pop takes the newest.
        Assert.Equal(4, queue.Pop());
    }

    sealed class Greeter : WhiteBoardComponent<Greeter>;

    [Fact]
    public void A_component_on_the_white_board_is_found_while_it_exists()
    {
        Assert.Null(Greeter.Instance);
        var greeter = new GameObject("Greeter").Add<Greeter>();
        Assert.Same(greeter, Greeter.Instance);
        EngineObject.DestroyNow(greeter.gameObject);
        Assert.Null(Greeter.Instance);
    }
}
