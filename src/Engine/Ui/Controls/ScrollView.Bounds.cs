namespace Orbolo.Engine;

public partial class ScrollView
{
    /// <summary>From (0, 0), the lower left end of the content, to (1, 1), the upper right end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set
        {
            HorizontalPosition = value.X;
            VerticalPosition = value.Y;
        }
    }

    /// <summary>0 at the left end.</summary>
    public float HorizontalPosition { get => PositionOn(0); set => SetPositionOn(0, value); }

    /// <summary>0 at the lower end, 1 at the top.</summary>
    public float VerticalPosition { get => PositionOn(1); set => SetPositionOn(1, value); }

    float PositionOn(int axis)
    {
        Layout.Flush();
        if (Content.Live() is null)
            return 0;
        var content = ContentBox();
        var window = Window.Rect;
        var hidden = content.Size[axis] - window.Size[axis];
        if (hidden <= .01f)
            return window.Min[axis] > content.Min[axis] + .01f ? 1 : 0;
        return (window.Min[axis] - content.Min[axis]) / hidden;
    }

    void SetPositionOn(int axis, float value)
    {
        Layout.Flush();
        if (Content.Live() is not { } moved)
            return;
        var content = ContentBox();
        var window = Window.Rect;
        var wanted = window.Min[axis] - value * (content.Size[axis] - window.Size[axis]);
        var place = moved.AnchoredPosition;
        place[axis] += wanted - content.Min[axis];
        velocity[axis] = 0;
        moved.AnchoredPosition = place;
    }

    /// <summary>What has to be added so that the content, moved by this much, covers the window again.</summary>
    Vector2 Excess(Vector2 move)
    {
        if (Movement == ScrollMovement.Free)
            return Vector2.Zero;
        var content = ContentBox();
        var window = Window.Rect;
        var excess = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (!(axis == 0 ? Horizontal : Vertical))
                continue;
            var min = content.Min[axis] + move[axis];
            var max = content.Max[axis] + move[axis];
            var slack = window.Size[axis] - (max - min);
            // A content smaller than its window rests where its pivot says.
            if (slack > 0)
            {
                min -= slack * Content!.Pivot[axis];
                max = max + slack * (1 - Content.Pivot[axis]);
            }
            if (window.Max[axis] - max > .001f)
                excess[axis] = window.Max[axis] - max;
            else if (window.Min[axis] - min < -.001f)
                excess[axis] = window.Min[axis] - min;
        }
        return excess;
    }

    /// <summary>The content's rectangle in the window's own space.</summary>
    Box ContentBox()
    {
        var content = Content!;
        var toWindow = Window.World.Inverse();
        var a = toWindow.Apply(content.World.Apply(content.Rect.Min));
        var b = toWindow.Apply(content.World.Apply(content.Rect.Max));
        return new(Vector2.Min(a, b), Vector2.Abs(b - a));
    }
}
