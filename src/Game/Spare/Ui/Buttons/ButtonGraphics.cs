/*
 * Spreads the tint of a button's state over the graphics under its target graphic. ShowState picks
 * the tint, and StartColorTweenRecursive sets it or fades to it on each graphic. The first tint is
 * set at once, and later ones fade.
 */
namespace ZelqModule.Utility;

/// <summary>A button that tints all of its pictures and texts, not only the one behind them.</summary>
public class ButtonGraphics : Button
{
    [Bound] internal float fadeDuration = .1f;

    /// <summary>Found once: what is added later isn't tinted.</summary>
    [NotCopied] List<CanvasGraphic>? graphics;

    public List<CanvasGraphic>? Graphics => graphics ??= TargetGraphic.Live()?.AllInChildren<CanvasGraphic>();

    [NotCopied] bool wasShown;

    protected override void ShowState(ControlState state)
    {
        base.ShowState(state);
        // Leaving here doesn't set wasShown, so the first tint after activation is still instant.
        if (!gameObject.ActiveInHierarchy || Look != ControlLook.Tint)
            return;
        StartColorTweenRecursive(state switch
        {
            ControlState.Highlighted => HighlightedTint,
            ControlState.Pressed => PressedTint,
            ControlState.Selected => SelectedTint,
            ControlState.Disabled => DisabledTint,
            _ => NormalTint,
        }, instant: !wasShown);
        wasShown = true;
    }

    public int StartColorTweenRecursive(Tint color, bool instant)
    {
        foreach (var graphic in Graphics ?? [])
            if (graphic != null)
            {
                // Stops the fade that an earlier state began, or two tweens would write the same
                // Shade. The instance id ties each tween to its graphic.
                Tweens.Kill(graphic.InstanceId);
                if (instant || fadeDuration <= 0)
                    graphic.Shade = color;
                else
                    Tween.Value(graphic.Shade, color, fadeDuration, shade => graphic.Shade = shade).Id(graphic.InstanceId)
                        .LinkTo(graphic).Unscaled();
            }
        return ZelqConstants.Success;
    }
}
