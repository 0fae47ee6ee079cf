namespace Orbolo;

/// <summary>
/// What an event's start popup shows in place of its button while the player is below its level. A click only shakes the lock.
/// </summary>
public sealed class LockedStart : Component
{
    [Bound] internal Label lockedLevelText = null!;
    [Bound] internal Transform lockIcon = null!;
    [Bound] internal CustomButton lockedClickArea = null!;
    [Bound] internal GameObject openButton = null!;

    protected override void OnEnable() => openButton.SetActive(false);
    protected override void OnDisable() => openButton.Live()?.SetActive(true);

    /// <summary>It takes the place of the start's button.</summary>
    public static LockedStart Build(EventStart start)
    {
        var breath = start.Button.transform.Parent!;
        var locked = breath.Parent!.Rect("Locked", 420, 130).Off().Add<LockedStart>();
        locked.openButton = breath.gameObject;
        locked.lockedClickArea = locked.Button("", Tone.Plain, 380, 104).Named("Locked area").OnClick(locked.Shake);
        locked.lockIcon = locked.Icon("icon_lock", 72).At(-116, 6).transform;
        locked.lockedLevelText = locked.Label("", new(30, Pal.InkSoft), 220, lines: 2).At(42, 5);
        return locked;
    }

    /// <summary>Shows itself when the event is locked for the player, and answers whether it is.</summary>
    public bool ShowFor(BaseEventManager manager) => Show(!manager.IsAvailableLevel, manager.UnlockLevel);

    /// <inheritdoc cref="ShowFor"/>
    public bool Show(bool isLocked, int unlockLevel)
    {
        gameObject.SetActive(isLocked);
        if (isLocked)
            RtlTextHelper.SetText(lockedLevelText, LiveOpsExposureHelper.GetUnlockAtLevelText(unlockLevel));
        return isLocked;
    }

    internal void Shake() => LiveOpsExposureHelper.ShakeLockIcon(lockIcon);
}
