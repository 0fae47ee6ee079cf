/*
 * Measures how long a gesture is held and raises a signal once per hold. OnUpdate asks the
 * subclass through HasGestureInput, adds up time while the answer is yes, and clears the time and
 * the accepted flag on a no, so a gesture must be released before it can be accepted again.
 */
namespace ZelqModule.CheatPad;

/// <summary>Tells once when a gesture has been held long enough.</summary>
public abstract class BaseGestureDetector : Component
{
    internal float gestureSecond = .5f;
    internal Signal onGestureAccepted = new();

    float gestureElapsed;
    bool gestureAccepted;

    protected abstract bool HasGestureInput();

    protected override void OnUpdate()
    {
        if (!HasGestureInput())
        {
            gestureAccepted = false;
            gestureElapsed = 0;
            return;
        }
        // Unscaled, so a changed game speed doesn't alter the holding time.
        gestureElapsed += Time.UnscaledDelta;
        // Exactly 0.5 s with the default limit still waits.
        if (gestureAccepted || gestureElapsed <= gestureSecond)
            return;
        gestureAccepted = true;
        onGestureAccepted.Raise();
    }
}

public class MultiTouchGestureDetector : BaseGestureDetector
{
    internal int gestureTouchCount = 2;

    public void ChangeGestureTouchCount(int touchCount) => gestureTouchCount = touchCount;

    protected override bool HasGestureInput() => Pointer.Fingers.Count >= gestureTouchCount;
}

/// <summary>The right mouse button, except in the level editor, where it erases.</summary>
public class RightClickGestureDetector : BaseGestureDetector
{
    protected override bool HasGestureInput() => Pointer.Button(1).Held && Orbolo.Scene.CurrentSceneName != Orbolo.Scene.EditSceneName;
}
