/*
 * Plays visits to the Ancient Pulse popup and prints the garbage of its frames, the time of the
 * partners' catching up and what the visits leave running. Every frame of the journey passes
 * through RunFrame, which notes its allocated bytes in the garbage list. Visit clears that list
 * before each watched stretch and takes the median after it. Print needs the invite and the tokens
 * in place before the first visit.
 */
using Orbolo.AncientPulse;
using Orbolo.AncientPulse.UI;

namespace Orbolo.Bench;

/// <summary>Ancient Pulse: the garbage of a swing and a shot, the partners' catching up, and what visits leave behind.</summary>
sealed class PulseFigures : Journey
{
    const int Visits = 20;

    readonly List<long> garbage = new(4000);

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    static int Loops => Active<SoundSource>().Count(static source => source is { IsPlaying: true, Loop: true });

    internal static void Print()
    {
        using var player = new PulseFigures();
        player.Begin(new() { Level = 90, Date = "2027-03-13 12:00", HasServer = false });
        PrintCatchUp();
        Manager.AcceptInvite(11, 0);
        Manager.CheatAddTokens(2 * Visits);
        // The first visit takes the allocations that happen only once, so that the second prints
        // the usual ones. Both come before the counts below, which therefore see only growth from
        // visit to visit.
        player.Visit(prints: false);
        player.Visit(prints: true);

        var tweens = Tweens.Total;
        var parts = Active<Component>().Count;
        var loops = Loops;
        for (var visit = 0; visit < Visits; visit++)
            player.Visit(prints: false);
        Measure.Print("pulse, tweens left by 20 visits", Tweens.Total - tweens, "");
        Measure.Print("pulse, components left by 20 visits", Active<Component>().Count - parts, "");
        Measure.Print("pulse, loops left by 20 visits", Loops - loops, "");
    }

    protected override void RunFrame()
    {
        // Counts this thread alone. The list is added to after the second reading, so its own
        // growth stays out of the figure.
        var before = GC.GetAllocatedBytesForCurrentThread();
        base.RunFrame();
        garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static void PrintCatchUp()
    {
        var start = Manager.SeasonStartUtc;
        Measure.Time("pulse, four partners catch up ten days", () =>
        {
            // Fresh slots in each run, or later runs would find the partners already caught up.
            foreach (var slot in AncientPulseSeason.CreateSlots())
            {
                slot.Match(11 + slot.Index, start);
                slot.AddMyEP(2500);
                slot.UpdateDummy(1, start.AddDays(11), start.AddDays(10));
            }
        });
    }

    /// <summary>A shot, and away while the pointer swings for the next.</summary>
    void Visit(bool prints)
    {
        Scene.ShowPopup(nameof(AncientPulsePopup));
        var popup = WaitFor<AncientPulsePopup>();
        Seconds(2);
        Tap(popup.slotItems[0].btnEnter);
        Seconds(3);
        Tap(popup.btnShoot);
        Watch("swing", () => Seconds(1.4f));
        Tap(popup.btnShoot);
        Watch("shot", () => WaitUntil(() => !popup.IsBusy, "the shot never ends"));
        // Leaving in the middle of a swing is the hard case: a tween or loop that outlived its
        // popup would add up over the twenty visits.
        Tap(popup.btnShoot);
        Dismiss();
        Seconds(2);

        // Clears first, so that frames from opening and waiting don't mix in. The work runs even
        // when nothing is printed. Printing needs at least one frame, and of an even number it
        // takes the upper of the two middle values.
        void Watch(string name, Action work)
        {
            garbage.Clear();
            work();
            if (prints)
                Measure.Print($"pulse {name}, garbage of the median frame", garbage.Order().ElementAt(garbage.Count / 2), "B");
        }
    }
}
