/*
 * Shows the player's name in one decoration and turns taps into events for the popup. SetData must
 * run first, because the lock marks, the check mark and the route of a tap all follow from the
 * state it stores. A tap on an open cell selects it, while a tap on a locked one only asks for an
 * explanation at the cell's place.
 */
using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>A cell of the profile's editor that shows the player's name with one decoration.</summary>
public class ProfileEditNameDeco : Component
{
    public enum SlotState
    {
        Open = 0,
        OpenLimited = 1,
        Lock = 2,
        LockLimited = 3,
    }

    // These cells have both marks, as the others do, and show neither.
    const bool ShowLimitBadge = false, ShowNewBadge = false;

    [Bound] internal NameDecoView view = null!;
    [Bound] internal Button button = null!, limitBadgeBtn = null!;
    [Bound] internal GameObject checkBorder = null!, checkIcon = null!, lockIcon = null!, newBadge = null!;

    public event Action<ProfileEditNameDeco>? OnSelected;
    public event Action<ProfileEditNameDeco, Vector3>? OnClickLock, OnClickLimit;

    public NameDecoType DecoType { get; private set; }
    public SlotState State { get; private set; }
    public bool IsLocked => State is SlotState.Lock or SlotState.LockLimited;
    public bool CanBeNew => ShowNewBadge;
    public bool IsNew => CanBeNew;

    protected override void OnCreate()
    {
        button.Clicked.Add(OnClick);
        limitBadgeBtn.Clicked.Add(RaiseLimit);
    }

    public ZelqResult SetData(NameDecoType type, string userName, SlotState state, bool isChecked)
    {
        if (DebugWrapper.CheckAssert(view != null, static () => "ProfileEditNameDeco.SetData::view is not assigned"))
            return ZelqResult.Failure;
        DecoType = type;
        // Set before the marks below, because IsLocked reads it, and SetChecked does so too.
        State = state;
        lockIcon.SetActive(IsLocked);
        limitBadgeBtn.gameObject.SetActive(ShowLimitBadge);
        newBadge.SetActive(IsNew);
        SetChecked(isChecked);
        return view.SetData(userName, type, shortName: true);
    }

    /// <summary>
    /// A locked cell shows no check, even when isChecked is true.
    /// </summary>
    public void SetChecked(bool isChecked)
    {
        checkBorder.SetActive(isChecked && !IsLocked);
        checkIcon.SetActive(isChecked && !IsLocked);
    }

    public ZelqResult SetUserName(string userName) => view.SetUserName(userName);

    public void OnClick()
    {
        if (IsLocked)
        {
            RaiseLock();
            return;
        }
        newBadge.SetActive(false);
        OnSelected?.Invoke(this);
    }

    /// <summary>
    /// Drops the subscribers, so the popup needn't unsubscribe its handlers one by one before it
    /// removes the cell.
    /// </summary>
    public void Clear()
    {
        OnSelected = null;
        OnClickLock = OnClickLimit = null;
        view.Clear();
    }

    void RaiseLock() => OnClickLock?.Invoke(this, transform.Position);

    /// <summary>
    /// Points at the badge, or at the whole cell when the badge is gone.
    /// </summary>
    void RaiseLimit() => OnClickLimit?.Invoke(this, (limitBadgeBtn.Live()?.transform).Live()?.Position ?? transform.Position);
}
