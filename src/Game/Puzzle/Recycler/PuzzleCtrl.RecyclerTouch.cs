/*
 * Separates taps on the machine from aiming. BeginRecyclerTouch records in isRecyclerTouch whether
 * a press began on it, and UpdateRecyclerTouchRelease turns the release into a tap if the pointer
 * is still there.
 */
namespace Orbolo;

// Taps on the recycler. A touch that begins on it doesn't aim.
partial class PuzzleCtrl
{
    [NonTryCatchable]
    static bool IsInputBlocked() => Scene.CurrentPopup != null || ScreenLock.IsLock || ScreenMultiLock.IsLock;

    public bool IsRecyclerAtScreenPoint(Vector2 screenPoint) =>
        IsRecyclerActive && RecyclerView.Live()?.ContainsScreenPoint(screenPoint, viewCamera) == true;

    public bool BeginRecyclerTouch()
    {
        var position = GamepadInput.PointerPosition;
        // Stores the answer as well as returning it; a UI button lying over the machine wins the
        // touch.
        return isRecyclerTouch = !IsInputBlocked() && IsRecyclerAtScreenPoint(position) && !IsOverUIButton(position);
    }

    public static bool IsOverUIButton(Vector2 screenPoint)
    {
        List<CanvasGraphic> hits = [];
        EventSystem.FindHits(screenPoint, hits);
        return hits.Exists(static hit => hit.gameObject.GetInParents<Selectable>() != null);
    }

    public void UpdateRecyclerTouchRelease()
    {
        if (!isRecyclerTouch || !GamepadInput.PointerUp)
            return;
        // Cleared before the checks, so a finger that slid off, or a popup that opened meanwhile,
        // ends the touch without a tap.
        isRecyclerTouch = false;
        if (!IsInputBlocked() && IsRecyclerAtScreenPoint(GamepadInput.PointerPosition))
            OnRecyclerTap();
    }
}
