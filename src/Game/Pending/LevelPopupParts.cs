namespace Orbolo;

// Stand-ins for what events show in the popups before and after a level.

public class WipeUpIcon : Component
{
    [Bound] internal Label text = null!;

    public void ShowLossPreview(int currentRope) => text.Text = "-1";
}
