/*
 * Runs the event's page: it settles missed shares, places the players on their cloud and keeps the
 * scroll and the top panel in step. OnWillEnter branches on its parameter, to ShowRun for the
 * resting view or to PlayAnimationAsync for a win or a loss. Both use the same helpers for
 * figures, slots and positions, and add their payments to rewardCoin, which the reward popup then
 * shows. Each scroll passes through OnScrolled, which drives a chain of hide, wait and show tweens
 * for the panel.
 */
namespace Orbolo;

/// <summary>
/// The page of Cloud Climb. Opened with true it plays the last win, with false the fall; without a parameter it shows the run, pays what
/// is owed, and closes with true when the player wants to play.
/// </summary>
public partial class ToTheMoonPopup : BasePopupHandler
{
    const float HideDuration = .25f, HideOverlayGab = 10, TopUIWay = 360;

    [Bound] internal CustomButton btnInfo = null!, btnPlay = null!, btnClose = null!;
    [Bound] internal GameObject tapToSkipText = null!, levelTextEffect = null!, playerTextEffect = null!, timerRoot = null!;
    [Bound] internal Label desc = null!, stageText = null!, levelText = null!, playerText = null!;
    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal RectTransform topUIRoot = null!;
    [Bound] internal CanvasGroup cgClear = null!, cgFail = null!;
    [Bound] internal Transform startRoot = null!, clearOpponentsRoot = null!, failOpponentsRoot = null!;

    /// <summary>The first is reached with one win.</summary>
    [Bound] internal ToTheMoonCloud[] clouds = null!;
    [Bound] internal Transform playerTransform = null!;
    [Bound] internal Transform[] clearOpponentsTransforms = null!, failOpponentsTransforms = null!;
    [Bound] internal ParallaxBackground parallaxBackground = null!;

    TextBubble? playerInfoBubble;
    Tween hideSeq, waitSeq, showSeq;
    /// <summary>
    /// The content's Y at the last scroll, against which OnScrolled measures the next one.
    /// </summary>
    float prevScrollValue;

    /// <summary>Kept, as every scroll sets them off.</summary>
    [NotCopied] Action? waitAndShow, animateShow;

    /// <summary>What was paid since the page opened.</summary>
    int rewardCoin;

    public override bool HandleClickOutside => false;

    public override bool NeedSubCamera => true;

    static ToTheMoonManager Manager => ToTheMoonManager.Instance;

    static int Wins => Manager.UserData.winingCount;

    IEnumerable<Transform> Everybody => [playerTransform, .. clearOpponentsTransforms, .. failOpponentsTransforms];

    /// <summary>
    /// No pot reached gives "Stage 1", one gives "Stage 2", and two or more give the final stage.
    /// </summary>
    public static string? GetStageText(int winCount) => ToTheMoonManager.MilestonesAt(winCount) is < 2 and var reached
        ? LocalizedStringFormatter.Format("Stage {0}", reached + 1)
        : LocalizationHelper.GetString("Final Stage");

    /// <summary>With the player's.</summary>
    public static int GetAliveIconCount() => Manager.UserData.leftPlayers switch
    {
        <= 1 => 1,
        2 => 2,
        <= 5 => 3,
        <= 7 => 4,
        <= 10 => 5,
        <= 12 => 7,
        <= 14 => 8,
        <= 19 => 9,
        _ => 10,
    };

    /// <summary>
    /// A negative number, when nobody dropped out, becomes 0.
    /// </summary>
    public static int GetFailIconCount(int failPlayer) => Math.Clamp(failPlayer, 0, 4);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        Manager.EnsureOpponents();
        CardOf(playerTransform).SetMyData();
        // After a win the limit is Wins, which leaves the pot of the stop just reached to
        // PlayAnimationAsync. Otherwise the limit is one higher. The assignment starts the total
        // anew, and GiveReward adds to it.
        rewardCoin = Manager.PayMissedMilestones(below: param is true ? Wins : Wins + 1);
        // Comes after the payment, so that the clouds show its result.
        RefreshMilestones();
        ShowButtons(param is null);
        InitPlayersScale(Wins);
        RtlTextHelper.SetText(desc, param is null or true
            ? LocalizedStringFormatter.Format("Win {0} levels in a row without fail!", ToTheMoonManager.WinningStreak)
            : LocalizationHelper.GetString("You failed the event"));
        timerRoot.SetActive(ToTheMoonManager.isRunning);

