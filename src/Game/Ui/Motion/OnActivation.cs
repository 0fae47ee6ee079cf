namespace Orbolo;

// What animates by itself whenever it is switched on.

/// <summary>Grows from nothing to its own size.</summary>
public class ScaleOnActivate : Component
{
    internal float duration = .25f;
    internal Ease ease = Ease.OutBack;
    Vector3 orgScale;

    protected override void OnCreate() => orgScale = transform.LocalScale;

    protected override void OnEnable() => Tween.Scale(transform, Vector3.Zero, orgScale, duration).Ease(ease);
}

/// <summary>Fades in its canvas group.</summary>
public class FadeOnActivate : Component
{
    internal float targetAlpha = 1;

    protected override void OnEnable()
    {
        if (Get<CanvasGroup>().Live() is not { } group)
            return;
        Tweens.Kill(group);
        Tween.Alpha(group, 0, targetAlpha, .2f).Id(group);
    }
}

/// <summary>Slides in to where it rests.</summary>
public class SlideOnEnable : Component
{
    /// <summary>Where it goes.</summary>
    public enum Direction { Down = -1, Up = 1 }

    /// <summary>The screen to come in from; the window without one.</summary>
    [Bound(Optional = true)] internal Canvas? targetCanvas;
    internal Direction slideDirection = Direction.Up;
    internal Ease ease = Ease.Linear;
    internal float duration = .2f;

    /// <summary>Comes from beyond the edge of the screen instead of its own height away.</summary>
    internal bool startFromOutSide;
    Vector2 startPos;

    protected override void OnCreate()
    {
        var height = ((RectTransform)transform).Size.Y;
        var way = (int)slideDirection;
        var screen = targetCanvas.Live()?.transform is RectTransform canvas ? canvas.Size.Y : Screen.Height;
        startPos = new(0, startFromOutSide ? -way * (screen * .5f + height) : transform.LocalPosition.Y - height * way);
    }

    protected override void OnEnable() => Tween.MoveLocal(transform, new(startPos, 0), transform.LocalPosition, duration).Ease(ease);
}

/// <summary>Switches components on with its object.</summary>
public class EnableComponentOnActivate : Component
{
    [Bound] internal Component[] targets = null!;

    protected override void OnEnable()
    {
        foreach (var target in targets)
            if (target != null)
                target.Enabled = true;
    }
}
