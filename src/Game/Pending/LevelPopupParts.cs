namespace Orbolo;

// Stand-ins for what events show in the popups before and after a level.

public abstract class BaseRacePopupBanner : Component
{
    public abstract Task<int> InitializeAsync();
    public abstract Task<ZelqResult> OnClickProgressAsync();
    public abstract Task<ZelqResult> OnClickStartAsync();
}

public class BlastMinePopupBanner : Component
{
    public void Redraw() => gameObject.SetActive(false);

    [Template(nameof(BlastMinePopupBanner))]
    static GameObject Build() => GameObject.Rect(nameof(BlastMinePopupBanner)).Add<BlastMinePopupBanner>().gameObject;
}

public abstract class TopTagSeasonalRushBanner : Component
{
    public abstract Task<ZelqResult> Refresh();
}

public abstract class WeeklyDerbyClearBanner : Component
{
    public abstract void Show();
}

public class WipeUpIcon : Component
{
    [Bound] internal Label text = null!;

    public void ShowLossPreview(int currentRope) => text.Text = "-1";
}

public class SeasonPassTierHolder : Component
{
    [Bound] internal Label text = null!;

    public void Setup(int tier, bool isOpened) => text.Text = $"{tier}";
}

public static class SeasonPassAnimationPopup
{
    public const int Premium = 0;
}
