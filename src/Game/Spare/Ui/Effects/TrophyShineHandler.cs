/*
 * Slides the shine texture across from offset 1 to -1 in a routine that OnEnable starts, then
 * waits delayTime seconds and begins again.
 */
namespace Orbolo;

/// <summary>A shine that crosses a trophy, and comes again after some seconds.</summary>
public class TrophyShineHandler : ShaderEffect
{
    const string MainTex2 = "_ShineTex";

    [Bound] internal float speed = 1;
    [Bound] internal int delayTime = 1;

    [NotCopied] float offset = 1;

    protected override string ShaderName => "shine";

    protected override void OnEnable()
    {
        base.OnEnable();
        StartRoutine(TintStream());
    }

    IEnumerator TintStream()
    {
        while (true)
        {
            // The way is 2 long, so a speed of 1 takes two seconds. The step uses Time.Delta and
            // doesn't depend on the frame rate.
            for (offset = 1; offset > -1; offset -= Time.Delta * speed)
            {
                WriteAll();
                yield return null;
            }
            yield return Wait.Seconds(delayTime);
        }
    }

    protected override void WriteAll() => material?.SetOffset(MainTex2, new(offset, 0));
}
