/*
 * Scrolls the offset of one texture of the material from start to end, on each axis by itself.
 * OnStart puts both offsets at their starts, then each frame OnUpdate advances them and hands them
 * to the material through WriteAll. While isAnimating is false the offsets stand still and are
 * kept for going on later.
 */
namespace Orbolo;

/// <summary>Moves a second picture over the first one, as stripes or a shine that come again and again.</summary>
public class ButtonAlphaStreamController : ShaderEffect
{
    [Bound] internal string texturePropertyName = "_ShineTex";
    [Bound] internal float uvRotation, xSpeed = .5f, xStart, xEnd = 1, ySpeed, yStart, yEnd;
    [Bound] internal bool isAnimating = true;

    [NotCopied] float xOffset, yOffset;

    protected override string ShaderName => "shine";

    protected override string Complaint => "ButtonAlphaStreamController: Material을 찾을 수 없습니다.";

    public void SetAnimationActive(bool active) => isAnimating = active;

    public bool IsAnimationActive() => isAnimating;

    protected override void OnStart() => (xOffset, yOffset) = (xStart, yStart);

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (!isAnimating)
            return;
        xOffset = Next(xOffset, xSpeed, xStart, xEnd);
        yOffset = Next(yOffset, ySpeed, yStart, yEnd);
        WriteAll();
    }

    static float Next(float offset, float speed, float start, float end)
    {
        if (speed == 0)
            return offset;
        offset += speed * Time.Delta;
        // Jumps to the opposite end and drops the overshoot: between 0 and 1, 1.01 becomes 0 and
        // -.01 becomes 1. So a negative speed runs from end to start.
        return offset > end ? start : offset < start ? end : offset;
    }

    protected override void WriteAll()
    {
        // With both speeds at zero the material keeps the offset it has.
        if (xSpeed != 0 || ySpeed != 0)
            material?.SetOffset(texturePropertyName, new(xOffset, yOffset));
        if (uvRotation != 0)
            material?.Set("_UVRotation", uvRotation);
    }
}
