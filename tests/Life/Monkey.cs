/*
 * Throws random input at the game in rounds of 500 and then demands that the lobby can be reached
 * again. Wander runs Fumble and GoHome inside of Survive. Fumble draws one input by weight and
 * lets a few frames pass; once in a hundred draws it is Disturb, which changes the window, the
 * clock or the server instead. GoHome works its way through popups and scenes by StepOut and the
 * inherited moves, and throws when its steps are used up.
 */
using ZelqPlatform.Sorvanic;

namespace Orbolo.Life;

/// <summary>Random inputs of every kind. Now and then he stops, and the way back to the lobby has to be open.</summary>
sealed class Monkey(Options options) : Wanderer(options)
{
    const int InputsARound = 500;

    static readonly (int Width, int Height)[] sizes = [(720, 1280), (1920, 1080), (1100, 1100), (720, 1600), (400, 600)];
    static readonly KeyCode[] keys = [KeyCode.Enter, KeyCode.Space, KeyCode.Backspace, KeyCode.Tab];
    static readonly List<string> waysOut = ["Quit", "Give up", "Home", "Exit", "Leave"];
    /// <summary>
    /// Beside a plain name: markup with a format slot, a quote and a backslash, a right-to-left
    /// override, a character of two UTF-16 units, and a lone blank.
    /// </summary>
    static readonly string[] texts = ["Robin", "<b>{0}", "\"\\", "\u202eمرحبا", "😀", " "];

    /// <summary>What the log says when the server is lost between two questions.</summary>
    static readonly string[] losses = ["GetRankingDocuments fail", "UpdateDeviceId fail", "replaceDataResult is null"];

    int inputs;

    protected override string Whereabouts => $"input {inputs}, {Time.LocalNow:yyyy-MM-dd HH:mm}";

    /// <summary>Some buttons ask ten questions, one after the other, and a slow server takes five seconds for each.</summary>
    protected override float Patience => 100;

    Vector2 Anywhere => Screen.Size * new Vector2(Dice.NextSingle(), Dice.NextSingle());

    protected override void Wander()
    {
        while (inputs < (Options.Count ?? 250_000) && !Options.IsStopped)
        {
            Survive(() =>
            {
                for (var i = 0; i < InputsARound; i++)
                    Fumble();
                GoHome();
                Array.ForEach(losses, part => Forgive(part));
            });
        }
        Console.WriteLine($"{Whereabouts}: level {PlayerInfo.HighestClearedLevelNumber + 1}");
    }

    void Fumble()
    {
        inputs++;
        // An input before may have closed the game, and the next one needs a running one.
        if (GameLoop.QuitRequested)
            Restart();
        // Each bound includes those above it, so the shares are 45% controls, 25% any place, 10%
        // swipes, and so on down to 1% disturbances. A changed bound also shifts the share of the
        // case after it.
        switch (Dice.Next(1000))
        {
            case < 450:
                ClickAControl();
                break;
            case < 700:
                Click(Anywhere);
                break;
            case < 800:
                Swipe();
                break;
            case < 860:
                Strike(KeyCode.Escape);
                break;
            case < 880:
                Strike(OneOf(keys));
                break;
            case < 895:
                InputQueue.Type(OneOf(texts));
                break;
            case < 925:
                InputQueue.Wheel(new(0, Dice.Next(-5, 6)));
                break;
            case < 990:
                Mash();
                break;
            default:
                Disturb();
                break;
        }
        Frame(Dice.Next(1, 5));
    }

    /// <summary>Few can be reached behind a popup or a lock, and to find them would take most of his time.</summary>
    void ClickAControl()
    {
        const int LooksAtLocked = 5;
        var controls = AllControls(Chance(.8) ? Front : null).ToArray();
        Dice.Shuffle(controls);
        // The shuffle makes the first free control a random one. Under a lock at most five are
        // tested, and if none is free the click goes anywhere.
        var free = controls.Take(IsLocked ? LooksAtLocked : controls.Length).FirstOrDefault(IsFree);
        Click(free is null ? Anywhere : PlaceOf(free.transform));
    }

    void Click(Vector2 place)
    {
        // The hits serve only the trace; the queue gets nothing but the place.
        var hits = new List<CanvasGraphic>();
        EventSystem.FindHits(place, hits);
        if (!IsLocked)
            Trace($"clicks {hits.FirstOrDefault().Live()?.gameObject.Name} in {Front.Live()?.GetName() ?? Scene.CurrentSceneName}");
        InputQueue.Click(place);
    }

