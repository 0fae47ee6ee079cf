/*
 * Connects the four booster buttons with the page. OnStart hooks up the taps, and each goes
 * through Use, which either shows the level that unlocks the booster or calls the page's own
 * handler. Others can look up a button or its transform by item id.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The boosters' buttons. It leads their taps to the page, or says why one is locked.</summary>
public class ItemButtonsHolder : Component
{
    [Bound] internal Item btnItemFire = null!;
    [Bound] internal Item btnItemRainbow = null!;
    [Bound] internal Item btnItemLightning = null!;
    [Bound] internal Item btnItemBeam = null!;

    protected override void OnStart()
    {
        btnItemFire.btn.Clicked.Add(OnClickItemFire);
        btnItemRainbow.btn.Clicked.Add(OnClickItemRainbow);
        btnItemLightning.btn.Clicked.Add(OnClickItemLightning);
        btnItemBeam.btn.Clicked.Add(OnClickItemBeam);
    }

    /// <summary>
    /// Searched for among the parents at each tap and not kept.
    /// </summary>
    PlaySceneHandler? Page => gameObject.GetInParents<PlaySceneHandler>();

    public void OnClickItemFire() => Use(btnItemFire, TutorialInfo.BombLevel, static page => page.OnClickFire());

    public void OnClickItemRainbow() => Use(btnItemRainbow, TutorialInfo.RainbowLevel, static page => page.OnClickRainbow());

    public void OnClickItemLightning() => Use(btnItemLightning, TutorialInfo.LightningLevel, static page => page.OnClickLightning());

    public void OnClickItemBeam() => Use(btnItemBeam, TutorialInfo.BeamShotLevel, static page => page.OnClickBeam());

    /// <summary>
    /// The lock picture is the only record of the state here, so the answer is as fresh as the last
    /// drawing of the Item.
    /// </summary>
    public bool IsItemUnlocked(Item item) => !item.itemLock.ActiveSelf;

    public ZelqResult ShowLockMessage(Item item, int requiredLevel)
    {
        // For a level of 12 the English text reads "Unlock at Lv 12".
        item.showLockedMessage.Show(
            string.Format(CultureInfo.InvariantCulture, LocalizationHelper.GetString("Unlock at Lv {0}")!, requiredLevel));
        return ZelqResult.Success;
    }

    /// <summary>
    /// Knows just these four ids and throws on others, which GetTransformByItemId passes on.
    /// </summary>
    [NonTryCatchable]
    public Item GetItemByItemId(string itemId) => itemId switch
    {
        "fire" => btnItemFire,
        "rainbow" => btnItemRainbow,
        "lightning" => btnItemLightning,
        "beam" => btnItemBeam,
        _ => throw new ArgumentOutOfRangeException(nameof(itemId), "not play item id: " + itemId),
    };

    [NonTryCatchable]
    public Transform GetTransformByItemId(string itemId) => GetItemByItemId(itemId).transform;

    /// <summary>
    /// The lock is tested first, so a locked button explains itself even without a page. An
    /// unlocked one without a live page does nothing.
    /// </summary>
    void Use(Item item, int unlockLevel, Action<PlaySceneHandler> use)
    {
        if (!IsItemUnlocked(item))
            ShowLockMessage(item, unlockLevel);
        else if (Page.Live() is { } page)
            use(page);
    }
}
