namespace Orbolo;

/// <summary>A toggle that pales while it can't be used.</summary>
sealed class SwitchToggle : Toggle
{
    const float Pale = .45f;

    protected override void ShowState(ControlState state) =>
        gameObject.GetOrAdd<CanvasGroup>().Alpha = state == ControlState.Disabled ? Pale : 1;
}
