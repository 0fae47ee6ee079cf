/*
 * Shows one tutorial step, either as a small message box or as a full panel with a title and a
 * picture. OnWillEnter checks and unpacks the parameter array, hides the optional pieces, then
 * sets up layout, mask, arrow and finger in that order. OnDidEnter sets isCloseable, which
 * OnClickClose and OnClickOutside wait for. Except for a tap on the recycler, closing first
 * releases the guide and the highlighted button, whose state is kept in fields. Leaving stops the
 * arrow and finger, and the picture is destroyed last.
 */
namespace Orbolo;

/// <summary>
/// One step of what a level teaches: a message, holes in a dark curtain over the cells that it is about, an arrow or a
/// finger. Its parameters stand in an array: the step, the things on the board, the play page's bars, and then, if wished,
/// whether the holes become one and where the hand stands.
/// </summary>
public partial class TutorialPopupHandler : BasePopupHandler, ITutorialButtonClickListener
{
    const string PopupName = "TutorialPopup";

    [Bound] internal GameObject small = null!, full = null!, maskRoot = null!, arrow = null!, finger = null!;
    [Bound] internal GameObject[] masks = null!;
    [Bound] internal RectTransform smallBg = null!, templateRoot = null!, arrowImg = null!, fingerImg = null!;
    [Bound] internal Label smallMessage = null!, fullTitle = null!, fullMessage = null!;
    [Bound] internal SpriteView maskSprite = null!;
    [Bound] internal CustomButton btnSmallOk = null!;

    TutorialInfo.Tutorial tutorial = null!;
    Vector3 tutorialPosition;
    bool isOneCircle;
    Vector2 recyclerHandOffset;
    GameObject? tutorialTemplate;
    /// <summary>
    /// Null while no button is lifted; ReleaseBooster sets it back to null, so a second release
    /// does nothing.
    /// </summary>
    Item? highlightButton;
    bool isGuide, isCloseable;

    public override bool IsPointerDownHandler => isGuide;

    /// <summary>The popup's own curtain is seen; the usual one only catches taps.</summary>
    public override float CurtainAlpha => 0;

    public override ZelqResult OnWillEnter(object? param)
    {
        if (!Validator.Validate(param is object?[], "TutorialPopupHandler.OnWillEnter::invalid param")
            || !Validator.ValidateSerializeFields(this))
            return Refuse();
        var values = (object?[])param!;
        if (!Validator.Validate(values.ElementAtOrDefault(0) is TutorialInfo.Tutorial,
            "TutorialPopupHandler.OnWillEnter::invalid param, index:0"))
            return Refuse();
        // Only assigned once the checks have passed; the layout and the click handlers read it
        // without a null test.
        tutorial = (TutorialInfo.Tutorial)values[0]!;
        // The entries from index 3 on may be absent: a shorter array, or a value of another type,
        // gives false here and a zero offset below.
        isOneCircle = values.ElementAtOrDefault(3) is true;
        recyclerHandOffset = values.ElementAtOrDefault(4) is Vector2 offset ? offset : Vector2.Zero;
        isGuide = tutorial.arrowType is "guide" or "guide2" or "guide3";
        base.OnWillEnter(param);

        maskSprite.gameObject.SetActive(tutorial.isShowBg);
        // One below the popup's canvas, so that the message and buttons are drawn over the
        // curtain.
        maskSprite.Order = Canvas!.Order - 1;
        // This has to come before SetLayout, which turns the OK button back on for the steps that
        // need it.
        foreach (var hidden in (GameObject[])[arrow, finger, maskRoot, btnSmallOk.gameObject])
            hidden.SetActive(false);
        foreach (var mask in masks)
            mask.transform.LocalScale = new(2 * tutorial.maskSize);
        isGuide = false;
        isCloseable = false;
        Coordinate.PC.DirectionActive(false);

        SetLayout();
        // Index 1 is read directly, so the array needs at least two entries, and a GameObject
        // array there must not be empty.
        if (values[1] is GameObject[] targets)
            tutorialPosition = targets[0].transform.Position;
        if (tutorial.isMask && SetMask(values).HasError())
            return ZelqResult.Failure;
        if (tutorial.arrowType == "none")
            StopArrow();
        else
            StartArrow(tutorial.arrowDirection);
        // The first arm wins whatever the arrow type is, so a guide plays only if isFinger is set.
        // With isFinger set, "guide3" falls through to StartFinger.
        return (tutorial.isFinger, tutorial.arrowType) switch
        {
            (false, _) => StopFinger(),
            (_, "guide") => AnimateGuide(),
            (_, "guide2") => AnimateGuide2(),
            _ => StartFinger(),
        };
    }

