namespace Orbolo;

/// <summary>The number of a thousandth level, over its chest.</summary>
static class MilestoneRibbon
{
    [Template("EpisodeMilestone")]
    static GameObject Build()
    {
        var root = GameObject.Rect("Milestone").rect.Sized(600, 160);
        root.Ribbon("", Tone.Purple, 300);
        root.Icon("icon_trophy", 84).At(-200, 0);
        root.Icon("icon_trophy", 84).At(200, 0);
        return root.gameObject;
    }
}