        SetScrollPositionByWinCount(0);
        // The parallax is initialised with the window at the foot of the climb. The scroll that
        // follows then moves the layers from there to the real stop.
        parallaxBackground.InitializeImmediate();
        // A win opens on the stop before the new one, where the climb begins. With Wins at 1 that
        // is 0, the start.
        SetScrollPositionByWinCount(param is true ? Wins - 1 : Wins);
        if (param is null)
            ShowRun();
        else
            PlayAnimationAsync(isClear: param is true).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        // The panel may be half hidden at this moment, so its tweens end first and then it is put
        // back in place.
        hideSeq.Kill();
        waitSeq.Kill();
        showSeq.Kill();
        topUIRoot.AnchoredPosition = Vector2.Zero;
        return ZelqResult.Success;
    }

    /// <summary>
    /// The value true tells whoever awaits this page that the player wants to play.
    /// </summary>
    public void OnClickPlay() => Scene.CloseByNamePopup(nameof(ToTheMoonPopup), true);

    public void OnClickTutorialPopup() => Scene.ShowPopup(ToTheMoonInfoPopup.TemplateName);

    public void OnClickPlayerInfoUI()
    {
        ToTheMoonLook.Hint(
            ref playerInfoBubble, ToTheMoonLook.PanelBubble, topUIRoot, playerText.transform.Position - Vector3.UnitY / 2,
            LocalizationHelper.GetString("Rewards are shared with these winners at each stop."), TextBubble.TailDirection.Up);
        // The field is still null when the pool gave no bubble.
        playerInfoBubble.Live()?.KeepBodyInside(Canvas!.gameObject.rect, margin: 12);
    }

    /// <summary>The stop of these wins stands at the foot of the window.</summary>
    public void SetScrollPositionByWinCount(int winCount)
    {
        // The sizes read below have to be up to date, also while the page is just opening.
        Engine.Canvas.UpdateAll();
        var content = scrollRect.Content!;
        var window = scrollRect.Window.Size.Y;
        var foot = content.Size.Y;
        if (winCount >= 1)
        {
            var stop = (RectTransform)clouds[Math.Min(winCount, clouds.Length) - 1].transform;
            // The distance from the top of the content to the stop's lower edge. For a stop 200
            // high, centred 3000 down, that is 3100, and a window of 1200 scrolls to 1900.
            foot = Math.Abs(stop.AnchoredPosition.Y) + stop.Size.Y / 2;
        }
        // Stored before the event is raised, so OnScrolled finds no distance and leaves the panel
        // in place. Content shorter than the window gives 0.
        prevScrollValue = Math.Clamp(foot - window, 0, Math.Max(content.Size.Y - window, 0));
        content.AnchoredPosition = content.AnchoredPosition with { Y = prevScrollValue };
        scrollRect.Scrolled.Raise(scrollRect.NormalizedPosition);
    }

    /// <summary>
    /// When the countdown ends with the page open, the play button turns into a mere close button.
    /// </summary>
    void OnRunEnd() => btnPlay.OnlyCloses(OnClickClose);

    static ProfileCard CardOf(Transform slot) => slot.GetInChildren<ProfileCard>(includeInactive: true)!;

    void ShowRun()
    {
        if (Wins == 0 && !Manager.HasShownIntroAnimation)
        {
            Manager.HasShownIntroAnimation = true;
            PlayIntroScrollAnimationAsync().Forget();
        }

        var alive = GetAliveIconCount() - 1;
        // Fewer fallers are drawn the higher the climb has come, and none when the player is
        // alone.
        var fallen = alive == 0 ? 0 : Wins switch { < 3 => 4, <= 4 => 3, 5 => 2, _ => 1 };
        // The cloud with index Wins - 1 carries the players and those before it are hidden. With
        // Wins at 3 these are indices 0 and 1. At 0 wins the count is -1, which takes none.
        SetObjectsAppearance(alive, fallen, Wins - 1);
        InitPlayersIconPos(Wins - 1);

        // The whole streak is won but the event isn't marked as finished, so the last pot is
        // settled here.
        var isLastPotOwed = Manager.UserData is { winingCount: ToTheMoonManager.WinningStreak, isFinishEvent: false };
        if (isLastPotOwed)
        {
            // Set first, because the figures below and the reward popup read this number. The 1 is
            // the player.
            Manager.UserData.leftPlayers = Manager.GetAliveExceptMeByTier() + 1;
            GiveReward(isUnClaimed: !ToTheMoonManager.isRunning);
        }
        ShowFigures(Wins, Manager.UserData.leftPlayers);
        if (isLastPotOwed || rewardCoin > 0)
            ShowRewardPopupAsync(withClose: isLastPotOwed).Forget();
    }

    void ShowFigures(int winCount, int players)
    {
        RtlTextHelper.SetText(stageText, GetStageText(winCount));
        levelText.Text = Manager.GetMilestoneLevelText(winCount, showMilestoneCompletion: false);
        ShowPlayers(players);
    }

    void ShowPlayers(int players) => playerText.Text = ToTheMoonLook.PlayersText(players);

    void ShowButtons(bool areShown)
    {
        foreach (var button in (CustomButton[])[btnPlay, btnInfo, btnClose])
            button.gameObject.SetActive(areShown);
    }

    void RefreshMilestones()
    {
        foreach (var cloud in clouds)
            cloud.RefreshMilestone(Manager.UserData);
    }

    /// <param name="cloudCount">The stops that lie behind.</param>
    void SetObjectsAppearance(int aliveIconNum, int failIconNum, int cloudCount)
    {
        // One index runs through both groups, so no opponent appears twice: with 3 survivors and 4
        // fallers they get 0 to 2 and 3 to 6. Slots are only switched on here, as the template
        // builds them off.
        foreach (var (i, slot) in clearOpponentsTransforms.Take(aliveIconNum).Concat(failOpponentsTransforms.Take(failIconNum)).Index())
        {
            slot.gameObject.SetActive(true);
            Manager.SetOpponentProfile(CardOf(slot), i);
        }
        foreach (var cloud in clouds.Take(cloudCount))
            cloud.SetVisible(false);
    }

    /// <param name="cloudIndex">-1 for the start.</param>
    void InitPlayersIconPos(int cloudIndex)
    {
        if (DebugWrapper.CheckAssert(cloudIndex < clouds.Length, () => $"winCount out of range : {cloudIndex}"))
            return;
        var parent = cloudIndex < 0 ? startRoot : clouds[cloudIndex].transform;
        // Measured before the parent changes, then added to both groups. This relies on SetParent
        // leaving the position in the world as it is.
        var way = (cloudIndex < 0 ? startRoot : clouds[cloudIndex].PlayerTransform).Position - clearOpponentsRoot.Position;
        foreach (var group in (Transform[])[failOpponentsRoot, clearOpponentsRoot])
        {
            group.SetParent(parent);
            group.Position += way;
        }
    }

    void InitPlayersScale(int winCount)
    {
        foreach (var slot in Everybody)
            slot.Scaled(winCount == 0 ? 1 : .9f);
    }

    void GiveReward(bool isUnClaimed) => rewardCoin += Manager.PayMilestone(Wins, isUnClaimed);

    [NonTryCatchable]
    async Task ShowRewardPopupAsync(bool withClose)
    {
        await Scene.ShowAsync(nameof(ToTheMoonRewardPopup), (RewardInfo[])[RewardInfo.Coin(rewardCoin)]);
        if (withClose)
            Scene.CloseByNamePopup(nameof(ToTheMoonPopup));
    }

    [NonTryCatchable]
    Task ShowStreakReward()
    {
        Manager.GiveStreakReward();
        return Scene.ShowAsync(nameof(ToTheMoonStreakRewardPopup));
    }

    /// <summary>The panel gives way while the clouds move.</summary>
    void OnScrolled(Vector2 position)
    {
        var y = scrollRect.Content!.AnchoredPosition.Y;
        // Each step is compared with the one before, not with a starting point. Single steps of 6
        // therefore leave the panel where it is, however far they add up.
        if (Math.Abs(prevScrollValue - y) > HideOverlayGab)
            HideTopUI();
        prevScrollValue = y;
    }

    void HideTopUI()
    {
        // A hide under way is left to finish. Once it is done, further scrolling restarts the
        // chain, so the panel returns only after .3 s without a new hide.
        if (hideSeq.IsPlaying)
            return;
        waitSeq.Kill();
        showSeq.Kill();
        hideSeq = Tween.MoveAnchoredY(topUIRoot, TopUIWay, HideDuration).Ease(Ease.OutCubic).OnComplete(waitAndShow ??= WaitAndShow);
    }

    void WaitAndShow() => waitSeq = Tween.Call(.3f, animateShow ??= AnimateShow).Unscaled().LinkTo(this);

    void AnimateShow() => showSeq = Tween.MoveAnchoredY(topUIRoot, 0, HideDuration).Ease(Ease.OutCubic);
}
