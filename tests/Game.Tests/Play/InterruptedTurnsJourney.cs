/*
 * Repeats a turn and cuts it off at its first file change, then its second, and so on, until the
 * turn gets through uncut. PlayUntilChange arms a countdown, and PassFrame, which runs with the
 * frames of the turn, compares file hashes, collects the moments at rest and throws when the
 * countdown reaches zero. End then closes or kills the game, starts it again and looks for the
 * restored state among those moments. Other tests copy the save folder or compare the event
 * records instead, to check payments, quests and won levels.
 */
using System.Security.Cryptography;
using Orbolo.CollectEvent;
using Orbolo.DoubleTicket;
using Orbolo.SuperBooster;
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>
/// Plays turns, and ends the game in each frame in which a saved file changes: once by closing the window, once by a kill. The next start
/// has to bring back one moment: the board, the player's goods and the events' counts of the same turn.
/// </summary>
public class InterruptedTurnsJourney : Journey
{
    /// <summary>
    /// Thrown by PassFrame to leave a turn from any depth of its calls. PlayUntilChange catches it,
    /// so it marks a planned end and no failure.
    /// </summary>
    sealed class GameEndedException : Exception;

    /// <summary>All that a turn could take from the player, or bring him.</summary>
    sealed record Moment(string Board, string Goods, string Counts)
    {
        public override string ToString() => $"{Board}\n{Goods}\n{Counts}";
    }

    /// <summary>What is played: how the player gets ready, and the turn itself.</summary>
    sealed record Turn(Action Prepare, Action Play);

    /// <summary>
    /// Coins must stay last: BeginWithEverything cuts off the last entry and hands out coins
    /// separately.
    /// </summary>
    static readonly string[] goods =
    [
        "fire", "beam", "rainbow", "lightning", "magicbomb", "waterballoon", "tripleswap", DoubleTicketBuffManager.ItemId,
        Common.ITEM_COIN,
    ];

    /// <summary>
    /// The distinct states seen at rest during the current turn, the one before it included. A
    /// restored game has to equal one of them.
    /// </summary>
    readonly List<Moment> moments = [];
    /// <summary>
    /// File changes left until the game is ended; at 0 PassFrame watches nothing. The hashes in
    /// saved are those of the last look, against which the next change is found.
    /// </summary>
    int changesToLive;
    (string Preferences, string Level) saved;

    /// <summary>How often the preferences were written in the last turn, which was played to its end.</summary>
    int preferencesWritten;

    [Theory]
    [InlineData("plain")]
    [InlineData("fire")]
    [InlineData("beam")]
    [InlineData("rainbow")]
    [InlineData("lightning")]
    [InlineData("start")]
    [InlineData("continue")]
    [InlineData("sparks")]
    public void Whenever_the_game_ends_board_and_goods_come_back_from_the_same_turn(string turn)
    {
        BeginWithEverything();
        Interrupt(turn);
        // The last round of Interrupt plays the turn to its end, so the count covers a whole turn.
        // A plain shot must leave the preferences alone.
        if (turn == "plain")
            Assert.Equal(0, preferencesWritten);
    }

