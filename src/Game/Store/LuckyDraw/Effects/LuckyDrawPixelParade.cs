/*
 * Walks a row of UI elements leftwards in unscaled time, each bobbing around its rest height, and
 * brings those that have left the area back in from its right; the rest positions taken on
 * enabling are restored on disabling.
 */
namespace Orbolo;

/// <summary>Its children march to the left across it, and come back in from the right.</summary>
public class LuckyDrawPixelParade : CustomUIBehaviour
{
    public float walkSpeed = 30, bobHeight = 4, bobSeconds = 1.2f;
    public bool bobEnabled = true;

    [Bound] internal RectTransform[] walkers = null!;

    Vector3[] restPositions = [];
    float widest, elapsed;

    protected override void OnEnable()
    {
        restPositions = [.. walkers.Select(static walker => walker.LocalPosition)];
        // Max throws on an empty array, so at least one walker must be bound.
        widest = walkers.Max(static walker => walker.Size.X);
        elapsed = 0;
    }

    protected override void OnDisable()
    {
        foreach (var (walker, position) in walkers.Zip(restPositions))
            walker.LocalPosition = position;
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        elapsed += Time.UnscaledDelta;
        var area = RectTf.Rect;
        for (var i = 0; i < walkers.Length; i++)
        {
            var x = walkers[i].LocalPosition.X - walkSpeed * Time.UnscaledDelta;
            // After a long frame one jump may not be enough. The width test also prevents an
            // endless loop when both the width and widest are 0.
            while (area.Width > 0 && x + walkers[i].Rect.Max.X < area.X)
                x += area.Width + widest;
            // Four walkers bob a quarter of a cycle apart.
            var bob = (bobEnabled ? bobHeight : 0) * MathF.Sin(MathF.Tau * (elapsed / bobSeconds + (float)i / walkers.Length));
            walkers[i].LocalPosition = new(x, restPositions[i].Y + bob, 0);
        }
    }
}
