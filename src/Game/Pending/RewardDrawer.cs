/*
 * Keeps the item id of one reward and works out icon names; its switches for glow, icon and
 * particles change nothing.
 */
namespace Orbolo;

/// <summary>A reward with its icon and count.</summary>
public class RewardDrawer : Component
{
    public string? ItemId { get; set; }
    public bool HasGlow => false;
    public Transform? IconTransform => null;

    public ZelqResult SetActiveGlow(bool isActive) => ZelqResult.Success;
    public ZelqResult SetActiveIcon(bool isActive) => ZelqResult.Success;
    public ZelqResult SetActiveGainParticle(bool isActive) => ZelqResult.Success;

    public ZelqResult EnablePackInfo(bool isEnabled) => ZelqResult.Success;
    public bool ContainsPackInfoPoint(Vector2 screenPoint, Camera? camera) => false;

    public void ReleaseProfileViews()
    {
    }

    /// <summary>
    /// Other names get the prefix: "coin" gives "icon_coin". A beam falls through to "icon_beam"
    /// while the super booster is off, and since that is checked at each call, the name can change
    /// during play.
    /// </summary>
    public static string? GetRewardSpriteName(string itemName) => itemName switch
    {
        "fire" => "icon_bomb",
        "beam" when SuperBoosterManager.Instance.SuperBoosterActive => "icon_superbeam",
        _ => "icon_" + itemName,
    };

    [Template("NewRewardDrawer")]
    static GameObject Build()
    {
        var cell = GameObject.Rect("NewRewardDrawer");
        cell.Add<RewardDrawer>();
        return cell;
    }
}
