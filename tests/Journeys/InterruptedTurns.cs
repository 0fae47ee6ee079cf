using System.Security.Cryptography;
using Orbolo.CollectEvent;
using Orbolo.DoubleTicket;
using Orbolo.PlaySessionRestore;
using Orbolo.SuperBooster;

namespace Orbolo.Journeys;

/// <summary>
/// Plays turns, and ends the game in each frame in which a saved file changes: once by closing the window, once by a kill. The next start
/// has to bring back one moment: the board, the player's goods and the events' counts of the same turn.
/// </summary>
public abstract class InterruptedTurns : Journey
{
    sealed class GameEndedException : Exception;

    /// <summary>All that a turn could take from the player, or bring him.</summary>
    sealed record Moment(string Board, string Goods, string Counts)
    {
        public override string ToString() => $"{Board}\n{Goods}\n{Counts}";
    }

    /// <summary>What is played: how the player gets ready, and the turn itself.</summary>
    sealed record Scene(Action Prepare, Action Turn);

    /// <summary>By name. A row of a test names them too.</summary>
    public static readonly string[] Turns = ["plain", "fire", "beam", "rainbow", "lightning", "start", "continue", "sparks"];

    static readonly string[] goods =
        ["fire", "beam", "rainbow", "lightning", "magicbomb", "waterballoon", "tripleswap", Common.ITEM_COIN, "energyball"];

    readonly List<Moment> moments = [];
    int changesToLive;
    string saved = "";

    /// <summary>How often the game was ended.</summary>
    protected int Ends { get; private set; }

    /// <summary>Preferences written in the last turn that was played to its end.</summary>
    protected int PreferencesWritten { get; private set; }