    [Fact]
    public void A_level_that_was_taken_up_pays_each_event_as_if_nobody_had_left()
    {
        BeginWithEverything(hasServer: false);
        ShootItem("fire");
        ShootItem("beam");
        var left = CopyOf(Folder);
        ClearLevel();
        var paid = Records();

        // The same two shots are now finished a second time, from the copy. The folder is swapped
        // between Quit and Start, so that the game being closed doesn't write into the copy.
        Quit();
        Folder = left;
        Start();
        ClearLevel();
        AssertKept(paid);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void All_that_a_won_level_counted_stays_however_soon_the_game_ends(bool isKill)
    {
        const int Level = 110;
        BeginWithEverything(hasServer: false, Level);
        ShootItem("fire");
        PlayPage.CheatClear();
        WaitUntil(static () => PlayerInfo.HighestClearedLevelNumber == Level, "the win isn't recorded");
        // Read as soon as the win is recorded, so the game ends before the rest of the clear has
        // run its course.
        var counted = Records();
        if (isKill)
            Kill();
        else
            Restart();
        counted.Remove("piggybank"); // it is filled on the way to the lobby
        AssertKept(counted);
    }

    [Fact]
    public void Who_starts_the_game_time_and_again_finds_the_same_level()
    {
        BeginWithEverything();
        ShootItem("fire");
        var left = Now();
        // Ends the game alternately by kill and by restart. Each start gets as far as the level
        // before the next end, so even four in a row must not cost the player the level.
        for (var start = 0; start < 4; start++)
        {
            if (start % 2 == 0)
                Kill();
            else
                Restart();
            WaitUntil(static () => Scene.IsInLevelScene || RestingLevel.IsAtRest, "the level doesn't go on");
            Assert.Equal(left, Now());
        }
    }

    [Fact]
    public void A_shot_that_is_repeated_counts_once_for_the_quests()
    {
        const int Enough = 20;
        Begin(new() { Level = 120, Items = { ["rainbow"] = Enough }, Date = "2027-03-16 12:00" });
        for (var change = 1; change <= 4; change++)
        {
            ReadyForShot();
            // The result is ignored on purpose: a turn with fewer changes is played to its end and
            // then killed, and the rule below must hold there too.
            PlayUntilChange(change, () => ShootItem("rainbow"));
            Kill();
            var mission = DailyQuestManager.GetActiveSeasonSO()!.slots.Single(static slot => slot.missionType == DailyQuestType.UseBooster);
            // Wallet and quest must agree whether or not the shot was taken back. With 18 of 20
            // rainbows left, the progress has to be 2.
            Assert.Equal(Enough - Wallet.GetItemCount("rainbow"), DailyQuestManager.GetSlotProgress(mission.slotIndex));
        }
    }

    [Fact]
    public void Another_save_brings_back_nothing_that_was_used_with_the_old_one()
    {
        BeginWithEverything();
        StartLevel();
        Assert.True(PlayUntilChange(1, () => ShootItem("fire")));
        var left = Wallet.GetItemCount("fire");
        // The imported save already has the fire bubble spent. What the kept level noted under the
        // old save must not hand it back after the kill.
        Assert.True(SorvanicHelper.SaveExternalDataToClient(Records()));
        Frame();
        Kill();
        Assert.Equal(left, Wallet.GetItemCount("fire"));
    }

    [Fact]
    public void What_only_an_earlier_version_noted_does_not_come_to_the_wallet()
    {
        const string Gone = "count_of_an_old_event";
        Begin(new() { Level = 52 });
        StartLevel();
        PlaySessionRestoreManager.Note(Gone, 7);
        Kill();
        Assert.Null(Wallet.Get(Gone));
    }

    /// <summary>The open offer counts as rest too, so the turns above can't tell.</summary>
    [Fact]
    public void More_moves_are_paid_together_with_them_or_not_at_all()
    {
        const int Had = 500, Price = 100, LongestPayment = 30;
        Begin(new() { Level = 52, Coins = Had, HasServer = false });
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        RunOutOfMoves();
        Tap(WaitFor<ContinuePopupHandler>().playOn);
        Dictionary<(string, string), string> ends = [];
        // The payment is played once, and the folder is copied whenever the pair of hashes is new,
        // beginning with the state before any frame. Each copy is then started as if the game had
        // ended there.
        for (var frame = 0; frame <= LongestPayment; frame++)
        {
            Workers.Finish();
            if (!ends.ContainsKey(HashFiles()))
                ends[HashFiles()] = CopyOf(Folder);
            Frame();
        }
        foreach (var end in ends.Values)
        {
            Folder = end;
            Start();
            WaitUntil(static () => RestingLevel.IsAtRest, "the level doesn't go on");
            // Either the moves are there and 400 coins remain, or there are none and all 500 do.
            Assert.Equal(Had - (PlayPage.puzzleCtrl.remainCount > 0 ? Price : 0), Wallet.GetItemCount(Common.ITEM_COIN));
        }
    }

    static Dictionary<string, string> Records() =>
        SorvanicHelper.Converters.ToDictionary(converter => converter.Key, converter => converter.LoadFromClient(-1)!.ToJsonStr());

    /// <summary>
    /// Compares key and text together, so a changed record is reported, while one that is merely
    /// new is not. Comparing with an empty string puts the differences into the failure message.
    /// </summary>
    static void AssertKept(Dictionary<string, string> records)
    {
        // The market's shelves are filled anew until he plays there, and the profile counts starts.
        var others = records.Except(Records()).Where(static record => record.Key is not ("tidy_mart" or "player_profile_data"));
        Assert.Equal("", string.Join("\n", others.Select(record => $"{Records()[record.Key]}\nnot {record}")));
    }

    /// <summary>He has all boosters, and takes part in what counts within a level.</summary>
    void BeginWithEverything(bool hasServer = true, int level = 52)
    {
        const int Enough = 90;
        Begin(new()
        {
            Level = level,
            HasServer = hasServer,
            Date = "2027-03-09 12:00:20",
            Coins = 90_000,
            Items = goods[..^1].ToDictionary(static item => item, static _ => Enough),
        });
        BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true);
    }

