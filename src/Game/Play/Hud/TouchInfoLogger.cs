using System.Globalization;

namespace Orbolo;

/// <summary>Keeps a trace of how the player aims during a level: how often, how long, how widely, and in which rhythm.</summary>
public class TouchInfoLogger
{
    /// <summary>Wider and longer than these, aiming counts as dragging.</summary>
    const float DragAngleThreshold = 5, DragTimeThreshold = 0.2f;

    int downCount, dragCount, shootCount;

    /// <summary>In degrees, of the present touch.</summary>
    float angleMin = 360, angleMax;
    float totalDragTime, totalDragAngle;
    double downStartTime, lastShootTime;
    bool isDown;

    /// <summary>Seconds from shot to shot.</summary>
    public List<float> ShootIntervals { get; } = [];

    public ZelqResult Reset()
    {
        downCount = dragCount = shootCount = 0;
        totalDragTime = totalDragAngle = 0;
        lastShootTime = 0;
        ShootIntervals.Clear();
        return ResetValues();
    }

    public ZelqResult ResetValues()
    {
        angleMin = 360;
        angleMax = 0;
        isDown = false;
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    public ZelqResult OnMouseDown(Vector3 touchPos, Vector3 shooterPos)
    {
        if (Pointer.Down || !isDown)
        {
            isDown = true;
            downCount++;
            downStartTime = Time.Now;
        }
        var angle = float.RadiansToDegrees(MathF.Atan2(touchPos.Y - shooterPos.Y, touchPos.X - shooterPos.X));
        angleMin = Math.Min(angleMin, angle);
        angleMax = Math.Max(angleMax, angle);
        return ZelqResult.Success;
    }

    public ZelqResult OnShoot()
    {
        var spread = Math.Clamp(angleMax - angleMin, 0, 360);
        var hold = (float)(Time.Now - downStartTime);
        if (spread > DragAngleThreshold && hold > DragTimeThreshold)
            dragCount++;
        shootCount++;
        totalDragTime += hold;
        totalDragAngle += spread;
        if (lastShootTime > 0)
            ShootIntervals.Add((float)(Time.Now - lastShootTime));
        lastShootTime = Time.Now;
        return ResetValues();
    }

    /// <summary>
    /// Touches, drags, then means for a shot: its time, its angle, the time since the last one, and how much that varies.
    /// </summary>
    public string? GetTouchInfo()
    {
        var shots = Math.Max(shootCount, 1);
        var interval = ShootIntervals.Count == 0 ? 0 : ShootIntervals.Average();
        return string.Create(CultureInfo.InvariantCulture,
            $"{downCount}/{dragCount}/{totalDragTime / shots:0.0}/{totalDragAngle / shots:0.0}/{interval:0.0}/"
                + $"{GetVariance(ShootIntervals):0.0}");
    }

    [FailureValue(0f)]
    public static float GetVariance(List<float>? list)
    {
        if (list is null or [])
            return 0;
        var mean = list.Average();
        return list.Average(value => (value - mean) * (value - mean));
    }
}
