namespace Orbolo;

public static class TweenExtensions
{
    /// <summary>Puts a tween into a group, whose speed it has now and follows later.</summary>
    public static Tween ApplyGroupSpeed(this Tween tween, string? groupId)
    {
        TweenGroupManager.TryGetTimeScale(groupId, out var speed);
        return tween.Id(groupId).Speed(speed);
    }
}

public static class CustomTweenExtension
{
    /// <summary>Jumps onto something that may itself be moving. It begins from where the jumper stands when the jump starts.</summary>
    public static Tween DODynamicJump(this Transform jumper, Transform target, float jumpPower, int numJumps, float duration,
        bool snapping = false)
    {
        var jumps = Math.Max(numJumps, 1);
        Vector3? start = null;
        return Tween.Value(0, 1, duration, time =>
        {
            if (!jumper.IsAlive() || !target.IsAlive())
                return;
            var from = start ??= jumper.Position;
            var to = target.Position;
            // Up and down again for each jump, while the height of the target blends in over the whole way.
            var leg = time * jumps * 2;
            var part = leg % 2;
            var arc = time >= 1 ? 0 : Ease.OutQuad.At(part <= 1 ? part : 2 - part) * jumpPower;
            var height = snapping ? MathF.Round(arc) : arc;
            jumper.Position = new(from.X + (to.X - from.X) * time, from.Y + height + (to.Y - from.Y) * Ease.OutQuad.At(time),
                from.Z + (to.Z - from.Z) * time);
        }).Ease(Tweens.DefaultEase).Id(jumper);
    }
}