    void Interrupt(string turn)
    {
        // A name without an arm of its own is taken as the id of a booster, whose button ShootItem
        // taps.
        var (prepare, play) = turn switch
        {
            "plain" => new Turn(ReadyForShot, ShootAndWait),
            "start" => new Turn(ReadyForLevel, StartWithBoosters),
            "continue" => new Turn(RunOutOfMoves, BuyMoves),
            "sparks" => new Turn(ReadyForLastShot, ShootLastAndGoOn),
            _ => new Turn(ReadyForShot, () => ShootItem(turn)),
        };
        // A turn with three changes is cut six times, closed and killed at each change; the
        // seventh play gets through and ends the loop. A turn without any change fails, as it
        // would prove nothing.
        for (var change = 1; ; change++)
            foreach (var isKill in (bool[])[false, true])
            {
                prepare();
                if (!PlayUntilChange(change, play))
                {
                    Assert.True(change > 1, "nothing was saved");
                    return;
                }
                End(isKill, $"{turn}, change {change}, {(isKill ? "killed" : "closed")}");
            }
    }

    protected override void PassFrame()
    {
        base.PassFrame();
        if (changesToLive == 0)
            return;
        // Background writes must be finished before the files are hashed, or a change would be
        // counted in a later frame by chance.
        Workers.Finish();
        // Comes before the comparison, so that a state which is saved in this very frame already
        // counts as a moment when the game ends here.
        if (RestingLevel.IsAtRest)
            Remember();
        var before = saved;
        var now = HashFiles();
        if (now == before)
            return;
        saved = now;
        // Both files changing in one frame make one change for the countdown, but the preferences
        // are also counted on their own.
        preferencesWritten += now.Preferences == before.Preferences ? 0 : 1;
        if (--changesToLive == 0)
            throw new GameEndedException();
    }

