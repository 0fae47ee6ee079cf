namespace Orbolo;

// Taps on the recycler. A touch that begins on it doesn't aim.
partial class PuzzleCtrl
{
    static readonly List<CanvasGraphic> uiRaycastHits = [];

    [NonTryCatchable]
    static bool IsInputBlocked() => Scene.CurrentPopup != null || ScreenLock.IsLock || ScreenMultiLock.IsLock;

    public bool IsRecyclerAtScreenPoint(Vector2 screenPoint) =>
        IsRecyclerActive && RecyclerView.Live()?.ContainsScreenPoint(screenPoint, viewCamera) == true;

    public bool BeginRecyclerTouch()
    {
        var position = GamepadInput.PointerPosition;
        return isRecyclerTouch = !IsInputBlocked() && IsRecyclerAtScreenPoint(position) && !IsOverUIButton(position);
    }

    public static bool IsOverUIButton(Vector2 screenPoint)
    {
        uiRaycastHits.Clear();
        EventSystem.FindHits(screenPoint, uiRaycastHits);
        foreach (var hit in uiRaycastHits)
            if (hit.gameObject.GetInParents<Selectable>() != null)
                return true;
        return false;
    }

    public void UpdateRecyclerTouchRelease()
    {
        if (!isRecyclerTouch || !GamepadInput.PointerUp)
            return;
        isRecyclerTouch = false;
        if (!IsInputBlocked() && IsRecyclerAtScreenPoint(GamepadInput.PointerPosition))
            OnRecyclerTap();
    }
}
