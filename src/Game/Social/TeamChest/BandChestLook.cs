/*
 * Holds the team chest's shared names and look, and builds its reward banner by returning the
 * parent of the chest title, so that the template covers the whole banner.
 */
namespace ZelqPlatform.BandChest;

/// <summary>What the screens of the team chest share.</summary>
static class BandChestLook
{
    public const string Lantern = "teamchest_lantern", RewardTitleBannerName = "BandChestTitle", ClickSound = "bandChest_button_click";
    public const string OpenSound = "bandChest_sfx_reward_chest_jump";

    public static readonly EventLook Look = new("Team Chest", KeyColour.Coral, "teamchest_scene", "teamchest_closed_3");

    [Template(RewardTitleBannerName)]
    static GameObject Title() => ContestKit.ChestTitle(Look).transform.Parent!.gameObject;
}
