/*
 * Holds what the player is trying on, draws it in the preview and writes it to the profile when he
 * saves. OnWillEnter copies the saved choice into the popup's fields, then draws the preview and
 * fills the lists from them. Each later choice changes a field and calls RedrawPreview, which also
 * decides which save button is shown. Renaming is the exception: it spends its item as soon as a
 * name comes back.
 */
using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>The player tries on avatars, frames, emblems and name decorations. Nothing is kept until he saves.</summary>
public partial class ProfileEditPopup : BasePopupHandler
{
    [Bound] internal ProfileCard previewProfile = null!;
    [Bound] internal Label userName = null!;
    [Bound] internal CustomButton saveBtn = null!;

    /// <summary>The grey button that stands there while there is nothing to save.</summary>
    [Bound] internal GameObject unsaveBtn = null!;

    [Bound] internal ProfileHoverBubble showBubble = null!;
    [Bound] internal GameObject showBubbleArrow = null!;

    // What is being tried on.
    internal AvatarType currentAvatarType;
    internal FrameType currentFrameType;
    string selectedEmblem = "";
    NameDecoType selectedNameDeco;

    ProfileInfo userInfo = null!;
    PremiumTextHelper previewNameHelper = null!;

    /// <summary>
    /// What the choice looks like at present, given whether the golden name is active and which
    /// decorations are owned.
    /// </summary>
    NameDecoType SelectedVisibleNameDeco => ResolveVisibleNameDeco(selectedNameDeco, Instance.IsGoldenName, HasNameDeco);

    /// <summary>
    /// Decorations are compared as they appear, not by stored index, so a choice that resolves to
    /// the same look is no change.
    /// </summary>
    public bool HasUnsavedChanges =>
        (int)currentAvatarType != Instance.MyAvaterIdx
        || (int)currentFrameType != Instance.MyFrameIdx
        || selectedEmblem != CollectionManager.Profile.equippedEmblem
        || SelectedVisibleNameDeco != Instance.MyVisibleNameDeco;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        Instance.CheckLimitItem();
        userInfo = Instance.GetMyProfileInfo()!;
        userName.Text = userInfo.name ?? "";
        previewNameHelper = userName.gameObject.GetOrAdd<PremiumTextHelper>();
        selectedNameDeco = (NameDecoType)Instance.MyNameDecoIdx;
        currentAvatarType = (AvatarType)userInfo.avatarIdx;
        currentFrameType = (FrameType)userInfo.frameIdx;
        selectedEmblem = CollectionManager.Profile.equippedEmblem;
        // Needs the helper and all four selections set above. The lists follow, and mark their
        // worn cells from the same fields.
        RedrawPreview();
        FillAvatars();
        FillFrames();
        ShowTab(avatarTab);
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        // Pooled cells go back before the popup is gone; the name cells were copies and are
        // destroyed.
        ReleaseItems(profileEditAvatars);
        ReleaseItems(profileEditFrames);
        ClearNameDecos();
        return previewNameHelper.ClearNameDeco();
    }

    public override void OnClickOutside() => OnClickClose();

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClose();
    }

    public override void OnClickClose()
    {
        if (HasUnsavedChanges)
            CommonTwoButtonPopup.Show(
                "Quit Editing", "Do you want to quit before saving changes?", "Quit", "Stay", handleClickOutside: false,
                callback: OnAskedToStay);
        else
            Scene.CloseByNamePopup(nameof(ProfileEditPopup));
    }

    /// <summary>After an avatar or frame was chosen.</summary>
    public void OnClickIcon() => RedrawPreview();

    /// <summary>The bubble stands in the middle of the screen, and its tail points at the place.</summary>
    public void OnClickShowBubble(Vector3 position, string? message)
    {
        // Only the height of the place is used here; its x goes to the tail below, which keeps its
        // own y and z.
        showBubble.ShowWithData(new(0, position.Y, 0), inverseY: true, message);
        var tail = showBubbleArrow.transform;
        tail.Position = new(position.X, tail.Position.Y, tail.Position.Z);
    }

    public void OnClickSave()
    {
        // The emblem goes first because it is the one step that can report failure. If it does,
        // nothing else has been written.
        if (!TrySaveEmblem())
            return;
        // Written only when the visible decoration changes. Otherwise the stored index stays, even
        // if it names a decoration that can't be shown now.
        if (SelectedVisibleNameDeco != Instance.MyVisibleNameDeco)
            Instance.MyNameDecoIdx = (int)selectedNameDeco;
        Instance.MyAvaterIdx = (int)currentAvatarType;
        Instance.MyFrameIdx = (int)currentFrameType;
        // Asked again after the values are written, so the button turns grey once the profile
        // matches the choice.
        SetSaveBtnInteractive(HasUnsavedChanges);
        Instance.SaveChoice();
        ToastPopup2.Instance!.Show("Profile saved!");
    }

    public void OnClickEditName()
    {
        if (Wallet.GetItemCount(InputNamePopup.ChangeNameItemId) < 1)
            ToastPopup2.Instance!.Show("No more name changes allowed.");
        else if (!InputNamePopup.IsUnderMaintenance())
            Scene.ShowPopup(nameof(InputNamePopup), false, OnNameEntered);
    }

    public void SetSaveBtnInteractive(bool on)
    {
        saveBtn.gameObject.SetActive(on);
        unsaveBtn.SetActive(!on);
    }

    void RedrawPreview()
    {
        previewProfile.SetData((int)currentAvatarType, (int)currentFrameType);
        previewProfile.SetEmblem(selectedEmblem, ProfileCard.EmblemAnchor.BottomRight);
        previewNameHelper.ApplyNameDeco(userName, SelectedVisibleNameDeco);
        SetSaveBtnInteractive(HasUnsavedChanges);
    }

    /// <summary>
    /// Equips the emblem and saves the collection, or does nothing if it is already worn. When
    /// saving fails, the worn emblem is put back, while selectedEmblem keeps the choice, so it
    /// still counts as unsaved and the player can try again.
    /// </summary>
    bool TrySaveEmblem()
    {
        var collection = CollectionManager.Profile;
        var worn = collection.equippedEmblem;
        if (selectedEmblem == worn)
            return true;
        if (!collection.TryEquip(selectedEmblem))
            return false;
        if (!collection.Save().HasError())
            return true;
        collection.equippedEmblem = worn;
        return false;
    }

    void OnNameEntered(object? answer)
    {
        // An answer that isn't a string, null included, costs the player nothing.
        if (answer is not string name)
            return;
        Wallet.Use(InputNamePopup.ChangeNameItemId);
        Wallet.Save();
        userName.Text = name;
        previewNameHelper.Refresh();
        // Cells exist only after the name tab was opened; later ones read the label, changed
        // above.
        foreach (var item in nameDecoItems)
            item.SetUserName(name);
    }

    static void OnAskedToStay(object? stays)
    {
        // Only an explicit false closes the popup; true or null leaves it open.
        if (stays is false)
            Scene.CloseByNamePopup(nameof(ProfileEditPopup));
    }
}
