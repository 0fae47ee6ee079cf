using Orbolo.Device.Purchasing;
using ZelqPlatform.Band;

namespace Orbolo.Life;

/// <summary>
/// Somebody who plays every day and is curious: he wins most levels, looks behind every banner, joins what he is offered,
/// claims what is due, and now and then watches a video or buys something. He knows no feature: he goes by what he can reach.
/// </summary>
abstract partial class Regular(Options options) : Wanderer(options)
{
    protected const int LevelsADay = 20;

    const int LevelsBetweenRounds = 7, MostStepsALevel = 1500, TeamLevel = 20;
    const double GoodDay = .02, BadDay = .25, HardLevel = 2;

    int levelsSinceRound;

    /// <summary>
    /// Mostly he loses as often as the levels are made for. He has days on which nearly all goes well, so that he comes to know what
    /// a row of wins brings.
    /// </summary>
    double lossShare = GoodDay;

    /// <summary>He wants to see what is new in the lobby before he plays on.</summary>
    bool IsRoundDue => levelsSinceRound >= LevelsBetweenRounds;

    protected int Day { get; private set; } = 1;

    protected int LevelsPlayed { get; private set; }

    /// <summary>He has asked for nothing since he came into the lobby.</summary>
    protected bool IsUnasked { get; private set; } = true;

    protected override string Whereabouts =>
        $"day {Day}, level {PlayerInfo.HighestClearedLevelNumber + 1}, {Time.LocalNow:yyyy-MM-dd HH:mm}";

    /// <summary>Does what the screen asks for until one more level has ended.</summary>
    protected void PlayLevel()
    {
        var played = LevelsPlayed;
        for (var steps = 0; LevelsPlayed == played; steps++)
        {
            if (steps == MostStepsALevel)
                throw GiveUp("he doesn't get to the end of a level");
            Step();
        }
    }

    protected void Sleep()
    {
        GoToBed();
        Wake(Day + 1);
        if (Player.HasServer)
            Server.Exchanges.Clear();
        World.Questions.Clear();
        Start();
    }

    /// <summary>He quits, and it is some hour of the next day; after a month or so he is away for longer.</summary>
    protected void GoToBed()
    {
        const int EarliestHour = 7, Hours = 13, DaysBetweenJourneys = 35, DaysAway = 10;
        Survive(AnswerPopups);
        var next = Time.LocalNow.Date.AddDays(Day % DaysBetweenJourneys == 0 ? DaysAway : 1)
            .AddHours(EarliestHour + Dice.NextDouble() * Hours);
        var night = next - Time.LocalNow;
        Quit();
        Clock.Advance(night.TotalSeconds);
    }

    protected void Wake(int day)
    {
        const int DaysRemembered = 28;
        Day = day;
        levelsSinceRound = LevelsBetweenRounds;
        lossShare = Chance(.25) ? GoodDay : BadDay;
        if (Day % DaysRemembered == 0)
            Tried.Clear();
    }

    /// <summary>Until the page is at rest.</summary>
    protected void AnswerPopups()
    {
        for (var steps = 0; ; steps++)
        {
            AwaitTurn();
            if (Front is not { } popup)
                return;
            if (steps == MostStepsALevel)
                throw GiveUp("popups keep coming");
            Answer(popup);
        }
    }

    protected virtual void OnLevelBegun()
    {
    }

    void Step()
    {
        AwaitTurn();
        if (Front is { } popup)
            Answer(popup);
        else if (IsInLobby && IsRoundDue && Comes(static () => Front != null || !IsLobbyBusy, seconds: 8))
            MakeRound();
        else if (IsInLobby)
            LeaveLobby();
        else if (MayShoot)
            EndLevel();
        else if (Controls() is [_, ..] controls && !Comes(static () => MayShoot || Front != null || Scene.IsChanging, seconds: 8))
            Use(OneOf(controls));
    }

    void AwaitTurn()
    {
        if (GameLoop.QuitRequested)
            Restart();
        Settle();
    }

    /// <summary>Some real shots, and then the short way to the end. One level in ten is played out.</summary>
    void EndLevel()
    {
        const double PlayedOut = .1, WantsMoves = .5, Resigns = .2;
        IsUnasked = true;
        answersSinceLevel = 0;
        OnLevelBegun();
        TakeBooster();
        LookAround();
        if (Scene.CurrentScene().Live() is not PlaySceneHandler { puzzleCtrl: { } puzzle })
            return;
        var robot = new LevelRobot { AimFrames = 2 };
        var shots = Chance(PlayedOut) ? int.MaxValue : Dice.Next(1, 4);
        var wantsMoves = Chance(WantsMoves);
        WaitUntil(() =>
        {
            if (Front != null || puzzle.State is GAMESTATE.FINAL or GAMESTATE.OVER
                || MayShoot && robot.IsIdle && (robot.Shots >= shots || IsOffered()))
                return true;
            robot.Step();
            return false;
        }, "the level doesn't end", seconds: 600);
        if (MayShoot && IsOffered() && TryUse([PlayPage.overlayHandler.GamepadAddMoveButton]))
        {
            AnswerPopups();
            return;
        }
        if (MayShoot && puzzle.State is not (GAMESTATE.FINAL or GAMESTATE.OVER))
        {
            var isLost = Chance(lossShare * (puzzle.IsHardMode ? HardLevel : 1));
            if (isLost && Chance(Resigns))
                Resign();
            else
                Cut(isLost);
        }
        LevelsPlayed++;
        levelsSinceRound++;

        // More moves for a video.
        bool IsOffered() => wantsMoves && PlayPage.overlayHandler.GamepadAddMoveButton.gameObject.ActiveInHierarchy;
    }

