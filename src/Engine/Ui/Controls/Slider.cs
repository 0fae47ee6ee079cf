/*
 * Turns pointer positions, key moves and assignments into a number within a range, and sets the
 * anchors of the filling and the handle to match. Changes to the value or the range end in Set,
 * which rounds, clamps, calls Show and raises Changed if asked to and if the value differs.
 */
namespace Orbolo.Engine;

/// <summary>A number between two ends, chosen by dragging from left to right.</summary>
public class Slider : Selectable, IPotentialDrag, IDrag
{
    const float StepsByKey = 20;

    float value, min, max = 1;
    bool isWhole;

    /// <summary>The way of the handle; the slider's own rectangle when there is none.</summary>
    public RectTransform? Track { get; set; }

    /// <summary>Inside the track, from its left end to the value.</summary>
    public RectTransform? Filling { get; set; }

    /// <summary>Inside the track, at the value.</summary>
    public RectTransform? Handle { get; set; }

    public Signal<float> Changed { get; private set; } = new();

    public float Min => min;

    public float Max => max;

    /// <summary>Always within the range.</summary>
    public float Value { get => value; set => Set(value, tell: true); }

    public bool WholeNumbers
    {
        get => isWhole;
        set
        {
            isWhole = value;
            Set(Value, tell: true);
        }
    }

    public void SetRange(float least, float most)
    {
        min = least;
        // Math.Clamp throws when the lower end exceeds the upper, so SetRange(5, 2) becomes the
        // range 5 to 5.
        max = Math.Max(least, most);
        Set(value, tell: true);
    }

    public void SetWithoutEvent(float wanted) => Set(wanted, tell: false);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        // A press alone already moves the value to the pointer.
        OnDrag(e);
    }

    public void OnPotentialDrag(PointerEvent e) => e.UsesDragThreshold = false;

    public void OnDrag(PointerEvent e)
    {
        var track = Track.Live() ?? (RectTransform)transform;
        if (!e.IsPrimary || !IsInteractable || track.Rect.Width <= 0)
            return;
        // With a range of 0 to 10 and a track from -100 with width 200, a pointer at 50 gives 10 *
        // 150 / 200 = 7.5. Points beyond the ends are clamped by Set.
        Value = min + (max - min) * (CanvasPoint.ToLocal(track, e.Position).X - track.Rect.X) / track.Rect.Width;
    }

    public override void OnMove(Vector2 direction)
    {
        // Only a purely vertical move leaves the slider; any sideways part changes the value.
        if (direction.X == 0)
            base.OnMove(direction);
        else if (IsInteractable)
            Value += direction.X * (isWhole ? 1 : (max - min) / StepsByKey);
    }

    void Set(float wanted, bool tell)
    {
        // NaN would pass through Math.Clamp and stay as the value.
        if (float.IsNaN(wanted))
            return;
        var old = value;
        // MathF.Round takes halves to the even neighbour, so 2.5 becomes 2.
        value = Math.Clamp(isWhole ? MathF.Round(wanted) : wanted, min, max);
        // Needed even when the value stays: at 5, changing the range from 0 to 10 into 0 to 20
        // moves the handle from .5 to .25.
        Show();
        if (tell && value != old)
            Changed.Raise(value);
    }

    void Show()
    {
        var part = max > min ? (value - min) / (max - min) : 0;
        if (Filling.Live() is { } filling)
            filling.AnchorMax = filling.AnchorMax with { X = part };
        if (Handle.Live() is { } handle)
            handle.AnchorMin = handle.AnchorMax = new(part, .5f);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Show();
    }
}