    /// <summary>False when the turn has ended with fewer changes.</summary>
    bool PlayUntilChange(int change, Action play)
    {
        // The state before the turn is a valid one to come back to. The countdown is set last,
        // after the hashes are taken, so that nothing from the preparation counts.
        moments.Clear();
        Remember();
        saved = HashFiles();
        preferencesWritten = 0;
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
            // Also runs when the turn fails, and keeps the frames of the following end and start
            // from being counted.
            changesToLive = 0;
        }
    }

    void End(bool isKill, string when)
    {
        // Kill includes the next start. Closing is split into Quit and Start, so that the state
        // Quit leaves behind can be remembered in between.
        if (isKill)
            Kill();
        else
        {
            Quit();
            if (RestingLevel.IsAtRest)
                Remember(); // what was paid for comes with the window's end
            Start();
        }
        WaitUntil(static () => Scene.IsInLevelScene || RestingLevel.IsAtRest, "the level doesn't go on");
        var found = Now();
        // The whole moment must match: the board from before a shot with the goods from after it
        // equals none of them.
        Assert.True(moments.Contains(found), $"{when}: this isn't one moment:\n{found}\n\nThese were:\n{string.Join("\n\n", moments)}\n");
    }

    void Remember()
    {
        var now = Now();
        if (!moments.Contains(now))
            moments.Add(now);
    }

    static Moment Now()
    {
        var items = goods.ToDictionary(static item => item, Wallet.GetItemCount);
        items["first super beam"] = SuperBoosterManager.Instance.FirstActivate;
        // Outside a level there is no puzzle to count from, so the counts stay empty and just the
        // resting level and the goods are compared.
        if (Scene.CurrentScene() is not PlaySceneHandler { puzzleCtrl: { } puzzle })
            return new(RestingLevel.Describe(), string.Join(", ", items), "");

        // A ticket that is spent lies on the board, so to speak.
        items[DoubleTicketBuffManager.ItemId] += DoubleTicketBuffManager.Instance.HasDeductedToken ? 1 : 0;
        // The sparks are compared only when no move is left; otherwise 0 stands in their place,
        // and a difference in them doesn't make another moment.
        int[] counts =
        [
            puzzle.scoreInfo.score, puzzle.sessionMatchedBubbles, puzzle.sessionDroppedBubbles, puzzle.sessionBombDestroyCount,
            puzzle.recyclerState.ChargeUnits, puzzle.remainCount == 0 ? puzzle.butterflySparkCount : 0,
            CollectEventManager.Instance.CollectCountInGame, VantrelRushHelper.SeasonalTokenCount,
        ];
        return new(RestingLevel.Describe(), string.Join(", ", items), string.Join(' ', counts));
    }

    (string Preferences, string Level) HashFiles()
    {
        return (Hash("preferences"), Hash(PlaySessionSnapshotStore.Default.FilePath));

        string Hash(string name)
        {
            var file = Path.Combine(Folder, name);
            // A missing file gives an empty text, so creating or deleting one is a change too,
            // while writing the same bytes again is not.
            return File.Exists(file) ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))) : "";
        }
    }

    /// <summary>In a level that has begun, with moves left.</summary>
    void ReadyForShot()
    {
        const int Few = 5;
        StartLevel();
        // Turns are repeated many times on the same save. With fewer than five moves left, the
        // level is won and the next one begun, so the shots don't run out.
        if (PlayPage.puzzleCtrl.remainCount < Few)
        {
            WinLevel();
            StartLevel();
        }
        if (PlayPage.puzzleCtrl.moveCount == 0)
            Shoot(1);
        // Lets the saves of the preparation land before PlayUntilChange takes its first hashes;
        // they would pass for changes of the turn otherwise.
        Seconds(2);
    }

    void ReadyForLevel()
    {
        if (Scene.IsInPlayScene)
            WinLevel();
        Dismiss();
        // Set anew for each round, since an earlier round may have used the super beam up. Saving
        // at once puts it in the file before the turn is watched.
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
        // The second Play, the one in the ready popup. ReadyForLevel has tapped the first and left
        // the popup open for choosing boosters.
        Tap("Play");
        ShootItem("fire");
    }

    void ShootItem(string item)
    {
        // Some tests call this straight after Begin, without ReadyForShot, so the level is brought
        // up here.
        StartLevel();
        Tap(PlayPage.overlayHandler.GetItemButtonByItemId(item).btn);
        ShootAndWait();
    }

    /// <summary>Until the turn is kept.</summary>
    void ShootAndWait()
    {
        Shoot(1);
        // These seconds belong to the turn, so files written after the shot has landed are still
        // watched.
        Seconds(2);
    }

    /// <summary>In a level with one move left.</summary>
    void ReadyForLastShot()
    {
        ReadyForShot();
        var puzzle = PlayPage.puzzleCtrl;
        // Adds a negative number: with 12 moves left it is -11, which leaves 1. The capture that
        // follows keeps this count, so a restart doesn't bring back the old one.
        puzzle.InitAddMove(1 - puzzle.remainCount);
        PlayPage.CapturePlaySession(PlaySessionLifecycle.InProgress, "test");
        Frame();
    }

    /// <summary>Two butterflies reach the nest when no move is left for their sparks.</summary>
    void ShootLastAndGoOn()
    {
        var puzzle = PlayPage.puzzleCtrl;
        // Runs the nest's end of animation twice when the count reaches 0; for any other count the
        // loop doesn't start.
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
        // With this flag cleared the moves are bought through OnClickPlayOn, so coins change hands
        // during the turn.
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        WaitFor<ContinuePopupHandler>().OnClickPlayOn();
        WaitUntil(static () => MayShoot, "the level doesn't go on");
        Seconds(1);
    }
}
