/*
 * Checks how the game's column fits screens of different shapes. ScreenContentArea works out the
 * column and moves the anchors of a canvas's children into it, SharedSideBackground fills the
 * strips that stay free beside it, and the safe area fitters move elements away from notches. Most
 * tests resize the screen first and then let frames pass, because the layout follows a new size in
 * the next frames.
 */
namespace Orbolo.Tests;

public class ContentAreaTests : UiTest
{
    /// <summary>
    /// The column is at most 1186/1280 of the height. For 2208 by 1768 that is 1638.16, leaving
    /// 284.92 on each side. For 1080 by 1920 it would be 1779, more than the screen has, so the
    /// full width is used.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 0, 1080)]
    [InlineData(2208, 1768, 284.92, 1638.16)]
    [InlineData(0, 100, 0, 0)]
    public void The_column_is_as_wide_as_the_layout_allows(int width, int height, float x, float columnWidth)
    {
        var column = ScreenContentArea.GetScreenRect(width, height);
        Assert.Equal(x, column.X, .01f);
        Assert.Equal(columnWidth, column.Width, .01f);
    }

    [Fact]
    public void Children_of_a_canvas_stand_inside_the_column_for_as_long_as_they_are_there()
    {
        SharedSideBackground.EnsureExists();
        var canvas = new GameObject("Screen").transform.CanvasBelow();
        var wide = canvas.transform.Rect("Wide").Fill();
        var middle = canvas.transform.Rect("Middle");
        ScreenContentArea.ApplyTo(canvas.gameObject);
        Assert.Equal((0, 1), (wide.AnchorMin.X, wide.AnchorMax.X));

        Screen.Resize(2208, 1768);
        Frame();
        // The column's edges as shares of the screen: 284.92 / 2208 = .129 and 1923.08 / 2208 =
        // .871. The middle of the screen is also the column's, so an anchor of .5 stays.
        Assert.Equal(.129f, wide.AnchorMin.X, .001f);
        Assert.Equal(.871f, wide.AnchorMax.X, .001f);
        Assert.Equal(.5f, middle.AnchorMin.X);
        // A child that arrives after ApplyTo is fitted in the next frame.
        var late = canvas.transform.Rect("Late").Fill();
        Frame();
        Assert.Equal(wide.AnchorMin.X, late.AnchorMin.X);

        // A child that leaves gets its own anchors back, or it would stay narrowed under its new
        // parent.
        late.SetParent(new GameObject("Elsewhere").transform, keepWorld: false);
        Frame();
        Assert.Equal(0, late.AnchorMin.X);
        canvas.gameObject.SetActive(false);
        // Switching the canvas off restores the anchors at once, without a frame in between.
        Assert.Equal((0, 1), (wide.AnchorMin.X, wide.AnchorMax.X));
    }

    [Fact]
    public void Strips_appear_beside_a_wide_screen_and_mirror_the_loading_picture()
    {
        Screen.Resize(1280, 960);
        var sides = SharedSideBackground.EnsureExists()!;
        Frame(2);
        var strip = sides.Background!.leftSide;
        Assert.True(strip.gameObject.ActiveSelf);
        // At 960 pixels the layout's 1280 units are scaled by .75, so the screen is 1706.67 units
        // wide. Less the column's 1186 and halved, each strip gets 260.33.
        Assert.Equal((1280 / .75f - 1186) / 2, strip.Size.X, .01f);

        var loading = new GameObject("Loading").transform.CanvasBelow().Picture("bg_title").Pivot(.5f, .5f);
        var own = strip.GetInChildren<Image>()!.Sprite;
        Frame();
        sides.SetLoadingBackground(loading);
        var mirrored = strip.GetInChildren<Image>()!;
        Assert.Equal(loading.Sprite, mirrored.Sprite);
        // Its right edge, which is its left one in the mirror, meets the column's.
        Assert.Equal(-1186 / 2f, sides.Background.RectTf.ToLocal(mirrored.transform.Position).X + mirrored.Rect.Size.X / 2, .5f);
        // A picture that isn't the one being mirrored can't end the mirroring. The loading picture
        // itself can, and the strip's own picture returns.
        sides.ResetLoadingBackground(new GameObject("Other").Add<Image>());
        Assert.Equal(loading.Sprite, mirrored.Sprite);
        sides.ResetLoadingBackground(loading);
        Assert.Equal(own, mirrored.Sprite);

        // In portrait the column takes the whole width and no strip is left to show.
        Screen.Resize(720, 1280);
        Frame(2);
        Assert.False(strip.gameObject.ActiveSelf);
    }

    [Fact]
    public void The_trees_beside_the_column_fill_even_the_flattest_window()
    {
        // The column takes about 297 of these 3440 pixels, so each strip is far wider than high.
        // The widths of its trees must add up to the strip's.
        Screen.Resize(3440, 320);
        var sides = SharedSideBackground.EnsureExists()!;
        Frame(2);
        foreach (var strip in (RectTransform[])[sides.Background!.leftSide, sides.Background.rightSide])
        {
            var covered = strip.AllInChildren<Image>().Where(static image => image.Sprite?.Name == "side_grove")
                .Sum(static image => image.Rect.Size.X);
            Assert.Equal(strip.Size.X, covered, .5f);
        }
    }

    [Theory]
    [InlineData(typeof(BottomSafeArea), .04, 1)]
    [InlineData(typeof(BottomAnchorExpandSafeArea), 0, 1.04)]
    [InlineData(typeof(MinMaxSafeArea), .04, .9675)]
    [InlineData(typeof(TopSafeArea), -.0325, .9675)]
    public void Elements_give_way_to_notches_once(Type fitter, float min, float max)
    {
        // The bottom notch takes 128 / 1280 = .1 of the height and the top one .05. The expected
        // anchors give way by .04 below and .0325 above, less than the notches themselves.
        Screen.Resize(720, 1280, new(0, 128, 720, 1280 * .85f));
        var element = new GameObject("Screen").transform.CanvasBelow().transform.Rect("Element").Fill();
        var safeArea = (SafeAreaFitter)element.gameObject.Add(fitter);
        // Repeating a refresh for the same screen must not add up: the lower anchor belongs at
        // .04, not at .08.
        safeArea.Refresh(Screen.Width, Screen.Height, Screen.SafeArea);
        Assert.Equal(min, element.AnchorMin.Y, .0001f);
        Assert.Equal(max, element.AnchorMax.Y, .0001f);
    }
}
