/*
 * Holds the state of a booster cell and answers whether the booster goes along. Initialize reads
 * the timer, the unlock level and the wallet, and the other methods build on the flags it sets. A
 * tap goes through OnClick, which selects, unselects, explains the lock or opens the store.
 * Select, UnSelect and GiveForFree end in ChangeStatus, which keeps the flag and the look in step.
 */
namespace Orbolo;

/// <summary>
/// The cell of a booster that the player may take into a level. The level reads the cell when its popup is gone:
/// <see cref="Chosen"/> and the methods that change no look work on a destroyed cell.
/// </summary>
public partial class ReadyBooster : Component
{
    /// <summary>
    /// Number and name both carry meaning: the number is an array index and a saved bit, the name
    /// is a wallet id and part of the icon names. Count bounds the loop and is no booster.
    /// </summary>
    public enum BoosterType { tripleswap = 0, magicbomb = 1, waterballoon = 2, Count = 3 }

    public enum BoosterIconType { None = 0, Check = 1, Infinite = 2, Count = 3, Plus = 4 }

    /// <summary>A booster that is taken along.</summary>
    public sealed record Choice(BoosterType boosterType, bool isInfinite, bool isFreeBooster);

    public const int UnlockLevel = 6, TripleSwapUnlockLevel = 33, MagicBombUnlockLevel = 19, WaterBalloonUnlockLevel = 29;
    const string TutorialKey = "ReadyBoosterTutorial";

    /// <summary>By type.</summary>
    public static readonly IReadOnlyList<int> UnlockLevels = [TripleSwapUnlockLevel, MagicBombUnlockLevel, WaterBalloonUnlockLevel];

    public BoosterType boosterType;
    [Bound(Optional = true)] internal GameObject? locked, boosterImg;
    [Bound(Optional = true)] internal Label? countText;
    [Bound] internal GameObject selectedBG = null!, unSelectedBG = null!;
    [Bound] internal GameObject countIcon = null!, checkIcon = null!, plusIcon = null!, infiniteIcon = null!;
    [Bound] internal TimerHolder infiniteTimerHolder = null!;
    [Bound] internal BoosterHoverBubble showLockedMessage = null!;
    [Bound] internal CustomButton btn = null!;

    bool isLocked;

    /// <summary>Bit n: the booster of type n has been taught.</summary>
    public static int TutorialPrefs { get => Preferences.GetInt(TutorialKey, 0); set => Preferences.SetInt(TutorialKey, value); }

    public static bool IsAvailableLevel => PlayerInfo.HighestClearedLevelNumber + 1 >= UnlockLevel;

    public bool IsSelected { get; set; }
    public bool isInfinite { get; set; }

    /// <summary>A present for this try: it isn't taken from the wallet.</summary>
    public bool isFreeBooster { get; set; }

    /// <summary>
    /// A snapshot of the flags that touches no game object; null when the cell is unselected.
    /// </summary>
    public Choice? Chosen => IsSelected ? new(boosterType, isInfinite, isFreeBooster) : null;
    public bool IsValid => selectedBG != null && unSelectedBG != null;
    /// <summary>
    /// The level after the highest cleared one counts: with 18 cleared, 18 + 1 &gt;= 19 makes the
    /// magic bomb available.
    /// </summary>
    public bool IsBoosterAvailable => PlayerInfo.HighestClearedLevelNumber + 1 >= UnlockLevels[(int)boosterType];

    int Owned => Wallet.GetItemCount(GetItemId(boosterType)!);
    string InfiniteKey => LocalTimerManager.GetInfiniteKey(GetItemId(boosterType)!);

    /// <summary>
    /// Count or a number outside the range gives null. Callers that add ! rely on boosterType being
    /// one of the three.
    /// </summary>
    public static string? GetItemId(BoosterType type) => type is >= 0 and < BoosterType.Count ? type.ToString() : null;

    public static string? GetText(BoosterType type) => type switch
    {
        BoosterType.tripleswap => "Triple Swap",
        BoosterType.magicbomb => "Magic Bomb",
        BoosterType.waterballoon => "Water Balloon",
        _ => null,
    };

    /// <summary>
    /// The out value doubles as loop counter. Level 29 stops it at 2, waterballoon; without a match
    /// it is left at Count, which mustn't be used as an index.
    /// </summary>
    public static bool TryGetBoosterUnlockingAt(int levelNumber, out BoosterType type)
    {
        for (type = 0; type < BoosterType.Count; type++)
            if (UnlockLevels[(int)type] == levelNumber)
                return true;
        return false;
    }

    public static bool HasFinishedTutorial(BoosterType type) => BitUtility.HasBit(TutorialPrefs, (int)type);

    public static ZelqResult SetFinishedTutorial(BoosterType type)
    {
        // The or keeps the bits of the other boosters: a mask of 2 becomes 6 when type 2 is
        // taught.
        TutorialPrefs |= 1 << (int)type;
        return ZelqResult.Success;
    }

    public bool IsInfBoosterRunning()
    {
        ZelqLogger.Log("ReadyBooster.CheckInfiniteBooster");
        return LocalTimerManager.IsRunning(InfiniteKey);
    }

    /// <summary>
    /// Relies on isInfinite as it was last set, but counts the wallet afresh.
    /// </summary>
    public bool CanSelect()
    {
        ZelqLogger.Log("ReadyBooster.CanSelect");
        return isInfinite || Owned > 0;
    }

