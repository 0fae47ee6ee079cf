/*
 * Builds an icon with a sentence beside it and sets both from the level's butterfly count.
 */
namespace Orbolo;

/// <summary>A level's goal as an icon and a sentence.</summary>
public class MissionGroup : Component
{
    [Bound] internal Label missionText = null!;
    [Bound] internal Image missionIcon = null!;

    public void SetMissionText(Data.Level level)
    {
        // One butterfly is enough to make them the goal; only a count of 0 asks for the bubbles.
        var hasButterflies = level.butterflyCount > 0;
        missionIcon.TrySprite(hasButterflies ? "icon_butterflycount_l" : "icon_bubblecount_L");
        missionText.Write(hasButterflies ? "Collect all butterflies!" : "Pop all bubbles!");
    }

    internal static MissionGroup Build(Component parent, float iconSize, float textSize, float width)
    {
        var group = parent.Rect("Goal", width, iconSize).Add<MissionGroup>();
        group.missionIcon = group.Icon("icon_bubblecount_L", iconSize);
        // The label gets what the icon leaves: a width of 460 with an icon of 116 gives 344.
        group.missionText = group.Label("", new(textSize, Pal.Ink), width - iconSize);
        group.missionIcon.Beside(group.missionText, width, iconSize * .2f);
        return group;
    }
}
