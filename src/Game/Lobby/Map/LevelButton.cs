/*
 * Draws one level of the map from the save and answers its taps. SetData stores the number and
 * drops any override, and Redraw then works everything out again from LevelNumber, preClearMode
 * and the player's progress, so a change of state has to end in a Redraw to be seen. While an
 * override is set, the button looks like the current level whatever the save says; the celebration
 * and the glow's appearance lift it. The glow is borrowed from a pool, given back at each Redraw
 * and in Abandon.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>One level on the map, with its state, its stars and how hard it is. A tap starts it.</summary>
public class LevelButton : LevelButtonBase
{
    /// <summary>
    /// The order counts: Redraw shows the stars for states &gt;= Cleared, so Locked and Current
    /// have to stay below it.
    /// </summary>
    public enum ClearState { Locked = 0, Current = 1, Cleared = 2, FirstTryCleared = 3 }

    /// <summary>How it is drawn until the clear has been celebrated.</summary>
    public enum PreClearMode { None = 0, JustCleared = 1, NextLevel = 2 }

    /// <summary>Locked levels show their numbers too.</summary>
    public static bool ForceShowLevelNumber = Define.IsEngineEditor;

    /// <summary>Holds the stars.</summary>
    [Bound] internal GameObject unlockObj = null!;

    [Bound] internal GameObject[] star = null!;
    [Bound] internal Label levelNumberText = null!;
    [Bound] internal Image seasonalDecoImage = null!;
    [Bound] internal LevelButtonDrawer levelButtonDrawer = null!;
    [Bound] internal GameObject shineObj = null!;
    [Bound(Optional = true)] internal Animator? clearFirstAnimator;
    [Bound(Optional = true)] internal GameObject? clearFirstFxStar;

    /// <summary>
    /// Any value but None makes Redraw draw the Current look without a glow.
    /// </summary>
    PreClearMode preClearMode;

    /// <summary>The glow of the level that is played next.</summary>
    GameObject? curEffect;

    /// <summary>
    /// What the last Redraw found. It can outlive the season, which is why OnClickBtn asks for the
    /// season again.
    /// </summary>
    bool isSeasonalDashLevel;

    /// <summary>
    /// Goes by the distance from the highest cleared level. With 41 cleared, level 43 gives 2 and
    /// is Locked, 42 gives 1 and is Current, 41 gives 0 and counts as cleared.
    /// </summary>
    [FailureValue(ClearState.Locked)]
    public static ClearState GetClearState(int levelNumber) => (levelNumber - PlayerInfo.HighestClearedLevelNumber) switch
    {
        > 1 => ClearState.Locked,
        1 => ClearState.Current,
        _ => UserLevelData.IsClearedOnFirstTry(levelNumber) ? ClearState.FirstTryCleared : ClearState.Cleared,
    };

    public static string GetLevelNumberMaterialName(ClearState clearState) => clearState switch
    {
        ClearState.Locked => "MikadoBold_Normal_Gray_Outline_Shadow_Thick",
        ClearState.Current => "MikadoBold_Normal_Green_Outline_Shadow_Thick",
        ClearState.FirstTryCleared => "MikadoBold_Normal_Yellow_Outline_Shadow_Thick",
        _ => "MikadoBold_Normal_Blue_Outline_Shadow_Thick",
    };

    public override ZelqResult SetData(int levelNum)
    {
        // The number has to be stored first, because the redraw that follows reads LevelNumber.
        base.SetData(levelNum);
        var drawn = SetPreClearMode(PreClearMode.None);
        ResetClearFirstEffect();
        return drawn;
    }

    public ZelqResult SetPreClearMode(PreClearMode mode)
    {
        preClearMode = mode;
        return Redraw();
    }

    public ZelqResult Redraw()
    {
        var isForced = preClearMode != PreClearMode.None;
        // The save already counts the new clear when the map is drawn. If 42 has just been
        // cleared, GetClearState(42) says cleared, but under JustCleared the ball stays green and
        // starless until the celebration.
        var state = isForced ? ClearState.Current : GetClearState(LevelNumber);
        var stars = preClearMode == PreClearMode.JustCleared ? 0 : UserLevelData.GetStarCount(LevelNumber);
        levelNumberText.Text = LevelNumber.ToString(CultureInfo.InvariantCulture);
        // With two stars, indexes 0 and 1 are switched on and 2 off. A count above the array's
        // length simply lights them all.
        for (var i = 0; i < star.Length; i++)
            star[i].SetActive(i < stars);
        levelButtonDrawer.SetData((Common.DifficultyType)LevelDataManager.Instance.GetDifficulty(LevelNumber), state);
        ApplyLevelNumberMaterial(state);
        shineObj.SetActive(state == ClearState.FirstTryCleared);

        // The old glow goes back before a new one is taken, so repeated redraws never hold two,
        // and a level that is no longer current loses its own.
        ReturnGlow();
        if (state == ClearState.Current && !isForced)
            TakeGlow();
        // Has to run before the next three lines, which choose between gift, stars and number by
        // its result.
        isSeasonalDashLevel = SetSeasonalDashBoxIfNeed();
        seasonalDecoImage.gameObject.SetActive(isSeasonalDashLevel);
        unlockObj.SetActive(state >= ClearState.Cleared && !isSeasonalDashLevel);
        // A locked level follows ForceShowLevelNumber alone, even beside a gift. On the current
        // level the gift takes the number's place.
        levelNumberText.gameObject.SetActive(state == ClearState.Locked ? ForceShowLevelNumber : !isSeasonalDashLevel);
        return ZelqResult.Success;
    }

    public ZelqResult ApplyLevelNumberMaterial(ClearState clearState)
    {
        if (MaterialCacheHelper.Get(GetLevelNumberMaterialName(clearState)) is { } material)
            levelNumberText.Material = material;
        return ZelqResult.Success;
    }

    /// <summary>Whether the running dash has a gift on this level.</summary>
    public bool SetSeasonalDashBoxIfNeed()
    {
        // The checks run from left to right and stop at the first that fails, so a sprite is
        // loaded only for an uncleared level, in a special season, with a name that isn't empty.
        // On false the old sprite stays set, and Redraw hides it.
        if (LevelNumber <= PlayerInfo.HighestClearedLevelNumber || SeasonHelper.CurrentSeason is SeasonType.None or SeasonType.Normal
            || SeasonalDash.FindSeasonalDashLevel(LevelNumber) is not { Length: > 0 } name
            || SeasonHelper.TryLoadSpriteWithRefresh(name) is not { } box)
            return false;
        seasonalDecoImage.Sprite = box;
        seasonalDecoImage.SetNativeSize();
        return true;
    }

    public override void OnClickBtn()
    {
        var page = Scene.CurrentScene();
        // && binds tighter than ||, so the cheat switch counts only in a cheat build. A page that
        // isn't an ILevelButtonListener ignores the tap.
        if (LevelNumber <= LevelDataManager.Instance.LastUnlockedLevelNumber
            || Define.IsCheatBuild && LevelCheatElement.IsLevelButtonCheatEnabled)
            (page as ILevelButtonListener)?.OnClickLevelButton(LevelNumber, GameMode.Normal, Define.IsTesting);
        else if (isSeasonalDashLevel && !SeasonalDash.IsInSeason)
            Redraw(); // the season has ended under the player's eyes
        else if (isSeasonalDashLevel && page is not LevelSceneHandler { IsExposureInputLimited: true })
            Scene.QueueAsync("SeasonalDashProgressPopup").Forget();
    }

    public async Task PlayClearedCelebrationAsync()
    {
        await TaskSelector.Delay(200);
        // The button may have been destroyed during the wait.
        if (this == null)
            return;
        // Lifting the override redraws the true state, so the effect plays over the cleared look.
        // The task ends 200 ms after the sound and doesn't wait for the clip of 1.2 seconds.
        SetPreClearMode(PreClearMode.None);
        PlayClearFirstEffect();
        SoundWrapper.Play("try_badge");
        await TaskSelector.Delay(200);
    }

    public void PlayClearFirstEffect()
    {
        if (clearFirstAnimator == null)
            return;
        // The animator rests disabled, so it has to be enabled before it can play.
        clearFirstAnimator.Enabled = true;
        clearFirstAnimator.Play("Clear_First", from: 0, layer: 0);
    }

    public void ResetClearFirstEffect()
    {
        if (clearFirstAnimator != null && clearFirstAnimator.Enabled)
        {
            clearFirstAnimator.Rebind();
            clearFirstAnimator.Enabled = false;
        }
        // The clip switches these sparks off only at its end, so one that was cut short would
        // leave them on.
        clearFirstFxStar.Live()?.SetActive(false);
    }

    /// <summary>The glow comes a second later, with the marker.</summary>
    public void PlayCurrentGlowAppear()
    {
        // This redraw takes the glow if the level really is current; otherwise curEffect is null
        // and nothing follows.
        SetPreClearMode(PreClearMode.None);
        if (curEffect != null)
            ShowGlowLaterAsync(curEffect).Forget();
    }

    async Task ShowGlowLaterAsync(GameObject glow)
    {
        glow.SetActive(false);
        await Wait.Seconds(1, Alive);
        // A redraw within that second may have given this glow back to the pool, so it is shown
        // only if the button still holds it.
        if (curEffect == glow)
            glow.SetActive(true);
    }

    public override ZelqResult Abandon()
    {
        // Borrowed objects go back to their own pools before the button is reused.
        ReturnGlow();
        levelButtonDrawer.ReturnFire();
        return ZelqResult.Success;
    }

    protected override void OnDestroy() => seasonalDecoImage.Sprite = null;

    void TakeGlow()
    {
        curEffect = PoolWrapper.GetItem("LevelButtonEffect", transform).Data;
        if (curEffect == null)
            return;
        curEffect.transform.LocalPosition = Vector3.Zero;
        // The first sibling is drawn first, which puts the glow behind the ball.
        curEffect.transform.SetAsFirstSibling();
    }

    void ReturnGlow()
    {
        if (curEffect != null)
            PoolWrapper.Abandon(curEffect);
        curEffect = null;
    }
}
