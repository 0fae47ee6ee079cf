/*
 * Checks how a ScrollView moves its content by drag, glide, wheel and set position. The
 * constructor builds one vertical view and runs a frame, so each test starts with the content at
 * its top. Input goes into InputQueue and takes effect in the next Frame, and the tests then read
 * the content's AnchoredPosition. That is 0 at the top and grows as the content moves up, to 1000
 * - 400 = 600 at the foot.
 */
namespace Orbolo.Tests;

public class ScrollTests : UiTest
{
    readonly ScrollView view;
    readonly RectTransform content;

    public ScrollTests()
    {
        // A window 400 high over a content 1000 high that hangs from the top.
        view = Make<Image>(0, 0, 200, 400).Add<ScrollView>();
        view.Horizontal = false;
        content = GameObject.Rect("Content", view.transform).rect;
        content.AnchorMin = new(.5f, 1);
        content.AnchorMax = new(.5f, 1);
        content.Pivot = new(.5f, 1);
        content.SizeDelta = new(200, 1000);
        content.AnchoredPosition = default;
        view.Content = content;
        Frame();
    }

    /// <summary>
    /// Spreads the way evenly over the frames, one move in each, so that the view sees a steady
    /// speed before the release.
    /// </summary>
    void Drag(float by, int frames)
    {
        InputQueue.Press(At(0, 0));
        Frame();
        for (var i = 1; i <= frames; i++)
        {
            InputQueue.Move(At(0, by * i / frames));
            Frame();
        }
        InputQueue.Release(At(0, by));
        Frame();
    }

    [Fact]
    public void The_content_follows_the_finger_and_glides_on_until_it_rests()
    {
        var told = 0;
        view.Scrolled.Add(_ => told++);
        Drag(120, 6);
        // The first step of 20 only began the drag; the last frame already glides.
        Assert.InRange(content.AnchoredPosition.Y, 100, 125);
        var atRelease = content.AnchoredPosition.Y;
        Frame(30);
        // The glide has to add at least 50 after the release but may not pass the foot at 600.
        Assert.InRange(content.AnchoredPosition.Y, atRelease + 50, 600);
        Frame(300);
        var rest = content.AnchoredPosition.Y;
        Assert.Equal(Vector2.Zero, view.Velocity);
        told = 0;
        Frame(10);
        Assert.Equal((rest, 0), (content.AnchoredPosition.Y, told));
    }

    [Theory]
    [InlineData(ScrollMovement.Elastic, -60, -5)]
    [InlineData(ScrollMovement.Clamped, 0, 0)]
    [InlineData(ScrollMovement.Free, -101, -99)]
    public void Beyond_its_end_the_content_moves_as_the_kind_of_movement_allows(ScrollMovement movement, float low, float high)
    {
        view.Movement = movement;
        view.Inertia = false;
        InputQueue.Press(At(0, 0));
        Frame();
        // This short move begins the drag, so the next one pulls the content exactly 100 beyond
        // its top.
        InputQueue.Move(At(0, -20));
        Frame();
        InputQueue.Move(At(0, -120));
        Frame(2);
        Assert.InRange(content.AnchoredPosition.Y, low, high);
        InputQueue.Release(At(0, -120));
        Frame(120);
        // Without inertia only the spring can move the content after the release: Elastic returns
        // to 0, while Free stays at -100.
        Assert.Equal(movement == ScrollMovement.Free ? -100 : 0, content.AnchoredPosition.Y, .01);
    }

    [Fact]
    public void Positions_count_from_the_foot_and_hold_for_a_list_that_just_grew()
    {
        Assert.Equal(1, view.VerticalPosition);
        view.VerticalPosition = 0;
        Assert.Equal(600, content.AnchoredPosition.Y, 1e-3);
        view.VerticalPosition = .5f;
        Assert.Equal(300, content.AnchoredPosition.Y, 1e-3);
        content.SizeDelta = new(200, 1600);
        // No frame has run since the content grew, so the setter has to use the new range of 1600
        // - 400 = 1200. The frames after it show that nothing pulls the content back to the old
        // end at 600.
        view.VerticalPosition = 0;
        Assert.Equal(1200, content.AnchoredPosition.Y, 1e-3);
        Frame(60);
        Assert.Equal(1200, content.AnchoredPosition.Y, 1e-3);
    }

    [Theory]
    [InlineData(false, 0, -1, 0, 60)]
    [InlineData(false, 1, 0, 0, 60)]
    [InlineData(true, 0, -1, -60, 0)]
    [InlineData(true, 1, 0, -60, 0)]
    public void The_wheel_leads_on_when_it_turns_down_or_right(bool isHorizontal, float turnsX, float turnsY, float x, float y)
    {
        view.Horizontal = isHorizontal;
        view.Vertical = !isHorizontal;
        // The content is just as wide as the view and starts at its end, so only Free lets each
        // case show the full 60 of one turn. Either axis of the wheel moves the one direction that
        // is switched on.
        view.Movement = ScrollMovement.Free;
        InputQueue.Move(At(0, 0));
        InputQueue.Wheel(new(turnsX, turnsY));
        Frame();
        Assert.Equal(new Vector2(x, y), content.AnchoredPosition);
    }
}
