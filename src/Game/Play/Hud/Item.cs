/*
 * Draws a booster's button in the state it is given: locked, counted, empty, unlimited or charged.
 * SetSprite chooses the pictures, and SetItemActive and SetBooster switch the parts on and off.
 * The lock object doubles as state, since ItemButtonsHolder reads it to decide whether a tap uses
 * the booster.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The button of one booster. It draws what the page tells it and knows nothing else.</summary>
public class Item : Component
{
    /// <summary>
    /// The full gauge is drawn a little smaller than the icon: 0.405 x 0.9 = 0.3645.
    /// </summary>
    const float IconScale = 0.405f, GaugeFullScale = 0.9f;

    [Bound] internal CustomButton btn = null!;
    [Bound] internal Image item = null!;
    [Bound] internal Image itemBg = null!;
    [Bound] internal Image itemCountBg = null!;

    /// <summary>None left: a tap leads to the store.</summary>
    [Bound] internal Image itemPlus = null!;
    [Bound] internal Image itemUnlimit = null!;
    [Bound] internal Image gaugeFullImage = null!;
    [Bound] internal Label itemCount = null!;

    /// <summary>While it shows, the button counts as locked.</summary>
    [Bound] internal GameObject itemLock = null!;
    [Bound] internal BoosterHoverBubble showLockedMessage = null!;
    [Bound(Optional = true)] internal Image? fillImage;
    [Bound] internal GameObject tutorialCircleMask = null!;

    PlayBoosterAnimation? playBoosterAnimation;

    /// <summary>
    /// A missing animation is reported here once. The later calls go through Live and pass over it.
    /// </summary>
    protected override void OnCreate()
    {
        playBoosterAnimation = Get<PlayBoosterAnimation>();
        DebugWrapper.CheckAssert(playBoosterAnimation != null, static () => "Item.Awake::can not find PlayBoosterAnimation component");
    }

    /// <summary>
    /// isActive only dims the parts to half and does not block taps. Unlocked with 3 left, the
    /// button shows "3" on its background; with 0 left the plus replaces that background. Locked,
    /// it shows neither icon nor plus.
    /// </summary>
    public ZelqResult SetItemActive(bool isActive, bool isUnlock, bool isUnlimit, int itemCount)
    {
        item.gameObject.SetActive(isUnlock);
        var color = Tint.White with { A = isActive ? 1 : 0.5f };
        item.Color = itemBg.Color = itemCountBg.Color = itemPlus.Color = this.itemCount.Color = itemUnlimit.Color = color;
        if (isUnlimit)
        {
            // Unlimited use outweighs the lock: with the lock off, ItemButtonsHolder lets the tap
            // through even if isUnlock is false.
            itemLock.SetActive(false);
            itemPlus.gameObject.SetActive(false);
            playBoosterAnimation.Live()?.PlayMove();
        }
        else
        {
            playBoosterAnimation.Live()?.PlayIdle();
            if (itemCount >= 1)
                this.itemCount.Text = itemCount.ToString(CultureInfo.InvariantCulture);
            itemPlus.gameObject.SetActive(itemCount < 1 && isUnlock);
            itemLock.SetActive(!isUnlock);
        }
        itemCountBg.gameObject.SetActive(isUnlock && (isUnlimit || itemCount > 0));
        this.itemCount.gameObject.SetActive(!isUnlimit);
        itemUnlimit.gameObject.SetActive(isUnlimit);
        return ZelqResult.Success;
    }

    /// <summary>A charged one waits.</summary>
    public ZelqResult SetBooster()
    {
        // Full colour, with no lock, plus or count background. It does not bring these back, so
        // SetItemActive has to run when the charge is gone.
        item.Color = itemBg.Color = Tint.White;
        itemLock.SetActive(false);
        itemPlus.gameObject.SetActive(false);
        itemCountBg.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult SetSprite(string itemId)
    {
        // An id without a sprite name of its own serves as the name.
        var name = BubbleHandler.GetItemSpriteName(itemId) ?? itemId;
        Show(item, name, IconScale);
        Show(gaugeFullImage, itemId == "fire" ? "booster_bomb_ingame" : name, IconScale * GaugeFullScale);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The native size is taken from the sprite, so it is set after the sprite. The scale then
    /// brings it down to the button.
    /// </summary>
    [NonTryCatchable]
    static void Show(Image image, string picture, float scale)
    {
        image.transform.LocalScale = new(scale);
        image.Sprite = SpriteCacheWrapper.Get(picture).Data;
        image.SetNativeSize();
    }

    public ZelqResult SetFillSprite(string spriteName)
    {
        if (fillImage == null)
        {
            DebugWrapper.LogWarning("Item.SetFillSprite::fillImage field is null");
            return ZelqResult.Failure;
        }
        var found = SpriteCacheWrapper.Get(spriteName);
        // An unknown name still gets a picture, that of the bomb button, but the caller is told of
        // the failure.
        fillImage.Sprite = found.HasError() ? SpriteCacheWrapper.Get("btn_booster_bomb").Data : found.Data;
        return found.HasError() ? ZelqResult.Failure : ZelqResult.Success;
    }

    public ZelqResult ToggleTutorialMask(bool isOn)
    {
        tutorialCircleMask.SetActive(isOn);
        return ZelqResult.Success;
    }
}
