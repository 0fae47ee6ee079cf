/*
 * Sends the "on" or "off" trigger to each sale tag whose own object is active, and reports success
 * even when there is none.
 */
namespace Popup.StorePopup;

/// <summary>Lets the tags of a sale beat.</summary>
public class BundlePopupAnimation : Component
{
    static readonly int On = Animator.Hash("on"), Off = Animator.Hash("off");

    [Bound] internal List<Animator> saleTags = [];

    public ZelqResult PlayValueUpAnimation(bool isOn)
    {
        foreach (var tag in saleTags.Where(static tag => tag.gameObject.ActiveSelf))
            tag.SetTrigger(isOn ? On : Off);
        return ZelqResult.Success;
    }
}