    void Resign()
    {
        Trace("resigns");
        Back();
        Settle();
        LeaveLevel(Controls());
        AnswerPopups();
    }

    /// <summary>Now and then he pauses, or tries what else the page has.</summary>
    void LookAround()
    {
        const double Pauses = .03, Tries = .03;
        if (Chance(Pauses))
            Back();
        else if (Chance(Tries) && Choose(Controls()) is { } control)
            Use(control);
        AnswerPopups();
    }

    /// <summary>Mostly a bomb. What he has none of is for sale.</summary>
    void TakeBooster()
    {
        const double Use = .4, Bomb = .7, Buy = .1;
        if (!Chance(Use))
            return;
        var (item, button) = Chance(Bomb)
            ? ("fire", PlayPage.Fire)
            : OneOf([("rainbow", PlayPage.Rainbow), ("lightning", PlayPage.Lightning), ("beam", PlayPage.Beam)]);
        if ((Wallet.GetItemCount(item) > 0 || Chance(Buy)) && TryUse([button.btn]))
            AnswerPopups();
    }

    void Cut(bool isLost)
    {
        Trace(isLost ? "loses" : "wins");
        var score = OneOf([.. PlayPage.Currentlevel.boardCondition.starScore]);
        InGame(() =>
        {
            if (isLost)
            {
                PlayPage.CheatFail().Forget();
                return;
            }
            PlayPage.puzzleCtrl.scoreInfo.score = score;
            PlayPage.CheatClear();
        });
        Comes(static () => Front != null, seconds: 20);
    }

    /// <summary>Does what no finger can do.</summary>
    protected virtual void InGame(Action deed) => deed();

    void LeaveLobby()
    {
        var controls = Controls();
        if (Chance(.01))
            Back();
        else if ((Named(controls, "Play") ?? HomeTab(controls)) is { } control)
            Use(control);
        else if (controls.Count > 0)
            Use(OneOf(controls));
        else
            TapAt(Screen.Size / 2);
    }

    /// <summary>Every banner, and now and then the other pages, once nothing comes by itself any more.</summary>
    void MakeRound()
    {
        if (Front != null)
            return;
        levelsSinceRound = 0;
        if (IsOutToBuy && Chance(.5))
            VisitShop();
        foreach (var banner in Controls().Where(static control => control.GetInParents<BannerView>() != null).OrderBy(_ => Dice.Next()))
        {
            if (!IsInLobby || !banner.IsAlive() || !banner.gameObject.ActiveInHierarchy || Hindrance(banner.transform) is not null)
                continue;
            Use(banner);
            AnswerPopups();
        }
        if (IsInLobby && PlayerInfo.HighestClearedLevelNumber >= TeamLevel && !TeamDBController.Instance.HasTeam() && Player.HasServer)
            LookForTeam();
        for (var page = 0; page < 2 && IsInLobby && Controls().FindAll(IsTab) is [_, ..] tabs; page++)
            Browse(OneOf(tabs));
    }

    /// <summary>He joins one, or founds his own if he has the coins.</summary>
    void LookForTeam()
    {
        const double Founds = .3;
        TapAt(PlaceOf(Find<LevelSceneMenu>().Team));
        Seconds(3);
        AnswerPopups();
        if (Chance(Founds))
            FoundTeam();
        else
            TryUse(Active<TeamListItem>().Select(static team => team.GetInChildren<Button>()).OfType<Button>());
        AnswerPopups();
    }

    void FoundTeam()
    {
        string[] steps = ["Team badge", "Name field", "Description field", "Found"];
        if (!TryUse(Active<SoloTeamTopNodeHandler>().Select(static page => page.createButton)))
            return;
        foreach (var step in steps)
        {
            Seconds(1);
            AnswerPopups();
            TryUse(Controls().Where(control => control.gameObject.Name == step));
        }
        Seconds(2);
    }

    void Browse(Component tab)
    {
        const int Taps = 6;
        Use(tab);
        AnswerPopups();
        ScrollDown();
        for (var tap = 0; tap < Taps; tap++)
        {
            AnswerPopups();
            if (!IsInLobby || Choose(Controls().FindAll(static control => !IsTab(control))) is not { } control)
                return;
            Use(control);
        }
        AnswerPopups();
    }

    /// <summary>Half through all lists that he sees, or through the whole of them.</summary>
    void ScrollDown(bool toEnd = false)
    {
        const int Turns = 8, AllTurns = 80;
        foreach (var list in Active<ScrollView>().FindAll(static list => list.Vertical && Hindrance(list.transform) is null))
        {
            InputQueue.Move(PlaceOf(list.Window));
            for (var turn = toEnd ? AllTurns : Dice.Next(Turns); turn > 0 && list.VerticalPosition > 0; turn--)
            {
                InputQueue.Wheel(-Vector2.UnitY);
                Frame(2);
            }
        }
    }

    static bool IsTab(Component control) => control.GetInParents<LevelSceneMenu>() != null;

    /// <summary>The one in the middle.</summary>
    static Component? HomeTab(List<Component> controls) =>
        controls.Where(IsTab).MinBy(static tab => MathF.Abs(PlaceOf(tab.transform).X - Screen.Width / 2f));

    static Component? Named(List<Component> controls, string name) => controls.Find(control => control.gameObject.Name == name);

    void Use(Component control)
    {
        Trace($"taps {control.transform.GetFullPath()}");
        StandInShop.Outcome = Chance(BuyingShare) ? ShopOutcome.Delivers : ShopOutcome.Cancels;
        IsUnasked &= !IsInLobby || Front is not null && IsWanted(control);
        var isField = control is TextField;
        TapAt(PlaceOf(control.transform));
        if (!isField)
            return;
        Type("Robin");
        Key(KeyCode.Enter);
    }
}
