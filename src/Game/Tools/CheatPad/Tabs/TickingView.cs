namespace ZelqModule.CheatPad;

/// <summary>A view that redraws its lines at once when it is shown, and then every second.</summary>
public abstract class TickingView : Component
{
    protected abstract void Tick();

    protected override void OnEnable() => StartRoutine(Ticks());

    IEnumerator Ticks()
    {
        while (true)
        {
            Tick();
            yield return Wait.Seconds(1);
        }
    }
}
