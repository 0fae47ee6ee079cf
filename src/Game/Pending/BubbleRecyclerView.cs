/*
 * Answers for the recycler's visuals without animating. Create gives null, so callers must cope
 * with having no view. On an instance, the Play methods that take a callback invoke it before they
 * return, so the caller's flow goes on without a wait; the other methods do nothing or give a
 * neutral answer.
 */
namespace Orbolo;

/// <summary>The bubble recycler beside the launcher.</summary>
public class BubbleRecyclerView : Component
{
    /// <summary>None until the machine has a look.</summary>
    public static BubbleRecyclerView? Create(PuzzleCtrl puzzle, Transform shooterAnchor) => null;

    public GameObject TutorialOrbTarget => gameObject;

    public void PrepareEntrance() { }
    public void PlayEntrance(Action onDone) => onDone();
    public void ResetForLevel(bool isActive) { }
    public void Refresh(BubbleRecyclerState state) { }
    /// <summary>
    /// False for any point, so a tap is not taken as aimed at the recycler.
    /// </summary>
    public bool ContainsScreenPoint(Vector2 screenPoint, Camera? camera) => false;
    public Vector3 GetClearBonusPosition(bool isMiniLightning) => transform.Position;
    /// <summary>
    /// onDone runs inside this call, so whatever it relies on must be set before calling.
    /// </summary>
    public void PlayInsert(BubbleHandler inserted, int chargeAfter, bool becameFull, Action onDone) => onDone();
    public void PlayGaugeInsert(BubbleHandler inserted, int unitsBefore, int unitsAfter, bool becameFull, Action onDone) => onDone();
    public void PlayGaugeCharge(int unitsBefore, int unitsAfter, bool becameFull, Action onDone) => onDone();
    /// <summary>
    /// The ready callback runs before the done callback, and either may be null. A caller that
    /// starts the next gift in the first does so before the second has run.
    /// </summary>
    public void PlayGiftInsert(BubbleHandler? gift, int chargeAfter, bool becameFull, float arriveScale, Action? onReadyForNext, Action? onDone)
    {
        onReadyForNext?.Invoke();
        onDone?.Invoke();
    }
    public void PlayEquip(Action? onArrive) => onArrive?.Invoke();
    public void PlayCancel() { }
    public void PlayCancelSound() { }
    public void PlayFired() { }
    public void PlayDenied() { }
    public void PlayTapPop() { }
}
