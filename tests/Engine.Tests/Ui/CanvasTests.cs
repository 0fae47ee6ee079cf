/*
 * Counts what the canvases draw and what can be touched at the middle of the screen, while
 * canvases go off and on and a clip cuts. Count fills a fresh batch and asks the event system on
 * its own, so drawing and touching are checked apart.
 */
namespace Orbolo.Tests;

public class CanvasTests : UiTest
{
    /// <summary>What can be seen and what can be touched in the middle of the screen.</summary>
    static (int Drawn, int Touched) Count()
    {
        var batch = new Batch();
        batch.Begin();
        DrawList.Fill(batch);
        var hits = new List<CanvasGraphic>();
        EventSystem.FindHits(At(0, 0), hits);
        // Four vertices make one drawn rectangle.
        return (batch.Vertices.Length / 4, hits.Count);
    }

    [Fact]
    public void A_canvas_that_is_switched_off_hides_what_stands_on_it_and_lets_touches_through()
    {
        Make<Image>(0, 0, 100, 100);
        var inner = Make<Canvas>(0, 0, 200, 200);
        inner.OverridesSorting = true;
        inner.Add<UiRaycaster>();
        var masked = Make<Image>(0, 0, 50, 50, inner.transform);
        masked.Add<Mask>();
        Make<Image>(0, 0, 20, 20, masked.transform);
        var all = Count();
        Assert.Equal(3, all.Touched);

        // Just the first image is left, as the mask and its child stand on the inner canvas.
        inner.Enabled = false;
        Assert.Equal((1, 1), Count());
        inner.Enabled = true;
        Assert.Equal(all, Count());

        Canvas.Enabled = false;
        Assert.Equal((0, 0), Count());
        Frame();
        Canvas.Enabled = true;
        Frame();
        Assert.Equal(all, Count());
        // The frame without a canvas must not have changed the size of what stands on it.
        Assert.Equal(new(200, 200), inner.gameObject.rect.SizeDelta);
    }

    [Fact]
    public void A_long_text_and_particles_reach_into_a_cut_out_beside_which_they_stand()
    {
        // The clip reaches from -100 to 100. Text and particles start 5 outside with no size of
        // their own but spread inwards, so 4 letters and 3 particles are drawn. The image at 200
        // lies wholly outside and is left out.
        var clip = Make<ClipBox>(0, 0, 200, 200);
        var text = Make<Label>(-105, 0, 0, 0, clip.transform);
        text.Font = Font();
        text.Text = "text";
        text.Align = TextAlign.Left;
        Make<Particles>(105, 0, 0, 0, clip.transform).Burst(3).Local();
        Make<Image>(200, 0, 10, 10, clip.transform);
        Frame();
        Assert.Equal(4 + 3, Count().Drawn);
    }
}
