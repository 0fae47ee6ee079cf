/*
 * Runs one game of darts from entry to pay. Show enters or resumes the game through the manager,
 * lays out the balloons and puts back those already popped; each tap then starts its own
 * ThrowAsync, and throws may overlap. The manager books every throw before it is animated, so the
 * screen follows the saved game and not the other way round. _activeTapCount and _pendingFlies
 * count the throws and coin flights under way, and _isGameOver shuts the booth to input once the
 * last dart is taken. That last throw goes on into EndGameAsync, which pays first and celebrates
 * afterwards.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>
/// The booth inside the tent, a part of the fair's page: a tap throws a dart,
/// and what the balloons hid is paid after the last.
/// </summary>
public partial class CarnivalMidwayMinigamePopup : Component
{
    public const int JackpotCoinThreshold = 20;

    /// <summary>
    /// In seconds. The two longest times are limits for Deadline.Until, for the case that a clip or
    /// flight does not report its end.
    /// </summary>
    const float AutoRevealDelay = .5f, LongestThrow = 5, LongestFlights = 10;
    const float SymbolScaleUpValue = 1.2f, SymbolScaleUpDuration = .4f, SymbolPushbackRatio = .06f, SymbolPushbackDuration = .12f;
    const float SymbolFlyDuration = .4f, SymbolFlyEndScale = .75f;
    const int TopPrize = 30;

    /// <summary>By stage, what the balloons show that are left at the end.</summary>
    static readonly int[][] RemainingRevealSequences = [[10, 15, 20, 30], [10, 15, 20, 25, 30], [10, 15, 20, 25, 25, 30]];

    [Bound] internal Label dartCounterText = null!, coinAmountText = null!;
    [Bound] internal GameObject balloonGridDimd = null!, tutorialTargetDartObj = null!;
    [Bound] internal RectTransform missionGroupRect = null!, dartGroup = null!, flightRoot = null!, newMissionTargetObj = null!;
    [Bound] internal RectTransform[] tutorialMsgTr = null!;
    [Bound] internal GridLayout balloonGridGroup = null!;
    [Bound] internal CarnivalMidwayBalloon balloonTemplate = null!;
    [Bound] internal CarnivalMidwayDart dartTemplate = null!;

    /// <summary>
    /// In the order of balloonLayout; the tutorial takes index 4 as its target.
    /// </summary>
    CarnivalMidwayBalloon[] _balloons = [];
    CarnivalMidwayMinigameMidState game = null!;
    int _currentStage, _activeTapCount, _pendingFlies;

    /// <summary>The coins that the counter shows.</summary>
    int _filledSlotCount;

    /// <summary>
    /// Set as soon as the last dart is booked, before it lands. From then on taps, the close button
    /// and saving are shut off.
    /// </summary>
    bool _isGameOver;

    static CarnivalMidwayManager Manager => CarnivalMidwayManager.Instance;

    /// <summary>
    /// False without a game. Looks at the popped positions, not at everything the board holds.
    /// </summary>
    public static bool HasTapped30Coin(CarnivalMidwayMinigameMidState? mid) =>
        mid is not null && mid.revealedTapOrder.Any(position => mid.CoinsAt(position) == TopPrize);

    public ZelqResult Show()
    {
        Manager.IsMinigamePopupOpen = true;
        // Read before the game is entered, so the choice of tutorial rests on the value the player
        // came with.
        var isFirst = Manager.UserData.isFirstMinigame;
        if (Manager.State == CarnivalMidwayState.StageClear)
            Manager.EnterMinigame();
        else if (Manager.State == CarnivalMidwayState.MinigameIncomplete)
            Manager.ResumeMinigame();
        // In any other state neither call above is made, and the booth opens only if the user data
        // already holds a running game. Without one the whole page closes.
        if (Manager.UserData is not { IsInMinigame: true, minigameMidState: { } mid })
        {
            DebugWrapper.LogWarning($"CarnivalMidwayMinigamePopup: no game in state {Manager.State}");
            return Scene.CloseByNamePopup(nameof(CarnivalMidwayMainPopup));
        }

        // The steps below read game and _currentStage, and restoring needs the balloons that
        // SetupGrid makes.
        game = mid;
        _currentStage = Manager.UserData.currentStage;
        SetupGrid();
        RefreshDartCounter();
        RestoreRevealedBalloons();

        // The game was left between its last dart and its pay.
        _isGameOver = game.dartsRemaining <= 0;
        if (_isGameOver)
            EndGameAsync().Forget();
        else if (isFirst)
            ShowTutorialAsync().Forget();
        return ZelqResult.Success;
    }

    public void OnClickClose()
    {
        // A throw counts as active until its coin has popped out and grown, not just until the
        // dart lands. The throw that ends the game stays active until the reward has been shown.
        if (_activeTapCount > 0 || _isGameOver)
            return;
        // While the timer runs the game can be resumed, so the booth just closes. Afterwards
        // leaving loses the game, so the player is asked first.
        if (Manager.IsTimerRunning)
            Scene.CloseImmediate();
        else
            Scene.ShowPopup(nameof(CarnivalMidwayMinigameExitPopup));
    }

    protected override void OnApplicationPause(bool isPaused)
    {
        if (isPaused && !_isGameOver)
            Manager.SaveMidState();
    }

    protected override void OnDestroy() => Manager.IsMinigamePopupOpen = false;

    void SetupGrid()
    {
        // Nine balloons stand at full size with gaps of 20; from ten on they shrink to .9 and the
        // gaps go.
        var isRoomy = game.balloonLayout.Length < 10;
        balloonGridGroup.LimitCount = CarnivalMidwayManager.GetBoardRowsForStage(_currentStage);
        balloonGridGroup.Spacing = new(isRoomy ? 20 : 0);
        _balloons = [.. game.balloonLayout.Select(info =>
        {
            var balloon = balloonTemplate.gameObject.Copy(balloonGridGroup.transform)
                .Get<CarnivalMidwayBalloon>()!.Scaled(isRoomy ? 1 : .9f);
            balloon.Setup(info.positionId, _currentStage);
            balloon.Tapped += OnBalloonTapped;
            return balloon;
        })];
    }

    void RefreshDartCounter() => dartCounterText.Text = $"{game.dartsRemaining} / {CarnivalMidwayManager.GetDartsForStage(_currentStage)}";

    void RestoreRevealedBalloons()
    {
        // The grid must be laid out now, because the loop reads each balloon's position to place
        // its dart. Without this the darts could land where the balloons stood before the layout.
        Layout.Rebuild((RectTransform)balloonGridGroup.transform);
        foreach (var balloon in _balloons.Where(balloon => game.revealedTapOrder.Contains(balloon.PositionId)))
        {
            balloon.RevealImmediate();
            NewDart().Restore(balloon.transform.Position);
        }
        _filledSlotCount = CarnivalMidwayManager.SumTappedCoins(game);
        coinAmountText.SetNumber(_filledSlotCount);
    }

    CarnivalMidwayDart NewDart() => dartTemplate.gameObject.Copy(dartGroup).Get<CarnivalMidwayDart>()!;

    void OnBalloonTapped(CarnivalMidwayBalloon balloon)
    {
        // The balloon's own State changes only when the dart lands, so the booked order is checked
        // here and the button is shut below. Together they keep a second tap during the flight
        // from costing another dart.
        if (_isGameOver || game.revealedTapOrder.Contains(balloon.PositionId))
            return;
        balloon.PlayTapBounce();
        balloon.SetInteractable(false);
        ThrowAsync(balloon).Forget();
    }

    /// <summary>Several may be under way at once.</summary>
    [NonTryCatchable]
    async Task ThrowAsync(CarnivalMidwayBalloon balloon)
    {
        // Raised before the first await, so the count is already above zero when the tap handler
        // returns. The tutorial's wait relies on this.
        _activeTapCount++;
        try
        {
            var (coins, isLast) = Manager.OnBalloonTapped(balloon.PositionId);
            // Can set the flag but not clear it, whatever a throw reports.
            _isGameOver |= isLast;
            RefreshDartCounter();
            var dart = NewDart();
            dart.Shoot(balloon.transform.Position, isHit: false);
            await Deadline.Until(() => dart.IsShootComplete, LongestThrow, Alive);

            balloon.Reveal(coins, playSound: true, showSymbolLight: true);
            if (coins >= JackpotCoinThreshold && Templates.Create(nameof(ToastJackpot), flightRoot).Live() is { } toast)
            {
                toast.transform.Position = balloon.transform.Position;
                toast.Get<ToastJackpot>()!.Play();
            }
            // The appearance is awaited, the flight is not. FlySymbolContinueAsync raises
            // _pendingFlies before its own first await, so the flight is counted before this throw
            // ends or moves on to EndGameAsync. A balloon without coins skips both and stays in
            // Reveal.
            if (coins >= 1)
                FlySymbolContinueAsync(await FlySymbolAppearAsync(balloon), balloon, coins).Forget();

            // An earlier throw may finish after the last dart has been booked. It must not save
            // then, since ending the game clears the mid state.
            if (isLast)
                await EndGameAsync();
            else if (!_isGameOver)
                Manager.SaveMidState();
        }
        finally
        {
            _activeTapCount--;
        }
    }

    [NonTryCatchable]
    async Task<Transform> FlySymbolAppearAsync(CarnivalMidwayBalloon balloon)
    {
        // Takes .8 seconds in all: two waits of .2 and a growth of .4.
        await Wait.Seconds(.2f, Alive);
        var coin = balloon.symbolView.coinObj;
        // The copy lives under flightRoot, so it can cross the booth and outlast the balloon's
        // symbol, which is hidden on arrival.
        var copy = coin.Copy(flightRoot).transform;
        copy.Position = coin.transform.Position;
        coin.SetActive(false);
        await Wait.Seconds(.2f, Alive);
        await Tween.Scale(copy, copy.LocalScale * SymbolScaleUpValue, SymbolScaleUpDuration).Ease(Ease.OutBack).Await(Alive);
        return copy;
    }

    [NonTryCatchable]
    async Task FlySymbolContinueAsync(Transform coin, CarnivalMidwayBalloon balloon, int coins)
    {
        _pendingFlies++;
        try
        {
            var target = newMissionTargetObj.Position;
            // A short step away from the target before the flight. With the coin at height 0 and
            // the target at 500, it first backs off to -30.
            var behind = coin.Position - (target - coin.Position) * SymbolPushbackRatio;
            await Tween.Move(coin, behind, SymbolPushbackDuration).Ease(Ease.OutQuad).Await(Alive);
            await Tween.Sequence().Append(Tween.Move(coin, target, SymbolFlyDuration).Ease(Ease.InOutQuad))
                .Join(Tween.Scale(coin, SymbolFlyEndScale, SymbolFlyDuration).Ease(Ease.InQuad)).Await(Alive);
            Destroy(coin.gameObject);

            balloon.SetCollected();
            EffectHandler.CreateEffect("CheckEffect", newMissionTargetObj);
            SoundWrapper.Play("common_getitem");
            // The figure runs up over .3 seconds, but the field below takes the full sum at once,
            // so the next coin starts from the right total. From 10, a coin of 15 counts to 25,
            // and one of 20 close behind counts from 25 to 45.
            _ = Tween.Count(_filledSlotCount, _filledSlotCount + coins, .3f, value => coinAmountText.SetNumber(value))
                .Ease(Ease.OutQuad)
                .LinkTo(this);
            _filledSlotCount += coins;
        }
        finally
        {
            // Lowered even when the flight breaks off; otherwise EndGameAsync would wait out its
            // full limit.
            _pendingFlies--;
        }
    }

    [NonTryCatchable]
    async Task EndGameAsync()
    {
        int coins;
        // Pay and clearing happen together before the first await, so leaving during the
        // celebration costs no coins. The sum is kept in a local for the reward popup.
        using (Preferences.Together())
        {
            coins = Manager.FinalizeAndGiveReward().Coins;
            Manager.ClearMinigameMidState();
        }
        await Deadline.Until(() => _pendingFlies == 0, LongestFlights, Alive);

        await Wait.Seconds(AutoRevealDelay, Alive);
        balloonGridDimd.SetActive(true);
        _ = Tween.Alpha(balloonGridDimd, .3f, .2f).From(0);
        // Two yoyo loops swell the box and bring it back to its size, .3 seconds in all.
        await Tween.Scale(missionGroupRect, 1.05f, .15f).Loops(2, LoopMode.Yoyo).Await(Alive);
        PlayShineBoxEffect();
        // Runs beside the wait of one second, which gives the player time to see the rest before
        // the reward covers it.
        RevealTheRestAsync().Forget();
        await Wait.Seconds(1, Alive);

        var title = RewardChestNewPopup.TitleSpec.WithBanner(CarnivalMidwayLook.TitleTemplate, new("Stage Complete!"));
        await Scene.ShowAsync(
            nameof(RewardChestNewPopup), new RewardChestNewPopup.Param([RewardInfo.Coin(coins)], title, RewardChestNewPopup.Body.None));
        Scene.CloseByNamePopup(nameof(CarnivalMidwayMainPopup));
    }

    void PlayShineBoxEffect()
    {
        var shine = PoolWrapper.GetItem<CommonEffectHandler>("BoxCheckEffect", missionGroupRect).Data;
        // Without an effect from the pool only the sound plays.
        shine.Live()?.At(0, 0).Sized(missionGroupRect.Size.X, missionGroupRect.Size.Y).PlayAndAbandon(2);
        SoundWrapper.Play("16_charging Booster max");
    }

    [NonTryCatchable]
    async Task RevealTheRestAsync()
    {
        // At stage 2 with the 30 already found, the row becomes 10, 15, 20, 25. Should a fifth
        // balloon be left, the index stops at the last entry and it shows 25 too.
        var row = RemainingRevealSequences[_currentStage - 1];
        if (HasTapped30Coin(game))
            row = row[..^1];
        foreach (var (i, balloon) in _balloons.Where(balloon => !balloon.IsRevealed).Index())
        {
            balloon.Reveal(row[Math.Min(i, row.Length - 1)], playSound: false, showSymbolLight: false);
            // One balloon is opened per frame.
            await Wait.NextFrame(Alive);
        }
    }

    /// <summary>Its first tap is a real throw.</summary>
    [NonTryCatchable]
    async Task ShowTutorialAsync()
    {
        await StreakEvents.HoldInput(1, Alive);
        // The layout must hold at least five balloons.
        var middle = _balloons[4];
        // Neither escape nor a tap outside ends this lesson. A tap on the balloon throws the dart
        // through its usual handler and closes the lesson through clickButton.
        await ShowLessonAsync(new()
        {
            targetObjs = [middle.gameObject],
            visualOnlyTargets = [tutorialTargetDartObj],
            message = "Pop the balloons\nwith your darts!",
            messageBoxTransform = tutorialMsgTr[0],
            isOutSideClose = false,
            showTapToContinue = false,
            blockEscape = true,
            handTarget = middle.gameObject,
            handOffset = new(10, 50),
            clickButton = middle.button,
        });
        // The lock covers just this wait, so no second dart can be thrown while the first coins
        // are on their way to the counter.
        using (new ScreenMultiLock())
            await Deadline.Until(() => _activeTapCount == 0 && _pendingFlies == 0, LongestThrow, Alive);

        await PointAtAsync(missionGroupRect.gameObject, "Collect the coins hidden inside the balloons!");
        await PointAtAsync(tutorialTargetDartObj, "Use all your darts to maximize your prize!");

        async Task PointAtAsync(GameObject target, string message)
        {
            await StreakEvents.HoldInput(.5f, Alive);
            await ShowLessonAsync(new()
            {
                targetObjs = [target],
                message = message,
                messageBoxTransform = tutorialMsgTr[1],
                isTapBelowMessage = true, // the darts stand at the foot of the screen
            });
        }

        Task ShowLessonAsync(CarnivalMidwayMinigameTutorialPopup.Param lesson) =>
            Scene.ShowAsync(nameof(CarnivalMidwayMinigameTutorialPopup), lesson).Until(Alive);
    }
}