    void Swipe()
    {
        var to = Anywhere;
        InputQueue.Press(Anywhere);
        // A frame between the steps lets the game see the press, the move and the release one
        // after the other.
        Frame();
        InputQueue.Move(to);
        Frame();
        InputQueue.Release(to);
    }

    void Strike(KeyCode key)
    {
        if (!IsLocked)
            Trace($"presses {key}");
        InputQueue.KeyDown(key);
        Frame();
        InputQueue.KeyUp(key);
    }

    void Mash()
    {
        var button = OneOf(Enum.GetValues<PadButtons>());
        if (!IsLocked)
            Trace($"presses {button} of the gamepad");
        // The stick runs from -1 to 1 on both axes: a place at a quarter of the width gives .25 *
        // 2 - 1 = -.5.
        InputQueue.Pad(new() { Held = button, LeftStick = Anywhere / Screen.Size * 2 - Vector2.One });
        Frame(2);
        InputQueue.Pad(new());
    }

    /// <summary>What happens to a game from outside.</summary>
    void Disturb()
    {
        // Twelve equally likely kinds; without a server 9 to 11 match no case and nothing happens.
        var kind = Dice.Next(12);
        Trace($"disturbance {kind}");
        switch (kind)
        {
            case < 3:
                var (width, height) = OneOf(sizes);
                Screen.Resize(width, height);
                break;
            case < 6:
                Pass(minutes: Dice.Next(10));
                break;
            case 6:
                Pass(hours: Dice.Next(40));
                break;
            case 7:
                var jump = TimeSpan.FromHours(Dice.Next(-3, 6));
                Clock.UtcNow += jump;
                // A jump of two hours forward takes two hours from the server's lead, so the
                // server's own time stays as it was.
                if (Player.HasServer)
                    Server.ClockAhead -= jump;
                break;
            case 8: // another computer has sent its copy
                SorvanicHelper.SaveExternalDataToClient(SorvanicHelper.SerializeAllClientData());
                LoginManager.TellLoggedIn(didOverwriteFromServer: true);
                break;
            case 9 when Player.HasServer:
                Server.Operate("maintenance", $"{Dice.Next(1, 100)}");
                break;
            case > 9 when Player.HasServer:
                // Each draw replaces the state before, so this is also how a server that was down
                // comes back, in seven of ten cases.
                Server.IsDown = Chance(.3);
                Server.DelaySeconds = Chance(.3) ? OneOf([1, 5, double.PositiveInfinity]) : 0;
                Server.Exchanges.Clear();
                break;
        }
    }

    void GoHome()
    {
        const int MostSteps = 120;
        Frame(3); // his last click has still to arrive
        for (var step = 0; step < MostSteps; step++)
        {
            if (GameLoop.QuitRequested)
                Restart();
            // The dialogs of the account stand above the lock.
            if (!Comes(static () => !IsLocked, seconds: 10) && Controls().FindAll(static control => control is Button) is [_, ..] above)
            {
                TapAt(PlaceOf(OneOf(above).transform));
                continue;
            }
            Settle();
            if (Front is null && IsInLobby)
                return;
            // The chances keep him from repeating a move that does nothing: when one fails, the
            // next branches are tried, and at last StepOut.
            if (Front is InputNamePopup && Chance(.5)) // in a maintenance, he can only leave it
                ReplaceName();
            else if (Front is null && Scene.IsInPlayScene && Chance(.7))
                Back();
            else if (Front is not null && !Scene.IsInPlayScene && Chance(.7))
                Leave();
            else
                StepOut();
        }
        throw GiveUp("there is no way back to the lobby");
    }

    static bool IsWayOut(string? word) => word is not null && waysOut.Exists(way => word == way || word == Translated(way));

    /// <summary>By a button that says so, or by any.</summary>
    void StepOut()
    {
        var controls = Controls();
        var exit =
            controls.Find(static control => IsWayOut(control.gameObject.Name) || IsWayOut(control.GetInChildren<Label>().Live()?.Text));
        // A known way out is taken whenever there is one, as && binds before ||; another control
        // only in three of ten cases.
        if (exit is not null || controls.Count > 0 && Chance(.3))
        {
            var way = exit ?? OneOf(controls);
            Trace($"looks for the way home by {way.gameObject.Name} in {Front.Live()?.GetName() ?? Scene.CurrentSceneName}");
            TapAt(PlaceOf(way.transform));
        }
        else if (Front is not null)
            Leave();
        else
            TapAt(Anywhere);
    }
}
