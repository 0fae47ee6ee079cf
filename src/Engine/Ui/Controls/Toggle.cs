/*
 * Keeps an on/off state, shows the matching mark, and lets a group hold toggles to one choice.
 * Clicks and the confirm key go through Flip to Set, where the state changes. Set and
 * ToggleGroup.TurnOthersOff call each other: switching one toggle on makes it Current and switches
 * the former one off through that one's own Set.
 */
namespace Orbolo.Engine;

/// <summary>Is on or off, and changes with each click.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    bool isOn;
    GameObject? mark, offMark;
    ToggleGroup? group;

    /// <summary>Shown while it is on.</summary>
    public GameObject? Mark
    {
        get => mark;
        set
        {
            mark = value;
            ShowMark();
        }
    }

    /// <summary>Shown while it is off.</summary>
    public GameObject? OffMark
    {
        get => offMark;
        set
        {
            offMark = value;
            ShowMark();
        }
    }

    /// <summary>Of toggles that share a group only one is on at a time.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group = value;
            // Joining while on takes over the group without raising Changed; joining while off
            // leaves Current alone.
            if (isOn)
                value.Live()?.TurnOthersOff(this, tell: false);
        }
    }

    public Signal<bool> Changed { get; private set; } = new();

    public bool IsChecked { get => isOn; set => Set(value, tell: true); }

    public void SetWithoutEvent(bool value) => Set(value, tell: false);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.IsPrimary)
            Flip();
    }

    public virtual void OnSubmit() => Flip();

    void Flip()
    {
        // Checked here and not in Set, so code can still change a toggle that the player can't.
        if (IsActiveAndEnabled && IsInteractable)
            IsChecked = !isOn;
    }

    void Set(bool value, bool tell)
    {
        var group = this.group.Live();
        // The second case keeps the last choice: clicking the Current toggle does nothing unless
        // the group allows none.
        if (value == isOn || !value && group is { AllowsNone: false } && ReferenceEquals(group.Current, this))
            return;
        isOn = value;
        ShowMark();
        // The former toggle raises its Changed with false before this one raises true.
        if (value)
            group?.TurnOthersOff(this, tell);
        else if (group is not null && ReferenceEquals(group.Current, this))
            group.Current = null;
        if (tell)
            Changed.Raise(value);
    }

    void ShowMark()
    {
        mark.Live()?.SetActive(isOn);
        offMark.Live()?.SetActive(!isOn);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ShowMark();
    }
}

/// <summary>Keeps one of several toggles on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether the last one can be switched off.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? Current { get; internal set; }

    internal void TurnOthersOff(Toggle chosen, bool tell)
    {
        var old = Current;
        // Must come before the former toggle is switched off. Its Set would otherwise still find
        // itself as Current, and refuse when AllowsNone is false or clear Current when it is true.
        Current = chosen;
        if (old.Live() is not { } other || ReferenceEquals(other, chosen))
            return;
        if (tell)
            other.IsChecked = false;
        else
            other.SetWithoutEvent(false);
    }
}
