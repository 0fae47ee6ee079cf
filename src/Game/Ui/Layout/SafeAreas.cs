namespace Orbolo;

// They keep an element clear of notches and system bars by moving its upper and lower anchors. Each starts from the anchors
// that the template gave, so that refreshing twice is as good as once.

/// <summary>The base: remembers the anchors and follows the screen.</summary>
public abstract class SafeAreaFitter : CustomUIBehaviour
{
    /// <summary>How much of a notch counts at the top.</summary>
    protected const float TopPart = .65f;

    Vector2? _orgAnchorMin, _orgAnchorMax;

    public Vector2 OrgAnchorMin => _orgAnchorMin ??= RectTf.AnchorMin;

    public Vector2 OrgAnchorMax => _orgAnchorMax ??= RectTf.AnchorMax;

    /// <param name="bottom">The part of the height that is taken below.</param>
    /// <param name="top">The part that is taken above.</param>
    protected abstract (float Min, float Max) Fit(float min, float max, float bottom, float top);

    public void Refresh(int width, int height, Box safeArea)
    {
        if (width < 1 || height < 1)
            return;
        var (min, max) = Fit(OrgAnchorMin.Y, OrgAnchorMax.Y, safeArea.Y / height, (height - safeArea.Max.Y) / height);
        RectTf.AnchorMin = RectTf.AnchorMin with { Y = min };
        RectTf.AnchorMax = RectTf.AnchorMax with { Y = max };
    }

    protected override void OnEnable()
    {
        ScreenLayoutWatcher.SafeAreaChanged += Refresh;
        Refresh(Screen.Width, Screen.Height, Screen.SafeArea);
    }

    protected override void OnDisable() => ScreenLayoutWatcher.SafeAreaChanged -= Refresh;
}

/// <summary>Stretches up by the height of the bar below.</summary>
public class BottomAnchorExpandSafeArea : SafeAreaFitter
{
    internal float sensitivity = .4f;

    protected override (float Min, float Max) Fit(float min, float max, float bottom, float top) => (min, max + bottom * sensitivity);
}

/// <summary>Gives way to the bar below: gets lower, or moves up as it is.</summary>
public class BottomSafeArea : SafeAreaFitter
{
    internal float sensitivity = .4f;
    internal bool isOnlyMovePos;

    protected override (float Min, float Max) Fit(float min, float max, float bottom, float top) =>
        (min + bottom * sensitivity, isOnlyMovePos ? max + bottom * sensitivity : max);
}

/// <summary>Pulls both edges in.</summary>
public class MinMaxSafeArea : SafeAreaFitter
{
    internal float bottomSensitivity = .4f;

    protected override (float Min, float Max) Fit(float min, float max, float bottom, float top) =>
        (min + Math.Max(bottom, 0) * bottomSensitivity, max - top * TopPart);
}

/// <summary>Gives way to a notch: moves down, or reaches further down.</summary>
public class TopSafeArea : SafeAreaFitter
{
    public enum Type { Move = 0, Expand = 1 }

    internal Type type;

    protected override (float Min, float Max) Fit(float min, float max, float bottom, float top) =>
        (min - top * TopPart, type == Type.Move ? max - top * TopPart : max);
}

/// <summary>Stands a little higher than the template puts it.</summary>
public class BannerAnchorLift : CustomUIBehaviour
{
    const float Lift = .03f;

    protected override void OnCreate()
    {
        RectTf.AnchorMin += new Vector2(0, Lift);
        RectTf.AnchorMax += new Vector2(0, Lift);
    }
}
