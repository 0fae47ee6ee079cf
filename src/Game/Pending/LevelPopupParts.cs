namespace Orbolo;

// Stand-ins for what events show in the popups before and after a level.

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
