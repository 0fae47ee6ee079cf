namespace ZelqModule.Utility;

/// <summary>Fades, moves and scales its object by one number. It doesn't stop at the ends, so an ease may swing beyond them.</summary>
public class ProgressiveUIWithFloat : ProgressiveFloatUI
{
    [Bound(Optional = true)] internal CanvasGroup? canvasGroup;
    [Bound(Optional = true)] internal RectTransform? rectTransform;
    [Bound] internal bool useFader, isFaderRevered, useLocalMover, useLocalScaler, useAnchoredPosition;
    [Bound] internal Vector3 localPositionFrom, localPositionTo, localScaleFrom, localScaleTo;
    [Bound] internal Vector2 anchoredPositionFrom, anchoredPositionTo;
    [Bound] internal float value;

    protected override void OnStart() => Value = value;

    public override float Value
    {
        get => value;
        set
        {
            if (useFader && canvasGroup != null)
                canvasGroup.Alpha = isFaderRevered ? 1 - value : value;
            if (useLocalMover)
                transform.LocalPosition = localPositionFrom + (localPositionTo - localPositionFrom) * value;
            if (useLocalScaler)
                transform.LocalScale = localScaleFrom + (localScaleTo - localScaleFrom) * value;
            if (useAnchoredPosition)
                (rectTransform.Live() ?? (rectTransform = (RectTransform)transform)).AnchoredPosition = anchoredPositionFrom
                    + (anchoredPositionTo - anchoredPositionFrom) * value;
            this.value = value;
        }
    }
}

/// <summary>Several displays that move as one, some of them the other way.</summary>
public class ProgressiveCompositeUI : ProgressiveFloatUI
{
    [Bound] internal List<ProgressiveFloatUI?> progressiveUis = [], reverseUis = [];
    [Bound] internal float value;

    protected override void OnStart() => Value = value;

    public override float Value
    {
        get => value;
        set
        {
            this.value = value;
            Write(progressiveUis, value);
            Write(reverseUis, 1 - value);
        }
    }

    void Write(List<ProgressiveFloatUI?> members, float value)
    {
        foreach (var member in members)
            if (member != null && member != this)
                member.Value = value;
    }
}
