/*
 * Lends a button to a tutorial for one click. SetListener stores the listener, lifts the button
 * onto a canvas of its own and adds a hand or arrow; Press then asks TryPressForTutorial first,
 * which passes the click to the listener and takes everything down again through RemoveListener.
 * The stored listener marks the button as lent, so both SetListener and RemoveListener do nothing
 * when there is nothing to change.
 */
namespace Orbolo;

/// <summary>A tutorial that gets the click of a button in place of the button's own listeners.</summary>
public interface ITutorialButtonClickListener
{
    void OnClickTutorialButton(int index);
}

public abstract partial class CustomButton
{
    const string OverlayLayer = "Default";
    const int OverlayOrder = 30000;

    ITutorialButtonClickListener? tutorialButtonClickListener;
    UITutorialHand? tutorialHand;
    int tutoListnerindex;

    /// <summary>Lifts the button above the tutorial's curtain and points at it. The first tutorial keeps it until the next click.</summary>
    public ZelqResult SetListener(ITutorialButtonClickListener listener, float angle, int index, bool needToShowHand)
    {
        if (tutorialButtonClickListener is not null)
            return ZelqResult.Success;
        tutorialButtonClickListener = listener;
        var lifted = ToggleOverlayCanvas(true, OverlayLayer, OverlayOrder);
        if (lifted.HasError())
            return lifted;
        ShowTutorialIndicator(angle, needToShowHand);
        tutoListnerindex = index;
        return ZelqResult.Success;
    }

    public ZelqResult RemoveListener()
    {
        if (tutorialButtonClickListener is null)
            return ZelqResult.Success;
        tutorialButtonClickListener = null;
        var lowered = ToggleOverlayCanvas(false, OverlayLayer, OverlayOrder);
        return lowered.HasError() ? lowered : HideTutorialIndicator();
    }

    /// <summary>
    /// True tells Press to stop, so Clicked isn't raised. Press asks before it checks
    /// IsInteractable, so a tutorial's click also works on a disabled button.
    /// </summary>
    [NonTryCatchable]
    bool TryPressForTutorial()
    {
        if (tutorialButtonClickListener is not { } listener)
            return false;
        PlayClick();
        // The listener is still stored during this call: a SetListener on this button from inside
        // it changes nothing, while a RemoveListener makes the one below do nothing.
        listener.OnClickTutorialButton(tutoListnerindex);
        RemoveListener();
        return true;
    }

    public ZelqResult ToggleOverlayCanvas(bool isOn, string layerName, int layerOrder)
    {
        if (!isOn)
        {
            // The raycaster goes before the canvas it depends on.
            EngineObject.Destroy(Get<UiRaycaster>());
            EngineObject.Destroy(Get<Canvas>());
            return ZelqResult.Success;
        }
        // A canvas that is already there keeps its layer and order.
        if (Get<Canvas>().Live() is null)
        {
            var canvas = Add<Canvas>();
            canvas.OverridesSorting = true;
            canvas.SortingLayer = layerName;
            canvas.Order = layerOrder;
        }
        // A nested canvas needs a raycaster of its own, or the lifted button would get no touches.
        gameObject.GetOrAdd<UiRaycaster>();
        return ZelqResult.Success;
    }

    public ZelqResult ShowTutorialIndicator(float localEulerAngle, bool needToShowHand)
    {
        tutorialHand = Templates.Create(nameof(UITutorialHand), transform).Live()?.Get<UITutorialHand>();
        if (!tutorialHand.IsAlive())
            return ZelqResult.Failure;
        tutorialHand.transform.LocalPosition = Vector3.Zero;
        tutorialHand.transform.LocalScale = Vector3.One;
        // Half the button's height is handed over, 40 for a button 80 high.
        tutorialHand.SetTransform(RectTf.Size.Y / 2, localEulerAngle);
        return needToShowHand ? tutorialHand.SetHand() : tutorialHand.SetArrow();
    }

    public ZelqResult HideTutorialIndicator()
    {
        EngineObject.Destroy(tutorialHand.Live()?.gameObject);
        tutorialHand = null;
        return ZelqResult.Success;
    }

    public ZelqResult TutorialHandLocalMove(float y)
    {
        if (tutorialHand.Live() is not { } hand)
            return ZelqResult.Success;
        var place = hand.transform.LocalPosition;
        // Moves by y from where the hand stands, so calls add up.
        hand.transform.LocalPosition = new(place.X, place.Y + y, 0);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Without a hand there is nothing to turn, and that counts as success.
    /// </summary>
    public ZelqResult SetHandAngle(float angle) => tutorialHand.Live()?.SetHandAngle(angle) ?? ZelqResult.Success;

    public ZelqResult SetHandScale(float flipValue) => tutorialHand.Live()?.SetHandScale(flipValue) ?? ZelqResult.Success;
}