    /// <summary>Draws it anew from the wallet and the timer, unselected unless it is unlimited.</summary>
    public ZelqResult Initialize()
    {
        ZelqLogger.Log("ReadyBooster.Initialize");
        isInfinite = IsInfBoosterRunning();
        // A running timer beats the unlock level, so an unlimited booster can be used before it is
        // unlocked.
        isLocked = !isInfinite && !IsBoosterAvailable;
        // Clears a present as well, so GiveForFree has to come after Initialize.
        IsSelected = isFreeBooster = false;
        // CheckAssert answers true when the condition fails. The flags above are set by then, even
        // if nothing can be drawn.
        if (DebugWrapper.CheckAssert(IsValid, static () => "Selected or Unselected BG is null"))
            return ZelqResult.Failure;

        ShowBackground();
        locked.Live()?.SetActive(isLocked);
        boosterImg.Live()?.SetActive(!isLocked);
        if (isLocked)
            return ZelqResult.Success;
        if (!isInfinite)
            return ShowOwned();
        // Chosen without a tap, and a tap can't undo it, since OnClick ignores an unlimited cell.
        Select();
        SetIconActive(BoosterIconType.Infinite, true);
        return infiniteTimerHolder.Shown(true).SetTimer(InfiniteKey);
    }

    public void OnClick()
    {
        ZelqLogger.Log("ReadyBooster.OnClick");
        // A present or an unlimited booster can't be put back. This is asked before the lock,
        // because GiveForFree leaves isLocked as it was.
        if (isFreeBooster || isInfinite)
            return;
        if (isLocked)
            showLockedMessage.Show(LocalizedStringFormatter.Format("Unlock at Lv {0}", UnlockLevels[(int)boosterType]));
        else if (IsSelected)
            UnSelect();
        else if (CanSelect())
            Select();
        else
            OpenStore();
    }

    public ZelqResult Select()
    {
        ZelqLogger.Log("ReadyBooster.Select");
        return ChangeStatus(true, onlyDataForCheat: false);
    }

    public ZelqResult UnSelect()
    {
        ZelqLogger.Log("ReadyBooster.UnSelect");
        return ChangeStatus(false, onlyDataForCheat: false);
    }

    /// <summary>A present is chosen, and shown also where the booster is still locked.</summary>
    public ZelqResult GiveForFree()
    {
        isFreeBooster = true;
        locked.Live()?.SetActive(false);
        boosterImg.Live()?.SetActive(true);
        return Select();
    }

    public ZelqResult ChangeStatus(bool isStatus, bool onlyDataForCheat)
    {
        ZelqLogger.Log($"ReadyBooster.ChangeStatus::{isStatus}");
        IsSelected = isStatus;
        // Just the flag changes here; backgrounds and icons keep their old look.
        if (onlyDataForCheat)
            return ZelqResult.Success;
        ShowBackground();
        // The unlimited icon wins over the check mark and the count, whichever way the choice
        // went.
        if (isInfinite)
            return SetIconActive(BoosterIconType.Infinite, true);
        return isStatus ? SetIconActive(BoosterIconType.Check, true) : ShowOwned();
    }

    /// <summary>Shows one of the corner icons, or none.</summary>
    public ZelqResult SetIconActive(BoosterIconType iconType, bool isActive)
    {
        ZelqLogger.Log("ReadyBooster.SetIconActive");
        // The comparisons below let at most one icon stay on, so a new icon switches off the last
        // one; with isActive false all four go.
        var shown = isActive ? iconType : BoosterIconType.None;
        checkIcon.SetActive(shown == BoosterIconType.Check);
        infiniteIcon.SetActive(shown == BoosterIconType.Infinite);
        countIcon.SetActive(shown == BoosterIconType.Count);
        plusIcon.SetActive(shown == BoosterIconType.Plus);
        return ZelqResult.Success;
    }

    public void SetTimerTextPaused(bool paused)
    {
        if (infiniteTimerHolder != null)
            infiniteTimerHolder.IsTextPaused = paused;
    }

    /// <summary>For another try: only an unlimited booster stays chosen.</summary>
    public ZelqResult RefreshSelectedByInfinite()
    {
        ZelqLogger.Log("ReadyBooster.RefreshSelectedByInfinite");
        // Touches no game object, so it works after the popup is gone. Without a running timer the
        // choice is dropped.
        IsSelected = isInfinite = IsInfBoosterRunning();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Without a running timer the present choice stands, unlike in RefreshSelectedByInfinite.
    /// </summary>
    public ZelqResult ApplyInfiniteIfRunning() => IsInfBoosterRunning() ? RefreshSelectedByInfinite() : ZelqResult.Success;

    public ZelqResult OpenStore()
    {
        ZelqLogger.Log("ReadyBooster.OpenStore");
        var id = GetItemId(boosterType);
        if (DebugWrapper.CheckAssert(id is not null, () => $"Not Supported Booster Type {boosterType}"))
            return ZelqResult.Failure;
        return Scene.ShowPopup("ItemStorePopup", id, bought =>
        {
            // The cell may have been destroyed while the store was open.
            if (bought is not true || this == null)
                return;
            // Initialize rereads the wallet and unselects the cell, so Select has to follow it.
            Initialize();
            Select();
        });
    }

    public void InfinityEnd()
    {
        ZelqLogger.Log("ReadyBooster.InfinityEnd");
        // Must be false before UnSelect, or ChangeStatus would put the unlimited icon back instead
        // of the owned count.
        isInfinite = false;
        infiniteTimerHolder.Shown(false);
        UnSelect();
    }

    void ShowBackground()
    {
        selectedBG.SetActive(IsSelected);
        unSelectedBG.SetActive(!IsSelected);
    }

    ZelqResult ShowOwned()
    {
        if (countText != null)
            countText.Text = $"{Owned}";
        // With 0 owned the plus shows, which matches OnClick: a tap then opens the store.
        return SetIconActive(Owned > 0 ? BoosterIconType.Count : BoosterIconType.Plus, true);
    }
}
