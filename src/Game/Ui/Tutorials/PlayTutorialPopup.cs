namespace Orbolo;

/// <summary>
/// Points at things on the screen: they stand above a dark curtain with a message, and the player taps one of them, or
/// anywhere. It closes with true when one of them was tapped. Open it by its name with a <see cref="Param"/>.
/// </summary>
public partial class PlayTutorialPopup : BasePopupHandler, ITutorialButtonClickListener
{
    public enum TutorialType
    {
        /// <summary>Things of the interface; they can be tapped.</summary>
        UI = 0,

        /// <summary>Things on the board, and what stands around it.</summary>
        InGame = 1,
    }

    public class Param
    {
        public TutorialType type;

        /// <summary>Gets a pointing hand, and does its work once the tutorial is gone.</summary>
        public CustomButton? btn;

        public GameObject?[]? targetObjs;

        /// <summary>False shows the button without letting it be tapped.</summary>
        public bool interactable = true;

        public string message = "";
        public bool isMessage = true, isHideIndicator, isOutSideClose = true, showTapToContinue = true;

        /// <summary>The message stands here, or where its template has it.</summary>
        public Transform? messageBoxTransform;
        public Vector2 messageBoxOffset;

        /// <summary>Moves the hand; on the board also the message, by pixels.</summary>
        public float tutorialIndicatorLocalY;

        /// <summary>"Tap to continue" stands there instead of at the foot of the screen.</summary>
        public bool isTapBelowMessage;

        public bool isUseLocalization = true, isUseBgScaleUp, isUseRibbon;

        /// <summary>Puts the first things of the board in front of the later ones.</summary>
        public bool isUseDepthSortByIndex;

        public bool isShowArrow;
        public Transform? arrowAnchorTransform;

        /// <summary>Pixels.</summary>
        public Vector2 arrowOffset;
    }

    [Bound] internal SpriteView maskSprite = null!;
    [Bound] internal GameObject messageBox = null!, tapToContinue = null!, ribbonTop = null!;
    [Bound] internal Label desc = null!;
    [Bound] internal RectTransform messageBg = null!, arrowRect = null!;
    [Bound] internal Vector2 defaultBgSize = new(520, 140), upBgSize = new(600, 190);

    CustomButton? tutoBtn;
    GameObject?[]? tutoTargetObjs;
    Param par = null!;
    bool isClick;

    /// <summary>The popup's own curtain is seen; the usual one only catches taps.</summary>
    public override float CurtainAlpha => 0;

    public virtual string CloseName => nameof(PlayTutorialPopup);

    public override ZelqResult OnWillEnter(object? param)
    {
        if (!Validator.ValidateSerializeFields(this))
            return Refuse();
        base.OnWillEnter(param);
        if (!Validator.Validate(param is Param, "PlayTutorialPopup.OnWillEnter::invalid param"))
            return Refuse();
        par = (Param)param!;
        isClick = false;
        tutoBtn = par.btn.Live();
        tutoTargetObjs = par.targetObjs;

        SetTutoBtn();
        SetupTutorialTargetObjects();
        SetupTopLayerObjects();
        if (par.isHideIndicator)
            tutoBtn.Live()?.HideTutorialIndicator();
        messageBg.SizeDelta = par.isUseBgScaleUp ? upBgSize : defaultBgSize;
        ribbonTop.SetActive(par.isUseRibbon);
        desc.Fill(30, 18, 30, par.isUseRibbon ? 58 : 12);
        SetMessage();
        SetArrow();
        maskSprite.gameObject.SetActive(true);
        maskSprite.Order = Canvas!.Order - 1;
        tapToContinue.SetActive(par.showTapToContinue);
        return ZelqResult.Success;
    }

    static ZelqResult Refuse()
    {
        Scene.CloseByNamePopup(nameof(PlayTutorialPopup));
        return ZelqResult.Failure;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        DelayAndSetCloseable().Forget();
        return ZelqResult.Success;
    }

    /// <summary>Keeps a tap that was meant for something else from closing it.</summary>
    public async Task<ZelqResult> DelayAndSetCloseable()
    {
        using var _ = new ScreenMultiLock();
        await Wait.Seconds(.3f, Alive);
        return ZelqResult.Success;
    }

    public ZelqResult SetTutoBtn()
    {
        if (tutoBtn == null)
            return ZelqResult.Success;
        if (tutoBtn.SetListener(this, angle: 0, index: 0, needToShowHand: true).HasError())
            return Refuse();
        if (!par.interactable && tutoBtn.Get<UiRaycaster>().Live() is { } raycaster)
            raycaster.Enabled = false;
        tutoBtn.SetHandAngle(0);
        tutoBtn.TutorialHandLocalMove(par.tutorialIndicatorLocalY);
        return ZelqResult.Success;
    }

    public ZelqResult SetMessage()
    {
        messageBox.SetActive(par.isMessage);
        if (!par.isMessage)
            return ZelqResult.Success;
        RtlTextHelper.SetText(desc, par.isUseLocalization ? LocalizationHelper.GetString(par.message) : par.message);
        if (par.messageBoxTransform.Live() is not { } anchor)
            return ZelqResult.Success;
        var box = messageBox.transform;
        box.Position = par.type == TutorialType.UI ? anchor.Position : new(0, Moved(anchor, new(0, par.tutorialIndicatorLocalY)).Y, 0);
        box.LocalPosition += new Vector3(par.messageBoxOffset, 0);
        if (par.isTapBelowMessage)
            tapToContinue.transform.LocalPosition = box.LocalPosition - new Vector3(0, messageBg.SizeDelta.Y / 2 + 30, 0);
        return ZelqResult.Success;
    }

    public ZelqResult SetArrow()
    {
        var anchor = par.isShowArrow ? par.arrowAnchorTransform.Live() : null;
        arrowRect.gameObject.SetActive(anchor != null);
        if (anchor != null)
            arrowRect.Position = Moved(anchor, par.arrowOffset) with { Z = arrowRect.Position.Z };
        return ZelqResult.Success;
    }

    /// <summary>A place in the world, moved by pixels.</summary>
    static Vector3 Moved(Transform anchor, Vector2 pixels)
    {
        var camera = CameraController.MainCamera!;
        return camera.ScreenToWorld(camera.WorldToScreen(anchor.Position) + new Vector3(pixels, 0));
    }

    // Closing

    public void OnClickTargetObject()
    {
        isClick = true;
        OnClickClose();
    }

    public void OnClickTutorialButton(int index)
    {
        var button = tutoBtn;
        OnClickTargetObject();
        button.Live()?.Clicked.Raise();
    }

    public override void OnClickOutside()
    {
        if (par.isOutSideClose)
            OnClickClose();
    }

    public override void OnClickEscape() => OnClickClose();

    public override void OnClickClose()
    {
        tutoBtn.Live()?.RemoveListener();
        PutBack();
        arrowRect.gameObject.SetActive(false);
        Scene.CloseByNamePopup(CloseName, isClick);
    }
}
