/*
 * Checks the moving effects of the interface by running a set number of frames, sixty to the
 * second, and looking at the state in between. Make puts one effect with a picture on a shared
 * page. Several tests end by disabling the effect, since it must then give back the material,
 * scale or position it had borrowed.
 */
namespace Orbolo.Tests;

public class EffectTests : GameTest
{
    readonly Transform page;

    /// <summary>The built content, for its sounds.</summary>
    protected override string Content =>
        ContentFolder.Find()
            ?? throw new DirectoryNotFoundException("Build the content first: dotnet run --project tools/Content -c Release");

    public EffectTests() => page = GameObject.Rect("Page").Add<Canvas>().transform;

    /// <summary>
    /// The picture is added before the effect, so that it is already there when the effect starts.
    /// </summary>
    T Make<T>() where T : Component, new()
    {
        var made = GameObject.Rect(typeof(T).Name, page);
        made.Add<Image>();
        return made.Add<T>();
    }

    [Fact]
    public void The_sparks_around_a_box_are_as_many_and_as_far_apart_as_it_is_long()
    {
        var box = Templates.Get("BoxCheckEffect")!.Create<BoxCheckEffectParticleScaler>(page);
        ((RectTransform)box.transform).SetSize(new(400, 200));
        Frame();
        // The box is 400 by 200: one spark for every 20 units gives 20 and 10, and the radius is
        // half of each side.
        Assert.Equal((20, 200), (box.topParticleSystem!.Count, box.topParticleSystem.Shape.Radius));
        Assert.Equal((10, 100), (box.leftParticleSystem!.Count, box.leftParticleSystem.Shape.Radius));
    }

    [Fact]
    public void A_bubble_holds_popups_up_until_it_has_slid_out()
    {
        var bubble = Make<BannerTextBubble>();
        bubble.moveRoot = (RectTransform)bubble.transform;
        var isOpen = false;
        // Shown for 2 seconds, or 120 frames, plus the time for sliding in and out. After 148
        // frames it is still on its way, after 160 it is gone.
        bubble.Show(2, () => isOpen = true);
        Assert.True(BannerTextBubble.AnyVisible);
        Frame(20);
        Assert.True(isOpen);
        Frame(128);
        Assert.True(BannerTextBubble.AnyVisible);
        Frame(12);
        Assert.False(BannerTextBubble.AnyVisible || bubble.gameObject.ActiveSelf);

        bubble.Show(9, holdsPopups: false);
        Assert.False(BannerTextBubble.AnyVisible);
        BannerTextBubble.HideIdleNow();
        // Asked a second time, the bubble must not start its way out again. It is gone after 22
        // frames instead of the 9 seconds it was shown for.
        BannerTextBubble.HideIdleNow();
        Frame(22);
        Assert.False(bubble.gameObject.ActiveSelf);
    }

    [Fact]
    public void Recolouring_one_picture_leaves_the_others_that_share_its_material()
    {
        var shared = new Material("shared", Shader.Get("sprite"));
        var hue = Make<HueSaturationController>();
        var image = hue.Get<Image>()!;
        image.Material = shared;
        // The hue is held to 180, not wrapped around, which would give 140.
        hue.SetHue(500);
        Assert.Equal((180, 180f), (hue.HueShift, image.ShownMaterial!.GetFloat("_HueShift")));
        Assert.False(shared.Has("_HueShift"));
        hue.Enabled = false;
        Assert.Same(shared, image.ShownMaterial);
    }

    [Fact]
    public void A_band_of_light_sweeps_waits_and_gives_the_material_back()
    {
        var band = Make<ButtonAlphaStreamController_Atlas>();
        var image = band.Get<Image>()!;
        band.scrollSpeed = 1;
        band.scrollDelay = .5f;
        // A sweep takes 1 second and the wait .5. About 30 frames in, the band is half way; after
        // 71 it waits at the end; after 101 it is early in its second sweep.
        Frame(31);
        Assert.Equal(.5f, image.Material!.GetFloat("_ScrollOffset"), 2);
        Frame(40);
        Assert.Equal(1, image.Material.GetFloat("_ScrollOffset"));
        Frame(30);
        Assert.InRange(image.Material.GetFloat("_ScrollOffset"), 0, .3f);
        band.Enabled = false;
        Assert.Null(image.Material);
    }

    [Fact]
    public void Noise_tells_when_it_is_strongest_and_a_new_pulse_ends_the_old_one()
    {
        var noise = Make<UIGlitchNoise>();
        var image = noise.Get<Image>()!;
        var peaks = 0;
        var first = noise.PlayAsync(1, () => peaks++);
        Frame(20);
        // The first pulse would peak 30 frames after its start. Begun at frame 20, the second one
        // completes the first, so no peak has been counted by frame 40, and the single one comes
        // 30 frames after the second start.
        var second = noise.PlayAsync(1, () => peaks++);
        Frame(20);
        Assert.Equal((0, true), (peaks, first.IsCompleted));
        Frame(12);
        Assert.Equal((1, true), (peaks, image.Enabled));
        Frame(40);
        Assert.Equal((true, false), (second.IsCompletedSuccessfully, image.Enabled));
    }

    /// <summary>
    /// The pill has two straight sides of 100 and two half circles of radius 50, about 514 around.
    /// A lap starts at the left end of the top side. Half way round the right end is 100 + 78.5
    /// units on, or .347 of the lap.
    /// </summary>
    [Theory]
    [InlineData(0, -50, 50)]
    [InlineData(.5f, 50, -50)]
    [InlineData(.25f + .097f, 100, 0)] // half way round the right end
    public void Lights_run_clockwise_around_a_pill(float lap, float x, float y)
    {
        var place = CapsuleBorderLightEffect.GetPositionOnPerimeter(lap, new(-100, -50, 200, 100));
        Assert.InRange(Vector2.Distance(place, new(x, y)), 0, 1);
    }

    [Fact]
    public void What_is_hidden_rests()
    {
        var animator = Make<UITransformAnimator>();
        var group = page.gameObject.Add<CanvasGroup>();
        // A single key keeps the curve at 1.5, so the scale is the same at whatever frame the test
        // looks.
        animator.scaleCurve = new((0, 1.5f));
        animator.maxScale = 2;
        animator.loop = true;
        animator.duration = 1;
        animator.StartAnimation();
        Frame(3);
        Assert.Equal(1.5f, animator.transform.LocalScale.X);
        // The group on the parent page hides the animator, which must notice that and go back to
        // its normal scale.
        group.Alpha = 0;
        Frame(2);
        Assert.Equal(1, animator.transform.LocalScale.X);
    }

    [Fact]
    public void What_was_moved_comes_back_to_its_corner_also_when_the_corner_has_moved()
    {
        var panel = (RectTransform)GameObject.Rect("Panel", page).transform;
        var corner = (RectTransform)GameObject.Rect("Corner", panel).transform;
        corner.AnchorMin = Vector2.One;
        corner.AnchorMax = Vector2.One;
        var animator = corner.gameObject.Add<UITransformAnimator>();
        // The panel grows after the animator was added. Going back to a remembered place in the
        // panel would miss the corner, so the position has to be kept relative to the anchors.
        panel.SetSize(new(600, 400));
        animator.Enabled = false;
        Assert.Equal(Vector2.Zero, corner.AnchoredPosition);
    }
}
