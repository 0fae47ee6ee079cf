/*
 * Points the player at a button that is handed in as the popup's parameter, over a mask that
 * darkens the rest. OnWillEnter takes the button, becomes its listener and shows the mask;
 * OnDidEnter then starts a short wait, after which the button is enabled. Tap, escape and outside
 * click all run through OnClickClose, which obeys isCloseable, and OnWillLeave takes back listener
 * and mask.
 */
namespace Orbolo;

/// <summary>Lifts the profile's edit button above a dark mask. A tap on it ends the tutorial and opens the editor.</summary>
public class ProfileTutorialPopup : BasePopupHandler, ITutorialButtonClickListener
{
    const float EnableSeconds = .5f;

    [Bound] internal SpriteView maskSprite = null!;

    /// <summary>Whether the player may leave without tapping the button.</summary>
    [Bound] internal bool isCloseable;

    CustomButton? profileBtn;

    public override bool HandleClickOutside => true;
    public override float CurtainAlpha => 0;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Refused before anything is touched, so a wrong parameter leaves no listener and no mask
        // to clear up.
        if (param is not CustomButton target)
            return Refuse(ZelqResult.Failure);
        profileBtn = target;
        profileBtn.SetListener(this, angle: 180, index: 0, needToShowHand: false);
        maskSprite.gameObject.SetActive(true);
        base.OnWillEnter(param);
        maskSprite.SortingLayer = Canvas!.SortingLayer;
        // One step below the popup's own canvas, so that the mask lies under the panel and not
        // over it.
        maskSprite.Order = Canvas.Order - 1;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        EnableButtonLater().Forget();
        return ZelqResult.Success;
    }

    /// <summary>However it is closed, the button is let down again.</summary>
    public override ZelqResult OnWillLeave()
    {
        profileBtn.Live()?.RemoveListener();
        maskSprite.gameObject.SetActive(false);
        return base.OnWillLeave();
    }

    public override void OnClickOutside()
    {
        if (HandleClickOutside && CanEscape())
            OnClickClose();
    }

    public override void OnClickEscape() => OnClickClose();

    public override void OnClickClose()
    {
        if (!isCloseable)
            return;
        if (Validator.Validate(profileBtn != null, "ProfileTutorialPopup.OnClickClose :: profileBtn is null"))
            profileBtn.RemoveListener();
        Scene.ClosePopup(nameof(ProfileTutorialPopup));
    }

    /// <summary>
    /// The close is asked for before the click is raised, so the button's usual handlers run after
    /// it. With isCloseable false the popup stays, but the click is raised all the same.
    /// </summary>
    public void OnClickTutorialButton(int index)
    {
        OnClickClose();
        if (Validator.Validate(profileBtn != null, "ProfileTutorialPopup.OnClickTutorialButtn :: profileBtn is null"))
            profileBtn.Clicked.Raise();
    }

    /// <summary>
    /// Nobody awaits this, and the button may be gone when the half second is over, hence the
    /// second look at it.
    /// </summary>
    async Task EnableButtonLater()
    {
        await Wait.Seconds(EnableSeconds, Alive);
        profileBtn.Live()?.Enabled = true;
    }

    [Template(nameof(ProfileTutorialPopup))]
    static GameObject Build() => PopupFrame.BuildBare<ProfileTutorialPopup>((popup, root) =>
    {
        popup.isCloseable = true;
        popup.maskSprite = popup.FadingCurtain();
        var panel = root.Panel(540, 160).At(0, -30);
        PopupFrame.ComeAndGo(popup, panel);
        panel.IsRaycastTarget = false;
        panel.Label("Tap here to change your avatar, frame and name!", TextLook.Body with { Size = 30 }, lines: 3).Fill(34, 22, 34, 12);
    });
}
