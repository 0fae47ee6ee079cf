/*
 * Keeps the pointer and selection flags of a control, derives one state from them and shows it on
 * the target graphic. The event handlers set a flag and call Refresh, which passes State on to
 * ShowState while the control is active and enabled. Enabled controls also stand in a shared
 * static list: RefreshAll walks it to notice what canvas groups have switched, and FindNeighbour
 * walks it to move the selection by keys. OnEnable and OnDisable keep that list, so an override
 * has to call the base method.
 */
namespace Orbolo.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>What a control changes when its state changes.</summary>
public enum ControlLook { None, Tint, Sprites }

/// <summary>The base of what can be used: it knows whether it can, and shows its state.</summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelect, IDeselect, IMove
{
    /// <summary>
    /// In the order of enabling, which settles ties in FindNeighbour: of two equal scores the
    /// earlier one stays.
    /// </summary>
    static readonly List<Selectable> active = [];
    bool interactable = true;
    ControlLook look = ControlLook.Tint;
    [NotCopied] NearestGroup group;
    /// <summary>
    /// wasUsable is what OnEnable or RefreshAll last saw of IsInteractable. The setter of
    /// Interactable leaves it alone, so the next RefreshAll may show the same state once more.
    /// </summary>
    [NotCopied] bool isOver, isDown, isSelected, wasUsable;

    /// <summary>Those that are switched on.</summary>
    internal static IReadOnlyList<Selectable> All => active;

    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Refresh();
        }
    }

    /// <summary>Its own switch and those of all canvas groups around it.</summary>
    public bool IsInteractable => interactable && group.Of(transform)?.IsInteractable != false;

    /// <summary>The picture that shows the state.</summary>
    public CanvasGraphic? TargetGraphic { get; set; }

    public ControlLook Look
    {
        get => look;
        set
        {
            look = value;
            Refresh();
        }
    }

    public Tint NormalTint { get; set; } = Tint.White;
    public Tint HighlightedTint { get; set; } = Tint.White;
    public Tint PressedTint { get; set; } = Tint.White;
    public Tint SelectedTint { get; set; } = Tint.White;
    public Tint DisabledTint { get; set; } = new(.78f, .78f, .78f, .5f);

    public Sprite? HighlightedSprite { get; set; }
    public Sprite? PressedSprite { get; set; }
    public Sprite? SelectedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    /// <summary>
    /// The first match wins, so a disabled control shows nothing else and selection outranks
    /// hovering. If a selected control is pressed and the pointer slides off, it turns from Pressed
    /// to Selected, and back to Pressed when the pointer returns, because isDown stays set.
    /// </summary>
    public ControlState State
    {
        get
        {
            if (!IsInteractable)
                return ControlState.Disabled;
            if (isDown && isOver)
                return ControlState.Pressed;
            if (isSelected)
                return ControlState.Selected;
            return isOver ? ControlState.Highlighted : ControlState.Normal;
        }
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!e.IsPrimary)
            return;
        // A press also counts as being over the control, since State needs both flags for Pressed
        // and an enter event may not have come first.
        isDown = isOver = true;
        if (IsInteractable && IsSelectedByPointer)
            EventSystem.Select(gameObject);
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (!e.IsPrimary)
            return;
        // isOver stays as it is, so a release over the control falls back to Selected or
        // Highlighted.
        isDown = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        isOver = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        isOver = false;
        Refresh();
    }

    public virtual void OnSelect()
    {
        isSelected = true;
        Refresh();
    }

    public virtual void OnDeselect()
    {
        isSelected = false;
        Refresh();
    }

    /// <summary>Goes to the nearest other control in that direction.</summary>
    public virtual void OnMove(Vector2 direction)
    {
        if (FindNeighbour(direction) is { } next)
            EventSystem.Select(next.gameObject);
    }

    /// <summary>Whether a click leaves it selected, as a text field needs.</summary>
    protected virtual bool IsSelectedByPointer => false;

    /// <summary>Shows a state. Runs whenever the state may have changed.</summary>
    protected virtual void ShowState(ControlState state)
    {
        if (TargetGraphic.Live() is not { } target)
            return;
        // Shade is multiplied with the graphic's own Color, which therefore stays untouched.
        if (look == ControlLook.Tint)
            target.Shade = state switch
            {
                ControlState.Highlighted => HighlightedTint,
                ControlState.Pressed => PressedTint,
                ControlState.Selected => SelectedTint,
                ControlState.Disabled => DisabledTint,
                _ => NormalTint,
            };
        // Only an Image can take a sprite; with another kind of graphic this look shows nothing.
        if (look == ControlLook.Sprites && target is Image image)
            image.OverrideSprite = state switch
            {
                ControlState.Highlighted => HighlightedSprite,
                ControlState.Pressed => PressedSprite,
                ControlState.Selected => SelectedSprite,
                ControlState.Disabled => DisabledSprite,
                _ => null,
            };
    }

    protected void Refresh()
    {
        // Changes made while the control is off are not shown at once; OnEnable refreshes to catch
        // up with them.
        if (IsActiveAndEnabled)
            ShowState(State);
    }

    protected internal override void OnCreate() => TargetGraphic ??= Get<CanvasGraphic>();

    protected internal override void OnEnable()
    {
        active.Add(this);
        // Noted here so that the next RefreshAll reacts only to a change that comes after
        // enabling.
        wasUsable = IsInteractable;
        Refresh();
    }

    protected internal override void OnDisable()
    {
        active.Remove(this);
        // Has to be read before the flags are cleared, because State is worked out from them.
        var wasPressed = State == ControlState.Pressed;
        isOver = isDown = false;
        if (ReferenceEquals(EventSystem.Selected, gameObject))
            EventSystem.Select(null);
        // Calls ShowState directly, as Refresh does nothing for a control that is no longer active
        // and enabled.
        if (wasPressed)
            ShowState(ControlState.Normal);
    }

    /// <summary>Canvas groups switch controls without telling them.</summary>
    internal static void RefreshAll()
    {
        // Goes by index because a ShowState override that enables or disables a control changes
        // this list, and a foreach would then throw.
        for (var i = 0; i < active.Count; i++)
        {
            var one = active[i];
            var usable = one.IsInteractable;
            if (usable == one.wasUsable)
                continue;
            one.wasUsable = usable;
            one.Refresh();
        }
    }

    /// <summary>
    /// The score is the distance ahead divided by the squared distance. Going right from (0, 0)
    /// with direction (1, 0), a control at (100, 0) scores 100 / 10000 = .01 and beats one at (60,
    /// 60) with 60 / 7200 = .0083, but loses to one at (40, 40) with 40 / 3200 = .0125.
    /// </summary>
    Selectable? FindNeighbour(Vector2 direction)
    {
        Selectable? best = null;
        var bestScore = 0f;
        var from = transform.Position;
        foreach (var other in active)
        {
            // A control without a canvas passes the last test, since the pattern doesn't match
            // null.
            if (ReferenceEquals(other, this) || !other.IsInteractable || Canvas.Of(other.transform) is { IsShown: false })
                continue;
            if (!Modal.Admits(other))
                continue;
            var way = new Vector2(other.transform.Position.X - from.X, other.transform.Position.Y - from.Y);
            var ahead = Vector2.Dot(way, direction);
            // Drops what lies behind or exactly sideways, and also a control at the same position,
            // whose squared distance of zero would spoil the division below.
            if (ahead <= 0)
                continue;
            // Near counts, and straight ahead counts more.
            var score = ahead / way.LengthSquared();
            if (score > bestScore)
            {
                best = other;
                bestScore = score;
            }
        }
        return best;
    }

    /// <summary>
    /// The list is static and would otherwise hold its controls beyond their scene.
    /// </summary>
    internal static void Reset() => active.Clear();
}
