namespace Orbolo.Engine;

/// <summary>Fades everything below it, and switches its input, as one.</summary>
public sealed class CanvasGroup : Component
{
    [NotCopied] NearestGroup above;

    public float Alpha { get; set; } = 1;

    /// <summary>Whether buttons below it can be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether pointers hit what is below it. When it doesn't, they reach what lies behind.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>Is not touched by the groups above it.</summary>
    public bool IgnoresParentGroups { get; set; }

    /// <summary>With all groups above it.</summary>
    public float TotalAlpha => Above is { } group ? Alpha * group.TotalAlpha : Alpha;

    public bool IsInteractable => Interactable && Above?.IsInteractable != false;

    internal bool LetsHit => BlocksInput && Above?.LetsHit != false;

    CanvasGroup? Above => IgnoresParentGroups ? null : above.Of(transform.Parent);

    /// <summary>The nearest active group on this object or above it.</summary>
    public static CanvasGroup? Of(Transform start)
    {
        for (var at = start; at is not null; at = at.Parent)
        {
            var components = at.gameObject.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is CanvasGroup { Enabled: true } found)
                    return found;
        }
        return null;
    }

    protected internal override void OnEnable() => Canvas.Touch();

    protected internal override void OnDisable() => Canvas.Touch();
}
