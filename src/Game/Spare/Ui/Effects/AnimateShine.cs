namespace Orbolo;

// Endless motion for ornaments. Shown again, each begins where its template has it.
/// <summary>Turns slowly, as rays do.</summary>
public class AnimateShine : Component
{
    /// <summary>Seconds for a quarter of a turn.</summary>
    [Bound] internal float animateSec = 8;

    protected override void OnEnable() => StartRoutine(CoAnimateShine());

    public IEnumerator CoAnimateShine()
    {
        while (gameObject.ActiveInHierarchy)
            yield return Tween.Rotate(transform, new Vector3(0, 0, 90), animateSec, RotateMode.LocalAxisAdd).Ease(Ease.Linear).LinkTo(this);
    }
}
