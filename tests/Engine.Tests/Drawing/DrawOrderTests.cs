/*
 * Checks the order in which DrawList.Fill puts graphics into a batch. Square makes a white sprite
 * whose red byte is its letter, and Drawn fills a new batch and reads those letters back, so that
 * a test can state the order as text. Several tests call Drawn more than once, since an order that
 * was worked out for one frame has to follow the changes before the next.
 */
namespace Orbolo.Tests;

public sealed class DrawOrderTests : EngineTest
{
    /// <summary>The names of what a frame draws, from the back to the front.</summary>
    static string Drawn()
    {
        var batch = new Batch();
        batch.Begin();
        DrawList.Fill(batch);
        var names = new List<string>();
        // A square has four vertices, and the lowest byte of a colour is its red: 97 there reads
        // as "a".
        for (var i = 0; i < batch.Vertices.Length; i += 4)
            names.Add(((char)(batch.Vertices[i].Colour & 255)).ToString());
        return string.Join(' ', names);
    }

    /// <summary>A square whose colour carries its name.</summary>
    static SpriteView Square(string name, Transform? parent = null, int order = 0, float z = 0, string layer = "Default")
    {
        var view = new GameObject(name, parent).Add<SpriteView>();
        view.Sprite = Sprites.White;
        view.Order = order;
        view.SortingLayer = layer;
        view.Color = Tint.Bytes(name[0], 0, 0);
        view.transform.LocalPosition = new(0, 0, z);
        return view;
    }

    public override void Dispose()
    {
        // The layers are static and would reach the next test. They are put back first, because
        // base.Dispose throws if an unexpected failure was logged.
        SortingLayers.Set("Default");
        base.Dispose();
    }

    [Fact]
    public void Layer_counts_before_order_before_depth_before_the_tree()
    {
        SortingLayers.Set("Back", "Default", "Front");
        Square("a", layer: "Front");
        Square("b", order: 2);
        Square("c", order: -1);
        Square("d", z: -1);
        Square("e");
        Square("f");
        Square("g", layer: "Back", order: 9);
        // g is in the back layer, so its order of 9 doesn't matter. c has order -1; e and f differ
        // only in their place in the tree; d is nearer with its z of -1; b has order 2, and a is
        // in the front layer.
        Assert.Equal("g c e f d b a", Drawn());
    }

    [Fact]
    public void A_group_is_sorted_as_one_and_its_members_among_themselves()
    {
        var group = new GameObject("Group").Add<SortingGroup>();
        Square("a", group.transform, order: 50);
        Square("b", group.transform, order: 40);
        var between = Square("c", order: 1);
        // 50 and 40 count only inside the group, which as a whole comes before c with its order of
        // 1.
        Assert.Equal("b a c", Drawn());
        group.Order = 2;
        Assert.Equal("c b a", Drawn());
        EngineObject.DestroyNow(group);
        Assert.Equal("c b a", Drawn());
        // With the group gone, 45 falls between the members' own 40 and 50.
        between.Order = 45;
        Assert.Equal("b c a", Drawn());
    }

    [Fact]
    public void A_group_that_is_added_later_lifts_the_picture_of_its_own_object()
    {
        var lifted = Square("a");
        Square("b");
        Assert.Equal("a b", Drawn());
        lifted.Add<SortingGroup>().Order = 1;
        Assert.Equal("b a", Drawn());
    }

    [Fact]
    public void The_order_follows_what_changes_between_two_frames()
    {
        var a = Square("a");
        var b = Square("b");
        var c = Square("c");
        Assert.Equal("a b c", Drawn());
        a.transform.LocalPosition = new(0, 0, -1);
        Assert.Equal("b c a", Drawn());
        b.gameObject.SetActive(false);
        Square("d").transform.SetAsFirstSibling();
        Assert.Equal("d c a", Drawn());
        b.gameObject.SetActive(true);
        EngineObject.DestroyNow(c.gameObject);
        Assert.Equal("d b a", Drawn());
        // b keeps its local z of 0 and so lands at a's depth of -1, where the tree decides and the
        // parent comes first.
        b.transform.SetParent(a.transform, keepWorld: false);
        Assert.Equal("d a b", Drawn());
    }

    [Fact]
    public void The_order_follows_what_changes_at_the_top_of_a_scene()
    {
        Square("a");
        var b = Square("b");
        Assert.Equal("a b", Drawn());
        b.transform.SetAsFirstSibling();
        Assert.Equal("b a", Drawn());
        // b was the first in the scene, but what is kept across scenes is drawn after the scene's
        // own objects.
        b.gameObject.KeepAcrossScenes();
        Assert.Equal("a b", Drawn());
    }

    [Fact]
    public void Hundreds_that_all_change_their_order_are_still_sorted()
    {
        var squares = Enumerable.Range(0, 600).Select(i => Square("x", order: i)).ToList();
        Drawn();
        // The right side is read first, so the colour comes from the old order: 599 turns into
        // order -599 with a red of 119. The highest red is therefore drawn first.
        foreach (var square in squares)
            (square.Order, square.Color) = (-square.Order, Tint.Bytes(square.Order / 5, 0, 0));
        var batch = new Batch();
        batch.Begin();
        DrawList.Fill(batch);
        var colours = Enumerable.Range(0, 600).Select(i => batch.Vertices[i * 4].Colour & 255).ToList();
        Assert.Equal(colours.OrderDescending(), colours);
    }

    [Fact]
    public void A_graphic_that_fails_is_switched_off_and_the_others_are_drawn()
    {
        Square("a");
        new GameObject("Bad").Add<Failing>();
        Square("b");
        Assert.Equal("a b", Drawn());
        ExpectFailure("can't draw");
        // The second frame must not log the failure again, or Dispose would fail the test.
        Assert.Equal("a b", Drawn());
    }

    sealed class Failing : Graphic
    {
        protected internal override void Draw(Batch batch) => throw new InvalidOperationException("I can't draw.");
    }

    [Fact]
    public void What_is_switched_off_while_the_frame_is_drawn_is_passed_over()
    {
        Square("a");
        new GameObject("Switch").Add<Switching>().Other = Square("b").gameObject;
        Square("c");
        Square("d");
        Assert.Equal("a c d", Drawn());
        Assert.Equal("a c d", Drawn());
    }

    /// <summary>As a listener of a text that is laid out may do.</summary>
    sealed class Switching : Graphic
    {
        internal GameObject? Other;

        /// <summary>
        /// Drawn before the squares, so that b goes off during the frame but ahead of its turn.
        /// </summary>
        public Switching() => Order = -1;

        protected internal override void Draw(Batch batch) => Other?.SetActive(false);
    }
}
