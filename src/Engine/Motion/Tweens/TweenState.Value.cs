/*
 * Turns a tween's progress into a value and writes it to the subject through the channel. MoveTo
 * calls Begin once, before the first Show, to settle Start and To. Show then computes each value
 * afresh from these and the shape, so nothing adds up from frame to frame.
 */
namespace Orbolo.Engine;

// What a tween moves, and along which shape.
sealed partial class TweenState
{
    internal object? Subject;
    internal Channel? Channel;
    internal Axes Axes;
    internal Vector4 Start, To;
    internal bool HasStart, IsRelative;
    internal RotateMode RotateMode;
    internal Vector3 Strength;
    internal float Looseness;
    internal int Count;
    internal uint Seed;
    internal TweenPath? Way;

    internal void StartFrom(Vector4 value)
    {
        if (Channel is null)
            return;
        Start = value;
        HasStart = true;
        if (Subject is EngineObject)
            Write(value);
    }

    /// <summary>
    /// Runs only once the delay is over, so a start read here includes what earlier tweens did. A
    /// relative To can become absolute only after that.
    /// </summary>
    void Begin()
    {
        if (Channel is null)
            return;
        if (!HasStart)
            Start = Channel.Read(Subject!);
        if (Shape == TweenShape.Path)
            Way!.Begin(new(Start.X, Start.Y, Start.Z), IsRelative);
        if (IsRelative)
            To += Start;
        else if (ReferenceEquals(Channel, Channel.LocalAngles) || ReferenceEquals(Channel, Channel.Angle))
            ChooseTurn();
    }

    void ChooseTurn()
    {
        // Fast takes the shorter way round: from 350 to 10 the difference of -340 becomes 20, so
        // To is 370.
        if (RotateMode == RotateMode.Fast)
        {
            for (var i = 0; i < 3; i++)
                To[i] = Start[i] + MathF.IEEERemainder(To[i] - Start[i], 360);
        }
        else if (!HasStart)
        {
            // Full turns of before don't count.
            for (var i = 0; i < 3; i++)
                Start[i] %= 360;
        }
    }

    /// <summary>Sets the value for a part of the way; <paramref name="time"/> is the part of the time.</summary>
    void Show(float way, float time, int round)
    {
        if (Channel is null)
            return;
        // Each round goes on where the last one ended: half of round 2, counted from 0, gives 2.5
        // times the way.
        if (LoopMode == LoopMode.Incremental)
            way += round;
        Write(Shape switch
        {
            TweenShape.Line => Start + (To - Start) * way,
            TweenShape.Path => new(Way!.At(way), 0),
            TweenShape.Jump => Start + (To - Start) * way + new Vector4(Strength, 0) * Arch(way * Count),
            TweenShape.Punch => Start + Punch(time),
            _ => Start + Shake(time),
        });
    }

    void Write(Vector4 value) => Channel!.Write(Subject!, value, Axes);

    /// <summary>The height of a throw: 0 at whole numbers, 1 between them.</summary>
    static float Arch(float jumps)
    {
        var part = jumps - MathF.Floor(jumps);
        return 4 * part * (1 - part);
    }

    Vector4 Punch(float time)
    {
        var (swing, part) = SwingAt(time);
        return new Vector4(Strength, 0) * float.Lerp(Push(swing), Push(swing + 1), part);
    }

    /// <summary>Where swing number <paramref name="swing"/> turns: first the full way, then ever less, to one side and the other.</summary>
    float Push(int swing)
    {
        // With Count 4 and Looseness 0.5, swings 1 to 3 reach 1, -0.375 and 0.5; swings 0 and 4
        // give 0, so the value leaves from Start and returns to it.
        if (swing <= 0 || swing >= Count)
            return 0;
        var left = 1 - (swing - 1f) / Count;
        return swing % 2 == 1 ? left : -left * Looseness;
    }

    Vector4 Shake(float time)
    {
        var (swing, part) = SwingAt(time);
        return new(Vector3.Lerp(Turn(swing), Turn(swing + 1), part), 0);
    }

    Vector3 Turn(int swing)
    {
        if (swing <= 0 || swing >= Count)
            return default;
        var left = Shape == TweenShape.Shake ? 1 - (swing - 1f) / Count : 1;
        // Drawn from Seed and the swing's number, so the turning points stay put while frames move
        // between them.
        var miss = MotionRandom.At(Seed, swing) * 2 - 1;
        var angle = (MotionRandom.At(Seed, 0) * 360 + swing * 180 + miss * Looseness) * (MathF.PI / 180);
        var (sin, cos) = MathF.SinCos(angle);
        return Strength * left * new Vector3(cos, sin, cos);
    }

    (int Swing, float Part) SwingAt(float time)
    {
        var at = time * Count;
        // At time 1 the product equals Count; the cap keeps the last swing, with a part of 1.
        var swing = Math.Min((int)at, Count - 1);
        return (swing, Ease.InOutSine.At(at - swing));
    }
}
