namespace Orbolo.Tests;

public sealed class FineSizeTests : EngineTest
{
    static readonly Texture page = new("page", 256, 256);

    /// <summary>Draws 64 of the page's pixels in a square of this many of the window's, for some frames.</summary>
    bool IsFineAfter(int frames, float size, bool isFrame = false, bool isStill = false)
    {
        page.IsFine = false;
        for (var i = 0; i < frames; i++)
        {
            var batch = new Batch { IsOverlay = true };
            if (isFrame)
                batch.AddBox(page, null, Affine.Identity, new(0, 0, 32, size), new(0, .25f), new(.25f, 0), uint.MaxValue);
            batch.AddBox(page, null, Affine.Identity, new(32, 0, size, size), new(.25f, .25f), new(.5f, 0), uint.MaxValue);
            batch.End();
            FineSize.Ask(batch, worldScale: 1, overlayScale: 1, isStill);
            Frame();
        }
        return page.IsFine;
    }

    [Fact]
    public void A_page_needs_its_full_size_once_a_picture_stays_large()
    {
        Assert.False(IsFineAfter(60, size: 32));
        Assert.False(IsFineAfter(10, size: 64)); // a button that swells when it is pressed
        Frame(20);
        Assert.True(IsFineAfter(60, size: 64));
        Assert.True(IsFineAfter(1, size: 64, isStill: true));
        Assert.False(IsFineAfter(60, size: 64, isFrame: true)); // the middle of a panel
    }
}
