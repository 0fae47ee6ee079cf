namespace Orbolo.AncientPulse.UI;

/// <summary>Tells of the release of a control, at that very moment and wherever the pointer is by then.</summary>
public sealed class AncientPulsePressRelay : Component, IPointerUp
{
    Selectable? selectable;

    public event Action? Released;

    public bool PlayClickFeedback { get; set; }

    public void OnPointerUp(PointerEvent e)
    {
        if (!e.IsPrimary || GamepadInputModule.IsCancellingPointer || selectable.Live() is { IsInteractable: false })
            return;
        if (PlayClickFeedback)
            SoundWrapper.Play(AncientPulseConfig.Sound.ShooterPress);
        Released?.Invoke();
    }

    protected override void OnCreate() => selectable = Get<Selectable>();
}

/// <summary>Keeps the canvas on its object some steps above the one around it.</summary>
public sealed class AncientPulseSortingLifter : Component
{
    internal int addSortingOrder = 10;

    public void Apply()
    {
        if (Get<Canvas>().Live() is not { } canvas)
            return;
        if (transform.Parent.Live()?.GetInParents<Canvas>().Live() is { } around)
            AncientPulseMotion.Lift(gameObject, around, addSortingOrder);
        else
            canvas.OverridesSorting = false;
    }

    protected override void OnEnable() => Apply();
}

/// <summary>Starts the particles below it anew whenever it is shown.</summary>
public sealed class AncientPulseEffectReplayer : Component
{
    [NotCopied] Particles[]? systems;

    public void Replay()
    {
        systems ??= [.. AllInChildren<Particles>(includeInactive: true)];
        foreach (var system in systems)
        {
            if (system != null && system.gameObject.ActiveInHierarchy)
                system.Restart();
        }
    }

    protected override void OnEnable() => Replay();
}