    static ZelqResult Refuse()
    {
        Scene.CloseByNamePopup(PopupName);
        return ZelqResult.Failure;
    }

    void SetLayout()
    {
        var isSmall = tutorial.popupType == "small";
        // Any other popup type leaves both layouts as they are.
        if (!isSmall && tutorial.popupType != "full")
            return;
        small.SetActive(isSmall);
        full.SetActive(!isSmall);
        if (isSmall)
        {
            smallMessage.Write(tutorial.message);
            smallMessage.FontSize = smallMessage.FontSizeMax = tutorial.textSize;
            smallBg.Position = smallBg.Position with { Y = tutorial.posY };
            // "shooter" gets the OK button at every step, "fire" and "beam" only at step 0. So
            // "fire" at step 1 returns here with the button still hidden.
            if (tutorial.arrowType != "shooter" && (tutorial.step != 0 || tutorial.arrowType is not ("fire" or "beam")))
                return;
            btnSmallOk.gameObject.SetActive(true);
            btnSmallOk.Clicked.Add(OnClickClose);
            return;
        }
        fullTitle.Write(tutorial.title);
        fullMessage.Write(tutorial.message);
        tutorialTemplate = Templates.Get(tutorial.prefabName)?.Create(templateRoot);
    }

    /// <summary>It comes between two shots: a tap that was meant for the next one is lost, and doesn't use up the lesson.</summary>
    [SkipExecTimeCheck]
    public override async Task<ZelqResult> AnimationIn() => await Bounce(AnimationRoot!).Wait(.25f).WaitForCompletionAsync();

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        isCloseable = true;
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        StopArrow();
        return StopFinger();
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        // Done only now, so the picture stays in place while the popup is leaving. It is null for
        // a small layout.
        EngineObject.Destroy(tutorialTemplate);
        return ZelqResult.Success;
    }

    // Closing. Before it has appeared nothing but the booster's button answers.

    void ReleaseGuide()
    {
        if (!isGuide)
            return;
        isGuide = false;
        Coordinate.PC.HideAim();
    }

    void ReleaseBooster()
    {
        if (highlightButton.Live() is not { } lifted)
            return;
        lifted.btn.RemoveListener();
        lifted.ToggleTutorialMask(false);
        highlightButton = null;
    }

    public override void OnClickClose()
    {
        if (!isCloseable)
            return;
        ReleaseGuide();
        ReleaseBooster();
        Scene.CloseImmediate(null);
    }

    public override void OnClickEscape()
    {
        if (tutorial.arrowType != "recycler_gift")
            OnClickClose();
    }

    public override void OnClickOutside()
    {
        // A "shooter" step ignores taps beside it, but its OK button and escape still close it.
        if (!isCloseable || tutorial.arrowType is "shooter" or "recycler_gift")
            return;
        if (tutorial.arrowType == "recycler")
        {
            // Only a tap on the recycler itself closes this step, and it passes true where the
            // other ways of closing pass null.
            if (Coordinate.PC.IsRecyclerAtScreenPoint(GamepadInput.PointerPosition))
                Scene.CloseImmediate(true);
            return;
        }
        ReleaseGuide();
        // A tap anywhere uses the booster that the step is about.
        highlightButton.Live()?.btn.Clicked.Raise();
        ReleaseBooster();
        Scene.CloseImmediate(null);
    }

    public void OnClickTutorialButton(int index)
    {
        // Raised without looking at isCloseable, while OnClickClose does look: a press during the
        // entrance reaches the button, but the popup stays open.
        highlightButton.Live()?.btn.Clicked.Raise();
        OnClickClose();
    }
}
