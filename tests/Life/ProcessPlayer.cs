using System.Globalization;

namespace Orbolo.Life;

/// <summary>
/// The regular player inside the real process. He thinks on a thread of his own, while the game waits for him between two frames, and
/// tells through the process's output what he has.
/// </summary>
sealed class ProcessPlayer(Options options) : Regular(options)
{
    /// <summary>What the lines for <see cref="ProcessKills"/> begin with.</summary>
    internal const string Booked = "> booked", Arrived = "> arrived", Cleared = "> cleared", Began = "> began", Lived = "> lived",
        Rested = "> rested";

    internal const char Separator = '\t';

    /// <summary>Nobody looks at them, and drawing is most of the work.</summary>
    const int FramesAPicture = 20;

    /// <summary>Of this frame. A purchase for coins is two of them, and both are to be known before the kill.</summary>
    static readonly List<object[]> bookings = [];

    readonly SemaphoreSlim turn = new(0), frame = new(0);
    Action? deed;
    int frames;
    string? lastMoment;

    protected override double BuyingShare => 1;

    /// <summary>The game's first scene stands.</summary>
    internal static void Begin()
    {
        var seed = Environment.ProcessId.ToString(CultureInfo.InvariantCulture);
        var player = new ProcessPlayer(Options.Read(["process-kills", "--seed", seed])!);
        player.Join(player.Options.Player);
        WalletInstance.Booked += static (item, count, where) =>
        {
            var booking = Ledger.Booking.Of(item, count, where);
            bookings.Add([Booked, item, count, booking.Where, booking.Payment, Wallet.GetItemCount(item)]);
        };
        player.TakeTurns().Forget();
    }

    protected override void Wander()
    {
        WaitUntil(
            static () => Director.IsDirectorInit && Scene.CurrentScene() != null && !Scene.IsChanging, "the first page doesn't come",
            seconds: 600);
        // A purchase that was killed comes again, which can take longer than the first page.
        if (!Comes(Ledger.AreOrdersDelivered, seconds: 20))
            NoteFault(Ledger.Undelivered);
        var items = Wallet.inventory!.Select(static item => $"{item.id}={Wallet.GetItemCount(item.id)}");
        Say(Arrived, PlayerInfo.HighestClearedLevelNumber, string.Join(',', items));
        lastMoment = null;
        if (Chance(.5))
            Survive(VisitShop);
        while (true)
            Survive(PlayLevel);
    }

    protected override void PassFrame()
    {
        const int FramesASecond = 60;
        if (++frames % FramesASecond == 0)
            Say(Lived);
        bookings.ForEach(Say);
        bookings.Clear();
        if (RestingLevel.Moment is { } moment && moment != lastMoment)
            Say(Rested, (lastMoment = moment).ReplaceLineEndings(" / "));
        frame.Release();
        turn.Wait();
    }

    protected override void InGame(Action deed)
    {
        this.deed = deed;
        Frame();
    }

    /// <summary>Whoever started the process starts it again.</summary>
    protected override void Restart()
    {
        GameLoop.Quit();
        Frame(int.MaxValue);
    }

    protected override void OnMet(BasePopupHandler popup)
    {
        if (popup is ClearPopupHandler)
            Say(Cleared, PlayerInfo.HighestClearedLevelNumber);
    }

    protected override void OnLevelBegun() => Say(Began);

    async Task TakeTurns()
    {
        await Wait.EndOfFrame();
        var context = SynchronizationContext.Current;
        new Thread(() =>
        {
            SynchronizationContext.SetSynchronizationContext(context);
            turn.Wait();
            Survive(Wander);
        }) { IsBackground = true }.Start();
        while (true)
        {
            turn.Release();
            frame.Wait();
            await Wait.Frames(1);
            DrawRunner.IsSkipped = frames % FramesAPicture != 0;
            Interlocked.Exchange(ref deed, null)?.Invoke();
            await Wait.EndOfFrame();
        }
    }

    static void Say(params object[] words) => Console.WriteLine(string.Join(Separator, words));
}