    /// <summary>He has all boosters, and takes part in what counts within a level.</summary>
    protected void BeginWithEverything(bool hasServer = true)
    {
        const int Enough = 90;
        Begin(new()
        {
            Level = 52,
            HasServer = hasServer,
            Date = "2027-03-09 12:00:20",
            Coins = 90_000,
            Items = goods[..^2].Append(DoubleTicketBuffManager.ItemId).ToDictionary(static item => item, static _ => Enough),
        });
        BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true);
    }

    protected void Interrupt(string turn)
    {
        var (prepare, play) = turn switch
        {
            "plain" => new Scene(ReadyForShot, () => ShootAndWait()),
            "start" => new Scene(ReadyForLevel, StartWithBoosters),
            "continue" => new Scene(RunOutOfMoves, BuyMoves),
            "sparks" => new Scene(ReadyForLastShot, ShootLastAndGoOn),
            _ => new Scene(ReadyForShot, () => ShootItem(turn)),
        };
        for (var change = 1; ; change++)
            foreach (var isKill in (bool[])[false, true])
            {
                prepare();
                if (!PlayUntilChange(change, play))
                    return;
                End(isKill, $"{turn}, change {change}, {(isKill ? "killed" : "closed")}");
            }
    }

    protected override void PassFrame()
    {
        base.PassFrame();
        if (changesToLive == 0)
            return;
        Workers.Finish();
        if (IsAtRest)
            Remember();
        var (before, now) = (saved, DescribeFiles());
        if (now == before)
            return;
        saved = now;
        PreferencesWritten += PreferencesStamp(now) == PreferencesStamp(before) ? 0 : 1;
        if (--changesToLive == 0)
            throw new GameEndedException();
    }

    /// <summary>Where a turn begins or has ended.</summary>
    static bool IsAtRest => Orbolo.Scene.CurrentScene() is PlaySceneHandler { puzzleCtrl: { } puzzle }
        && (puzzle.Pump?.State == PUMP_STATE.FAIL
            || puzzle is { State: GAMESTATE.PLAY, Pump.State: PUMP_STATE.IDLE } && puzzle.itemShooter == null
                && puzzle.GetShooterState() == ShooterState.Stay);

    /// <summary>False when the turn has ended with fewer changes.</summary>
    bool PlayUntilChange(int change, Action play)
    {
        moments.Clear();
        Remember();
        saved = DescribeFiles();
        PreferencesWritten = 0;
        changesToLive = change;
        try
        {
            play();
            return false;
        }
        catch (GameEndedException)
        {
            return true;
        }
        finally
        {
            changesToLive = 0;
        }
    }

    void End(bool isKill, string when)
    {
        Ends++;
        if (isKill)
            Kill();
        else
        {
            Quit();
            if (IsAtRest)
                Remember(); // what was paid for comes with the window's end
            Start();
        }
        WaitUntil(static () => Orbolo.Scene.IsInLevelScene || IsAtRest, "the level doesn't go on");
        var found = Now();
        if (!moments.Contains(found))
            throw GiveUp($"{when}: this isn't one moment:\n{found}\n\nThese were:\n{string.Join("\n\n", moments)}\n");
    }

    void Remember()
    {
        var now = Now();
        if (!moments.Contains(now))
            moments.Add(now);
    }

    static Moment Now()
    {
        var beam = SuperBoosterManager.Instance.FirstActivate;
        var items = string.Join(' ', goods.Select(static item => $"{item} {Wallet.GetItemCount(item)}"));
        var tickets = Wallet.GetItemCount(DoubleTicketBuffManager.ItemId);
        if (Orbolo.Scene.CurrentScene() is not PlaySceneHandler { puzzleCtrl: { } puzzle })
            return new("lobby", $"{items} tickets {tickets} beam {beam}", "");

        // A ticket that is spent lies on the board, so to speak.
        tickets += DoubleTicketBuffManager.Instance.HasDeductedToken ? 1 : 0;
        var launcher = string.Join(' ', new[] { puzzle.shooter, puzzle.nextShooter, puzzle.thirdShooter }.Take(puzzle.remainCount)
            .Select(static slot => slot.Live() is { gameObject.ActiveSelf: true, bubbleInfo: { } info } ? $"{info.t}/{info.c}" : "-"));
        return new(
            $"{puzzle.remainCount} moves, {puzzle.tryCount} continues, charged {puzzle.hasFireBubble} {puzzle.hasBeamBubble}, launcher {launcher}\n"
                + BoardText.Write(puzzle.grid),
            $"{items} tickets {tickets} beam {beam}",
            $"score {puzzle.scoreInfo.score} matched {puzzle.sessionMatchedBubbles} dropped {puzzle.sessionDroppedBubbles} "
                + $"blasted {puzzle.sessionBombDestroyCount} sparks {(puzzle.remainCount == 0 ? puzzle.butterflySparkCount : 0)} recycler {puzzle.recyclerState.ChargeUnits} "
                + $"collected {CollectEventManager.Instance.CollectCountInGame} {VantrelRushHelper.SeasonalTokenCount}");
    }

    string DescribeFiles() => string.Join('\n', Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)
        .Where(static file => Path.GetFileName(file) is "preferences" or PlaySessionSnapshotStore.FileName)
        .Order().Select(static file => $"{Path.GetFileName(file)} {Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)))}"));

    static string? PreferencesStamp(string files) =>
        Array.Find(files.Split('\n'), static file => file.StartsWith("preferences", StringComparison.Ordinal));

    /// <summary>In a level that has begun, with moves left.</summary>
    void ReadyForShot()
    {
        const int Few = 5;
        StartLevel();
        if (PlayPage.puzzleCtrl.remainCount < Few)
        {
            WinLevel();
            StartLevel();
        }
        if (PlayPage.puzzleCtrl.moveCount == 0)
            Shoot(1);
        Seconds(2);
    }

    void ReadyForLevel()
    {
        if (Orbolo.Scene.IsInPlayScene)
            WinLevel();
        Dismiss();
        var beam = SuperBoosterManager.Instance;
        beam.SuperBoosterGauge = SuperBoosterManager.MaxGauge;
        beam.SuperBoosterActive = true;
        beam.FirstActivate = 0;
        Preferences.Save();
        Tap("Play");
        DismissUntil<ReadyPopup>();
    }

    void StartWithBoosters()
    {
        foreach (var booster in (string[])["Triple Swap", "Magic Bomb", "Water Balloon"])
            Tap(booster);
        Tap("Play");
        ShootItem("fire");
    }

    protected void ShootItem(string item)
    {
        StartLevel();
        Tap(PlayPage.overlayHandler.GetItemButtonByItemId(item).btn);
        ShootAndWait();
    }

    /// <summary>Until the turn is kept.</summary>
    void ShootAndWait()
    {
        Shoot(1);
        Seconds(2);
    }

    /// <summary>In a level with one move left.</summary>
    void ReadyForLastShot()
    {
        ReadyForShot();
        var puzzle = PlayPage.puzzleCtrl;
        puzzle.InitAddMove(1 - puzzle.remainCount);
        PlayPage.CapturePlaySession(PlaySessionLifecycle.InProgress, "test");
        Frame();
    }

    /// <summary>Two butterflies reach the nest when no move is left for their sparks.</summary>
    void ShootLastAndGoOn()
    {
        var puzzle = PlayPage.puzzleCtrl;
        puzzle.onRemainCount += left =>
        {
            for (var spark = 0; left == 0 && spark < 2; spark++)
                puzzle.OnNestAnimationComplete();
        };
        Shoot(1);
        BuyMoves();
    }

    void BuyMoves()
    {
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        WaitFor<ContinuePopupHandler>().OnClickPlayOn();
        WaitUntil(static () => MayShoot, "the level doesn't go on");
        Seconds(1);
    }
}
