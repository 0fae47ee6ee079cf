namespace Orbolo.TidyMart;

/// <summary>The lesson's curtain, with a hole over a shelf and a hand that shows a drag.</summary>
public class TidyMartTutorialArea : HandLessonArea
{
    const string DimShader = "UI/TidyMartDimCutout", HoleMinId = "_HoleMin", HoleMaxId = "_HoleMax";

    static readonly Vector4 NoHole = new(2, 2, 0, 0);

    Material? dimMatInstance;
    RectTransform? holeTarget;
    float holeLeftPad;

    /// <summary>The hole follows its target, as when the window changes its size.</summary>
    /// <param name="leftPadLocal">Widens it to the left, in the target's units.</param>
    public void SetDimHole(RectTransform target, float leftPadLocal)
    {
        EnsureDimMaterial();
        holeTarget = target;
        holeLeftPad = leftPadLocal;
        CutHole();
    }

    public void ClearDimHole()
    {
        holeTarget = null;
        dimMatInstance?.Set(HoleMinId, NoHole).Set(HoleMaxId, NoHole);
    }

    internal static TidyMartTutorialArea Build(Component parent, KeyColour key)
    {
        var area = Build<TidyMartTutorialArea>(parent, key, messageY: 0);
        // Above the first stage's shelves, and below the strip.
        area.messageBox.At(0, 860, ChildAlign.LowerCentre);
        area.handIcon = area.Icon("icon_tap", 120).Pivot(.36f, .86f).Named("Hand").Off().Rect;
        return area;
    }

    [CalledPerFrame]
    protected override void OnLateUpdate() => CutHole();

    void EnsureDimMaterial() => dimOverlay.Material = dimMatInstance ??= new(DimShader, Shader.Get(DimShader));

    [NonTryCatchable]
    void CutHole()
    {
        if (holeTarget == null)
            return;
        var area = holeTarget.Rect;
        dimMatInstance!.Set(HoleMinId, OnDim(area.Min - new Vector2(holeLeftPad, 0))).Set(HoleMaxId, OnDim(area.Max));
    }

    /// <summary>From the target's space to parts of the curtain.</summary>
    [NonTryCatchable]
    Vector2 OnDim(Vector2 corner)
    {
        var dim = dimOverlay.Rect;
        return (CanvasPoint.ToLocal(dim, CanvasPoint.ToScreen(holeTarget!, corner)) - dim.Rect.Min) / dim.Rect.Size;
    }
}
