namespace Orbolo;

/// <summary>The hand of a little clock: its owner tells it of every second, and it turns once round every few of them.</summary>
public class TimerRotator : Component
{
    [Bound] internal RectTransform secondHandTransform = null!;
    internal float rotationDuration = .5f;
    internal Vector3 startRotation;

    /// <summary>Seconds from one turn to the next.</summary>
    internal int rotationInterval = 1;

    Tween rotationSequence;
    int elapsedSeconds;

    public void UpdateRotation()
    {
        if (!HasHand() || ++elapsedSeconds < rotationInterval)
            return;
        rotationSequence.Kill();
        rotationSequence = Tween.Sequence().LinkTo(gameObject)
            .Call(Rest)
            .Append(Tween.Spin(secondHandTransform, -360, rotationDuration).Ease(Ease.Linear))
            .Wait(Math.Max(0, rotationInterval - rotationDuration));
        elapsedSeconds = 0;
    }

    void Rest() => secondHandTransform.LocalAngles = startRotation;

    bool HasHand()
    {
        if (secondHandTransform != null)
            return true;
        EngineLog.Error("TimerRotator: 회전 대상(secondHandTransform)이 할당되지 않았습니다!");
        return false;
    }

    protected override void OnCreate()
    {
        if (HasHand())
            Rest();
    }

    protected override void OnEnable()
    {
        elapsedSeconds = 0;
        if (secondHandTransform != null)
            Rest();
    }

    protected override void OnDisable()
    {
        rotationSequence.Kill();
        rotationSequence = default;
    }
}
