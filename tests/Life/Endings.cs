/*
 * Drives the game through 100 levels, or as many as the options ask for, looking for one that
 * can't go on. Each play fills the wallet, starts a level, cuts its moves short and then runs
 * frame by frame until the puzzle is final, the clear popup is in front or the play scene is gone.
 * A frame takes at most one action: pay a continue, leave another popup, meddle, tap a booster or
 * let the robot play. A text made of the puzzle's counters tells progress from standstill, which
 * ends the play with an exception.
 */
namespace Orbolo.Life;

/// <summary>
/// Plays level after level to its end and pays every continue. Meanwhile boosters are tapped, and the game is paused, left or
/// killed in any frame. No level may stand still.
/// </summary>
sealed class Endings(Options options) : Wanderer(options)
{
    const double Meddles = .005;

    /// <summary>A turn takes some seconds, a start with its shows up to half a minute.</summary>
    const float LongestRest = 60;

    static readonly string[] goods = [Common.ITEM_COIN, "fire", "rainbow", "lightning", "beam"];
    int played, continues, taps, kills;
    /// <summary>
    /// Set when a continue is paid and cleared by the next tap on a booster, so that a booster is
    /// tried as soon as shooting is possible again.
    /// </summary>
    bool hasJustGoneOn;

    protected override string Whereabouts => $"play {played}, level {PlayerInfo.HighestClearedLevelNumber + 1}";

    protected override void Wander()
    {
        for (; played < (Options.Count ?? 100) && !Options.IsStopped; played++)
        {
            Survive(() =>
            {
                FillPockets();
                StartLevel();
                TakeMoves();
                PlayToTheEnd();
            });
        }
        Console.WriteLine($"{Whereabouts}: {continues} continues, {taps} taps on boosters, {kills} kills");
    }

    static void FillPockets()
    {
        const int Enough = 20_000;
        // Only what has sunk below the mark is topped up, and just to the mark: 19,940 coins gain
        // 60.
        foreach (var item in goods)
            if (Wallet.GetItemCount(item) is var count and < Enough)
                Wallet.Gain(item, Enough - count, "endings");
    }

    /// <summary>The moves run out again and again.</summary>
    void TakeMoves()
    {
        const int FewestLeft = 1, MostLeft = 8;
        var puzzle = PlayPage.puzzleCtrl;
        // Never adds moves: a draw of 5 with 30 left gives -25, with 3 left it gives 0.
        puzzle.InitAddMove(Math.Min(Dice.Next(FewestLeft, MostLeft + 1) - puzzle.remainCount, 0));
    }

    void PlayToTheEnd()
    {
        const int VainShots = 40;
        var robot = new LevelRobot { AimFrames = 2 };
        var seen = "";
        var since = Time.Unscaled;
        var shots = 0;
        while (Scene.CurrentScene().Live() is PlaySceneHandler { puzzleCtrl: { State: not GAMESTATE.FINAL } puzzle }
            && Front is not ClearPopupHandler)
        {
            // Any change here counts as progress, a popup that opens or closes included, and
            // restarts both the clock and the count of shots.
            var now = $"{puzzle.remainCount} {puzzle.moveCount} {puzzle.commonShootCount} {puzzle.Pump?.State} {NameOfFront}";
            if (now != seen)
            {
                seen = now;
                since = Time.Unscaled;
                shots = robot.Shots;
            }
            // Two limits, since a frozen level fires no shots, while one that swallows shots
            // without effect would be noticed late by the clock alone.
            if (Time.Unscaled - since > LongestRest || robot.Shots - shots > VainShots)
                throw GiveUp("the level stands still");
            // The continue popup has to be tested before the others, or Leave would turn the offer
            // down.
            if (Front is ContinuePopupHandler && !IsLocked)
                GoOn();
            else if (Front is not null && !IsLocked)
                Leave();
            else if (robot.IsIdle && Chance(Meddles))
                Meddle();
            else if (hasJustGoneOn && MayShoot)
                TapABooster();
            else if (Front is null)
                robot.Step();
            Frame();
        }
    }

    static string? NameOfFront => Front.Live()?.GetName();

    void GoOn()
    {
        // Without the button nothing is counted and the next frame looks again; the clock of the
        // standstill runs on meanwhile.
        if (Controls().Find(static control => control.gameObject.Name is "Play on" or "Play on for free") is not { } button)
            return;
        continues++;
        hasJustGoneOn = true;
        Trace("goes on");
        TapAt(PlaceOf(button.transform));
    }

    /// <summary>
    /// The chances are rolled one after another, so each applies to what the earlier ones left: 3%,
    /// 2.9% and 0.9%, with a booster tapped in the remaining 93% or so.
    /// </summary>
    void Meddle()
    {
        const double Pauses = .03, LooksAway = .03, IsKilled = .01;
        if (Chance(Pauses))
        {
            Trace("pauses");
            Key(KeyCode.Escape);
        }
        else if (Chance(LooksAway))
        {
            Trace("looks away");
            Pass(minutes: 1);
        }
        else if (Chance(IsKilled))
        {
            Trace("is killed");
            kills++;
            Kill();
        }
        else
            TapABooster();
    }

    /// <summary>Or the button that puts it back, or the recycler.</summary>
    void TapABooster()
    {
        var page = PlayPage;
        List<Component> controls = [page.Fire.btn, page.Rainbow.btn, page.Lightning.btn, page.Beam.btn];
        // Right after a continue the cancel button is left out of the choice.
        if (!hasJustGoneOn)
            controls.Add(page.puzzleCtrl.btnCancel.transform);
        if (page.puzzleCtrl.RecyclerView.Live() is { gameObject.ActiveInHierarchy: true } machine)
            controls.Add(machine);
        hasJustGoneOn = false;
        var control = OneOf(controls);
        Trace($"taps {control.gameObject.Name} in {page.puzzleCtrl.Pump?.State}, {page.puzzleCtrl.remainCount} moves left");
        taps++;
        InputQueue.Click(PlaceOf(control.transform));
    }
}
