/*
 * Shows one emblem with its locked or equipped look, and passes a tap on as the emblem's id.
 * SetData draws the whole cell, while SetEquipped alone is enough when only the choice changes.
 * The cell doesn't equip anything itself; that is left to the listeners of OnSelected.
 */
namespace Orbolo;

/// <summary>A cell of the profile's editor that shows an emblem of the badge collection.</summary>
public class ProfileEditEmblem : Component
{
    public static readonly Tint LockedTint = new(.35f, .35f, .35f);

    [Bound] internal Image icon = null!;
    [Bound] internal Button button = null!;
    [Bound] internal GameObject checkBorder = null!, lockIcon = null!;

    public event Action<string>? OnSelected;

    public string EmblemId { get; private set; } = "";
    public bool IsLocked { get; private set; }

    protected override void OnCreate() => button.Clicked.Add(OnClick);

    public void SetData(string emblemId, bool isEquipped, bool isLocked)
    {
        EmblemId = emblemId;
        IsLocked = isLocked;
        // If no sprite is found, the icon keeps the one it had.
        if (CollectionEmblem.SpriteNameOf(emblemId) is { Length: > 0 } name && SpriteCacheWrapper.Get(name).Data is { } sprite)
            icon.Sprite = sprite;
        icon.Color = isLocked ? LockedTint : Tint.White;
        lockIcon.SetActive(isLocked);
        SetEquipped(isEquipped);
    }

    public void SetEquipped(bool isEquipped)
    {
        // Reads IsLocked, so SetData stores that first. A locked emblem never looks worn, and its
        // button still takes taps; only the worn one's doesn't. Listeners can therefore receive
        // the id of a locked emblem.
        var isWorn = isEquipped && !IsLocked;
        checkBorder.SetActive(isWorn);
        button.Interactable = !isWorn;
    }

    void OnClick() => OnSelected?.Invoke(EmblemId);
}
